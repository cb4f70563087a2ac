using System.Text;
using System.Text.Json;

namespace Kite;

/// <summary>Texts by key in one JSON file of the data folder. A change is on the disk when its call returns.</summary>
sealed class ValueFile(string name, bool keepPrivate = false)
{
    const string Damaged = ".damaged";

    readonly string path = Path.Combine(Device.DataFolder, name);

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

    public void Clear()
    {
        Values.Clear();
        Write();
        File.Delete(path + Damaged);
    }

    Dictionary<string, string> Read()
    {
        Dictionary<string, string> values = [];
        if (!File.Exists(path)) return values;
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(path));
            foreach (var entry in document.RootElement.EnumerateObject()) values[entry.Name] = entry.Value.GetString() ?? "";
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Journal.Warning($"{name} is damaged and starts anew: {error.Message}");
            File.Move(path, path + Damaged, overwrite: true);
        }
        return values;
    }

    void Write()
    {
        // Written by hand: the serializer would cost the first picture 60 ms of warming up.
        var lines =
            Values.Select(entry => $"  \"{JsonEncodedText.Encode(entry.Key)}\": \"{JsonEncodedText.Encode(entry.Value)}\"");
        try
        {
            Disk.Replace(path, Encoding.UTF8.GetBytes($"{{\n{string.Join(",\n", lines)}\n}}\n"), keepPrivate);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"{name} cannot be written; the next change tries again: {error.Message}");
        }
    }
}
