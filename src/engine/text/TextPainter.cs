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
    static readonly SKPaint Ink = new() { IsAntialias = true };
    static readonly SKPaint SpritePaint = new();
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public static void Draw(SKCanvas canvas, TextBlock block, in Brush brush)
    {
        canvas.Save();
        canvas.Scale(block.Scale);
        foreach (ref readonly var piece in block.Placed)
        {
            var lettering = piece.Lettering;
            if (lettering.Is(FontStyle.Highlight) && !brush.IsSilhouette)
                Fill(canvas, BoxOf(piece), Faded(lettering.Mark ?? Marker, brush));

            var tint = brush.IsSilhouette ? null : piece.Picture.Tint ?? lettering.Color;
            var color = tint is { } own ? Faded(own, brush) : brush.Color;
            if (piece.Kind == PieceKind.Word) DrawWord(canvas, piece, color);
            if (piece.Kind == PieceKind.Sprite) DrawSprite(canvas, piece, brush with { Color = color });
            if (lettering.Is(FontStyle.Underline)) DrawRule(canvas, piece, UnderlineDepth, color);
            if (lettering.Is(FontStyle.Strikethrough)) DrawRule(canvas, piece, -LineBreaker.Middle, color);
        }
        canvas.Restore();
    }

    /// <summary>The piece's share of its line.</summary>
    public static SKRect BoxOf(in Piece piece)
    {
        float size = piece.Lettering.Size, height = LineBreaker.LineHeight * size;
        return SKRect.Create(piece.X, piece.Baseline - LineBreaker.Middle * size - height / 2, piece.Width, height);
    }

    static SKColor Faded(Color color, in Brush brush) => color.WithAlpha(color.A * brush.Color.Alpha / 255).ToSkia();

    static void DrawWord(SKCanvas canvas, in Piece piece, SKColor color)
    {
        if (piece.Word?.Glyphs is not { } glyphs) return;
        var lettering = piece.Lettering;
        float scale = lettering.Size / Face.ShapedSize;
        float drop = lettering.Is(FontStyle.Superscript) ? -SuperscriptRise
            : lettering.Is(FontStyle.Subscript) ? SubscriptDrop : 0;
        float skew = lettering.Is(FontStyle.Italic) ? -Slant * scale : 0;

        Ink.Color = color;
        canvas.Save();
        canvas.Concat(new SKMatrix(scale, skew, piece.X, 0, scale, piece.Baseline + drop * lettering.Size, 0, 0, 1));
        SnapToPixels(canvas);
        canvas.DrawText(glyphs, 0, 0, Ink);
        canvas.Restore();
    }

    /// <summary>
    /// Skia keeps a prepared word only while it moves by whole pixels. Without this a scrolling screen prepares all its
    /// words anew in every frame, which takes longer than drawing them.
    /// </summary>
    static void SnapToPixels(SKCanvas canvas)
    {
        var matrix = canvas.TotalMatrix;
        if (matrix is { SkewY: 0, Persp0: 0, Persp1: 0, Persp2: 1 })
            canvas.SetMatrix(matrix with { TransX = MathF.Round(matrix.TransX), TransY = MathF.Round(matrix.TransY) });
    }

    static void DrawSprite(SKCanvas canvas, in Piece piece, in Brush brush)
    {
        if (piece.Picture.Sprite is not { } sprite || sprite.Texture == null) return;
        var box = BoxOf(piece);
        box.Inflate(0, (piece.Lettering.Size - box.Height) / 2);
        SpritePaint.Tint(brush);
        canvas.DrawImage(sprite.Texture.Image, sprite.Source, box, Smooth, SpritePaint);
    }

    static void DrawRule(SKCanvas canvas, in Piece piece, float depth, SKColor color)
    {
        float size = piece.Lettering.Size;
        Fill(canvas, SKRect.Create(piece.X, piece.Baseline + depth * size, piece.Width, RuleWidth * size), color);
    }

    // Without smoothing, since smoothed ends would leave seams between the words.
    static void Fill(SKCanvas canvas, SKRect box, SKColor color)
    {
        (Ink.Color, Ink.IsAntialias) = (color, false);
        canvas.DrawRect(box, Ink);
        Ink.IsAntialias = true;
    }
}
