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

    /// <summary>An offered song has become the player's.</summary>
    public static Action<NewSongDetails>? Newsongsupdated;

    /// <summary>Fills the lists anew, after a box has brought songs.</summary>
    public static Action? RefreshUserSongsList;

    public static SongSelectionUIScreen? Instance => null;

    public void SetState(states state) { }

    public void EnableAllSongsTab() { }

    /// <summary>Goes back to the current song and its music.</summary>
    public void Setdefaultsong() { }
}
