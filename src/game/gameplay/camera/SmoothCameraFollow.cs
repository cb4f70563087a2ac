using Quillon.AppEvents;

namespace Quillon;

/// <summary>Follows the ball on a damped spring, and lowers the camera while a ball is being chosen.</summary>
public sealed class SmoothCameraFollow : CameraFollower
{
    /// <summary>The spring's smoothing time, in seconds.</summary>
    const float followSpeed = 5;

    /// <summary>The height from which a ball is chosen, and the seconds that it takes to get there.</summary>
    const float moveval = 0.3f, smoothDuration = 0.5f;

    public static Node? target;

    float currentVelocity, restingHeight;

    protected override void OnStart() => restingHeight = Node.Position.Y;

    protected override void OnPhysicsStep()
    {
        if (target != null) X = Maths.SmoothDamp(X, Limited(target.Position.X), ref currentVelocity, followSpeed, Time.FixedStep);
    }

    protected override void Listen(bool on)
    {
        base.Listen(on);
        Utils.EM.Listen<OnInGameBallSelectionOpnenEvent>(BallViewTransition, on);
    }

    protected override void OnPlayerActive(StartCamTransitionEvent message) => target = message.playerController.Node;

    void BallViewTransition(OnInGameBallSelectionOpnenEvent message) =>
        Node.MoveLocalTo(Axis.Y, message.hasOpened ? moveval : restingHeight, smoothDuration);
}
