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
    /// On the card of a landscape window: what everything but the headphones takes of it, and how far these stand below its upper edge.
    /// </summary>
    const float WordsHeight = 970, SunDepth = 330;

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
    ButtonBody medallion = null!;
    UITextLocalize intro = null!;

    /// <summary>All that is to be done, where there is room to say it beforehand.</summary>
    Node steps = null!;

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

    /// <summary>
    /// In a landscape window the card that led here fills the page: the headphones stand above, and everything else on the hills. There
    /// the line is as long as the page is wide.
    /// </summary>
    void AddCard(Node page)
    {
        const float Light = 480;
        var ground = page.Box("Card", Color.White, 80).Stretch(Places.Margin, Heads.BelowTitle, Places.Margin, Heads.WideFoot);
        ground.Fill = Candy.Mint.Face;
        card = ground.Node;
        card.Box("Light", Color.White.WithAlpha(0.18f), Picture.Round).Place(Anchor.Top, 0, Light / 2 - SunDepth, Light, Light);
        foreach (var (depth, color) in new[] { (18, Candy.Mint.Foot), (0, Color.White) })
            card.Icon("Sign", "headphones", 0.66f * Light, color).Place(Anchor.Top, 0, 0.33f * Light - SunDepth - depth);
        CardHills.AddTo(card).Show(Candy.Mint).Band(Anchor.Bottom, 0, WordsHeight).Height = 190;
        card.Box("Edge", Color.Clear, 80).Edged();
    }

    void Arrange()
    {
        const float Larger = 1.4f, Buttons = 40;
        bool isWide = Page.IsWide;
        var room = new Vector2(Page.Room, Screen.Height - Heads.BelowTitle - Heads.WideFoot) / Larger;
        card.Active = isWide;
        foreach (var panel in (Node[])[letsSyncPanel, syncPanel, syncCompletedPanel])
        {
            if (isWide) panel.Place(Anchor.Bottom, 0, Heads.WideFoot, room.X, room.Y);
            else panel.Stretch();
            panel.LocalScale = new Vector3(isWide ? Larger : 1);
        }

        (medallion.Node.Active, steps.Active) = (!isWide, isWide);
        if (isWide)
        {
            intro.Band(Anchor.Bottom, 570, 90, 100);
            blueToothInfo.Band(Anchor.Bottom, 510, 60, 100);
            steps.Band(Anchor.Bottom, 280, 210, 80);
            startSyncBtn.Place(Anchor.Bottom, 0, 60, 720, 160);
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
            intro.Band(Anchor.Top, -740, 200, 100);
            blueToothInfo.Band(Anchor.Top, -950, 120, 100);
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
        float sun = isWide ? room.Y / 2 - SunDepth / Larger : 0;
        foreach (var sign in (Node[])[syncCompletedPanelHeadSetIcon, syncCompletedPanelTickIcon])
            sign.Place(Anchor.Centre, 0, sun, sign.Rect.Width, sign.Rect.Height);
    }

    void AddIntro(Node page)
    {
        letsSyncPanel = page.AddChild("LetsSync");
        medallion = letsSyncPanel.Medallion("Medallion", "headphones", Candy.Mint, 300).Place(Anchor.Top, 0, -330);
        intro = letsSyncPanel.Words("Intro", "ID_AUDIOSYNCPANEL_INTRO", TextStyle.Body.Sized(48).In(Palette.Text));
        blueToothInfo = letsSyncPanel.Words("Wireless", "ID_AUDIOSYNCPANEL_WIRELESS", TextStyle.Body).Node;
        startSyncBtn = letsSyncPanel.PrimaryButton("LetsSyncButton", "ID_AUDIOSYNCPANEL_START");

        var row = letsSyncPanel.Row("Steps", 24);
        row.ShareEqually = row.StretchAcross = true;
        steps = row.Node;
        foreach (var (i, sentence) in Sentences.Index())
        {
            var step = steps.Plate($"Step{i}").Node;
            var disc = step.Box("Disc", Palette.Mint, Picture.Round).Place(Anchor.Left, 40, 0, 96, 96);
            disc.Node.Text("Number", $"{i + 1}", TextStyle.Number.Sized(52).In(Palette.Night));
            step.Words("Sentence", sentence, TextStyle.Name.Sized(40).Left.Wrapped with { LineSpacing = 1.2f }).Stretch(172, 16, 30, 16);
        }
    }

    void AddLine(Node page)
    {
        var panel = syncPanel = page.AddChild("Calibration");
        syncAudioTopText = panel.Words("Sentence", "", TextStyle.Heading.Sized(54).Wrapped);
        syncAudioTopGreenText = panel.Words("Hint", "ID_AUDIOSYNCPANEL_MATCH", TextStyle.Body.In(Palette.Mint));

        line = panel.AddChild("Line");
        line.Box("Track", Palette.DarkGlass, Picture.Round).Edged().Band(Anchor.Centre, 0, 36, -30);
        delaylineinfo = line.AddChild("Marks").Stretch();
        for (int tenth = 0; tenth <= 10; tenth++)
        {
            var mark = delaylineinfo.Box($"{100 * tenth - 100}", tenth == 1 ? Palette.Gold : Palette.FaintText, 3).Node;
            mark.Rect.Set(new(tenth / 10f, 0), new(tenth / 10f, 0), new(0.5f), new(0, 44), new(6, tenth == 1 ? 40 : 22));
        }
        start = line.AddChild("Start").Place(Anchor.Left, 0, 0, 0, 0);
        end = line.AddChild("End").Place(Anchor.Right, 0, 0, 0, 0);

        var bar = line.Box("Bar", Color.White, 24).Place(Anchor.Centre, 0, 0, 52, 200);
        bar.Fill = ShapeFill.Vertical(Color.White, Palette.SoftText);
        (bar.ShadowColor, bar.ShadowBlur) = (Palette.Sky.WithAlpha(0.6f), 40);
        barcenter = bar.Node.Box("Middle", Palette.Violet, 3).Stretch(23, 16, 23, 16).Node;
        syncLine = bar.Node;

        markGround = line.Box("Marker", Palette.Mint, 5).Place(Anchor.Centre, 0, 0, 10, 260);
        var value = markGround.Node.Badge("Value", "", Palette.Night, Palette.Mint, 84).Place(Anchor.Top, 0, 92);
        (lineMark, syncSecond) = (markGround.Node, value.Label);

        upBtn = panel.RoundButton("Button_Up", "minus", 148);
        downBtn = panel.RoundButton("Button_Down", "plus", 148);
        reset = panel.Words("Button_Reset", "ID_AUDIOSYNCPANEL_RESET", TextStyle.Name.In(Palette.SoftText)).Node.Pressable();
        tapToContinueButton = panel.PrimaryButton("Button_TaptoContinue", "ID_CONTINUE");
        done = panel.PrimaryButton("Button_Done", "ID_DONE", "check");
    }

    void AddSuccess(Node page)
    {
        syncCompletedPanel = page.AddChild("Completed");
        syncCompletedPanelHeadSetIcon = syncCompletedPanel.Medallion("Headset", "headphones", Candy.Violet, 360).Node;
        syncCompletedPanelTickIcon = syncCompletedPanel.Medallion("Tick", "check", Candy.Mint, 360).Node;
    }
}
