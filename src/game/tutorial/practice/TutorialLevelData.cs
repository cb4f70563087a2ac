namespace Quillon;

/// <summary>A round of the tapping practice.</summary>
public sealed record TutorialLevelData
{
    /// <summary>Road lengths a second.</summary>
    public float tempo = 1.5f;

    /// <summary>Seconds between two tiles.</summary>
    public float tileToTileTimeGap = 2;

    /// <summary>As many tiles in a row win the round.</summary>
    public int consecutiveTapsToProceed = 3;
}
