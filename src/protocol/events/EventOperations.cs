using Newtonsoft.Json;
using Quillon;

namespace Lyr.LiveEvents;

/// <summary>Asks for the live events.</summary>
public sealed class EventsInfoRequest : BaseRequest<EventsInfoRequest>
{
    public EventsInfoRequest() => packetType = (int)GamePacketType.EventsInfo;
}

/// <summary>The answer to <see cref="EventsInfoRequest"/>.</summary>
public sealed class GetAllLiveEventsDataResponse : BaseResponse<GetAllLiveEventsDataResponse>
{
    [JsonConverter(typeof(EachAlone))]
    public List<LiveEventData>? liveEventsData;

    public List<LiveEventDataState>? liveEventsState;
    public List<PassData>? passDataList;
}

/// <summary>Reports the events that the player has now seen.</summary>
public sealed class UserNewPillRequest : BaseRequest<UserNewPillRequest>
{
    public List<string>? ids;
    public string? type;

    public UserNewPillRequest() => packetType = (int)GamePacketType.UserNewPill;

    public UserNewPillRequest(List<string>? ids, string? type) : this() => (this.ids, this.type) = (ids, type);
}

/// <summary>The answer to <see cref="UserNewPillRequest"/>.</summary>
public sealed class UserNewPillResponse : BaseResponse<UserNewPillResponse>;

/// <summary>Reports that the player saw an event's end screen.</summary>
public sealed class UserEventsInfoRequest : BaseRequest<UserEventsInfoRequest>
{
    public string? eventId;
    public bool eventEndScreenSeen;

    public UserEventsInfoRequest() => packetType = (int)GamePacketType.UserEventInfo;
}

/// <summary>The answer to <see cref="UserEventsInfoRequest"/>.</summary>
public sealed class UserEventsInfoResponse : BaseResponse<UserEventsInfoResponse>;
