using Quillon.AppEvents;

namespace Quillon;

/// <summary>An older page of settings with one switch, which the session remembers and the device does not.</summary>
public sealed class SettingScreenUI : BaseUI
{
    public Toggle vibrationBtn = null!;
    public bool isVibrationActive = true;
    public SettingsData? currentSettingsData;

    public override void Open() { }

    public override void Close() => Node.Active = false;

    protected override void OnStart()
    {
        vibrationBtn.OnValueChanged.Add(isOn =>
        {
            isVibrationActive = isOn;
            Utils.EventAsync(new SetSettingEvent(currentSettingsData));
        });
    }
}
