using System.Collections;
using Lyr;
using Quillon;
using Quillon.AppEvents;
using GameManager = Quillon.GameManager;

/// <summary>
/// The end of every run: it reports the run, celebrates what was reached, shows what it has brought, and leads on to a song or
/// to the menu.
/// </summary>
public sealed partial class ResultUIScreen : Component, IPointerClick, IBackKeyTarget
{
    /// <summary>Seconds until the results cover what was there before, which has to stay for so long.</summary>
    public const float FadeSeconds = 0.3f;

    const float CountSeconds = 0.9f;

    /// <summary>Seconds between the score, the rewards and the buttons.</summary>
    const float StepSeconds = 0.3f;

    /// <summary>From this score on there is something to celebrate: some twenty seconds of an easy song.</summary>
    const int minimumScoreRequiredToPlayVFX = 2000;

    /// <summary>Less than its own height would show in the bar as a mere line.</summary>
    const float LeastFill = 0.035f;

    /// <summary>Seconds between two stars.</summary>
    const float delayTime = 0.35f;

    /// <summary>
    /// Seconds that the buttons wait for a slow server. The report is safe on disk, and its answer may still come.
    /// </summary>
    const float AnswerPatience = 3;

    CurrentGameScoreData currentGameScoreData = new();
    int earnedGemsInCurrentSong;

    /// <summary>The player's first run of all, which shows less and leads straight to a song.</summary>
    bool isTutorial;

    /// <summary>The player has seen enough: all that is still to be shown comes at once.</summary>
    bool isHurried;

    static GameManager gm => GameManager.Instance!;

    bool IsNewBest => currentGameScoreData.currentScore > previousBest;

    bool IsWorthEffects => currentGameScoreData.currentScore > minimumScoreRequiredToPlayVFX;

    public void OnPointerClick(PointerEvent pointer) => isHurried = true;

    protected override void OnEnabled()
    {
        Constants.isGamePaused = false;
        Constants.isResultScreen = true;
        UserStates.Change<AchievementsUserState>(goals => goals.Count(Constants.AchievementsConstants.PlaySong));
        OnResultSongListUpdate += InitializeSongList;
        NetworkUtils.NetworkConnectionStatus += FollowTheLine;
        Utils.EM.AddListener<SetDeepLinkEvent>(FollowLink);
    }

    protected override void OnStart() => Initialize();

    // The video may be one that the game shows by itself, before the results or over them.
    protected override void OnStep()
    {
        if (!FullScreeenAdTracker.isWatchedAd || !TakesInput || resultRewardScreen.Node.Active) return;
        FullScreeenAdTracker.isWatchedAd = false;
        resultRewardScreen.Offer();
    }

    protected override void OnDisabled()
    {
        Constants.isResultScreen = false;
        OnResultSongListUpdate -= InitializeSongList;
        NetworkUtils.NetworkConnectionStatus -= FollowTheLine;
        Utils.EM.RemoveListener<SetDeepLinkEvent>(FollowLink);
    }

    void FollowTheLine()
    {
        ShowSurprise();
        LockNextSong();
    }

    void Initialize()
    {
        Utils.EventAsync(new GetCurrentGameScoreDataEvent(result => currentGameScoreData = result ?? currentGameScoreData));
        Utils.EventAsync(new GetCurrentSongEvent(GetCurrentSong));
        Utils.EventAsync(new GetGameInfoEvent((_, id) => eventId = id));
        earnedGemsInCurrentSong = gm.gemsCollectedCurrentTrack;
        SongCard.playbuttonclickForMainCard = false;
        gm.audioController.Stop();
        gm.audioController.ChangeAudioPitch(1);
        isTutorial = EndTutorial();
        resultRewardScreen.Changed += ShowSurprise;
        resultRewardScreen.Wanted += WatchForSurprise;
        SetSongID();
        starEffect.Initalize();
        gm.vFXController?.gameEventFxInfo.Add(starEffect);

        SendUpdateScoreRequest();
        ShowSong(GameHUDScreen.Instance.OrNull()?.songCover);
        AddWays();
        LockNextSong();
        GameHUDScreen.Instance.OrNull()?.Node.Destroy(FadeSeconds);
        Run(InitializeResultScreen());
        Run(FollowUpTheAnswer());
        if (Constants.enableClearLocalFile) DebugOptions.ClearLocalFiles();
    }

    // Another song may be heard from its card by now.
    void PlaySong() => Utils.EventAsync(new GetMusicSourceEvent(music =>
    {
        if (!music.IsPlaying) Quillon.AudioController.PlayAsMusic(gm.audioController.GetAudioClip());
    }));

    static bool EndTutorial()
    {
        bool isFirstRun = !Constants.IsTutorialCompleted;
        if (isFirstRun)
        {
            Constants.IsTutorialCompleted = true;
            SocialUtils.SendAnalytics(AnalyticEventType.af_tutorial_completion);
        }
        return Constants.isResultScreenFromTut = isFirstRun || Constants.isTutorialToMain;
    }

    IEnumerator InitializeResultScreen()
    {
        double patientUntil = Time.Real + AnswerPatience;
        yield return Node.Get<CanvasGroup>()!.FadeTo(1, FadeSeconds);

        // The event brings the sounds of the confetti and of the score's way up, which both begin here.
        Utils.EventAsync(new ResultsVFXStartEvent(minimumScoreAcheived: IsWorthEffects));
        if (!IsWorthEffects) PlaySong();
        if (currentGameScoreData.currentScore > 0) Run(PlayEffects());

        // The track lies wholly covered, and would cost as much to draw as ever.
        Camera.Main?.LayerMask = 0;
        var stars = isTutorial ? null : Run(SetStarsWithDelay());
        yield return UpdateScore();
        yield return stars;

        yield return AwaitAnswer(patientUntil);
        yield return Pause(StepSeconds);
        rewards.FadeTo(1, FadeSeconds);
        yield return Pause(StepSeconds);
        ShowExitButtons();
        AskForAd();

        // The stars have rung out by now.
        PlaySong();
    }

    IEnumerator PlayEffects()
    {
        foreach (var effect in vfxObjects)
        {
            yield return Wait.Seconds(effect.delay);
            effect.vfx!.Active = effect.SuitsDevice && (IsWorthEffects || !effect.isMinimumScoreRequired);
        }
    }

    /// <summary>Meanwhile the score's bar glows.</summary>
    IEnumerator AwaitAnswer(double patientUntil)
    {
        for (float seconds = 0; (!hasUpdateScoreRequest || awaitsFriends) && Time.Real < patientUntil; seconds += Time.Delta)
        {
            score_FillMeter.Fill.ShadowColor = Palette.Gold.WithAlpha(0.4f - 0.4f * MathF.Cos(5 * seconds));
            yield return null;
        }
        score_FillMeter.Fill.ShadowColor = default;
    }

    IEnumerator UpdateScore()
    {
        int score = currentGameScoreData.currentScore;
        float fill = score == 0 ? 0 : Math.Clamp(score / Constants.songMaxScore, LeastFill, 1);
        for (float time = 0; time < 1;)
        {
            time = isHurried ? 1 : Math.Min(1, time + Time.Delta / CountSeconds);
            float share = Ease.OutQuad.At(time);
            playerscoreText.SetNumber((long)Math.Round((double)score * share), "N0");
            score_FillMeter.Value = share * fill;
            yield return null;
        }
        if (IsNewBest) CelebrateNewBest();
    }

    /// <summary>The stars of earlier runs are there from the start; each new one arrives with its sound.</summary>
    IEnumerator SetStarsWithDelay()
    {
        for (int i = previousWonStars; i < Math.Min(updateScoreRequest.starsEarned, starHits.Length); i++)
        {
            Utils.EventAsync(new ResultScreenStarsEvent(i + 1));
            starHits[i].Arrive();
            gm.vFXController?.EnableEventFX(VFXGameEventType.starBGPropsEffect, true, starHits[i].Node);
            yield return Pause(delayTime);
        }
    }

    IEnumerator Pause(float seconds)
    {
        for (; seconds > 0 && !isHurried; seconds -= Time.Delta) yield return null;
    }

    /// <summary>Nothing waits for it: what a watched one brings opens whenever it has been watched.</summary>
    static void AskForAd()
    {
        if (!Constants.adBeforeResultScreen && NetworkUtils.IsConnected
            && UserStates.Read<UserProfileState>().userVenue >= Constants.minimumLevelToShowAds)
            FullScreeenAdTracker.ShowAd(AdLocation.ResultsScreen);
    }
}
