using ProductReward;

namespace Quillon;

/// <summary>
/// The card beside a level: what it takes to get there, what it brings, and its songs. A few cards serve all levels.
/// </summary>
public sealed class MileStoneChild : Component
{
    const float Width = 374, Above = 92, Side = 32, LineHeight = 64, SongsHeight = 100, Slimmer = 0.9f;

    /// <summary>Leads to the songs of the level that the card shows now.</summary>
    public Button showSongsBtn = null!;

    public JourneyDetails? Level { get; private set; }

    Pill starCount = null!;
    Node milestoneCompleted = null!;
    UITextLocalize features = null!;
    RowLayout gifts = null!;

    public static MileStoneChild AddTo(Node screen, string name)
    {
        var node = screen.Plate(name).Place(Anchor.Centre, 0, 0, Width, 220).Node;
        var tick = node.Box("Completed", Palette.Mint, Picture.Round).Place(Anchor.TopRight, -Side, -30, 44, 44).Node;
        tick.Icon("Icon", "check", 26, Palette.Night);
        var count = TextStyle.Number.Sized(32).Wrapped with { LineSpacing = 1.1f };
        var songs = node.CandyButton("ShowSongs", Candy.Violet, "", "music-note", count)
            .Place(Anchor.BottomLeft, Side, 24, Width - 2 * Side, SongsHeight);
        songs.Node.Get<ButtonBody>()!.Caption!.Sized(208, SongsHeight - ButtonBody.FootHeight);
        return node.Add(new MileStoneChild
        {
            starCount = node.Pill("Stars", "star", Palette.Gold, "", 62).Place(Anchor.TopLeft, Side, -24),
            milestoneCompleted = tick,
            features = node.Words("Features", "", TextStyle.Name.Sized(42).Left).Band(Anchor.Top, -98, 56, Side),
            gifts = node.Row("Gifts", 28, Anchor.Left),
            showSongsBtn = songs,
        }).Hidden();
    }

    public void SetData(MilestoneUI milestone)
    {
        Level = milestone.MileStoneDetails;
        int songs = JourneyState.SongsToGet(Level).Count;
        var given = JourneyState.GiftsOf(Level);
        bool hasWords = Level.features != "", hasGifts = given.Count > 0, hasSongs = songs > 0;
        starCount.Label.SetNumber(Level.countForLevelUp);
        features.Show(Level.features);
        features.Node.Active = hasWords;
        Constants.DestroyAllChildren(gifts.Node, immediately: true);
        foreach (var gift in given) gifts.Node.Gift(gift, 56);
        gifts.Band(Anchor.Top, -98 - (hasWords ? LineHeight : 0), 56, Side);
        showSongsBtn.Node.Active = hasSongs;
        showSongsBtn.Show(JourneyState.SongsText(songs), songs);

        float height = 110 + (hasWords ? LineHeight : 0) + (hasGifts ? LineHeight : 0) + (hasSongs ? SongsHeight + 26 : 0);
        Node.SetParent(milestone.Node.Parent);
        Node.Place(Anchor.BottomLeft, Places.Margin, milestone.Place + Above - height, Width, height);
        if (Page.IsWide)
        {
            // Above its level, and a little smaller: the next box hangs beside it.
            float aside = MilestoneUI.Size / 2 + 40 + Slimmer * height / 2;
            Node.Rect.Set(new(0.5f, 0), new(0.5f, 0), new(0.5f), new(-aside, milestone.Place), new(Width, height));
        }
        Node.LocalScale = new Vector3(Page.IsWide ? Slimmer : 1);
        Node.LocalAngles = new Vector3(0, 0, Page.IsWide ? 90 : 0);
        Node.Active = true;
    }

    public void UpdateProgressBar(bool isReached) => milestoneCompleted.Active = isReached;
}
