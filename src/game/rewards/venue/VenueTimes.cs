using System.Globalization;
using Quillon.UI;

namespace Quillon;

/// <summary>The moments of a tournament, all in UTC.</summary>
static class VenueTimes
{
    /// <summary>
    /// Stores a moment. One that is stored already counts for more while it lies ahead, but not if it is the later one: then a
    /// clock has told it that was ahead.
    /// </summary>
    public static DateTime? Keep(string key, string? text)
    {
        if (DateTimeUtils.FromServerText(text) is not { } told)
        {
            Prefs.Delete(key);
            return null;
        }
        if (Stored(key) is { } known && known < told) return known;
        ExtensionMethod.SaveDateTime(key, told);
        return told;
    }

    /// <summary>None when the moment has passed.</summary>
    public static DateTime? Stored(string key)
    {
        string text = Prefs.GetText(key, "");
        bool liesAhead = ExtensionMethod.Getglobaltimespan(text) > TimeSpan.Zero;
        return liesAhead ? DateTime.Parse(text, CultureInfo.InvariantCulture).ToUniversalTime() : null;
    }

    /// <summary>"5 H : 12 M : 40 S".</summary>
    public static string Exactly(double seconds) =>
        TimeSpan.FromSeconds(seconds) is var left ? $"{left.Hours} H : {left.Minutes} M : {left.Seconds} S" : "";

    /// <summary>"5 H", then "12 M", then "40 S".</summary>
    public static string Roughly(double seconds) => TimeSpan.FromSeconds(seconds) switch
    {
        { TotalHours: > 1 } left => $"{left.TotalHours:F0} H",
        { TotalMinutes: > 1 } left => $"{left.Minutes} M",
        var left => $"{left.Seconds} S",
    };

    /// <summary>Says in one line what the tournament has for the player now.</summary>
    public static void ShowTournament(this UITextLocalize line, TournmentStartResponse details)
    {
        string? start = details.tournamentStartIn;
        if (UserStates.Read<UserProfileState>().Stars < details.requiredStars) line.Show("ID_JOURNEY_ATSTARS", details.requiredStars);
        else if (DateTimeUtils.FromServerText(string.IsNullOrEmpty(start) ? details.timeToAllow : start) is { } moment)
        {
            string words = string.IsNullOrEmpty(start) ? "ID_VENUE_CLOSESIN" : "ID_VENUE_STARTSIN";
            line.Node.Add(new Countdown { Words = words }).CountTo(moment);
        }
    }
}
