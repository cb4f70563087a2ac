using System.Collections;
using Lyr;

namespace Quillon;

// Small requests that many screens send.
public static partial class Constants
{
    const int LongestAdFailure = 199;

    /// <summary>Seconds until a visit is reported. In the frame in which a screen opens, writing a request would hold it up.</summary>
    public const float VisitDelay = 0.5f;

    /// <summary>Reports a visit to a screen.</summary>
    public static void CallUserSession(string screen, string? parameter = null, bool canCallFireBaseEvent = false) =>
        Calls.After(VisitDelay, () =>
        {
            CallApi(new UserSessionRequest(screen));
            if (canCallFireBaseEvent) FirebaseMessageService.CallAnalytics(screen, parameter);
        });

    /// <summary>Joins a live event, once; after a failure the next call tries again.</summary>
    public static void JoinEventFirstTime(string eventId)
    {
        string key = $"EventfirstreqID{eventId}";
        if (Prefs.Has(key)) return;
        CallApi(new JoinEventRequest { eventId = eventId }, answer =>
        {
            if (!answer.Succeeded)
            {
                Log.Warning("Failed to send EVentID to server");
                return;
            }
            Prefs.SetText(key, "1");
            // It may have brought a song.
            APIManager.instance.OrNull()?.SendSongCollectionRequest();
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

    static UserWatchAdRequest AdReport(string? adType, string? mode, string? songId, int productId) =>
        new((int)GamePacketType.WatchedAd, adType, productId, songId, null, null, null) { attributes = [new("AdMode", mode)] };
}
