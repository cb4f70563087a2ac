using System.Globalization;

namespace Quillon;

/// <summary>Reads the comma-separated numbers in which the server sends a song's scoring set-up.</summary>
static class NumberList
{
    /// <summary>Empty unless every entry is a number: a list with a gap would give its values to the wrong classes.</summary>
    public static List<T> Parse<T>(string? text) where T : INumber<T>
    {
        List<T> numbers = [];
        foreach (string entry in text?.Split(',') ?? [])
        {
            if (!T.TryParse(entry, CultureInfo.InvariantCulture, out var number) || !T.IsFinite(number)) return [];
            numbers.Add(number);
        }
        return numbers;
    }
}
