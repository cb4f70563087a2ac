/*
 * Paints the pieces of an arranged text block. Draw puts the block's scale on the painter's
 * matrix, then gives each piece its highlight, its word or sprite, and its rules, in that order,
 * so that a piece's highlight lies behind its letters and its rules over them. Pieces are placed
 * in the block's units before scaling, and the painter's matrix is put back at the end.
 */
using SkiaSharp;

namespace Kite;

/// <summary>Draws an arranged text, with y down from the top left corner of its box.</summary>
static class TextPainter
{
    // All in font sizes.
    const float Slant = 0.2f;
    const float RuleWidth = 0.06f;
    const float UnderlineDepth = 0.12f;
    const float SuperscriptRise = 0.5f;
    const float SubscriptDrop = 0.25f;

    static readonly Color Marker = new(1, 1, 0, 0.25f);

    public static void Draw(Painter painter, TextBlock block, in Brush brush)
    {
        var place = painter.Matrix;
        painter.Matrix = Matrix3x2.CreateScale(block.Scale) * place;
        foreach (ref readonly var piece in block.Drawn)
        {
            var lettering = piece.Lettering;
            if (lettering.Is(FontStyle.Highlight) && !brush.IsSilhouette)
                painter.HardBox(BoxOf(piece), Faded(lettering.Mark ?? Marker, brush));

            // A silhouette takes the brush's colour throughout. Otherwise a picture's tint goes
            // before the lettering's colour, and either is faded by the brush: alpha 0.5 under a
            // brush alpha of 51 gives 0.1.
            var tint = brush.IsSilhouette ? null : piece.Picture.Tint ?? lettering.Color;
            var color = tint is { } own ? Faded(own, brush) : brush.Color;
            if (piece.Kind == PieceKind.Word) DrawWord(painter, piece, color);
            if (piece.Kind == PieceKind.Sprite) DrawSprite(painter, piece, brush with { Color = color });
            if (lettering.Is(FontStyle.Underline)) DrawRule(painter, piece, UnderlineDepth, color);
            if (lettering.Is(FontStyle.Strikethrough)) DrawRule(painter, piece, -LineBreaker.Middle, color);
        }
        painter.Matrix = place;
    }

    /// <summary>The piece's share of its line.</summary>
    public static SKRect BoxOf(in Piece piece)
    {
        float size = piece.Lettering.Size, height = LineBreaker.LineHeight * size;
        return SKRect.Create(piece.X, piece.Baseline - LineBreaker.Middle * size - height / 2, piece.Width, height);
    }

    /// <summary>What the piece really covers, which may be more or less.</summary>
    public static SKRect InkOf(in Piece piece)
    {
        if (piece.Word is not { } word) return BoxOf(piece);
        float size = piece.Lettering.Size;
        return new SKRect(piece.X + word.Ink.Left * size, piece.Baseline + word.Ink.Top * size,
            piece.X + word.Ink.Right * size, piece.Baseline + word.Ink.Bottom * size);
    }

    static SKColor Faded(Color color, in Brush brush) => color.WithAlpha(color.A * brush.Color.Alpha / 255).ToSkia();

    static void DrawWord(Painter painter, in Piece piece, SKColor color)
    {
        if (piece.Word?.Glyphs is not { } glyphs) return;
        var lettering = piece.Lettering;
        float scale = lettering.Size / Face.ShapedSize;
        // Typesetter has already shrunk these letters to 0.6, and the shift counts in that smaller
        // size: at 100 a superscript is set at 60 and rises 30.
        float drop = lettering.Is(FontStyle.Superscript) ? -SuperscriptRise
            : lettering.Is(FontStyle.Subscript) ? SubscriptDrop : 0;
        // With y down, the tops of letters have negative y, so a negative skew leans them to the
        // right.
        float skew = lettering.Is(FontStyle.Italic) ? -Slant * scale : 0;

        painter.Text(glyphs, new(scale, 0, skew, scale, piece.X, piece.Baseline + drop * lettering.Size), color);
    }

    static void DrawSprite(Painter painter, in Piece piece, in Brush brush)
    {
        if (piece.Picture.Sprite is not { } sprite || sprite.Texture == null) return;
        var box = BoxOf(piece);
        // Brings the box from line height to font size about the same middle. Typesetter made the
        // width from that size, so the sprite keeps its proportions.
        box.Inflate(0, (piece.Lettering.Size - box.Height) / 2);
        painter.Picture(sprite.Texture, sprite.Source, box, brush);
    }

    static void DrawRule(Painter painter, in Piece piece, float depth, SKColor color)
    {
        float size = piece.Lettering.Size;
        // One pixel in block units: under a matrix scale of 0.5 it is 2, so a rule at size 20 is 2
        // thick, not 1.2.
        float pixel = 1 / MathF.Sqrt(MathF.Abs(painter.Matrix.GetDeterminant()));
        // Smoothed ends would leave seams between the words. Without smoothing, less than a pixel may be nothing.
        painter.HardBox(
            SKRect.Create(piece.X, piece.Baseline + depth * size, piece.Width, MathF.Max(RuleWidth * size, pixel)), color);
    }
}
