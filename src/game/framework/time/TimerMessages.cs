namespace Lyr.Engine;

/// <summary>Runs a countdown on the server's time until the same message object is given back for removal.</summary>
/// <param name="onTimerCompleted">Gets the node.</param>
public sealed record TimerComponentEvent(
    TimerComponent timerComponent, Node? callBackGameobject, Action<Node?>? onTimerCompleted) : GameEvent
{
    /// <summary>It counts on here.</summary>
    public TimerComponent timerComponent = timerComponent;

    /// <summary>Set when the countdown is taken on.</summary>
    public DateTime initTime;
}

public sealed record RemoveTimerComponentEvents(TimerComponentEvent removeTimerComponentEvent) : GameEvent;

/// <summary>Answered at once with the server's time.</summary>
public sealed record GetCurrentTimeEvent(Action<DateTime>? callbackWithCurrentTime) : GameEvent;
