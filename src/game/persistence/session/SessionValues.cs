namespace Quillon;

/// <summary>The cover of a tutorial song.</summary>
public sealed class SongData
{
    public Texture? texture;
}

/// <summary>What the options panel hands to its settings page.</summary>
public sealed class SettingsData
{
    public bool isVibrationActive;
}
