/*
 * Builds the card that tells how an event ended and changes it as the answers come.
 * SetEndEventDialog calls Build before the dialog opens; the card then waits with a spinner and a
 * disabled button until SetutUpReward has set reward and calls Show. With a prize, the button
 * collects it and ShowThanks follows; without one, it only closes the dialog. Offer gives the
 * button its caption at each of these turns, and OnLateStep keeps the rays in place.
 */
using Lyr.LiveEvents;
using Quillon;
using Quillon.AppEvents;
using Quillon.UI;

public sealed partial class EventEndDialog
{
    const float ResultHeight = 304;

    Node card = null!, results = null!, confetti = null!, spinner = null!;
    Rays rays = null!;
    UITextLocalize congratulationsTxt = null!, eventDescription = null!, rankTitle = null!;
    Label rank_txt = null!;
    RewardTile rewardTile = null!;
    Button okBtn = null!, leaderboardBtn = null!;

    Node Build(LiveEventData live)
    {
        var skin = live.endDialogData ?? new();
        var widget = new EventWidget("") { eventBgColors = live.eventWidgetData?.eventBgColors };
        card = Node.Dialog();
        rays = Node.Rays("Rays", Color.Lerp(widget.ColorAt(0), Color.White, 0.3f).WithAlpha(0.4f)).Hidden();
        rays.Node.SiblingIndex = 1;
        confetti = Node.Confetti("Confetti").Hidden().Node;
        confetti.SiblingIndex = 2;

        var medallion = card.Medallion("Medallion", "trophy", widget.Candy).OnTheRim();
        ImageHelper.SetImage(live.eventWidgetData?.eventIconUrl, medallion.Icon!);
        card.Words("Name", live.eventNameKey ?? live.eventName ?? "", TextStyle.Name.In(Palette.Gold));
        congratulationsTxt = card.Words("Congratulations", "ID_EVENTS_EVENTSENDED", TextStyle.Title);
        eventDescription = card.Words("Text", skin.eventDescription1Key ?? skin.eventDescription1 ?? "", TextStyle.Body);

        results = card.Row("Results", 24).Sized(-1, ResultHeight).Node;
        var place = results.Box("Rank", Palette.Night.WithAlpha(0.55f), 64).Sized(0, ResultHeight).Flex().Node;
        rankTitle = place.Words("Title", "ID_EVENTS_YOURRANK", TextStyle.Name.Sized(36).In(Palette.SoftText))
            .Band(Anchor.Top, -28, 56, 20);
        rank_txt = place.Text("Number", "", TextStyle.Score.Sized(130)).Stretch(20, 80, 20, 20);
        spinner = place.Spinner("Waiting", 100).Place(Anchor.Centre, 0, -24).Node;
        rewardTile = results.RewardTile("Prize", "diamond", "", Tiles.Teal, 376, ResultHeight, "").Hidden();

        okBtn = card.PrimaryButton("Ok", "ID_DAILYREWARD_COLLECT").Sized(-1, 168);
        // Until the rank is settled reward is null, and OnOkClick would take that for "no prize"
        // and close the dialog. Show enables the button.
        okBtn.Interactable = false;
        okBtn.Reacts(-1, OnOkClick);
        leaderboardBtn = card.SecondaryButton("LeaderBoard", "ID_TAB_LEADERBOARD", "ranking").Sized(-1, 148);
        // The dialog's parent is passed on, since without it the board would open over the lobby.
        leaderboardBtn.Reacts(-1, () => EventLeaderBoardServerDataManager.Instance.ShowEventLeaderBoard(live, Node.Parent));
        return card;
    }

    /// <summary>
    /// Reads reward, which must be set before the call. The rank is 0 without a score and -1
    /// without a row; without a prize both appear as "-".
    /// </summary>
    void Show(int rank)
    {
        spinner.Active = false;
        okBtn.Interactable = true;
        if (reward is null)
        {
            rank_txt.Text = rank < 1 ? "-" : $"{rank}";
            rankTitle.Node.Active = false;
            Offer("ID_EVENTS_CLOSE");
            return;
        }
        congratulationsTxt.Show("ID_EVENTS_ENDCONGRATULATION");
        rays.Node.Active = confetti.Active = true;
        Utils.EventAsync(new UnlockItemEvent());
        rank_txt.Node.Add<CountingNumber>().Show(0);
        rank_txt.Node.Get<CountingNumber>()!.Show(rank);

        // The count and the name of the reward itself go in after the tile has taken its data, so
        // that they are what stands there.
        rewardTile.Show(reward.rewardData);
        rewardTile.Amount.Show($"×{reward.rewardCount}");
        rewardTile.Detail!.Show(reward.rewardNameKey ?? reward.rewardName ?? reward.rewardType ?? "");
        // The prize follows the rank: it appears after 0.3 seconds at 0.6 of its size and is
        // full-grown 0.25 seconds later, at 0.55.
        After(0.3f, () =>
        {
            rewardTile.Node.Active = true;
            rewardTile.Node.LocalScale = new Vector3(0.6f);
            rewardTile.Node.ScaleTo(1, 0.25f).Eased(Ease.OutBack);
        });
    }

    /// <summary>
    /// Ends the waiting that OnOkClick began, which is why an expired patience, a failed request
    /// and the thanks all come through here.
    /// </summary>
    void Offer(string caption)
    {
        okBtn.Wait(false);
        okBtn.Show(caption);
    }

    /// <summary>The card turns into thanks, while the prize flies to the balance.</summary>
    void ShowThanks(bool isGiven)
    {
        // The flight needs exactly one product with a known item; with two entries the thanks
        // appear without it. A prize taken before does not fly either. OnOkClick asks only when
        // reward is set, so it is not null here.
        if (isGiven && reward!.rewardData is [{ rewardProductInfo: { } prize }] && ProductReward.RewardTexts.Item(prize) is { } item)
            Flight.Start(item.economyType, prize.quantity, rewardTile.Node);
        rewardTile.State = RewardState.Taken;
        eventDescription.Show(reward!.descriptionKey ?? reward.description ?? "");
        Offer("ID_BUTTON_OK");
        leaderboardBtn.Node.Active = false;
    }

    /// <summary>The light comes from behind the medallion, which stands on the rim of a card of any height.</summary>
    protected override void OnLateStep()
    {
        // Steps may come before Build has made the rays. The place is worked out anew each time
        // because changed texts and hidden buttons can alter the height: a card 1200 high has its
        // light 600 above its position.
        if (rays is null) return;
        rays.Rect.AnchoredPosition = card.Rect.AnchoredPosition + new Vector2(0, card.Rect.Size.Y / 2);
    }
}
