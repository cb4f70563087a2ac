using Quillon;

public sealed partial class ProgressUI
{
    const int maxMileStonePoolSize = 6;

    /// <summary>From one level or box to the next.</summary>
    const float Step = 262;

    /// <summary>The first level's line begins so far above the lower end of the page.</summary>
    const float Start = 130;

    const float Head = 420;

    /// <summary>Lying on its side the path has room to be larger: so large that usual windows end at a card's cover, not in its words.</summary>
    const float LyingScale = 1.58f;

    /// <summary>So much wider the line is there.</summary>
    public const float RoadWidth = 1.4f;

    readonly List<MilestoneUI> milestones = [];
    readonly List<JourneyReward> boxes = [];
    readonly List<MileStoneChild> cards = [];

    StarField stars = null!;
    ScrollView journeyScrollrect = null!;
    Node window = null!, content = null!, veil = null!;
    BallView ball = null!;

    /// <summary>Leads to the boxes that wait out of view.</summary>
    Button more = null!;

    /// <summary>Wins the stars for the path, in a landscape window.</summary>
    Button play = null!;

    public override void Build()
    {
        Node.Backdrop();
        stars = Node.AddChild("Stars").Stretch().Add(new StarField { FillsWindow = true });
        window = Node.AddChild("Path").Stretch();
        window.Add(new PointerArea { FillsWindow = true });
        content = window.AddChild("Content").Band(Anchor.Bottom, 0, 0);
        journeyScrollrect = window.Add(new ScrollView { Content = content });
        ball = BallView.Build(content, "Ball", 84).Place(Anchor.Bottom);
        ball.Enabled = false;
        for (int i = 0; i < maxMileStonePoolSize; i++)
        {
            var card = MileStoneChild.AddTo(content, $"Child {i}");
            card.showSongsBtn.Reacts(0, () => ShowSongs(card.Level!));
            cards.Add(card);
        }

        more = Node.CandyButton("More", Candy.Gold, "", "treasure-chest", TextStyle.Title.Sized(52));
        play = Node.PrimaryButton("Play", "ID_PLAY", "play", 76).Place(Anchor.Bottom, 0, 40, 720, 180);
        veil = Node.HeadVeil("Veil", 230).Node;
        var head = Node.ScreenHead("Head", "ID_JOURNEY");
        head.Balance("Stars", EconomyType.STARS);
        head.Balance("Coins", EconomyType.COINS);
        head.Balance("Gems", EconomyType.DIAMONDS);
        head.HeadButton("Back", "x");
        Node.Arranged(Arrange);
    }

    /// <summary>
    /// In a landscape window the path leads from left to right: it is the same one, lying on its side, and what stands on it stays
    /// <see cref="Upright"/>.
    /// </summary>
    void Arrange()
    {
        bool lies = Page.IsWide;
        // What stands in the ball's usual place stays there, but at the ends of the path the ball itself is somewhere else.
        float height = -content.Rect.AnchoredPosition.Y;
        bool isBallSeen = ballPlace >= height && ballPlace <= height + window.Rect.Height;
        float seen = isBallSeen ? ballPlace : height + ballHeight;
        ballHeight = lies ? 0.47f * Page.Area.Width / LyingScale : 608;
        (veil.Active, play.Node.Active) = (!lies, lies);
        more.Place(lies ? Anchor.BottomLeft : Anchor.BottomRight, lies ? Places.Margin : -40, 32, lies ? 640 : 216, 128);
        float scale = lies ? LyingScale : 1;
        if (lies) window.Place(Anchor.Centre, 0, -160, Screen.Height / scale, Page.Area.Width / scale);
        else window.Stretch();
        window.LocalScale = new Vector3(scale);

        // Down is onwards there, as on any page, and not back to the ground.
        journeyScrollrect.WheelSensitivity = lies ? -160 : 160;
        window.LocalAngles = new Vector3(0, 0, lies ? -90 : 0);
        foreach (var milestone in milestones) milestone.SetChildMileStone(milestone.childUI);
        content.Rect.AnchoredPosition = PlaceShowing(seen - ballHeight);
        OnScrollValueChanged(journeyScrollrect);
    }

    internal static void Upright(Node thing) =>
        thing.PivotAt(Anchor.Centre).Arranged(() => thing.LocalAngles = new Vector3(0, 0, Page.IsWide ? 90 : 0));

    void SpawnMileStones(List<JourneyDetails> newLevels)
    {
        levels = newLevels;
        foreach (var card in cards) card.Node.SetParent(content);
        content.At("Steps")?.DestroyNow();
        milestones.Clear();
        boxes.Clear();

        var path = content.AddChild("Steps").Stretch();
        path.MoveToBack();
        var lines = path.AddChild("Lines").Stretch();
        lines.Arranged(() => lines.LocalScale = new Vector3(Page.IsWide ? RoadWidth : 1, 1, 1));
        var sides = path.AddChild("Boxes").Stretch();
        var discs = path.AddChild("Levels").Stretch();
        Upright(discs.Medallion("Start", "music-notes", Candy.Coral, 120).Place(Anchor.Bottom, 0, Start - 60).Node);

        (float height, long below) = (Start, 0);
        foreach (var level in levels)
        {
            var onTheWay = (level.rewardBoxesList ?? []).GroupBy(box => box.countForLevelUp).OrderBy(group => group.Key).ToList();
            float length = (onTheWay.Count + 1) * Step;
            long[] counts = [below, .. onTheWay.Select(group => (long)group.Key), level.countForLevelUp];
            var line = JourneyProgress.AddTo(lines, height, length, counts);
            foreach (var (i, group) in onTheWay.Index())
            {
                // The uppermost hangs on the right, where the level's card leaves room for it.
                int side = (onTheWay.Count - i) % 2 == 1 ? 1 : -1;
                var reward = JourneyReward.AddTo(sides, [.. group], height + (i + 1) * Step, side);
                reward.Collected += OnCollected;
                boxes.Add(reward);
            }
            height += length;
            below = level.countForLevelUp;
            var milestone = MilestoneUI.AddTo(discs, level, height);
            milestone.journeyProgress = line;
            milestones.Add(milestone);
        }
        content.Band(Anchor.Bottom, 0, height + Head);
        ball.Node.MoveToFront();
    }
}
