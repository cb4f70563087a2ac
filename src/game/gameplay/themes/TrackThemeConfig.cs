namespace Lyr.Data;

/// <summary>All themes of the game, and the choice among them.</summary>
public sealed class TrackThemeConfig
{
    public const string Path = "uiprefabs/Track Theme";

    static TrackThemeConfig? trackThemeConfig;

    public List<TrackTheme> trackThemes = [];

    /// <summary>Ignores the server's weights.</summary>
    public bool ActiveThemeTest;

    public Dictionary<string, TrackTheme> trackThemeDict => trackThemes.ToDictionary(theme => theme.trackID);

    public List<string> trackIDs => [.. trackThemeDict.Keys];

    public static TrackThemeConfig? GetDatabase()
    {
        if (trackThemeConfig is null)
            Utils.EventAsync(new LoadScriptableObjectEvent("uiprefabs", Path, asset =>
                trackThemeConfig = asset as TrackThemeConfig));
        return trackThemeConfig;
    }

    /// <summary>A theme by the server's weights, or else any that is enabled, or else the first.</summary>
    public TrackTheme Draw(Dictionary<string, int>? weights)
    {
        int sum = (int)Math.Clamp(weights?.Values.Sum(weight => (long)weight) ?? 0, 0, int.MaxValue - 1);
        if (sum > 0 && !ActiveThemeTest) return ByWeight(weights!, Dice.Range(1, sum + 1)) ?? trackThemes[0];
        return trackThemes.FindAll(theme => theme.enable) is { Count: > 0 } enabled ? Dice.Pick(enabled) : trackThemes[0];
    }

    /// <summary>The theme that a lot from 1 to the weights' sum falls on, or the next one that we have.</summary>
    internal TrackTheme? ByWeight(Dictionary<string, int> weights, long lot)
    {
        var themes = trackThemeDict;
        foreach (var (id, weight) in weights)
        {
            lot -= weight;
            if (lot <= 0 && themes.TryGetValue(id, out var theme)) return theme;
        }
        return null;
    }
}
