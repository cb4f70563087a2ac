using System.Security.Cryptography;
using System.Text;
using Lyr;
using Quillon;
using Table = System.Collections.Generic.Dictionary<string, System.Collections.Generic.Dictionary<string, object>>;

// Where the table comes from: the copy that was downloaded last, or else the built-in one.
public sealed partial class LocalizationManager
{
    public const string localfilename = "LocalizationDataLocal";

    const string IdColumn = "ID";

    // Splitting a line takes the square of its length, and a foreign file may be one single line.
    const int LongestLine = 20_000;

    public string locallanguageFile => Path.Combine(Device.DataFolder, "Languages.csv");

    public byte[] Key => ContentCredentials.Key;

    public byte[] InitVector => ContentCredentials.IV;

    public void ReadLocalFile()
    {
        var stored = ReadFromDisk(locallanguageFile);
        if (stored is null) Log.Print("Localization File is loaded from Resources");
        Install(stored ?? []);
    }

    /// <summary>A row without an id is left out; a later row of the same id takes the earlier one's place.</summary>
    public static Table ConvertToDictionary(List<Dictionary<string, object>> rows)
    {
        Table table = [];
        foreach (var row in rows)
            if (row.Remove(IdColumn, out object? id)) table[CSVReader.TextOf(id)] = row;
        return table;
    }

    /// <summary>The table in a text from outside; none if the text is empty, foreign or ends in the middle of a row.</summary>
    static Table? ReadWholeTable(string text)
    {
        string[] lines = CSVReader.Lines.Split(text.TrimEnd('\r', '\n'));
        if (lines.Any(line => line.Length > LongestLine)) return null;
        string[] header = CSVReader.Header(lines[0]);
        if (!header.Contains(IdColumn) || !header.Intersect(Enum.GetNames<Languages>()).Any()) return null;

        string last = lines[^1];
        bool isCutShort = text[^1] is not ('\n' or '\r')
            && (CSVReader.Fields.Count(last) + 1 < header.Length || last.Count('"') % 2 == 1 || last[^1] is ',' or '\uFFFD');
        return !isCutShort && ConvertToDictionary(CSVReader.Parse(text)) is { Count: > 0 } table ? table : null;
    }

    Table? ReadFromDisk(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            if (AESCrypto.AESDecryptBytes(File.ReadAllBytes(path), Key, InitVector) is { } bytes)
                return ReadWholeTable(Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF'));
        }
        catch (Exception error) when (error is CryptographicException or IOException or UnauthorizedAccessException)
        {
            Log.Print(error.Message);
        }
        Log.Warning("Couldnot Decrypt the file decryted data null");
        return null;
    }

    /// <summary>
    /// Rows that the table lacks come from the built-in one: a stored table may be older than the game,
    /// and one that was cut off between two rows looks whole.
    /// </summary>
    void Install(Table table)
    {
        foreach (var (id, row) in ConvertToDictionary(CSVReader.Read(localfilename))) table.TryAdd(id, row);
        multilanguagedata = table;
        LocalizeDataLoaded = BaseUILocalization.checkLocalizeDataLoaded = true;
    }
}
