using Lyr.GameEvents;
using Lyr.Net;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The way from a card into a run of its song.</summary>
public static class SongPlay
{
    const float LongestLoad = 60;

    /// <summary>
    /// The player's songs can be played at any time; every other one is asked for first. Events and the tournament have ways of their
    /// own.
    /// </summary>
    public static bool IsOwned(SongDetails song) => song.owned || OwnSongs.IsOwn(song.songId);

    /// <summary>False when the song is not on the device and the line is down, which the player is told.</summary>
    /// <param name="onOpened">Run once the server has opened the run.</param>
    /// <param name="isTournament">The run counts for the tournament.</param>
    public static bool Start(SongDetails song, Action? onOpened = null, bool isTournament = false)
    {
        if (!NetworkUtils.IsConnected && SavingSystemConfigSO.Instance.enabled
            && !APIManager.instance.GetClipAvailablityStatus(song))
        {
            Constants.ShowNotAvailable(null, "ID_POP_SONGNOTSTORED");
            return false;
        }

        Utils.EventAsync(new GetCurrentSongEvent(former => Constants.currentCachedSong = former));
        Utils.EventAsync(new SetSongTrackDataEvent(null));
        Utils.EventAsync(new SetCurrentSongEvent(song));
        GameManager.UpdateCurrentSongState(song);
        if (Constants.isTutorialToMain) Constants.isTutorialToMain = false;
        return APIManager.instance.PlayGame(isTutorial: true, onOpened, isTournament: isTournament);
    }

    /// <summary>Plays the song for a live event, once it has been fetched.</summary>
    public static void StartForEvent(SongDetails song, string eventId)
    {
        if (!NetworkUtils.IsConnected)
        {
            Constants.ShowNotAvailable(null);
            return;
        }
        Utils.EventAsync(new LoadingScreen(true, LongestLoad));
        Utils.EventAsync(new StartCoroutineEvent(APIManager.instance.GetSongURLS(song.songId, clip =>
        {
            // At once: the run has a loading screen of its own.
            ScreenLoaderUI.FindOrMake()?.SetLoaderStatus(false);
            if (clip == null) return;

            // Only now: if it had not come, the lobby would have another song than the one in front.
            Utils.EventAsync(new SetCurrentSongEvent(song));
            Utils.EventAsync(new SetLoadedClipEvent(song.songId, clip));
            APIManager.instance.PlayGame(isEventSong: true, eventId: eventId);
        }, songurl: song.jsonURL, songClipTimeStamp: song.lastSongUrlTS, jsonTimeStamp: song.lastJsonTS)));
    }
}
