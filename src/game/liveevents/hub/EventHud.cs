using System.Collections;
using Quillon;
using Quillon.AppEvents;

namespace Lyr.LiveEvents;

/// <summary>The list of running events in the hub, which can also be asked to open one of them.</summary>
public sealed class EventHud : BaseEventHud
{
    public static EventHud? Instance { get; private set; }

    /// <summary>Opens the dialog of the event with this id as soon as the list is there.</summary>
    public static Action<string>? OnOpenEventCell;

    public override void InitializeEvents()
    {
        base.InitializeEvents();
        Constants.NewEventNotifier = 0;
    }

    /// <summary>Opens the event, if it runs.</summary>
    public void OpenEvnetCell(string? id)
    {
        StopRoutines();
        if (!string.IsNullOrEmpty(id)) Run(OpenWhenFetched(id));
    }

    protected override void OnWake() => Instance = this;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        OnOpenEventCell += OpenEvnetCell;
        Utils.EventAsync(new GetForceOpenEvent(id =>
        {
            Utils.EventAsync(new SetForceOpenEvent(null));
            OpenEvnetCell(id);
        }));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        OnOpenEventCell -= OpenEvnetCell;
    }

    IEnumerator OpenWhenFetched(string id)
    {
        yield return Wait.Until(() => eventsFetched);
        if (CellOf(id) is not { baseEvent: { } live } cell) yield break;
        EventUIManager.Instance.OrNull()?.OpenDialog<EventProgressDialog>(live.eventData, live, cell.rewardsDetails);
    }
}
