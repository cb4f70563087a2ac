using Quillon.AppEvents;

namespace Quillon;

/// <summary>Moves its object sideways after the ball, within a limit that it learns when the track is built.</summary>
[StepOrder(RunOrder.Camera)]
public abstract class CameraFollower : Component
{
    /// <summary>The camera strays by at most this share of the track's width.</summary>
    const float Reach = 1f / 9;

    protected float maxTrackLength;

    protected float X { get => Node.Position.X; set => Node.Position = Node.Position with { X = value }; }

    protected override void OnEnabled() => Listen(on: true);

    protected override void OnDisabled() => Listen(on: false);

    protected virtual void Listen(bool on)
    {
        Utils.EM.Listen<StartCamTransitionEvent>(OnPlayerActive, on);
        Utils.EM.Listen<OnTrackInitialised>(OnTrackInitialised, on);
    }

    protected abstract void OnPlayerActive(StartCamTransitionEvent message);

    protected float Limited(float x) => Math.Clamp(x, -maxTrackLength, maxTrackLength);

    void OnTrackInitialised(OnTrackInitialised message) =>
        maxTrackLength = GameManager.Instance!.trackPlayer.trackManager.grid.totalLength * Reach;
}
