namespace Quillon.SongTool;

public enum Difficulty { Easy, Normal, Hard }

/// <summary>A song as it is written down. Audio, track, cover and catalogue entry are all made from this.</summary>
public sealed record Song(int Id, string Title, string Composer, string Genre, double Tempo, Difficulty Difficulty)
{
    public required Section[] Sections { get; init; }

    /// <summary>Two colours as "RRGGBB", the lighter one first.</summary>
    public string[] Colors { get; init; } = [];

    public Motif Cover { get; init; }

    public string[] Categories { get; init; } = [];

    /// <summary>Words to find it by, besides its categories, genre and composer.</summary>
    public string[] Moods { get; init; } = [];

    public int BeatsPerBar { get; init; } = 4;

    /// <summary>The share of a pair of notes that the first one takes; 0.5 is straight.</summary>
    public double Swing { get; init; } = 0.5;

    /// <summary>The length of such a pair in beats: 1 swings the eighths, 0.5 the sixteenths.</summary>
    public double SwingPair { get; init; } = 1;

    /// <summary>Seconds in which the reverb falls by 60 dB.</summary>
    public double Room { get; init; } = 1.6;

    public double BeatSeconds => 60 / Tempo;

    /// <summary>Where a written beat is really played, in beats of the song's tempo.</summary>
    public double Played(double beat)
    {
        var pair = Math.Floor(beat / SwingPair);
        var within = beat / SwingPair - pair;
        return Stretched(SwingPair * (pair + (within <= 0.5 ? 2 * within * Swing : 1 - 2 * (1 - within) * (1 - Swing))));
    }

    public double SecondsAt(double beat) => Played(beat) * BeatSeconds;

    double Stretched(double beat)
    {
        double played = 0;
        foreach (var section in Sections)
        {
            var beats = section.Bars * BeatsPerBar;
            var (first, last) = section.Stretch;
            if (beat < beats) return played + beat * (first + (last - first) * beat / beats / 2);
            beat -= beats;
            played += beats * (first + last) / 2;
        }
        return played + beat;
    }
}
