using Lyr.UI;

namespace Lyr.LiveEvents;

/// <summary>
/// The base of the dialogs about an event. What they show is made for each event, below the animator of their root. They
/// ignore the back key unless they say otherwise.
/// </summary>
public abstract class BaseEventDialog : BaseScreenUI<MainMenuScreenType>
{
    public BaseEvent? baseEventData;

    /// <summary>The event as the server described it; only an end dialog has it.</summary>
    public LiveEventData? baseLiveEventData;

    /// <summary>Called whenever the dialog closes.</summary>
    public Action? completedStatus;

    bool isOpen;

    public virtual void InitializeDialog(BaseEvent baseEvent, EventRewardsResponse? rewardDetails) => baseEventData = baseEvent;

    public virtual void SetEndEventDialog(LiveEventData liveEventObject) => baseLiveEventData = liveEventObject;

    public virtual void OnOpenDialog(Action? complete)
    {
        completedStatus = complete ?? completedStatus;
        if (isOpen) return;

        // One that is still vanishing starts anew.
        Node.Active = false;
        Node.Get<Animator>()!.CancelCalls();
        Node.Active = isOpen = true;
        canvasGroup.Interactable = true;
    }

    public virtual bool CanDialogBack() => true;

    public virtual void OnBackPressed() { }

    public virtual void OnCloseDialog()
    {
        if (!isOpen) return;
        isOpen = canvasGroup.Interactable = false;
        Node.Close();
        completedStatus?.Invoke();
    }

    /// <summary>False from the moment when the dialog starts to vanish.</summary>
    public bool IsActive() => isOpen;

    /// <summary>The buttons come and go with the events, and react by themselves.</summary>
    protected override void OnWake() => canvasGroup = Node.GetOrAdd<CanvasGroup>();
}
