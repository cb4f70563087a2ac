namespace Quillon;

/// <summary>A tile that the ball rolls along. It stays after the hit, until the track takes it back.</summary>
public class LongBeatView : BeatView
{
    /// <summary>The middle part's depth scale for each beat.</summary>
    public const float centerTileUnitSize = 1.44f;

    /// <summary>How far the end edge lies ahead for each beat after the first.</summary>
    public const float frontTileMoveDistance = 0.352f;

    public Node? centerTile;
    public Node endEdge = null!;

    /// <summary>Shown and hidden with the highlight.</summary>
    public List<Node> opaqueBases = [];

    float unstretchedDepth;

    public override TileType tileType => TileType.LongTile;

    public override void Initialize()
    {
        base.Initialize();
        unstretchedDepth = tileCollider.Size.Z;
    }

    public override void ApplyPattern(int strip, PatternData? row, float length, SwipeDirection swipe, bool isLastTile)
    {
        base.ApplyPattern(strip, row, length, swipe, isLastTile);
        float stretch = (length - 1) * frontTileMoveDistance;
        centerTile?.LocalScale = centerTile.LocalScale with { Z = centerTileUnitSize * length };
        endEdge.LocalPosition = endEdge.LocalPosition with { Z = stretch };

        // The ball rolls on a little beyond the end edge before it hops, and must find ground under it all the way.
        float reach = stretch * BasePlayerController.longTileDurationOffset;
        tileCollider.Size.Z = unstretchedDepth + reach;
        tileCollider.Center.Z = reach / 2;
    }

    public override void EnableHighlight(bool isActive)
    {
        base.EnableHighlight(isActive);
        foreach (var part in opaqueBases) part.Active = isActive;
    }

    protected override void ApplyFX() { }
}
