using Lyr;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// The lobby: the carousel of songs with the play button, what the player is on the way to, and all songs as a list. Each
/// further file holds one of its duties.
/// </summary>
public sealed partial class MainMenuUIScreen : BaseScreenUI<MainMenuScreenType>
{
    public static MainMenuUIScreen? instance;

    /// <summary>Fetches the profile's balances again, after they have changed.</summary>
    public static Action? RefreshUserDetails, onUserDetailsUpdate;

    /// <summary>The lobby has been shown, and no screen is on its way.</summary>
    public static bool isScreenLoaded;

    /// <summary>Goes to the screen that was asked for before the menu had loaded.</summary>
    public static Action? GoToSongCollection;

    public readonly ScreenVisitCounter visitCounter = new("LobbyVisits");

    /// <summary>The menu, from the moment when its scene has a lobby: purchases ask for it.</summary>
    public SceneType SceneType;

    /// <summary>The current song is known; until then the back key does nothing.</summary>
    bool isInitialized;

    /// <summary>The lobby is all that is seen: neither a curtain nor a dialog lies over it, and no run is about to start.</summary>
    public static bool IsSeen =>
        instance.OrNull() is { ActiveAndEnabled: true, isInitialized: true, isPlayCLicked: false } lobby && !lobby.IsAnyPopupActive()
        && HUDScreenUI.instance.OrNull() is not { IsLoadingPanelActive: true }
        && MenuScreenUIController.instance is { } screens && !screens.IsScreenLoaderActive() && !screens.IsPopupActive();

    /// <summary>Whether a dialog or a tour lies over the lobby.</summary>
    public bool IsAnyPopupActive() => BackKeyController.Topmost() is not MainMenuUIScreen;

    /// <summary>Routines that go on while another screen shows.</summary>
    static Component Host => SongSelectionManager.instance!;

    protected override void OnWake()
    {
        base.OnWake();
        instance = this;
        SceneType = SceneType.MainMenu;
        isScreenLoaded = NetworkUtils.AllowForceCheck = true;
        RefreshUserDetails = RefreshUserDetailsRequest;
        GoToSongCollection = SwitchToSongCollection;
        refreshSong = OnRefreshLobbySong;
        APIManager.instance.ToggleBlocker(false, 100);
        HUDScreenUI.instance.OrNull()?.EnableHudPanel(true);

        customRecyclableScroll.languageScroller.InChildren<TabStrip>()!.Chosen += OnFilter;
        cardgenerator.Settled += OnSettled;
        Utils.EM.AddListener<Vfxstatuevent>(Checkvfx);
        Utils.EM.AddListener<SetCurrentSongEvent>(OnCurrentSong);
        SongSelectionManager.OnMainScreenSongChanged += ShowSong;
    }

    protected override void OnStart()
    {
        QueueNews();
        FetchPowerups();
        CheckForDefaultScreen();
        Constants.endlessTrackMode = false;
        OwnSongs.RemoveLeftovers();
        LostSongs.Find();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        hasClickedPlay = SongCard.playbuttonclickForMainCard = LobbyMainCardsGenereator.isInitialized = false;
        Constants.shouldBallUIReload = true;
        Input.MultiTouch = false;
        Listen(on: true);

        isInitialized = true;
        PopulateSongs();
        ShowProgress();
        ShowBall();
        ShowGoals();
        AskForTournament();
        visitCounter.OnVisit();
        RunChecks();
        AppNetController.UpdateOfflineReadyCheck();
    }

    protected override void OnDisabled()
    {
        Listen(on: false);
        Constants.RemoveProgressingTutorial(nameof(EventScreen.Lobby), endTutorial: false);
    }

    protected override void OnDestroyed()
    {
        Utils.EM.RemoveListener<Vfxstatuevent>(Checkvfx);
        Utils.EM.RemoveListener<SetCurrentSongEvent>(OnCurrentSong);
        SongSelectionManager.OnMainScreenSongChanged -= ShowSong;
        APIManager.instance.OrNull()?.UnloadAllCachedTextures();
    }

    void Listen(bool on)
    {
        Utils.EM.Listen<LobbyHUDButtonPressedEvent>(OnHomePressed, on);
        Utils.EM.Listen<SongLeaderboardOpenEvent>(SongLeaderboardOpen, on);
        Utils.EM.Listen<SetUserDetailsEvent>(GetUserData, on);
        Utils.EM.Listen<SongPricesEvent>(OnPrices, on);
        Utils.EM.Listen<ClaimSongEvent>(OnSongClaimed, on);
        Utils.EM.Listen<PurchaseSucessfullEvent>(OnBallSold, on);

        NetworkUtils.NetworkConnectionStatus -= NetworkConnectionStatusChanged;
        SongSelectionUIScreen.SlotCountAction -= SetSongCardsCount;
        onUserDetailsUpdate -= RefreshUserDetailsRequest;
        EventActiveLobbyPanel.OnRefresh -= UpdateAchievementsCount;
        if (!on) return;
        EventActiveLobbyPanel.OnRefresh += UpdateAchievementsCount;
        NetworkUtils.NetworkConnectionStatus += NetworkConnectionStatusChanged;
        SongSelectionUIScreen.SlotCountAction += SetSongCardsCount;
        onUserDetailsUpdate += RefreshUserDetailsRequest;
    }
}
