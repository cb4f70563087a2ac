using Lyr;
using Quillon;

public sealed partial class GameHUDScreen
{
    const float RingSize = 148;

    static readonly TextStyle Praise = TextStyle.Title.Sized(84);
    static readonly TextStyle Message = TextStyle.Heading with { Shadow = Palette.Night.WithAlpha(0.5f) };

    /// <summary>Adds the display to the game scene's interface: the score big in the middle, all else small at the edges.</summary>
    public static GameHUDScreen AddTo(Node gui)
    {
        var screen = gui.AddChild("GameHUD").Stretch();
        var hud = screen.Add(new GameHUDScreen { screenID = GameScreenType.GameHUD, alwaysVisible = true });
        hud.themeContent = screen.AddChild("ThemeContent").Stretch();
        hud.pauseButton = screen.RoundButton("PauseButton", "pause", 108).Place(Anchor.TopLeft, Places.Margin, -Places.Margin);
        hud.gemCounter = CollectablesUI.AddTo(screen).Place(Anchor.TopRight, -Places.Margin, -46);
        hud.scoreText = screen.Text("Score", "0", TextStyle.Score).Band(Anchor.Top, -128, 170, 200);
        hud.AddProgress(screen);
        hud.AddMultiplier(screen);
        hud.AddCallouts(screen);
        hud.tutorialPanel = TutorialPanelUIScreen.AddTo(screen);
        return hud;
    }

    void AddProgress(Node screen)
    {
        const float width = 620;
        songProgress = screen.Bar("SongProgress").Place(Anchor.Top, -24, -70, width, 24);
        progressStars = [Star(1), Star(2), Star(3)];

        Image Star(int number) =>
            songProgress.Node.Icon($"Star{number}", "star", 60, Palette.FaintText).Place(Anchor.Centre, width * (number / 3f - 0.5f) - 12, 2);
    }

    void AddMultiplier(Node screen)
    {
        var glow = screen.Box("Glow", Color.Clear, Picture.Round).Place(Anchor.TopRight, -Places.Margin, -310, RingSize, RingSize).Hidden();
        (glow.ShadowColor, glow.ShadowBlur, glowImage) = (Palette.Gold, 36, glow.Node);

        var ring = screen.Ring("Multiplier", RingSize, Palette.Sky).Place(Anchor.TopRight, -Places.Margin, -310);
        mulColChanger = ring.Fill;
        mulText = ring.Node.Text("Level", "1X", TextStyle.Number.Sized(50));
        hudBorder = ring.Node.Box("Border", Palette.Edge, Picture.Round).Stretch(-6, -6, -6, -6);
        hudBorder.RingWidth = 3;
        MutiplierBarController.AddTo(screen, y: -368);
    }

    // Over the sky, but for the praise of a landing, which is gone within half a second.
    void AddCallouts(Node screen)
    {
        var perfect = Praise.In(RunLook.Cream) with { Shadow = Color.Hex(0xC2560E) };
        var great = Praise.Sized(68).In(Palette.Text) with { Shadow = Palette.Violet };
        popUpEffectsObj =
        [
            Callout.AddTo(screen, "Perfect", "ID_GAMEHUD_", perfect, 0.45f).Band(Anchor.Top, -980, 120, 80),
            Callout.AddTo(screen, "Great", "ID_GAMEHUD_GREAT", great, 0.45f).Band(Anchor.Top, -980, 120, 80),
        ];
        missMessage = Callout.AddTo(screen, "Missed", "", Message.In(Palette.Danger), 0.9f).Band(Anchor.Top, -860, 100, 80);
        streakMessage = Callout.AddTo(screen, "Streak", "", Message.In(Palette.Gold), 1).Band(Anchor.Top, -580, 90, 80);
        countDown = Callout.AddTo(screen, "CountDown", "", TextStyle.Score, 0.9f).Band(Anchor.Top, -820, 220, 80);
        stageStrip = Callout.AddTo(screen, "Stage", "", Message, 1.8f).Band(Anchor.Top, -432, 80, 200);
        chapterName = stageStrip.Words.Node.Parent!.Words("Chapter", "", Message.Sized(38)).Band(Anchor.Top, -72, 56);
    }
}
