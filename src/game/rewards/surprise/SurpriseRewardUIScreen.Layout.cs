/*
 * Lays out the surprise reward screen and switches it between its states. Build must have run
 * before the other methods, since it creates the nodes they change. ShowReward presents the locked
 * prize with its progress and the last reward; pressing the watch button calls Await, which blocks
 * input, and then raises Wanted. ShowGranted takes the lock away and offers the button that uses
 * the prize. ShowReward also undoes what Await and ShowGranted have changed, so it can follow
 * either of them.
 */
using Lyr.UI;
using Quillon;
using Quillon.AppEvents;

public sealed partial class SurpriseRewardUIScreen
{
    /// <summary>
    /// Ball, cover and gems share this place and size, and ShowReward leaves exactly one of them
    /// active.
    /// </summary>
    const float PrizeSize = 320, PrizeTop = -204;

    Button closeBtn = null!, gotIt = null!, watch = null!;
    Rays rays = null!;
    Node newReward = null!, lockImage = null!, lastRewardSection = null!;
    BallView ball = null!;
    RawImage cover = null!, lastCover = null!;
    BallView lastBall = null!;
    Image gems = null!;
    UITextLocalize rewardName = null!, adCountLeft = null!, lastName = null!, dailyRewardCap = null!;
    Steps adCompletionSection = null!;

    void Build()
    {
        Node.Add(new CanvasGroup { Alpha = 0 });
        Node.Scrim();
        rays = Node.Rays("Rays").Place(Anchor.Top, 0, -616).Hidden();
        var page = Node.AddChild("Card").Place(Anchor.Centre, 0, 0, Screen.Width, Screen.Height);
        newReward = page.Panel("NewReward").Place(Anchor.Top, 0, -280, 920, 1050).Node;
        newReward.Words("Title", "ID_SURPRISE", TextStyle.Title).Band(Anchor.Top, -46, 100, 140);
        dailyRewardCap = newReward.Words("Today", "", TextStyle.Small).Band(Anchor.Top, -142, 46, 140);
        closeBtn = newReward.RoundButton("CloseBtn", "x", 76).Place(Anchor.TopRight, -28, -28);

        // Centred behind the prize: it is 260 larger, so it starts half of that, 130, higher. Both
        // centres lie at -364.
        newReward.AddChild("Glow").Place(Anchor.Top, 0, PrizeTop + 130, PrizeSize + 260, PrizeSize + 260)
            .Add(new RawImage { Texture = Texture.Glow, Color = Palette.Sky.WithAlpha(0.3f) });
        ball = BallView.Build(newReward, "Ball", PrizeSize).Place(Anchor.Top, 0, PrizeTop);
        cover = newReward.Art("Cover", 72).Place(Anchor.Top, 0, PrizeTop, PrizeSize, PrizeSize);
        gems = newReward.Icon("Gems", "diamonds-four", PrizeSize, Palette.Mint).Place(Anchor.Top, 0, PrizeTop);
        // Overlaps the prize's lower right corner. The pivot is centred so that ShowGranted
        // shrinks the lock towards its own middle.
        lockImage = newReward.Glass("Lock").Place(Anchor.Top, 142, PrizeTop - 246, 100, 100).Node.PivotAt(Anchor.Centre);
        lockImage.Icon("Icon", "lock", 56);

        rewardName = newReward.Words("Name", "", TextStyle.Heading.Sized(52)).Band(Anchor.Top, -570, 72, 60);
        // Placeholder numbers; ShowProgress sets the real ones.
        adCompletionSection = newReward.Steps("Steps", 0, 1).Place(Anchor.Top, 0, -688);
        adCountLeft = newReward.Words("Left", "", TextStyle.Body).Band(Anchor.Top, -750, 60, 60);
        // The node bears this name only at first: ShowGranted renames it by the kind of reward, so
        // reach it through the field.
        gotIt = newReward.PrimaryButton("SongClaim", "ID_PLAY").Place(Anchor.Bottom, 0, 50, 640, 160).Hidden();
        watch = newReward.PrimaryButton("Watch", "ID_WATCH_AD", "film-slate", textSize: 56).Place(Anchor.Bottom, 0, 50, 640, 160);

        lastRewardSection = page.Panel("LastReward", 60).Place(Anchor.Top, 0, -1370, 920, 168).Node;
        lastCover = lastRewardSection.Art("Cover", 32).Place(Anchor.Left, 34, 0, 114, 114);
        lastBall = BallView.Build(lastRewardSection, "Ball", 104).Place(Anchor.Left, 39);
        lastRewardSection.Words("Caption", "ID_SURPRISE_LAST", TextStyle.Small.Left).Stretch(176, 34, 40, 84);
        lastName = lastRewardSection.Words("Name", "", TextStyle.Name.Left).Stretch(176, 78, 40, 32);

        UIUtil.AddButtonListener(closeBtn, _ => Close());
        UIUtil.AddButtonListener(gotIt, _ => UseReward());
        UIUtil.AddButtonListener(watch, _ =>
        {
            // Comes before the event, so that a handler which calls ShowReward at once is not
            // overruled by the waiting state.
            Await();
            Wanted?.Invoke();
        });

        // Last, since it moves what is there at once.
        Node.Add(new Animator { Chart = Dialogs.Motion });
    }

    public void Close() => Node.Close();

    /// <summary>Until a video has been counted there is nothing to press.</summary>
    void Await()
    {
        // ShowReward brings the close button back and ends the wait of the other.
        closeBtn.Node.Active = false;
        watch.Wait();
    }

    void ShowReward(ResultSreenRewardState track)
    {
        gotIt.Node.Active = rays.Node.Active = false;
        closeBtn.Node.Active = watch.Node.Active = lockImage.Active = true;
        watch.Wait(false);
        // ShowGranted leaves the lock active but scaled to nothing, so activating it would not be
        // enough to make it visible.
        lockImage.LocalScale = Vector3.One;
        // False for a prize that is neither song nor ball, and also for one whose song or ball is
        // not found. Gems stand in then, with the track's gemsCount as their amount.
        var won = Show(currentRewardData, ball, cover, rewardName);
        gems.Node.Active = !won;
        if (!won) rewardName.Show("ID_REWARD_ARG", track.gemsCount);
        // Hides the section when nothing was claimed before, and also when the last reward is
        // neither a song nor a ball that can be shown.
        lastRewardSection.Active = track.lastClaimedRewardData is { } last && Show(last, lastBall, lastCover, lastName);
        ShowProgress(track);
        ShowToday(track.ClaimedToday, track.totalRewards);
    }

    /// <summary>Shows a song or a ball; what is neither is left to the caller.</summary>
    static bool Show(ResultScreenReward reward, BallView ball, RawImage cover, UITextLocalize name)
    {
        // At most one of the two is set, as the product type can match only one name. With both
        // null the name stays untouched, and the caller must write it.
        var song = reward.productType == nameof(ProductType.SONG) ? SongOf(reward) : null;
        var skin = reward.productType == nameof(ProductType.BALL) ? BallOf(reward) : null;
        (cover.Node.Active, ball.Node.Active) = (song is not null, skin is not null);
        if (song is not null)
        {
            name.ShowTitleOf(song);
            cover.FetchCover(song, ImageResolutionType.None, () => true);
        }
        if (skin is not null)
        {
            name.Show(skin.TitleId());
            ball.Show(skin.assetPath);
        }
        return song is not null || skin is not null;
    }

    void ShowProgress(ResultSreenRewardState track)
    {
        // Held at zero if more was watched than asked for: 2 of 5 leaves 3, and 6 of 5 leaves 0,
        // not -1.
        int left = Math.Max(0, track.totalWatchAdCount - track.watchAdCount);
        // The total is 0 until the track has been fetched; one step is drawn then.
        adCompletionSection.Show(track.watchAdCount, Math.Max(1, track.totalWatchAdCount));
        // One left has a text of its own, and none left empties the line.
        if (left == 1) adCountLeft.Show("ID_SURPRISE_ONELEFT");
        else adCountLeft.Show(left == 0 ? "" : "ID_SURPRISE_LEFT", left);
    }

    /// <summary>The day's limit may still be on its way.</summary>
    void ShowToday(int claimed, int most) => dailyRewardCap.Show(most > 0 ? "ID_SURPRISE_TODAY" : "", claimed, most);

    /// <summary>The lock springs off, and the golden button says what to do with the reward.</summary>
    void ShowGranted(ClaimResultWatchAdRewardResponse answer)
    {
        // Takes the count from the answer, because the stored one returns to 0 at the day's limit:
        // a claim that makes 5 of 5 is shown as such here, where ClaimedToday would give 0.
        ShowToday(answer.rewardClaimCount, answer.maxRewardClaimCount);
        lockImage.ScaleTo(0, 0.25f).Eased(Ease.InBack);
        rays.Node.Active = gotIt.Node.Active = true;
        Utils.EventAsync(new UnlockItemEvent());
        // Takes the place of the count of videos left, until ShowProgress writes there again.
        adCountLeft.Show("ID_EVENTS_ENDCONGRATULATION");
        (gotIt.Node.Name, string caption) = currentRewardData.productType switch
        {
            nameof(ProductType.SONG) => ("SongClaim", "ID_PLAY"),
            nameof(ProductType.BALL) => ("CollectButton", "ID_USE"),
            _ => ("GemClaim", "ID_DAILYREWARD_COLLECT"),
        };
        gotIt.Show(caption);
    }
}
