using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>The lobby's screen. No scene has it yet, so <see cref="instance"/> is none and its calls do nothing.</summary>
public sealed partial class MainMenuUIScreen : BaseScreenUI<MainMenuScreenType>
{
    public static MainMenuUIScreen? instance;

    /// <summary>Play was pressed in the lobby.</summary>
    public static bool hasClickedPlay;

    /// <summary>Fetches the profile again, after balances have changed.</summary>
    public static Action? RefreshUserDetails;

    public static Action? onUserDetailsUpdate;

    /// <summary>The lobby has another song.</summary>
    public static Action<SongDetails>? OnSongUpdated;

    /// <summary>The play comes from a card of the lobby.</summary>
    public bool isLobbyCardClicked;

    public SongSelectionUIScreen? songSelectionScreen;

    /// <summary>Reads the lobby's song again, after a purchase has brought one.</summary>
    public Action? refreshSong;

    /// <summary>A card has started its preview, and the others stop theirs.</summary>
    public Action? onSongCollectionSongCardPreviewTap, onSongCustomCollectionSongCardPreviewTap;

    /// <summary>The menu once its scene has loaded; the start scene before.</summary>
    public SceneType SceneType;

    public static void OnSongsUpdated(SongsCollectionResponse? songs, bool hasNewSongs) { }

    /// <summary>Takes over the current song and fetches what playing it needs.</summary>
    public void Getcurrentsong() { }

    /// <summary>Plays the current song, unless rewards wait to be collected first.</summary>
    public void Playbuttonclicked(Button? button) { }

    /// <summary>Goes on with the play that waiting rewards have held back.</summary>
    public void PlaywithNocoins() { }

    /// <summary>Fetches progress and tabs of the catalogue again; the callback hears whether the tabs came.</summary>
    public void UpdateSongDetails(Action<bool>? callback = null) => callback?.Invoke(false);

    public void RefreshUserSongProgress() { }

    /// <summary>The clip in the lobby's list of songs; none when it has not loaded.</summary>
    public AudioClip? GetAudio(int index) => null;

    public SongDetails? GetSongDetails(int index) => null;

    /// <summary>Keeps the clip for the list, unless it has one.</summary>
    public void UpdateAudioClip(int index, AudioClip clip) { }

    /// <summary>Keeps the cover, unless the song has one.</summary>
    public void UpdateSongPoster(string songId, Texture cover) { }

    public void UpdateLobbySongName(string name) { }

    /// <summary>Asks whether an imported song is to go; the callback hears the answer.</summary>
    public void OpenRemovePanel(Action<bool> callback, string songName) { }

    public void CloseRemovePanel() { }

    public void Changeunlockpanelparent(Node parent) { }

    public void GetUserDetails() { }

    public void RefreshUserDetailsRequest() { }

    /// <summary>Shows the picture that the address names.</summary>
    public void UpdateAvatars(string address) { }

    /// <summary>Keeps the player's picture for the time without a connection.</summary>
    public void SaveUpdatedProfilePicInLocalFile(Texture picture) { }

    /// <summary>Counts the achievements that can be collected.</summary>
    public void UpdateAchievementsCount() { }

    /// <summary>Tells once that a wireless headset sounds late.</summary>
    public void CheckBluetoothStatusAndPlayerPrefs() { }

    /// <summary>Opens the options at the calibration of the sound.</summary>
    public void OpenAudioSyncPanelFromPopup() { }

    /// <summary>Whether something lies over the lobby for which other popups wait.</summary>
    public bool IsAnyPopupActive() => false;
}
