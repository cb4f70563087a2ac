using System.Text;
using System.Text.Json;

namespace Kite;

/// <summary>Texts by key in one JSON file of the data folder. A change is on the disk when its call returns.</summary>
sealed class ValueFile(string name)
{
    readonly string path = Path.Combine(Device.DataFolder, name);

    /// <summary>What earlier starts have stored was damaged, and there was no copy.</summary>
    public bool IsLost { get; private set; }

    Dictionary<string, string> Values => field ??= Read();

    public string? this[string key] => Values.GetValueOrDefault(key);

    public void Set(string key, string value)
    {
        if (this[key] == value) return;
        Values[key] = value;
        Write();
    }

    public void Delete(string key)
    {
        if (Values.Remove(key)) Write();
    }

    public void Clear(IEnumerable<string> spared)
    {
        foreach (string key in Values.Keys.Except(spared).ToList()) Values.Remove(key);
        KeptFile.Delete(path);
        Write();
    }

    Dictionary<string, string> Read()
    {
        bool isThere = Path.Exists(path);
        var values = KeptFile.Read(path, Parse);
        IsLost = isThere && values is null;
        return values ?? [];
    }

    static Dictionary<string, string> Parse(byte[] json)
    {
        using var document = JsonDocument.Parse(json);
        return document.RootElement.EnumerateObject().ToDictionary(entry => entry.Name, entry => entry.Value.GetString() ?? "");
    }

    void Write()
    {
        // Written by hand: the serializer would cost the first picture 60 ms of warming up.
        var lines =
            Values.Select(entry => $"  \"{JsonEncodedText.Encode(entry.Key)}\": \"{JsonEncodedText.Encode(entry.Value)}\"");
        try
        {
            KeptFile.Write(path, Encoding.UTF8.GetBytes($"{{\n{string.Join(",\n", lines)}\n}}\n"));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"{name} cannot be written; the next change tries again: {error.Message}");
        }
    }
}
