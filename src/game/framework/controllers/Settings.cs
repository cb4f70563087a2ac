namespace Lyr;

public enum SettingsType { Language, Music, SoundEffects, Graphics, Tutorial }

/// <summary>The framework's settings: one value of any kind for each type, in memory only.</summary>
public sealed class Settings
{
    readonly Dictionary<SettingsType, object?> properties = [];

    public void Set(SettingsType key, object? value) => properties[key] = value;

    public object? Get(SettingsType key, object? defaultValue) => properties.GetValueOrDefault(key) ?? defaultValue;
}
