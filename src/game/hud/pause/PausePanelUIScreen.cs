using System.Collections;
using Lyr;
using Lyr.UI;
using Quillon;
using Quillon.AppEvents;
using GameManager = Quillon.GameManager;

/// <summary>The panel over a paused run. While it is open the song is silent and the track takes no touches.</summary>
public sealed partial class PausePanelUIScreen : BaseScreenUI<GameScreenType>
{
    /// <summary>From a tap on a button to its action: time to put the finger back on the track.</summary>
    const float ActionDelay = 0.8f;

    public Button resumeBtn = null!;
    public Button closeBtn = null!;

    /// <summary>The ground of the results, which rises over the run while quitting takes its time.</summary>
    SongGround ground = null!;

    bool hasGameStarted;

    static GameManager? Game => GameManager.Instance.OrNull();

    public override void Initialize() => Node.Active = false;

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (button.Node.Name is "Resume" or "Quit") Run(Leave(resumes: button.Node.Name == "Resume"));
        else if (button.Node.Name == "Settingsbtn") GameHUDScreen.Instance!.OpenOptions();
    }

    public override void OnValueChange(Toggle toggle, bool isOn)
    {
        base.OnValueChange(toggle, isOn);
        DeveloperSwitch.All.FirstOrDefault(known => known.Name == toggle.Node.Name)?.Set(isOn);
    }

    // Under the results it stays until they cover it.
    public override void DoBeforeLeaving()
    {
        if (Node.Active && Game is { gameMode: GameModes.Completed }) After(ResultUIScreen.FadeSeconds, base.DoBeforeLeaving);
        else base.DoBeforeLeaving();
    }

    /// <summary>The run can neither go on nor be reported without a connection.</summary>
    public void PauseScreen(GamePausedEvent message) =>
        resumeBtn.Interactable = closeBtn.Interactable = message.internetAvailable;

    protected override void OnEnabled()
    {
        Game?.audioController?.PauseSong();
        Input.MultiTouch = false;
        Constants.enableUserInput = false;
        base.OnEnabled();
        canvasGroup.Interactable = true;

        // Whoever goes on after all, while the run is ending, leaves both as they were then.
        ground.Node.Active = false;
        Node.ShowCard(true);
        Utils.EM.AddListener<GamePausedEvent>(PauseScreen);
        GameHUDScreen.Instance.OrNull()?.Resumebutton = resumeBtn;
        ShowThumbBeforeTheStart(false);
    }

    protected override void OnDisabled()
    {
        Input.MultiTouch = false;
        Constants.enableUserInput = true;
        Utils.EM.RemoveListener<GamePausedEvent>(PauseScreen);
        ShowThumbBeforeTheStart(true);
    }

    IEnumerator Leave(bool resumes)
    {
        canvasGroup.Interactable = false;
        if (resumes) Node.Get<Animator>()!.Play(LeavingState);
        else RaiseGround();
        yield return Wait.Seconds(ActionDelay);
        if (resumes)
        {
            GameHUDScreen.Instance!.Resume();
            Game!.isPaused = false;
        }
        else
        {
            Game!.GameOver();
        }
    }

    void RaiseGround()
    {
        if (Game?.trackPlayer.trackManager.songDetails is { } song) ground.Show(song);
        Node.ShowCard(false);
        ground.Node.Active = true;
        var veil = ground.Node.Get<CanvasGroup>()!;
        veil.Alpha = 0;
        veil.FadeTo(1, ActionDelay - 0.1f).Eased(Ease.InOutQuad);
    }

    void ShowThumbBeforeTheStart(bool shown)
    {
        var state = Game?.trackPlayer?.CurrentState;
        if (state == MusicState.PLAY) hasGameStarted = true;
        if (!hasGameStarted && state == MusicState.PAUSE_ALLOW_INPUT)
            GameHUDScreen.Instance.OrNull()?.tutorialPanel.OrNull()?.DisplayThumb(shown);
    }
}
