using Lyr;
using Quillon;

public sealed partial class GameHUDScreen
{
    const float RingSize = 148;
    const float ProgressWidth = 620;
    const float PraiseSeconds = 1.2f;

    static readonly TextStyle Praise = TextStyle.Title.Sized(84);
    static readonly Color PraiseEdge = Color.Hex(0x3A1030);

    /// <summary>
    /// Adds the display to the game scene's interface: the score big in the middle, all else small at the edges of the road. Only the
    /// buttons stand in the window's corner.
    /// </summary>
    public static GameHUDScreen AddTo(Node gui)
    {
        var screen = gui.AddChild("GameHUD").Stretch();
        var hud = screen.Add(new GameHUDScreen { screenID = GameScreenType.GameHUD, alwaysVisible = true });
        hud.themeContent = screen.AddChild("ThemeContent").Stretch();
        var corner = screen.Corners();
        hud.pauseButton = corner.RoundButton("PauseButton", "pause", 108)
            .Place(Anchor.TopLeft, Places.Margin, -Places.Margin).Hidden();
        hud.BallSelectionButton = corner.Glass("BallSelectionBtn").Place(Anchor.TopLeft, Places.Margin, -190, 108, 108).Node;
        hud.BallSelectionButton.PivotAt(Anchor.Centre).Pressable();
        hud.usedBall = BallView.Build(hud.BallSelectionButton, "Ball", 74);
        hud.backButton = corner.RoundButton("Back Button", "house", 108).Place(Anchor.TopLeft, Places.Margin + 128, -190).Node;
        hud.IngameSettingButton = corner.RoundButton("Settingsbtn", "gear", 108)
            .Place(Anchor.TopLeft, Places.Margin + 256, -190).Node;
        hud.scoreText = screen.Text("Score", "0", TextStyle.Score).Band(Anchor.Top, -128, 170, 200);
        hud.AddProgress(screen);
        hud.AddMultiplier(screen);
        hud.AddCallouts(screen);
        hud.tutorialPanel = TutorialPanelUIScreen.AddTo(screen);
        hud.tutorialPanel.MissedLane = HighlightStripHandler.AddTo(screen);
        return hud;
    }

    CollectablesUI AddCounter(string kind, Sprite? icon)
    {
        const float Pitch = 88;
        return collectablesUI[kind] = CollectablesUI.AddTo(Node, kind, icon)
            .Place(Anchor.TopRight, -Places.Margin, -46 - Pitch * collectablesUI.Count);
    }

    void AddProgress(Node screen)
    {
        // It makes room for the pause button, where that stands beside it.
        songProgress = screen.Bar("SongProgress");
        songProgress.Node.Arranged(() => songProgress.Place(Anchor.Top, Page.IsWide ? 0 : -24, -70, ProgressWidth, 24));
        songProgress.Node.Get<Shape>()!.Edged();
        progressStars = [Star(1), Star(2), Star(3)];

        Image Star(int number) => songProgress.Node.Icon($"Star{number}", "star", 60, Palette.FaintText).Hidden();
    }

    void AddMultiplier(Node screen)
    {
        var glow = screen.Box("Glow", Palette.Night, Picture.Round)
            .Place(Anchor.TopRight, -Places.Margin, -310, RingSize, RingSize).Hidden();
        (glow.ShadowColor, glow.ShadowBlur, glowImage) = (Palette.Gold, 36, glow.Node);

        var ring = screen.Ring("Multiplier", RingSize, Palette.Sky).Place(Anchor.TopRight, -Places.Margin, -310);
        mulColChanger = ring.Fill;
        mulText = ring.Node.Text("Level", "1X", TextStyle.Number.Sized(50));
        hudBorder = ring.Node.Box("Border", Palette.Edge, Picture.Round).Stretch(-6, -6, -6, -6);
        hudBorder.RingWidth = 3;
        MutiplierBarController.AddTo(screen);
    }

    // Praise stands on the road behind the ball and all else in the sky, so that nothing covers the tiles to come.
    void AddCallouts(Node screen)
    {
        // It appears on the tile at its whitest.
        var perfect = Praise.In(RunLook.Cream) with { Shadow = Color.Hex(0xC2560E), Outline = PraiseEdge };
        var great = Praise.Sized(68).In(Palette.Text) with { Shadow = Palette.Violet, Outline = PraiseEdge };
        popUpEffectsObj =
        [
            Callout.AddTo(screen, "Perfect", "ID_GAMEHUD_", perfect, PraiseSeconds).Band(Anchor.Bottom, 90, 120, 80),
            Callout.AddTo(screen, "Great", "ID_GAMEHUD_GREAT", great, PraiseSeconds).Band(Anchor.Bottom, 90, 120, 80),
        ];
        countDown = Callout.AddTo(screen, "CountDown", "", TextStyle.Score.In(Palette.Night) with { Shadow = null }, 0.9f)
            .Place(Anchor.Top, 0, -540, 380, 220);
        // Before the sun, which bursts behind it; the first tile of the round is still far away.
        var round = Praise.Sized(180).Capitals.In(Palette.Gold) with { Shadow = Color.Hex(0xA8480A), Outline = PraiseEdge };
        roundMessage = Callout.AddTo(screen, "Round", "", round, 0.9f).Band(Anchor.Top, -430, 240, 120);
        readyMessage = Notice("GetReady", Palette.Text, 0.9f);
        missMessage = Notice("Missed", Palette.Danger, 0.9f);
        streakMessage = Notice("Streak", Palette.Gold, 1);
        stageStrip = Notice("Stage", Palette.Text, 1.8f);
        Callout.TakeTurns(readyMessage, missMessage, streakMessage, stageStrip);
        chapter = stageStrip.Words.Node.Parent!.Badge("Chapter", "", Palette.Text).Place(Anchor.Bottom, 0, -64);

        // On dark glass between the score and the sun, whose rays reach up to it.
        Callout Notice(string name, Color color, float seconds)
        {
            var notice = Callout.AddTo(screen, name, "", TextStyle.Heading.Sized(48).In(color), seconds)
                .Place(Anchor.Top, 0, -326, 520, 84);
            notice.Words.Stretch(left: 30, right: 30).Node.Parent!.Glass("Ground").Node.MoveToBack();
            return notice;
        }
    }
}
