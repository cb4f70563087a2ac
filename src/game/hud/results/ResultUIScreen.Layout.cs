using Lyr;
using Quillon;

public sealed partial class ResultUIScreen
{
    const float Side = 140, CoverSize = 240, CoverRadius = 58;
    const float CardHeight = 170, CardTextStart = 172;
    /// <summary>In a landscape window two of them stand just below the two calm buttons.</summary>
    static float CardWidth => Page.IsWide ? 388 : 448;

    const float PopSeconds = 0.35f;

    static readonly Curve popCurve = new((0, -0.2f), (1, 0, Ease.OutBack));

    /// <summary>Lets the lower half run out into the night, on which buttons and songs stand.</summary>
    static readonly ShapeFill Nightfall = ShapeFill.Vertical(Palette.Night.WithAlpha(0), Palette.Night.WithAlpha(0.85f));

    SongGround ground = null!;
    RawImage songCoverImage = null!;
    UITextLocalize songnameText = null!, localizeScoretitle = null!, songModeType = null!, bestText = null!;
    Label singerName = null!, playerscoreText = null!;
    ResultStar[] starHits = [];
    Bar score_FillMeter = null!;

    /// <summary>This run's stars on the bar, and which share of it lies before each. They turn gold as the ball comes to them.</summary>
    readonly List<(Image Star, float Way)> wonMarks = [];

    CollectablePanel CollectablePanel = null!;
    Pill earnedRewardCoins = null!;
    Confetti confetti = null!;
    CanvasGroup rewards = null!, exitButtonParent = null!;
    ResultPlate masteryScoreTab = null!, eventTab = null!, journeyTab = null!, surpriseTab = null!;
    RowLayout plates = null!;
    MedalWidget medal = null!;
    Node surpriseFilm = null!, ways = null!, songCardContainer = null!;
    Shape shutter = null!;
    SurpriseRewardUIScreen resultRewardScreen = null!;

    internal static ResultUIScreen AddTo(Node viewer)
    {
        var node = viewer.AddChild("Results").Stretch();
        node.Add(new CanvasGroup { Alpha = 0 });
        var screen = new ResultUIScreen { ground = SongGround.AddTo(node) };
        var nightfall = node.Box("Nightfall", Color.White, 0).Band(Anchor.Bottom, 0, 1000);
        (nightfall.Fill, nightfall.FillsWindow) = (Nightfall, true);
        screen.confetti = node.Confetti("Confetti").Hidden();
        var left = Half(node, "Run", isLeft: true, from: 59, to: 917);
        screen.AddSong(left);
        screen.AddScore(left);
        screen.AddRewards(Half(node, "Gains", isLeft: false, from: 944, to: 1860));
        screen.AddButtons(node);
        screen.resultRewardScreen = node.AddChild("Surprise").Stretch().Add<SurpriseRewardUIScreen>().Hidden();
        screen.shutter = node.Box("Shutter", Color.White, 0).Hidden();
        return node.Add(screen);
    }

    /// <summary>
    /// In a landscape window what the run was stands left, and what it has brought and where to go right of it. In a portrait one
    /// both are the whole page, the one above the other.
    /// </summary>
    /// <param name="from">Where the content begins below the page's upper edge.</param>
    /// <param name="to">Where it ends.</param>
    static Node Half(Node parent, string name, bool isLeft, float from, float to)
    {
        const float LeftScale = 1.5f, RightScale = 1.15f, Both = (LeftScale + RightScale) * Screen.Width;
        var half = parent.AddChild(name).Stretch();
        half.Arranged(() =>
        {
            half.LocalScale = Vector3.One;
            half.Stretch();
            if (!Page.IsWide) return;
            float window = Page.Window.Width, fit = Math.Min(1, window / Both), air = (window - fit * Both) / 3;
            float scale = fit * (isLeft ? LeftScale : RightScale);
            float across = (window - scale * Screen.Width) / 2 - air;
            half.Place(Anchor.Centre, isLeft ? -across : across, ((from + to) / 2 - Screen.Height / 2) * scale,
                Screen.Width, Screen.Height);
            half.LocalScale = new Vector3(scale);
        });
        return half;
    }

    void AddSong(Node screen)
    {
        var frame = screen.AddChild("Frame").Place(Anchor.Top, 0, -59, CoverSize, CoverSize);
        frame.Box("Shadow", Color.Clear, CoverRadius).Stretch(2, 2, 2, 2).Shadowed();
        songCoverImage = frame.Art("Cover", CoverRadius);
        songnameText = screen.Words("Title", "", TextStyle.Heading.Sized(58).Capitals).Band(Anchor.Top, -318, 76, Side);
        var line = screen.Row("Line", 18).Band(Anchor.Top, -400, 48, Side).Node;
        songModeType = line.Badge("Difficulty", "", Color.White, height: 48).Label.Node.Get<UITextLocalize>()!;
        singerName = line.Text("Singer", "", TextStyle.Small.Sized(34).In(Palette.WarmText));
        starHits =
        [
            ResultStar.AddTo(screen, "Star1", new Vector2(-233, -578), 166, angle: 12),
            ResultStar.AddTo(screen, "Star2", new Vector2(0, -552), 225, angle: 0),
            ResultStar.AddTo(screen, "Star3", new Vector2(233, -578), 166, angle: -12),
        ];
    }

    void AddScore(Node screen)
    {
        localizeScoretitle = screen.Words("ScoreTitle", "ID_YOURSCORE", TextStyle.Number.Sized(40))
            .Band(Anchor.Top, -674, 58, 80);
        localizeScoretitle.Node.PivotAt(Anchor.Centre);
        playerscoreText = screen.Text("Score", "0", TextStyle.Score).Band(Anchor.Top, -722, 168, 80);
        score_FillMeter = screen.Bar("ScoreBar").Band(Anchor.Top, -891, 26, Side);
        score_FillMeter.Fill.ShadowBlur = 40;
        ScoreBall.AddTo(score_FillMeter);
    }

    void AddRewards(Node screen)
    {
        var group = screen.AddChild("Rewards").Stretch();
        rewards = group.Add(new CanvasGroup { Alpha = 0 });
        overtaken = OvertakenStrip.AddTo(group).Band(Anchor.Top, -942, OvertakenStrip.Height, Side).Hidden();
        var row = group.Row("Balances", 22).Band(Anchor.Top, -944, CollectableHolder.Height).Node;
        var best = row.Pill("Best", "crown", Palette.Gold, "", CollectableHolder.Height).Hidden();
        bestText = best.Label.Node.Get<UITextLocalize>()!;
        CollectablePanel = row.Row("Collectables", 22).Node.Add<CollectablePanel>();
        earnedRewardCoins = row.Pill("Coins", "coin", Palette.Gold, "", CollectableHolder.Height).Hidden();

        plates = group.Row("News", 20);
        plates.ShareEqually = plates.StretchAcross = true;
        masteryScoreTab = ResultPlate.AddTo(plates.Node, "masteryScoreTab", "medal", Palette.Unlit);
        medal = MedalWidget.AddTo(masteryScoreTab.Icon);
        eventTab = ResultPlate.AddTo(plates.Node, "Event", "trophy", Palette.Sky).Hidden();
        var eventName = eventTab.Title.Node.Get<Label>()!;
        eventName.Format = eventName.Format with { Size = 31, Wrap = true, LineSpacing = 1.05f };
        journeyTab = ResultPlate.AddTo(plates.Node, "Journey", "treasure-chest", Palette.Gold);
        surpriseTab = ResultPlate.AddTo(plates.Node, "SurpriseBtn", "gift", Palette.Pink);
        surpriseFilm = surpriseTab.Icon.Node.Mark("Film", "film-slate", Palette.DarkText, Palette.Gold)
            .Place(Anchor.BottomRight, 0, -10, 50, 50);
        masteryScoreTab.Node.Pressable();
        eventTab.Node.Pressable();
        journeyTab.Node.Pressable();
        surpriseTab.Node.Pressable();
    }

    void AddButtons(Node screen)
    {
        var group = screen.AddChild("Buttons").Stretch();
        exitButtonParent = group.Add(new CanvasGroup { Alpha = 0 }).Hidden();
        group.RoundButton("CloseBtn", "x").Place(Anchor.TopLeft, 40, -54);
        group.RoundButton("ShareBtn", "share-network").Place(Anchor.TopRight, -40, -54);
        var friends = group.RoundButton("brag", "users").Place(Anchor.TopRight, -148, -54).Hidden();
        overtakenCount = friends.Node.Count("Overtaken", 44);
        group.Over(PageArea.Window);
        ways = Half(group, "Onwards", isLeft: false, from: 944, to: 1860).AddChild("Ways").Stretch();
        var more = ways.SideList("MoreSongs", "ID_MORESONGS", CardHeight, "ID_SEEALL").Place(Anchor.Top, 0, -1606);
        more.Node.Arranged(() => more.Node.Rect.Width = Screen.Width - 2 * (Page.IsWide ? Side : Places.Margin));
        more.SeeAll!.Node.Name = "MoreSongsBtn";
        songCardContainer = more.Content;
    }

    /// <summary>One golden button, which after a run without a star is the one for another try; the rest is calm.</summary>
    void AddWays()
    {
        if (isTutorial)
        {
            foreach (var other in (Node[])[ways.At("MoreSongs")!, .. exitButtonParent.Node.Children.Where(each => each != ways.Parent)])
                other.Active = false;
            Main("nextTutBtn", LeadsToMenu ? "ID_CONTINUE" : "ID_NEXT_SONG");
        }
        else
        {
            // A song that has been played through goes on in rounds from now on, and the button says so.
            var (again, sign) = Constants.IsEndless(songDetail)
                ? ("EndlessMode", "infinity")
                : ("Retrybutton", "arrow-counter-clockwise");
            if (currentGameScoreData.starEarned > 0)
            {
                Main("NextSongBtn", "ID_NEXT_SONG");
                Calm(again, "ID_AGAIN", sign, Anchor.TopLeft);
            }
            else
            {
                Main(again, "ID_AGAIN", sign);
                Calm("NextSongBtn", "ID_NEXT_SONG", "music-notes", Anchor.TopLeft);
            }
            Calm("nextBtn", "ID_LOBBY", "house", Anchor.TopRight);
            InitializeSongList();
        }

        // They are younger than the screen, which has wired only what it found when it woke.
        var buttons = ways.Children.Select(child => child.Get<Button>()).OfType<Button>();
        Node.InParents<ResultScreenViewer>()!.ReassignListenersToButtons([.. buttons]);

        void Main(string name, string caption, string? icon = null)
        {
            var button = ways.PrimaryButton(name, caption, icon, 64).Place(Anchor.Top, 0, -1238, 800, 176);
            button.Node.Get<ButtonBody>()!.Caption!.Style = FontStyle.UpperCase;
        }

        void Calm(string name, string caption, string icon, Anchor side) => ways.SecondaryButton(name, caption, icon, 46)
            .Place(side, side == Anchor.TopLeft ? Side : -Side, -1438, 388, 128);
    }

    void ShowSong(Texture? cover)
    {
        ground.Show(songDetail);
        songCoverImage.Texture = cover.OrNull() ?? songDetail.PlainArt();
        songnameText.ShowTitleOf(songDetail);
        singerName.Text = songDetail.singerName ?? "";
        string difficulty = SongFace.DifficultyWord(songDetail);
        songModeType.Show(difficulty);
        songModeType.Node.Get<Label>()!.Color = SongFace.DifficultyColor(songDetail);
        songModeType.Node.Parent!.Active = difficulty != "";

        if (isTutorial && currentGameScoreData.starEarned + previousWonStars == 0) ShowWithoutStars();
        else MarkStars();
        foreach (var (index, star) in starHits.Take(previousWonStars).Index())
        {
            if (index < currentGameScoreData.starEarned) star.Light();
            else star.Recall();
        }

        if (previousBest > 0 && !DeservesConfetti) ShowBest(Math.Max(previousBest, currentGameScoreData.currentScore));
        journeyTab.Node.Active = false;
        ShowMedal();
        ShowSurprise();

        // Gems that a report on lost focus has taken along are missing in the result, but they are this run's.
        CollectablePanel.SetCollectableInfo(
            new(currentGameScoreData.collectables) { [SongCollectablesPojo.Gems] = earnedGemsInCurrentSong });
    }

    /// <summary>The tiles of the very first run carry no stars, so that the cover takes their room. They come next.</summary>
    void ShowWithoutStars()
    {
        const float Growth = 1.55f;
        songCoverImage.Node.Parent!.Place(Anchor.Top, 0, -96, Growth * CoverSize, Growth * CoverSize);
        songCoverImage.Radius *= Growth;
        songnameText.Band(Anchor.Top, -496, 76, Side);
        singerName.Node.Parent!.Band(Anchor.Top, -580, 48, Side);
        foreach (var star in starHits) star.Node.Active = false;
        ways.Words("Stars", "ID_TOUR_PLAY", TextStyle.Heading.Sized(50)).Band(Anchor.Top, -1130, 70, Side);
        localizeScoretitle.Node.Rect.AnchoredPosition += new Vector2(0, 14);
    }

    /// <summary>They stand on the bar where they stood on the run's own.</summary>
    void MarkStars()
    {
        var clock = gm.trackPlayer;
        foreach (var (index, time) in clock.trackManager.starTimes.Index())
        {
            float way = time / clock.GetTotalSongTime();
            var star = score_FillMeter.Node.Icon($"Star{index + 1}", "star", 56, Palette.FaintText);
            star.Place(Anchor.Centre, score_FillMeter.Node.Rect.Width * (way - 0.5f), 2);
            if (index < currentGameScoreData.starEarned) wonMarks.Add((star, way));

            // The ball rolls before them.
            star.Node.SiblingIndex = 1;
        }
    }

    /// <summary>Two plates are as wide as the buttons; three take the room beside them.</summary>
    void FitPlates()
    {
        int shown = plates.Node.GetActiveChildCount();
        float drop = overtaken.Node.Active ? PlatesDrop : 0;
        plates.Band(Anchor.Top, -1052 - drop, ResultPlate.Height, shown > 2 ? Places.Margin : Side);
    }

    void ShowBest(int score)
    {
        bestText.Show("ID_BEST", Constants.FormatNumbers(score));
        bestText.Node.Parent!.Active = true;
    }

    void CelebrateNewBest()
    {
        localizeScoretitle.Show(IsFirstSongDone ? "ID_FIRSTSONGDONE" : "ID_NEWHIGHSCORE");
        localizeScoretitle.textMeshpro!.Color = Palette.Gold;

        // Without stars above it, it may be the headline.
        var size = new Vector3(IsFirstSongDone ? 1.5f : 1);
        Run(ExtensionMethod.PopTransform(localizeScoretitle.Node, size, popCurve, 1 / PopSeconds, 0, isActive: true));
    }

    void ShowCoins(int coins) => (earnedRewardCoins.Node.Active, earnedRewardCoins.Label.Text) = (coins > 0, $"+{coins}");

    void ShowExitButtons()
    {
        exitButtonParent.Node.At("brag")!.Active =
            Constants.EnableFriendsActivity && !isTutorial && updateScoreRequest.scoreEarned > 0;
        resultRewardScreen.isDataInitialized = true;
        exitButtonParent.Node.Active = true;
        exitButtonParent.FadeTo(1, 0.15f);
        ways.Rect.AnchoredPosition = new Vector2(0, -120);
        ways.Rect.MoveTo(Axis.Y, overtaken.Node.Active ? -WaysDrop : 0, 0.25f).Eased(Ease.OutBack);
        if (leavesWhenReady) OnBackKeyPressed();
    }

    /// <summary>The card of the song lists, in the width of a few words.</summary>
    static SongCollectionSongCard AddSongCard(Node row)
    {
        var card = SongCollectionSongCard.AddTo(row);
        var look = card.Row;
        look.Look.Art.Place(Anchor.Left, 20, 0, 130, 130);
        look.Look.Title.Stretch(CardTextStart, 20, 20, 96).Node.Get<Label>()!.FontSize = 36;
        look.Look.Detail.Node.Active = false;
        look.Buy.Button!.Place(Anchor.BottomLeft, CardTextStart, 18, 170, 76);
        look.Play.Place(Anchor.BottomLeft, CardTextStart, 18, 112, 76);
        look.Stars.Place(Anchor.BottomRight, -22, 32);
        look.Medal.Node.LocalScale = Vector3.Zero;
        return card;
    }
}
