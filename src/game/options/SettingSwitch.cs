using Quillon.UI;

namespace Quillon;

/// <summary>A switch of the settings, which acts at once and is stored at once: there is nothing to confirm.</summary>
sealed record SettingSwitch(
    string Name, string Icon, Candy Candy, string Title, string Detail, Func<bool> Get, Action<bool> Set)
{
    /// <summary>The music counts as off up to this volume.</summary>
    const float QuietestMusic = 0.2f;

    /// <summary>From above.</summary>
    public static readonly SettingSwitch[] All =
    [
        new("MusicToggleButton", "music-notes", Candy.Pink, "ID_MUSIC", "ID_SETTINGS_MUSIC_DES",
            () => Constants.MusicVolume > QuietestMusic, on => Constants.MusicVolume = on ? 1 : 0),
        new("SoundToggleButton", "speaker-high", Candy.Sky, "ID_SOUNDS", "ID_SETTINGS_SOUNDS_DES",
            () => Constants.SFXVolume > 0, on => Constants.SFXVolume = on ? 1 : 0),
        new("VibrationToggleButton", "vibrate", Candy.Violet, "ID_SETTINGS_VIBRATION", "ID_SETTINGS_VIBRATION_DES",
            () => Constants.CanVibrate, on => Constants.CanVibrate = on),
        new("EndlessToggleButton", "infinity", Candy.Coral, "ID_SETTINGS_ENDLESS", "ID_SETTINGS_ENDLESS_DES",
            () => Constants.IsEndlessModeActive, on => Constants.IsEndlessModeActive = on),
    ];
}
