using Quillon;

namespace Lyr.LiveEvents;

// The dialogs with which an event begins and ends.
public partial class BaseEvent
{
    /// <summary>The server wants the event introduced, and the player has not met it.</summary>
    public bool IsNews => eventData is { isIntroDialogRequired: true, isSeen: false };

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
        dialog.OnOpenDialog(complete);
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
        dialog.OnOpenDialog(complete);
    }
}
