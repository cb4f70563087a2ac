using Lyr;

namespace Quillon;

/// <summary>Plays one of the game's own ads, each time the next one, and says once how it ended.</summary>
public sealed class CustomVideoPlayer : AdPlayer
{
    public const string PortraitPath = "VideoPlayer_P", LandscapePath = "VideoPlayer_L";

    const string ListPath = "ads/list";

    /// <summary>The ad that was shown last in this run.</summary>
    static int adNum = -1;

    /// <summary>The ads that come with the game, for what is not downloaded.</summary>
    public List<LocalAd> resourcesAdURLs = [];

    public Action<inGameAdstatus>? inGamewatchAdAction;

#pragma warning disable CS8981 // The names travel to those who wait for the ad.
    public enum inGameAdstatus { started, success, skipped, failed }
#pragma warning restore CS8981

    public static void Register()
    {
        Content.RegisterTemplate(PortraitPath, () => Build(new CustomVideoPlayer()).Node);
        Content.RegisterTemplate(LandscapePath, () => Build(new CustomVideoPlayer()).Node);
    }

    public static List<LocalAd> BuiltIn() => Json.TryRead<List<LocalAd>>(Content.Load<string>(ListPath), out var ads) ? ads : [];

    /// <summary>The picture of an ad that comes with the game.</summary>
    public static string? FileOf(LocalAd ad) =>
        LocalAdDownloader.NameOf(ad) is { } name ? Content.Load<string>($"ads/{name}") : null;

    public void SetURL(string? address) => openURL = address;

    // Not while the player is being made: its maker has yet to say who listens.
    protected override void OnStart()
    {
        resourcesAdURLs = BuiltIn();
        var downloader = Scenes.Find<LocalAdDownloader>();
        var adURLs = downloader is { statusSuccess: true } ? downloader.localAdsList : resourcesAdURLs;
        adNum = adNum + 1 < adURLs.Count ? adNum + 1 : 0;
        inGamewatchAdAction?.Invoke(inGameAdstatus.started);

        var ad = adURLs.ElementAtOrDefault(adNum);
        string? picture = ad is null ? null : LocalAdDownloader.Read(ad);
        var shown = picture is null ? resourcesAdURLs.ElementAtOrDefault(adNum) : ad;
        if (picture is null && shown is not null) picture = FileOf(shown);
        if (ad is null || shown is null || !Start(picture, ad, shown))
        {
            Log.Print("no video clip", LogFilter.GameEvent);
            Node.Destroy();
            inGamewatchAdAction?.Invoke(inGameAdstatus.failed);
        }
    }

    protected override void OnEnd(bool isSkipped) =>
        inGamewatchAdAction?.Invoke(isSkipped ? inGameAdstatus.skipped : inGameAdstatus.success);

    /// <param name="listed">The ad whose turn it is; its size and its times count.</param>
    /// <param name="shown">The ad that is to be had: the same, or one that came with the game.</param>
    bool Start(string? picture, LocalAd listed, LocalAd shown)
    {
        if (listed is { videoWidth: > 0, videoHeight: > 0 })
        {
            const int Side = Screen.Width;
            movie.Rect.Size = Constants.adorientation == "Portrait"
                ? new Vector2(Side, Side * listed.videoHeight / listed.videoWidth)
                : new Vector2(Side * listed.videoWidth / listed.videoHeight, Side);
        }
        SetURL(shown.gameLink);
        return Play(picture, shown.duration, LocalAdInfoManager.rewardedAdOrFullscreenAd switch
        {
            AdModes.Video => listed.rewardAdSkippableTime,
            AdModes.FullScreen => listed.fullScreenAdSkippableTime,
            _ => float.PositiveInfinity,
        });
    }
}
