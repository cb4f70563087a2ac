using System.Collections;
using Quillon;

/// <summary>Tips before a run, and a get-ready text followed by a go sign. While it is busy the run cannot be paused.</summary>
public sealed partial class MessagePanelUIScreen : Component
{
    const int timerStartFrom = 3;
    const int TipWithThumb = 3;
    const float fadeDelay = 1;

    /// <summary>The seconds in which the get-ready text fades in.</summary>
    const float visibality = 2;

    public Button[] messageScreens = [];
    public Button CloseButton = null!;
    public Animator thumbAnimator = null!;
    public CanvasGroup getReadyPanel = null!, timerPanel = null!;
    public Label timerText = null!;

    /// <summary>Ids of the text table, by <see cref="ScoreMode"/>.</summary>
    public string[] toolTipMessages = [], retryToolTipMessages = [];

    public bool AllowAutoTutPanelTransition = true;
    public float AutoPanelTransitionTime = 1;

    int currentScreen;
    Action? OnMessageCompleted;

    /// <summary>The clock's state that the go sign returns to.</summary>
    MusicState? musicState;

    public bool IsTutorialActive { get; private set; }

    public bool IsStartUpToolTipEnabled { get; private set; }

    static TrackPlayer Track => GameManager.Instance!.trackPlayer!;

    /// <summary>Shows the tips that were not seen yet, one after the other.</summary>
    public void StartMessagePanel(Action? onDoneMessagePanel)
    {
        (OnMessageCompleted, IsStartUpToolTipEnabled) = (onDoneMessagePanel, true);
        foreach (var tip in messageScreens)
        {
            tip.Node.Get<PointerTrigger>()?.Remove();
            tip.OnClick.Remove(OnPanelClick);
            tip.OnClick.Add(OnPanelClick);
        }
        ShowTip();
    }

    public void ShowGetReadyPanel(ScoreMode tutorialMode, bool isRetry)
    {
        IsTutorialActive = true;
        musicState = Track.CurrentState;
        Track.Pause();
        string text =
            (isRetry ? retryToolTipMessages : toolTipMessages).ElementAtOrDefault((int)tutorialMode) ?? $"{tutorialMode}";
        Show(getReadyPanel.Node.InChildren<Label>()!, text);
        getReadyPanel.Alpha = 0;
        FadeInAndHide(getReadyPanel, visibality);
        After(visibality, ShowTimerPanel);
    }

    public void ShowTimerPanel()
    {
        Track.Resume(isEarlyPause: true);
        // Without a get-ready text before it there is no state to return to, and none would stop the run for good.
        if (musicState is { } state) Track.CurrentState = state;
        musicState = null;
        timerPanel.Node.Active = true;
        Run(CountDown());
    }

    protected override void OnWake() => CloseButton.OnClick.Add(() => Node.Active = false);

    static void Show(Label label, string id)
    {
        label.Text = id;
        label.Node.Get<UITextLocalize>()?.UpdateKeyword(id, localize: true);
    }

    static void FadeInAndHide(CanvasGroup panel, float seconds)
    {
        (panel.Node.Active, panel.Interactable) = (true, false);
        panel.FadeTo(1, seconds).OnComplete(() => (panel.Node.Active, panel.Interactable) = (false, true));
    }

    void ShowTip()
    {
        CancelCalls(OnPanelClick);
        CloseButton.Node.Active = currentScreen < messageScreens.Length;
        if (currentScreen == messageScreens.Length)
        {
            OnMessageCompleted?.Invoke();
            IsStartUpToolTipEnabled = false;
            return;
        }
        messageScreens[currentScreen].Node.Active = true;
        if (currentScreen == TipWithThumb) thumbAnimator.SetTrigger("ThumbAnim");
        if (AllowAutoTutPanelTransition) After(AutoPanelTransitionTime, OnPanelClick);
    }

    void OnPanelClick()
    {
        if (currentScreen >= messageScreens.Length) return;
        messageScreens[currentScreen++].Node.Active = false;
        ShowTip();
    }

    IEnumerator CountDown()
    {
        Show(timerText, "Id_Tutorial_Go");
        yield return Wait.Seconds(timerStartFrom + 0.1f + fadeDelay);
        FadeInAndHide(timerPanel, 0.01f);
    }
}
