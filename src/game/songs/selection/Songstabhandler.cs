using static Quillon.UniversalSongcard;

namespace Quillon;

/// <summary>
/// The page below the tabs: the chosen tab's sections, one below the other. Cards exist only for the lines in view, however many
/// songs there are.
/// </summary>
public sealed class Songstabhandler : Component
{
    const float TitleHeight = 88, SectionGap = 20;

    readonly Dictionary<string, Texture> covers = [];
    readonly List<(float Top, SongSections Section)> lists = [];

    /// <summary>By their places, so that a card that has been pressed stays when the songs are read anew.</summary>
    readonly Dictionary<(int List, int Line), Rowsongscontainer> rows = [];

    readonly Dictionary<bool, Stack<Rowsongscontainer>> spareRows = new() { [true] = [], [false] = [] };

    /// <summary>How many cards the spare lines have, and how large ones.</summary>
    readonly Dictionary<bool, (int, Vector2)> madeFor = [];

    readonly List<(Node Node, UITextLocalize Title, UITextLocalize Hint)> titles = [];
    readonly List<Swipehandler> carousels = [];

    ScrollView view = null!;
    Empty notFound = null!;
    SongSelectionActiveFilterComponent activeFilter = null!;
    List<SongSections> allsongSections = [];
    Dictionary<string, List<string>> eventSongs = [];
    Dictionary<string, NewSongDetails> offers = [];
    List<string> eventSongIds = [];
    string hint = "";

    /// <summary>Which song was at the top of the view when the page was scrolled so far.</summary>
    (float Risen, SongSections? Section, int Song) top;

    int cardsInLine;
    Vector2 cardSize;
    bool isOwn;

    /// <summary>A song that is not the player's can be wished for here, and not be bought.</summary>
    public bool IsForWishes;

    /// <summary>The uppermost card in view whose song can be had by now.</summary>
    public UniversalSongcard? FirstOnSale => rows.Values.OrderByDescending(row => row.Node.Rect.AnchoredPosition.Y)
        .SelectMany(row => row.Cards).FirstOrDefault(card => card is { Node.Active: true, IsWithinReach: true });

    Node Content => view.Content!;

    /// <summary>From the top of a line to that of the next.</summary>
    float Pitch => cardSize.Y + Rowsongscontainer.Gap;

    /// <param name="notFound">Stands behind the whole screen when the page is empty.</param>
    public static Songstabhandler AddTo(Node parent, string name, Empty notFound)
    {
        var node = parent.AddChild(name).Stretch();
        node.AsListWindow();
        var view = node.Add(new ScrollView { Content = node.AddChild("Content").Band(Anchor.Top, 0, 0) });
        Veil.AddTo(node, view);
        return node.Add(new Songstabhandler { view = view, notFound = notFound });
    }

    /// <summary>Has the page tell what was chosen in the menu, also when there is no such song.</summary>
    public void Follow(SongStoreFilterUIHandler menu) =>
        activeFilter = SongSelectionActiveFilterComponent.AddTo(Content, menu).Place(Anchor.TopRight, -Places.Margin, -10);

    /// <param name="sections">As the stored catalogue has them.</param>
    /// <param name="isOwn">The tab of the player's own songs.</param>
    public void Setsongsdata(List<SongSection> sections, bool isOwn)
    {
        if (isOwn != this.isOwn) ReleaseRows();
        this.isOwn = isOwn;

        offers = isOwn || IsForWishes ? [] : SongStoreManager.RunningOffers();
        eventSongs = EventSongs.Read();
        eventSongIds = [.. eventSongs.Values.SelectMany(songs => songs).Distinct()];
        List<SongItem> promoted = [.. sections.Where(section => section.isScrollSnap).SelectMany(section => section.songItem ?? [])];
        allsongSections = [];
        foreach (var section in sections)
        {
            allsongSections.Add(new SongSections(section, promoted));
            if (!section.isScrollSnap) promoted = [];
        }
    }

    /// <summary>Whether a way to sort leaves any song of the tab.</summary>
    public bool Has(string key) => allsongSections.Exists(section => section.Has(key, eventSongIds));

    /// <summary>Shows what the player wants to see of the tab.</summary>
    public void FilterSearch(string key, string search)
    {
        activeFilter.FilterName = key;
        hint = key != SongSections.Default ? ""
            : IsForWishes && !isOwn ? "ID_WISHLIST_CHOOSE"
            : isOwn ? "ID_SONGCOLLECTION_SELECTSONGTOPLAY" : "ID_SONGCOLLECTION_PURCHASESONGTOPLAY";
        foreach (var section in allsongSections) section.Choose(key, search, eventSongIds, withPromotions: !IsForWishes);
        FitCards();
        Updatepositions();
    }

    public void Resetcontentpanelposition() => view.ScrollToTop();

    /// <summary>Fills a card with a song. A cover that has been seen is there at once.</summary>
    public void Fill(UniversalSongcard card, SongItem song)
    {
        string id = song.songId!;
        string live = eventSongIds.Contains(id) ? eventSongs.First(each => each.Value.Contains(id)).Key : "";
        var offer = offers.GetValueOrDefault(id);
        var kind = song.owned ? Cardtype.songcollectionOwnedsongcard
            : IsForWishes || offer is not null ? Cardtype.songcollectionNewLockedsongcard : Cardtype.songStoreItemcard;
        card.Initializesongcard(offer ?? (SongDetails)song, kind, ImageResolutionType.SongCollectionAlbumArt, live,
            covers.GetValueOrDefault(id).OrNull(), cover => { if (cover != null) covers[id] = cover; }, song);
    }

    protected override void OnDisabled() => notFound.Node.Active = false;

    protected override void OnWake()
    {
        view.OnValueChanged.Add(_ => Checkallsongsections(anew: false));
        Node.Arranged(MakeAnew);
    }

    /// <summary>The lines have become longer or shorter. The song at the top of the view stays there.</summary>
    void MakeAnew()
    {
        if (allsongSections.Count == 0) return;
        float risen = Content.Rect.AnchoredPosition.Y;
        // As long as nobody scrolls it remains the same song, or the list would creep up with each change.
        if (risen != top.Risen)
        {
            var list = lists.LastOrDefault(each => each.Top <= risen);
            top = (risen, list.Section, (int)MathF.Round((risen - list.Top) / Pitch) * cardsInLine);
        }
        FitCards();
        Updatepositions();
        if (top.Risen <= 0 || lists.Find(each => each.Section == top.Section) is not { Section: not null } now) return;
        float wanted = now.Top + top.Song / cardsInLine * Pitch;
        top.Risen = Math.Clamp(wanted, 0, Math.Max(0, Content.Rect.Height - view.Node.Rect.Height));
        Content.Rect.AnchoredPosition = new(0, top.Risen);
    }

    /// <summary>In a landscape window a few songs are as large as it goes with all in view. More of them scroll.</summary>
    void FitCards()
    {
        int most = Rowsongscontainer.CardsIn(isOwn);
        (cardsInLine, cardSize) = (most, Rowsongscontainer.SizeOf(isOwn, most));
        float largest = 0;
        for (int cards = 1; Page.IsWide && cards <= most; cards++)
        {
            var size = Rowsongscontainer.SizeIn(new(Tiles.WidthOf(cards, Page.Room), HeightWith(cards)), isOwn);
            if (size.X * size.Y > largest) (largest, cardsInLine, cardSize) = (size.X * size.Y, cards, size);
        }

        if (madeFor.TryGetValue(isOwn, out var made) && made == (cardsInLine, cardSize)) return;
        madeFor[isOwn] = (cardsInLine, cardSize);
        ReleaseRows();
        while (spareRows[isOwn].TryPop(out var row)) row.Node.Destroy();
    }

    /// <summary>How high the cards may be for the page to show all songs, if so many stand in a line.</summary>
    float HeightWith(int cards)
    {
        int lines = 0;
        float spare = view.Node.Rect.Height - Places.Margin;
        foreach (var section in allsongSections.Where(section => section.Allsongs.Count > 0))
        {
            spare -= SectionGap;
            if (section.IsPromotional) spare -= Swipehandler.HeightOf(section.Allsongs.Count);
            else lines += LinesOf(section, cards);
            if (section is { IsPromotional: false, Title: not "" }) spare -= TitleHeight;
        }
        return lines == 0 ? 0 : spare / lines - Rowsongscontainer.Gap;
    }

    void Updatepositions()
    {
        float top = 0;
        int title = 0, carousel = 0;
        lists.Clear();
        foreach (var section in allsongSections.Where(section => section.Allsongs.Count > 0))
        {
            if (section.IsPromotional)
            {
                if (carousel == carousels.Count) carousels.Add(Swipehandler.AddTo(Content, this));
                carousels[carousel].Show(section.Allsongs);
                carousels[carousel].Band(Anchor.Top, -top, carousels[carousel].Node.Rect.Height);
                carousel++;
                top += Swipehandler.HeightOf(section.Allsongs.Count) + SectionGap;
                continue;
            }

            if (section.Title != "") ShowTitle(title++, section.Title, ref top);
            lists.Add((top, section));
            top += LinesOf(section, cardsInLine) * Pitch + SectionGap;
        }
        for (int i = 0; i < titles.Count; i++) titles[i].Node.Active = i < title;
        for (int i = 0; i < carousels.Count; i++) carousels[i].Node.Active = i < carousel;
        notFound.Node.Active = top == 0;

        float scrolled = Math.Clamp(Content.Rect.AnchoredPosition.Y, 0, Math.Max(0, top - view.Node.Rect.Height));
        Content.Band(Anchor.Top, scrolled, top);
        Checkallsongsections(anew: true);
    }

    /// <summary>Beside the first title stands what to do with the songs, unless it is told there which ones they are.</summary>
    void ShowTitle(int index, string text, ref float top)
    {
        if (index == titles.Count)
        {
            var line = Content.Row("Title", 32, Anchor.Left).Band(Anchor.Top, 0, TitleHeight, Places.Margin).Node;
            titles.Add((line, line.Words("Title", "", TextStyle.Heading.Sized(48).Left),
                line.Words("Hint", "", TextStyle.Small.Sized(34).Right).Sized(0, -1).Flex()));
        }
        var (node, title, remark) = titles[index];
        node.Band(Anchor.Top, -top, TitleHeight, Places.Margin);
        // The tab of the own songs is named as its only list. In a landscape window it stands right above that.
        bool isNamed = index > 0 || hint == "" || !isOwn || !Page.IsWide;
        title.Show(isNamed ? text : hint);
        remark.Show(isNamed && index == 0 ? hint : "");
        top += TitleHeight;
    }

    /// <summary>Gives songs to the lines that have come into view, and takes them from those that have left it.</summary>
    /// <param name="anew">The songs or their places have changed, also for the lines that stay.</param>
    void Checkallsongsections(bool anew)
    {
        // What is removed meanwhile does not disturb the dictionary.
        foreach (var (place, row) in rows)
        {
            if (place.List < lists.Count && IsInView(lists[place.List], place.Line)) continue;
            rows.Remove(place);
            Release(row);
        }

        foreach (var (i, list) in lists.Index())
        {
            int line = Math.Max(0, (int)((Content.Rect.AnchoredPosition.Y - list.Top) / Pitch));
            for (; IsInView(list, line); line++)
            {
                bool isThere = rows.TryGetValue((i, line), out var row);
                if (isThere && !anew) continue;
                if (!isThere) rows[(i, line)] = row = TakeRow();
                row!.Band(Anchor.Top, -list.Top - line * Pitch, row!.Node.Rect.Height, Places.Margin);
                row.Createsongcards(list.Section.Allsongs, line * cardsInLine, this);
            }
        }
    }

    bool IsInView((float Top, SongSections Section) list, int line)
    {
        float top = list.Top + line * Pitch - Content.Rect.AnchoredPosition.Y;
        return line < LinesOf(list.Section, cardsInLine) && top + Pitch > 0 && top < view.Node.Rect.Height;
    }

    Rowsongscontainer TakeRow()
    {
        var row = spareRows[isOwn].TryPop(out var spare) ? spare : Rowsongscontainer.AddTo(Content, isOwn, cardsInLine, cardSize);
        row.Node.Active = true;
        return row;
    }

    void Release(Rowsongscontainer row)
    {
        row.Node.Active = false;
        spareRows[isOwn].Push(row);
    }

    void ReleaseRows()
    {
        foreach (var row in rows.Values) Release(row);
        rows.Clear();
    }

    static int LinesOf(SongSections section, int cards) => (section.Allsongs.Count + cards - 1) / cards;
}
