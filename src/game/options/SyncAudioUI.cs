namespace Quillon;

/// <summary>
/// What stands on the page that measures by how much the sound is late. The options panel does the work with it.
/// </summary>
public sealed class SyncAudioUI : BaseUI
{
    /// <summary>What is to be done, page by page.</summary>
    public static readonly string[] Sentences =
        ["ID_AUDIOSYNCPANEL_LISTENSOUND", "ID_AUDIOSYNCPANEL_NOTE", "ID_AUDIOSYNCPANEL_MOVE"];

    /// <summary>
    /// The milliseconds at the end of the line, which begins at −100. The bar takes a second from end to end and the sound is to
    /// be heard after a tenth of it, so the marker reads true milliseconds only with this value.
    /// </summary>
    public int totalMSec = 900;

    /// <summary>
    /// On the card of a landscape window, how high the hills are, which end below the steps, and how far below its upper edge the
    /// sign stands.
    /// </summary>
    const float HillsHeight = 250, SignDepth = 236;

    /// <summary>The ground of the steps' pictures.</summary>
    static readonly Color Dark = Color.Hex(0x141A3A);

    /// <summary>The first page, the pages with the line, and the sign of success.</summary>
    public Node letsSyncPanel = null!, syncPanel = null!, syncCompletedPanel = null!;

    /// <summary>A line that is shown while a wireless headset is connected.</summary>
    public Node blueToothInfo = null!;

    /// <summary>The two ends of the line.</summary>
    public Node start = null!, end = null!;

    /// <summary>The bar that sweeps along the line, and the thin line in its middle.</summary>
    public Node syncLine = null!, barcenter = null!;

    /// <summary>The marker that the player moves, its ground, and its value.</summary>
    public Node lineMark = null!;

    public Shape markGround = null!;
    public Label syncSecond = null!;

    /// <summary>The marks of each tenth of a second.</summary>
    public Node delaylineinfo = null!;

    public UITextLocalize syncAudioTopText = null!, syncAudioTopGreenText = null!;

    public Button startSyncBtn = null!, tapToContinueButton = null!, upBtn = null!, downBtn = null!, reset = null!, done = null!;

    public Node syncCompletedPanelHeadSetIcon = null!, syncCompletedPanelTickIcon = null!;

    Node card = null!;
    ButtonBody sign = null!;
    UITextLocalize intro = null!;

    /// <summary>All that is to be done, said beforehand.</summary>
    GridLayout steps = null!;

    /// <summary>From start to end, with all that stands on it.</summary>
    Node line = null!;

    public override void Open() { }

    public override void Close() { }

    public static SyncAudioUI Build(Node page)
    {
        var parts = new SyncAudioUI();
        parts.AddCard(page);
        parts.AddIntro(page);
        parts.AddLine(page);
        parts.AddSuccess(page);
        page.Arranged(parts.Arrange);
        return page.Add(parts);
    }

    /// <summary>In a landscape window everything stands on a card in the colour of the one that led here, late in the evening.</summary>
    void AddCard(Node page)
    {
        var ground = page.Box("Card", Color.White, 80).Stretch(Places.Margin, Heads.BelowTitle, Places.Margin, Heads.WideFoot);
        ground.Fill = ShapeFill.Vertical(Color.Lerp(Candy.Mint.Foot, Palette.Night, 0.6f), Candy.Mint.Rim * Candy.Mint.Foot);
        card = ground.Node;
        CardHills.AddTo(card).Show(Candy.Mint).Band(Anchor.Bottom, 0, HillsHeight).Height = 110;
        card.Box("Edge", Color.Clear, 80).Edged();
    }

    void Arrange()
    {
        const float Larger = 1.4f, Buttons = 40;
        bool isWide = Page.IsWide;
        var room = new Vector2(Page.Room / Larger, (Screen.Height - Heads.BelowTitle - Heads.WideFoot) / Larger);
        card.Active = isWide;
        foreach (var panel in (Node[])[letsSyncPanel, syncPanel, syncCompletedPanel])
        {
            if (isWide) panel.Place(Anchor.Bottom, 0, Heads.WideFoot, room.X, room.Y);
            else panel.Stretch();
            panel.LocalScale = new Vector3(isWide ? Larger : 1);
        }

        sign.Node.Active = isWide;
        steps.Columns = isWide ? Sentences.Length : 1;
        if (isWide)
        {
            intro.Band(Anchor.Bottom, 1050, 90, 60);
            blueToothInfo.Band(Anchor.Bottom, 1000, 60, 60);
            steps.Band(Anchor.Bottom, 264, 720, 60).CellSize = new(Tiles.WidthOf(steps.Columns, room.X - 120), 720);
            startSyncBtn.Place(Anchor.Bottom, 0, 62, 720, 160);
            syncAudioTopText.Band(Anchor.Bottom, 590, 84, 80);
            syncAudioTopGreenText.Band(Anchor.Bottom, 536, 56, 80);
            line.Band(Anchor.Bottom, 210, 240, 110);
            upBtn.Place(Anchor.Bottom, -700, Buttons, 148, 148);
            reset.Node.Place(Anchor.Bottom, -460, Buttons + 19, 300, 110).PivotAt(Anchor.Centre);
            downBtn.Place(Anchor.Bottom, -220, Buttons, 148, 148);
            tapToContinueButton.Place(Anchor.Bottom, 0, Buttons, 620, 148);
            done.Place(Anchor.Bottom, 440, Buttons, 620, 148);
        }
        else
        {
            intro.Band(Anchor.Top, -190, 150, 60);
            blueToothInfo.Band(Anchor.Bottom, 354, 60, 60);
            steps.Band(Anchor.Top, -364, 930, Places.Margin).CellSize = new(Tiles.WidthOf(1), 294);
            startSyncBtn.Place(Anchor.Bottom, 0, 150, 760, 180);
            syncAudioTopText.Band(Anchor.Top, -260, 170, 80);
            syncAudioTopGreenText.Band(Anchor.Top, -440, 120, 80);
            line.Band(Anchor.Centre, 60, 240, 90);
            upBtn.Place(Anchor.Centre, -260, -270, 148, 148);
            reset.Node.Place(Anchor.Centre, 0, -270, 300, 110);
            downBtn.Place(Anchor.Centre, 260, -270, 148, 148);
            tapToContinueButton.Place(Anchor.Bottom, 0, 150, 760, 180);
            done.Place(Anchor.Bottom, 0, 150, 760, 180);
        }
        float height = isWide ? room.Y / 2 - SignDepth : 0;
        foreach (var part in (Node[])[syncCompletedPanelHeadSetIcon, syncCompletedPanelTickIcon])
            part.Place(Anchor.Centre, 0, height, part.Rect.Width, part.Rect.Height);
    }

    void AddIntro(Node page)
    {
        letsSyncPanel = page.AddChild("LetsSync");
        intro = letsSyncPanel.Words("Intro", "ID_AUDIOSYNCPANEL_INTRO", TextStyle.Body.Sized(48).In(Palette.Text));
        blueToothInfo = letsSyncPanel.Words("Wireless", "ID_AUDIOSYNCPANEL_WIRELESS", TextStyle.Body).Node;
        startSyncBtn = letsSyncPanel.PrimaryButton("LetsSyncButton", "ID_AUDIOSYNCPANEL_START");

        steps = letsSyncPanel.AddChild("Steps").Add(new GridLayout { Spacing = new(Tiles.Gap) });
        foreach (var (i, sentence) in Sentences.Index())
        {
            const float Words = 196, Air = 14, Edge = 20, Smaller = 0.54f;
            var plate = steps.Node.Plate($"Plate{i}").Node;
            var step = plate.Step(i + 1, sentence);
            var scene = plate.Box("Scene", Dark, 40).Edged().Node;
            Draw(i, scene);
            plate.Arranged(
                upright: () =>
                {
                    scene.Place(Anchor.Left, Edge, 0, 640, 470).LocalScale = new Vector3(Smaller);
                    step.Stretch(left: Edge + Smaller * 640);
                },
                wide: () =>
                {
                    scene.Stretch(Edge, Edge, Edge, Words + 2 * Air).LocalScale = Vector3.One;
                    step.Band(Anchor.Bottom, Air, Words);
                });
        }
    }

    /// <summary>Shows what a step is, on a line as it will be.</summary>
    static void Draw(int step, Node scene)
    {
        const float Start = 0.1f, Heard = 0.4f, Margin = 76;
        if (step == 0)
        {
            const float Smaller = 0.62f;
            var stage = scene.AddChild("Stage").Place(Anchor.Bottom, 0, 34, 760, BallViewer.Height);
            stage.LocalScale = new Vector3(Smaller);
            stage.Add(new BallStage { Fade = 240 });
            var ball = BallView.Build(stage, "Ball", 320).Place(Anchor.Bottom, 0, 110);
            ball.Show(null);
            ball.Enabled = false;
            scene.Icon("Sound", "speaker-high", 92, Palette.Gold).Place(Anchor.Centre, 226, 110);
            return;
        }
        var line = scene.AddChild("Line").Band(Anchor.Centre, -50, 240, Margin);
        AddTrack(line);
        var place = At(Heard);
        AddBar(place);
        var pale = Color.Lerp(Palette.Mint, Color.White, 0.6f).WithAlpha(0.6f);
        At(Start).Box("Before", pale, 5).Place(Anchor.Centre, 0, 0, 10, 260);
        if (step == 1)
        {
            place.Icon("Sound", "speaker-high", 92, Palette.Gold).Place(Anchor.Centre, 0, 168);
            return;
        }
        AddMarker(place).Label.Text = $"{1000 * Heard - 100} ms";
        At((Start + Heard) / 2).Icon("Move", "arrow-right", 76, Palette.Mint).Place(Anchor.Centre, -13, 60);

        Node At(float along)
        {
            var place = line.AddChild("Place");
            place.Rect.Set(new(along, 0.5f), new(along, 0.5f), new(0.5f), default, default);
            return place;
        }
    }

    void AddLine(Node page)
    {
        var panel = syncPanel = page.AddChild("Calibration");
        syncAudioTopText = panel.Words("Sentence", "", TextStyle.Heading.Sized(54).Wrapped);
        syncAudioTopGreenText = panel.Words("Hint", "ID_AUDIOSYNCPANEL_MATCH", TextStyle.Body.In(Palette.Mint));

        line = panel.AddChild("Line");
        delaylineinfo = AddTrack(line);
        start = line.AddChild("Start").Place(Anchor.Left, 0, 0, 0, 0);
        end = line.AddChild("End").Place(Anchor.Right, 0, 0, 0, 0);

        syncLine = AddBar(line);
        barcenter = syncLine.Find("Middle")!;
        var value = AddMarker(line);
        (lineMark, syncSecond) = (value.Node.Parent!, value.Label);
        markGround = lineMark.Get<Shape>()!;
        sign = panel.Medallion("Sign", "headphones", Candy.Mint, 300).Place(Anchor.Top, 0, 150 - SignDepth);

        upBtn = panel.RoundButton("Button_Up", "minus", 148);
        downBtn = panel.RoundButton("Button_Down", "plus", 148);
        reset = panel.Words("Button_Reset", "ID_AUDIOSYNCPANEL_RESET", TextStyle.Name.In(Palette.SoftText)).Node.Pressable();
        tapToContinueButton = panel.PrimaryButton("Button_TaptoContinue", "ID_CONTINUE");
        done = panel.PrimaryButton("Button_Done", "ID_DONE", "check");
    }

    /// <summary>Returns the marks of each tenth of a second.</summary>
    static Node AddTrack(Node line)
    {
        line.Box("Track", Palette.DarkGlass, Picture.Round).Edged().Band(Anchor.Centre, 0, 36, -30);
        var marks = line.AddChild("Marks").Stretch();
        for (int tenth = 0; tenth <= 10; tenth++)
        {
            var mark = marks.Box($"{100 * tenth - 100}", tenth == 1 ? Palette.Gold : Palette.FaintText, 3).Node;
            mark.Rect.Set(new(tenth / 10f, 0), new(tenth / 10f, 0), new(0.5f), new(0, 44), new(6, tenth == 1 ? 40 : 22));
        }
        return marks;
    }

    static Node AddBar(Node line)
    {
        var bar = line.Box("Bar", Color.White, 24).Place(Anchor.Centre, 0, 0, 52, 200);
        bar.Fill = ShapeFill.Vertical(Color.White, Palette.SoftText);
        (bar.ShadowColor, bar.ShadowBlur) = (Palette.Sky.WithAlpha(0.6f), 40);
        bar.Node.Box("Middle", Palette.Violet, 3).Stretch(23, 16, 23, 16);
        return bar.Node;
    }

    /// <summary>Returns the marker's value.</summary>
    static Pill AddMarker(Node line) => line.Box("Marker", Palette.Mint, 5).Place(Anchor.Centre, 0, 0, 10, 260)
        .Node.Badge("Value", "", Palette.Night, Palette.Mint, 84).Place(Anchor.Top, 0, 92);

    void AddSuccess(Node page)
    {
        syncCompletedPanel = page.AddChild("Completed");
        syncCompletedPanelHeadSetIcon = syncCompletedPanel.Medallion("Headset", "headphones", Candy.Violet, 360).Node;
        syncCompletedPanelTickIcon = syncCompletedPanel.Medallion("Tick", "check", Candy.Mint, 360).Node;
    }
}
