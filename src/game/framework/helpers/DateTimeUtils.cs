/// <summary>Between dates and the Unix milliseconds in which the server counts.</summary>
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
}
