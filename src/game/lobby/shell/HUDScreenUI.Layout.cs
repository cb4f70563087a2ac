/*
 * Builds the lobby's frame: the tab bar, the pill for download progress and the panel for a
 * loading song. Build makes one node holding the top bar, then the HUD, then the loading panel,
 * while the Add methods fill the shell's fields. The shell joins the HUD node last, so these
 * methods are handed their parent.
 */
using Lyr;
using Quillon.AppEvents;
using Quillon.UI;

namespace Quillon;

public sealed partial class HUDScreenUI
{
    /// <summary>Marks the events group: something is new there, or others have passed the player.</summary>
    public Count NotificationIcon = null!;

    public LoadingPanelUI loadingPanel = null!;
    public AudioSource audioSource = null!;

    TabBar bar = null!;
    Node songdownloader = null!;
    Bar songprogress = null!;
    Label songpercent = null!;

    public static void Build(Node parent)
    {
        var frame = parent.AddChild("Shell").Stretch().Over(PageArea.Window);
        frame.Add(new Canvas { Order = CanvasOrders.Bars, OverridesOrder = true });
        var top = TopHUD.Build(frame).Hidden();
        var node = frame.AddChild("HUD").Stretch();
        var shell = new HUDScreenUI { screenID = MainMenuScreenType.ScreenControlPanel, alwaysVisible = true, topHUD = top };
        // Asked for before the spectrum is made, whose initializer copies what the field holds at
        // that moment.
        Utils.EventAsync(new GetMusicSourceEvent(source => shell.audioSource = source));
        node.Add(new AudioSpectrum { audioSource = shell.audioSource });
        shell.AddBar(node);
        shell.AddDownload(node);
        // A child of the frame and not of the HUD, so hiding the HUD leaves it alone.
        shell.AddLoading(frame);
        node.Add(shell);
    }

    void AddBar(Node parent)
    {
        (string Name, string Caption, string Icon, MainMenuScreenType Screen)[] groups =
        [
            ("Home_grp", "ID_TAB_HOME", "house", MainMenuScreenType.MainMenuPanel),
            ("Disocovery_grp", "ID_TAB_DISCOVER", "compass", MainMenuScreenType.DiscoveryPanel),
            ("SongColl_grp", "ID_TAB_SONGS", "music-notes", MainMenuScreenType.SongSelectionPanel),
            ("Events_grp", "ID_TAB_EVENTS", "trophy", MainMenuScreenType.HubPanel),
            ("LeaderBoard_grp", "ID_TAB_RANKS", "ranking", MainMenuScreenType.Leaderboard),
            ("Store_grp", "ID_TAB_STORE", "storefront", MainMenuScreenType.Store),
        ];
        bar = TabBar.AddTo(parent, "Bottom_hud", groups.Length);
        // Both lists keep the order of the groups, so one index gives a screen and its button: 3
        // is HubPanel and Events_grp. The ButtonOf lookups below need them filled.
        buttonOrder = [.. groups.Select(group => group.Screen)];
        buttonList = [.. groups.Select(group => bar.BarTab(group.Name, group.Caption, group.Icon))];
        HomeScreenbutton = selectedButton = ButtonOf(MainMenuScreenType.MainMenuPanel);
        MusicLibraryButton = ButtonOf(MainMenuScreenType.Store);
        NotificationIcon = ButtonOf(MainMenuScreenType.HubPanel)!.Node.Count("New").Place(Anchor.Top, 34, -4);
    }

    TabStrip Strip => bar.Node.Get<TabStrip>()!;

    void AddDownload(Node parent)
    {
        const float Width = 420, Height = 76, Gap = 24;
        var pill = parent.Glass("Download");
        // Upright, the pill stands 24 above the tab bar; wide, it sits in the right corner, 24
        // from the bottom, without the bar's height.
        pill.Node.Arranged(
            upright: () => pill.Place(Anchor.Bottom, 0, TabBar.Height + Gap, Width, Height),
            wide: () => pill.Place(Anchor.BottomRight, -Places.Margin - Page.Air, Gap, Width, Height));
        pill.Node.Icon("Icon", "download-simple", 44, Palette.Sky).Place(Anchor.Left, 28);
        // The bar ends at 92 + 190 = 282 and the percentage starts at 420 - 28 - 100 = 292, which
        // leaves 10 between them.
        songprogress = pill.Node.Bar("Bar").Place(Anchor.Left, 92, 0, 190, 16);
        songpercent = pill.Node.Text("Percent", "", TextStyle.Number.Sized(32)).Place(Anchor.Right, -28, 0, 100, 50);
        songdownloader = pill.Node.Add(new CanvasGroup()).Hidden().Node;
    }

    void AddLoading(Node parent)
    {
        const float Size = 320, Radius = 68;
        var panel = parent.AddChild("SongLoading").Stretch();
        panel.Add<CanvasGroup>();
        panel.Backdrop();
        var cover = panel.Art("Cover", Radius).Place(Anchor.Centre, 0, 60, Size, Size);
        // The cover's lower edge is at 60 - 160 = -100 and the bar's upper edge at -170 + 12 =
        // -158, so 58 stay free.
        var progress = panel.Bar("Bar").Place(Anchor.Centre, 0, -170, 480, 24);
        progress.Node.Get<Shape>()!.Color = Palette.Edge;
        loadingPanel = panel.Add(new LoadingPanelUI { SongTobeLoaded = cover, downloadFill = progress.Fill }).Hidden();
    }
}
