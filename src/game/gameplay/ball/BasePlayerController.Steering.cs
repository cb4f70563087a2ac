namespace Quillon;

public sealed partial class BasePlayerController
{
    /// <summary>World units for each pixel of a drag, at the least and at the greatest sensitivity.</summary>
    const float minval = 0.002f, maxval = 0.005f;

    const float LeastSensitivity = 0.3f, MostSensitivity = 6;

    /// <summary>The share of the gap that is closed in a second while the ball springs back from an edge.</summary>
    const float ReboundRate = 5;

    const float tiltAmount = 20;

    /// <summary>A drag of so many pixels in a frame tilts the ball fully.</summary>
    const float FullTiltDrag = 12;

    /// <summary>Sets a new sensitivity for the ball in play, and stores it.</summary>
    public static Action<float>? SensitivityAction;

    readonly float ballHopHeightVal = Constants.ballHopHeightVal;
    float ballSenstivity;
    float targetPositionX, screenEdgeX;
    float tilt;

    /// <summary>−1 or +1 while the ball springs back from the left or the right edge; it cannot be steered meanwhile.</summary>
    int reboundSide;

    /// <summary>World units for each pixel of a drag.</summary>
    public float speed => minval + (ballSenstivity - LeastSensitivity) / (MostSensitivity - LeastSensitivity) * (maxval - minval);

    /// <summary>The share of the gap to the finger that is closed in a second: 20 at the usual speed of 12.</summary>
    float FollowRate => playerConfiguration.lateralMoveSpeed * 5 / 3;

    float elasticityThresHold => screenEdgeX - 0.02f;

    float elaticityFactor => elasticityThresHold - 0.18f;

    public void setSensitivity(float value) => Constants.SensitivityVal = ballSenstivity = value;

    public void StopRebound() => reboundSide = 0;

    protected override void OnPhysicsStep()
    {
        if (isGameCompleted || isGamePaused) return;
        float share = Time.FixedStep * (reboundSide == 0 ? FollowRate : ReboundRate) * ballSenstivity;
        Node.Position = Node.Position with { X = Maths.Lerp(Node.Position.X, targetPositionX, share) };
    }

    // The camera's depth is negative, so the screen's left corner comes out mirrored: as the limit on the right.
    void MeasureScreen()
    {
        var camera = Camera.Main!;
        screenEdgeX = camera.ScreenToWorld(new Vector3(0, 0, camera.Node.Position.Z)).X + 0.05f;
    }

    void Steer()
    {
        float deltaX = 0;
        if (Input.Touches is [var touch, ..])
        {
            if (touch.Phase == TouchPhase.Began) targetPositionX = Node.Position.X;
            if (touch.Phase == TouchPhase.Moved) deltaX = touch.Movement.X;
        }
        if (deltaX * reboundSide < 0) StopRebound();
        if (reboundSide == 0) targetPositionX = Math.Clamp(targetPositionX + deltaX * speed, -screenEdgeX, screenEdgeX);
        tilt = Maths.Lerp(tilt, -tiltAmount * Math.Clamp(deltaX / FullTiltDrag, -1, 1), FollowRate * Time.FixedStep);

        if (reboundSide != 0 || Math.Abs(Node.Position.X) <= elasticityThresHold) return;
        reboundSide = Math.Sign(Node.Position.X);
        targetPositionX = reboundSide * elaticityFactor;
    }

    void Roll()
    {
        if (playerConfiguration.rotationSpeed <= 0) return;
        player.Turn(Vector3.UnitX, playerConfiguration.rotationSpeed);
        Node.LocalAngles = new Vector3(0, 0, tilt);
    }
}
