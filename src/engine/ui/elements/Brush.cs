using SkiaSharp;

namespace Kite;

/// <summary>What an element needs to know while it draws.</summary>
/// <param name="Color">The element's colour with the alpha of its groups.</param>
/// <param name="Alpha">The alpha of its groups alone, for parts that have a colour of their own.</param>
/// <param name="Scale">Device pixels per canvas unit.</param>
/// <param name="IsSilhouette">The element is drawn as its shadow or outline: all of it in the one colour.</param>
public readonly record struct Brush(float Width, float Height, SKColor Color, float Alpha, float Scale, bool IsSilhouette = false)
{
    public SKRect Box => SKRect.Create(Width, Height);
}
