/// <summary>The hooks through which the tutorial marks the strip of a missed tile. Without a tutorial nobody listens.</summary>
public static class HighlightStripHandler
{
    public static Action? OnTileProcessed;
}
