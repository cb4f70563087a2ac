namespace Quillon.SongTool;

/// <summary>Chooses the notes on which the ball lands: the melody's, the strongest first, and the beat where it rests.</summary>
public sealed class StepPicker(Score score)
{
    /// <summary>A melody note of at least this many seconds, and two beats, is worth a long tile.</summary>
    const double LongSeconds = 0.9;

    /// <summary>The player hears this many seconds of the song before the first row.</summary>
    const double FirstRowSeconds = 0.9;

    readonly Demands demands = Demands.Of(score.Song.Difficulty);
    readonly List<Note> steps = [];

    public static bool IsLong(Note note, Song song) =>
        note.IsTune && note.Length >= 2 && note.Length * song.BeatSeconds >= LongSeconds;

    public List<Note> Pick()
    {
        var song = score.Song;
        var lastBeat = score.Notes.Last(note => note.IsTune).Beat;
        var notes = score.Notes.Where(note => Time(note) >= FirstRowSeconds && note.Beat <= lastBeat).ToList();

        // A syncopated note counts when it is long enough to be heard as an accent.
        var tune = notes.Where(note => note.IsTune
            && (Score.IsOn(note.Beat, Pace(note)) || (note.Length >= Pace(note) && Score.IsOn(note.Beat, Pace(note) / 2))));
        foreach (var note in tune.OrderByDescending(note => score.Weight(note.Beat) + Math.Min(note.Length, 2)))
            TryAdd(note, room: 0);

        // A section opens on a wide tile, which cannot be held.
        var held = steps.Where(note => IsLong(note, song) && note.Beat != score.SectionAt(note.Beat).Start).ToList();
        var beats = notes.Where(note => MarksTheBeat(note) && !IsInBreath(note) && Score.IsOn(note.Beat, Math.Max(1, Pace(note)))
            && !held.Any(longNote => note.Beat > longNote.Beat && note.Beat < longNote.End));
        foreach (var note in beats.OrderByDescending(note => score.Weight(note.Beat)))
            TryAdd(note, room: Math.Max(song.BeatSeconds, demands.Calm * (1 - Done(note))));
        return steps;
    }

    static bool MarksTheBeat(Note note) => note.IsDrum
        ? (Drum)note.Key is not (Drum.Riser or Drum.Shaker or Drum.NoiseHat)
        : note.Player.Instrument is { Early: < 0.015, Synth: null or { Attack: < 0.01 } };

    double Time(Note note) => score.Song.SecondsAt(note.Beat);

    /// <summary>The share of the song before a note: what is asked of the player grows with it.</summary>
    double Done(Note note) => note.Beat / score.Beats;

    /// <summary>An upbeat goes at the pace of the section that it leads into.</summary>
    double Pace(Note note) => note.IsTune ? Math.Min(PaceAt(note.Beat), PaceAt(Math.Min(note.Beat + 1, score.Beats - 1)))
        : PaceAt(note.Beat);

    double PaceAt(double beat) => score.SectionAt(beat).Section.Pace;

    /// <summary>The tune breathes in the last bar of a phrase, before the next one or its upbeat.</summary>
    bool IsInBreath(Note note)
    {
        var section = score.SectionAt(note.Beat);
        var phraseEnd = note.Beat + section.PhraseBeats - (note.Beat - section.Start) % section.PhraseBeats;
        if (phraseEnd - note.Beat > score.Song.BeatsPerBar) return false;
        var upbeat = score.Notes.FirstOrDefault(other => other.IsTune && other.Beat > note.Beat)?.Beat ?? phraseEnd;
        return score.Song.SecondsAt(Math.Min(upbeat, phraseEnd)) - Time(note) < demands.Breath;
    }

    void TryAdd(Note note, double room)
    {
        if (steps.Any(step => Math.Abs(Time(step) - Time(note)) + Demands.Slack < Math.Max(room, demands.Closest))) return;

        var index = steps.Count(step => step.Beat < note.Beat);
        steps.Insert(index, note);
        var (first, last) = (index, index);
        while (first > 0 && Time(steps[first]) - Time(steps[first - 1]) < demands.Quick) first--;
        while (last < steps.Count - 1 && Time(steps[last + 1]) - Time(steps[last]) < demands.Quick) last++;
        if (last - first + 1 > double.Lerp(demands.FirstBurst, demands.LastBurst, Done(note))) steps.RemoveAt(index);
    }
}
