using Quillon;
using Quillon.AppEvents;

public sealed partial class GameHUDScreen
{
    /// <summary>A count-up covers its distance so many times a second, however far it is.</summary>
    const float CountUpRate = 2;

    /// <summary>An empty ring would look broken.</summary>
    const float LeastFill = 0.11f;

    const float RingSeconds = 0.2f;

    /// <summary>
    /// How much the score grows at each gain, and for how long. In its short form it often stays the same for several landings.
    /// </summary>
    const float Swelling = 0.1f, SwellingSeconds = 0.2f;

    /// <summary>The ring's colour for each level.</summary>
    static readonly Color[] streakGrad = [Palette.Sky, Palette.Sky, Palette.Mint, Palette.Gold, Palette.Coral, Palette.Pink];

    Label scoreText = null!, mulText = null!;
    Shape mulColChanger = null!, hudBorder = null!;
    Node glowImage = null!;
    Bar songProgress = null!;
    Image[] progressStars = [];

    /// <summary>A counter for each kind of collectable that the run has brought.</summary>
    readonly Dictionary<string, CollectablesUI> collectablesUI = [];

    ValueTween<float>? ringTween;
    double shownScore, targetScore, scorePerSecond;

    /// <summary>What is left of the score's last swelling, from 1 to 0.</summary>
    float swelling;

    int shownLevel, shownStars;
    bool reachedMax;

    public void UpdateScore(float currentScore, float updatedScore)
    {
        if (updatedScore > targetScore && !Constants.IsLowEndDevice) swelling = 1;
        targetScore = updatedScore;
        scorePerSecond = Constants.IsLowEndDevice ? double.MaxValue : Math.Abs(updatedScore - shownScore) * CountUpRate;
    }

    /// <summary>The score is golden while a booster multiplies it.</summary>
    public void ShowBooster(bool isRunning) => scoreText.TintTo(isRunning ? Palette.Gold : TextStyle.Score.Color, RingSeconds);

    public void ChangeCollectableUIState(bool enable)
    {
        foreach (var counter in collectablesUI.Values) counter.EnableUI(enable);
    }

    public CollectablesUI? GetCollectableUIEle(string collectableType) => collectablesUI.GetValueOrDefault(collectableType);

    /// <summary>Counts from the old number to the new one, on a counter that is made when its kind first shows up.</summary>
    public void EnableCollectable(int oldCount, int newCount, Sprite? collectionIcon, string collectionType)
    {
        if (!collectablesUI.TryGetValue(collectionType, out var counter)) counter = AddCounter(collectionType, collectionIcon);
        counter.Animate(oldCount, newCount);
    }

    void CountScoreUp()
    {
        if (swelling > 0)
        {
            swelling = Maths.MoveTowards(swelling, 0, Time.Delta / SwellingSeconds);
            scoreText.Node.LocalScale = new Vector3(1 + Swelling * swelling);
        }
        if (shownScore != targetScore)
            shownScore = scoreText.CountTowards(shownScore, targetScore, scorePerSecond * Time.Delta);
    }

    /// <summary>Each star stands where the bar will be when the ball comes to its tile.</summary>
    void PlaceStars(OnTrackInitialised message)
    {
        // The tiles of the very first run carry none.
        if (!Constants.IsTutorialCompleted) return;
        var clock = gm.trackPlayer;
        foreach (var (star, time) in progressStars.Zip(clock.trackManager.starTimes))
        {
            star.Place(Anchor.Centre, ProgressWidth * (time / clock.GetTotalSongTime() - 0.5f), 2);
            star.Node.Active = true;
        }
    }

    void ShowProgress()
    {
        var clock = gm.trackPlayer;
        songProgress.Value = Maths.Clamp01((float)clock.timer / clock.GetTotalSongTime());
        int gems = gm.gemsCollectedCurrentTrack, shownGems = GetCollectableUIEle(CollectablesGenerator.Gems)?.counter ?? 0;
        if (shownGems != gems) EnableCollectable(shownGems, gems, null, CollectablesGenerator.Gems);

        for (; shownStars < Math.Min(clock.trackManager.totalStarCount, progressStars.Length); shownStars++)
        {
            var star = progressStars[shownStars];
            star.Color = Palette.Gold;
            star.Node.LocalScale = new Vector3(2.2f);
            star.Node.ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        }
    }

    void onMultiplierChanged(float fill, int multiplier)
    {
        bool isMax = fill > 0.99f && multiplier == gm.inputHandler.OrNull()?.scoreSystem.GetMaxMultiplier();
        if (isMax != reachedMax) hudBorder.TintTo(isMax ? songColor : Palette.Edge, RingSeconds);
        reachedMax = isMax;

        if (multiplier != shownLevel) mulText.Text = $"{multiplier}X";
        shownLevel = multiplier;
        mulText.Color = LevelColor;

        // White while it moves, and at the very top.
        mulColChanger.Color = Color.White;
        if (ringTween is null) (ringTween = mulColChanger.FillTo(0, 0)).OnComplete(SettleRing);
        ringTween.Redirect(Math.Clamp(fill, LeastFill, 1), Constants.IsLowEndDevice ? 0 : RingSeconds);
    }

    Color LevelColor => streakGrad[Math.Clamp(shownLevel, 0, streakGrad.Length - 1)];

    void SettleRing()
    {
        if (!reachedMax) mulColChanger.Color = LevelColor;
        glowImage.Active = reachedMax;
    }
}
