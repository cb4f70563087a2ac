using Lyr;

namespace Quillon;

// The player chooses the song that a case of the lobby will hold. The server keeps the wish until the case is opened.
public sealed partial class SongSelectionUIScreen
{
#pragma warning disable CS8981 // The name is part of the screen's interface.
    public enum states { Normal, ClaimEdit }
#pragma warning restore CS8981

    static states nextState;

    /// <summary>Hears of a tap on a song that can be wished for.</summary>
    public static Action<SongDetails>? Wishlistupdated { get; private set; }

    /// <summary>The id of the song that is wished for.</summary>
    public static string? WishedSong { get; private set; }

    /// <summary>What the screen is for when it shows next.</summary>
    public static void SetState(states state) => nextState = state;

    void EnterState()
    {
        page.IsForWishes = nextState == states.ClaimEdit;
        nextState = states.Normal;
        Wishlistupdated = page.IsForWishes ? Wish : null;
        if (!page.IsForWishes) return;

        EnableAllSongsTab();
        Constants.CallApi<UserWishlistResponse>(new UserWishlistRequest(), answer =>
        {
            if (answer is not { HasResponseSucceeded: true }) return;
            WishedSong = answer.userWishlists?.Find(song => !song.owned)?.songId;
            if (this != null && ActiveAndEnabled) Fill();
        });
    }

    /// <summary>There is one song in a case, so the former wish is given up.</summary>
    void Wish(SongDetails song)
    {
        string? former = WishedSong;
        if (former == song.songId) return;
        WishedSong = song.songId;
        Fill();
        if (former is not null) Constants.CallApi(new UpdateuserWishlistRequest { songId = former });
        Constants.CallApi(new UpdateuserWishlistRequest { songId = song.songId, isWishlist = true }, answer =>
        {
            if (answer is { HasResponseSucceeded: true } || WishedSong != song.songId) return;
            WishedSong = null;
            if (this != null && ActiveAndEnabled) Fill();
            if (answer is null) Constants.ShowNetworkError(null);
            else Constants.ShowError(answer, null);
        });
    }
}
