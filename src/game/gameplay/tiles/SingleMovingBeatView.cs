using Quillon.AppEvents;

namespace Quillon;

/// <summary>A tile that glides from one outer strip to the other and back.</summary>
public sealed class SingleMovingBeatView : SingleBeatView
{
    Tween? moveTween;

    public override TileType tileType => TileType.NormalMovingTile;

    protected override void OnEnabled() => Listen(on: true);

    protected override void OnDisabled() => Listen(on: false);

    public override void OnSpawnComplete()
    {
        base.OnSpawnComplete();
        float destination = gm.trackPlayer.trackManager.grid.OuterStripX * moveDirection;
        float speed = Time.FixedStep * Math.Max(1, Constants.TILE_SPEED_IDX);

        // A tile that starts at its destination would swing in no time at all: a swing takes at least as long as from the middle.
        float seconds = Math.Abs(Node.LocalPosition.X - destination) / speed;
        float swingSeconds = 2 * Math.Max(seconds, Math.Abs(destination) / speed);
        moveTween = Node.MoveLocalTo(Axis.X, destination, seconds).OnComplete(() =>
            moveTween = Node.MoveLocalTo(Axis.X, -destination, swingSeconds).Eased(Ease.Linear).Looped(kind: LoopKind.ThereAndBack));
        if (gm.trackPlayer.CurrentState == MusicState.PAUSE_ALLOW_INPUT) moveTween.Pause();
    }

    void Listen(bool on)
    {
        Utils.EM.Listen<GamePausedEvent>(OnPaused, on);
        Utils.EM.Listen<OnTrackResumed>(OnResumed, on);
    }

    void OnPaused(GamePausedEvent message)
    {
        if (message.isPaused) moveTween?.Pause();
    }

    void OnResumed(OnTrackResumed message) => moveTween?.Play();
}
