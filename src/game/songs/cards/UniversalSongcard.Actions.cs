/*
 * Routes taps on a song card by its kind: the cover, the button and the heart have a handler each,
 * and these choose, play, preview, wish for or offer the song. Choosing runs through
 * Assignmainsong after a short delay, playing through Playmainsong, which first lets waiting
 * rewards go ahead. Both end in SongSelectionUIScreen, which gets the song and this card. The
 * callbacks Onsongupdated and OnPlayClicked are static, so the card that sets one last replaces
 * what another card left there.
 */
using Lyr.Net;
using Quillon.AppEvents;

namespace Quillon;

// What the card does when it is tapped. It sells nothing itself.
public sealed partial class UniversalSongcard
{
    /// <summary>Seconds in which a second thought, such as a press on play, keeps the song from becoming the lobby's.</summary>
    const float ChoiceDelay = 0.5f;

    /// <summary>Without a connection, only a song whose audio, track and rules are all stored can be played.</summary>
    bool IsOutOfReach => !NetworkUtils.IsConnected && SavingSystemConfigSO.Instance.enabled
        && !APIManager.instance.GetClipAvailablityStatus(songDetails);

    /// <summary>Makes the song the lobby's, or plays it.</summary>
    public void Assignmainsong()
    {
        if (IsOutOfReach)
        {
            Constants.ShowNotAvailable(null);
            return;
        }
        if (!Constants.EnableCardPreview)
        {
            Playmainsong();
            return;
        }
        if (MainMenuUIScreen.instance == null) return;

        // Stays off until the card is filled again or disabled, so one choice can't be made twice.
        Songcoverbutton.Interactable = false;
        var songs = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
        // The entry from the collection state replaces the card's own song; if the search finds
        // none, the card keeps what it has.
        songDetails = SongSelectionUIScreen.GetSongByID(songs, songDetails.songId!) ?? songDetails;
        LobbyMainCardsGenereator.isInitialized = false;
        APIManager.instance.CurrentSongCover = cachesongcover;
        SongSelectionUIScreen.Setasmainsong(songDetails, this);
        RaiseSessionEvent(EventScreen.MiniCard);
    }

    /// <summary>Plays the song from the lobby, once waiting rewards have been seen to.</summary>
    public void Playmainsong()
    {
        // Checked here as well, because the button comes straight to this method without passing
        // Assignmainsong.
        if (IsOutOfReach)
        {
            Constants.ShowNotAvailable(null);
            return;
        }
        OnPlayClicked = null;
        // A missing manager counts as no waiting reward, so the song is played at once.
        if (RewardManager.instance.OrNull() is not { GetUnlockedItem: true })
        {
            OnPlayButtonClick();
            return;
        }
        MainMenuUIScreen.instance.OrNull()?.isLobbyCardClicked = false;
        MainMenuUIScreen.instance.OrNull()?.Playbuttonclicked(null);
        // Set after the lobby's call, since the field was emptied above and must hold this card's
        // play once that call returns.
        OnPlayClicked = OnPlayButtonClick;
    }

    public void PlayEventSong() => SongPlay.StartForEvent(songDetails, eventId);

    /// <summary>Starts the preview without being asked.</summary>
    public void SetingPreviewSong(bool toggleTutorialHighlighter)
    {
        if (toggleTutorialHighlighter) TutorialSeletedImageStatus(true);
        Preview.PlayUnasked();
    }

    public void StopPreviewSong()
    {
        TutorialSeletedImageStatus(false);
        Preview.Stop();
    }

    void OnPlayButtonClick()
    {
        if (MainMenuUIScreen.instance.OrNull() is not { } lobby) return;
        RaiseSessionEvent(EventScreen.MiniCardPlay);
        // Has to be in place before the song is handed over below, or a selection that finishes at
        // once would find no callback.
        Onsongupdated = () =>
        {
            lobby.isLobbyCardClicked = false;
            APIManager.instance.PlayGame();
        };
        SongSelectionUIScreen.OnSongSelect(songDetails, this);
    }

    void OnCoverTap()
    {
        switch (currentcardtype)
        {
            case Cardtype.lobbybottomcard:
            case Cardtype.songcollectionOwnedsongcard:
            case Cardtype.songcollectionNewUnLockedsongcard:
                // Restarts the wait instead of adding a second one: taps at 0 and 0.3 seconds give
                // a single choice at 0.8.
                CancelCalls(Assignmainsong);
                After(ChoiceDelay, Assignmainsong);
                break;
            case Cardtype.Tutorialsongcard: TutorialUI.CardSelected?.Invoke(Node.Name); break;
            case Cardtype.songcollectionNewLockedsongcard when IsNewOffer: OpenNewOffer(); break;
            case Cardtype.songcollectionNewLockedsongcard: SongSelectionUIScreen.Wishlistupdated?.Invoke(songDetails); break;
            case Cardtype.Journetysongcard or Cardtype.eventSongCard or Cardtype.eventStoreSongCard: Preview.Toggle(); break;
            case Cardtype.songStoreItemcard: ShowStorePopup(); break;
        }
    }

    void OnButtonTap()
    {
        switch (currentcardtype)
        {
            case Cardtype.eventSongCard or Cardtype.eventBottomSongCard: PlayEventSong(); break;
            case Cardtype.eventStoreSongCard or Cardtype.songStoreItemcard: ShowStorePopup(); break;
            case Cardtype.songcollectionNewLockedsongcard when IsNewOffer: OpenNewOffer(); break;
            default:
                // A cover tap may still be waiting; left alone, it would choose the song again
                // while it is being played.
                CancelCalls(Assignmainsong);
                Playmainsong();
                break;
        }
    }

    void OnHeartTap()
    {
        if (!PartsOf(currentcardtype).HasFlag(Shows.Like))
        {
            SongSelectionUIScreen.Wishlistupdated?.Invoke(songDetails);
            return;
        }
        var song = songDetails;
        SongLike.Toggle(song, () =>
        {
            // The answer may come after the card is destroyed or has been given another song,
            // whose heart must not change.
            if (Node != null && songDetails == song) Tile.ShowHeart(song.isFavorite);
        });
    }

    void OpenNewOffer()
    {
        // The cast holds because both callers test IsNewOffer first.
        if (!SongExpired) SongUnlockUI_BaseScreenUI.UnlockedSong(cachesongcover, (NewSongDetails)songDetails);
    }

    void ShowStorePopup()
    {
        // The countdown turns off only the button when an offer ends, so a tap on the cover still
        // gets here.
        if (!SongExpired) Utils.EventAsync(new OpenSongStorePopupEvent(true, this));
    }

    void RaiseSessionEvent(EventScreen screen) =>
        Constants.CallApi(new UserSessionRequest(screen) { attributes = [new(Attributes.Song, songDetails.songId)] });
}
