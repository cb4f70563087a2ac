using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>
/// The screen on which songs are chosen, with its tabs and sections. No scene has it yet, so <see cref="Instance"/> is
/// none and nobody listens to its hooks.
/// </summary>
public sealed partial class SongSelectionUIScreen : BaseScreenUI<MainMenuScreenType>
{
#pragma warning disable CS8981 // The name is part of the screen's interface.
    public enum states { Normal, WishList, ClaimEdit }
#pragma warning restore CS8981

    /// <summary>The number of song slots has changed.</summary>
    public static Action? SlotCountAction;

    /// <summary>Hears that a song is liked, or no longer.</summary>
    public static Action<SongDetails, bool>? Wishlistupdated, Availablesongupdated;

    /// <summary>A like has changed the tab of wishes.</summary>
    public static Action? Onwishlisttabupdate;

    /// <summary>An offered song has become the player's.</summary>
    public static Action<NewSongDetails>? Newsongsupdated;

    /// <summary>Fills the lists anew, after a box has brought songs.</summary>
    public static Action? RefreshUserSongsList;

    public static SongSelectionUIScreen? Instance => null;

    public void SetState(states state) { }

    public void EnableAllSongsTab() { }

    /// <summary>Makes the card's song the current one, and has the lobby play it.</summary>
    public void OnSongSelect(SongDetails song, UniversalSongcard card) { }

    /// <summary>Makes the card's song the current one, and goes to the lobby.</summary>
    public void Setasmainsong(SongDetails song, UniversalSongcard card) { }

    /// <summary>Goes back to the current song and its music.</summary>
    public void Setdefaultsong() { }
}
