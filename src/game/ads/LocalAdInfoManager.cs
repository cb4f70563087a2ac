using System.Collections;
using PluginManager.Ads;

namespace Quillon;

/// <summary>
/// Shows an ad for which the player gets something. It tries one kind after the other and tells its caller of every step;
/// the last code is a success or <see cref="statusType.localAdfail"/>, and comes exactly once. The caller gives the reward.
/// </summary>
public sealed class LocalAdInfoManager : SingleTon<LocalAdInfoManager>
{
    const string BackdropPath = "AdsBackGroundPrefab/AdsBackGround";

    /// <summary>The server has answered the last report of an ad.</summary>
    public static bool isWatchAdSuccessCallback;

    /// <summary>What the caller wished for, as one of the <see cref="AdModes"/>.</summary>
    public static string rewardedAdOrFullscreenAd = AdModes.Video;

    /// <summary>Why the networks had no ad, for the next report of a failure.</summary>
    internal static string staus_Ad_ErrorMsg = "";

    static Node? adsBackGround;

    /// <summary>The wish that is being served, and its steps.</summary>
    AdWatch? current;
    Routine? steps;

    /// <summary>Whether it is worth offering an ad at all.</summary>
    public static bool HasAds => Constants.ShowLocalAds || AdManager.Instance.HasNetworks;

    /// <summary>Whether a video can be offered that the server has been asked about.</summary>
    public static bool CanOffer(UserWatchAdResponse? answer) =>
        HasAds && answer is { remaingAdCount: > 0, isCoolDownPeriodOver: true };

    /// <summary>No own ad is showing.</summary>
    public static bool isCustomVideoPlayerNull => Scenes.Find<CustomVideoPlayer>() == null;

    public static void Register()
    {
        CustomVideoPlayer.Register();
        Content.RegisterTemplate(BackdropPath, BuildBackdrop);
    }

    /// <summary>Begins with a video that brings a reward.</summary>
    public static void ShowRewardVideo(string adType, RewardCallBack callback, int productId = -1, string? songId = "",
        List<Attributes>? attributes = null) =>
        Begin(new AdWatch(adType, callback, productId, songId, attributes), AdModes.Video, watch => watch.FromVideo());

    /// <summary>Begins with a full-screen ad.</summary>
    public static void ShowFullScreenVideoAd(string adType, RewardCallBack callback, int productId = -1, string? songId = "",
        List<Attributes>? attributes = null) =>
        Begin(new AdWatch(adType, callback, productId, songId, attributes), AdModes.FullScreen, watch => watch.FromFullScreen());

    /// <summary>Begins with what may be had without the networks' full-screen ads.</summary>
    public static void OfflineLocalAd(string adType, RewardCallBack callback, int productId = -1, string? songId = "",
        List<Attributes>? attributes = null) =>
        Begin(new AdWatch(adType, callback, productId, songId, attributes), AdModes.FullScreen, watch => watch.FromOpenAd());

    /// <summary>Shows or hides the black sheet behind an ad.</summary>
    public static void EnableBlackBg(bool on)
    {
        if (on && adsBackGround == null) adsBackGround = Content.Load<Template>(BackdropPath)?.Make();
        if (adsBackGround == null || adsBackGround.Active == on) return;
        if (!on) Afterimage.Show();
        adsBackGround.Active = on;
    }

    public static void UpdateAdErrorStatus(string error) =>
        staus_Ad_ErrorMsg = staus_Ad_ErrorMsg == "" ? error : $"{staus_Ad_ErrorMsg} , {error}";

    protected override void OnWake() => DoNotDestroyOnLoad = true;

    static void Begin(AdWatch watch, string mode, Func<AdWatch, IEnumerator> from)
    {
        var manager = Instance;
        if (manager is { current.HasEnded: false, steps.IsDone: false })
        {
            // Another ad covers the screen, and its caller must still hear how that one ends.
            watch.Refuse();
            return;
        }
        rewardedAdOrFullscreenAd = mode;
        manager.current = watch;
        manager.steps = manager.Run(from(watch));
    }

    static Node BuildBackdrop()
    {
        var root = new Node("AdsBackGround");
        root.Add(new Canvas { Order = UI.CanvasOrders.AdBackdrop });
        root.AddChild("Black").Stretch().Add(new Image { Color = Color.Black, CatchesPointer = true, FillsWindow = true });
        return root.FadesIn();
    }
}
