using System.Runtime.InteropServices;

namespace Kite;

/// <summary>A text set into a box. It works when text, format or box have changed, and not before it is asked.</summary>
sealed class TextBlock
{
    // Auto-size goes down by steps: few different sizes share their glyphs, and the eye does not see 4 %.
    const float ShrinkStep = 0.96f;

    /// <summary>Longer texts are for reading, and need no even lines.</summary>
    const int MostBalanced = 4;

    /// <summary>A text that has changed so often, each time after fewer frames than this, is a counting number or the like.</summary>
    const int Often = 3, Brief = 60;

    static readonly LineBreaker Ruler = new();

    readonly List<Piece> pieces = [];
    readonly LineBreaker lines = new();
    char[] letters = [];
    int length;
    string? text = "";
    TextFormat format = new();
    bool isSet;
    int quickChanges;
    long changed = -Brief;
    Vector2? box;
    float? preferredWidth;
    (float Width, float Height)? preferred;

    public string Text => text ??= new string(letters, 0, length);

    public bool IsEmpty => length == 0;

    public ref readonly TextFormat Format => ref format;

    /// <summary>What auto-size multiplies all lengths by.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>All of the text lies in the box and no word is split.</summary>
    public bool Fits { get; private set; }

    public int LineCount => lines.LineCount;

    public ReadOnlySpan<Piece> Placed => lines.Placed;

    /// <summary>What is to be drawn, in as few pieces as possible.</summary>
    public ReadOnlySpan<Piece> Drawn => lines.Joined;

    public float PreferredWidth => preferredWidth ??= Measure(float.PositiveInfinity).X;

    ReadOnlySpan<Piece> Pieces
    {
        get
        {
            if (!isSet) Typesetter.Shared.Set(letters.AsSpan(0, length), format, pieces);
            isSet = true;
            return CollectionsMarshal.AsSpan(pieces);
        }
    }

    /// <summary>Takes the text and tells whether it is another one. A caller who has it as a string hands that in too.</summary>
    public bool SetText(ReadOnlySpan<char> value, string? whole = null)
    {
        if (value.SequenceEqual(letters.AsSpan(0, length))) return false;
        if (letters.Length < value.Length) letters = new char[value.Length + 16];
        value.CopyTo(letters);
        (length, text) = (value.Length, whole);

        quickChanges = Time.Frame - changed < Brief ? quickChanges + 1 : 0;
        changed = Time.Frame;
        Forget();
        return true;
    }

    public bool SetFormat(in TextFormat value)
    {
        if (value == format) return false;
        format = value;
        Forget();
        return true;
    }

    public float PreferredHeight(float width)
    {
        if (preferred?.Width != width) preferred = (width, Measure(format.Wrap ? width : float.PositiveInfinity).Y);
        return preferred.Value.Height;
    }

    /// <summary>How far a pen gets that writes the text in one line, spaces at its end included.</summary>
    public float Advance()
    {
        float width = 0;
        foreach (var piece in Pieces) width += piece.Width;
        return width;
    }

    public void Arrange(Vector2 size)
    {
        if (box == size) return;
        box = size;
        float smallest = format.AutoSize ? Math.Clamp(format.MinSize / format.Size, 0.05f, 1) : 1;
        for (Scale = 1; ; Scale = MathF.Max(smallest, Scale * ShrinkStep))
        {
            lines.Break(Pieces, format.Wrap ? size.X / Scale : float.PositiveInfinity, format);
            Fits = IsEmpty || (lines.FitsInto(size / Scale) && !lines.SplitAWord);
            if (Fits || !(Scale > smallest)) break;
        }
        var room = size / Scale;
        if (Fits && format.Wrap && lines.LineCount is > 1 and <= MostBalanced && format.Align.Fraction().X == 0.5f) Balance(room);
        if (format.Ellipsis && lines.LineCount > 0 && !lines.FitsInto(room))
        {
            // Small print would be cut short all the same. What remains is rather to be read well.
            (Scale, room) = (1, size);
            lines.Break(Pieces, format.Wrap ? size.X : float.PositiveInfinity, format);
            Cut(room);
        }
        lines.Align(room, format.Align.Fraction());
        if (quickChanges < Often) lines.Join();
    }

    /// <summary>The target of the link at a point of the box, y down.</summary>
    public string? LinkAt(Vector2 point)
    {
        point /= Scale;
        foreach (ref readonly var piece in Placed)
            if (piece.Lettering.Link is { } link && TextPainter.BoxOf(piece).Contains(point.X, point.Y)) return link;
        return null;
    }

    /// <summary>
    /// Makes the lines as alike in length as their number allows: a centred text must not end in a single short word.
    /// </summary>
    void Balance(Vector2 room)
    {
        int count = lines.LineCount;
        float width;
        do
        {
            width = lines.Extent.X;
            lines.Break(Pieces, width - 1, format);
        }
        while (lines.LineCount == count && !lines.SplitAWord && lines.Extent.X < width && lines.FitsInto(room));
        lines.Break(Pieces, width, format);
    }

    void Cut(Vector2 size)
    {
        if (Font.FaceFor(format.Font, format.Weight, '…') is { } face)
            lines.Cut(size, Piece.Of(face.Shape("…"), new Lettering(format.Size, format.Style)));
    }

    Vector2 Measure(float width)
    {
        Ruler.Break(Pieces, width, format);
        return Ruler.Extent;
    }

    void Forget() => (isSet, box, preferredWidth, preferred) = (false, null, null, null);
}
