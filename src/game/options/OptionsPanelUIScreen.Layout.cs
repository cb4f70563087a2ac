/*
 * Builds the pages of the options screen and arranges them for upright and wide windows. Build
 * makes the menu page and the sub pages, which start hidden and are kept in optionPanels by their
 * type; ShowMenu hides them again and brings the menu back. BuildOverRun makes a smaller variant
 * for use during a run, with nothing but the settings on a card. Both share AddSettings, so a
 * change to the settings rows shows in both places. Rows and switches are found by their node
 * names elsewhere in the class, which makes those names part of the behaviour.
 */
using Lyr;
using Quillon;
using Quillon.UI;

public sealed partial class OptionsPanelUIScreen
{
    const float SlideSeconds = 0.2f;

    const float RowHeight = 164, RowGap = 22;

    /// <summary>The pages by <see cref="OptionScreenType"/>; there is none for the menu page itself.</summary>
    public Node?[] optionPanels = new Node?[7];

    /// <summary>The menu page, which shows while no other is open.</summary>
    public Node defaultPanel = null!;

    public FeedBackpanel feedBackpanel = null!;

    GameLanguageUISelection languages = null!;
    OptionRow languageRow = null!;
    /// <summary>
    /// The back button of the sound page, kept so that BeginSync can hide it when the page was
    /// opened from a tutorial.
    /// </summary>
    Button syncBack = null!;

    /// <summary>Only the settings, on a card over the darkened run. It is hidden until it is shown.</summary>
    public static Node BuildOverRun(Node parent)
    {
        var root = parent.AddChild("InGameOptionPanel").Stretch();
        root.Active = false;
        root.Add(new Canvas { Order = CanvasOrders.Dialog, OverridesOrder = true });
        var card = root.Dialog().Place(Anchor.Centre, 0, 0, 1000, 800);
        root.Add(new Animator { Chart = Dialogs.Motion, InRealTime = true });
        card.Get<ColumnLayout>()!.Padding = new Insets(40, 150, 40, 48);
        // Title and close button are placed by hand on the card's edge. Without IgnoreLayout the
        // card's column would line them up among the settings rows.
        card.Words("Title", "ID_OPTIONPANEL_SETTINGS", TextStyle.Heading.Left).Place(Anchor.TopLeft, 60, -34, 700, 90)
            .Node.IgnoreLayout();
        card.RoundButton("InGameCloseBtn", "x").Place(Anchor.TopRight, -36, -36).Node.IgnoreLayout();
        // AddSettings is called directly on the card, so this path sets up the switches and the
        // slider but none of the page fields that Build fills.
        var panel = new OptionsPanelUIScreen { isOverRun = true, screenID = MainMenuScreenType.OptionsPanel };
        panel.AddSettings(card);
        return root.Add(panel).Node;
    }

    public override void Build()
    {
        defaultPanel = AddPage("Menu", "ID_OPTIONPANEL_MENU");
        // AddPage leaves a page hidden, so the menu has to be switched on by hand.
        defaultPanel.Active = true;
        defaultPanel.InChildren<ScreenHead>()!.HeadButton("Close", "x");
        AddMenu(defaultPanel);

        // The feedback row must come straight after what AddSettings adds: that makes the steering
        // row the last but one, and both the [^2] below and the one in FillSettings find it by
        // that place. Another row at the end would give the road and the large card to the wrong
        // row.
        var settings = RowsOf(AddSubPage(OptionScreenType.SETTINGS, "ID_OPTIONPANEL_SETTINGS"));
        AddSettings(settings.Content!);
        settings.Content!
            .Way("FeedbackBtn", "chat-circle-dots", Candy.Mint, "ID_OPTIONPANEL_FEEDBACK", "ID_SETTINGS_FEEDBACK_DES");
        settings.AsWall(FillSettings)[^2].AddRoad();

        var hearing = AddSubPage(OptionScreenType.SYNCAUDIO, "ID_OPTIONPANEL_SYNCAUDIO_COMMON");
        // Looked up before SyncAudioUI.Build adds buttons of its own to the page, while the head's
        // back button is the one to be found.
        syncBack = hearing.InChildren<Button>()!;
        sync = SyncAudioUI.Build(hearing);
        // The marker stands on the line, which has another length in another window.
        hearing.Arranged(() => ModifySyncLine(syncVal));
        AddLanguages(AddSubPage(OptionScreenType.GAMELANGUAGESELECTION, "ID_LANGUAGE"));
        var help = AddSubPage(OptionScreenType.HELP, "ID_OPTIONPANEL_HELP");
        SupportUI.Build(help, RowsOf(help));
        FriendsUIScreen.Build(AddSubPage(OptionScreenType.FRIENDHUB, "ID_OPTIONS_FRIENDS"), Node);
        feedBackpanel = FeedBackpanel.Build(AddSubPage(OptionScreenType.FEEDBACK, "ID_OPTIONPANEL_FEEDBACK"));
    }

    Node AddPage(string name, string title)
    {
        var page = Node.AddChild(name).Stretch();
        page.Backdrop();
        page.ScreenHead("Head", title);
        page.Active = false;
        return page;
    }

    Node AddSubPage(OptionScreenType type, string title)
    {
        // The enum value is the index, so a type used here needs a value below the array's length
        // of 7.
        var page = optionPanels[(int)type] = AddPage($"{type}", title);
        page.InChildren<ScreenHead>()!.BackButton();
        return page;
    }

    static ScrollView RowsOf(Node page) => page.ScrollList("Rows", RowGap).Stretch(top: Heads.BelowTitle);

    void AddMenu(Node page)
    {
        var list = RowsOf(page);
        var rows = list.Content!;
        rows.Way("SettingBtn", "sliders-horizontal", Candy.Violet, "ID_OPTIONPANEL_SETTINGS", "ID_OPTIONS_SETTINGS_DES");
        rows.Way("SyncAudioBtn", "headphones", Candy.Mint, "ID_OPTIONPANEL_SYNCAUDIO_COMMON", "ID_OPTIONS_SYNC_DES");
        // Kept because its detail changes: ShowLanguage puts the current language in place of this
        // first text, and ShowMenu hides the row if there is only one language.
        languageRow = rows.Way("GLanguageSelectionBtn", "translate", Candy.Sky, "ID_LANGUAGE", "ID_LANGUAGE_ENGLISH");
        rows.Way("ADDFriendbtn", "users", Candy.Pink, "ID_OPTIONS_FRIENDS", "ID_OPTIONS_FRIENDS_DES");
        rows.Way("Tutorial", "hand-tap", Candy.Gold, "ID_OPTIONS_TUTORIAL", "ID_OPTIONS_TUTORIAL_DES");
        rows.Way("HelpBtn", "question", Candy.Coral, "ID_OPTIONPANEL_HELP", "ID_OPTIONS_HELP_DES");

        var more = rows.Row("More", RowGap).Sized(-1, 146);
        more.ShareEqually = more.StretchAcross = true;
        more.Padding = new Insets(0, 14, 0, 0);
        more.Node.SecondaryButton("RateUSBtn", "ID_OPTIONS_RATEUS", "thumbs-up", 48);
        more.Node.SecondaryButton("StoreBtn", "ID_TAB_STORE", "storefront", 48);
        var build = rows.Text("Build", $"Build v {Device.AppVersion}", TextStyle.Small.In(Palette.FaintText)).Sized(-1, 70);
        list.AsWall((cards, room) =>
        {
            const float Foot = 150;
            // Three columns of cards fill the room, less a strip at the bottom of Foot and one
            // gap, which the two buttons of "More" take up.
            OptionWall.Grid(cards, 3, room - new Vector2(0, Foot + OptionWall.Gap));
            more.Band(Anchor.Bottom, 0, Foot);
            // Beside the title, where a portrait page has no room.
            build.Place(Anchor.TopRight, -90, 132, 300, 70);
        });
    }

    void AddSettings(Node rows)
    {
        // The switch gets the setting's bare name, because ToggleOf finds it by that and
        // OnValueChange matches it against SettingSwitch.All. The row carries the ending "Row" so
        // that the two names differ.
        foreach (var (name, icon, candy, title, detail, _, _) in SettingSwitch.All)
            rows.OptionRow($"{name}Row", icon, candy, title, detail).Sized(-1, RowHeight).Switch(false).Node.Name = name;

        const float SliderHeight = 282;
        var row = rows.OptionRow("Sensitivity", "arrows-left-right", Candy.Gold, "ID_SETTINGS_SENSITIVITY",
            "ID_SETTINGS_SENSITIVITY_DES").Sized(-1, SliderHeight);
        row.Arrow.Node.Active = false;
        row.Node.Find("Tile")!.Place(Anchor.TopLeft, 29, -26, 100, 100);
        // The texts leave 282 - 152 = 130 units free below them; the slider's band needs 34 + 88 =
        // 122 of these.
        row.Title.Node.Parent!.Stretch(157, 0, 40, SliderHeight - 152);
        sensitivitySlider = row.Node.Slider("SensitivitySlider").Band(Anchor.Bottom, 34, 88, 44);
        (sensitivitySlider.Min, sensitivitySlider.Max) = (LeastSensitivity, MostSensitivity);
        // Joined after the range is set, so that setting it cannot reach OnSensitivity, which
        // would overwrite the stored sensitivity.
        sensitivitySlider.OnValueChanged.AddFixed(OnSensitivity);
        sensitivitySlider.Node.Add<FollowingBall>();
    }

    /// <summary>The steering has a picture of what is steered, as high as the page. The rest stays rows, as large as there is room.</summary>
    static void FillSettings(OptionCard[] cards, Vector2 room)
    {
        const float Larger = 1.8f;
        var steering = cards[^2];
        OptionCard[] rows = [.. cards.Except([steering])];
        // In a room 2000 wide the picture is 800 wide and begins at 1200, and the rows get 1200
        // less one gap. Tiles.WidthOf is used for the height here, sharing room.Y among the rows.
        var picture = new Vector2(0.4f * room.X, room.Y);
        steering.PutAt(room.X - picture.X, 0, picture).ShowAsCard(picture);
        var size = new Vector2(room.X - picture.X - OptionWall.Gap, Tiles.WidthOf(rows.Length, room.Y, OptionWall.Gap));
        foreach (var (i, row) in rows.Index()) row.PutAt(0, i * (size.Y + OptionWall.Gap), size).ShowAsLargeRow(Larger);
    }

    void AddLanguages(Node page)
    {
        const float GridTop = 560, Foot = 110;
        var form = page.AddChild("Form");
        form.Medallion("Medallion", "translate", Candy.Sky).Place(Anchor.Top, 0, -230).OnlyUpright();
        languages = GameLanguageUISelection.Build(form);
        languages.Node.Place(Anchor.Top, 0, -GridTop, 840, 636);
        var done = form.PrimaryButton("DoneBtn", "ID_DONE", "check");
        page.PictureBeside(form, 1040, GridTop, Foot).About("translate", Candy.Sky);
        // Runs whenever the page is arranged, since the form's width and the shape of the window
        // may have changed. Wide, the grid and the button both span the form less its margins;
        // upright, they keep fixed widths of 840 and 760.
        page.Arranged(() =>
        {
            languages.ShowLetters(Page.IsWide);
            float width = form.Rect.Width - 2 * Places.Margin;
            GameLanguageUISelection.Fill(languages.Node, Page.IsWide ? new(width, 800) : new(840, 636));
            done.Place(Anchor.Bottom, 0, Foot, Page.IsWide ? width : 760, 180);
        });
    }

    void ShowMenu()
    {
        // Slots without a page are null, such as that of the menu itself, hence the null check.
        foreach (var panel in optionPanels) panel?.Active = false;
        defaultPanel.Active = true;
        // A menu that was moved sideways would otherwise come back out of its place.
        defaultPanel.Rect.AnchoredPosition = defaultPanel.Rect.AnchoredPosition with { X = 0 };
        optionScreenType = OptionScreenType.OPTIONSPANEL;
        languageRow.Node.Active = Enum.GetValues<Languages>().Length > 1;
        ShowLanguage();
    }

    /// <summary>
    /// The detail is a text key looked up by the current language, so a language that is added
    /// needs its entry in localizedlanguagekey.
    /// </summary>
    void ShowLanguage() =>
        languageRow.Detail.Show(LanguageNames.localizedlanguagekey[LocalizationManager.Instance.GetCurrentLnaguage()]);
}
