using System.Globalization;

namespace Lyr;

/// <summary>The framework's way to the bus, and its few helpers for lists and dates.</summary>
public static class Utils
{
    public static EventManager EM => EventManager.Instance;

    /// <inheritdoc cref="global::Utils.EventAsync"/>
    public static void EventAsync(GameEvent? message) => EM.TriggerEvent(message);

    /// <inheritdoc cref="global::Utils.EventSync"/>
    public static void EventSync(GameEvent message) => EM.QueueEvent(message);

    /// <inheritdoc cref="global::Utils.Shuffle"/>
    public static void Shuffle<T>(IList<T> list)
    {
        for (int last = list.Count - 1; last > 0; last--)
        {
            int pick = Random.Shared.Next(last + 1);
            (list[pick], list[last]) = (list[last], list[pick]);
        }
    }

    /// <summary>The members of a JSON object; none for any other text.</summary>
    public static Dictionary<string, object?>? ConvertStringToJsonNode(string? text) =>
        Quillon.Json.Tree(text)?.ToObject<Dictionary<string, object?>>();

    /// <summary>The day of one text at the time of another; a part that does not parse is taken from the present.</summary>
    public static DateTime ParseDateTime(string? date, string? time, string? datePattern, string? timePattern)
    {
        var day = ParseOrNow(date, datePattern, DateTimeStyles.AdjustToUniversal);
        var clock = ParseOrNow(time, timePattern, DateTimeStyles.AdjustToUniversal);
        return new DateTime(day.Year, day.Month, day.Day, clock.Hour, clock.Minute, clock.Second);
    }

    /// <summary>The moment that the text names in the pattern, or the present when it does not parse.</summary>
    public static DateTime GetCurrentTime(string? text, string? pattern) => ParseOrNow(text, pattern, DateTimeStyles.None);

    static DateTime ParseOrNow(string? text, string? pattern, DateTimeStyles styles) =>
        DateTime.TryParseExact(text, pattern, CultureInfo.InvariantCulture, styles, out var moment) ? moment : DateTime.Now;
}
