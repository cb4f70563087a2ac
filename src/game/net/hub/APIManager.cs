using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The service hub: it lives from the splash to the end, fetches files, and follows the window's focus.</summary>
public sealed partial class APIManager : Component
{
    /// <summary>Seconds between the return of the focus and its report.</summary>
    const float userSessionRequestDelay = 0.1f;

    public static APIManager instance = null!;

    /// <summary>The number of songs that the lobby shows.</summary>
    public static int TotalSongs;

    public QLLoginHandler loginHandler = null!;
    public Node blocker = null!;
    public Template? loadingReqestTemplate;
    public BlurTextureCreator textureCreator = null!;
    public bool IsGlobalConfigFetched;

    /// <summary>The icons of the standard popups, by <see cref="InfoIconType"/>.</summary>
    public Sprite?[] infoIcons = [];

    Node? loadingReqestUI;

    /// <summary>The speed of the game's clock while the window is without focus; a tutorial may have stopped it.</summary>
    float? timeScaleBeforeFocusLoss;

    public byte[] Key => ContentCredentials.Key;
    public byte[] InitVector => ContentCredentials.IV;

    protected override void OnWake()
    {
        if (instance != null)
        {
            Enabled = false;
            Node.Destroy();
            return;
        }
        instance = this;
        Node.KeepAcrossScenes();
        textureCreator = Node.GetOrAdd<BlurTextureCreator>();
        textureCreator.Initialize(radius: 10, iterations: 1, tint: 0.98f);

        FullScreeenAdTracker.Initialize();
        CheckResourceSongList();
        WatchHeadsets();
        FetchProfanityData();
        Every(Math.Max(1, Constants.PotentialApiTimeRate), () => CallPotentialAPI(minimising: false));
        Run(ShowDirectAdOnOpen());
    }

    protected override void OnEnabled()
    {
        Scenes.ActiveChanged += onSceneChangedEvent;
        Engine.MinimisedChanged += OnAppStateChange;
        Onreconnect += CheckBlockerNow;
        PushMessaging.TokenReceived += UpdateToken;
        PushMessaging.MessageReceived += OnMessageReceived;
        Listen(on: true);
    }

    protected override void OnStart()
    {
        Content.Load<Template>(OfflineModeIconPopup.TemplatePath)?.Make();
        Constants.CallApi(new UserInstallsRequest { attributes = [new Attributes("DeviceId", Device.Id)] });
    }

    protected override void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus) OnFocusGained();
        else OnFocusLost();
    }

    protected override void OnDisabled()
    {
        Scenes.ActiveChanged -= onSceneChangedEvent;
        Engine.MinimisedChanged -= OnAppStateChange;
        Onreconnect -= CheckBlockerNow;
        PushMessaging.TokenReceived -= UpdateToken;
        PushMessaging.MessageReceived -= OnMessageReceived;
        Listen(on: false);
    }

    /// <summary>Shows or hides a black sheet that takes all touches.</summary>
    public void ToggleBlocker(bool show, float opacity = 1)
    {
        blocker.InChildren<Image>()!.Color = Color.Black.WithAlpha(Math.Clamp(opacity, 0, 1));
        blocker.Active = show;
    }

    /// <summary>The small sign that the line is being tried again.</summary>
    public void EnableLoadingRequestUI(bool enabled)
    {
        if (enabled)
        {
            if (loadingReqestUI == null) loadingReqestUI = loadingReqestTemplate?.Make();
            return;
        }
        loadingReqestUI.OrNull()?.Destroy();
        loadingReqestUI = null;
    }

    void Listen(bool on)
    {
        Utils.EM.Listen<CheckForInternetConnectionAndReturnOnceInternetIsReacned>(OnCheckForInternetConnection, on);
        FullScreeenAdTracker.Listen(on);
    }

    void onSceneChangedEvent(string previous, string scene)
    {
        // The bus was emptied with the old scene.
        Listen(on: true);
        if (scene == nameof(SceneType.Game)) FlushLeaderBoardImageDetailsDictionary();
        ShowFailedOpening();
    }

    void OnFocusGained()
    {
        if (Constants.IsInPlayArea) blocker.Active = false;
        else Utils.EventAsync(new InvokeActionEvent(() => ReportVisit(EventScreen.GameMaximized), userSessionRequestDelay));

        RescanHeadsets();
        if (timeScaleBeforeFocusLoss is { } scale) Time.Scale = scale;
        timeScaleBeforeFocusLoss = null;
    }

    void OnFocusLost()
    {
        CallPotentialAPI(minimising: true);
        if (Scenes.ActiveName != nameof(SceneType.Game) || !Constants.IsInPlayArea) ReportVisit(EventScreen.GameMinimized);
        blocker.Active = false;

        timeScaleBeforeFocusLoss ??= Time.Scale;
        Time.Scale = 0;
    }

    static void ReportVisit(EventScreen screen)
    {
        if (AppNetController.Getuserid != "") Constants.CallApi(new UserSessionRequest(screen));
    }
}
