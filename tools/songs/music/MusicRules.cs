namespace Quillon.SongTool;

/// <summary>Proof-reads a score: ranges, and notes against their chord.</summary>
public static class MusicRules
{
    const int StrongWeight = 3;

    public static IEnumerable<string> Faults(Score score)
    {
        foreach (var part in score.Notes.Where(note => !note.IsDrum).GroupBy(note => note.Player))
        {
            foreach (var note in part)
            {
                if (!part.Key.Instrument.Reaches(note.Key)) yield return Describe(score, note, "is out of range");
                if (score.Weight(note.Beat) >= StrongWeight && !part.Key.Instrument.IsDrone && !Fits(note, part, score))
                    yield return Describe(score, note, "clashes with the chord");
            }
        }
    }

    /// <summary>
    /// A chord tone; a sixth or ninth that rubs against none; or a leaning note that moves by step into the chord.
    /// </summary>
    static bool Fits(Note note, IEnumerable<Note> part, Score score)
    {
        var chord = score.ChordAt(note.Beat);
        if (chord.Holds(note.Key)) return true;

        var isColour = (note.Key - chord.Root) % 12 is 2 or 9 && !chord.Holds(note.Key - 1) && !chord.Holds(note.Key + 1);
        var next = part.FirstOrDefault(other => other.Beat > note.Beat && other.Key != note.Key);
        return isColour || (next != null && next.Beat - note.Beat <= 2 && Math.Abs(next.Key - note.Key) <= 2
            && score.ChordAt(next.Beat).Holds(next.Key));
    }

    static string Describe(Score score, Note note, string fault)
    {
        var (section, passage, start) = score.SectionAt(note.Beat);
        var bar = (int)(note.Beat - start) / passage.BeatsPerBar + 1;
        return $"{section.Name}, bar {bar}: key {note.Key} of the {note.Player.Instrument.Name} {fault}";
    }
}
