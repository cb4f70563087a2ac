using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

// The stored catalogue as tabs, and the songs of the chosen one.
public sealed partial class SongSelectionUIScreen
{
    /// <summary>The tab to open with the next visit, if not the first with songs.</summary>
    static string? initialtab;

    const string SeenSongsKey = "SeenSongs";

    Dictionary<string, List<SongSection>> Allsongtabsdata = [];
    string currentTabname = "", previousTabname = "";

    /// <summary>Tells one state of the tabs from another.</summary>
    int shownTabs;

    /// <summary>The catalogue is asked for once in a visit: an answer without tabs would else be asked for again for ever.</summary>
    bool hasAsked;

    /// <summary>Opens the screen, when it shows next, with the songs to get.</summary>
    public static void EnableAllSongsTab() => initialtab = Constants.AllSongs;

    void Getsongstabresopnse()
    {
        (currentTabname, previousTabname, hasAsked) = ("", "", false);
        Fill();
    }

    /// <summary>Shows the catalogue as it is stored now, in the tab, order and place where the player is.</summary>
    void Fill()
    {
        var state = UserStates.Read<SongsCollectionState>();
        shownTabs = TabsOf(state);
        var catalogue = state.GetSongsCollectionResponse();
        waiting.Node.Active = catalogue.tabOrder is not { Count: > 0 };
        if (catalogue.tabOrder is not { Count: > 0 } order)
        {
            Sendsongstabrequest();
            return;
        }

        Getownedsongstabname(catalogue);
        ShowOffers(catalogue);
        ArrangeOwnSongs(catalogue);
        Allsongtabsdata = order.Values.Distinct().Where(catalogue.songs!.ContainsKey)
            .ToDictionary(tab => tab, tab => catalogue.songs![tab]);
        PopulateAllsongTabbuttons();
        if (currentTabname != "" && IsShown(currentTabname))
        {
            SetSongs();
            return;
        }
        if (IsSongTourDue) EnableAllSongsTab();
        string? wanted = initialtab is { } asked && HasSongs(asked) ? asked : Allsongtabsdata.Keys.FirstOrDefault(HasSongs);
        initialtab = null;
        Open(wanted ?? ownedsongstabname);
    }

    void Sendsongstabrequest()
    {
        if (hasAsked || !NetworkUtils.IsConnected) return;
        hasAsked = true;
        APIManager.instance.SendSongCollectionRequest();
    }

    void FetchOffers() => SongStoreManager.SendSongStoreDataRequest(() =>
    {
        if (ActiveAndEnabled) Fill();
    });

    /// <summary>Songs that are cheaper for a while have that price in every tab.</summary>
    static void ShowOffers(SongsCollectionResponse catalogue)
    {
        var offers = SongStoreManager.RunningOffers();
        foreach (var song in GetCompleteSongList(catalogue))
        {
            if (!song.owned && offers.TryGetValue(song.songId!, out var offer))
                song.productInfo = SongStoreManager.ProductOf(offer);
        }
    }

    /// <summary>The player's songs stand by what he has achieved.</summary>
    static void ArrangeOwnSongs(SongsCollectionResponse catalogue)
    {
        if (catalogue.songs!.GetValueOrDefault(ownedsongstabname) is [{ songItem: { } own } section, ..])
            section.songItem = [.. own.Order(new SongDataSort())];
    }

    void PopulateAllsongTabbuttons()
    {
        foreach (string tab in Allsongtabsdata.Keys)
            if (!tabs.Tabs.Exists(each => each.Button.Node.Name == tab)) tabs.Chip(tab, $"ID_SONGTABNAME_{tab.ToUpperInvariant()}");
        foreach (var tab in tabs.Tabs) tab.Button.Node.Active = IsShown(tab.Button.Node.Name);
        MarkNewSongs();
    }

    /// <summary>A dot stands on the tab of the songs to get, until the player has seen those that his level has opened.</summary>
    void MarkNewSongs()
    {
        if (tabs.Tabs.Find(each => each.Button.Node.Name == Constants.AllSongs)?.Button.Node is not { } tab) return;
        var open = (Allsongtabsdata.GetValueOrDefault(Constants.AllSongs) ?? []).SelectMany(section => section.songItem ?? [])
            .Where(CheckSongUnlock).Select(song => song.songId!);
        string[] seen = Prefs.GetText(SeenSongsKey).Split(',');
        bool hasNew = open.Except(seen).Any(), isOpen = currentTabname == Constants.AllSongs;
        if (hasNew && isOpen) Prefs.SetText(SeenSongsKey, string.Join(',', open.Union(seen)));
        var dot = tab.Find("New")?.Get<Count>() ?? tab.Count("New").Place(Anchor.TopRight);
        dot.Node.IgnoreLayout();
        dot.ShowDot(hasNew && !isOpen);
    }

    void Open(string tab)
    {
        int index = tabs.Tabs.FindIndex(each => each.Button.Node.Name == tab);
        if (index < 0 || !IsShown(tab)) return;
        tabs.Show(index);
        Switchsongstabs(index, reports: false);
    }

    /// <param name="reports">The player has pressed the tab, which tutorials and the click sound wait for.</param>
    void Switchsongstabs(int index, bool reports)
    {
        // The first tab of a visit comes with the whole screen.
        if (previousTabname != "") Afterimage.Show();

        // Only the wishes' own buttons lead to the choice, and any tab leads out of it.
        if (reports && page.IsForWishes) ChangeTo(states.Normal);
        var button = tabs.Tabs[index].Button.Node;
        currentTabname = button.Name;
        dropdown.CheckFilterOptionslist(SongSections.Default);
        SearchCloseAnim();
        MarkNewSongs();
        SetSongs();
        page.Resetcontentpanelposition();
        if (reports) Utils.EventAsync(new UIEvent(0, button.Name, button.Position));
        if (currentTabname == SongTab.Wishes) CallUserWishList();
        if (previousTabname == currentTabname) return;
        previousTabname = currentTabname;
        Constants.CallApi(new UserSessionRequest(currentTabname));
        CallForTours();
    }

    void SetSongs()
    {
        bool isWishlist = currentTabname == SongTab.Wishes;
        wishlist.Node.Active = isWishlist;
        page.Node.Active = filterbtn.Interactable = magnifierIcon.Interactable = !isWishlist;
        if (isWishlist)
        {
            wishlist.Show(Wished());
            return;
        }
        page.Setsongsdata(Allsongtabsdata.GetValueOrDefault(currentTabname) ?? [], currentTabname == ownedsongstabname);
        foreach (string key in SongSections.filteroptionlist)
            dropdown.EnableSortOption(key, key == SongSections.Default || page.Has(key));

        // The last song of the chosen kind may have gone to another tab.
        if (!page.Has(dropdown.FilteredOption)) dropdown.CheckFilterOptionslist(SongSections.Default);
        ShowSongs(fromTop: false);
    }

    void ShowSongs(bool fromTop)
    {
        // What a search finds has an order of its own.
        filterbtn.Interactable = page.Node.Active && searchbar.Text == "";
        page.FilterSearch(dropdown.FilteredOption, searchbar.Text);
        if (fromTop) page.Resetcontentpanelposition();
    }

    /// <summary>A purchase, a reward or an answer of the server has moved songs from one tab to another.</summary>
    void OnSaved(UserStateUpdatedHandle message)
    {
        if (TabsOf(UserStates.Read<SongsCollectionState>()) != shownTabs) Fill();
    }

    /// <summary>With the day, the songs that are cheaper have changed too.</summary>
    void OnPrices(SongPricesEvent message)
    {
        Fill();
        FetchOffers();
    }

    /// <summary>The own tab shows also when it is empty, and the wishes as long as there is a song to wish for.</summary>
    bool IsShown(string tab) => tab == ownedsongstabname || HasSongs(tab == SongTab.Wishes ? Constants.AllSongs : tab);

    bool HasSongs(string tab) => Allsongtabsdata.GetValueOrDefault(tab)?.Exists(section => section.songItem is [_, ..]) == true;

    static int TabsOf(SongsCollectionState state)
    {
        var hash = new HashCode();
        foreach (string id in state.songsSections.Values.SelectMany(tab => tab ?? []).SelectMany(section => section?.songIds ?? [""]))
            hash.Add(id);
        return hash.ToHashCode();
    }
}
