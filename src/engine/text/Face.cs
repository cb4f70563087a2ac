using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Hb = HarfBuzzSharp;

namespace Kite;

/// <summary>One font file: it turns letters into placed glyphs and remembers the words it has shaped.</summary>
sealed class Face
{
    public const float ShapedSize = 64;

    // Far more than any screen shows. Texts keep the words they use, so forgetting all at once only costs shaping anew.
    const int MostWords = 4096;

    static readonly Hb.Buffer Buffer = new();
    static readonly SKTextBlobBuilder Builder = new();

    readonly Hb.Font shaper;
    readonly SKFont drawer;
    readonly float unitsPerEm;
    readonly Dictionary<string, Word>.AlternateLookup<ReadOnlySpan<char>> words =
        new Dictionary<string, Word>(StringComparer.Ordinal).GetAlternateLookup<ReadOnlySpan<char>>();

    Face(SKTypeface typeface, Hb.Face tables)
    {
        unitsPerEm = tables.UnitsPerEm;
        shaper = new Hb.Font(tables);
        drawer = new SKFont(typeface, ShapedSize) { Hinting = SKFontHinting.None, Subpixel = true, LinearMetrics = true };
    }

    public static Face? FromFile(string path)
    {
        var face = SKTypeface.FromFile(path) is { } typeface ? From(typeface) : null;
        if (face is null) Journal.Warning($"The font {path} cannot be used: it is damaged or no font file");
        return face;
    }

    public static Face? From(SKTypeface typeface)
    {
        if (typeface.OpenStream(out int index) is not { } stream) return null;
        using var file = stream.ToHarfBuzzBlob();
        using var tables = new Hb.Face(file, index);
        return tables.GlyphCount > 0 ? new Face(typeface, tables) : null;
    }

    public bool Has(int character) => shaper.TryGetNominalGlyph((uint)character, out _);

    public Word Shape(ReadOnlySpan<char> text)
    {
        if (words.TryGetValue(text, out var word)) return word;
        if (words.Dictionary.Count >= MostWords) words.Dictionary.Clear();
        word = ShapeAnew(text.ToString());
        words.Dictionary.Add(word.Text, word);
        return word;
    }

    /// <summary>Makes one piece of words and spaces that stand in a line and look alike. The first is a word.</summary>
    public Piece Join(ReadOnlySpan<Piece> pieces)
    {
        var first = pieces[0];
        foreach (ref readonly var piece in pieces)
            if (piece.Kind == PieceKind.Word) AddLetters(piece.Word!.Letters, (piece.X - first.X) * ShapedSize / first.Lettering.Size);
        float width = pieces[^1].Right - first.X;
        return first with { Width = width, Word = new Word(this, "", [], Builder.Build(), width / first.Lettering.Size) };
    }

    Word ShapeAnew(string text)
    {
        Buffer.ClearContents();
        Buffer.AddUtf16(text);
        Buffer.GuessSegmentProperties();
        shaper.Shape(Buffer);
        var glyphs = Buffer.GetGlyphInfoSpan();
        var places = Buffer.GetGlyphPositionSpan();
        if (glyphs.IsEmpty) return new Word(this, text, [], null, 0);

        var letters = new (ushort, SKPoint)[glyphs.Length];
        float scale = ShapedSize / unitsPerEm;
        int pen = 0;
        for (int i = 0; i < glyphs.Length; i++)
        {
            letters[i] = ((ushort)glyphs[i].Codepoint, new((pen + places[i].XOffset) * scale, -places[i].YOffset * scale));
            pen += places[i].XAdvance;
        }
        AddLetters(letters, 0);
        return new Word(this, text, letters, Builder.Build(), pen / unitsPerEm, InkOf(letters));
    }

    SKRect InkOf((ushort Glyph, SKPoint Place)[] letters)
    {
        var ink = SKRect.Empty;
        foreach (var (glyph, place) in letters)
        {
            drawer.MeasureText([glyph], out var bounds);
            if (bounds.IsEmpty) continue;
            bounds.Offset(place);
            ink = ink.IsEmpty ? bounds : SKRect.Union(ink, bounds);
        }
        return new SKRect(ink.Left / ShapedSize, ink.Top / ShapedSize, ink.Right / ShapedSize, ink.Bottom / ShapedSize);
    }

    void AddLetters((ushort Glyph, SKPoint Place)[] letters, float right)
    {
        var run = Builder.AllocateRawPositionedRun(drawer, letters.Length);
        for (int i = 0; i < letters.Length; i++)
            (run.Glyphs[i], run.Positions[i]) = (letters[i].Glyph, letters[i].Place + new SKSize(right, 0));
    }
}
