namespace Quillon;

/// <summary>
/// The counter of what a run has brought so far, of one kind. It comes with the first one and wears a plus, or it would pass for
/// what the player owns.
/// </summary>
public sealed class CollectablesUI : Component
{
    const string Flash = "PFcollectablesVF";

    /// <summary>Seconds until the number follows: the time that a collected gem's sparks take.</summary>
    const float CountDelay = 0.7f;

    /// <summary>The number covers its distance so many times a second, however far it is.</summary>
    const int CountRate = 2;

    const string Sign = "+";

    public int counter;

    Label counterText = null!;
    ClipPlayer collectableAnim = null!;
    Routine? counting;

    /// <summary>Without an icon it shows a gem.</summary>
    public static CollectablesUI AddTo(Node parent, string kind, Sprite? icon)
    {
        var pill = parent.Pill(kind, "diamond", Palette.Mint, "");
        if (icon is not null) pill.Icon!.Sprite = icon;
        var flash = new MotionClip().Track("", Channel.Scale, (0, 1), (0.1f, 1.2f), (0.3f, 1));
        return pill.Node.Add(new CollectablesUI
        {
            counterText = pill.Label,
            collectableAnim = pill.Node.Add(new ClipPlayer { Clips = { [Flash] = flash } }),
        });
    }

    protected override void OnEnabled()
    {
        Show(counter);
        InGameCoinCollect.OnCompleteAnimation += PlayFlash;
    }

    protected override void OnDisabled() => InGameCoinCollect.OnCompleteAnimation -= PlayFlash;

    public void Animate(int oldVal, int newVal)
    {
        counter = newVal;
        if (!ActiveAndEnabled) return;
        counting?.Stop();
        int shown = oldVal == 0 ? newVal : oldVal;
        Show(shown);
        counting = Run(ExtensionMethod.IncrementNumberGradually(counterText, shown, newVal, Sign, "", 0, CountRate, CountDelay));
        PlayFlash();
    }

    public void EnableUI(bool enable) => Node.Active = enable;

    void Show(int count) => counterText.CountTowards(count, count, 0, Sign);

    void PlayFlash() => collectableAnim.Play(Flash);
}
