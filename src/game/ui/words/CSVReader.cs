using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>
/// Reads tables whose first line names the columns. A quoted field may hold commas but no line break; quotes at its ends and all
/// backslashes are dropped; a cell that reads as a number becomes one.
/// </summary>
public static partial class CSVReader
{
    public const string LINE_SPLIT_RE = @"\r\n|\n\r|\n|\r";

    /// <summary>A comma with an even number of quotes after it.</summary>
    public const string SPLIT_RE = """,(?=(?>(?:[^"]*"[^"]*")*)[^"]*$)""";

    public static readonly char[] TRIM_CHARS = ['"'];

    [GeneratedRegex(LINE_SPLIT_RE)]
    internal static partial Regex Lines { get; }

    [GeneratedRegex(SPLIT_RE)]
    internal static partial Regex Fields { get; }

    /// <summary>The rows of a built-in table in <c>content/texts</c>; none if it is missing.</summary>
    public static List<Dictionary<string, object>> Read(string name) => Parse(Content.Load<string>($"texts/{name}") ?? "");

    public static List<Dictionary<string, object>> Parse(string text)
    {
        string[] lines = Lines.Split(text);
        string[] header = Header(lines[0]);
        List<Dictionary<string, object>> rows = [];
        foreach (string line in lines.AsSpan(1))
        {
            string[] fields = Fields.Split(line);
            if (fields[0].Length == 0) continue;
            Dictionary<string, object> row = [];
            for (int i = 0; i < header.Length && i < fields.Length; i++) row[header[i]] = Cell(fields[i]);
            rows.Add(row);
        }
        return rows;
    }

    public static string TextOf(object cell) =>
        cell is float number ? number.ToString("G7", CultureInfo.InvariantCulture) : cell.ToString()!;

    internal static string[] Header(string line) =>
        [.. Fields.Split(line).Select(name => name is ['"', .. var inside, _] ? inside : name)];

    static object Cell(string field)
    {
        string text = field.Trim(TRIM_CHARS).Replace("\\", "");
        if (int.TryParse(text, CultureInfo.InvariantCulture, out int whole)) return whole;
        return float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : text;
    }
}
