using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using PluginManager.Ads;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// The frame around the lobby's screens: the bottom bar, the top bar, and what lies over all of them for a moment. A group of
/// the bar opens as soon as a class has its screen in a <see cref="ScreenAttribute"/>; until then it says "Coming soon".
/// </summary>
public sealed partial class HUDScreenUI : BaseScreenUI<MainMenuScreenType>
{
    const string GiftTakenKey = "GiftTaken";

    public static HUDScreenUI? instance;

    /// <summary>The bottom bar's buttons, and the screen that each stands for.</summary>
    public Button[] buttonList = [];

    public MainMenuScreenType[] buttonOrder = [];

    /// <summary>The buttons of the lobby and of the store.</summary>
    public Button? HomeScreenbutton, MusicLibraryButton;

    /// <summary>The button that is marked as chosen.</summary>
    public Button? selectedButton;

    /// <summary>The player has taken a free gift, now or at an earlier visit: he knows where they are.</summary>
    public bool isDailyRewardCollected { get => Prefs.GetInt(GiftTakenKey) == 1; set => Prefs.SetInt(GiftTakenKey, value ? 1 : 0); }

    /// <summary>How many more songs the player can get.</summary>
    public int SongSlotCount;

    public TopHUD topHUD = null!;

    bool isBarShown;

    /// <summary>The group in which the player is, or to which he gets by closing what lies over it.</summary>
    Button? OpenGroup => MenuScreenUIController.instance!.OpenScreens
        .Select(screen => screen is LobbyPage ? HomeScreenbutton : ButtonOf((MainMenuScreenType)screen.GetStateID()))
        .FirstOrDefault(button => button is not null, HomeScreenbutton);

    /// <summary>Whether the menu has the screen.</summary>
    public static bool Has(MainMenuScreenType screen) => MenuScreenUIController.instance!.HasScreen((int)screen);

    /// <summary>The screen that is open.</summary>
    public int CurrentScreen() => MenuScreenUIController.instance!.GetActiveScreenId();

    public override void Initialize()
    {
        base.Initialize();
        instance = this;
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        switch (button.Node.Name)
        {
            case "Home_grp": OnHome(button); break;
            case "Disocovery_grp": OnDiscovery(button); break;
            case "SongColl_grp": OnSongCollection(button); break;
            case "Events_grp": OnEventsGrp(button); break;
            case "LeaderBoard_grp": OnLeaderBoard(button); break;
            case "Store_grp": OnStore(button); break;
            case "CloseTutCoins": OnCloseTutCoins(); break;
            case "CloseLogin": OnCloseLogin(); break;
            default:
                if (Array.IndexOf(buttonList, button) is var index and >= 0) Open(buttonOrder[index], button);
                break;
        }
    }

    /// <summary>Goes to the screen. While the menu does not have it, a bubble at the button says so.</summary>
    public void Open(MainMenuScreenType screen, Button button)
    {
        if (Has(screen)) SwitchScreen((int)screen);
        else ShowComingSoon(button.Node);
    }

    /// <summary>Marks the button as chosen, for a screen that was not reached through it.</summary>
    public void UpdateHudButtons(Button? button, float delay, bool interactive)
    {
        selectedButton = button;
        foreach (var other in buttonList)
            if (other != button) other.Interactable = interactive;
        MarkSelected();
    }

    /// <summary>Marks the lobby (−1) or discovery (1). All groups are equally wide, so nothing has to slide.</summary>
    public void ShiftHUDBase(float direction, float discoveryWidth, float homeWidth) =>
        UpdateHudButtons(ButtonOf(direction < 0 ? MainMenuScreenType.MainMenuPanel : MainMenuScreenType.DiscoveryPanel), 0, true);

    /// <summary>Lets the bottom bar come up, or slides it away for a moment that needs the whole screen.</summary>
    public void EnableHudPanel(bool visible)
    {
        if (isBarShown == visible) return;
        isBarShown = visible;
        bar.Show(visible);
    }

    /// <summary>Shows or hides the top bar.</summary>
    public void ToggleHud(bool visible) => topHUD.Node.Active = visible;

    public void UpdateTopHUDStar(int stars) => topHUD.UpdateStarCount(stars);

    public void updateTopHUDProfilePic(Texture? picture) => topHUD.UpdateProfilePic(picture);

    protected override void OnWake()
    {
        base.OnWake();
        Strip.Chosen += OnGroupPressed;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(on: true);

        // The start-up music has fetched itself anew for each new sound device; from here on the lobby does so.
        Utils.EventAsync(new UnregisteraudioconfigEvent());
        Constants.OnNewEventNotifier = () => NotificationIcon.ShowDot(Constants.NewEventNotifier > 0);
        Constants.OnNewEventNotifier();
    }

    protected override void OnDisabled() => Listen(on: false);

    protected override void OnStep()
    {
        base.OnStep();
        HideIdleDownload();
    }

    void Listen(bool on)
    {
        Utils.EM.Listen<UIManagerScreenChanged>(UpdateHudButtonToState, on);
        Utils.EM.Listen<UIScreenEvent>(CheckScreen, on);
        if (on) Audio.DeviceChanged += Onaudioconfigchanged;
        else Audio.DeviceChanged -= Onaudioconfigchanged;
    }

    void UpdateHudButtonToState(UIManagerScreenChanged message)
    {
        FollowScreen();
        if (ispreviewsong) ResetAudio();
        topHUD.CancelCalls(topHUD.CheckGifts);
        if (topHUD.ActiveAndEnabled) topHUD.After(Constants.VisitDelay, topHUD.CheckGifts);
        if (Constants.IsMainMenuLoaded)
            ScreenNotifier.SetCurrentScreen(ScreenNotifier.NameOf((MainMenuScreenType)message.screenId));
    }

    /// <summary>
    /// The notice of the change comes some frames later, and the bar would be seen over a screen that has none. A screen that asks
    /// before it is left has the bar's mark back.
    /// </summary>
    void CheckScreen(UIScreenEvent message)
    {
        HideBubble();
        FollowScreen();
    }

    /// <summary>The screens of the bar stand below the top bar, all but that of the songs, which has balances of its own.</summary>
    void FollowScreen()
    {
        var screen = (MainMenuScreenType)CurrentScreen();
        ToggleHud(screen != MainMenuScreenType.SongSelectionPanel && ButtonOf(screen) is not null);
        topHUD.ShowCoins(screen == MainMenuScreenType.Store);
        UpdateHudButtons(OpenGroup, delay: 0, interactive: true);
    }

    void OnHome(Button button)
    {
        if (MainMenuUIScreen.instance.OrNull() is { ActiveAndEnabled: true })
        {
            Utils.EventAsync(new LobbyHUDButtonPressedEvent());
            return;
        }
        Report();
        Constants.discoveryPannel = false;
        Open(MainMenuScreenType.MainMenuPanel, button);
    }

    void OnDiscovery(Button button)
    {
        Constants.discoveryPannel = Has(MainMenuScreenType.DiscoveryPanel);
        Open(MainMenuScreenType.DiscoveryPanel, button);
    }

    void OnSongCollection(Button button)
    {
        Report();
        SongSlotCount = UserStates.Read<UserProfileState>().SongSlot;
        Open(MainMenuScreenType.SongSelectionPanel, button);
        if (SongSlotCount > 0 && Constants.isSongCardDisplay) SongSelectionUIScreen.EnableAllSongsTab();
    }

    void OnEventsGrp(Button button)
    {
        Report();
        if (Constants.GetNextToolTip() != -1 && TutorialManager.IsInstatiated) TutorialManager.Instance.ForceEndTutorial();
        Open(MainMenuScreenType.HubPanel, button);
    }

    void OnLeaderBoard(Button button)
    {
        Report();
        OpenOnline(MainMenuScreenType.Leaderboard, button);
    }

    void OnStore(Button button)
    {
        Report();
        Constants.discoveryPannel = false;
        OpenOnline(MainMenuScreenType.Store, button);
    }

    void OpenOnline(MainMenuScreenType screen, Button button)
    {
        if (IsOutOfReach(screen)) Constants.ShowNotAvailable(null);
        else Open(screen, button);
    }

    /// <summary>Another group than that of the events was pressed.</summary>
    static void Report() => Utils.EventAsync(new LobbyeventButtonPressedEvent(false));

    /// <summary>These two have nothing to show without a connection.</summary>
    static bool IsOutOfReach(MainMenuScreenType screen) =>
        screen is MainMenuScreenType.Store or MainMenuScreenType.Leaderboard && !NetworkUtils.IsConnected;

    // The strip marks what was pressed at once. A group that cannot open leaves the mark where it was.
    void OnGroupPressed(int index)
    {
        if (!Has(buttonOrder[index]) || IsOutOfReach(buttonOrder[index])) MarkSelected();
    }

    void MarkSelected()
    {
        if (Array.IndexOf(buttonList, selectedButton) is var index and >= 0) Strip.Show(index);
    }

    internal Button? ButtonOf(MainMenuScreenType screen) =>
        Array.IndexOf(buttonOrder, screen) is var index and >= 0 ? buttonList[index] : null;
}
