/*
 * Fills a card from the event's data and its looks, and leads on to the hub. InitializeDialog has
 * to run before the dialog opens, since Build makes the whole card there and takes the time left
 * from baseEventData. AddPrize and AddFreeSongs add their part only if there is something to show,
 * and the songs themselves arrive later through a server call. The continue button ends in
 * OnOpenEvent, which closes the dialog before it asks the hub for the event.
 */
using Lyr.GameEvents;
using Quillon;
using Quillon.UI;

namespace Lyr.LiveEvents;

/// <summary>Introduces an event: its name, how long it runs, the first prize and the songs that it gives away.</summary>
public sealed class EventIntroDialog : BaseEventDialog
{
    /// <summary>
    /// Limits only the tiles that stand in for a first prize: three of 236 with two gaps of 20 take
    /// 748 across.
    /// </summary>
    const int MostRewards = 3;

    public override void InitializeDialog(BaseEvent baseEvent, EventRewardsResponse? rewardDetails)
    {
        base.InitializeDialog(baseEvent, rewardDetails);
        Template.Build(() => Build(baseEvent.eventData));
    }

    public override void OnOpenDialog(Action? complete)
    {
        base.OnOpenDialog(complete);
        if (TutorialManager.IsInstatiated) TutorialManager.Instance.ForceEndTutorial();
        LiveEventManager.AcknowledgeAllEvents([baseEventData!]);
    }

    public override void OnBackKeyPressed() => OnCloseDialog();

    Node Build(EventData data)
    {
        var looks = EventDialogsData.Instance;
        var widget = looks.WidgetOf(data.eventWidgetID);
        // An unknown or missing id gives a blank skin: the two descriptions then fall back to the
        // usual keys, the title stays empty, and there is no close button, though the back key
        // still closes.
        var skin = looks.eventIntroDialogsTable.GetValueOrDefault(data.eventIntroDialogID ?? "") ?? new EventDialogData("");
        var card = Node.Dialog();
        var medallion = card.Medallion("Medallion", "calendar-dots", widget.Candy).OnTheRim();
        ImageHelper.SetImage(widget.eventIconUrl, medallion.Icon!);
        if (skin.canShowClose)
        {
            var close = card.RoundButton("CloseButton", "x", 76).Place(Anchor.TopRight, -28, -28);
            close.Node.IgnoreLayout();
            close.Reacts(-1, OnCloseDialog);
        }

        card.Words("Title", skin.dialogTitleKey ?? skin.dialogTitle ?? "", TextStyle.Name.In(Palette.Gold));
        card.Words("Name", data.eventTitleKey ?? data.eventTitle ?? "", TextStyle.Title);
        card.Words("Text", OrElse(skin.eventDescription1Key, "ID_EVENTS_COMPETEAGAINST"), TextStyle.Body);
        var strip = card.Box("Strip", Color.White, 60).Sized(-1, 160);
        strip.Fill = widget.Fill;
        strip.Node.Words("Timer", "ID_EVENTS_EVENTSENDIN", TextStyle.Name.Sized(40).Left,
            Constants.GetTimeLabel(baseEventData!.CalculateTimeLeftForEvent()).TrimEnd()).Stretch(48, 0, 300, 0);
        ImageHelper.SetImage(skin.foregroundImageUrl,
            strip.Node.AddChild("Picture").Place(Anchor.Right, -26, 0, 256, 160).Add(new RawImage { Fit = PictureFit.Inside }));
        card.Banner(skin.backgroundImageUrl);
        AddPrize(card, data);
        AddFreeSongs(card, data);
        card.Words("More", OrElse(skin.eventDescription2Key, "ID_EVENTS_COLLECTFREESONGS"), TextStyle.Small.Sized(34).Wrapped);
        card.PrimaryButton("Continue", skin.continueButtonTextKey ?? skin.continueButtonText ?? "ID_CONTINUE").Sized(-1, 168)
            .Reacts(-1, OnOpenEvent);
        return card;

        static string OrElse(string? text, string usual) => text.HasValue() ? text : usual;
    }

    /// <summary>What the first place wins, or else the first things that the event gives.</summary>
    static void AddPrize(Node card, EventData data)
    {
        // The free rewards are used in two cases: without a leaderboard, or when no band starts at
        // place 1. Bands that start at 2 and 4, say, give no first prize.
        if (!data.hasLeaderBoard || data.leaderBoardRewards?.Find(band => band.minPosition == 1) is not { } first)
        {
            var rewards = EventRewards.Of(data.eventID).GetValueOrDefault(Constants.freeRewardTag) ?? [];
            if (rewards.Count == 0) return;
            var tiles = card.Row("Rewards", 20).Sized(-1, 190).Node;
            foreach (var reward in rewards.Take(MostRewards))
                tiles.RewardTile("Reward", "gift", "", Tiles.Teal, 236, 190).Show(reward.rewardData);
            return;
        }
        var row = card.AddChild("Prize").Prefer(height: 262);
        string name = first.rewardNameKey ?? first.rewardName ?? "";
        var tile = row.RewardTile("FirstPrize", "diamond", "", Tiles.Teal, 400, 236, name).Place(Anchor.Bottom);
        tile.Show(first.rewardData);
        row.Badge("First", "ID_EVENTSHELP_REAWARDTXT1", Palette.DarkText, Palette.Gold).Place(Anchor.Top, 0, 12)
            .Label.Node.Get<UITextLocalize>()!.Show("ID_EVENTSHELP_REAWARDTXT1", "1");
    }

    /// <summary>The covers come later; the row keeps its height until then.</summary>
    static void AddFreeSongs(Node card, EventData data)
    {
        // Repeats are dropped across all tasks, not just within one: "12,7" and "7,,9" give 12, 7
        // and 9, so the pill shows three.
        List<string> ids =
        [
            .. data.taskGroups.SelectMany(group => group.tasks)
                .SelectMany(task => task.freeSongIds.Split(',', StringSplitOptions.RemoveEmptyEntries)).Distinct(),
        ];
        if (ids.Count == 0) return;
        card.Row("SongCount", 0).Sized(-1, 64).Node.Pill("Count", "music-notes", Palette.Gold, $"×{ids.Count}");
        // Height and look must be chosen alike, so both go by the number of ids asked for, not of
        // songs answered: two ids with one song back still give a cover in a row of 264.
        var row = card.Row("FreeSongs", 24).Sized(-1, ids.Count == 1 ? EventFreeSong.WideHeight : EventFreeSong.CoverHeight).Node;
        Constants.CallApi<SongsDetailResponse>(new SongsDetailRequest(ids), answer =>
        {
            // The dialog may be gone by the time the answer comes, so the row is checked first. A
            // failed answer leaves the row empty.
            if (row == null || !answer.Succeeded) return;
            foreach (var song in answer.songDetailsList ?? []) Template.Build(() => EventFreeSong.AddTo(row, song, ids.Count == 1));
        });
    }

    /// <summary>The hub has to listen before it is asked to open the event.</summary>
    void OnOpenEvent()
    {
        string id = baseEventData!.eventData.eventID;
        OnCloseDialog();
        // EventUIManager closes its open dialogs when this message reaches it, so the event is
        // asked for only afterwards; a dialog opened earlier would be closed again.
        Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.HubPanel));
        EventHud.OnOpenEventCell?.Invoke(id);
    }
}
