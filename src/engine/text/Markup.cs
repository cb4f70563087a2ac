/*
 * Turns tags into changes of one running lettering. Begin sets the plain lettering, and each Read
 * at a "<" recognises the tag and hands it to Open or Close; the caller then takes Lettering for
 * the letters that follow. Open stores a snapshot of the lettering with each tag it opens, and
 * Close takes back from that snapshot only what its own tag governs, so tags may overlap without
 * being properly nested.
 */
using System.Globalization;

namespace Kite;

/// <summary>
/// Follows the tags of a text: b, i, u, s, mark, color, size, link, br and sprite. A tag that is never closed holds to the end, a
/// stray closing tag is dropped, and anything else in angle brackets is plain text.
/// </summary>
sealed class Markup
{
    public enum Tag { None, Bold, Italic, Underline, Strike, Mark, Color, Size, Link, Break, Sprite }

    const float LargestSize = 2000;

    readonly List<(Tag Tag, Lettering Before)> open = [];
    Lettering lettering;

    public Lettering Lettering => lettering;

    /// <summary>The number in the last sprite tag.</summary>
    public int SpriteIndex { get; private set; }

    /// <summary>
    /// Tags left open by an earlier text would otherwise reach into this one.
    /// </summary>
    public void Begin(Lettering plain)
    {
        open.Clear();
        lettering = plain;
    }

    /// <summary>Obeys the tag at the start of the text, if there is one, and tells its length.</summary>
    public Tag Read(ReadOnlySpan<char> text, out int length)
    {
        // The text must not be empty. The length is also set for a tag that is then refused, so
        // only the result tells whether to skip it.
        length = text[0] == '<' ? text.IndexOf('>') + 1 : 0;
        if (length < 3) return Tag.None;
        bool closes = text[1] == '/';
        var inside = text[(closes ? 2 : 1)..(length - 1)];
        int nameEnd = inside.IndexOfAny('=', ' ');
        var tag = Named(nameEnd < 0 ? inside : inside[..nameEnd]);
        int equals = inside.IndexOf('=');
        var value = equals < 0 ? [] : inside[(equals + 1)..].Trim("\"' ");

        // A break leaves the lettering alone, and its closing form counts as a break too.
        if (tag is Tag.None or Tag.Break) return tag;
        if (!closes) return Open(tag, value) ? tag : Tag.None;
        Close(tag);
        // A sprite is never put on the list of open tags, so its closing form has nothing to end
        // and counts as plain text.
        return tag == Tag.Sprite ? Tag.None : tag;
    }

    static Tag Named(ReadOnlySpan<char> name)
    {
        // Six letters hold the longest name, "sprite"; a longer one makes ToLowerInvariant return
        // -1.
        Span<char> small = stackalloc char[6];
        return name.ToLowerInvariant(small) < 0 ? Tag.None : small[..name.Length] switch
        {
            "b" => Tag.Bold,
            "i" => Tag.Italic,
            "u" => Tag.Underline,
            "s" => Tag.Strike,
            "mark" => Tag.Mark,
            "color" => Tag.Color,
            "size" => Tag.Size,
            "link" => Tag.Link,
            "br" => Tag.Break,
            "sprite" => Tag.Sprite,
            _ => Tag.None,
        };
    }

    static FontStyle StyleOf(Tag tag) => tag switch
    {
        Tag.Bold => FontStyle.Bold,
        Tag.Italic => FontStyle.Italic,
        Tag.Underline => FontStyle.Underline,
        Tag.Strike => FontStyle.Strikethrough,
        Tag.Mark => FontStyle.Highlight,
        _ => FontStyle.Normal,
    };

    bool Open(Tag tag, ReadOnlySpan<char> value)
    {
        var before = lettering;
        switch (tag)
        {
            case Tag.Sprite:
                bool numbered = int.TryParse(value, out int index);
                SpriteIndex = index;
                return numbered;
            case Tag.Color:
                if (!Color.TryParse(value.ToString(), out var color)) return false;
                lettering.Color = color;
                break;
            // Without a readable colour the tag still opens: it highlights and keeps the mark
            // colour in force.
            case Tag.Mark when Color.TryParse(value.ToString(), out var mark):
                lettering.Mark = mark;
                break;
            case Tag.Size:
                if (!TryReadSize(value, out float size)) return false;
                lettering.Size = size;
                break;
            case Tag.Link:
                lettering.Link = value.ToString();
                break;
        }
        lettering.Style |= StyleOf(tag);
        open.Add((tag, before));
        return true;
    }

    /// <summary>"60" is a size; "+8", "-8" and "120%" change the present one.</summary>
    bool TryReadSize(ReadOnlySpan<char> value, out float size)
    {
        if (!float.TryParse(value.TrimEnd('%'), CultureInfo.InvariantCulture, out size)) return false;
        // At size 50, "120%" gives 60 and "+8" gives 58. The percent sign is looked at first, so
        // "+50%" halves the size. An empty value has already failed to parse, which keeps the
        // indexing in range.
        if (value[^1] == '%') size *= lettering.Size / 100;
        else if (value[0] is '+' or '-') size += lettering.Size;
        return size is > 0 and <= LargestSize;
    }

    void Close(Tag tag)
    {
        int last = open.Count - 1;
        while (last >= 0 && open[last].Tag != tag) last--;
        if (last < 0) return;
        var before = open[last].Before;
        open.RemoveAt(last);

        // Only this tag's style bit goes back: in "<b><i>x</b>y</i>z" the y stays italic, and
        // closing i does not bring back the bold in its snapshot.
        lettering.Style = (lettering.Style & ~StyleOf(tag)) | (before.Style & StyleOf(tag));
        if (tag == Tag.Color) lettering.Color = before.Color;
        if (tag == Tag.Mark) lettering.Mark = before.Mark;
        if (tag == Tag.Size) lettering.Size = before.Size;
        if (tag == Tag.Link) lettering.Link = before.Link;
    }
}
