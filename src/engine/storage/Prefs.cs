using System.Globalization;

namespace Kite;

/// <summary>
/// Small settings that survive a crash. A value stored as one kind reads as the default when asked for as another.
/// </summary>
public static class Prefs
{
    const string Int = "int:", Float = "float:", Text = "text:";

    /// <summary>The settings of earlier starts were damaged beyond repair.</summary>
    public static bool AreLost => Store.IsLost;

    static ValueFile Store => field ??= new ValueFile("preferences.json");

    public static int GetInt(string key, int otherwise = 0) =>
        int.TryParse(Get(key, Int), CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public static float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(Get(key, Float), CultureInfo.InvariantCulture, out float value) ? value : otherwise;

    public static string GetText(string key, string otherwise = "") =>
        Get(key, Text) is { IsEmpty: false } value ? value.ToString() : Store[key] == Text ? "" : otherwise;

    public static void SetInt(string key, int value) => Store.Set(key, Int + value.ToString(CultureInfo.InvariantCulture));

    public static void SetFloat(string key, float value) => Store.Set(key, Float + value.ToString(CultureInfo.InvariantCulture));

    public static void SetText(string key, string? value) => Store.Set(key, Text + value);

    public static bool Has(string key) => Store[key] is not null;

    public static void Delete(string key) => Store.Delete(key);

    /// <summary>Spares <see cref="Secrets"/>, the device id and the given keys.</summary>
    public static void DeleteAll(params IEnumerable<string> spared) => Store.Clear(spared);

    static ReadOnlySpan<char> Get(string key, string kind) =>
        Store[key] is { } stored && stored.StartsWith(kind, StringComparison.Ordinal) ? stored.AsSpan(kind.Length) : default;
}
