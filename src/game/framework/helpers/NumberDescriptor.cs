using System.Globalization;

/// <summary>The short form of counters: from 10,000 on, 12345 shows as "12.3k".</summary>
public static class NumberDescriptor
{
    const int ShortFrom = 10_000;
    static readonly string[] suffixes = ["", "k", "M", "G", "T"];

    public static string ShortenValue(int value) => ShortenValue((long)value);

    public static string ShortenValue(long value) =>
        value < ShortFrom ? value.ToString(CultureInfo.InvariantCulture) : Shorten(value);

    public static string ShortenValue(float value) =>
        value >= ShortFrom ? Shorten(value) : value.ToString(CultureInfo.InvariantCulture);

    // The suffix is chosen before rounding, so 999,999 is "1000k".
    static string Shorten(double value)
    {
        int power = (int)Math.Min(Math.Log10(value) / 3, suffixes.Length - 1);
        double shown = Math.Round(value / Math.Pow(1000, power), 1, MidpointRounding.ToEven);
        return shown.ToString(CultureInfo.InvariantCulture) + suffixes[power];
    }
}
