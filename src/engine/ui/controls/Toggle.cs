namespace Kite;

/// <summary>A control that a click switches on or off.</summary>
public sealed class Toggle : ClickControl
{
    bool isOn;

    /// <summary>Shown while the toggle is on.</summary>
    public Node? OnMark;

    /// <summary>Shown while the toggle is off.</summary>
    public Node? OffMark;

    public Listeners<bool> OnValueChanged { get; } = new();

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            SetSilently(value);
            OnValueChanged.Raise(value);
        }
    }

    public void SetSilently(bool on)
    {
        isOn = on;
        if (OnMark != null) OnMark.Active = on;
        if (OffMark != null) OffMark.Active = !on;
    }

    protected override void React() => IsOn = !IsOn;

    protected override void OnStart() => SetSilently(isOn);

    protected internal override void OnCopied(Component original, Copier copier) =>
        OnValueChanged.CopyFixed(((Toggle)original).OnValueChanged, copier);
}
