namespace Quillon.SongTool;

/// <summary>How loud every voice is in each section, measured on the separate recordings.</summary>
public static class Balance
{
    /// <summary>
    /// A line for each section: how far the tune lies above all others together, then each voice against the tune, in dB.
    /// </summary>
    public static IEnumerable<string> Lines(Score score)
    {
        using var studio = new Studio();
        var voices = new Mixer(score, studio).Stems().GroupBy(
            voice => voice.First.IsTune ? "" : voice.First.IsDrum ? "drums" : voice.First.Player.Instrument.Name,
            voice => Loudness.Momentary(voice.Stem)).ToArray();
        yield return $"{score.Song.Id} {score.Song.Title}";
        foreach (var section in score.Sections)
        {
            var (from, to) = ((int)(At(section.Start) / Loudness.Hop), (int)(At(section.End) / Loudness.Hop) - 3);
            var levels = voices.ToDictionary(
                voice => voice.Key, voice => Sum(voice.Select(each => Loudness.Mean(each[from..Math.Min(to, each.Length)]))));
            if (!levels.Remove("", out var tune) || tune < -50) continue;
            yield return $"    {section.Section.Name,-14}{tune - Sum(levels.Values),5:F1}   " + string.Join(", ", levels
                .Where(voice => voice.Value > tune - 25).OrderByDescending(voice => voice.Value)
                .Select(voice => $"{voice.Key} {voice.Value - tune:F0}"));
        }

        double At(double beat) => Score.LeadIn + score.Song.SecondsAt(beat);
    }

    static double Sum(IEnumerable<double> levels) => 10 * Math.Log10(levels.Sum(lufs => Math.Pow(10, lufs / 10)));
}
