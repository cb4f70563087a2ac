/*
 * Joins the stored live-event data with the events the service has running, and maps the id of
 * each event that passes to the song ids listed in its tasks.
 */
using Lyr.LiveEvents;

namespace Quillon;

/// <summary>Which songs the running live events are about.</summary>
public static class EventSongs
{
    /// <summary>The songs by event. An event without songs of its own is left out.</summary>
    public static Dictionary<string, List<string>> Read()
    {
        var running = ServiceRegistry.Get<LiveEventService>()?.activeLiveEventsRunning;
        long now = new DateTimeOffset(NetworkUtils.Getglobaltime.ToUniversalTime()).ToUnixTimeMilliseconds();
        // Times are compared as Unix milliseconds, both ends excluded; a time that doesn't parse,
        // or a missing service, drops the event. Ids must be unique here, as ToDictionary throws
        // on a repeat.
        return (UserStates.Read<LiveEventsState>().liveEventsData ?? [])
            .Where(live => live is { isEnabled: true, eventStatus: EventStatus.ACTIVE, eventId: { } id }
                && long.TryParse(live.eventStartTime, out long start) && long.TryParse(live.eventEndTime, out long end)
                && start < now && now < end && running?.ContainsKey(id) == true)
            .Select(live => (live.eventId, Songs: SongsOf(live)))
            .Where(live => live.Songs.Count > 0)
            .ToDictionary(live => live.eventId!, live => live.Songs);
    }

    /// <summary>
    /// Optional ids of "a, b,,c" give a, b and c; an id named by two tasks is listed twice.
    /// </summary>
    static List<string> SongsOf(LiveEventData live) =>
    [
        .. from tasks in live.taskGroups ?? []
           from task in tasks.tasks ?? []
           from id in (task.optionalIds ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
           select id,
    ];
}
