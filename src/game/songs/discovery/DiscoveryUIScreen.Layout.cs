/*
 * Builds the discovery screen's nodes and keeps the references that the screen's other half works
 * with. The order of the children decides what covers what: the empty-result notice comes first,
 * then head and search field, then the page with waiting covers, rows and failure notice, and last
 * the side panels. The two panels are made before the search panel, which needs the artist panel
 * to open a found artist. Search results lie within the same page as the rows, so both move when
 * Arrange shifts its top.
 */
using Quillon;

public sealed partial class DiscoveryUIScreen
{
    /// <summary>
    /// The rows begin where the field ends: 304 + 100 = 404. Changing one of the first two means
    /// changing RowsTop too.
    /// </summary>
    const float SearchTop = 304, SearchHeight = 100, RowsTop = 404, RowSpacing = 40;

    TextInput searchInput = null!;
    Image searchIcon = null!;
    Button clear = null!, endSearch = null!;
    ScrollView menuGroupConatainer = null!;
    DiscoverySearchPannel searchPannel = null!;
    SeeAllPanel seeAllPanel = null!;
    ArtistPanel artistPanel = null!;

    /// <summary>Plum covers where the rows will come, and what stands there when they don't.</summary>
    Node waiting = null!;

    Node page = null!;

    Empty failure = null!;

    public override void Build()
    {
        Node.Backdrop();
        var noResult = Node.NoSuchSong(() => searchInput.Text = "");
        Node.ScreenHead("Head", "ID_TAB_DISCOVER", belowTopBar: true).BackButton("BackBtn").UnlessBesideTabs();
        searchInput = Node.Field("Search", "ID_SEARCH", limit: 40, icon: "magnifying-glass")
            .Band(Anchor.Top, -SearchTop, SearchHeight, Places.Margin);
        // Arrange places the field again for the window's shape, so the band given above holds
        // only for a window that isn't wide.
        Node.Arranged(Arrange);
        searchIcon = searchInput.Node.Find("Icon")!.Get<Image>()!;
        // The arrow lies over the left end of the field, where DiscoverySearch shows an arrow icon
        // during a search. Its name leads the press to BackPressHandling.
        endSearch = searchInput.Node.AddChild("BackBtn").Place(Anchor.Left, 0, 0, 108, SearchHeight).Pressable().Hidden();
        clear = searchInput.Node.RoundButton("ClearBtn", "x", 72).Place(Anchor.Right, -14).Hidden();

        page = Node.AddChild("Page").Stretch(top: RowsTop);
        waiting = BuildWaiting(page);
        menuGroupConatainer = page.ScrollList("Rows", RowSpacing);
        // The rows come over some frames. Enlarged, the first would shrink with each one, away from under the pointer.
        menuGroupConatainer.Node.Get<Enlarged>()!.Enabled = false;
        menuGroupConatainer.Content!.Get<ColumnLayout>()!.Padding =
            new Insets(Places.Margin, 32, Places.Margin, Places.Margin);
        failure = page.Empty("Failure", "wifi-slash", "ID_POP_NETWORKERRORDES1", "ID_RETRY").Hidden();

        // Above the search, since its artists open them too.
        var panels = Node.AddChild("Panels").Stretch();
        artistPanel = ArtistPanel.AddTo(panels);
        seeAllPanel = SeeAllPanel.AddTo(panels, artistPanel);
        searchPannel = DiscoverySearchPannel.AddTo(page, artistPanel, noResult).Hidden();
    }

    /// <summary>In a landscape window the field has room between title and top bar, and the rows begin there.</summary>
    void Arrange()
    {
        const float TitleWidth = 620, Line = Heads.BelowTopBar - 22;
        // In a wide window the page starts at 404 - 110 = 294, because the field has left the
        // space above it.
        page.Stretch(top: Page.IsWide ? RowsTop - 110 : RowsTop);
        if (Page.IsWide)
        {
            float width = Math.Min(1000, Page.Room - TitleWidth - Screen.Width);
            searchInput.Place(Anchor.TopLeft, Places.Margin + TitleWidth, -Line, width, SearchHeight);
        }
        else searchInput.Band(Anchor.Top, -SearchTop, SearchHeight, Places.Margin);
    }

    static Node BuildWaiting(Node page)
    {
        const int Rows = 3, Covers = 4;
        const float Size = 261;
        var column = page.Column("Waiting", RowSpacing).Node;
        for (int i = 0; i < Rows; i++)
        {
            // The height of 409 holds the title bar, the covers from 116 to 377, and 32 below
            // them.
            var row = column.AddChild("Row").Prefer(height: Size + 148);
            row.Box("Title", Palette.Plum.WithAlpha(0.6f), Picture.Round).Place(Anchor.TopLeft, Places.Margin, -46, 260, 40);
            for (int j = 0; j < Covers; j++)
            {
                // Covers stand 285 apart (261 + 24), so the four begin at 0, 285, 570 and 855 from
                // the margin.
                row.Box("Cover", Palette.Plum.WithAlpha(0.6f), 62)
                    .Place(Anchor.TopLeft, Places.Margin + j * (Size + 24), -116, Size, Size);
            }
        }
        return column;
    }
}
