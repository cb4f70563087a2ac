using Quillon;

/// <summary>
/// The lobby's page: what stands at its head, the filters, and the songs, of which only those in sight have a card. The filters
/// stop under the top bar while the songs go on.
/// </summary>
public sealed class CustomRecyclableScroll : Component, IListSource, IBeginDrag
{
    /// <summary>From the page's top edge: where the filters stand, where they stop, and where the songs then vanish.</summary>
    const float StopY = 4, EdgeY = 92;

    const float FiltersHeight = 72, HeadHeight = 1302, Glide = 0.5f;

    /// <summary>What the top bar leaves free beside the stage, where the filters stay.</summary>
    const float ListTop = 186;

    public RecycledList scrollRect = null!;

    /// <summary>Takes what scrolls with the songs but stands above them.</summary>
    public Node Head = null!;

    /// <summary>Where the head stands in a landscape window: left of the list, and as large as it goes.</summary>
    Node stage = null!;

    /// <summary>The stage's width, or 0 on the page of a portrait window. The list beside it is as wide as such a page.</summary>
    public static float StageWidth => Page.IsWide ? Page.Area.Width - Screen.Width : 0;

    static float FiltersY => Page.IsWide ? StopY : 1201;

    /// <summary>The line of the filters.</summary>
    public Node languageScroller = null!;

    readonly Dictionary<string, float> sectionPostions = [];
    float top;
    Node viewport = null!, frame = null!;
    List<SongCardModel> songs = [];
    List<SongItem> ownSongs = [];
    bool offersImport;
    string section = "";

    /// <summary>Whether the filters have stopped.</summary>
    public bool ContentShifted { get; private set; }

    int FirstOfCatalogue => ownSongs.Count + (offersImport ? 1 : 0);

    /// <summary>How far the page is scrolled up.</summary>
    float Risen => scrollRect.Content!.Rect.AnchoredPosition.Y;

    /// <param name="parent">The screen.</param>
    /// <param name="top">What the top bar leaves free.</param>
    public static CustomRecyclableScroll AddTo(Node parent, float top)
    {
        var node = parent.AddChild("Songs").Stretch(top: top);

        // The edge at which the songs vanish moves, but what is scrolled must not move with it.
        var viewport = node.AddChild("Window").Stretch();
        ListWindow.AddTo(node, viewport);
        var frame = viewport.AddChild("Frame").Stretch();
        var content = frame.AddChild("Content").Band(Anchor.Top, 0, 0);
        var list = node.Add(new RecycledList
        {
            Content = content,
            CellTemplate = LobbyRow.AddTo(frame).Hidden().Node,
            Spacing = new Vector2(20),
            Padding = new Insets(Places.Margin, HeadHeight, Places.Margin, Places.Margin),
        });
        Veil.AddTo(viewport, list);
        return node.Add(new CustomRecyclableScroll
        {
            scrollRect = list,
            viewport = viewport,
            frame = frame,
            Head = content.AddChild("Head").Band(Anchor.Top, 0, HeadHeight),
            languageScroller = node.AddChild("Filters").Band(Anchor.Top, 0, FiltersHeight),
            stage = parent.AddChild("Stage").Stretch(),
            top = top,
        });
    }

    /// <summary>Shows the songs of a filter, at the place where the player has left them.</summary>
    public void SetData(List<SongCardModel> list, string key)
    {
        if (section != "") sectionPostions[section] = Risen;
        (songs, bool isOther, section) = (list, section != "" && section != key, key);
        scrollRect.Reload();
        if (!isOther) return;

        float start = Math.Min(Risen, FiltersY - StopY);
        ScrollTo(Math.Max(start, sectionPostions.GetValueOrDefault(key)), from: start);
    }

    /// <summary>
    /// The rows before those of the catalogue, from the next <see cref="SetData"/> on: the way to the player's music files, and the
    /// songs that he has made of them.
    /// </summary>
    public void SetCustomSongData(List<SongItem> own, bool withImport) => (ownSongs, offersImport) = (own, withImport);

    public void ScrolltoTop() => ScrollTo(0, from: Risen);

    /// <summary>Fills the cards in sight anew.</summary>
    public void Refresh() => scrollRect.Reload();

    public int GetItemCount() => FirstOfCatalogue + songs.Count;

    public void SetCell(Node cell, int index)
    {
        var row = cell.Get<LobbyRow>()!;
        if (index >= FirstOfCatalogue) row.Show(songs[index - FirstOfCatalogue], index - FirstOfCatalogue);
        else if (offersImport && index == 0) row.ShowOffer();
        else row.Show(ownSongs[index - (offersImport ? 1 : 0)]);
    }

    public void OnBeginDrag(PointerEvent pointer) => Tween.KillAll(this);

    protected override void OnWake()
    {
        Node.Arranged(Arrange);
        scrollRect.Initialize(this);
        scrollRect.OnValueChanged.Add(_ => PlaceFilters());
    }

    /// <summary>In a landscape window the head is a stage, and the songs stand beside it from top to bottom.</summary>
    void Arrange()
    {
        Node.Stretch(left: StageWidth, top: Page.IsWide ? ListTop : top);
        scrollRect.Padding = scrollRect.Padding with { Top = Page.IsWide ? EdgeY + 16 : HeadHeight };
        Head.SetParent(Page.IsWide ? stage : scrollRect.Content!);
        if (Page.IsWide) Head.Place(Anchor.TopLeft, 0, 0, StageWidth, Screen.Height);
        else Head.Band(Anchor.Top, 0, HeadHeight);
        viewport.Stretch();
        frame.Stretch();
        ContentShifted = false;
        scrollRect.Reload();
        PlaceFilters();
    }

    void ScrollTo(float place, float from)
    {
        Tween.KillAll(this);
        scrollRect.StopMoving();
        var content = scrollRect.Content!.Rect;
        Tween.Between(this, from, place, Glide, risen => content.AnchoredPosition = new Vector2(0, risen)).Eased(Ease.OutQuad);
    }

    void PlaceFilters()
    {
        languageScroller.Rect.AnchoredPosition = new Vector2(0, -Math.Max(StopY, FiltersY - Risen));
        bool stops = Page.IsWide || Risen > FiltersY - StopY;
        if (stops == ContentShifted) return;
        ContentShifted = stops;
        viewport.Stretch(top: stops ? EdgeY : 0);
        frame.Stretch(top: stops ? -EdgeY : 0);
    }
}
