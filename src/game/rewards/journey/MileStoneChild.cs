using ProductReward;

namespace Quillon;

/// <summary>
/// The card beside a level: what it takes to get there, what it brings, and its songs. A few cards serve all levels.
/// </summary>
public sealed class MileStoneChild : Component
{
    const float Width = 374, Above = 92, Side = 32, LineHeight = 64, SongsHeight = 100;

    /// <summary>In a landscape window there is room for the level's song.</summary>
    public const float WideWidth = 756;

    /// <summary>What its cover takes there, and how far the card reaches beyond the level's disc.</summary>
    const float CoverSize = 404, Onwards = 49;

    static readonly Color WideGround = Color.Hex(0x6A3FE0, 0.36f);

    /// <summary>Leads to the songs of the level that the card shows now.</summary>
    public Button showSongsBtn = null!;

    public JourneyDetails? Level { get; private set; }

    Pill starCount = null!;
    Node milestoneCompleted = null!;
    UITextLocalize features = null!;
    RowLayout gifts = null!;
    RawImage cover = null!;

    public static MileStoneChild AddTo(Node screen, string name)
    {
        var node = screen.Plate(name).Place(Anchor.Centre, 0, 0, Width, 220).Node;
        var tick = node.Box("Completed", Palette.Mint, Picture.Round).Place(Anchor.TopRight, -Side, -30, 44, 44).Node;
        tick.Icon("Icon", "check", 26, Palette.Night);
        var count = TextStyle.Number.Sized(32).Wrapped with { LineSpacing = 1.1f };
        var songs = node.CandyButton("ShowSongs", Candy.Violet, "", "music-note", count)
            .Place(Anchor.BottomLeft, Side, 24, Width - 2 * Side, SongsHeight);
        return node.Add(new MileStoneChild
        {
            starCount = node.Pill("Stars", "star", Palette.Gold, "", 62).Place(Anchor.TopLeft, Side, -24),
            milestoneCompleted = tick,
            cover = node.Art("Cover", 44),
            features = node.Words("Features", "", TextStyle.Name.Sized(42).Left).Band(Anchor.Top, -98, 56, Side),
            gifts = node.Row("Gifts", 28, Anchor.Left),
            showSongsBtn = songs,
        }).Hidden();
    }

    public void SetData(MilestoneUI milestone)
    {
        Level = milestone.MileStoneDetails;
        int songs = Level.songs?.Count ?? 0;
        var given = JourneyState.GiftsOf(Level);
        starCount.Label.SetNumber(Level.countForLevelUp);
        features.Show(Level.features);
        features.Node.Active = Level.features != "";
        Constants.DestroyAllChildren(gifts.Node, immediately: true);
        foreach (var gift in given) gifts.Node.Gift(gift, Page.IsWide ? 50 : 56);
        showSongsBtn.Interactable = songs > 0;
        showSongsBtn.Show(JourneyState.SongsText(songs), songs);

        Node.SetParent(milestone.Node.Parent);
        Node.Get<Shape>()!.Color = Page.IsWide ? WideGround : Palette.LightGlass;
        cover.Node.Active = features.Node.Get<Label>()!.Wrap = Page.IsWide;
        Node.LocalAngles = new Vector3(0, 0, Page.IsWide ? 90 : 0);
        if (Page.IsWide) Widen(milestone, given);
        else Place(milestone, given.Count > 0);
        Node.Active = true;
    }

    /// <summary>Beside the level.</summary>
    void Place(MilestoneUI milestone, bool hasGifts)
    {
        float words = features.Node.Active ? LineHeight : 0;
        float height = 136 + words + (hasGifts ? LineHeight : 0) + SongsHeight;
        Node.Place(Anchor.BottomLeft, Places.Margin, milestone.Place + Above - height, Width, height);
        starCount.Place(Anchor.TopLeft, Side, -24);
        features.Band(Anchor.Top, -98, 56, Side);
        gifts.Band(Anchor.Top, -98 - words, 56, Side);
        PlaceButton(Anchor.BottomLeft, Side, 24, Width - 2 * Side);
    }

    /// <summary>In a landscape window above the way to the level, as long as that, with the cover of its song.</summary>
    void Widen(MilestoneUI milestone, List<RewardProductInfo> given)
    {
        const float Left = 2 * Side + CoverSize, Height = 2 * Side + CoverSize;
        float along = milestone.Place + (MilestoneUI.Size - WideWidth) / 2 + Onwards, above = MilestoneUI.Size / 2 + 44 + Height / 2;
        Node.Rect.Set(new(0.5f, 0), new(0.5f, 0), new(0.5f), new(-above, along), new(WideWidth, Height));
        cover.Place(Anchor.TopLeft, Side, -Side, CoverSize, CoverSize);
        starCount.Place(Anchor.TopLeft, Left, -Side);
        features.Stretch(Left, Side + 78, Side, Side + SongsHeight + 100);
        gifts.Stretch(Left, Height - Side - SongsHeight - 84, Side, Side + SongsHeight + 24);
        PlaceButton(Anchor.BottomRight, -Side, Side, WideWidth - Left - Side);

        var level = Level;
        if (Level!.songs?.FirstOrDefault() is { } first && SongSelectionUIScreen.GetSongBySongID(first.songId!) is { } song)
        {
            cover.FetchCover(song, ImageResolutionType.DefaultCardArt, isWanted: () => Level == level);
            if (!features.Node.Active) features.ShowTitleOf(song);
            features.Node.Active = true;
        }
        else if (given.Count > 0) given[0].ShowPicture(cover, isWanted: () => Level == level);
    }

    void PlaceButton(Anchor anchor, float x, float y, float width)
    {
        var body = showSongsBtn.Place(anchor, x, y, width, SongsHeight).Node.Get<ButtonBody>()!;

        // Beside the song's cover it needs no note.
        body.Icon!.Node.Active = !Page.IsWide;
        body.Caption!.Sized(width - (Page.IsWide ? 44 : 102), SongsHeight - ButtonBody.FootHeight);
        ColourButton();
    }

    /// <summary>There is nothing to buy before the level is reached. So large, the button would promise it.</summary>
    void ColourButton() =>
        showSongsBtn.Node.Get<ButtonBody>()!.Candy = Page.IsWide && !milestoneCompleted.Active ? Candy.Glass : Candy.Violet;

    public void UpdateProgressBar(bool isReached)
    {
        milestoneCompleted.Active = isReached;
        ColourButton();
    }
}
