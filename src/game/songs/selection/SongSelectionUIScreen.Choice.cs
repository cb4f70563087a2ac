using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

// A chosen song becomes the current one, and the lobby takes over. Cards everywhere need this, also before the screen was built.
public sealed partial class SongSelectionUIScreen
{
    /// <summary>Seconds in which the player sees that his tap has reached the card.</summary>
    const float LeavingDelay = 0.1f;

    /// <summary>Makes the card's song the current one, and has the lobby play it.</summary>
    public static void OnSongSelect(SongDetails song, UniversalSongcard card)
    {
        Choose(song, card);
        MainMenuUIScreen.instance.OrNull()?.Getcurrentsong();
    }

    /// <summary>Makes the card's song the current one, and goes to the lobby.</summary>
    public static void Setasmainsong(SongDetails song, UniversalSongcard card)
    {
        Choose(song, card);
        MainMenuUIScreen.instance.OrNull()?.After(LeavingDelay, SwitchToMainScreen);
    }

    static void Choose(SongDetails song, UniversalSongcard card)
    {
        Constants.ChangeMainSong(song);
        HUDScreenUI.instance.OrNull()?.SetLoadigScreenLogo(card.cachesongcover);
    }

    static void SwitchToMainScreen()
    {
        if (MenuScreenUIController.instance?.IsScreenLoaderActive() == true) return;
        LobbyMainCardsGenereator.isInitialized = false;
        Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.MainMenuPanel));
    }

    /// <summary>A current song that the catalogue has no more gives way to the catalogue's first.</summary>
    static void SetDefaultSong()
    {
        var songs = Getavailablesongs(UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse());
        SongDetails? current = null;
        Utils.EventAsync(new GetCurrentSongEvent(song => current = song));
        if (current is null || songs is not [var first, ..] || OwnSongs.IsOwn(current.songId)) return;
        if (!songs.Exists(song => song.songId == current.songId)) Utils.EventAsync(new SetCurrentSongEvent(first));
    }
}
