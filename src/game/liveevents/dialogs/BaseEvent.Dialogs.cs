using Quillon;

namespace Lyr.LiveEvents;

// The dialogs with which an event begins and ends.
public partial class BaseEvent
{
    const long SecondsWorthTelling = 24 * 60 * 60;

    /// <summary>There is time for the event, and the player has neither met it nor played for it.</summary>
    public bool IsNews => eventData is { isIntroDialogRequired: true, isSeen: false } && !HasBegun
        && CalculateTimeLeftForEvent() > SecondsWorthTelling;

    /// <summary>Introduces the event to a player who has not met it.</summary>
    /// <param name="complete">Called when the dialog has closed, or at once when there is nothing to tell.</param>
    public void OnEventStart(Action complete)
    {
        if (!IsNews || EventUIManager.Instance.OrNull()?.CreateDialog<EventIntroDialog>() is not { } dialog)
        {
            complete();
            return;
        }
        dialog.InitializeDialog(this, null);
        Open(dialog, complete);
    }

    /// <summary>Notes that the player has met the events, by their introduction or on their page.</summary>
    public static void MarkSeen(IEnumerable<BaseEvent> events)
    {
        var news = events.Select(live => live.eventData).Where(data => !data.isSeen).ToList();
        if (news.Count == 0) return;
        foreach (var data in news) data.isSeen = true;
        List<string> ids = [.. news.Select(data => data.eventID)];
        Constants.CallApi<UserNewPillResponse>(new UserNewPillRequest(ids, Constants.defaultEventsKey), answer =>
        {
            if (answer is not { HasResponseSucceeded: true, IsOffline: false }) return;
            UserStates.Change<LiveEventsState>(state =>
            {
                foreach (var live in state.liveEventsData ?? []) live.isEventSeen |= ids.Contains(live.eventId ?? "");
            });
            // Whoever has seen an event has got its song.
            APIManager.instance.SendSongCollectionRequest();
        });
    }

    /// <summary>Tells how the event ended, unless the player knows.</summary>
    /// <param name="data">The event as the server described it.</param>
    /// <param name="complete">Called when the dialog has closed, or at once when there is nothing to tell.</param>
    public void OnEventEnded(LiveEventData data, Action complete)
    {
        bool isDue = data is { isEndDialogRequired: true, endScreenSeen: false }
            && Constants.EventEndDialogVisited != data.eventId;
        if (!isDue || EventUIManager.Instance.OrNull()?.CreateDialog<EventEndDialog>() is not { } dialog)
        {
            complete();
            return;
        }
        Constants.EventEndDialogVisited = data.eventId ?? "";
        dialog.InitializeDialog(this, null);
        dialog.SetEndEventDialog(data);
        Open(dialog, complete);
    }

    static void Open(BaseEventDialog dialog, Action complete)
    {
        EventUIManager.Instance!.isDialogOpened = true;
        dialog.OnOpenDialog(complete);
    }
}
