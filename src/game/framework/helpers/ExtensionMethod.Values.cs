using System.Globalization;

// Conversions of numbers, dates, texts and rectangles.
public static partial class ExtensionMethod
{
    public static float GetFloatWithDecimals(float value, int decimalToShow) => MathF.Round(value, decimalToShow);

    /// <summary>How far a date like "24/12/2026 03:30:00 PM" lies ahead of the device's clock.</summary>
    public static TimeSpan Converttoglobaltime(string text) =>
        DateTime.ParseExact(text, "dd/MM/yyyy hh:mm:ss tt", CultureInfo.InvariantCulture) - DateTime.Now;

    /// <summary>Seconds since 1970 as the date's own clock shows them, whatever its time zone.</summary>
    public static double GetEpochTime(DateTime moment) => (moment - DateTime.UnixEpoch).TotalSeconds;

    public static string RemoveWhitespace(string text) => string.Concat(text.Where(letter => !char.IsWhiteSpace(letter)));

    /// <summary>An element's rectangle in world units, centred on its pivot.</summary>
    public static Rect RectTransformToScreenSpace(NodeRect element)
    {
        var size = element.Size * element.Node.WorldScale.XY();
        return new Rect(element.Node.Position.XY() - size / 2, size);
    }
}
