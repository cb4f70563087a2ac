using Lyr.LiveEvents;

namespace Quillon;

/// <summary>The leaderboards of the events that have one. They are fetched at each load of the events.</summary>
public sealed partial class EventLeaderBoardServerDataManager
{
    public static EventLeaderBoardServerDataManager Instance { get; } = new();

    List<EventLeaderBoardServerData> allEventLeaderBoardServerData = [];

    /// <summary>Every board has been answered for since it was last asked for, well or not.</summary>
    public bool IsAllEventLeaderBoardDataUpdated =>
        allEventLeaderBoardServerData.TrueForAll(board => board.IsEventLeaderBoardDataUpdated);

    /// <summary>The boards on which the player can still climb.</summary>
    public List<EventLeaderBoardServerData> AllActiveEventLeaderBoardServerData => allEventLeaderBoardServerData.FindAll(
        board => board.eventData is { isEnabled: true, hasLeaderBoard: true, eventStatus: EventStatus.ACTIVE });

    /// <summary>Asks for the boards of the stored events.</summary>
    public void InitializeEventLeaderBoardDataManager()
    {
        var races = UserStates.Read<LiveEventsState>().liveEventsData?.FindAll(live => live.hasLeaderBoard) ?? [];
        allEventLeaderBoardServerData = races.ConvertAll(live => new EventLeaderBoardServerData(live));
        allEventLeaderBoardServerData.ForEach(board => board.SendRequestToServer());
    }

    public bool HasEventLeaderboardData() => allEventLeaderBoardServerData.Count > 0;

    public EventLeaderBoardServerData? GetEventLeaderBoardServerData(string? eventId) =>
        allEventLeaderBoardServerData.Find(board => board.eventData.eventId == eventId);

    public int GetTotalEventLeaderBoardCount() => AllActiveEventLeaderBoardServerData.Count;

    public EventLeaderBoardServerData GetEventLeaderBoardByIndex(int index) => AllActiveEventLeaderBoardServerData[index];

    /// <summary>The name of the event with this id, or of that at a place in the list.</summary>
    public string GetLeaderBoardEventName(string? eventId, int index) => Find(eventId, index)?.eventName ?? "event";

    /// <summary>The same as an id of the text table, if it has one.</summary>
    public string GetLeaderBoardEventNameKey(string? eventId, int index) => Find(eventId, index) is { } live
        ? live.eventNameKey ?? GetLeaderBoardEventName(eventId, index)
        : "ID_EVENTS_EVENT";

    LiveEventData? Find(string? eventId, int index) => index >= 0
        ? GetEventLeaderBoardByIndex(index).eventData
        : AllActiveEventLeaderBoardServerData.Find(board => board.eventData.eventId == eventId)?.eventData;
}
