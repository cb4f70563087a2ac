using System.Collections;
using Lyr;
using PluginEvents.AdNetwork;
using Quillon.AppEvents;
using static Quillon.CustomVideoPlayer;

namespace Quillon;

/// <summary>
/// One wish to watch an ad: a video, else a full-screen ad, else one of those that greet the player, else one of the game's
/// own. The server hears of every step.
/// </summary>
sealed class AdWatch(string adType, RewardCallBack callback, int productId, string? songId, List<Attributes>? attributes)
{
    const string Nobody = "No AD Network Availabe", Ourselves = "Local AD";

    readonly long adInitiatedTime = Now;

    /// <summary>There was no video to begin with, which the reports of the later steps tell too.</summary>
    bool hadNoVideo;

    /// <summary>Nothing covers the screen any more; the last code may still wait for the server.</summary>
    public bool HasEnded { get; private set; }

    static long Now => new DateTimeOffset(Time.UtcNow).ToUnixTimeMilliseconds();

    public void Refuse() => callback(statusType.localAdfail);

    public IEnumerator FromVideo()
    {
        // Never within the caller's own call.
        yield return null;
        var video = Ask(answer => new IsRewardVideoAdAvailableEvent(answer));
        if (video.IsYes)
        {
            Begin(statusType.rewardAdinit, AdModes.Video, "RV-I", video.Network);
            yield return Show(video, answer => new ShowRewardVideoAdsEvent(answer));
            if (video.IsYes)
            {
                yield return Succeed(statusType.rewardAdsuccess, AdModes.Video, "RV-S", video.Network);
                yield break;
            }
        }
        hadNoVideo = !video.WasShown;
        callback(statusType.rewardAdfail);
        ReportFailure(AdModes.Video, hadNoVideo ? Nobody : null);
        yield return FromFullScreen();
    }

    public IEnumerator FromFullScreen()
    {
        yield return null;
        var ad = Ask(answer => new IsInterstisialAdAvailableEvent(answer));
        if (ad.IsYes)
        {
            Begin(statusType.fullscreenAdinit, AdModes.FullScreen, Trail("FSV-I"), ad.Network);
            yield return Show(ad, answer => new ShowInterstisialAdsEvent(answer));
            if (ad.IsYes)
            {
                yield return Succeed(statusType.fullscreenAdsuccess, AdModes.FullScreen, "FSV-S", ad.Network);
                yield break;
            }
        }
        callback(statusType.fullscreenAdfail);
        ReportFailure(AdModes.FullScreen, null);
        yield return FromOpenAd();
    }

    public IEnumerator FromOpenAd()
    {
        yield return null;
        if (NetworkUtils.IsConnected && Ask(answer => new IsOpenAdAvailableEvent(answer)) is { IsYes: true } ad)
        {
            Report(AdStatus.AdInitiated, AdModes.OpenAd, Trail("FSV-I,FSV-F,OAD-I"), Ourselves);
            yield return Show(ad, answer => new ShowOpenAdsEvent(answer));
            if (ad.IsYes)
            {
                yield return Succeed(statusType.localAdsuccess, AdModes.OpenAd, "OAD-S", Ourselves);
                yield break;
            }
            Report(AdStatus.AdFailed, AdModes.OpenAd, "OAD-F", Ourselves);
            ReportFailure(AdModes.OpenAd, "Open AD", "Open Ad loading failed or not available");
        }
        if (Constants.ShowLocalAds) yield return OwnAd();
        else GiveUp();
    }

    IEnumerator OwnAd()
    {
        callback(statusType.localAdinit);
        if (NetworkUtils.IsConnected) Report(AdStatus.AdInitiated, AdModes.Own, Trail("FSV-I,FSV-F,LCV-I"), Ourselves);

        yield return DimLights();
        var status = inGameAdstatus.started;
        string path = Constants.adorientation == "Portrait" ? PortraitPath : LandscapePath;
        var player = Content.Load<Template>(path)?.Make().Get<CustomVideoPlayer>();
        player?.inGamewatchAdAction = outcome => status = outcome;
        yield return Wait.Until(() => status != inGameAdstatus.started || player == null);

        if (status is inGameAdstatus.success or inGameAdstatus.skipped)
        {
            yield return Succeed(statusType.localAdsuccess, AdModes.Own, "LCV-S", Ourselves);
            yield break;
        }
        if (NetworkUtils.IsConnected)
        {
            Report(AdStatus.AdFailed, AdModes.Own, "LCV-F", Ourselves);
            ReportFailure(AdModes.Own, Ourselves, "Local Video Ad loading failed or not available");
        }
        Fail();
    }

    /// <summary>A scene that ends meanwhile takes its fader along.</summary>
    static IEnumerator DimLights()
    {
        bool isDark = false;
        var fader = Scenes.Find<Fader>();
        Utils.EventAsync(new InvokeFaderEvent(() => isDark = true));
        yield return Wait.Until(() => isDark || fader == null);
    }

    /// <summary>Every way has failed. The popup is dropped when the caller has just shown one of its own.</summary>
    void GiveUp()
    {
        Fail();
        if (adType != nameof(AdLocation.ResultsScreen)) SocialUtils.ShowNoAdsPopUp();
    }

    void Fail()
    {
        HasEnded = true;
        LocalAdInfoManager.staus_Ad_ErrorMsg = "";
        callback(statusType.localAdfail);
    }

    IEnumerator Succeed(statusType code, string mode, string trail, string? network)
    {
        HasEnded = true;
        LocalAdInfoManager.staus_Ad_ErrorMsg = "";

        // The game's own ads also play without a connection, and then nobody is told.
        if (mode == AdModes.Own && !NetworkUtils.IsConnected) LocalAdInfoManager.isWatchAdSuccessCallback = true;
        else Report(AdStatus.AdSuccess, mode, trail, network);

        // This reward is claimed at once, and the server gives it only for an ad that it knows of.
        if (adType == nameof(AdType.DAILYREWARD)) yield return Wait.Until(() => LocalAdInfoManager.isWatchAdSuccessCallback);
        callback(code);
    }

    void Begin(statusType code, string mode, string trail, string? network)
    {
        LocalAdInfoManager.EnableBlackBg(true);
        callback(code);
        Report(AdStatus.AdInitiated, mode, trail, network);
    }

    static Answer Ask(Func<Action<bool, string?>, GameEvent> question)
    {
        var answer = new Answer();
        Utils.EventAsync(question(answer.Take));
        return answer;
    }

    // Not through the queue of the bus, which is emptied when the scene changes.
    static IEnumerator Show(Answer ad, Func<Action<bool, string?>, GameEvent> wish)
    {
        yield return null;
        (ad.IsDone, ad.WasShown) = (false, true);
        Utils.EventAsync(wish(ad.Take));
        yield return ad;
        LocalAdInfoManager.EnableBlackBg(false);
    }

    string Trail(string steps) => hadNoVideo ? $"RV-I,RV-F,{steps}" : steps;

    void Report(AdStatus status, string mode, string trail, string? network)
    {
        // The caller's own list is marked too: it may send that on.
        if (attributes?.Find(attribute => attribute.key == "AdMode") is { } known) known.value = mode;
        else attributes?.Add(new Attributes("AdMode", mode));
        Constants.CallWatchAd(adType, mode, songId, attributes, $"{status}", trail, productId, network);
    }

    void ReportFailure(string mode, string? network, string? reason = null)
    {
        reason ??= LocalAdInfoManager.staus_Ad_ErrorMsg;
        Constants.CallWatchAdFailed(adType, mode, songId, network, reason, adInitiatedTime, Now);
    }

    /// <summary>What the ad layer says: at once to a question, and at the end to a wish.</summary>
    sealed class Answer : IWaitable
    {
        public bool IsDone { get; set; }

        public bool IsYes { get; private set; }

        public bool WasShown { get; set; }

        public string? Network { get; private set; }

        public void Take(bool isYes, string? network) => (IsDone, IsYes, Network) = (true, isYes, network);
    }
}
