namespace Quillon.SongTool;

/// <summary>A section at its place in the song.</summary>
public sealed record PlacedSection(Section Section, Passage Passage, int Start)
{
    public int End => Start + Passage.Beats;

    /// <summary>Phrases are four bars long wherever the section allows it.</summary>
    public int PhraseBeats => Passage.BeatsPerBar * ((int[])[4, 3]).FirstOrDefault(n => Passage.Bars % n == 0, Passage.Bars);
}

/// <summary>A song written out: every note of every player, in the order of time.</summary>
public sealed class Score
{
    /// <summary>Silence before beat 0, in seconds, in which the early instruments draw breath.</summary>
    public const double LeadIn = 0.05;

    /// <summary>Seconds after the last bar in which the room dies away.</summary>
    public const double Tail = 0.8;

    /// <summary>Beats after the last row, which lies on the tune's last note, at which a run falls silent.</summary>
    public const int LastBeats = 2;

    public Score(Song song)
    {
        Song = song;
        foreach (var section in song.Sections)
            Sections.Add(new PlacedSection(section, new Passage(section.Chords, song.BeatsPerBar), Beats));
        Notes = [.. Sections.SelectMany(WriteOut).OrderBy(note => note.Beat)];
    }

    public Song Song { get; }

    public List<PlacedSection> Sections { get; } = [];

    public IReadOnlyList<Note> Notes { get; }

    public int Beats => Sections.Count == 0 ? 0 : Sections[^1].End;

    public double Seconds => LeadIn + Song.SecondsAt(Beats) + Tail;

    /// <summary>When a run falls silent.</summary>
    public double End => LeadIn + Song.SecondsAt(Notes.Last(note => note.IsTune).Beat) + LastBeats * Song.BeatSeconds;

    public PlacedSection SectionAt(double beat) => Sections.Last(section => section.Start <= beat);

    public Chord ChordAt(double beat)
    {
        var (section, passage, start) = SectionAt(beat);
        var chord = passage.ChordAt(beat - start);
        return chord with { Root = chord.Root + section.Transpose };
    }

    /// <summary>
    /// How strong a place in the bar is: 4 its first beat, 3 its middle, 2 a beat, 1 an eighth, 0 anything finer.
    /// </summary>
    public int Weight(double beat) =>
        IsOn(beat, Song.BeatsPerBar) ? 4
        : Song.BeatsPerBar == 4 && IsOn(beat, 2) ? 3
        : IsOn(beat, 1) ? 2
        : IsOn(beat, 0.5) ? 1 : 0;

    /// <summary>When a note starts in the audio and for how long it is held, in seconds.</summary>
    public (double Start, double Length) Timing(Note note) => (
        LeadIn + Song.SecondsAt(note.Beat) - note.Player.Instrument.Early,
        (Song.SecondsAt(note.End) - Song.SecondsAt(note.Beat)) * note.Player.Hold);

    public static bool IsOn(double beat, double grid) => Math.Abs(Math.IEEERemainder(beat, grid)) < 1e-6;

    IEnumerable<Note> WriteOut(PlacedSection placed)
    {
        var (section, passage, start) = placed;
        var stop = passage.Beats - section.Stop;
        // Strong beats lean in and no two notes are quite alike, as with a living player; the seed keeps it repeatable.
        var hand = new Random(start);
        return from line in section.Lines
               from note in line(passage)
               where note.Beat < stop
               let touch = 0.93 + 0.02 * Weight(note.Beat) + 0.05 * hand.NextDouble()
               select note with
               {
                   Beat = start + note.Beat,
                   Length = Math.Min(note.Length, stop - note.Beat),
                   Key = note.IsDrum ? note.Key : note.Key + section.Transpose,
                   Force = Math.Min(1, note.Force * section.Energy * touch),
               };
    }
}
