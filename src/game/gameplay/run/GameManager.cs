using Lyr.Events;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// The one object of a run that all its parts reach: it sets them up, holds the run's mode, pauses it and ends it.
/// </summary>
public sealed partial class GameManager : Component
{
    public Action<Color>? onToneChanged;

    /// <summary>Raised with the number of the kind of theme that the effects change to.</summary>
    public Action<ThemeType>? onThemeChanged;

    /// <summary>Raised with how full the present level is, and with the level.</summary>
    public Action<float, int>? onMultiplierChanged;

    public TriggerColourChangeEvent? OnColourChange;

    /// <summary>The hand-over to the results.</summary>
    public Action? GameQuitAction;

    public GameModes gameMode;

    /// <summary>Despite its name, whether the program had the focus when last told.</summary>
    public bool isGamePaused;

    public bool isGameinitilaized;
    public bool tileMissoutScreenEnabled, isIngameBallSelectionEnabled;
    public bool isPaused;

    /// <summary>The track was played to its end, or at least one whole round of an endless run.</summary>
    public bool isSongCompletelyPlayed;

    /// <summary>The loading screen still covers the run.</summary>
    public bool isLoadingActive = true;

    public int gemsCollectedCurrentTrack;

    Routine? layingStartTiles;
    bool isIntialized;

    public delegate void TriggerColourChangeEvent(Color colour);

    public static GameManager? Instance { get; private set; }

    public AudioController audioController { get; private set; } = null!;

    public TrackPlayer trackPlayer { get; private set; } = null!;

    public InputHandler inputHandler { get; private set; } = null!;

    public TileGenerator tileGenerator { get; private set; } = null!;

    public TrackThemeManager? trackThemeManager { get; private set; }

    public VFXController? vFXController { get; private set; }

    /// <summary>Whether a request for a pause would be granted now.</summary>
    public bool TakesPause => isGameinitilaized && !isLoadingActive && !trackPlayer.isGameCompleted
        && trackPlayer.trackManager.player is not { IsFalling: true } && !IsCovered && IdleHud is not null;

    /// <summary>The interface, unless it is busy with tips and so not to be disturbed.</summary>
    static GameHUDScreen? IdleHud => GameHUDScreen.Instance.OrNull() is { } hud
        && hud.tutorialToolTipScreen is not ({ IsStartUpToolTipEnabled: true } or { IsTutorialActive: true }) ? hud : null;

    bool IsCovered => tileMissoutScreenEnabled || isIngameBallSelectionEnabled;

    protected override void OnWake()
    {
        Input.MultiTouch = false;
        Instance = this;
        APIManager.Onreconnect?.Invoke();
    }

    protected override void OnEnabled() => Listen(on: true);

    protected override void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus && Constants.IsInPlayArea)
            Sendcompleterequesttoserver(hasAttribute: true, minimized: true, isCompleted: false);
    }

    protected override void OnDisabled() => Listen(on: false);

    // A run that is left by its back button never reaches its end.
    protected override void OnDestroyed() => Constants.IsInPlayArea = false;

    public void InitializeGame()
    {
        if (isIntialized) return;
        isIntialized = isGameinitilaized = true;

        audioController = Node.InChildren<AudioController>()!;
        trackPlayer = Node.InChildren<TrackPlayer>()!;
        inputHandler = Node.InChildren<InputHandler>()!;
        tileGenerator = Node.InChildren<TileGenerator>()!;
        trackThemeManager = Node.InChildren<TrackThemeManager>();
        vFXController = Node.InChildren<VFXController>();

        audioController.Initialize(this);
        trackPlayer.Initialize(this);
        inputHandler.Initialize(this);
        tileGenerator.Initialize(this);
        trackThemeManager?.Initialize(this);
        vFXController?.Initialize(this);
        Node.InChildren<VFXOrchestrator>()?.Initialize(this);

        SongLoader.Onloadingcomplete = () => isLoadingActive = false;
        OnColourChange?.Invoke(trackPlayer.SongColor);
        layingStartTiles = audioController.Run(audioController.PositionStartTiles());
    }

    /// <summary>Ends the run and opens the results, once.</summary>
    public void GameOver()
    {
        if (gameMode == GameModes.Completed) return;
        Utils.EventAsync(new OnRewindEvent(false));
        layingStartTiles?.Stop();

        // A pause during the ball's flight off the last tile ends the run before the clock does.
        isSongCompletelyPlayed |= trackPlayer.islastTileVisited;
        trackPlayer.isGameCompleted = true;
        Constants.IsInPlayArea = false;
        gameMode = GameModes.Completed;
        GameQuitAction?.Invoke();
        isGameinitilaized = false;
        vFXController.OrNull()?.TurnOffVfX();
        trackPlayer.Node.Active = false;
        inputHandler.Node.Active = false;
    }

    void Listen(bool on)
    {
        Utils.EM.Listen<SceneHandlerCompleteEvent>(OnSceneReady, on);
        Utils.EM.Listen<GamePausedEvent>(PauseGame, on);
        Utils.EM.Listen<BackKeyPressed>(OnBackKeyPressed, on);
        Utils.EM.Listen<ApplicationFocusEvent>(OnFocus, on);
    }

    void OnSceneReady(SceneHandlerCompleteEvent message) => InitializeGame();

    void PauseGame(GamePausedEvent message)
    {
        if (!message.isPaused || isPaused || !TakesPause) return;
        IdleHud!.PauseGame();
        isPaused = true;
    }

    void OnBackKeyPressed(BackKeyPressed message)
    {
        if (!isGameinitilaized || IdleHud is not { CanAllowPause: true } hud) return;
        if (message.Target is not Component target
            || (target is not (GameHUDScreen or PausePanelUIScreen) && target.Node != hud.InGameOptionPanel)) return;
        if (!TakesPause || trackPlayer.CurrentState == MusicState.REWIND) return;

        if (Constants.IsInternetReachable && !Constants.isLastTileToPause)
        {
            if (isPaused || hud.InGameOptionPanel is { Active: true }) hud.Resume();
            else Utils.EventAsync(new GamePausedEvent(isPaused: true, internetAvailable: true));
        }
        APIManager.Onreconnect?.Invoke();
    }

    void OnFocus(ApplicationFocusEvent message)
    {
        isGamePaused = message.focus;
        if (!isGameinitilaized || (gameMode is not (GameModes.Playing or GameModes.Paused) && Constants.isLastTileToPause)) return;
        if (trackPlayer.CurrentState is MusicState.PLAY or MusicState.REWIND or MusicState.NONE)
            Utils.EventAsync(new GamePausedEvent(isPaused: !message.focus, internetAvailable: true));
    }
}
