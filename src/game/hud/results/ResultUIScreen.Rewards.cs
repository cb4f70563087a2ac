using Lyr;
using ProductReward;
using Quillon;

// What the run has brought on the journey, and the way to the next surprise.
public sealed partial class ResultUIScreen
{
    /// <summary>The player who had watched all videos that the server counts in a day, and that day.</summary>
    static (string, int) lastVideoDay;

    int boxesBefore, newBoxes;

    static int WaitingBoxes => UserStates.Read<JourneyState>().WaitingBoxes(UserStates.Read<UserProfileState>());

    static (string, int) Today => (AppNetController.Getuserid, NetworkUtils.Today);

    /// <summary>
    /// Names what a new level gave, or else how many boxes wait on the journey. The stars of an own song look like all others, so
    /// it says that they do not count there.
    /// </summary>
    void ShowJourney(JourneyRewardData? level)
    {
        var given = JourneyState.GiftsOf(level?.rewardData ?? []);
        Tell(journeyTab, !isTutorial && (IsImported || given.Count > 0 || newBoxes > 0));
        journeyTab.Dot.ShowDot(newBoxes > 0);
        if (given.Count > 0) journeyTab.Show("ID_JOURNEY", string.Join("  ", given.Select(NameOf)));
        else if (newBoxes > 1) journeyTab.Show("ID_JOURNEY", "ID_JOURNEY_NEWBOXES", newBoxes);
        else journeyTab.Show("ID_JOURNEY", newBoxes == 1 ? "ID_JOURNEY_NEWBOX" : "ID_JOURNEY_NOTOWN");
    }

    static string NameOf(RewardProductInfo reward) => reward.productType switch
    {
        Goods.Gems => $"<sprite=0> +{reward.quantity}",
        Goods.Coins => $"<sprite=1> +{reward.quantity}",
        _ => $"{LocalizationManager.Instance.GetMultiLangText(reward.NameId()) ?? reward.NameId()} +{reward.quantity}",
    };

    /// <summary>The server has credited them already, so the popup service takes them over without showing them again.</summary>
    static void HandOver(JourneyRewardData? level)
    {
        if (level is not { isAutoClaimReward: true, rewardData: { Count: > 0 } rewards }) return;
        bool knowsSlots = UserStates.Read<UserProfileState>().userVenue >= Constants.slotCount_DisplayUnlockLevel;
        if (knowsSlots || rewards.Exists(reward => reward.rewardProductInfo?.productType != Goods.Slots))
            ProductRewardManager.Instance.ShowProductRewardPopup(rewards, null, true, false);
    }

    /// <summary>Offers the next video, or takes the offer away while it would bring nothing.</summary>
    void ShowSurprise()
    {
        var track = UserStates.Read<ResultSreenRewardState>();
        Tell(surpriseTab, !isTutorial && LocalAdInfoManager.HasAds && NetworkUtils.IsConnected
            && SurpriseRewardUIScreen.LastClaimTimeDiff < 0 && lastVideoDay != Today);
        surpriseTab.Show("ID_SURPRISE", track.totalWatchAdCount > 0
            ? $"{track.watchAdCount}/{track.totalWatchAdCount}"
            : SurpriseRewardUIScreen.HasUncountedVideo ? "" : "ID_WATCH_AD");
        surpriseFilm.Active = !SurpriseRewardUIScreen.HasUncountedVideo;
    }

    /// <summary>Plays a video that the player has asked for on the surprise's card, which lies there until the video covers it.</summary>
    void WatchForSurprise()
    {
        string purpose = $"{AdLocation.ResultsScreen}";
        var question = new UserWatchAdRequest((int)GamePacketType.ValidateWatchAd, purpose, 0, songDetail.songId, "", "", "");
        Run(APIManager.AskImpatiently<UserWatchAdResponse>(answered => this.CallApi(question, answered), answer =>
        {
            if (answer is { HasResponseSucceeded: true, remaingAdCount: > 0 })
            {
                LocalAdInfoManager.ShowRewardVideo(purpose, OnVideo, 0, songDetail.songId, null);
                return;
            }
            if (answer.Succeeded) lastVideoDay = Today;
            resultRewardScreen.Close();
            SocialUtils.ShowNoVideo(answer);
        }, AnswerPatience));

        void OnVideo(statusType status)
        {
            if (this == null) return;
            if (status is statusType.rewardAdsuccess or statusType.fullscreenAdsuccess or statusType.localAdsuccess)
                resultRewardScreen.Offer();
            else if (status == statusType.localAdfail)
                resultRewardScreen.Close();
        }
    }
}
