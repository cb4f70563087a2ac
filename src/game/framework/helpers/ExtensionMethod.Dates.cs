using System.Globalization;
using Quillon;

// Dates that are kept as preferences, or come as texts.
public static partial class ExtensionMethod
{
    /// <summary>In UTC: the player may be in another time zone when it is read.</summary>
    public static void SaveDateTime(string key, DateTime moment) => Prefs.SetText(key, $"{moment.ToUniversalTime():O}");

    /// <summary>
    /// When something happened, by the server's clock; the earliest date there is when nothing readable is stored. Whatever
    /// waits or counts from a stored time starts from here: a time in the future counts as now, once and for all.
    /// </summary>
    public static DateTime GetDateTime(string key)
    {
        var (stored, now) = (Parse(Prefs.GetText(key)), NetworkUtils.Getglobaltime);

        // Before the server has told the time, nobody can say what the future is.
        if (stored.ToUniversalTime() <= now.ToUniversalTime() || !NetworkUtils.IsGlobalTimeFetched) return stored;
        SaveDateTime(key, now);
        return now;
    }

    /// <summary>How far a saved date lies ahead of the server's clock.</summary>
    public static TimeSpan Getglobaltimespan(string text) => Parse(text).RoundToSecond() - NetworkUtils.Getglobaltime;

    /// <summary>How far a <see cref="DateText"/> lies ahead of the device's clock.</summary>
    public static TimeSpan Converttoglobaltime(string text) =>
        DateTime.ParseExact(text, DateText.Format, CultureInfo.InvariantCulture) - DateTime.Now;

    /// <summary>Seconds since 1970 as the date's own clock shows them, whatever its time zone.</summary>
    public static double GetEpochTime(DateTime moment) => (moment - DateTime.UnixEpoch).TotalSeconds;

    static DateTime Parse(string? text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out var moment) ? moment : default;
}
