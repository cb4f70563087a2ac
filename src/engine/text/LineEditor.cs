using System.Globalization;
using System.Text;

namespace Kite;

/// <summary>One line of text with a caret and a selection. The caret moves by whole letters, marks included.</summary>
sealed class LineEditor
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>The other end of the selection; at the caret when nothing is selected.</summary>
    public int Mark { get; private set; }

    public string Selection => Text[Start..End];

    public bool HasSelection => Mark != Caret;

    public int Start => Math.Min(Mark, Caret);

    public int End => Math.Max(Mark, Caret);

    /// <summary>The place one letter before the caret.</summary>
    public int Previous => Stops().LastOrDefault(stop => stop < Caret);

    public int Next => Stops().FirstOrDefault(stop => stop > Caret, Text.Length);

    /// <summary>Every place where the caret can stand.</summary>
    public IEnumerable<int> Stops() => StringInfo.ParseCombiningCharacters(Text).Append(Text.Length);

    /// <summary>
    /// Replaces the text; the caret keeps its distance from the end, so a handler can strike out what was just typed.
    /// </summary>
    public void Reset(string text)
    {
        Mark = Caret = Math.Max(0, text.Length - (Text.Length - Caret));
        Text = text;
    }

    public void MoveTo(int place, bool selecting)
    {
        Caret = place;
        if (!selecting) Mark = place;
    }

    public void SelectAll() => (Mark, Caret) = (0, Text.Length);

    /// <summary>Removes the selection, or without one all between the caret and a place.</summary>
    public void Erase(int place)
    {
        if (!HasSelection) Mark = place;
        Replace("");
    }

    /// <summary>Puts as much of the text as kind and limit allow in place of the selection.</summary>
    public void Insert(string text, InputKind kind, int limit)
    {
        int room = limit > 0 ? limit - Text.Length + End - Start : int.MaxValue;
        var taken = new StringBuilder();
        foreach (var letter in text.EnumerateRunes())
        {
            if (Rune.IsControl(letter) || (kind == InputKind.Digits && letter.Value is < '0' or > '9')) continue;
            if (taken.Length + letter.Utf16SequenceLength > room) break;
            taken.Append(letter);
        }
        if (taken.Length > 0) Replace(taken.ToString());
    }

    void Replace(string text)
    {
        Text = Text[..Start] + text + Text[End..];
        Mark = Caret = Start + text.Length;
    }
}
