namespace Quillon;

/// <summary>
/// Lets the view ride along: it opens up as the run gets faster, and glides on for a moment when the road stops at a miss.
/// </summary>
[StepOrder(RunOrder.Followers)]
public sealed class RideCamera : Component
{
    const float BrakeSeconds = 0.35f;

    /// <summary>Less than a rewind takes.</summary>
    const float ReturnSeconds = 0.5f;

    /// <summary>Degrees that the view is wider at full rush, and so many more for a moment at the start of a round.</summary>
    const float Opening = 17, Surge = 8, SurgeSeconds = 1.1f;

    Camera view = null!;
    RunPulse pulse = null!;
    GameManager gm = null!;
    float restingDepth, restingAngle;

    /// <summary>How far below the level the end of the road is seen, and how high above the picture's middle.</summary>
    float endAngle, endHeight;

    float speed, cruise, glide;

    protected override void OnStart()
    {
        (view, pulse, gm) = (Node.Get<Camera>()!, Scenes.Find<RunPulse>()!, GameManager.Instance!);
        (restingDepth, restingAngle) = (Node.LocalPosition.Z, view.FieldOfView);
        endAngle = MathF.Atan2(Node.Position.Y - RunLook.RoadLevel, RunLook.RoadEnd - Node.Position.Z);
        endHeight = MathF.Tan(float.DegreesToRadians(Node.LocalAngles.X) - endAngle) / HalfHeight(restingAngle);
    }

    protected override void OnLateStep()
    {
        Brake();
        float surge = pulse.RoundAge < SurgeSeconds ? float.SinPi(MathF.Sqrt(pulse.RoundAge / SurgeSeconds)) : 0;
        float angle = restingAngle + Opening * pulse.Rush + Surge * surge;
        if (angle != view.FieldOfView) Open(angle);
    }

    static float HalfHeight(float angle) => MathF.Tan(float.DegreesToRadians(angle / 2));

    void Brake()
    {
        if (gm.gameMode == GameModes.Suspended)
        {
            glide += speed * Time.Delta;
            speed = Math.Max(0, speed - cruise * Time.Delta / BrakeSeconds);
        }
        else
        {
            if (pulse.Speed > 0) speed = cruise = pulse.Speed;
            if (glide == 0) return;
            glide = Maths.MoveTowards(glide, 0, cruise * BrakeSeconds / 2 * Time.Delta / ReturnSeconds);
        }
        Node.LocalPosition = Node.LocalPosition with { Z = restingDepth + glide };
    }

    // Tilted so that the road still ends in the light, whose place in the picture is fixed.
    void Open(float angle)
    {
        view.FieldOfView = angle;
        float tilt = endAngle + MathF.Atan(endHeight * HalfHeight(angle));
        Node.LocalAngles = Node.LocalAngles with { X = float.RadiansToDegrees(tilt) };
    }
}
