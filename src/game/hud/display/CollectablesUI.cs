namespace Quillon;

/// <summary>The counter of what a run has brought so far, of one kind.</summary>
public sealed class CollectablesUI : Component
{
    const string Flash = "PFcollectablesVF";

    /// <summary>Seconds until the number follows: the time that a collected gem's sparks take.</summary>
    const float CountDelay = 0.7f;

    const float CountSeconds = 0.5f;

    public int counter;

    Label counterText = null!;
    ClipPlayer collectableAnim = null!;
    Tween counting = null!;
    int countedFrom;

    /// <summary>Without an icon it shows a gem.</summary>
    public static CollectablesUI AddTo(Node parent, string kind, Sprite? icon)
    {
        var pill = parent.Pill(kind, "diamond", Palette.Mint, "0");
        if (icon is not null) pill.Icon!.Sprite = icon;
        var flash = new MotionClip().Track("", Channel.Scale, (0, 1), (0.1f, 1.2f), (0.3f, 1));
        return pill.Node.Add(new CollectablesUI
        {
            counterText = pill.Label,
            collectableAnim = pill.Node.Add(new ClipPlayer { Clips = { [Flash] = flash } }),
        });
    }

    protected override void OnWake() =>
        counting = Tween.Between(this, 0, 1, CountSeconds, ShowCount).Eased(Ease.Linear).Delayed(CountDelay).Pause();

    protected override void OnEnabled() => InGameCoinCollect.OnCompleteAnimation += PlayFlash;

    protected override void OnDisabled() => InGameCoinCollect.OnCompleteAnimation -= PlayFlash;

    public void Animate(int oldVal, int newVal)
    {
        (countedFrom, counter) = (oldVal, newVal);
        ShowCount(0);
        counting.Restart();
        if (ActiveAndEnabled) PlayFlash();
    }

    public void EnableUI(bool enable) => Node.Active = enable;

    void ShowCount(float share) => counterText.SetNumber((int)MathF.Round(float.Lerp(countedFrom, counter, share)));

    void PlayFlash() => collectableAnim.Play(Flash);
}
