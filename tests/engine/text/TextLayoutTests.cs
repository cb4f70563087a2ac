/*
 * Checks how text is broken into lines, shaped, sized, styled and cut, mostly without drawing it.
 * Set takes a text and a format through a TextBlock and arranges it in a box; Lines and PieceOf
 * turn the placed pieces into something easy to compare. Tests vary the shared Plain format
 * through "with" copies, so it stays the same for each. Many boxes are measured from
 * PreferredWidth instead of fixed numbers, which keeps the tests independent of the fonts' exact
 * widths.
 */
namespace Kite.Tests.Text;

// One process each: fonts and the typesetter are shared by all texts.
public class TextLayoutTests
{
    static readonly TextFormat Plain = new() { Size = 100, Align = Anchor.TopLeft };

    /// <summary>
    /// The default box is so large that it neither wraps nor cuts these short texts. Text and
    /// format must both be set before Arrange.
    /// </summary>
    static TextBlock Set(string text, TextFormat format, float width = 10_000, float height = 10_000)
    {
        var block = new TextBlock();
        block.SetText(text);
        block.SetFormat(format);
        block.Arrange(new Vector2(width, height));
        return block;
    }

    /// <summary>
    /// Pieces that share a baseline make a line, and lines are joined with "|". A piece without a
    /// word, such as a sprite, adds nothing.
    /// </summary>
    static string Lines(TextBlock block) => string.Join('|',
        block.Placed.ToArray().GroupBy(piece => piece.Baseline)
            .Select(line => string.Concat(line.Select(piece => piece.Word?.Text))));

    /// <summary>
    /// Single fails the test if the word is missing, occurs twice or was split into several pieces.
    /// </summary>
    static Piece PieceOf(TextBlock block, string word) => block.Placed.ToArray().Single(piece => piece.Word?.Text == word);

    [Fact]
    public void Letters_that_hang_deep_push_the_next_line_down_and_leave_their_own_in_its_place() => Isolated.Run(() =>
    {
        var plain = Set("Privacy\nSettings", Plain).Placed;
        Assert.Equal(Plain.LineSpacing * Plain.Size, plain[1].Baseline - plain[0].Baseline, 0.1f);
        foreach (string text in (string[])["ప్రైవసీ\nసెట్టింగ్స్", "ಪ್ರೈವಸಿ\nಸೆಟ್ಟಿಂಗ್ಸ್"])
        {
            var deep = Set(text, Plain).Placed;
            // The ink of the two lines must not overlap, yet the gap may be at most half the font
            // size, 50 here.
            Assert.InRange(TextPainter.InkOf(deep[1]).Top - TextPainter.InkOf(deep[0]).Bottom, 0, 0.5f * Plain.Size);
        }

        var centred = Plain with { Align = Anchor.Centre };
        // The box is lower than the font size. Deep letters must still not shift a lone line, so
        // both scripts share one baseline.
        float Baseline(string text) => Set(text, centred, height: 90).Placed[0].Baseline;
        Assert.Equal(Baseline("Privacy"), Baseline("ప్రైవసీ"), 0.1f);
    });

    [Fact]
    public void Every_script_is_found_and_shaped_whatever_the_labels_own_font() => Isolated.Run(() =>
    {
        // Each is two consonants that melt into one sign, which is narrower than the two side by side.
        foreach (string conjunct in (string[])["क्ष", "క్క", "ಕ್ಕ", "ക്ക", "ਪ੍ਰ", "ஸ்ரீ"])
            foreach (string font in (string[])["Baloo2", "BalooThambi2"])
            {
                var format = Plain with { Font = Font.Named(font) };
                // "ß" and the conjunct are in different scripts, so one label has to draw on
                // whichever face has each of them.
                var mixed = Set($"ß{conjunct}", format);
                Assert.All(mixed.Placed.ToArray(), piece => Assert.True(piece.Word!.Face.Has(piece.Word.Text[0])));
                // Cutting after two characters parts the first consonant and its joining sign from
                // the rest, so the halves cannot merge. A properly shaped conjunct must be at
                // least 3 per cent narrower than their sum.
                float apart = Set(conjunct[..2], format).PreferredWidth + Set(conjunct[2..], format).PreferredWidth;
                Assert.True(PieceOf(mixed, conjunct).Width < 0.97f * apart, $"{conjunct} is not shaped in {font}");
            }
        Assert.True(Font.Default!.CanShow('த'));
        Assert.False(Font.Default.CanShow(0x10FFFD));
    });

    [Fact]
    public void Lines_break_at_spaces_then_between_syllables_and_are_cut_with_a_mark() => Isolated.Run(() =>
    {
        float two = Set("one two", Plain).PreferredWidth;
        // Both spaces at the break vanish, while the newline forces a break of its own.
        Assert.Equal("one two|three|four", Lines(Set("one two  three\nfour", Plain, two)));
        // The comma inside a number is no place to break, although the line is too narrow for all
        // of it.
        Assert.Equal("one|12,345", Lines(Set("one 12,345", Plain, two)));
        Assert.Equal("one two three", Lines(Set("one two three", Plain with { Wrap = false }, two)));

        float three = Set("one two three", Plain).PreferredWidth;
        // Left-aligned text fills each line as far as it goes; centred text in the same width is
        // balanced, so "three" moves down to join "four".
        Assert.Equal("one two three|four", Lines(Set("one two three four", Plain, three)));
        Assert.Equal("one two|three four", Lines(Set("one two three four", Plain with { Align = Anchor.Top }, three)));

        // No syllable fits a width of 1, so each gets its own line, and Fits reports the overflow.
        var narrow = Set("സ്വന്തമാക്കൂ", Plain, 1);
        Assert.Equal("സ്വ|ന്ത|മാ|ക്കൂ", Lines(narrow));
        Assert.False(narrow.Fits);

        var cutting = Plain with { Ellipsis = true };
        // A height of 260 has room for two lines at size 100, so the mark ends the second. The
        // pattern leaves open how many characters fit before it.
        Assert.Matches("^one two\\|three.{0,2}…$", Lines(Set("one two three four five six", cutting, two, 260)));
        // Without wrapping each line is cut by itself: the first gets the mark, while "six" stays
        // whole. The mark counts towards the width as well.
        var cut = Set("one twosome\nsix", cutting with { Wrap = false }, two);
        Assert.Matches("^one tw?…\\|six$", Lines(cut));
        Assert.All(cut.Placed.ToArray(), piece => Assert.True(piece.Right <= two));
    });

    [Fact]
    public void Auto_size_shrinks_only_as_far_as_needed_and_allowed() => Isolated.Run(() =>
    {
        var format = Plain with { AutoSize = true, MinSize = 40, Align = Anchor.Right };
        float wide = Set("Wonderful", format).PreferredWidth;
        // The width fits exactly, and a height of just 10 does not shrink a single line.
        Assert.Equal(1, Set("Wonderful", format, wide, 10).Scale);

        var half = Set("Wonderful", format, wide / 2);
        Assert.InRange(half.Scale, 0.47f, 0.5f);
        Assert.Equal((true, 1), (half.Fits, half.LineCount));
        // Placed positions are in unscaled units; multiplied by the scale, the last piece ends at
        // the box's right edge.
        Assert.Equal(wide / 2, half.Placed[^1].Right * half.Scale, 0.01f);

        // A quarter of the width would need a scale of 0.25, but MinSize 40 over Size 100 stops it
        // at 0.4, so the text does not fit.
        var tiny = Set("Wonderful", format, wide / 4);
        Assert.Equal((0.4f, false), (tiny.Scale, tiny.Fits));
        // With wrapping off and an ellipsis on, the text is cut at full size instead of being
        // shrunk, and Fits is still false.
        var cut = Set("Wonderful", format with { Wrap = false, Ellipsis = true }, wide / 4);
        Assert.Equal((1, false), (cut.Scale, cut.Fits));
    });

    [Fact]
    public void Tags_nest_and_broken_ones_do_no_harm() => Isolated.Run(() =>
    {
        var block = Set("<B>a <color=red>b <size=60>c</b> d</size> <color=#00f>e</color> f</color> <size=50%><u>g", Plain);
        var (red, blue) = (new Color(1, 0, 0), new Color(0, 0, 1));
        // One entry per letter from a to g. Closing bold at "c" leaves colour and size open for
        // "d"; "f" returns to red when the inner blue closes; "g" takes 50% of 100 from tags that
        // are never closed.
        Lettering[] expected =
        [
            new(100, FontStyle.Bold), new(100, FontStyle.Bold, red), new(60, FontStyle.Bold, red), new(60, FontStyle.Normal, red),
            new(100, FontStyle.Normal, blue), new(100, FontStyle.Normal, red), new(50, FontStyle.Underline),
        ];
        Assert.Equal(expected, "abcdefg".Select(letter => PieceOf(block, $"{letter}").Lettering));

        // Unknown tags and bad values stay in the text as typed. A closing tag with nothing to
        // close and a sprite that does not exist, further down, vanish instead.
        foreach (string literal in (string[])["1 < 2 > 0", "<3", "<what>", "<size=big>", "<size=>", "<size=-900>", "<color=?>",
            "<>", "</>"])
            Assert.Equal(literal, Lines(Set(literal, Plain)));
        Assert.Equal("a|b", Lines(Set("</b>a<sprite=7><br>b", Plain)));
        Assert.Equal("<b>A", Lines(Set("<b>A", Plain with { Rich = false })));
        Assert.Equal("FÜR", Lines(Set("<i>Für</i>", Plain with { Style = FontStyle.UpperCase })));
    });

    [Fact]
    public void Any_text_in_any_box_can_be_set() => Isolated.Run(() =>
    {
        // Includes half of a surrogate pair, a vowel sign without a base and stray tags, to reach
        // states that well-formed text does not.
        string[] parts = ["<b>", "</size>", "<size=1>", "<", ">", " ", "\n", "\r", "word", "7", "क्", "ി", "\u200d", "\ud83d",
            "😀", "<sprite=0>"];
        // A fixed seed repeats the same sequence, so a failing round can be run again.
        var random = new Random(1);
        for (int i = 0; i < 3000; i++)
        {
            // The divisors 2, 3 and 5 share no factor, so each mix of the three switches comes up.
            // Size includes 0, and the boxes below may have negative sides. A round passes if
            // nothing throws.
            var format = Plain with { AutoSize = i % 2 == 0, Wrap = i % 3 > 0, Ellipsis = i % 5 > 0, Size = i % 97 };
            if (i % 4 == 0) format.Align = Anchor.Centre;
            Set(string.Concat(random.GetItems(parts, i % 14)), format, random.Next(-20, 400), random.Next(-20, 400));
        }
    });

    [Fact]
    public void A_damaged_font_or_icon_is_reported_once_and_counts_as_missing() => Isolated.Run(() =>
    {
        using var folder = new TempFolder();
        string Put(string name) => Path.Combine(folder.Path, name);
        Directory.CreateDirectory(Put("fonts"));
        Directory.CreateDirectory(Put("icons"));
        File.Copy(Path.Combine(Content.Folder, "fonts/Baloo2-600.ttf"), Put("fonts/Good-600.ttf"));
        // The first 500 bytes keep the start of a real font but lose the rest of it.
        File.WriteAllBytes(Put("fonts/Bad-600.ttf"), File.ReadAllBytes(Put("fonts/Good-600.ttf"))[..500]);
        File.WriteAllText(Put("icons/bad.svg"), """<svg viewBox="0 0 256 256"><path d="M1,1 L""");
        Content.Folder = folder.Path;
        List<string> lines = [];
        Journal.Written += (_, line) => lines.Add(line);

        Assert.Equal("still here", Lines(Set("still here", Plain with { Font = Font.Named("Bad") })));
        // Each lookup gives null, so "??" goes on to the next and all three run. The repeated
        // "bad" must add no second report.
        Assert.Null(Icon.Named("bad") ?? Icon.Named("bad") ?? Icon.Named("absent"));
        // Collection demands exactly these four lines in this order: the damaged font, the damaged
        // icon file, then the two icon names that could not be found.
        Assert.Collection(lines, line => Assert.Contains("Bad-600.ttf", line), line => Assert.Contains("bad.svg", line),
            line => Assert.Contains("\"bad\"", line), line => Assert.Contains("\"absent\"", line));
    });
}
