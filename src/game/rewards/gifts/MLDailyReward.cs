/*
 * Runs one button through two offers: free gems when their time has come, otherwise a video for
 * the same reward. Refresh asks the server for the minutes left, AssignData turns them into an
 * offer or a countdown, and ValidateAd decides whether a video may be offered. A press leads to
 * ClaimDiamonds, directly or by way of OnVideo, and the answer's next time goes back into
 * AssignData. The flag isDailyReward blocks presses and refreshes while a claim runs, and
 * hasWatchedAd carries an unpaid video over to a later Refresh.
 */
using Lyr.GameEvents;
using Quillon.UI;

namespace Quillon;

/// <summary>The gems of the day, and once more as many for a video.</summary>
public sealed class MLDailyReward : Component
{
    public const float Height = 168;

    Button claim = null!;
    UITextLocalize amount = null!, detail = null!;
    Countdown refreshTimerTxt = null!;

    /// <summary>
    /// isFree tells that the timed gems are due. isDailyReward is true while a claim is under way,
    /// and only SetClaiming changes it.
    /// </summary>
    bool isFree, isDailyReward;

    /// <summary>A video was watched to its end, but the line had gone. The gems are claimed once the server has heard of it.</summary>
    bool hasWatchedAd;

    /// <summary>What the server last said of the videos that are left.</summary>
    UserWatchAdResponse? videos;

    public static MLDailyReward AddTo(Node parent)
    {
        var row = parent.Plate("DailyGems").Place(Anchor.Centre, 0, 0, 1000, Height).Node;
        row.Icon("Icon", "diamonds-four", 96, Palette.Mint).Place(Anchor.Left, 40);
        var lines = row.TwoLines(172, 370);
        var title = lines.Row("Title", 16, Anchor.Left).Node;
        var amount = title.Words("Amount", "", TextStyle.Name);
        title.Words("Name", "ID_GIFTS_DAILY", TextStyle.Name.Left);
        var detail = lines.Words("Detail", "", TextStyle.Small.Sized(32).Left);
        var daily = row.Add(new MLDailyReward
        {
            amount = amount,
            detail = detail,
            refreshTimerTxt = detail.Node.Add(new Countdown { Form = NextRewardUI.Hours, Words = "ID_GIFTS_NEXT" }),
            claim = row.CandyButton("ClaimDaily", Candy.Gold, "ID_DAILYREWARD_COLLECT", null, TextStyle.Number.Sized(40))
                .Place(Anchor.Right, -30, -6, 316, 112),
        });
        daily.claim.Reacts(-1, daily.OnClaimClicked);
        return daily;
    }

    protected override void OnEnabled()
    {
        // The button stays hidden until an answer tells what can be offered. A claim left waiting
        // when the row was disabled no longer blocks it.
        Utils.EM.AddListener<SyncCompletedEvent>(OnSyncCompleted);
        SetClaiming(false);
        claim.Node.Active = false;
        detail.Show("");
        Refresh();
    }

    protected override void OnDisabled() => Utils.EM.RemoveListener<SyncCompletedEvent>(OnSyncCompleted);

    void OnSyncCompleted(SyncCompletedEvent message)
    {
        // A refresh during a claim could change the offer under it, or send a second claim for the
        // same video.
        if (!isDailyReward) Refresh();
    }

    void Refresh()
    {
        // A video that is still unpaid goes first. The claim's answer brings the next time as
        // well, so nothing else need be asked.
        if (hasWatchedAd && NetworkUtils.IsConnected)
        {
            ClaimDiamonds();
            return;
        }
        Constants.CallApi<MusicLibraryResponse>(new MusicLibraryRequest(), answer =>
        {
            if (!ActiveAndEnabled || !answer.Succeeded) return;
            if (answer.attributes?.Find(each => each.key == Attributes.DailyGems)?.value is { } gems)
                amount.Show("ID_REWARD_ARG", gems);
            AssignData(answer.timeLeftForReward);
        });
    }

    /// <param name="minutes">Until the next free gems; below 0 they are there.</param>
    void AssignData(int minutes)
    {
        // 0 is not yet free: it starts a countdown that ends at once. With 90 the countdown runs
        // for an hour and a half, then calls this again with -1, which makes the offer without
        // asking the server.
        isFree = minutes < 0;
        refreshTimerTxt.Stop();
        claim.Node.Active = isFree;
        if (isFree)
        {
            Offer(Candy.Gold, "ID_DAILYREWARD_COLLECT");
            detail.Show("ID_FREE");
            return;
        }
        refreshTimerTxt.CountTo(NetworkUtils.Getglobaltime.AddMinutes(minutes), () => AssignData(-1));
        ValidateAd(canWatch =>
        {
            // The countdown may have ended while the question was out, and the free offer must not
            // be replaced by a video.
            if (!isFree && canWatch) Offer(Candy.Violet, "ID_WATCH_AD");
        });
    }

    void Offer(Candy candy, string caption)
    {
        claim.Node.Active = true;
        claim.Node.Get<ButtonBody>()!.Candy = candy;
        claim.Show(caption);
    }

    /// <summary>Only the server knows whether a video would bring anything today.</summary>
    void ValidateAd(Action<bool> callback)
    {
        var question = new UserWatchAdRequest((int)GamePacketType.ValidateWatchAd, 0, nameof(AdType.DAILYREWARD), "")
        {
            attributes = [new(Attributes.ForDailyDiamonds, null)],
        };
        this.CallApi<UserWatchAdResponse>(question, answer =>
        {
            // Kept so that a refusal after a press can be explained from the same answer.
            videos = answer;
            callback(LocalAdInfoManager.CanOffer(answer));
        });
    }

    void OnClaimClicked()
    {
        if (isDailyReward) return;
        if (!NetworkUtils.IsConnected)
        {
            Constants.ShowNotAvailable(null);
            return;
        }
        SetClaiming(true);
        if (isFree)
        {
            ClaimDiamonds();
            Constants.CallApi(new UserSessionRequest(EventScreen.DailyRewardCollected));
            return;
        }

        // The day's last video may have been watched for something else since the offer was made.
        ValidateAd(canWatch =>
        {
            if (canWatch) LocalAdInfoManager.ShowRewardVideo(nameof(AdType.DAILYREWARD), OnVideo, 0, "", null);
            else EndInVain(() => SocialUtils.ShowNoVideo(videos));
        });
    }

    void OnVideo(statusType status)
    {
        if (this == null) return;
        if (status == statusType.localAdfail) SetClaiming(false);
        if (status is not (statusType.rewardAdsuccess or statusType.fullscreenAdsuccess or statusType.localAdsuccess)) return;
        // Set before the claim, which reads it to choose between ForVideo and ForTime. Offline it
        // stays set, and the next Refresh with a connection, after a sync or on enabling, sends
        // the claim.
        hasWatchedAd = true;
        if (NetworkUtils.IsConnected) ClaimDiamonds();
        else SetClaiming(false);
    }

    void ClaimDiamonds()
    {
        SetClaiming(true);
        var request = new CollectDailyDiamonds { attributes = [new(hasWatchedAd ? Attributes.ForVideo : Attributes.ForTime, null)] };
        Constants.CallApi<DailyDiamondsResponse>(request, answer =>
        {
            // Any answer from the server settles the video, even a refusal; only an offline one
            // keeps it for another try. This comes before the check for a destroyed row.
            if (answer is { isOffline: false }) hasWatchedAd = false;
            if (this == null) return;
            if (!answer.Succeeded)
            {
                EndInVain(() => Constants.ShowNetworkError(null, answer));
                return;
            }
            SetClaiming(false);
            // The row may be hidden by now. Then the gems do not fly, but balance and countdown
            // are still brought up to date.
            if (ActiveAndEnabled) Flight.Start(EconomyType.DIAMONDS, answer.diamodsGot, claim.Node);
            Sale.RefreshBalances();
            AssignData(answer.nextRewardTime);
        });
    }

    /// <summary>Says why there are no gems, and shows what there is instead.</summary>
    /// <param name="tell">Says it when the line is not to blame.</param>
    void EndInVain(Action tell)
    {
        SetClaiming(false);
        if (!NetworkUtils.IsConnected) Constants.ShowNotAvailable(null);
        else tell();
        // With a video still unpaid, Refresh would claim again at once, and a claim that keeps
        // failing would go round without end.
        if (ActiveAndEnabled && !hasWatchedAd) Refresh();
    }

    void SetClaiming(bool claims)
    {
        isDailyReward = claims;
        claim.Wait(claims);
    }
}
