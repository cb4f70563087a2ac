namespace Quillon;

/// <summary>
/// Lets one see the ball fall. By the rules it is gone in a quarter of a second; what is seen of it tumbles on, down through
/// the road and ahead with the last of its speed, and comes back up while the track winds back.
/// </summary>
[StepOrder(RunOrder.Followers)]
public sealed class Plunge : Component
{
    const float Gravity = 7, Drag = 1.6f, Spin = 9;

    /// <summary>Deep enough to be out of the picture.</summary>
    const float Deepest = -4;

    /// <summary>The length of a rewind, after which the ball stands in the middle.</summary>
    const float ReturnSeconds = 1;

    public Node Body = null!;

    BasePlayerController ball = null!;
    RunPulse? pulse;
    Vector3 place, speed;
    float returned;
    bool isUnder, wasFalling;

    protected override void OnStart() => (ball, pulse) = (Node.Get<BasePlayerController>()!, Scenes.Find<RunPulse>());

    protected override void OnLateStep()
    {
        if (!ball.isHopFailed)
        {
            wasFalling = false;
            return;
        }
        if (!wasFalling) SetOut();
        if (GameManager.Instance!.trackPlayer.CurrentState == MusicState.REWIND) returned += Time.Delta / ReturnSeconds;
        else if (place.Y > Deepest) Fall();
        Body.Position = Vector3.Lerp(place, Node.Position with { X = 0 }, Ease.OutQuad.At(Maths.Clamp01(returned)));
    }

    void SetOut()
    {
        (place, speed) = (Node.Position, new(0, 0, pulse?.Speed ?? 0));
        (returned, isUnder, wasFalling) = (0, false, true);
    }

    void Fall()
    {
        speed += new Vector3(0, -Gravity, -Drag * speed.Z) * Time.Delta;
        place += speed * Time.Delta;
        Body.Turn(Vector3.UnitX, Spin);
        if (isUnder || place.Y > RunLook.RoadLevel) return;
        isUnder = true;
        GameManager.Instance!.vFXController.OrNull()?.EnableEventFX(VFXGameEventType.decoyTileEffect, true, Body);
    }
}
