using Quillon;
using Quillon.AppEvents;
using GameManager = Quillon.GameManager;

// The settings: the switches, and how strongly the ball is steered.
public sealed partial class OptionsPanelUIScreen
{
    const float LeastSensitivity = 0.3f, MostSensitivity = 6;

    public Slider sensitivitySlider = null!;

    /// <summary>Kept for the session; nobody reads more of it than that it is there.</summary>
    SettingsData? currentSettingsData;

    bool isOverRun, tookInput;

    public Toggle musicToggleBtn => ToggleOf("MusicToggleButton");
    public Toggle soundToggleBtn => ToggleOf("SoundToggleButton");
    public Toggle vibrationToggleBtn => ToggleOf("VibrationToggleButton");
    public Toggle endlessToggleBtn => ToggleOf("EndlessToggleButton");

    public override void OnValueChange(Toggle toggle, bool isOn)
    {
        base.OnValueChange(toggle, isOn);
        Array.Find(SettingSwitch.All, setting => setting.Name == toggle.Node.Name)?.Set(isOn);
        Utils.EventAsync(new SetSettingEvent(currentSettingsData));
    }

    /// <summary>Takes the switch away where there is nothing to shake.</summary>
    public void SetVibrationToggle() => vibrationToggleBtn.Node.Parent!.Active = false;

    void ShowSettings()
    {
        Utils.EventAsync(new GetSettingEvent(stored => currentSettingsData = stored));
        foreach (var setting in SettingSwitch.All) ToggleOf(setting.Name).SetSilently(setting.Get());
        if (!Device.CanVibrate) SetVibrationToggle();
        sensitivitySlider.SetSilently(Constants.SensitivityVal);
    }

    Toggle ToggleOf(string name) => Node.Find(name)!.Get<Toggle>()!;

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
