/*
 * Keeps one dialog for whichever event is opened and rebuilds its card on each InitializeDialog
 * call. Build dresses the head from the event, its widget and its skin, then loads the panel for
 * the event's type and hands it the event, the rewards and the passes. That panel is kept in
 * content, which decides whether the back key closes the dialog or only something within it.
 * OnOpenDialog needs InitializeDialog first, as it reads the event's id.
 */
using Quillon;

namespace Lyr.LiveEvents;

/// <summary>
/// The frame in which an event is played: a head in the event's colours, and below it the panel of its kind. Another event
/// replaces both.
/// </summary>
public sealed class EventProgressDialog : BaseEventDialog
{
    IEventProgressDialog? content;

    public override void InitializeDialog(BaseEvent baseEvent, EventRewardsResponse? rewardDetails)
    {
        base.InitializeDialog(baseEvent, rewardDetails);
        // Has to be gone at once, as the new card is added under the same name. The first call
        // finds none.
        Node.At("Card")?.DestroyNow();
        Template.Build(() => Build(baseEvent, rewardDetails ?? new()));
    }

    /// <summary>Whoever opens an event gets what it gives away.</summary>
    public override void OnOpenDialog(Action? complete)
    {
        base.OnOpenDialog(complete);
        // Copied now, because the dialog can be given another event before the delay is over.
        string opened = baseEventData!.eventData.eventID;
        Calls.After(Constants.VisitDelay, () => Constants.JoinEventFirstTime(opened));
    }

    public override bool CanDialogBack() => content?.CanGoBack() ?? true;

    public override void OnBackPressed() => content?.OnBackPressed();

    public override void OnBackKeyPressed()
    {
        if (CanDialogBack()) OnCloseDialog();
        else OnBackPressed();
    }

    Node Build(BaseEvent live, EventRewardsResponse rewards)
    {
        var data = live.eventData;
        var widget = EventDialogsData.Instance.WidgetOf(data.eventWidgetID);
        var skin = EventDialogsData.Instance.eventProgressDialogsTable.GetValueOrDefault(data.eventProgressDialogID ?? "")
            ?? new EventProgressDialogData("");

        var card = Node.AddChild("Card").Stretch().Over(PageArea.Window);
        card.Backdrop().Fill = Surfaces.Evening(Color.Lerp(Palette.Plum, widget.ColorAt(1), 0.4f));
        var page = card.AddChild($"{data.eventType}_{data.eventID}");
        var head = card.EventHead("Head", data.eventTitleKey ?? data.eventTitle ?? "", "calendar-dots", widget.Fill);
        head.ShowPicture(Constants.IsLowEndDevice ? widget.eventLowImgUrl : widget.eventHighImgUrl);
        if (data.Traits.IsRace)
        {
            head.Top.Title.Show(skin.dialogTitleKey ?? skin.dialogTitle ?? "");
            head.Detail.Show(skin.eventDescription1Key ?? skin.eventDescription1 ?? "");
            head.Detail.Node.Active = true;
        }
        page.Arranged(() => page.Stretch(top: head.PageTop));
        head.Time.ShowTimeLeft(data);
        AddBalance(head, "CoinBase", EconomyType.COINS);
        AddBalance(head, "DiamondCurrencyBG", EconomyType.DIAMONDS);
        head.Top.HeadButton("CloseButton", "x").Reacts(-1, OnCloseDialog);

        var stored = UserStates.Read<LiveEventsState>();
        var described = stored.liveEventsData?.Find(each => each.eventId == data.eventID) ?? new LiveEventData();
        // The sheet is built here, under the card, and so goes with it; a tap only opens it.
        head.Info.Reacts(-1, EventHelpPanelUIScreen.AddTo(card, described).Open);

        // Cleared so that a template that isn't found leaves no panel of the event before. The
        // callback has to run before GetPrefab returns, since Initialize is called right after it
        // and reaches only a panel that is already there.
        content = null;
        Constants.GetPrefab($"uiprefabs/EventSystem/{data.eventType}_Content", template =>
            content = template?.Make(page).Get<IEventProgressDialog>());
        content?.Initialize(live, skin, rewards, stored.passDataList ?? []);
        return card;
    }

    /// <summary>It leads to the store, which takes the dialog's place.</summary>
    static void AddBalance(EventHead head, string name, EconomyType kind)
    {
        var pill = head.Top.Balance(name, kind);
        pill.Node.PivotAt(Anchor.Centre).Pressable().Reacts(-1, () => StoreRedesignUI.Visit());
    }
}
