/*
 * Measures a finished sound against its track document and turns the results into complaints. Of
 * gathers the numbers once, and Faults compares them with fixed limits, so an empty sequence means
 * that the song passes.
 */
namespace Quillon.SongTool;

/// <summary>What is measured on a decoded song against its track document.</summary>
/// <param name="RestDb">What is left of the last chord when the run falls silent.</param>
/// <param name="Octaves">See <see cref="SongTool.Octaves.Excess"/>.</param>
public sealed record Figures(double Seconds, double Lufs, double PeakDb, double Silence, double RestDb, double[] Octaves,
    (double Beat, double Late)[] Rows)
{
    /// <summary>
    /// The first is in seconds, the second in dB.
    /// </summary>
    const double RowTolerance = 0.010, OctaveTolerance = 3;

    /// <summary>
    /// Early and late count alike. Max throws if there are no rows.
    /// </summary>
    public double WorstRow => Rows.Max(row => Math.Abs(row.Late));

    public double WorstOctave => Octaves.Max(Math.Abs);

    public static Figures Of(Sound sound, TrackDocument track)
    {
        var (onsets, loudness) = (new Onsets(sound), Loudness.Momentary(sound));
        // The rest is measured over the last 0.1 s before the track's end.
        return new Figures(sound.Seconds, Loudness.Integrated(loudness), sound.PeakDb, Loudness.LongestSilence(loudness),
            sound.Cut(track.EndSeconds - 0.1, track.EndSeconds).MeanDb, SongTool.Octaves.Excess(sound),
            [.. track.Stage.Patterns.Select(row => (row.BeatNo, onsets.Lateness(track.SecondsOf(row))))]);
    }

    /// <summary>
    /// Runs lazily, and one song can yield several faults, with a line for each octave or row that
    /// is off.
    /// </summary>
    public IEnumerable<string> Faults()
    {
        if (Seconds is < 70 or > 110) yield return $"it lasts {Seconds:F1} s";
        if (Math.Abs(Lufs - Mastering.Lufs) > 0.3) yield return $"its loudness is {Lufs:F1} LUFS";
        if (PeakDb >= -1) yield return $"it peaks at {PeakDb:F1} dB";
        if (Silence > 1) yield return $"it is silent for {Silence:F1} s";
        if (RestDb > -45) yield return $"it still sounds at {RestDb:F0} dB when its run falls silent";
        foreach (var (octave, excess) in Octaves.Index().Where(octave => Math.Abs(octave.Item) > OctaveTolerance))
            yield return $"its octave around {SongTool.Octaves.Hertz[octave]} Hz lies {excess:F1} dB off the usual balance";
        // Lateness is in seconds: 0.012 is reported as 12 ms, and an early attack as a negative
        // number.
        foreach (var (beat, late) in Rows.Where(row => Math.Abs(row.Late) > RowTolerance))
            yield return $"the attack at beat {beat} is {1000 * late:F0} ms off its row";
    }
}
