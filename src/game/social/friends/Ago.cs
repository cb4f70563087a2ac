namespace Quillon;

/// <summary>Says how long ago something happened, from the time that the server gives it: "2 D ago".</summary>
public static class Ago
{
    /// <summary>Shows nothing for what has just happened, and for a time that is none.</summary>
    public static void ShowAge(this UITextLocalize words, string? time)
    {
        var age = NetworkUtils.Getglobaltime.ToUniversalTime() - DateTimeUtils.FromServerText(time) ?? TimeSpan.Zero;
        var (id, count) = age switch
        {
            { TotalDays: > 1 } => ("ID_AGO_DAYS", age.TotalDays),
            { TotalHours: > 1 } => ("ID_AGO_HOURS", age.TotalHours),
            { TotalMinutes: > 1 } => ("ID_AGO_MINUTES", age.Minutes),
            { TotalSeconds: > 1 } => ("ID_AGO_SECONDS", age.Seconds),
            _ => ("", 0),
        };
        words.Show(id, $"{count:F0}");
    }

    /// <summary>
    /// Shows the day of a moment in milliseconds since 1970; nothing for none. News is dated by the day in UTC, which is another
    /// one in half of the world.
    /// </summary>
    public static void ShowDay(this UITextLocalize words, long moment) =>
        words.Show(moment <= 0 ? "" : DateTimeOffset.FromUnixTimeMilliseconds(moment).UtcDateTime.ToString("dd/MM/yyyy"));
}
