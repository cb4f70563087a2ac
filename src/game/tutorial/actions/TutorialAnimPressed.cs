using Lyr;

/// <summary>Tells of the presses that a tap hint shows, so that what it taps can answer. The hint's motion calls it.</summary>
public sealed class TutorialAnimPressed : Component
{
    public void RaisePressedEvent() => Utils.EventAsync(new ButtonPressedAction(true));

    public void RaiseReleasedEvent() => Utils.EventAsync(new ButtonPressedAction(false));

    protected override void OnDisabled() => RaiseReleasedEvent();
}

/// <summary>A hint shows a press, or its end.</summary>
public sealed record ButtonPressedAction(bool isPressed) : GameEvent;
