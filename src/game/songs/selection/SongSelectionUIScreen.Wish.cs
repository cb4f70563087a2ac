namespace Quillon;

// The player chooses the songs that the lobby's boxes will hold. The server keeps the wishes until they come true.
public sealed partial class SongSelectionUIScreen
{
    /// <summary>Seconds in which the player sees the heart light up before his list shows again.</summary>
    const float WishSeen = 0.5f;

#pragma warning disable CS8981 // The name is part of the screen's interface.
    /// <summary>What a tap on a song to get is for: to buy it, to fill the wishlist, or to choose what is in a box.</summary>
    public enum states { Normal, WishList, ClaimEdit }
#pragma warning restore CS8981

    static states nextState;

    /// <summary>The ids of the songs that are wished for, the latest wish first.</summary>
    static List<string> wishes = [];

    /// <summary>The id of the player whose wishes these are.</summary>
    static string wisher = "";

    states currentState;

    /// <summary>Hears of a tap on a song that can be wished for.</summary>
    public static Action<SongDetails>? Wishlistupdated { get; private set; }

    public static bool IsWished(string? song) => wishes.Contains(song!);

    /// <summary>What the screen is for when it shows next.</summary>
    public static void SetState(states state) => nextState = state;

    /// <summary>Lets the player choose a song for his list.</summary>
    public void AddWishlistSongOnClick()
    {
        ChangeTo(states.WishList);
        Open(Constants.AllSongs);
    }

    /// <summary>Cards show other things for another purpose, and so the songs are read anew.</summary>
    void ChangeTo(states state)
    {
        Enter(state);
        Fill();
    }

    void Enter(states state)
    {
        currentState = state;
        page.IsForWishes = state != states.Normal;
        Wishlistupdated = page.IsForWishes ? Wish : null;
    }

    void EnterNextState()
    {
        if (wisher != AppNetController.Getuserid) (wisher, wishes) = (AppNetController.Getuserid, []);
        Enter(nextState);
        nextState = states.Normal;
        if (!page.IsForWishes) return;
        EnableAllSongsTab();
        CallUserWishList();
    }

    void CallUserWishList()
    {
        var known = wishes;
        Constants.CallApi<UserWishlistResponse>(new UserWishlistRequest(), answer =>
        {
            // The player may have changed the list since the server was asked.
            if (answer is not { HasResponseSucceeded: true, userWishlists: { } wished } || wishes != known) return;
            wishes = [.. wished.Where(song => !song.owned).Select(song => song.songId!)];
            if (ActiveAndEnabled) Fill();
        });
    }

    /// <summary>The songs on the list that are still to be got.</summary>
    List<SongItem> Wished()
    {
        var songs = (Allsongtabsdata.GetValueOrDefault(Constants.AllSongs) ?? []).SelectMany(section => section.songItem ?? []);
        return [.. songs.Where(song => IsWished(song.songId)).DistinctBy(song => song.songId)
            .OrderBy(song => wishes.IndexOf(song.songId!))];
    }

    /// <summary>
    /// Puts a song on the list, or takes it off. When a case is to be opened, one that is wished for already comes to the front.
    /// </summary>
    void Wish(SongDetails song)
    {
        string id = song.songId!;
        var former = wishes;
        bool isNew = !IsWished(id) || currentState == states.ClaimEdit && wishes[0] != id;
        wishes = [.. isNew ? [id] : Array.Empty<string>(), .. wishes.Where(each => each != id)];
        wishes = [.. wishes.Take(WhishlistPanelUI_BaseScreenUI.TotalWLSongs)];
        Fill();
        if (isNew && currentState == states.WishList) After(WishSeen, ShowWishlist);

        Constants.CallApi(new UpdateuserWishlistRequest { songId = id, isWishlist = isNew }, answer =>
        {
            if (answer.Succeeded) return;
            wishes = former;
            if (ActiveAndEnabled) Fill();
            Constants.ShowError(answer, null);
        });
    }

    void ShowWishlist()
    {
        if (currentState != states.WishList) return;
        // In this order, or the songs would be seen for sale for a moment.
        Open(SongTab.Wishes);
        ChangeTo(states.Normal);
    }
}
