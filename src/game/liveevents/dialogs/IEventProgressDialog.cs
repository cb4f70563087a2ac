namespace Lyr.LiveEvents;

/// <summary>
/// What the dialog of an event shows for one kind of events. It stands on the root of the template
/// "uiprefabs/EventSystem/" + the kind's name + "_Content".
/// </summary>
public interface IEventProgressDialog
{
    /// <summary>Called once, before the panel is first shown.</summary>
    /// <param name="baseEventData">The event.</param>
    /// <param name="eventDialogData">Its look.</param>
    /// <param name="eventRewards">The player's rewards in it, by track.</param>
    /// <param name="passDataList">The season passes on offer. The stored state holds the same list.</param>
    void Initialize(
        BaseEvent baseEventData, EventProgressDialogData eventDialogData, EventRewardsResponse eventRewards,
        List<PassData> passDataList);

    /// <summary>Whether the back key may leave the panel.</summary>
    bool CanGoBack();

    /// <summary>Closes what the panel has opened over itself.</summary>
    void OnBackPressed();
}
