using System.Globalization;

namespace Quillon;

// Times, numbers, colours and tags as the screens show them.
public static partial class Constants
{
    /// <summary>Added to a user id to make its public tag.</summary>
    public const long Offsetvalue = 1111100000;

    /// <summary>The difference, or −1 when either end is not set.</summary>
    public static long GetTimeInSeconds(long start, long end) => start <= 0 || end <= 0 ? -1 : end - start;

    /// <summary>Whole days are dropped.</summary>
    public static string GetTimeInHHMMSS(double seconds)
    {
        var span = TimeSpan.FromSeconds(seconds);
        return $"{span.Hours:00}:{span.Minutes:00}:{span.Seconds:00}";
    }

    public static string GetTimeInDDHHMM(double seconds)
    {
        var span = TimeSpan.FromSeconds(seconds);
        return $"{span.Days:00}:{span.Hours:00}:{span.Minutes:00}";
    }

    /// <summary>The two largest units, each followed by a blank: "1d 4h ".</summary>
    public static string GetTimeLabel(double seconds, string prefix = "") => prefix + TimeSpan.FromSeconds(seconds) switch
    {
        { Days: > 0 } span => $"{span.Days}d {span.Hours}h ",
        { Hours: > 0 } span => $"{span.Hours}h {span.Minutes}m ",
        { Minutes: > 0 } span => $"{span.Minutes}m {span.Seconds}s ",
        var span => $"{span.Seconds}s ",
    };

    /// <summary>All of a number: "12,345". Where room is short, <see cref="NumberDescriptor"/> makes "12.3k" of it.</summary>
    public static string FormatNumbers(long value) => $"{value:n0}";

    /// <summary>The discount, in per cent, of a price <paramref name="count"/> that was <paramref name="total"/>.</summary>
    public static float GetPercentageforStore(float total, float count) => (1 - count / total) * 100;

    /// <summary>Never fails: a text too short for a colour gives a random one, a garbled text white.</summary>
    public static Color HexToColor(string? text)
    {
        if (text is not { Length: > 5 }) return RandomColor();
        try { return GetSongColor(text); }
        catch (Exception error) when (error is FormatException or ArgumentOutOfRangeException) { return Color.White; }
    }

    /// <summary>Reads RRGGBB or RRGGBBAA, with or without "#" or "0x". An empty text gives a random colour.</summary>
    public static Color GetSongColor(string? text)
    {
        if (string.IsNullOrEmpty(text)) return RandomColor();
        string digits = text.Replace("0x", "").Replace("#", "");
        return new Color(Channel(0), Channel(2), Channel(4), digits.Length == 8 ? Channel(6) : 1);

        float Channel(int at) => byte.Parse(digits.AsSpan(at, 2), NumberStyles.HexNumber) / 255f;
    }

    /// <summary>The tag by which players find each other; an id that is no number stays as it is.</summary>
    public static string? IDToString(string? id) => long.TryParse(id, out long number) ? $"{number + Offsetvalue:X2}" : id;

    /// <summary>The user id behind a tag, or none when the text is no tag.</summary>
    public static string? StringToID(string? tag) =>
        long.TryParse(tag, NumberStyles.HexNumber, null, out long number) ? $"{number - Offsetvalue}" : null;

    /// <summary>What was collected, as a score report has it: "1-2:3,5:1~2" is three of kind 2 and one of 5 in stage 1.</summary>
    public static string getStringOfStageWiseCollectable(Dictionary<string, Dictionary<int, int>> stages) =>
        string.Join('~', stages.Select(stage => stage.Value.Count == 0
            ? stage.Key
            : $"{stage.Key}-{string.Join(',', stage.Value.Select(found => $"{found.Key}:{found.Value}"))}"));

    static Color RandomColor()
    {
        return new Color(Channel(), Channel(), Channel(), 1);

        static float Channel() => 0.2f + 0.5f * Random.Shared.NextSingle();
    }
}
