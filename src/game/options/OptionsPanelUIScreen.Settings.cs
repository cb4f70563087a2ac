using Quillon;
using Quillon.AppEvents;
using GameManager = Quillon.GameManager;

// The settings. Each acts at once and is stored at once: there is nothing to confirm.
public sealed partial class OptionsPanelUIScreen
{
    /// <summary>The music counts as off up to this volume.</summary>
    const float QuietestMusic = 0.2f;

    const float LeastSensitivity = 0.3f, MostSensitivity = 6;

    public Toggle musicToggleBtn = null!, soundToggleBtn = null!, vibrationToggleBtn = null!, endlessToggleBtn = null!;
    public Slider sensitivitySlider = null!;

    /// <summary>Kept for the session; nobody reads more of it than that it is there.</summary>
    SettingsData? currentSettingsData;

    bool isOverRun, tookInput;

    public override void OnValueChange(Toggle toggle, bool isOn)
    {
        base.OnValueChange(toggle, isOn);
        switch (toggle.Node.Name)
        {
            case "MusicToggleButton": Constants.MusicVolume = isOn ? 1 : 0; break;
            case "SoundToggleButton": Constants.SFXVolume = isOn ? 1 : 0; break;
            case "VibrationToggleButton": Constants.CanVibrate = isOn; break;
            case "EndlessToggleButton": Constants.IsEndlessModeActive = isOn; break;
        }
        Utils.EventAsync(new SetSettingEvent(currentSettingsData));
    }

    /// <summary>Takes the switch away where there is nothing to shake.</summary>
    public void SetVibrationToggle() => vibrationToggleBtn.Node.Parent!.Active = false;

    void ShowSettings()
    {
        Utils.EventAsync(new GetSettingEvent(stored => currentSettingsData = stored));
        musicToggleBtn.SetSilently(Constants.MusicVolume > QuietestMusic);
        soundToggleBtn.SetSilently(Constants.SFXVolume > 0);
        vibrationToggleBtn.SetSilently(Constants.CanVibrate);
        endlessToggleBtn.SetSilently(Constants.IsEndlessModeActive);
        sensitivitySlider.SetSilently(Constants.SensitivityVal);
    }

    static void OnSensitivity(float value)
    {
        Constants.SensitivityVal = value;
        BasePlayerController.SensitivityAction?.Invoke(value);
    }

    /// <summary>The back key does the same: it closes the settings, and the run hears of it too.</summary>
    void GoOnWithRun()
    {
        CloseOverRun();
        if (GameManager.Instance is { isPaused: true }) GameHUDScreen.Instance!.Resume();
    }

    void CloseOverRun()
    {
        Node.Close();
        GameHUDScreen.Instance.OrNull()?.tutorialPanel.OrNull()?.DisplayThumb(true);

        // A run that was paused gives it back itself.
        if (tookInput) Constants.enableUserInput = true;
    }
}
