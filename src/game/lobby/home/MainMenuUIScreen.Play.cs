using System.Collections;
using Quillon.AppEvents;

namespace Quillon;

// The current song, and the way from the lobby into a run.
public sealed partial class MainMenuUIScreen
{
    /// <summary>Play was pressed in the lobby.</summary>
    public static bool hasClickedPlay;

    /// <summary>The lobby's song has new results, or is another one.</summary>
    public static Action<SongDetails>? OnSongUpdated;

    /// <summary>Starts a run of a song against a friend's score.</summary>
    public static Action<SongDetails>? Revengeaction = song =>
    {
        Utils.EventAsync(new SetCurrentSongEvent(song));
        APIManager.instance.PlayGame();
    };

    /// <summary>The play comes from a card of the lobby.</summary>
    public bool isLobbyCardClicked;

    /// <summary>The lobby's song.</summary>
    public SongDetails? songDetail;

    /// <summary>A run is about to start, so that a second press does nothing.</summary>
    bool isPlayCLicked;

    Routine? songCheck;

    static RewardManager? Cases => RewardManager.instance.OrNull();

    /// <summary>Takes over the current song and fetches what playing it needs.</summary>
    public void Getcurrentsong() => Utils.EventAsync(new GetCurrentSongEvent(song =>
    {
        songCheck?.Stop();
        if (song is not null) songCheck = Host.Run(GetCurrentSongAsync(song));
    }));

    /// <summary>Plays the current song, unless a case waits to be opened first.</summary>
    /// <param name="button">The lobby's own; none for a card of a list.</param>
    public void Playbuttonclicked(Button? button)
    {
        if (isPlayCLicked) return;
        isLobbyCardClicked |= button != null;
        hasClickedPlay = true;
        if (Cases is { GetUnlockedItem: true } cases) cases.AskBeforePlaying(PlaywithNocoins);
        else Start();
    }

    /// <summary>Goes on with the play that a waiting case has held back. The player is not asked again.</summary>
    public void PlaywithNocoins()
    {
        if (isLobbyCardClicked) Start();
        else UniversalSongcard.OnPlayClicked?.Invoke();
    }

    /// <summary>Fetches progress and tabs of the catalogue again; the callback hears whether the tabs came.</summary>
    public void UpdateSongDetails(Action<bool>? callback = null)
    {
        RefreshUserSongProgress();
        Constants.CallApi<SongsTabResponse>(new SongsTabRequest(), answer =>
        {
            if (answer.Succeeded) UserStates.Change<SongsCollectionState>(state => state.OnUpdateSongsTab(answer));
            callback?.Invoke(answer.Succeeded);
        });
    }

    /// <summary>A song of the list was pressed: now the large button plays it, or says what it costs.</summary>
    public void BringToFront(SongDetails song)
    {
        cardgenerator.BringToFront(song.songId);
        if (!Page.IsWide) customRecyclableScroll.ScrolltoTop();
    }

    void PlayPressed(Button button)
    {
        if (isPlayCLicked) return;
        if (cardgenerator.SongForSale is { } song)
        {
            SongStorePopup.Ask(song);
            return;
        }
        if (cardgenerator.State == LobbyMainCardsGenereator.Readiness.Failed)
        {
            if (OwnSongs.IsOwn(cardgenerator.Song?.songId)) APIManager.TellOfLostMusic(cardgenerator.LoadAgain);
            else cardgenerator.LoadAgain();
            return;
        }

        SkipTour(Constants.ToolTip.playandsongslot_lobby);
        Playbuttonclicked(button);
    }

    void Start()
    {
        LobbyMainCardsGenereator.OnPlayButtonClicked?.Invoke();
        isPlayCLicked = APIManager.instance.PlayGame(OnComplete: () =>
        {
            if (Node != null) After(1, () => isPlayCLicked = false);
        });
    }

    IEnumerator GetCurrentSongAsync(SongDetails song)
    {
        if (!APIManager.instance.GetGameplayResponseStatus(song.songId)) APIManager.instance.SendGameplaysongrequest(song.songId);

        // A card of another screen has chosen the song, and what it wants to do waits for the audio.
        if (UniversalSongcard.Onsongupdated is not { } chosen) yield break;
        AudioClip? clip = null;
        yield return APIManager.instance.GetSongURLS(song.songId, loaded => clip = loaded, songurl: song.jsonURL,
            songClipTimeStamp: song.lastSongUrlTS, jsonTimeStamp: song.lastJsonTS);
        yield return Wait.Until(() => clip != null || APIManager.instance.isSongUrlProcessing == "");
        if (UniversalSongcard.Onsongupdated != chosen) yield break;
        UniversalSongcard.Onsongupdated = null;
        if (clip == null) yield break;

        Utils.EventAsync(new SetLoadedClipEvent(song.songId, clip));
        HUDScreenUI.instance.OrNull()?.SetAudio(clip, isPreview: false);
        chosen();
    }

    /// <summary>A link, a reward or another screen has brought the song. The player sees it, now or when he comes back.</summary>
    void ShowSong(SongDetails? song)
    {
        if (song is null) return;
        customRecyclableScroll.ScrolltoTop();
        OnSongChanged(song);
    }

    void OnSongChanged(SongDetails song)
    {
        if (cardgenerator.Song?.songId == song.songId) OnSongUpdated?.Invoke(song);
        else LobbyMainCardsGenereator.OnSongChanged?.Invoke();
    }

    /// <summary>
    /// A song that was bought over the lobby is the current one from now on. It comes to the front, or "Play" would start another
    /// song than the one that stands there; unless it is played at once.
    /// </summary>
    void OnSongClaimed(ClaimSongEvent message) => After(0, () =>
    {
        if (Constants.isGamePlayBtnClicked) return;
        PopulateSongs();
        OnSongChanged(message.currentsong);
    });

    void OnCurrentSong(SetCurrentSongEvent message)
    {
        if (message.currentsong is not { } song) return;
        if (songDetail is not null && songDetail.songId != song.songId)
            SocialUtils.SendAnalytics(AnalyticEventType.SongSelect, SocialUtils.Describe(song));
        songDetail = song;
    }

    void OnSettled(SongDetails song)
    {
        APIManager.instance.HoldCurrentSongPoster(song);
        TakeColourOf(song);
    }
}
