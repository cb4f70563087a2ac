using Quillon;
using static SequenceOrganizer;

namespace Lyr.LiveEvents;

/// <summary>
/// Has the lobby tell how events have ended, one after the other, and introduce one that runs. It stands on the panel that is
/// shown whenever the events have been loaded.
/// </summary>
public sealed class LiveEventManager : Component
{
    /// <summary>A load of the events makes them anew, also while these wait for their turn.</summary>
    static LiveEventService? Service => ServiceRegistry.Get<LiveEventService>();

    static BaseEvent? News => Service?.activeLiveEventsRunning.Values.FirstOrDefault(running => running.IsNews);

    protected override void OnEnabled()
    {
        if (Service is { endScreenQueue.Count: > 0 })
            Initialize?.Invoke(SequenceOrder.EventEnd, TellNextEnd, (int)SequenceOrder.EventEnd);
        if (News is not null) Initialize?.Invoke(SequenceOrder.EventStart, Introduce, (int)SequenceOrder.EventStart);
    }

    static void TellNextEnd()
    {
        if (Service?.endScreenQueue.TryDequeue(out var ended) != true) SequenceComplete?.Invoke(SequenceOrder.EventEnd);
        else if (Service.liveEventDataDictionary.TryGetValue(ended!.eventData.eventID, out var described))
            ended.OnEventEnded(described, TellNextEnd);
        else TellNextEnd();
    }

    static void Introduce()
    {
        if (News is { } live) live.OnEventStart(Complete);
        else Complete();

        static void Complete() => SequenceComplete?.Invoke(SequenceOrder.EventStart);
    }
}
