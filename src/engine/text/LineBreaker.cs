using System.Globalization;
using System.Runtime.InteropServices;

namespace Kite;

/// <summary>Puts pieces into lines, from the top left corner of a box.</summary>
sealed class LineBreaker
{
    /// <summary>The height of a single line in font sizes. The fonts' own figures leave room for their tallest stacks.</summary>
    public const float LineHeight = 1.1f;

    /// <summary>The middle of the capitals above the baseline in font sizes; it lies in the middle of the line.</summary>
    public const float Middle = 0.3f;

    // Sums of widths come out a little differently each time, and a text must fit the width that it measured.
    const float Slack = 0.05f;

    readonly List<Piece> placed = [], joined = [];
    readonly List<Line> lines = [];
    float room, spacing, x;
    int lineStart;

    /// <summary>Where the last line would end if no letter hung deeper than most.</summary>
    float foot;

    record struct Line(int Start, float Baseline, float Bottom, float Width);

    public ReadOnlySpan<Piece> Placed => CollectionsMarshal.AsSpan(placed);

    /// <summary>The same in fewer pieces, if they were joined.</summary>
    public ReadOnlySpan<Piece> Joined => joined.Count > 0 ? CollectionsMarshal.AsSpan(joined) : Placed;

    public int LineCount => lines.Count;

    public Vector2 Extent { get; private set; }

    /// <summary>A word was longer than a line and had to be split.</summary>
    public bool SplitAWord { get; private set; }

    /// <summary>A single line is never too high: shrinking it for a tight box would surprise more than it helps.</summary>
    public bool FitsInto(Vector2 box) => Extent.X <= box.X + Slack && (lines.Count <= 1 || Extent.Y <= box.Y + Slack);

    public void Break(ReadOnlySpan<Piece> pieces, float width, in TextFormat format)
    {
        placed.Clear();
        joined.Clear();
        lines.Clear();
        (room, spacing, x, lineStart, Extent, SplitAWord) = (width + Slack, format.LineSpacing, 0, 0, default, false);
        for (int i = 0; i < pieces.Length; i++)
        {
            var piece = pieces[i];
            bool startsWord = piece.IsVisible && (i == 0 || !pieces[i - 1].IsVisible);
            if (startsWord && x > 0 && x + WordWidth(pieces[i..]) > room) EndLine(piece.Lettering.Size);
            if (piece.Kind == PieceKind.LineBreak) EndLine(piece.Lettering.Size);
            else if (piece.IsVisible) PutOrSplit(piece);
            else Put(piece);
        }
        if (!pieces.IsEmpty) EndLine(format.Size);
    }

    /// <summary>Drops the lines below the box, and ends every line that lost something with the mark.</summary>
    public void Cut(Vector2 box, Piece mark)
    {
        int kept = 1;
        while (kept < lines.Count && lines[kept].Bottom <= box.Y + Slack) kept++;
        bool droppedLines = kept < lines.Count;
        if (droppedLines) placed.RemoveRange(lines[kept].Start, placed.Count - lines[kept].Start);
        lines.RemoveRange(kept, lines.Count - kept);

        for (int i = kept - 1; i >= 0; i--)
            if (lines[i].Width > box.X + Slack || (droppedLines && i == kept - 1)) Shorten(i, box.X - mark.Width, mark);
        Extent = new Vector2(MathF.Min(Extent.X, box.X), lines[^1].Bottom);
    }

    /// <summary>Moves the lines to their place in the box; the anchor is given as fractions with y up.</summary>
    public void Align(Vector2 box, Vector2 anchor)
    {
        var pieces = CollectionsMarshal.AsSpan(placed);
        float down = (box.Y - Extent.Y) * (1 - anchor.Y);
        for (int i = 0; i < lines.Count; i++)
            foreach (ref var piece in pieces[lines[i].Start..EndOf(i)])
            {
                piece.X += (box.X - lines[i].Width) * anchor.X;
                piece.Baseline = lines[i].Baseline + down;
            }
    }

    /// <summary>Makes one piece of neighbours that look alike: each is a drawing call. It makes new objects.</summary>
    public void Join()
    {
        for (int start = 0, end; start < placed.Count; start = end)
        {
            var first = placed[start];
            for (end = start + 1; first.Kind == PieceKind.Word && end < placed.Count && GoesOn(first, placed[end]);) end++;
            joined.Add(end > start + 1 ? first.Word!.Face.Join(Placed[start..end]) : first);
        }
    }

    static bool GoesOn(in Piece first, in Piece next) => next.Kind is PieceKind.Word or PieceKind.Space
        && next.Baseline == first.Baseline && next.Lettering == first.Lettering && next.Word!.Face == first.Word!.Face;

    int EndOf(int line) => line + 1 < lines.Count ? lines[line + 1].Start : placed.Count;

    static float WordWidth(ReadOnlySpan<Piece> pieces)
    {
        float width = 0;
        for (int i = 0; i < pieces.Length && pieces[i].IsVisible; i++) width += pieces[i].Width;
        return width;
    }

    void Put(Piece piece)
    {
        placed.Add(piece with { X = x });
        x += piece.Width;
    }

    void PutOrSplit(Piece piece)
    {
        while (x + piece.Width > room)
        {
            SplitAWord = true;
            var head = Head(piece, room - x, atLeastOne: x == 0);
            if (x == 0 && (head is null || head.Text.Length == piece.Word!.Text.Length)) break;
            if (head is not null)
            {
                Put(Piece.Of(head, piece.Lettering));
                piece = Piece.Of(head.Face.Shape(piece.Word!.Text.AsSpan(head.Text.Length)), piece.Lettering);
            }
            EndLine(piece.Lettering.Size);
        }
        Put(piece);
    }

    void EndLine(float sizeIfEmpty)
    {
        while (placed.Count > lineStart && !placed[^1].IsVisible) placed.RemoveAt(placed.Count - 1);
        bool empty = placed.Count == lineStart;
        float size = empty ? sizeIfEmpty : 0, width = empty ? 0 : placed[^1].Right;
        foreach (var piece in Placed[lineStart..]) size = MathF.Max(size, piece.Lettering.Size);

        // Letters that stand high or hang deep get as much room on both sides, so that a text stays in the middle of its box.
        float half = LineHeight / 2 * size, reach = 0;
        foreach (var piece in Placed[lineStart..])
        {
            var ink = TextPainter.InkOf(piece);
            reach = MathF.Max(reach, MathF.Max(-ink.Top - Middle * size, ink.Bottom + Middle * size));
        }

        float middle = MathF.Max(lines.Count == 0 ? half : foot + spacing * size - half, Extent.Y + reach);
        foot = middle + half;
        lines.Add(new Line(lineStart, middle + Middle * size, MathF.Max(foot, middle + reach), width));
        Extent = new Vector2(MathF.Max(Extent.X, width), lines[^1].Bottom);
        (lineStart, x) = (placed.Count, 0);
    }

    void Shorten(int line, float width, Piece mark)
    {
        int start = lines[line].Start, oldEnd = EndOf(line), end = oldEnd;
        for (; end > start; end--)
        {
            var last = placed[end - 1];
            if (last.IsVisible && last.Right <= width) break;
            if (Head(last, width - last.X, atLeastOne: false) is not { } head) continue;
            placed[end - 1] = Piece.Of(head, last.Lettering) with { X = last.X };
            break;
        }
        placed.RemoveRange(end, oldEnd - end);
        placed.Insert(end, mark with { X = end > start ? placed[end - 1].Right : 0 });
        lines[line] = lines[line] with { Width = placed[end].Right };
        for (int i = line + 1; i < lines.Count; i++) lines[i] = lines[i] with { Start = lines[i].Start + end + 1 - oldEnd };
    }

    /// <summary>The longest run of whole syllables from the start of a word that fits the width.</summary>
    static Word? Head(in Piece piece, float width, bool atLeastOne)
    {
        if (piece is not { Kind: PieceKind.Word, Word: { } word }) return null;
        Word? head = null;
        for (int end = 0; end < word.Text.Length;)
        {
            end += SyllableLength(word.Text.AsSpan(end));
            var longer = word.Face.Shape(word.Text.AsSpan(0, end));
            if (longer.Width * piece.Lettering.Size > width) return head ?? (atLeastOne ? longer : null);
            head = longer;
        }
        return head;
    }

    /// <summary>A letter with its marks, and the consonants that a virama ties to it (at 0x4D in each Indian block).</summary>
    static int SyllableLength(ReadOnlySpan<char> text)
    {
        int length = 0;
        do length += StringInfo.GetNextTextElementLength(text[length..]);
        while (length < text.Length && text[length - 1] is >= '\u0900' and < '\u0D80' and var last && last % 128 == 0x4D);
        return length;
    }
}
