using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using PluginManager.Ads;
using Quillon;
using Quillon.AppEvents;
using GameManager = Quillon.GameManager;

/// <summary>
/// The offer after a miss: five seconds in which the player can pay gems or watch an ad to go on, or end the run.
/// </summary>
public sealed partial class TileMissOutUIScreen : BaseScreenUI<GameScreenType>
{
    const int maxWaitTime = 5;
    const float FastestCountDown = 2;

    /// <summary>The red cross stands for so long before the countdown starts.</summary>
    const float CrossSeconds = 0.5f;

    /// <summary>The breath before a countdown goes on, and after it has run out.</summary>
    const float Breath = 0.1f;

    public Bar TimePanel = null!;
    public Label timer = null!;
    public Node missOutText = null!;
    public Button watchAdBtn = null!;
    public Button continueNewBtn = null!;

    /// <summary>What is shown only when going on costs gems.</summary>
    public Node[] gemsGroup = [];

    public Label gemsRequiredText = null!;
    public Label balanceText = null!;

    GameManager gm = null!;
    SongDetails? songdetail;
    Routine? countdown;
    float waitTime, countDownSpeed;
    bool isRewindTimerOut, isPlayingAds, isPayingGem;

    /// <summary>How often the offer has asked for gems in this scene.</summary>
    int visitCount;

    /// <summary>The price of this continue.</summary>
    int diamondCount;

    bool CostsGems => gm.trackPlayer.trackMode == TrackMode.ExpertPay;

    /// <summary>The offer stays up until the results come, and an answer may come later still.</summary>
    bool IsRunOver => this == null || gm.gameMode == GameModes.Completed;

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (IsRunOver || !Node.Active) return;
        bool isBusy = isPayingGem || isPlayingAds;
        switch (button.Node.Name)
        {
            case "ContinueBtn" or "WatchBtnnew" when !isBusy && NetworkUtils.IsConnected:
                CallVideoAd();
                break;
            case "Gems_btn" when !isBusy:
                YesButtonClicked();
                break;
            // While gems are being paid, leaving would end the run that they are for.
            case "CloseBtn" when !isPayingGem:
                GoToResultScreen();
                break;
            case "Reducetimer" when !isBusy:
                ReduceWaitTime();
                break;
        }
    }

    public override void OnBackKeyPressed()
    {
        if (canvasGroup.Interactable && !isPayingGem) GoToResultScreen();
    }

    public override void DoBeforeLeaving()
    {
        if (!Node.Active || !IsRunOver)
        {
            base.DoBeforeLeaving();
            return;
        }
        // The run lies in the dark until the results cover it, and would flash up once more.
        Node.ShowCard(false);
        After(ResultUIScreen.FadeSeconds, base.DoBeforeLeaving);
    }

    /// <summary>Goes on with the run, from a second before the miss.</summary>
    public void RewindTiles()
    {
        if (IsRunOver) return;
        Utils.EventAsync(new UIScreenEvent((int)GameScreenType.GameHUD));
        gm.gameMode = GameModes.Playing;
        GameHUDScreen.Instance.OrNull()?.tutorialPanel.OrNull()?.DisplayThumb(true);
        gm.trackPlayer.Rewind(false);
        gm.inputHandler.OnContinueFromTileMissUI();
    }

    public void GoToResultScreen()
    {
        if (IsRunOver) return;
        countdown?.Stop();
        Constants.isTutorialToMain = !Constants.IsTutorialCompleted;
        gm.GameOver();
    }

    protected override void OnWake()
    {
        base.OnWake();
        gm = GameManager.Instance!;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Utils.EventAsync(new GetCurrentSongEvent(song => songdetail = song));
        if (SmoothCameraFollow.target.OrNull() is { } ball) ball.Position = ball.Position with { X = 0 };
        gm.tileMissoutScreenEnabled = true;
        gm.audioController.PauseSong();

        // Nobody may answer an offer that is not to be seen yet.
        canvasGroup.Interactable = false;
        if (Constants.IsTutorialCompleted) MakeOffer();
        else After(0, RewindTiles);
        ScreenNotifier.SetCurrentScreen(ScreenNotifier.screens.tilemiss);
    }

    protected override void OnDisabled()
    {
        Constants.isTutorialToMain = !Constants.IsTutorialCompleted;
        gm.tileMissoutScreenEnabled = false;
        InputHandler.OnTileMissout -= TileMissout;
    }

    void MakeOffer()
    {
        Constants.isFirstTileOrRewind = true;
        InputHandler.OnTileMissout += TileMissout;
        countDownSpeed = 1;

        After(FallSeconds, () => canvasGroup.Interactable = true);
        (missOutText.Active, TimePanel.Node.Active) = (true, false);
        SetWaitTime(maxWaitTime);

        int[] prices = UserStates.Read<GlobalConfigState>().diamondsCostPerTurn;
        diamondCount = prices.Length == 0 ? 1 : prices[Math.Min(visitCount, prices.Length - 1)];
        EnablePayMode(CostsGems);
    }

    void EnablePayMode(bool isEnable)
    {
        foreach (var part in gemsGroup) part.Active = isEnable;
        continueNewBtn.Node.Active = !isEnable;
        watchAdBtn.Node.Active = isEnable && LocalAdInfoManager.HasAds && NetworkUtils.IsConnected;
        if (!isEnable) return;

        gemsRequiredText.Node.Get<UITextLocalize>()?
            .UpdateKeyword("ID_CONTINUE_PRICE", true, [NumberDescriptor.ShortenValue(diamondCount)]);
        balanceText.Text = NumberDescriptor.ShortenValue(UserProfileState.BalanceOf(EconomyType.DIAMONDS));
        visitCount++;
    }

    void TileMissout(SwipeDirection direction, bool isHit)
    {
        isRewindTimerOut = isPlayingAds = isPayingGem = false;
        RunTimer(maxWaitTime, after: FallSeconds + CrossSeconds);
    }

    void RunTimer(float seconds, float after = Breath)
    {
        countdown?.Stop();
        SetWaitTime(seconds);
        countdown = Run(CountDown(after));
    }

    IEnumerator CountDown(float after)
    {
        yield return Wait.Seconds(after);
        (missOutText.Active, TimePanel.Node.Active) = (false, true);
        while (waitTime > 0)
        {
            float shown = MathF.Ceiling(waitTime);
            yield return null;
            SetWaitTime(waitTime - Time.Delta * countDownSpeed);
            if (waitTime > 0 && MathF.Ceiling(waitTime) < shown) Utils.EventAsync(new CountedEvent());
        }
        isRewindTimerOut = true;
        yield return Wait.Seconds(Breath);
        GoToResultScreen();
    }

    void ReduceWaitTime()
    {
        if (waitTime <= 0) return;
        countDownSpeed = MathF.Min(FastestCountDown, countDownSpeed + 0.1f);
        SetWaitTime(waitTime - 1);
    }

    void SetWaitTime(float seconds)
    {
        waitTime = MathF.Max(0, seconds);
        timer.SetNumber((int)MathF.Ceiling(waitTime));
        TimePanel.Value = waitTime / maxWaitTime;
    }

    /// <summary>Holds the countdown for a way to go on; false, and the run ends, if it came too late.</summary>
    bool StopTheClock()
    {
        countdown?.Stop();
        if (isRewindTimerOut) GoToResultScreen();
        return !isRewindTimerOut;
    }
}
