using SkiaSharp;

namespace Kite;

/// <summary>A stretch of text in one face and script, shaped once and then drawn at any size by all who use it.</summary>
/// <param name="Letters">At the size <see cref="Face.ShapedSize"/>.</param>
/// <param name="Glyphs">The letters as they are drawn; none if there are none.</param>
/// <param name="Width">At the size 1.</param>
/// <param name="Ink">What the letters cover at the size 1, from the beginning of the baseline, y down.</param>
sealed record Word(
    Face Face, string Text, (ushort Glyph, SKPoint Place)[] Letters, SKTextBlob? Glyphs, float Width, SKRect Ink = default);
