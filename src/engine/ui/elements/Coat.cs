using SkiaSharp;

namespace Kite;

/// <summary>What a box is covered with: a colour, times a gradient, times a part of a texture.</summary>
/// <param name="Source">The texture's pixels that are stretched over the box.</param>
/// <param name="Halvings">How often the texture is halved, for being shown small.</param>
internal readonly record struct Coat(Color Color, ShapeFill? Fill = null, Texture? Texture = null, SKRect Source = default,
    int Halvings = 0)
{
    public bool IsOpaque => Color.A >= 1 && Texture is null && (Fill?.IsOpaque ?? true);
}
