using Quillon.Art;

namespace Quillon;

public sealed partial class WelcomeScreenUI
{
    const string NextButton = "NextBtn";

    /// <summary>How much higher than at the start-up the road lies where the words need the room below it.</summary>
    const float MostLift = 400;

    /// <summary>What words, dots and button take together.</summary>
    const float WordsWidth = 1080, WordsHeight = 660;

    /// <summary>What sun and notes take of a landscape window's middle.</summary>
    const float SunWidth = 760;

    const int LastSlide = 2;

    const float LogoScale = 0.55f, LogoTop = 140;

    /// <summary>Where the ball lands, from the middle of the screen.</summary>
    static readonly Vector2 Landing = new(0, -220);

    Sunset scenery = null!;
    ClipPlayer praise = null!;
    Node strip = null!, prizeLight = null!, logo = null!;
    PageDots dots = null!;
    Button next = null!;

    /// <summary>In a landscape window the words stand beside the road.</summary>
    static float Lift => Page.IsWide ? 80 : MostLift;

    /// <summary>How far from the middle that is, on the left, and on the right the prizes.</summary>
    static float Aside => Page.IsWide ? (Page.Window.Width / 2 + SunWidth / 2) / 2 : 0;

    /// <summary>From slide to slide. On their glass the words only give way to each other.</summary>
    static float Pitch => Page.IsWide ? 160 : Sunset.Width;

    public override void Build()
    {
        scenery = Node.AddChild("Scenery").Stretch()
            .Add(new Sunset { Ball = 1, CatchesPointer = true, FillsWindow = true });
        Node.Arranged(() => scenery.Lift = Lift);

        prizeLight = AddPrizeLight();
        AddGround();

        strip = Node.AddChild("Slides").Stretch();
        strip.Arranged(() => strip.Rect.AnchoredPosition = new Vector2(-currentScreen * Pitch, 0));
        screens =
        [
            Slide(0, "ID_WELCOME_HOP", AddNotes),
            Slide(1, "ID_WELCOME_LAND", AddPraise),
            Slide(2, "ID_WELCOME_STARS", AddPrizes),
        ];
        List<GameObjectAttributes> texts = [.. screens.Select(slide => new GameObjectAttributes("Text", slide.Find("Text")!))];
        Node.Add(new ABTestingTarget { parentID = "Slides", targets = texts });

        // The logo is drawn for a whole screen, on which it is twice as wide.
        logo = Node.AddChild("Logo").Place(Anchor.Top, 0, LogoTop, Sunset.Width, Sunset.Height);
        logo.LocalScale = new Vector3(LogoScale);
        logo.Add(new Logo { IsAtRest = true });
        var foot = AddWords(Node, "Foot");
        dots = foot.Dots("Dots").Band(Anchor.Bottom, 284, 16);
        next = foot.PrimaryButton(NextButton, "ID_NEXT", textSize: 68).Place(Anchor.Bottom, 0, 76, 640, 168);
    }

    /// <summary>Upright, the words stand in the dark into which the road sinks. Beside the road they have a glass below them.</summary>
    void AddGround()
    {
        var dark = Node.Box("Dark", Color.White, 0).Band(Anchor.Bottom, 560, 170).OnlyUpright();
        (dark.Fill, dark.FillsWindow) = (ShapeFill.Vertical(Palette.Night.WithAlpha(0), Palette.Night), true);
        Node.Box("Night", Palette.Night, 0).Band(Anchor.Bottom, 0, 561).OnlyUpright().FillsWindow = true;
        AddWords(Node, "Beside").OnlyWide().Glass("Glass", 88);
    }

    /// <summary>Holds a part of what stands below the picture, or beside it in a landscape window.</summary>
    static Node AddWords(Node parent, string name)
    {
        const float MostLarger = 1.3f;
        var words = parent.AddChild(name);
        return words.Arranged(() =>
        {
            float room = (Page.Window.Width - SunWidth) / 2 - 2 * Places.Margin;
            words.Place(Page.IsWide ? Anchor.Centre : Anchor.Bottom, -Aside, 0, WordsWidth, WordsHeight);
            words.LocalScale = new Vector3(Page.IsWide ? Math.Min(room / WordsWidth, MostLarger) : 1);
        });
    }

    Node Slide(int index, string title, Action<Node> addScene)
    {
        var slide = strip.AddChild($"Slide{index}").Stretch();
        slide.Arranged(() => slide.Rect.AnchoredPosition = new Vector2(index * Pitch, 0));

        // In a wide window the others would be seen with the one that is shown.
        slide.Add(new CanvasGroup { Alpha = 0 });
        var scene = slide.AddChild("Scene").Stretch();
        scene.Arranged(() => scene.Rect.AnchoredPosition = new Vector2(index == LastSlide ? Aside : 0, Lift - MostLift));
        addScene(scene);
        var words = AddWords(slide, "Words");
        words.Words("Title", title, TextStyle.Title).Band(Anchor.Bottom, 506, 96, 60);
        words.Words("Text", title + "_TEXT", TextStyle.Body).Band(Anchor.Bottom, 318, 168, 90);
        return slide;
    }

    void Show(int slide)
    {
        currentScreen = slide;
        for (int i = 0; i < screens.Count; i++)
        {
            screens[i].At("Scene")!.Active = i == slide;
            screens[i].Get<CanvasGroup>()!.FadeTo(i == slide ? 1 : 0, slide == 0 ? 0 : SlideSeconds);
        }
        prizeLight.Active = slide == LastSlide;
        if (praise.ActiveAndEnabled) praise.Play("Pop", atTurn: (float)(Time.Now / TileRoad.MiddleEvery % 1));
        dots.Show(slide, screens.Count);
        next.Show(slide == LastSlide ? "ID_PLAY" : "ID_NEXT");
        if (slide == 0) return;

        // The far hills turn aside more slowly than the near words.
        float from = scenery.Pan;
        strip.Rect.MoveTo(Axis.X, -slide * Pitch, SlideSeconds);
        Tween.Between(this, from, slide, 2 * SlideSeconds, pan => scenery.Pan = pan).Eased(Ease.OutQuad);
    }

    /// <summary>Sky and logo come to where the loading scene has them, so that the one picture goes on in the other.</summary>
    void TurnIntoTitle(Action then)
    {
        foreach (var part in Node.Children)
            if (part != scenery.Node && part != logo) part.GetOrAdd<CanvasGroup>().FadeTo(0, SlideSeconds / 2);
        float pan = scenery.Pan;
        Tween.Between(this, 1, 0, SlideSeconds, share =>
        {
            (scenery.Lift, scenery.Pan) = (share * Lift, share * pan);
            logo.LocalScale = new Vector3(float.Lerp(1, LogoScale, share));
            logo.Rect.AnchoredPosition = new Vector2(0, share * LogoTop);
        }).Eased(Ease.InOutQuad).OnComplete(then);
    }

    static void AddNotes(Node scene)
    {
        Float(scene.Icon("Note1", "music-notes", 130, Palette.Pink), -330, 470, 0);
        Float(scene.Icon("Note2", "music-note", 92, Color.Hex(0xFFD98A)), 350, 560, 0.4f);
        Float(scene.Icon("Note3", "music-note", 70, Color.White.WithAlpha(0.8f)), 250, 320, 0.8f);
    }

    void AddPraise(Node scene)
    {
        const float Length = TileRoad.MiddleEvery;
        var (shadow, outline) = (Color.Hex(0xC2560E), Color.Hex(0x3A1030));
        var style = TextStyle.Title.Sized(126).In(RunLook.Cream) with { Shadow = shadow, Outline = outline };
        scene.Words("Perfect", "ID_GAMEHUD_PERFECT", style).Place(Anchor.Centre, 0, 430, 900, 160);
        var popping = new MotionClip(Length, loops: true)
            .Track("Perfect", Channel.Scale, (0, 0.7f), (0.18f, 1.08f, Ease.OutBack), (0.4f, 1), (Length, 1));
        for (int i = 0; i < 8; i++)
        {
            // They fly from the ball whenever it lands in the middle and the word pops up.
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.PI / 8);
            var way = Landing + new Vector2(330 * cos, 250 * sin);
            string name = $"Spark{i}";
            scene.Icon(name, "sparkle", i % 2 == 0 ? 60 : 42, i % 3 == 0 ? Palette.Mint : Palette.Gold).Node.Add<CanvasGroup>();
            popping.Track(name, Channel.AnchoredX, (0, Landing.X), (0.7f, way.X, Ease.OutQuad), (Length, way.X))
                .Track(name, Channel.AnchoredY, (0, Landing.Y), (0.7f, way.Y, Ease.OutQuad), (Length, way.Y - 40))
                .Track(name, Channel.GroupAlpha, (0, 1), (0.45f, 1), (0.8f, 0), (Length, 0));
        }
        praise = scene.Add(new ClipPlayer { Clips = { ["Pop"] = popping } });
    }

    /// <summary>Stays in the sky while the slides move: cut off at a slide's edge, it would show as a box.</summary>
    Node AddPrizeLight()
    {
        var sky = Node.AddChild("PrizeLight");
        sky.Add(new Mask { FillsWindow = true });
        sky.Add<CanvasGroup>();
        var rays = sky.Rays("Rays", Palette.Gold.WithAlpha(0.22f));
        sky.Arranged(() =>
        {
            sky.Band(Anchor.Top, 0, Sunset.Horizon - Lift);
            rays.Place(Anchor.Bottom, Aside, 230, 0, 0);
        });
        var rising = new MotionClip().Track("", Channel.GroupAlpha, (0, 0), (0.25f, 1));
        sky.Add(new ClipPlayer { Clips = { ["In"] = rising }, PlayWhenShown = "In" });
        return sky;
    }

    static void AddPrizes(Node scene)
    {
        var arriving = new MotionClip();
        for (int i = 0; i < 3; i++)
        {
            string name = $"Star{i}";
            var star = scene.Icon(name, "star", i == 1 ? 250 : 200, Palette.Gold)
                .Place(Anchor.Centre, (i - 1) * 250, i == 1 ? 470 : 410);
            star.Node.Add(new Shadow { Color = Color.Hex(0xA8480A), Offset = new Vector2(0, -10) });
            float at = 0.15f + 0.25f * i;
            arriving.Track(name, Channel.Scale, (0, 0), (at, 0), (at + 0.3f, 1, Ease.OutBack));
        }
        foreach (var (i, icon) in ((string[])["medal", "trophy", "gift"]).Index())
        {
            scene.Medallion($"Prize{i}", icon, i == 1 ? Candy.Gold : Candy.Violet, 132).Place(Anchor.Centre, (i - 1) * 190, 200);
            arriving.Track($"Prize{i}", Channel.Scale, (0, 0), (0.95f + 0.1f * i, 0), (1.2f + 0.1f * i, 1, Ease.OutBack));
        }
        scene.Add(new ClipPlayer { Clips = { ["In"] = arriving }, PlayWhenShown = "In" });
    }

    /// <summary>Lets a sign drift up and down.</summary>
    static void Float(Image sign, float x, float y, float after)
    {
        sign.Place(Anchor.Centre, x, y);
        var drifting = new MotionClip(length: 3.2f, loops: true).Track("", Channel.AnchoredY,
            (0, y + 24 * after), (1.6f, y + 34, Ease.InOutSine), (3.2f, y + 24 * after, Ease.InOutSine));
        sign.Node.Add(new ClipPlayer { Clips = { ["Drift"] = drifting }, PlayWhenShown = "Drift" });
    }
}
