namespace Quillon.SongTool;

/// <summary>One written symbol with its place and length in beats.</summary>
public readonly record struct Symbol(string Text, double Beat, double Length);

/// <summary>
/// Reads the text in which tunes, chords and figures are written. Bars are parted by "|" and shared evenly among their
/// symbols, so a bar always adds up. "-" holds, "." rests, "[a b]" splits one place, and a bar before ">" is the upbeat.
/// </summary>
public static class Notation
{
    public static int CountBars(string text) => text.Split('>')[^1].Split('|').Length;

    /// <summary>
    /// The symbols of the text, repeated until they fill the given bars. An upbeat is played once, before beat 0.
    /// </summary>
    public static List<Symbol> Read(string text, int beatsPerBar, int bars)
    {
        var halves = text.Split('>');
        var written = halves[^1].Split('|');
        if (bars % written.Length != 0) throw new FormatException($"{written.Length} bars do not fill {bars}: {text}");

        var symbols = new List<Symbol>();
        if (halves.Length > 1) Share(halves[0], -beatsPerBar, beatsPerBar, symbols);
        for (var bar = 0; bar < bars; bar++) Share(written[bar % written.Length], bar * beatsPerBar, beatsPerBar, symbols);
        symbols.RemoveAll(symbol => symbol.Text == ".");
        return symbols;
    }

    /// <summary>The MIDI key of a name such as "F#4"; "C4" is 60.</summary>
    public static int Key(string name) => PitchClass(name, out var octave) + 12 * (int.Parse(octave) + 1);

    /// <summary>Semitones above C of the note name at the start of the text.</summary>
    public static int PitchClass(string text, out string rest)
    {
        var natural = "C D EF G A B".IndexOf(text[0]);
        if (natural < 0) throw new FormatException($"Not a note: {text}");
        var accidental = text.Length < 2 ? 0 : text[1] switch { '#' => 1, 'b' => -1, _ => 0 };
        rest = text[(accidental == 0 ? 1 : 2)..];
        return natural + accidental;
    }

    static void Share(string text, double beat, double length, List<Symbol> symbols)
    {
        var places = Places(text);
        var each = length / places.Count;
        foreach (var (index, place) in places.Index())
        {
            if (place[0] == '[') Share(place[1..^1], beat + index * each, each, symbols);
            else if (place == "-") symbols[^1] = symbols[^1] with { Length = symbols[^1].Length + each };
            else symbols.Add(new Symbol(place, beat + index * each, each));
        }
    }

    static List<string> Places(string text)
    {
        var places = new List<string>();
        var open = false;
        foreach (var word in text.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (open) places[^1] += " " + word;
            else places.Add(word);
            open = (open || word[0] == '[') && word[^1] != ']';
        }
        return open || places.Count == 0 ? throw new FormatException($"Not a bar: {text}") : places;
    }
}
