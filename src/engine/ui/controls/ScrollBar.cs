namespace Kite;

/// <summary>A handle whose length shows how much of something is visible and whose place shows which part.</summary>
public sealed class ScrollBar : TrackControl
{
    float value;
    float grip;

    /// <summary>The handle's share of the track.</summary>
    public float Size = 0.2f;

    /// <summary>From 0 at the left or the bottom to 1.</summary>
    public float Value
    {
        get => value;
        set
        {
            float former = this.value;
            SetSilently(value);
            if (this.value != former) OnValueChanged.Raise(this.value);
        }
    }

    float HandleStart => value * (1 - Size);

    public void SetSilently(float newValue)
    {
        value = Math.Clamp(newValue, 0, 1);
        Span(Handle, HandleStart, HandleStart + Size);
    }

    protected override void OnStart() => SetSilently(value);

    private protected override void MoveTo(float fraction, bool grabs)
    {
        // A press on the handle holds it where it was hit; a press beside it fetches its middle.
        if (grabs) grip = fraction >= HandleStart && fraction <= HandleStart + Size ? fraction - HandleStart : Size / 2;
        if (Size < 1) Value = (fraction - grip) / (1 - Size);
    }
}
