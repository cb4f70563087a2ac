using Newtonsoft.Json;
using Quillon;

namespace Lyr.LiveEvents;

/// <summary>Where the player stands in the running events, kept as a preference.</summary>
public sealed class UserState : BaseService
{
    const string LIVE_EVENT_DATA = "LiveEventData";

    /// <summary>Every reading gives a fresh record, so a change of it lasts only once it is set.</summary>
    public EventDataState liveEventData
    {
        get => Json.TryRead<EventDataState>(Prefs.GetText(LIVE_EVENT_DATA), out var stored) ? stored : new();
        set => Prefs.SetText(LIVE_EVENT_DATA, Json.Write(value));
    }
}

public sealed class EventDataState
{
    public List<LiveEventDataState> liveEventsData = [];

    [JsonProperty]
    public string Key => nameof(EventDataState);
}
