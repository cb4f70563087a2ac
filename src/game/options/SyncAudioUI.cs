namespace Quillon;

/// <summary>
/// What stands on the page that measures by how much the sound is late. The options panel does the work with it.
/// </summary>
public sealed class SyncAudioUI : BaseUI
{
    /// <summary>
    /// The milliseconds at the end of the line, which begins at −100. The bar takes a second from end to end and the sound is to
    /// be heard after a tenth of it, so the marker reads true milliseconds only with this value.
    /// </summary>
    public int totalMSec = 900;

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

    public override void Open() { }

    public override void Close() { }

    public static SyncAudioUI Build(Node page)
    {
        var parts = new SyncAudioUI();
        parts.AddIntro(page);
        parts.AddLine(page);
        parts.AddSuccess(page);
        return page.Add(parts);
    }

    void AddIntro(Node page)
    {
        var intro = letsSyncPanel = page.AddChild("LetsSync").Stretch();
        intro.Medallion("Medallion", "headphones", Candy.Mint, 300).Place(Anchor.Top, 0, -330);
        intro.Words("Intro", "ID_AUDIOSYNCPANEL_INTRO", TextStyle.Body.Sized(48).In(Palette.Text))
            .Band(Anchor.Top, -740, 200, 100);
        blueToothInfo = intro.Words("Wireless", "ID_AUDIOSYNCPANEL_WIRELESS", TextStyle.Body)
            .Band(Anchor.Top, -950, 120, 100).Node;
        startSyncBtn = intro.PrimaryButton("LetsSyncButton", "ID_AUDIOSYNCPANEL_START").Place(Anchor.Bottom, 0, 150, 760, 180);
    }

    void AddLine(Node page)
    {
        const float Inset = 90, Middle = 60;
        var panel = syncPanel = page.AddChild("Calibration").Stretch();
        syncAudioTopText = panel.Words("Sentence", "", TextStyle.Heading.Sized(54).Wrapped).Band(Anchor.Top, -260, 170, 80);
        syncAudioTopGreenText =
            panel.Words("Hint", "ID_AUDIOSYNCPANEL_MATCH", TextStyle.Body.In(Palette.Mint)).Band(Anchor.Top, -440, 120, 80);

        var line = panel.AddChild("Line").Band(Anchor.Centre, Middle, 240, Inset);
        line.Box("Track", Palette.DarkGlass, Picture.Round).Edged().Band(Anchor.Centre, 0, 36, -30);
        delaylineinfo = line.AddChild("Marks").Stretch();
        for (int tenth = 0; tenth <= 10; tenth++)
        {
            var mark = delaylineinfo.Box($"{100 * tenth - 100}", tenth == 1 ? Palette.Gold : Palette.FaintText, 3).Node;
            mark.Rect.Set(new(tenth / 10f, 0), new(tenth / 10f, 0), new(0.5f), new(0, 44), new(6, tenth == 1 ? 40 : 22));
        }
        start = line.AddChild("Start").Place(Anchor.Left, 0, 0, 0, 0);
        end = line.AddChild("End").Place(Anchor.Right, 0, 0, 0, 0);

        var bar = line.Box("Bar", Color.White, 24).Place(Anchor.Left, 0, 0, 52, 200);
        bar.Fill = ShapeFill.Vertical(Color.White, Palette.SoftText);
        (bar.ShadowColor, bar.ShadowBlur) = (Palette.Sky.WithAlpha(0.6f), 40);
        barcenter = bar.Node.Box("Middle", Palette.Violet, 3).Stretch(23, 16, 23, 16).Node;
        syncLine = bar.Node;

        markGround = line.Box("Marker", Palette.Mint, 5).Place(Anchor.Left, 0, 0, 10, 260);
        var value = markGround.Node.Badge("Value", "", Palette.Night, Palette.Mint, 84).Place(Anchor.Top, 0, 92);
        (lineMark, syncSecond) = (markGround.Node, value.Label);

        upBtn = panel.RoundButton("Button_Up", "minus", 148).Place(Anchor.Centre, -260, -270);
        downBtn = panel.RoundButton("Button_Down", "plus", 148).Place(Anchor.Centre, 260, -270);
        reset = panel.Words("Button_Reset", "ID_AUDIOSYNCPANEL_RESET", TextStyle.Name.In(Palette.SoftText))
            .Place(Anchor.Centre, 0, -270, 300, 110).Node.Pressable();
        tapToContinueButton =
            panel.PrimaryButton("Button_TaptoContinue", "ID_CONTINUE").Place(Anchor.Bottom, 0, 150, 760, 180);
        done = panel.PrimaryButton("Button_Done", "ID_DONE", "check").Place(Anchor.Bottom, 0, 150, 760, 180);
    }

    void AddSuccess(Node page)
    {
        syncCompletedPanel = page.AddChild("Completed").Stretch();
        syncCompletedPanelHeadSetIcon = syncCompletedPanel.Medallion("Headset", "headphones", Candy.Violet, 360).Node;
        syncCompletedPanelTickIcon = syncCompletedPanel.Medallion("Tick", "check", Candy.Mint, 360).Node;
    }
}
