using Lyr;
using Lyr.Events;

namespace Quillon;

/// <summary>The way to outside services. The game has no analytics service, so events end in the log.</summary>
public static class SocialUtils
{
    public static void SendAnalytics(AnalyticEventType kind, Dictionary<string, string>? parameters = null) =>
        Log.Print($"Analytics: {kind} {string.Join(' ', parameters ?? [])}", LogFilter.GameEvent);

    /// <summary>What an event about a song tells of it.</summary>
    public static Dictionary<string, string> Describe(SongDetails song) =>
        new() { ["SongName"] = song.songName ?? "", ["SongID"] = song.songId ?? "" };

    /// <summary>Says that neither the networks nor the game itself have an ad, and has the server hear of it.</summary>
    public static void ShowNoAdsPopUp(Action? callback = null)
    {
        Constants.ShowError(new UIPopUPEvent("Id_Pop_aAdFailed", "Id_Pop_Noadsavailable", callback), InfoIconType.TryAgainLater);
        APIManager.instance.OrNull()?.CallPotentialIssue("VideoAd Failed", "NO ADS AVAILABLE-NO LocalAds Available to show");
    }

    /// <summary>Says why no video can be watched: those of the day are used up, or there is none at the moment.</summary>
    /// <param name="answer">The server's word on how many are left.</param>
    public static void ShowNoVideo(UserWatchAdResponse? answer, Action? callback = null)
    {
        var (title, message) = answer is { HasResponseSucceeded: true, remaingAdCount: <= 0 }
            ? ("ID_POP_ADDLIMITREACHTITLE", "ID_POP_ADDLIMITREACHDESC")
            : ("Id_Pop_fails", "ID_POP_NOADSAVAILABLE");
        Constants.ShowError(new UIPopUPEvent(title, message, callback), InfoIconType.TryAgainLater);
    }
}
