using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using PluginManager.Ads;
using Quillon;
using Quillon.AppEvents;
using GameManager = Quillon.GameManager;

/// <summary>
/// The end of every run: it reports the run, shows score, stars and gems, and leads on to a song or to the menu.
/// </summary>
public sealed partial class ResultUIScreen : BaseScreenUI<GameScreenType>
{
    /// <summary>Seconds until the results cover what was there before, which has to stay for so long.</summary>
    public const float FadeSeconds = 0.3f;

    const float CountSeconds = 0.9f;

    /// <summary>Less than its own height would show in the bar as a mere line.</summary>
    const float LeastFill = 0.035f;

    /// <summary>Seconds between two stars.</summary>
    const float delayTime = 0.35f;

    /// <summary>
    /// Seconds that the buttons wait for a slow server. The report is safe on disk, and its answer may still come.
    /// </summary>
    const float AnswerPatience = 3;

    /// <summary>Seconds from the buttons until the song plays again: the stars have rung out by then.</summary>
    const float SongDelay = 1;

    CurrentGameScoreData currentGameScoreData = new();
    SongDetails songDetail = new();
    int previousBest, previousWonStars;
    int earnedGemsInCurrentSong;
    bool isLeaving;

    static GameManager gm => GameManager.Instance!;

    bool IsNewBest => currentGameScoreData.currentScore > previousBest;

    /// <summary>A first try is a new best even if it ends at the third tile.</summary>
    bool DeservesConfetti => IsNewBest && currentGameScoreData.starEarned > 0;

    bool TakesInput => exitButtonParent.Node.Active && !isLeaving;

    /// <summary>
    /// Notes the song's records as the scene starts: a report on lost focus raises them in the middle of the run.
    /// </summary>
    public override void Initialize() => Utils.EventAsync(new GetCurrentSongEvent(song =>
    {
        songDetail = song ?? songDetail;
        (previousBest, previousWonStars) = (songDetail.bestScore, songDetail.starsEarned);
    }));

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (!TakesInput) return;
        switch (button.Node.Name)
        {
            case "Retrybutton": Play(songDetail, EventScreen.ResultsRetry); break;
            case "NextSongBtn": Play(FirstMenuSongs.After(songDetail), EventScreen.ResultsContinue); break;
            case "nextBtn": LoadMainMenuScene(); break;
        }
    }

    public override void OnBackKeyPressed()
    {
        if (TakesInput) LoadMainMenuScene();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Input.MultiTouch = Constants.isGamePaused = false;
        Constants.isResultScreen = true;
    }

    protected override void OnStart()
    {
        Utils.EventAsync(new GetCurrentGameScoreDataEvent(result => currentGameScoreData = result ?? currentGameScoreData));
        earnedGemsInCurrentSong = gm.gemsCollectedCurrentTrack;
        gm.audioController.Stop();
        gm.audioController.ChangeAudioPitch(1);

        SendUpdateScoreRequest();
        ShowSong(GameHUDScreen.Instance.OrNull()?.songCover);
        GameHUDScreen.Instance.OrNull()?.Node.Destroy(FadeSeconds);
        Run(Present());
        Run(FollowUpTheAnswer());
    }

    protected override void OnDisabled() => Constants.isResultScreen = false;

    IEnumerator Present()
    {
        double patientUntil = Time.Real + AnswerPatience;
        canvasGroup.Alpha = 0;
        yield return canvasGroup.FadeTo(1, FadeSeconds);

        // The event brings the sounds of the burst and of the score's way up, which both begin here.
        Utils.EventAsync(new ResultsVFXStartEvent(minimumScoreAcheived: DeservesConfetti));
        confetti.Node.Active = DeservesConfetti && !Constants.IsLowEndDevice;

        // The track lies wholly covered, and would cost as much to draw as ever.
        Camera.Main?.LayerMask = 0;
        var stars = Run(SetStarsWithDelay());
        yield return UpdateScore();
        yield return stars;

        yield return Wait.Until(() => hasUpdateScoreRequest || Time.Real > patientUntil);
        ShowExitButtons();
        yield return Wait.Seconds(SongDelay);
        gm.audioController.SetTime(0);
        gm.audioController.PlaySong();
    }

    IEnumerator UpdateScore()
    {
        int score = currentGameScoreData.currentScore;

        // The song's maximum takes the strongest booster; against that even a flawless run would fill only a corner of the bar.
        float reachable = Math.Max(1, Constants.songMaxScore / Math.Max(1, Constants.MaxBoosterMultiplier));
        float fill = score == 0 ? 0 : Math.Clamp(score / reachable, LeastFill, 1);
        yield return Tween.Between(this, 0, 1, CountSeconds, share =>
        {
            playerscoreText.SetNumber((long)Math.Round((double)score * share), "N0");
            score_FillMeter.Value = share * fill;
        }).Eased(Ease.OutQuad);

        if (IsNewBest) CelebrateNewBest();

        // Gems that a report on lost focus has taken along are missing in the result, but they are this run's.
        CollectablePanel.SetCollectableInfo(new(currentGameScoreData.collectables) { ["GEMS"] = earnedGemsInCurrentSong });
        rewards.FadeTo(1, FadeSeconds);
    }

    /// <summary>The stars of earlier runs are there from the start; each new one arrives with its sound.</summary>
    IEnumerator SetStarsWithDelay()
    {
        for (int i = previousWonStars; i < Math.Min(updateScoreRequest.starsEarned, starHits.Length); i++)
        {
            Utils.EventAsync(new ResultScreenStarsEvent(i + 1));
            starHits[i].Arrive();
            yield return Wait.Seconds(delayTime);
        }
    }

    void Play(SongDetails song, EventScreen visit)
    {
        if (FirstMenuSongs.Play(song)) Leave(visit);
    }

    void LoadMainMenuScene()
    {
        Constants.isGamePlayBtnClicked = false;
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true));
        Leave(EventScreen.ResultsContinue);
    }

    void Leave(EventScreen visit)
    {
        isLeaving = true;
        Constants.CallApi(new UserSessionRequest(visit));
        ScreenNotifier.SetCurrentScreen(ScreenNotifier.screens.loading);
    }
}
