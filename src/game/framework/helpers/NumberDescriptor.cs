using System.Globalization;

/// <summary>The short form of counters: from 10,000 on, 12345 shows as "12.3k".</summary>
public static class NumberDescriptor
{
    /// <summary>Characters that hold any shortened number.</summary>
    public const int Room = 32;

    const int ShortFrom = 10_000;
    static readonly string[] suffixes = ["", "k", "M", "G", "T"];

    public static string ShortenValue(int value) => ShortenValue((long)value);

    public static string ShortenValue(long value) =>
        value < ShortFrom ? value.ToString(CultureInfo.InvariantCulture) : Shorten(value);

    public static string ShortenValue(float value) =>
        value >= ShortFrom ? Shorten(value) : value.ToString(CultureInfo.InvariantCulture);

    /// <summary>Makes no string, for a number that changes in every frame.</summary>
    public static ReadOnlySpan<char> ShortenValue(double value, Span<char> room)
    {
        // The suffix is chosen before rounding, so 999,999 is "1000k".
        int power = value < ShortFrom ? 0 : (int)Math.Min(Math.Log10(value) / 3, suffixes.Length - 1);
        double shown = power == 0 ? value : Math.Round(value / Math.Pow(1000, power), 1, MidpointRounding.ToEven);
        shown.TryFormat(room, out int digits, provider: CultureInfo.InvariantCulture);
        suffixes[power].CopyTo(room[digits..]);
        return room[..(digits + suffixes[power].Length)];
    }

    static string Shorten(double value) => ShortenValue(value, stackalloc char[Room]).ToString();
}
