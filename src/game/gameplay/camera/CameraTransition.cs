using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Blends the camera towards the ball every frame, and takes the far scenery along so that it seems to stand still.
/// </summary>
public sealed class CameraTransition : CameraFollower
{
    public List<Node> backGround = [];

    float camLerpValue;

    public static BasePlayerController? Player { get; private set; }

    protected override void OnEnabled()
    {
        camLerpValue = Constants.camLerpSpeedVal;
        base.OnEnabled();
    }

    protected override void OnStep()
    {
        if (Player == null) return;
        X = Maths.Lerp(Limited(X), Player.Node.Position.X, camLerpValue * Time.FixedStep);
        foreach (var scenery in backGround)
            if (scenery != null) scenery.Position = scenery.Position with { X = X };
    }

    protected override void Listen(bool on)
    {
        base.Listen(on);
        Utils.EM.Listen<GetCameraFocusedObjectEvent>(GetMovableObject, on);
    }

    protected override void OnPlayerActive(StartCamTransitionEvent message) => Player = message.playerController;

    void GetMovableObject(GetCameraFocusedObjectEvent message)
    {
        if (message.obj is { } scenery && !backGround.Contains(scenery)) backGround.Add(scenery);
    }
}
