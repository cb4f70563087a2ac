namespace Quillon;

/// <summary>A tile that glides to one outer strip and then swings between the two, while the track moves.</summary>
public sealed class SingleMovingBeatView : SingleBeatView
{
    float start, destination;
    float glideSeconds, swingSeconds;
    float movedSeconds;

    public override TileType tileType => TileType.NormalMovingTile;

    public override void OnSpawnComplete()
    {
        base.OnSpawnComplete();
        (start, movedSeconds) = (Node.LocalPosition.X, 0);
        destination = gm.trackPlayer.trackManager.grid.OuterStripX * moveDirection;
        float speed = Time.FixedStep * Math.Max(1, Constants.TILE_SPEED_IDX);

        // A tile that starts at its destination would swing in no time at all: a swing is at least as slow as from the middle.
        glideSeconds = Math.Abs(start - destination) / speed;
        swingSeconds = 2 * Math.Max(glideSeconds, Math.Abs(destination) / speed);
    }

    protected override void OnStep()
    {
        if (!IsTileReady || !gm.trackPlayer.IsRunning || swingSeconds <= 0) return;
        movedSeconds += Time.Delta;
        float swings = (movedSeconds - glideSeconds) / swingSeconds;
        float x = swings < 0
            ? float.Lerp(start, destination, Ease.OutQuad.At(movedSeconds / glideSeconds))
            : float.Lerp(-destination, destination, Math.Abs(swings % 2 - 1));
        Node.LocalPosition = Node.LocalPosition with { X = x };
    }
}
