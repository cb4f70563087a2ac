namespace Quillon;

/// <summary>The counter of the gems that a run has brought so far.</summary>
public sealed class CollectablesUI : Component
{
    const string Flash = "PFcollectablesVF";

    /// <summary>Seconds until the number follows: the time that a collected gem's sparks take.</summary>
    const float CountDelay = 0.7f;

    public int counter;

    Label counterText = null!;
    ClipPlayer collectableAnim = null!;
    Routine? counting;

    public static CollectablesUI AddTo(Node parent)
    {
        var pill = parent.Pill("Gems", "diamond", Palette.Mint, " 0 ");
        var flash = new MotionClip().Track("", Channel.Scale, (0, 1), (0.1f, 1.2f), (0.3f, 1));
        return pill.Node.Add(new CollectablesUI
        {
            counterText = pill.Label,
            collectableAnim = pill.Node.Add(new ClipPlayer { Clips = { [Flash] = flash } }),
        });
    }

    // Hidden in the middle of a count, it would come back with a number in between.
    protected override void OnEnabled()
    {
        counterText.Text = $" {counter} ";
        InGameCoinCollect.OnCompleteAnimation += PlayFlash;
    }

    protected override void OnDisabled() => InGameCoinCollect.OnCompleteAnimation -= PlayFlash;

    public void Animate(int oldVal, int newVal)
    {
        counter = newVal;
        if (!ActiveAndEnabled) return;
        PlayFlash();
        counting?.Stop();
        counting = Run(ExtensionMethod.IncrementNumberGradually(counterText, oldVal, newVal, "", "", 0, 2, CountDelay));
    }

    public void EnableUI(bool enable) => Node.Active = enable;

    void PlayFlash() => collectableAnim.Play(Flash);
}
