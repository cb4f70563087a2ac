using Quillon.UI;

namespace Quillon;

/// <summary>
/// Shows promoted songs one at a time. A swipe brings the next or the one before, without end in both directions. On a page that
/// is wide enough for all of them, they stand side by side.
/// </summary>
public sealed class Swipehandler : CardScroll
{
    const float Height = 440, DotsHeight = 64;

    const float Width = 1000, Step = Width + Places.Margin;

    /// <summary>How much larger a single song is at most on a wide page.</summary>
    const float Largest = 1.55f;

    /// <summary>As many as a landscape page shows, and one more to either side for a swipe.</summary>
    const int Cards = 5, Middle = Cards / 2;

    /// <summary>Units that a swipe has to move the cards, and seconds in which the next one arrives.</summary>
    const float SwipeThreshold = 10, Lerpduration = 0.5f;

    PageDots allDotObjects = null!;

    /// <summary>From left to right; one stands in the middle.</summary>
    UniversalSongcard[] cards = [];

    List<SongItem> songs = [];
    Songstabhandler page = null!;
    int currentIndex, wayToGo;

    /// <summary>A single song needs no dots, nor do those that stand side by side.</summary>
    public static float HeightOf(int songs) => ScaleOf(songs) * Height + (songs > 1 && !AllFit(songs) ? DotsHeight : 12);

    public static Swipehandler AddTo(Node parent, Songstabhandler page)
    {
        var node = parent.AddChild("Promotions").Band(Anchor.Top, 0, Height);
        node.Add<PointerArea>();
        var content = node.AddChild("Content").Place(Anchor.Top, 0, 0, Width, Height);
        var carousel = node.Add(new Swipehandler { Content = content, Inertia = false, Ends = ScrollEnds.Free, page = page });
        carousel.cards = [.. Enumerable.Range(0, Cards).Select(_ =>
            UniversalSongcard.Tiled(content, "Promotion", TileSize.Wide, UniversalSongcard.cardcateogry.Promotionalcard))];
        foreach (var card in carousel.cards) card.Node.Add<CanvasGroup>();
        carousel.OnValueChanged.Add(_ => carousel.FadeNeighbours());
        carousel.allDotObjects = node.Dots("Dots").Band(Anchor.Bottom, -44, 20);
        return carousel;
    }

    public void Show(List<SongItem> promoted)
    {
        Settle();
        string? shown = songs.ElementAtOrDefault(currentIndex)?.songId;
        songs = promoted;
        currentIndex = Math.Max(0, songs.FindIndex(song => song.songId == shown));
        Setitempositions();
    }

    public override void OnPrepareDrag(PointerEvent pointer)
    {
        base.OnPrepareDrag(pointer);
        Settle();
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (!AllFit(songs.Count) || !IsDragging) base.OnDrag(pointer);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        bool isMine = IsDragging;
        base.OnEndDrag(pointer);
        float moved = Content!.Rect.AnchoredPosition.X;
        if (isMine) Swipenow(MathF.Abs(moved) > SwipeThreshold ? -Math.Sign(moved) : 0);
    }

    protected override void GoOn(int way)
    {
        if (!AllFit(songs.Count) && wayToGo == 0) Swipenow(way);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Settle();
        (songs, currentIndex) = ([], 0);
    }

    /// <param name="way">1 for the next song, −1 for the one before, 0 to go back to the present one.</param>
    void Swipenow(int way)
    {
        wayToGo = way;
        allDotObjects.Show(IndexAt(way), songs.Count);
        Content!.Rect.MoveTo(Axis.X, -way * Step, Lerpduration).Eased(Ease.OutQuad).OnComplete(Settle);
    }

    /// <summary>The card that has arrived is the one in the middle from now on, and the one that was left gets another song.</summary>
    void Settle()
    {
        if (Content == null) return;
        Tween.KillAll(Content);
        Content.Rect.AnchoredPosition = default;
        if (wayToGo == 0) return;
        currentIndex = IndexAt(wayToGo);
        cards = wayToGo > 0 ? [.. cards[1..], cards[0]] : [cards[^1], .. cards[..^1]];
        wayToGo = 0;
        Setitempositions();
    }

    void Setitempositions()
    {
        bool allFit = AllFit(songs.Count);
        float scale = ScaleOf(songs.Count);

        // They share the edges of the cards below.
        float room = Page.Room / scale, gap = Tiles.Gap / scale;
        float width = Page.IsWide && allFit ? Tiles.WidthOf(Math.Max(1, songs.Count), room, gap) : Width;
        allDotObjects.Node.Active = !allFit;
        Content!.LocalScale = new Vector3(scale);
        Node.Rect.Height = scale * Height;
        if (songs.Count == 0) return;
        allDotObjects.Show(currentIndex, songs.Count);
        foreach (var (i, card) in cards.Index())
        {
            int aside = i - Middle;
            card.Node.Active = allFit ? i < songs.Count : Math.Abs(aside) <= 1 + Reach;
            if (!card.Node.Active) continue;
            var song = songs[allFit ? i : IndexAt(aside)];
            if (card.Cachesongitem != song) page.Fill(card, song);
            card.Place(Anchor.Centre, allFit ? i * (width + gap) + (width - room) / 2 : aside * Step, 0, width, Height);
        }
        FadeNeighbours();
    }

    /// <summary>In a wide window they would be seen, and of two songs one would stand on both sides.</summary>
    void FadeNeighbours()
    {
        foreach (var (i, card) in cards.Index())
        {
            float aside = AllFit(songs.Count) ? 0 : Math.Max(0, Math.Abs(i - Middle + Content!.Rect.AnchoredPosition.X / Step) - Reach);
            var group = card.Node.Get<CanvasGroup>()!;
            (group.Alpha, group.BlocksPointer) = (1 - Math.Min(1, aside), aside < 0.5f);
        }
    }

    /// <summary>Whether all songs stand side by side, so that there is nothing to swipe.</summary>
    static bool AllFit(int songs) => songs <= 1 || Page.IsWide && Fitting(songs) > 0.95f;

    /// <summary>Few songs fill the page's line.</summary>
    static float ScaleOf(int songs) => Page.IsWide && AllFit(songs) ? Math.Min(Largest, Fitting(songs)) : 1;

    static float Fitting(int songs) => Page.Room / (Math.Max(1, songs) * Step - Places.Margin);

    /// <summary>How many are seen to either side of the middle: as many as have room, but none twice.</summary>
    static int Reach => Page.IsWide && Page.Room > 2.95f * Width ? 1 : 0;

    int IndexAt(int way) => songs.Count == 0 ? 0 : (currentIndex + way + 2 * songs.Count) % songs.Count;
}
