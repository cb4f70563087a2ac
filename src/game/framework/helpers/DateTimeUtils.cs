using System.Globalization;
using Quillon;

/// <summary>Between dates and what the server makes of them: Unix milliseconds, and in a few answers texts.</summary>
public static class DateTimeUtils
{
    /// <summary>Unix milliseconds. A date that is not marked as UTC counts as local time.</summary>
    public static long ToTimeStamp(this DateTime moment) =>
        new DateTimeOffset(moment.ToUniversalTime()).ToUnixTimeMilliseconds();

    /// <summary>Drops the fraction of a second, and the mark of the time zone with it.</summary>
    public static DateTime RoundToSecond(this DateTime moment) => new(moment.Ticks - moment.Ticks % TimeSpan.TicksPerSecond);

    /// <summary>The local time of a Unix time in milliseconds.</summary>
    public static DateTime UnixTimeStampToDateTime(double milliseconds) =>
        DateTime.UnixEpoch.AddMilliseconds(Math.Round(milliseconds)).ToLocalTime();

    /// <summary>The moment, in UTC, of a <see cref="DateText"/>; none when it is no such text.</summary>
    public static DateTime? FromServerText(string? text) =>
        DateTime.TryParseExact(text, DateText.Format, CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var moment) ? moment : null;
}
