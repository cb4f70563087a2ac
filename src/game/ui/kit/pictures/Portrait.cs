namespace Quillon.UI.Kit;

/// <summary>A player's round picture in a border.</summary>
public sealed class Portrait : Component
{
    /// <summary>The picture; a smiling face until there is one.</summary>
    public RawImage Art = null!;

    public Shape Border = null!;

    /// <summary>A border drawn as a picture, which lies over all and is a fifth larger.</summary>
    public RawImage Decoration = null!;
}
