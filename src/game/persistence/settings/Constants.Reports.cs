using System.Collections;
using Lyr;
using Lyr.Net;

namespace Quillon;

// Small requests that many screens send.
public static partial class Constants
{
    const int LongestAdFailure = 199;

    /// <summary>Seconds that the game may be played without a connection.</summary>
    public static long OfflineTimeLimit
    {
        get => OfflineTimeLimitVal != 0 ? OfflineTimeLimitVal : SavingSystemConfigSO.Instance.offlineTimeLimit;
        set => OfflineTimeLimitVal = value;
    }

    /// <summary>Reports a visit to a screen.</summary>
    public static void CallUserSession(string screen, string? parameter = null, bool canCallFireBaseEvent = false)
    {
        CallApi(new UserSessionRequest(screen));
        if (canCallFireBaseEvent) FirebaseMessageService.CallAnalytics(screen, parameter);
    }

    /// <summary>Joins a live event, once; after a failure the next call tries again.</summary>
    public static void JoinEventFirstTime(string eventId)
    {
        string key = $"EventfirstreqID{eventId}";
        if (Prefs.Has(key)) return;
        CallApi(new JoinEventRequest { eventId = eventId }, answer =>
        {
            if (answer is { HasResponseSucceeded: true }) Prefs.SetText(key, "1");
            else Log.Error("Failed to send EVentID to server");
        });
    }

    /// <summary>Reports an ad. Without a list of attributes, <paramref name="attrValue"/> travels as the ad's mode.</summary>
    public static void CallWatchAd(string? adType, string? attrValue, string? songId, List<Attributes>? attributes,
        string? adStatus, string? adsAttemptedInfo, int productId, string? provider)
    {
        var report = AdReport(adType, attrValue, songId, productId);
        (report.adStatus, report.adsAttemptedInfo, report.provider) = (adStatus, adsAttemptedInfo, provider);
        report.attributes = attributes ?? report.attributes;
        LocalAdInfoManager.isWatchAdSuccessCallback = false;
        CallApi(report, _ => LocalAdInfoManager.isWatchAdSuccessCallback = true);
    }

    public static void CallWatchAdForSongStore(string? adType, int productId, string? songId, string? attrValue) =>
        CallApi(AdReport(adType, attrValue, songId, productId));

    public static void CallWatchAdFailed(string? adType, string? adMode, string? optionalId, string? provider,
        string? failedReason, long adInitiatedAt, long adFailedAt) =>
        CallApi(new UserWatchAdFailedRequest((int)GamePacketType.WatchAdFailed, adType, adMode, optionalId, provider,
            failedReason?[..Math.Min(failedReason.Length, LongestAdFailure)], adInitiatedAt, adFailedAt));

    /// <summary>A routine that says whether the connection tester's address answers without an error.</summary>
    public static IEnumerator IsInternetAvailable(Action<bool> callback)
    {
        using var probe = WebRequest.Get(NetworkUtils.Instance.ConnectionTesterLink).Send();
        yield return probe;
        callback(probe.Succeeded);
    }

    /// <summary>The address of a built-in avatar, on the host that the configuration came from.</summary>
    public static string GetIconBaseUrl(string avatarId) =>
        $"{new Uri(AppNetController.config.configURL).GetLeftPart(UriPartial.Authority)}/Games/Quillon/profilePic/{avatarId}.png";

    /// <summary>Shows the theme's picture if the player has one, and else the screen's own.</summary>
    public static void UpdateBG(Node themeBg, Node defaultBg)
    {
        string? address = UserStates.Read<GameThemeState>().bgUrl;
        (themeBg.Active, defaultBg.Active) = (address.HasValue(), !address.HasValue());
        if (!address.HasValue()) return;
        APIManager.instance?.DownloadImage(address, texture =>
        {
            if (texture != null && themeBg != null) themeBg.Get<Image>()?.Sprite = TextureToSprite(texture);
        });
    }

    static UserWatchAdRequest AdReport(string? adType, string? mode, string? songId, int productId) =>
        new((int)GamePacketType.WatchedAd, adType, productId, songId, null, null, null) { attributes = [new("AdMode", mode)] };
}
