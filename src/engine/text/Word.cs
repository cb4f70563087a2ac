using SkiaSharp;

namespace Kite;

/// <summary>A stretch of text in one face and script, shaped once and then drawn at any size by all who use it.</summary>
/// <param name="Glyphs">At the size <see cref="Face.ShapedSize"/>.</param>
/// <param name="Width">At the size 1.</param>
sealed record Word(Face Face, string Text, SKTextBlob? Glyphs, float Width);
