using Quillon.AppEvents;

namespace Quillon;

/// <summary>Follows the ball on a damped spring, and lowers the camera while a ball is being chosen.</summary>
public sealed class SmoothCameraFollow : CameraFollower
{
    /// <summary>The spring's smoothing time, in seconds.</summary>
    const float followSpeed = 5;

    /// <summary>The height from which a ball is chosen, and the seconds that it takes to get there.</summary>
    const float moveval = 0.3f, smoothDuration = 0.5f;

    /// <summary>The share of its way that a glide covers in a second, and the distance at which it has arrived.</summary>
    const float transitionSpeed = 2, NearEnough = 0.1f;

    public static Node? target;

    Vector3? transitionTargetPos;
    float currentVelocity, restingHeight;

    protected override void OnStart() => restingHeight = Node.Position.Y;

    protected override void OnPhysicsStep()
    {
        if (target == null) return;
        if (transitionTargetPos is not { } goal)
        {
            X = Maths.SmoothDamp(X, Limited(target.Position.X), ref currentVelocity, followSpeed, Time.FixedStep);
            return;
        }
        Node.Position = Vector3.Lerp(Node.Position, goal, Time.FixedStep * transitionSpeed);
        if (Vector3.Distance(Node.Position, goal) < NearEnough) transitionTargetPos = null;
    }

    /// <summary>Glides to a place, and follows the ball again from there.</summary>
    public void TransitionToPosition(Vector3 newPosition) => transitionTargetPos = newPosition;

    protected override void Listen(bool on)
    {
        base.Listen(on);
        Utils.EM.Listen<OnInGameBallSelectionOpnenEvent>(BallViewTransition, on);
    }

    protected override void OnPlayerActive(StartCamTransitionEvent message) => target = message.playerController.Node;

    void BallViewTransition(OnInGameBallSelectionOpnenEvent message) =>
        Node.MoveLocalTo(Axis.Y, message.hasOpened ? moveval : restingHeight, smoothDuration);
}
