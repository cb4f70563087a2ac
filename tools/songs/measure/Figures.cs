namespace Quillon.SongTool;

/// <summary>What is measured on a decoded song against its track document.</summary>
public sealed record Figures(double Seconds, double Lufs, double PeakDb, double Silence, (double Beat, double Late)[] Rows)
{
    const double RowTolerance = 0.010;

    public double WorstRow => Rows.Max(row => Math.Abs(row.Late));

    public static Figures Of(Sound sound, TrackDocument track)
    {
        var onsets = new Onsets(sound);
        return new Figures(sound.Seconds, Loudness.Integrated(sound), sound.PeakDb, Loudness.LongestSilence(sound),
            [.. track.Stage.Patterns.Select(row => (row.BeatNo, onsets.Lateness(track.SecondsOf(row))))]);
    }

    public IEnumerable<string> Faults()
    {
        if (Seconds is < 70 or > 110) yield return $"it lasts {Seconds:F1} s";
        if (Math.Abs(Lufs - Mastering.Lufs) > 0.3) yield return $"its loudness is {Lufs:F1} LUFS";
        if (PeakDb >= -1) yield return $"it peaks at {PeakDb:F1} dB";
        if (Silence > 1) yield return $"it is silent for {Silence:F1} s";
        foreach (var (beat, late) in Rows.Where(row => Math.Abs(row.Late) > RowTolerance))
            yield return $"the attack at beat {beat} is {1000 * late:F0} ms off its row";
    }
}
