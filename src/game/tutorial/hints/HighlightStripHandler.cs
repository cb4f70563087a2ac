using Quillon;

/// <summary>The hooks through which the tutorial marks the strip of a missed tile. Without a tutorial nobody listens.</summary>
public static class HighlightStripHandler
{
    /// <summary>Raised as the track starts to rewind after a fall: the missed tile, and whether it was one of a pair.</summary>
    public static Action<BeatView, bool>? OnMissedTileInfo;

    /// <summary>Raised before that with both tiles of a missed pair.</summary>
    public static Action<BeatView, BeatView>? MissedTilesStripIndex;

    public static Action? OnTileProcessed;
}
