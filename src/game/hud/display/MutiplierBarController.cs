/*
 * Fills a segmented bar from the score system on each late step and announces a climb to a higher
 * level with a flying label. Other code reaches it through static delegates, which OnWake points
 * at this instance and OnDestroyed clears. The score system has to be handed in through
 * SetScoreSystemRef; until then OnLateStep does nothing. Taps and misses repaint the segments, and
 * the paused tween colorCheck brings the level colours back through ColorCheck. The field
 * newValue, worked out in OnLateStep, tells a tap whether the top is reached.
 */
using System.Collections;
using Quillon;
using Quillon.AppEvents;

/// <summary>The bar of all multiplier levels, with what a shield and a booster add. It only reads the score system.</summary>
[StepOrder(RunOrder.Followers)]
public sealed partial class MutiplierBarController : Component
{
    const float FlashSeconds = 0.2f;
    const float disableShieldCoverTime = 0.5f;

    /// <summary>Raised at a perfect landing, and at a miss before it is scored.</summary>
    public static Action? onTap, onTapMiss;

    public static Action<IScoreSystem>? SetScoreSystemRef;

    static readonly Color[] scrolBarColor = [Palette.Sky, Palette.Mint, Palette.Gold, Palette.Coral, Palette.Pink];

    IScoreSystem? currentScoreSystem;
    Tween colorCheck = null!;
    Flash cover = null!;

    /// <summary>The fill of this frame; beyond 1 at the top level.</summary>
    float newValue;

    int priviousOffset;
    int shownBooster;
    bool isBoosterMultiplierActive;

    protected override void OnWake()
    {
        // Restart begins the wait anew, so after several quick taps the colours return 0.2 seconds
        // after the last one.
        colorCheck = Tween.Sequence(this).ThenWait(FlashSeconds).ThenCall(ColorCheck).Pause();
        cover = new Flash(shieldCover, disableShieldCoverTime);
        SetScoreSystemRef = scores => currentScoreSystem = scores;
        (onTap, onTapMiss) = (OnTileTapped, OnTileMissed);
        (PowerUpUIScreen.OnShieldUse, PowerUpUIScreen.OnBoosterUse) = (OnShieldUse, OnBoosterUse);
        ScoreSystem.OnTileMissed += OnTileMissed;
    }

    protected override void OnStart() => Run(SetUp());

    protected override void OnLateStep()
    {
        // Without segments gaps would be 0, and the division below would give infinity or NaN.
        if (currentScoreSystem is not { } scores || scrollBarList.Count == 0) return;
        int offset = Math.Max(0, scores.GetMultiplier() - 1), gaps = scrollBarList.Count;
        newValue = (offset + scores.GetPointsPercentage()) / gaps;
        // The segments share one value, but each stops at its own end: with 3 segments, multiplier
        // 2 and a percentage of 0.5, newValue is 1.5 / 3 = 0.5 and the fills are 0.33, 0.5 and
        // 0.5.
        for (int i = 0; i < gaps; i++) scrollBarList[i].FillAmount = Math.Clamp(newValue, 0, (i + 1f) / gaps);

        // Only a climb is announced. A fall just lowers priviousOffset, so that the next climb
        // counts again.
        if (offset > priviousOffset)
        {
            StopRoutines();
            Run(ShowEffect(offset));
        }
        priviousOffset = offset;

        int booster = isBoosterMultiplierActive ? scores.GetCurrentBoosterValue() * scores.GetCurrentMultiplier() : 0;
        // The text is set only when the product changes; booster 2 at multiplier 3 reads 6X, and 0
        // clears it.
        if (booster != shownBooster) boosterMultiplierText.Text = booster > 0 ? $"{booster}X" : "";
        shownBooster = booster;
    }

    protected override void OnDestroyed()
    {
        // A static event would keep a destroyed component reachable and go on calling it.
        ScoreSystem.OnTileMissed -= OnTileMissed;
        (SetScoreSystemRef, onTap, onTapMiss, PowerUpUIScreen.OnShieldUse, PowerUpUIScreen.OnBoosterUse) =
            (null, null, null, null, null);
    }

    // With a single level there is nothing to climb, and so no bar.
    IEnumerator SetUp()
    {
        yield return Wait.Until(() => APIManager.instance.GetUpdateScoreResponseStatus);
        Utils.EventAsync(new GetUpdateScoreEvent(answer =>
        {
            if (NumberList.Parse<int>(answer?.streakMultiplier) is { Count: > 1 } multiplierList)
                MultiplierBarsSetup(multiplierList);
        }));
        ColorCheck();
    }

    /// <summary>The new level's label swells over the track, waits, and flies to its place on the bar.</summary>
    IEnumerator ShowEffect(int offset)
    {
        var (flyer, label) = (animationText.Node, textList[offset]);
        // Tweens of an interrupted flight would otherwise go on pulling at the flyer.
        Tween.KillAll(flyer);
        (animationText.Text, flyer.LocalPosition, flyer.LocalScale, flyer.Active) =
            (label.Text, FlightStart, FlightScale(5), true);
        label.Node.LocalScale = new Vector3(2);
        label.Node.ScaleTo(1, 0.31f);

        yield return flyer.ScaleTo(FlightScale(7), 0.2f).Eased(Ease.Linear);
        yield return Wait.Seconds(0.5f);
        // This is not waited for: it runs beside the scaling below, and both take one second.
        flyer.MoveLocalTo(label.Node.LocalPosition, 1).Eased(Ease.InOutSine);
        yield return flyer.ScaleTo(FlightScale(1), 1);

        flyer.Active = false;
        LightLabel(offset);
        ShowEndFX(offset == textList.Count - 1);
    }

    void OnTileTapped()
    {
        Paint(Color.White);
        // At the top no return to the level colours is started, so the white stays with the end
        // effect.
        if (newValue < 1) colorCheck.Restart();
        else ShowEndFX(true);
    }

    void OnTileMissed()
    {
        // A missing score system is treated like a shield: nothing turns red.
        if (currentScoreSystem?.IsShiledEnabled() ?? true) return;
        Paint(Palette.Danger);
        ShowEndFX(false);
        // No index is -1, so this dims all labels.
        LightLabel(-1);
    }

    void OnTileMissed(float currentPer, bool isShieldActive)
    {
        if (isShieldActive) cover.Show();
        shieldImageBar.FillTo(currentPer, FlashSeconds).Eased(Ease.Linear).OnComplete(() =>
        {
            // Hiding waits for the end of the fill, so that the shield is seen to drain.
            if (!isShieldActive || currentPer <= 0) shieldParent.Active = false;
            if (!isShieldActive) colorCheck.Restart();
        });
    }

    void OnShieldUse()
    {
        (shieldParent.Active, shieldImageBar.FillAmount) = (true, 1);
        shieldImage.Color = shieldImageBar.Color = PowerUpsHandler.ColorOf(Constants.SelectedShield);
        cover.Show();
    }

    void OnBoosterUse(bool isActive) => isBoosterMultiplierActive = isActive;

    void ColorCheck()
    {
        ShowEndFX(false);
        // The colours repeat after the fifth segment.
        for (int i = 0; i < scrollBarList.Count; i++) scrollBarList[i].Color = scrolBarColor[i % scrolBarColor.Length];
    }

    void Paint(Color color)
    {
        foreach (var segment in scrollBarList) segment.Color = color;
    }

    void ShowEndFX(bool status)
    {
        lastStageEffect.Active = status;
        foreach (var divider in activeDividerList) divider.Active = !status;
    }

    void LightLabel(int level)
    {
        for (int i = 0; i < textList.Count; i++)
        {
            textList[i].Color = i == level ? Palette.Text : Palette.SoftText;
            textList[i].Node.LocalScale = new Vector3(i == level ? 1.3f : 1);
        }
    }
}
