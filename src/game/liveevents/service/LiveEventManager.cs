using System.Collections;
using Quillon;

namespace Lyr.LiveEvents;

/// <summary>
/// Tells in the lobby how events have ended, one after the other, and then introduces a new one. It stands on the panel that
/// is shown whenever the events have been loaded.
/// </summary>
public sealed class LiveEventManager : Component
{
    /// <summary>The lobby shows, nothing lies over it, and nothing of more weight waits to be told.</summary>
    public static bool IsLobbyFree => !Constants.InGameNotificationActive && !Constants.eventspopupactive
        && SequenceOrganizer.GetCurrentSequence() == SequenceOrganizer.SequenceOrder.none
        && MainMenuUIScreen.instance.OrNull()?.IsAnyPopupActive() == false;

    protected override void OnEnabled()
    {
        StopRoutines();
        Run(Initialize());
    }

    IEnumerator Initialize()
    {
        yield return Wait.Until(() => !Constants.IsToolTipAvailable());
        yield return Wait.Seconds(0.25f);
        yield return Wait.Until(() => IsLobbyFree);
        if (ServiceRegistry.Get<LiveEventService>() is not { } service) yield break;

        bool hasTold = false;
        while (Interruption.IsFree && service.endScreenQueue.TryDequeue(out var ended))
        {
            if (!service.liveEventDataDictionary.TryGetValue(ended.eventData.eventID, out var described)) continue;
            bool isTold = false;
            ended.OnEventEnded(described, () => isTold = true);
            hasTold |= !isTold;
            yield return Wait.Until(() => isTold);
        }

        if (hasTold) Interruption.Take();

        // One introduction at a time; the next comes with the next load.
        var begun = service.activeLiveEventsRunning.Values
            .FirstOrDefault(running => running.eventData is { isIntroDialogRequired: true, isSeen: false });
        if (begun is not null && Interruption.Take()) begun.OnEventStart();
    }
}
