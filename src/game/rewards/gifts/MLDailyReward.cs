using Quillon.UI;

namespace Quillon;

/// <summary>The gems of the day, and once more as many for a video.</summary>
public sealed class MLDailyReward : Component
{
    public const float Height = 168;

    /// <summary>Set between the free claim and the one for a video.</summary>
    const string StateKey = "key", BonusWaits = "claimState";

    Button claim = null!;
    UITextLocalize detail = null!;
    Countdown refreshTimerTxt = null!;

    bool isFree, isDailyReward;

    static bool HasBonus
    {
        get => Prefs.GetText(StateKey) == BonusWaits;
        set => Prefs.SetText(StateKey, value ? BonusWaits : "");
    }

    public static MLDailyReward AddTo(Node parent)
    {
        var row = parent.Plate("DailyGems").Place(Anchor.Centre, 0, 0, 1000, Height).Node;
        row.Icon("Icon", "diamonds-four", 96, Palette.Mint).Place(Anchor.Left, 40);
        row.Words("Title", "ID_GIFTS_DAILY", TextStyle.Name.Left).Stretch(172, 30, 330, 74);
        var detail = row.Words("Detail", "", TextStyle.Small.Sized(32).Left).Stretch(172, 88, 330, 30);
        var daily = row.Add(new MLDailyReward
        {
            detail = detail,
            refreshTimerTxt = detail.Node.Add(new Countdown { Form = NextRewardUI.Hours, Words = "ID_GIFTS_NEXT" }),
            claim = row.CandyButton("ClaimDaily", Candy.Gold, "ID_DAILYREWARD_COLLECT", null, TextStyle.Number.Sized(40))
                .Place(Anchor.Right, -30, -6, 276, 112),
        });
        daily.claim.Reacts(-1, daily.OnClaimClicked);
        return daily;
    }

    protected override void OnEnabled()
    {
        isDailyReward = false;
        claim.Wait(false);
        claim.Node.Active = false;
        detail.Show("");
        Constants.CallApi<MusicLibraryResponse>(new MusicLibraryRequest(), answer =>
        {
            if (this == null || !ActiveAndEnabled) return;
            if (answer is { HasResponseSucceeded: true }) AssignData(answer.timeLeftForReward);
        });
    }

    /// <param name="minutes">Until the next free gems; below 0 they are there.</param>
    void AssignData(int minutes)
    {
        isFree = minutes < 0;
        bool isBonus = !isFree && HasBonus && LocalAdInfoManager.HasAds;
        claim.Node.Active = isFree || isBonus;
        claim.Node.Get<ButtonBody>()!.Candy = isFree ? Candy.Gold : Candy.Violet;
        claim.Show(isFree ? "ID_DAILYREWARD_COLLECT" : "ID_WATCH_AD");
        refreshTimerTxt.Stop();
        if (isFree) detail.Show("ID_FREE");
        else if (isBonus) detail.Show("ID_GIFTS_MORE");
        else refreshTimerTxt.CountTo(NetworkUtils.Getglobaltime.AddMinutes(minutes), () => AssignData(-1));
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
        if (isFree) ClaimDiamonds();
        else LocalAdInfoManager.ShowRewardVideo(nameof(AdType.DAILYREWARD), OnVideo, 0, "", null);
    }

    void OnVideo(statusType status)
    {
        if (this == null) return;
        if (status == statusType.localAdfail) SetClaiming(false);
        if (status is statusType.rewardAdsuccess or statusType.fullscreenAdsuccess or statusType.localAdsuccess) ClaimDiamonds();
    }

    void ClaimDiamonds()
    {
        bool wasFree = isFree;
        Constants.CallApi<DailyDiamondsResponse>(new CollectDailyDiamonds(), answer =>
        {
            // The day's bonus may have been taken on another device.
            if (answer is { isOffline: false }) HasBonus = wasFree && answer.HasResponseSucceeded;
            if (this == null) return;
            SetClaiming(false);
            if (answer is { HasResponseSucceeded: true })
            {
                if (ActiveAndEnabled) Flight.Start("diamond", answer.diamodsGot, claim.Node);
                Sale.RefreshBalances();
                AssignData(answer.nextRewardTime);
                return;
            }
            if (answer is null) Constants.ShowNetworkError(null);
            else Constants.ShowError(answer, null);
            if (ActiveAndEnabled) OnEnabled();
        });
    }

    void SetClaiming(bool claims)
    {
        isDailyReward = claims;
        claim.Wait(claims);
    }
}
