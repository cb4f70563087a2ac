/*
 * Moves a run between playing and paused by setting the game manager's mode, sending screen events
 * and switching the pause button. Waking publishes the instance through which the track code hides
 * that button and reports chapters. Score, streak and chapter calls have empty bodies here, while
 * the tutorial calls at most set a completion flag or run a callback.
 */
using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using Quillon;
using Quillon.AppEvents;

/// <summary>The display over the running track, and the way into a pause and out of it.</summary>
public sealed partial class GameHUDScreen : BaseScreenUI<GameScreenType>
{
    public static Action? OnGameStart, OnTutorialTilesCreated;

    public Button? pauseButton, Resumebutton;
    public TutorialPanelUIScreen? tutorialPanel;
    public MessagePanelUIScreen? tutorialToolTipScreen;
    public Node? InGameOptionPanel, themeContent, lt, rt, perfect;
    public Texture? songCover;

    /// <summary>
    /// Null until a display wakes; one that wakes later takes its place.
    /// </summary>
    public static GameHUDScreen? Instance { get; private set; }

    public bool CanAllowPause { get; set; }

    static Quillon.GameManager gm => Quillon.GameManager.Instance!;

    /// <summary>Adds the display to the game scene's interface.</summary>
    public static GameHUDScreen AddTo(Node gui) =>
        gui.AddChild("GameHUD").Stretch().Add(new GameHUDScreen { alwaysVisible = true });

    protected override void OnWake()
    {
        base.OnWake();
        Instance = this;
        // Read once on waking, so finishing the tutorial later does not change it by itself.
        CanAllowPause = Constants.IsTutorialCompleted;
    }

    public void PauseGame()
    {
        gm.gameMode = GameModes.Paused;
        Utils.EventAsync(new UIScreenEvent((int)GameScreenType.PausePanel));
        Utils.EventAsync(new OnRewindEvent(false));
        // A player in PAUSE_ALLOW_INPUT keeps that state instead of being paused again.
        if (gm.trackPlayer.CurrentState != MusicState.PAUSE_ALLOW_INPUT) gm.trackPlayer.Pause();
        EnablePauseButton(false);
    }

    public void Resume()
    {
        Utils.EventAsync(new GameResumeEvent(true, true));
        // A run that ended during the pause goes to its end, so the mode never returns to Playing
        // and gamePaused is not cleared here.
        if (gm.trackPlayer.isGameCompleted || gm.trackPlayer.islastTileVisited)
        {
            gm.GameOver();
            return;
        }
        gm.gameMode = GameModes.Playing;
        Utils.EventAsync(new UIScreenEvent((int)GameScreenType.GameHUD));
        EnablePauseButton(true);
        gm.trackPlayer.gamePaused = false;
    }

    public void OnBackButton()
    {
        gm.Sendcompleterequesttoserver(hasAttribute: false, minimized: true, isCompleted: true);
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true, 0));
    }

    public void EnablePauseButton(bool status)
    {
        // Once the mode is Completed the button stays as it is, so callers set the new mode first.
        if (gm.gameMode != GameModes.Completed) pauseButton?.Node.Active = status;
    }

    public void UpdateScore(float currentScore, float updatedScore) { }
    public void PopStreak(string text, int streakcount, bool streakena) { }
    public void ShowLevelStrip(string chapName, bool isSongCompleted) { }
    public void UpdateChapterName(string chapName, int chapInd) { }
    public void FocusTutorial(Node? perfectStrip, bool show, int callInd, ScoreMode tileType) { }
    public bool IsTutorialPanelActive() => true;
    public bool IsToolTipActive() => false;
    public void ResetToolTip() { }
    public void StartGameStartToolTip(bool isRetry) { }
    /// <summary>
    /// With no tips to wait for, the callback runs before this returns.
    /// </summary>
    public void StartTutorialToolTips(Action? callback) => callback?.Invoke();
    /// <summary>
    /// The flag only ever turns on: true stays true when status is false.
    /// </summary>
    public void ShowDoubleTapTutorial(bool status) => Constants.IsDoubleTileThumbCompleted |= status;
    public void ShowLongTutorial(bool status) => Constants.IsLongTileThumbCompleted |= status;
    public void ShowSwipeTutorial(bool status) => Constants.IsSwipeTileTipCompleted |= status;
}
