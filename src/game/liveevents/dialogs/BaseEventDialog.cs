using Lyr.UI;

namespace Lyr.LiveEvents;

/// <summary>The base of the dialogs about an event. It ignores the back key unless a dialog says otherwise.</summary>
public abstract class BaseEventDialog : BaseScreenUI<MainMenuScreenType>
{
    public BaseEvent? baseEventData;

    /// <summary>The event as the server described it; only an end dialog has it.</summary>
    public LiveEventData? baseLiveEventData;

    /// <summary>Called whenever the dialog closes.</summary>
    public Action? completedStatus;

    public virtual void InitializeDialog(BaseEvent baseEvent, EventRewardsResponse? rewardDetails) => baseEventData = baseEvent;

    public virtual void SetEndEventDialog(LiveEventData liveEventObject) => baseLiveEventData = liveEventObject;

    public virtual void OnOpenDialog(Action? complete)
    {
        completedStatus = complete ?? completedStatus;
        Node.Active = true;
    }

    public virtual bool CanDialogBack() => true;

    public virtual void OnBackPressed() { }

    public virtual void OnCloseDialog()
    {
        Node.Active = false;
        EventUIManager.Instance.OrNull()?.Backdrop.Node.Active = false;
        completedStatus?.Invoke();
    }

    public bool IsActive() => Node.Active;
}
