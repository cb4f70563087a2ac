using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using PluginManager.Ads;
using Quillon;
using Quillon.AppEvents;
using GameManager = Quillon.GameManager;

/// <summary>
/// The display over the running track, and the way into a pause and out of it. It stays up under the other screens.
/// </summary>
public sealed partial class GameHUDScreen : BaseScreenUI<GameScreenType>
{
    /// <summary>Raised when both start tiles are held.</summary>
    public static Action? OnGameStart;

    public Button? pauseButton;

    /// <summary>The pause panel's, which hands it in when it opens.</summary>
    public Button? Resumebutton;

    public MessagePanelUIScreen? tutorialToolTipScreen;

    /// <summary>The options, the store and the list of balls, in a scene that has them.</summary>
    public Node? InGameOptionPanel, inGameStorePanel, inGameBallContainer;

    /// <summary>Leads to the balls, for as long as the run has not begun.</summary>
    public Node BallSelectionButton = null!;

    /// <summary>Lead to the menu at once, and to the settings, for as long as the run has not begun.</summary>
    Node backButton = null!, IngameSettingButton = null!;

    BallView usedBall = null!;

    /// <summary>Run by a purchase during the run for which gems are missing.</summary>
    public Action? onInsuficentGemInGamePlay;

    /// <summary>Where a track theme puts what it adds to the display.</summary>
    public Node? themeContent;

    /// <summary>The left and the right start tile, and the landing line.</summary>
    public Node? lt, rt, perfect;

    /// <summary>The song's album art, fetched during the run for the results.</summary>
    public Texture? songCover;

    Color songColor = Color.White;

    public static GameHUDScreen? Instance { get; private set; }

    /// <summary>In the tutorial, not before the player has first lifted a finger. Only then is there a button for it.</summary>
    public bool CanAllowPause
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            pauseButton?.Node.Active = value;
        }
    }

    static GameManager gm => GameManager.Instance!;

    protected override void OnWake()
    {
        base.OnWake();
        Instance = this;
        CanAllowPause = Constants.IsTutorialCompleted;
        onInsuficentGemInGamePlay = static () => StoreRedesignUI.Visit();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(on: true);
        InputHandler.TappedTileDetail += DisplayRangePopUp;
        if (Constants.IsTutorialCompleted) OnGameStart += ShowCountdown;
        OnGameStart += HideStartButtons;
        GameManager.Instance.OrNull()?.onMultiplierChanged += onMultiplierChanged;
    }

    protected override void OnStart()
    {
        Utils.EventAsync(new GetCurrentSongEvent(GetCurrentSong));
        ShowBall();
    }

    protected override void OnStep()
    {
        base.OnStep();
        CountScoreUp();
        if (GameManager.Instance.OrNull() is { isGameinitilaized: true }) ShowProgress();
    }

    protected override void OnFocusChanged(bool hasFocus) => pauseButton?.Interactable = hasFocus;

    protected override void OnDisabled()
    {
        Listen(on: false);
        InputHandler.TappedTileDetail -= DisplayRangePopUp;
        OnGameStart -= ShowCountdown;
        OnGameStart -= HideStartButtons;
        GameManager.Instance.OrNull()?.onMultiplierChanged -= onMultiplierChanged;
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        switch (button.Node.Name)
        {
            case "PauseButton" when CanAllowPause && gm.TakesPause:
                Utils.EventAsync(new GamePausedEvent(isPaused: true, internetAvailable: true));
                break;
            case "Settingsbtn":
                // Else the run could begin below them.
                Utils.EventAsync(new GamePausedEvent(isPaused: true, internetAvailable: true));
                if (gm.isPaused) OpenOptions();
                break;
            case "BallSelectionBtn" when !Constants.isGamePaused:
                OpenBallSelection();
                break;
            case "Back Button" when CanAllowPause:
                OnBackButton();
                break;
            default:
                ConfirmHint(button.Node.Name);
                break;
        }
    }

    /// <summary>Shows the settings over the run.</summary>
    public void OpenOptions()
    {
        // Most runs do without them.
        InGameOptionPanel ??= OptionsPanelUIScreen.BuildOverRun(Node.Parent!);
        InGameOptionPanel.Active = true;
        tutorialPanel?.DisplayThumb(false);
    }

    public void PauseGame()
    {
        gm.gameMode = GameModes.Paused;
        Utils.EventAsync(new UIScreenEvent((int)GameScreenType.PausePanel));
        Utils.EventAsync(new OnRewindEvent(false));
        ChangeCollectableUIState(false);
        if (gm.trackPlayer.CurrentState != MusicState.PAUSE_ALLOW_INPUT) gm.trackPlayer.Pause();
        EnablePauseButton(false);
    }

    /// <summary>
    /// Closes the pause. In the middle of a hop nobody could steer in time, so the track winds back and waits for a touch.
    /// </summary>
    public void Resume()
    {
        Utils.EventAsync(new GameResumeEvent(isResume: true, internetAvailable: true));
        if (gm.trackPlayer.isGameCompleted || gm.trackPlayer.islastTileVisited)
        {
            gm.GameOver();
            return;
        }
        (gm.gameMode, gm.isPaused, gm.trackPlayer.gamePaused) = (GameModes.Playing, false, false);
        Utils.EventAsync(new UIScreenEvent((int)GameScreenType.GameHUD));
        EnablePauseButton(true);
        ChangeCollectableUIState(true);
        gm.trackPlayer.Rewind(gm.isGamePaused);
    }

    /// <summary>Abandons the run.</summary>
    public void OnBackButton()
    {
        gm.Sendcompleterequesttoserver(hasAttribute: false, minimized: true, isCompleted: true);
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true, 0));
    }

    public void EnablePauseButton(bool status)
    {
        if (gm.gameMode != GameModes.Completed) pauseButton?.Node.Active = status && CanAllowPause;
    }

    /// <summary>What a player needs only until the run begins: hints for the start, and some ways out.</summary>
    public void ShowStartHelp(bool shown)
    {
        tutorialPanel?.Node.Active = shown;
        ShowStartButtons(shown);
    }

    /// <summary>The list of balls has closed.</summary>
    public void OnBallChosen()
    {
        ShowStartHelp(true);
        ShowBall();
    }

    void OpenBallSelection()
    {
        Utils.EventSync(new UIScreenEvent((int)GameScreenType.InGameBallSelection));
        ShowStartHelp(false);
        Utils.EventAsync(new OnInGameBallSelectionOpnenEvent(true));
        ScreenNotifier.SetCurrentScreen(ScreenNotifier.screens.ballselection);
    }

    void ShowBall()
    {
        Utils.EventAsync(new GetCurrentBallProductEvents(ball => usedBall.Show(ball?.assetPath)));
        ShowStartButtons(true);
    }

    void ShowStartButtons(bool shown) =>
        BallSelectionButton.Active = backButton.Active = IngameSettingButton.Active = shown && Constants.IsTutorialCompleted;

    void HideStartButtons() => ShowStartButtons(false);

    void Listen(bool on)
    {
        Utils.EM.Listen<StageCompletedEvent>(OnStageCompleted, on);
        Utils.EM.Listen<OnTrackInitialised>(PlaceStars, on);
    }

    void OnStageCompleted(StageCompletedEvent message) => EnablePauseButton(false);

    void GetCurrentSong(SongDetails? song)
    {
        if (song is null) return;
        songColor = song.GetSongPrimaryColor().Vivid();
        chapter.Label.Color = songColor.Lit();
        onMultiplierChanged(0, 1);
        if (song.HasArt())
            APIManager.instance.DownloadImage(song.GetUrl(ImageResolutionType.GameHUDScreenSongArt, true),
                art => songCover = art);

        var screen = Constants.IsTutorialCompleted ? EventScreen.GamePlay_ : EventScreen.TutorialGamePlay_;
        FirebaseMessageService.CallAnalytics($"{screen}", song.songName);
        var visit = new UserSessionRequest(screen);
        if (!string.IsNullOrEmpty(song.songId)) visit.attributes = [new(Attributes.Song, song.songId)];
        Constants.CallApi(visit);
    }
}
