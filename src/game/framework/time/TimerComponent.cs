namespace Lyr.Engine;

/// <summary>Counts seconds down, or shows a fixed moment.</summary>
public enum TimerType { remainingTime, targetTime }

/// <summary>A countdown and the controls that show it.</summary>
public struct TimerComponent
{
    public double remainingTime;
    public DateTime targetTime;
    public TimerType timerType;

    /// <summary>The format of a time span, for <see cref="TimerType.remainingTime"/>.</summary>
    public string? rtDisplayPattern;

    /// <summary>The format of a date, for <see cref="TimerType.targetTime"/>.</summary>
    public string? ttDisplayPattern;

    public Label? text;
    public Slider? slider;
    public float fromSliderValue, toSliderValue;

    public readonly double RemainingTime => remainingTime;
    public readonly DateTime TargetTime => targetTime;
}
