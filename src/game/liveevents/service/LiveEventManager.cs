using Quillon;
using static SequenceOrganizer;

namespace Lyr.LiveEvents;

/// <summary>
/// Has the lobby tell how events have ended, and introduce one that runs. It stands on the panel that is
/// shown whenever the events have been loaded.
/// </summary>
public sealed class LiveEventManager : Component
{
    /// <summary>A load of the events makes them anew, also while these wait for their turn.</summary>
    static LiveEventService? Service => ServiceRegistry.Get<LiveEventService>();

    static BaseEvent? News => Service?.activeLiveEventsRunning.Values.FirstOrDefault(running => running.IsNews);

    /// <summary>Notes that the player has met the events.</summary>
    public static void AcknowledgeAllEvents(IEnumerable<BaseEvent> events)
    {
        var news = events.Select(live => live.eventData).Where(data => !data.isSeen).ToList();
        if (news.Count == 0) return;
        foreach (var data in news) data.isSeen = true;
        List<string> ids = [.. news.Select(data => data.eventID)];
        Constants.CallApi<UserNewPillResponse>(new UserNewPillRequest(ids, Constants.defaultEventsKey), answer =>
        {
            // Off line it is promised: without this the same event would introduce itself at every visit.
            if (!answer.Succeeded) return;
            UserStates.Change<LiveEventsState>(state =>
            {
                foreach (var live in state.liveEventsData ?? []) live.isEventSeen |= ids.Contains(live.eventId ?? "");
            });
        });
    }

    protected override void OnEnabled()
    {
        QueueEnd();
        if (News is not null) Initialize?.Invoke(SequenceOrder.EventStart, Introduce, (int)SequenceOrder.EventStart);
    }

    /// <summary>Off line nobody knows the player's rank, and the same one would end at every visit.</summary>
    static void QueueEnd()
    {
        if (NetworkUtils.IsConnected && Service is { endScreenQueue.Count: > 0 })
            Initialize?.Invoke(SequenceOrder.EventEnd, ExecuteQueueForEndScreen, (int)SequenceOrder.EventEnd);
    }

    static void ExecuteQueueForEndScreen()
    {
        if (Service?.endScreenQueue.TryDequeue(out var ended) == true
            && Service.liveEventDataDictionary.TryGetValue(ended.eventData.eventID, out var described))
            ended.OnEventEnded(described, Complete);
        else Complete();

        static void Complete()
        {
            SequenceComplete?.Invoke(SequenceOrder.EventEnd);
            QueueEnd();
        }
    }

    static void Introduce()
    {
        if (News is { } live) live.OnEventStart(Complete);
        else Complete();

        static void Complete() => SequenceComplete?.Invoke(SequenceOrder.EventStart);
    }
}
