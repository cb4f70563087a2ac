namespace Quillon.SongTool;

/// <summary>What one player plays in one section.</summary>
public delegate IEnumerable<Note> Line(Passage passage);

/// <summary>The ways of writing a line; see <see cref="Notation"/> for the text.</summary>
public static class Lines
{
    /// <summary>The melody, which the tiles follow.</summary>
    public static Line Leads(this Player player, string tune, int octaves = 0) =>
        passage => player.Plays(tune, octaves)(passage).Select(note => note with { IsTune = true });

    /// <summary>Written notes; "~" before one slides into it from the one before.</summary>
    public static Line Plays(this Player player, string tune, int octaves = 0) => passage =>
    {
        var notes = new List<Note>();
        foreach (var (text, beat, length) in passage.Read(tune))
        {
            var key = Notation.Key(text.TrimStart('~')) + 12 * octaves;
            notes.Add(new Note(player, beat, length, key) { Glide = text[0] == '~' ? notes[^1].Key - key : 0 });
        }
        return notes;
    };

    /// <summary>A second voice under the tune, from the tones of the chord, and soft enough to stay second.</summary>
    public static Line Seconds(this Player player, string tune, int octaves = 0) => passage =>
    {
        var notes = new List<Note>();
        foreach (var note in player.Plays(tune, octaves)(passage).Where(note => note.Beat >= 0))
        {
            var last = notes.Count > 0 ? notes[^1].Key : note.Key;
            notes.Add(note with { Key = passage.ChordAt(note.Beat).Under(note.Key, last), Glide = 0, Force = 0.58 });
        }
        return notes;
    };

    /// <summary>
    /// A figure that follows the chords: a number is that degree, "x" the whole chord, "p" root, fifth and octave.
    /// </summary>
    public static Line Follows(this Player player, string figure) => passage =>
        from symbol in passage.Read(figure).SelectMany(passage.SplitAtChanges)
        from key in Keys(symbol.Text, passage.ChordAt(symbol.Beat), Notation.Key(player.Floor))
        select new Note(player, symbol.Beat, symbol.Length, key);

    /// <summary>
    /// Drums, as "Kick x...x...; Snare ..x...x." with one letter a step: "X" hard, "x" normal, "o" soft, "|" a new bar.
    /// A fill takes the place of the last bar.
    /// </summary>
    public static Line Beats(this Player kit, string groove, string? fill = null) => passage =>
        Enumerable.Range(0, passage.Bars).SelectMany(bar =>
            Strokes(kit, bar == passage.Bars - 1 ? fill ?? groove : groove, bar, passage.BeatsPerBar));

    /// <summary>One stroke on the section's first beat.</summary>
    public static Line Opens(this Player kit, Drum drum = Drum.Crash) => _ => [new Note(kit, 0, 1, (int)drum)];

    /// <summary>A noise that climbs through the whole section.</summary>
    public static Line Rises(this Player kit) => passage => [new Note(kit, 0, passage.Beats, (int)Drum.Riser)];

    /// <summary>The line, growing from soft to a little over its normal force.</summary>
    public static Line Swelling(this Line line) => passage =>
        line(passage).Select(note => note with { Force = note.Force * (0.6 + 0.5 * note.Beat / passage.Beats) });

    /// <summary>The line, so many dB louder in the mix, with the same touch.</summary>
    public static Line Louder(this Line line, double decibels) => passage =>
        line(passage).Select(note => note with { Gain = decibels });

    /// <summary>The line, joining in only at the given bar (counted from 0).</summary>
    public static Line From(this Line line, int bar) => passage =>
        line(passage).Where(note => note.Beat >= bar * passage.BeatsPerBar);

    static IEnumerable<int> Keys(string symbol, Chord chord, int floor) => symbol switch
    {
        "x" => chord.Voicing(floor),
        "p" => [chord.Degree(1, floor), chord.Degree(5, floor), chord.Degree(8, floor)],
        _ => [chord.Degree(int.Parse(symbol), floor)],
    };

    static IEnumerable<Note> Strokes(Player kit, string groove, int bar, int beatsPerBar)
    {
        foreach (var words in groove.Split(';', StringSplitOptions.TrimEntries).Select(line => line.Split(' ')))
        {
            var bars = words[1].Split('|');
            var steps = bars[bar % bars.Length];
            var length = (double)beatsPerBar / steps.Length;
            foreach (var (step, stroke) in steps.Index().Where(step => step.Item != '.'))
            {
                yield return new Note(kit, bar * beatsPerBar + step * length, length, (int)Enum.Parse<Drum>(words[0]))
                {
                    Force = stroke switch { 'X' => 0.95, 'x' => 0.8, _ => 0.55 },
                };
            }
        }
    }
}
