namespace Kite;

/// <summary>A number between two limits, shown by a bar and, if it is to be dragged, a handle.</summary>
public sealed class Slider : TrackControl
{
    float value;

    public float Min;
    public float Max = 1;
    public bool WholeNumbers;

    /// <summary>Covers its parent up to the value; a filled image on it is filled that far instead.</summary>
    public Node? Bar;

    public float Value
    {
        get => Limit(value);
        set
        {
            float former = Value;
            SetSilently(value);
            if (Value != former) OnValueChanged.Raise(Value);
        }
    }

    /// <summary>The value as a fraction of the way from the lower limit to the upper one.</summary>
    public float Fraction => Max > Min ? (Value - Min) / (Max - Min) : 0;

    public void SetSilently(float newValue)
    {
        if (!float.IsNaN(newValue)) value = Limit(newValue);
        // While a tree is copied the bar does not know yet of what kind it is.
        if (ActiveAndEnabled) Show();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Show();
    }

    // The limits are plain fields, which may have changed.
    protected internal override void OnLateStep() => Show();

    private protected override void MoveTo(float fraction, bool grabs) => Value = float.Lerp(Min, Max, fraction);

    float Limit(float number) => Math.Clamp(WholeNumbers ? MathF.Round(number) : number, Min, MathF.Max(Min, Max));

    void Show()
    {
        if (Bar.OrNull()?.Get<Image>() is { Kind: ImageKind.Filled } image) image.FillAmount = Fraction;
        else Span(Bar, 0, Fraction);
        Span(Handle, Fraction, Fraction);
    }
}
