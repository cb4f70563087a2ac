/*
 * Lays out the song selection screen: a strip of balances, a head, a line of tabs and buttons, and
 * below them the song page and the wishlist, of which SetSongs shows one at a time. Build fills
 * the fields that the rest of the class works with, so instance code that uses them must run after
 * it. The wishlist, the spinner and the search head start out hidden.
 */
namespace Quillon;

public sealed partial class SongSelectionUIScreen
{
    /// <summary>
    /// The line of tabs reaches from 304 to 376, which leaves 24 above the page.
    /// </summary>
    const float TabsTop = 304, TabHeight = 72, PageTop = 400;

    TabStrip tabs = null!;
    Songstabhandler page = null!;
    WhishlistPanelUI_BaseScreenUI wishlist = null!;
    SongStoreFilterUIHandler dropdown = null!;
    Image waiting = null!;

    /// <summary>Title, slots and magnifier, or in their place the field.</summary>
    Node titleHead = null!, searchHead = null!;

    TextInput searchbar = null!;
    Button filterbtn = null!, magnifierIcon = null!, boxes = null!;

    /// <summary>How many more songs the player can get.</summary>
    Pill slots = null!;

    public override void Build()
    {
        Node.Backdrop();
        page = Songstabhandler.AddTo(Node, "Page", Node.NoSuchSong(SearchCloseAnim)).Stretch(top: PageTop);
        wishlist = WhishlistPanelUI_BaseScreenUI.AddTo(Node, AddWishlistSongOnClick).Stretch(top: PageTop + 16).Hidden();
        waiting = Node.Spinner("Waiting").Hidden();
        BuildStrip();
        BuildHead();

        var line = Node.AddChild("Line").Band(Anchor.Top, -TabsTop, TabHeight);
        // No chips yet: PopulateAllsongTabbuttons adds them from the catalogue. The 228 kept free
        // on the right take both round buttons, 72 + 16 + 72 = 160, and the margin.
        tabs = line.Chips("Tabs").Stretch(right: 228);
        boxes = line.RoundButton("BoxesBtn", "treasure-chest", TabHeight).Place(Anchor.Right, -Places.Margin - TabHeight - 16);
        filterbtn = line.RoundButton("FilterButton", "sliders-horizontal", TabHeight).Place(Anchor.Right, -Places.Margin);

        dropdown = SongStoreFilterUIHandler.AddTo(Node, PageTop - 8);
        // Comes last because it needs the dropdown, which is made after the page.
        page.Follow(dropdown);
    }

    /// <summary>The balances that count here: songs cost coins as well.</summary>
    void BuildStrip()
    {
        TopLine.AddTo(Node, "Strip", left: line =>
        {
            var portrait = line.Portrait("ProfileBtn", TopLine.Height);
            portrait.Node.PivotAt(Anchor.Centre).Pressable();
            OwnPortrait.AddTo(portrait);
        }, right: balances =>
        {
            Pressed(balances.Balance("CoinBase", EconomyType.COINS));
            Pressed(balances.Balance("DiamondCurrencyBG", EconomyType.DIAMONDS));
            balances.RoundButton("OptionsButton", "gear", 76);
        });
    }

    void BuildHead()
    {
        var head = Node.ScreenHead("Head", "ID_TAB_SONGS", belowTopBar: true);
        head.BackButton("BackBtn").UnlessBesideTabs();
        slots = Pressed(head.Balance("SongSlotScrollPanel", EconomyType.SONGSLOT));
        magnifierIcon = head.HeadButton("SearchIconHolder", "magnifying-glass");
        titleHead = head.Node;

        searchHead = Node.Row("SearchHead", 22, Anchor.Left).Band(Anchor.Top, -180, 112, Places.Margin).Node;
        searchHead.BesideTopBar();
        searchHead.RoundButton("BackBtn", "arrow-left", 76);
        searchbar = searchHead.Field("Search", "ID_SEARCH", limit: 40);
        // On a wide page the field stops at 1000: a row of 1500 gives 1000, one of 900 gives 800.
        // The 100 taken off leave room for the back button.
        searchHead.Arranged(
            upright: () => searchbar.Node.Prefer(height: 100).Flex(),
            wide: () => searchbar.Node.Prefer(Math.Min(1000, searchHead.Rect.Width - 100), 100).Flex(0));
        searchbar.Node.RoundButton("CloseSeachIconHolder", "x", 72).Place(Anchor.Right, -16);
        searchHead.Active = false;
    }

    /// <summary>
    /// Hands back the same pill, so that a balance can be made pressable where it is created.
    /// </summary>
    static Pill Pressed(Pill pill)
    {
        pill.Node.PivotAt(Anchor.Centre).Pressable();
        return pill;
    }
}
