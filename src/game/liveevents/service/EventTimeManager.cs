using Lyr.LiveEvents;

/// <summary>The events by id, for screens that outlive a load of the events. The first that came for an id stays.</summary>
public sealed class EventTimeManager
{
    readonly Dictionary<string, BaseEvent> events = [];

    public static EventTimeManager Instance { get; } = new();

    public void AddEventTimer(BaseEvent running) => events.TryAdd(running.eventData.eventID, running);

    public BaseEvent? GetBaseEvent(string id) => events.GetValueOrDefault(id);

    /// <summary>The time left in the form of the event lists.</summary>
    public string GetEventTimeData(string id) => GetBaseEvent(id)?.CalculateTimeLeftForEvent() is >= 0 and long seconds
        ? BaseEventHudItem.FormatTime(seconds)
        : "0D:0H:0S";
}
