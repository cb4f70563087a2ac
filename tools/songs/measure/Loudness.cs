namespace Quillon.SongTool;

/// <summary>Loudness in LUFS, after ITU-R BS.1770.</summary>
public static class Loudness
{
    /// <summary>Seconds between two values of <see cref="Momentary"/>.</summary>
    public const double Hop = 0.1;

    /// <summary>The loudness of each window of 0.4 s.</summary>
    public static double[] Momentary(Sound sound)
    {
        var weighted = sound.Copy().Filter(Biquad.HighShelf(1500, 4)).Filter(Biquad.HighPass(38, 0.5)).Samples;
        var frames = Sound.FrameAt(Hop);
        var power = new double[sound.Frames / frames];
        for (var i = 0; i < power.Length; i++)
            foreach (var value in weighted.AsSpan(2 * frames * i, 2 * frames)) power[i] += value * value;
        return [.. Enumerable.Range(0, power.Length - 3)
            .Select(first => -0.691 + 10 * Math.Log10(power[first..(first + 4)].Average() / frames + 1e-14))];
    }

    public static double Integrated(Sound sound) => Integrated(Momentary(sound));

    public static double Integrated(double[] momentary)
    {
        var audible = momentary.Where(lufs => lufs > -70).ToArray();
        var gate = Mean(audible) - 10;
        return Mean(audible.Where(lufs => lufs > gate));
    }

    /// <summary>The loudness of the louder half of what a player plays, so that rests and dying notes do not count.</summary>
    public static double WhilePlaying(Sound sound)
    {
        var all = Momentary(sound);
        var gate = all.Max() - 15;
        var playing = all.Where(lufs => lufs > gate).Order().ToArray();
        return Mean(playing[(playing.Length / 2)..]);
    }

    /// <summary>The longest stretch under -50 LUFS, in seconds.</summary>
    public static double LongestSilence(double[] momentary)
    {
        int longest = 0, run = 0;
        foreach (var lufs in momentary) longest = Math.Max(longest, run = lufs < -50 ? run + 1 : 0);
        return longest == 0 ? 0 : (longest + 3) * Hop;
    }

    /// <summary>The mean by power.</summary>
    public static double Mean(IEnumerable<double> levels) => 10 * Math.Log10(levels.Average(lufs => Math.Pow(10, lufs / 10)));
}
