using Lyr;
using Quillon;

public sealed partial class ResultUIScreen
{
    const float Side = 140, CoverSize = 240, PlatesTop = 1052;
    const float ScoreTop = 722, ScoreHeight = 168, MainTop = 1238, MainHeight = 176;
    const float BannerTop = 584, NoBarTop = 900;
    const float CardWidth = 448, CardHeight = 170, CardTextStart = 172;

    const float PopSeconds = 0.35f;

    static readonly Curve popCurve = new((0, -0.2f), (1, 0, Ease.OutBack));

    /// <summary>Lets the lower half run out into the night, on which buttons and songs stand.</summary>
    static readonly ShapeFill Nightfall = ShapeFill.Vertical(Palette.Night.WithAlpha(0), Palette.Night.WithAlpha(0.85f));

    SongGround ground = null!;
    Shape coverShadow = null!;
    RawImage songCoverImage = null!;
    UITextLocalize songnameText = null!, localizeScoretitle = null!, songModeType = null!, bestText = null!;
    Label singerName = null!, playerscoreText = null!;
    ResultStar[] starHits = [];
    Bar score_FillMeter = null!;

    /// <summary>What plays when the results open, one after the other.</summary>
    VFXInfo[] vfxObjects = [];

    /// <summary>Plays where a new star arrives. The run's own effects are none for a screen.</summary>
    GameEventFXData starEffect = null!;

    CollectablePanel CollectablePanel = null!;
    Pill earnedRewardCoins = null!;
    CanvasGroup rewards = null!, exitButtonParent = null!;
    ResultPlate masteryScoreTab = null!, eventTab = null!, journeyTab = null!, surpriseTab = null!;
    RowLayout plates = null!;
    MedalWidget medal = null!;
    Node surpriseFilm = null!, songCardContainer = null!;

    /// <summary>The three parts; and what comes last, which are the ways on and the songs below.</summary>
    Node song = null!, run = null!, ways = null!, rising = null!;

    SideList moreSongs = null!;

    Shape shutter = null!;
    SurpriseRewardUIScreen resultRewardScreen = null!;

    internal static ResultUIScreen AddTo(Node viewer)
    {
        var node = viewer.AddChild("Results").Stretch();
        node.Add(new CanvasGroup { Alpha = 0 });
        var screen = new ResultUIScreen { ground = SongGround.AddTo(node) };
        var nightfall = node.Box("Nightfall", Color.White, 0).Band(Anchor.Bottom, 0, 1000);
        (nightfall.Fill, nightfall.FillsWindow) = (Nightfall, true);
        var confetti = node.Confetti("Confetti").Hidden().Node;
        screen.AddSong(screen.song = node.AddChild("Song"));
        screen.run = node.AddChild("Run");
        screen.AddEffects(screen.run, confetti);
        screen.AddScore(screen.run);
        screen.AddRewards(screen.run);
        screen.AddButtons(node);
        screen.resultRewardScreen = node.AddChild("Surprise").Stretch().Add<SurpriseRewardUIScreen>().Hidden();
        screen.shutter = node.Box("Shutter", Color.White, 0).Hidden();
        screen.shutter.FillsWindow = true;
        node.Arranged(screen.Arrange);
        return node.Add(screen);
    }

    /// <summary>
    /// In a portrait window all stands below each other on one page. In a landscape one there are three parts side by side, the song,
    /// what the run was, and the ways on, and a row of songs below them.
    /// </summary>
    void Arrange()
    {
        PlaceSong();
        score_FillMeter.Band(Anchor.Top, -891, 26, Page.IsWide ? Places.Margin : Side);
        FitPlates();
        PlaceParts();
        if (Page.IsWide) moreSongs.Band(Anchor.Bottom, 56, moreSongs.Node.Rect.Height, Places.Margin);
        else moreSongs.Band(Anchor.Top, -1606, moreSongs.Node.Rect.Height, Places.Margin);
        // A handful of cards is as wide as the page.
        songCardContainer.GetOrAdd<LayoutHint>().MinWidth = Page.Window.Width;
    }

    /// <summary>What the run was is the largest of the three, and the golden button stands level with the score.</summary>
    void PlaceParts()
    {
        const float Run = 1.38f, SongsBelow = 280;

        // Without stars and plates the three can stand nearer together.
        float aside = isTutorial ? 0.29f : 0.353f;
        var (first, last) = isTutorial ? (BannerTop, NoBarTop + CollectableHolder.Height) : (466, PlatesTop + ResultPlate.Height);
        float run = (first + last) / 2;
        float height = isTutorial ? 0 : SongsBelow / 2;
        Place(song, -aside, 1.15f, 424, height);
        Place(this.run, 0, Run, run, height);
        Place(ways, aside, 1, MainTop + MainHeight / 2, height + Run * (run - ScoreTop - ScoreHeight / 2));
    }

    /// <param name="part">A page of its own, of which a landscape window shows what stands on it.</param>
    /// <param name="middle">How far right of the window's middle that is, as a share of the window.</param>
    /// <param name="scale">How large, in a window that is no narrower than usual.</param>
    /// <param name="line">How far below the page's upper edge lies what comes to stand at the height.</param>
    /// <param name="height">Above the window's middle, in such a window.</param>
    static void Place(Node part, float middle, float scale, float line, float height)
    {
        const float Usual = Screen.Height * 16 / 9f;
        part.LocalScale = Vector3.One;
        part.Stretch();
        if (!Page.IsWide) return;
        float width = Math.Min(Page.Window.Width, Usual), size = scale * width / Usual;
        part.Place(Anchor.Centre, middle * width, height * width / Usual + (line - Screen.Height / 2) * size, Screen.Width, Screen.Height);
        part.LocalScale = new Vector3(size);
    }

    void AddSong(Node screen)
    {
        var frame = screen.AddChild("Frame");
        coverShadow = frame.Box("Shadow", Color.Clear, 0).Stretch(2, 2, 2, 2).Shadowed();
        songCoverImage = frame.Art("Cover", 0);
        songnameText = screen.Words("Title", "", TextStyle.Heading.Sized(58).Capitals);
        var line = screen.Row("Line", 18).Node;
        songModeType = line.Badge("Difficulty", "", Color.White, height: 48).Label.Node.Get<UITextLocalize>()!;
        singerName = line.Text("Singer", "", TextStyle.Small.Sized(34).ForNames.In(Palette.WarmText));
    }

    /// <summary>The cover is as large as the stars below it allow, and in a landscape window there are none.</summary>
    void PlaceSong()
    {
        const float Rounding = 0.24f;
        var (top, size, gap) = Page.IsWide ? (0, 680, 38) : isTutorial ? (96, 300, 28) : (59, CoverSize, 19);
        songCoverImage.Node.Parent!.Place(Anchor.Top, 0, -top, size, size);
        songCoverImage.Radius = coverShadow.Radius = Rounding * size;
        songnameText.Band(Anchor.Top, -top - size - gap, 76, Side);
        singerName.Node.Parent!.Band(Anchor.Top, -top - size - gap - 82, 48, Side);
    }

    void AddEffects(Node screen, Node confetti)
    {
        const float Burst = 600, StarBurst = 200;
        var bits = screen.AddChild("Bits").Place(Anchor.Top, 0, (Burst - ScoreHeight) / 2 - ScoreTop, Burst, Burst);
        var star = screen.AddChild("StarSparks").Place(Anchor.Top, 0, 0, StarBurst, StarBurst).PivotAt(Anchor.Centre);
        vfxObjects =
        [
            new() { vfx = bits.Add<Sparks>().Hidden().Node, delay = 0.1f },
            new() { vfx = confetti, placeType = PlaceVFXType.HighEnd, isMinimumScoreRequired = true },
        ];
        starEffect = new() { gameEventType = VFXGameEventType.starBGPropsEffect, gameObject = star.Add<Sparks>().Hidden().Node };
    }

    void AddScore(Node screen)
    {
        starHits =
        [
            ResultStar.AddTo(screen, "Star1", new Vector2(-233, -578), 166, angle: 12),
            ResultStar.AddTo(screen, "Star2", new Vector2(0, -552), 225, angle: 0),
            ResultStar.AddTo(screen, "Star3", new Vector2(233, -578), 166, angle: -12),
        ];
        localizeScoretitle = screen.Words("ScoreTitle", "ID_YOURSCORE", TextStyle.Number.Sized(40))
            .Band(Anchor.Top, -674, 58, 80);
        localizeScoretitle.Node.PivotAt(Anchor.Centre);
        playerscoreText = screen.Text("Score", "0", TextStyle.Score).Band(Anchor.Top, -ScoreTop, ScoreHeight, 80);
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
        eventTab = ResultPlate.AddTo(plates.Node, "Event", "trophy", Palette.Sky);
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
        rising = group.AddChild("Onwards").Stretch();
        ways = rising.AddChild("Ways");
        moreSongs = rising.SideList("MoreSongs", "ID_MORESONGS", CardHeight, "ID_SEEALL");
        moreSongs.SeeAll!.Node.Name = "MoreSongsBtn";
        songCardContainer = moreSongs.Content;
    }

    /// <summary>
    /// One golden button; the rest is calm. It is the one for another try while the run has not brought what it was for, in a
    /// tournament the way back there, and the way to the lobby while that still shows the player around.
    /// </summary>
    void AddWays()
    {
        if (isTutorial)
        {
            foreach (var other in (Node[])[moreSongs.Node, .. exitButtonParent.Node.Children.Where(each => each != rising)])
                other.Active = false;
            Main("nextTutBtn", ReadySongs().Count > 0 ? "ID_NEXT_SONG" : "ID_CONTINUE");
        }
        else if (Constants.onftui)
        {
            Main("nextBtn", "ID_LOBBY", "house");
            if (Constants.IsEndless(songDetail) && !IsTournament) Calm("EndlessMode", "ID_AGAIN", "infinity", Anchor.Top);
            moreSongs.SeeAll!.Node.Active = false;
            InitializeSongList();
        }
        else
        {
            // A song that has been played through goes on in rounds from now on, and the button says so.
            var (again, caption, sign) = IsTournament ? ("Retrybutton", "ID_GOALS_TOURNAMENT", "flag-checkered")
                : Constants.IsEndless(songDetail) ? ("EndlessMode", "ID_AGAIN", "infinity")
                : ("Retrybutton", "ID_AGAIN", "arrow-counter-clockwise");
            if (currentGameScoreData.starEarned > 0 && !IsTournament && !IsLeftUnfinished)
            {
                Main("NextSongBtn", "ID_NEXT_SONG");
                Calm(again, caption, sign, Anchor.TopLeft);
            }
            else
            {
                Main(again, caption, sign);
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
            var button = ways.PrimaryButton(name, caption, icon, 64).Place(Anchor.Top, 0, -MainTop, 800, MainHeight);
            button.Node.Get<ButtonBody>()!.Caption!.Style = FontStyle.UpperCase;
        }

        void Calm(string name, string caption, string icon, Anchor side) => ways.SecondaryButton(name, caption, icon, 46)
            .Place(side, side switch { Anchor.TopLeft => Side, Anchor.TopRight => -Side, _ => 0 }, -1438, 388, 128);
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

        if (isTutorial) ShowAsFirstRun();
        foreach (var star in starHits.Take(previousWonStars)) star.Light();

        if (previousBest > 0 && !IsNewBest) ShowBest(previousBest);
        Arrange();
        ShowSurprise();

        // Gems that a report on lost focus has taken along are missing in the result, but they are this run's.
        CollectablePanel.SetCollectableInfo(
            new(currentGameScoreData.collectables) { [SongCollectablesPojo.Gems] = earnedGemsInCurrentSong });
    }

    /// <summary>The tiles of the very first run carry no stars; they come next. That the song was played through is news enough.</summary>
    void ShowAsFirstRun()
    {
        foreach (var star in starHits) star.Node.Active = false;
        score_FillMeter.Node.Active = false;
        rewards.Node.At("Balances")!.Band(Anchor.Top, -NoBarTop, CollectableHolder.Height);
        ways.Words("Stars", "ID_TOUR_PLAY", TextStyle.Heading.Sized(50)).Band(Anchor.Top, -1130, 70, Side);
        if (currentGameScoreData.isAllStagesCompleted)
            run.Words("songCompleteBanner", "ID_FIRSTSONGDONE", TextStyle.Heading.Sized(60)).Band(Anchor.Top, -BannerTop, 80, 80);
    }

    void Tell(ResultPlate plate, bool hasNews = true)
    {
        plate.HasNews = hasNews;
        FitPlates();
    }

    /// <summary>
    /// Shows what matters most of what there is to say: a fourth plate would leave none of them room for their words. Two are as wide
    /// as the buttons; three take the room beside them, and one stands in the middle. In a landscape window they are as wide as the
    /// score's bar.
    /// </summary>
    void FitPlates()
    {
        const int Most = 3;
        int shown = 0;
        foreach (var plate in plates.Node.AllInChildren<ResultPlate>())
        {
            plate.Node.Active = plate.HasNews && shown < Most;
            if (plate.Node.Active) shown++;
        }
        float drop = overtaken.Node.Active ? PlatesDrop : 0;
        plates.Band(Anchor.Top, -PlatesTop - drop, ResultPlate.Height,
            shown == 1 ? Screen.Width / 4 : shown > 2 || Page.IsWide ? Places.Margin : Side);
    }

    void ShowBest(int score)
    {
        bestText.Show("ID_BEST", Constants.FormatNumbers(score));
        bestText.Node.Parent!.Active = true;
    }

    void CelebrateNewBest()
    {
        localizeScoretitle.Show("ID_NEWHIGHSCORE");
        localizeScoretitle.textMeshpro!.Color = Palette.Gold;
        Run(ExtensionMethod.PopTransform(localizeScoretitle.Node, Vector3.One, popCurve, 1 / PopSeconds, 0, isActive: true));
    }

    void ShowCoins(int coins) => (earnedRewardCoins.Node.Active, earnedRewardCoins.Label.Text) = (coins > 0, $"+{coins}");

    void ShowExitButtons()
    {
        exitButtonParent.Node.At("brag")!.Active =
            Constants.EnableFriendsActivity && !isTutorial && updateScoreRequest.scoreEarned > 0;
        resultRewardScreen.isDataInitialized = true;
        exitButtonParent.Node.Active = true;
        exitButtonParent.FadeTo(1, 0.15f);
        rising.Rect.AnchoredPosition = new Vector2(0, -120);
        rising.Rect.MoveTo(Axis.Y, overtaken.Node.Active ? -WaysDrop : 0, 0.25f).Eased(Ease.OutBack);
    }

    /// <summary>The card of the song lists, in the width of a few words.</summary>
    static SongCollectionSongCard AddSongCard(Node row)
    {
        var card = SongCollectionSongCard.AddTo(row);
        var look = card.Row;
        look.Look.Art.Place(Anchor.Left, 20, 0, 130, 130);
        look.Look.Title.Stretch(CardTextStart, 20, 20, 96).Node.Get<Label>()!.FontSize = 36;
        look.Look.Detail.Node.Active = false;
        look.Buy.Button!.Place(Anchor.BottomLeft, CardTextStart, 18, 186, 76);
        look.Play.Place(Anchor.BottomLeft, CardTextStart, 18, 112, 76);
        look.Stars.Place(Anchor.BottomRight, -22, 32);
        look.Medal.Node.LocalScale = Vector3.Zero;
        return card;
    }
}
