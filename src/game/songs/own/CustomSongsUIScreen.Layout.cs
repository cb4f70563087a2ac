/*
 * Builds the screen on which the player picks a music file to make a song of: a head, a hint, a
 * search field, the long list and the panel that asks before an import. Build runs through the
 * screen from top to bottom and leaves the panel to BuildImportPanel. What changes later is kept
 * in fields; here it gets only its place and first look.
 */
using Quillon;
using Quillon.UI;

public sealed partial class CustomSongsUIScreen
{
    /// <summary>
    /// PageTop follows from the search field, which ends at 226 + 112 = 338, and leaves a gap of
    /// 28. Move them together.
    /// </summary>
    const float CoverSize = 300, PageTop = 366, AboveInstrument = 120;

    RecycledList list = null!;
    TextInput search = null!;
    Button clear = null!;

    /// <summary>While the folders are searched, and when there is nothing in them.</summary>
    Empty scanning = null!, nothing = null!;

    SelfClosingDialog importPanel = null!;
    RawImage cover = null!;
    UITextLocalize songName = null!, artist = null!;

    /// <summary>Either the question, or how far the import is.</summary>
    Button continueImport = null!;
    ImportStrip importSlider = null!;
    UITextLocalize importStep = null!;

    public override void Build()
    {
        LoadInstrumentUI.AddTo(Node);
        nothing = Node.Empty("NoSongs", "music-notes", "ID_OWN_NOSONGS", "ID_OWN_OPENFOLDER").Hidden();
        Node.ScreenHead("Head", "ID_OWN_TITLE").HeadButton("CloseBtn", "x");
        // These are the limits by which AudioPicker sorts files out, so the hint tells why a file
        // may be missing.
        Node.Words("Hint", "ID_OWN_HINT", TextStyle.Small.Sized(34).Left,
                Clock(Constants.minCustomLength), Clock(Constants.maxCustomLength))
            .Band(Anchor.Top, -152, 52, Places.Margin);

        search = Node.Field("Search", "ID_SEARCH", icon: "magnifying-glass")
            .Place(Anchor.TopLeft, Places.Margin, -226, Screen.Width - 2 * Places.Margin, 112);
        clear = search.Node.RoundButton("ClearBtn", "x", 72).Place(Anchor.Right, -20).Hidden();

        var page = Node.AddChild("Page").Stretch(top: PageTop);
        // Rows are used again for other files, so this only makes an empty one; SetCardPreview
        // fills it.
        list = page.LongList("Files", view => CustomSongCollectionSongCard.AddTo(view, "File"), spacing: 20);
        list.Padding = new Insets(Places.Margin, 0, Places.Margin, Places.Margin);

        // Mostly for a moment, in which no other picture should flash up.
        scanning = page.Empty("Scanning", "vinyl-record", "ID_OWN_SCANNING");
        // Placed at each arrangement, as the height must be known. On a wide page it is centred on
        // the whole screen: with heights of 1080 and 400 the offset is 366 - 340 = 26 upwards,
        // which puts its top at 340.
        scanning.Node.Arranged(() => scanning.Place(Anchor.Top, 0,
            Page.IsWide ? PageTop - (Screen.Height - scanning.Node.Rect.Height) / 2 : -AboveInstrument));

        BuildImportPanel();
    }

    void BuildImportPanel()
    {
        importPanel = SelfClosingDialog.OnCard(Node, "ImportPanel");
        var card = importPanel.Card;
        cover = card.Art("Cover", 68).Place(Anchor.Top, 0, 0, CoverSize, CoverSize).OnTheRim();
        songName = card.Words("Name", "", TextStyle.Heading.Wrapped with { LineSpacing = 1.1f });
        artist = card.Words("Artist", "", TextStyle.Body.Sized(38));
        // Strip, step and button share the column and none is hidden here, so whoever opens the
        // panel must choose which of them show.
        importSlider = ImportStrip.AddTo(card, "Strip");
        importStep = card.Words("Step", "", TextStyle.Body);
        continueImport = card.PrimaryButton("ContinueImport", "ID_OWN_IMPORT", "plus").Sized(-1, 168);
    }

    /// <summary>
    /// Minutes and seconds only: 90 gives 1:30. Whole hours would be dropped, so the limits have to
    /// stay below one.
    /// </summary>
    static string Clock(float seconds) => $"{TimeSpan.FromSeconds(seconds):m\\:ss}";
}
