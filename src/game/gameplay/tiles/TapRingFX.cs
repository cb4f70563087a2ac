namespace Quillon;

/// <summary>The ring that spreads where a tile was hit.</summary>
public sealed class TapRingFX : Component
{
    /// <summary>A second ring for the best landings.</summary>
    public Node? miniRing;

    public void PlayAnimation(bool withGlassFX) => miniRing?.Active = withGlassFX;
}
