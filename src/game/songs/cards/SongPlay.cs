using Lyr.Net;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The way from a card into a run of its song.</summary>
public static class SongPlay
{
    public static bool IsImported(SongDetails song) => OwnSongs.IsOwn(song.songId);

    /// <summary>False when the song is not on the device and the line is down, which the player is told.</summary>
    public static bool Start(SongDetails song)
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
        if (IsImported(song)) UserStates.Change<CurrentSongState>(recent => recent.setCustomSongDetails(song));
        else GameManager.UpdateCurrentSongState(song);
        HUDScreenUI.instance.OrNull()?.StopAudio();
        if (Constants.isTutorialToMain) Constants.isTutorialToMain = false;
        APIManager.instance.HoldCurrentSongPoster(song);
        APIManager.instance.PlayGame(isTutorial: true);
        LoadingTransition.Instance.PlayOpenAnimaion(null);
        return true;
    }
}
