namespace Quillon.UI;

/// <summary>Shows an amount on the label beside it in its short form, and counts from one amount to the next.</summary>
public sealed class CountingNumber : Component
{
    /// <summary>However far it is to the next amount.</summary>
    const double Seconds = 0.6;

    double shown, perSecond;
    int? amount;

    public void Show(int next)
    {
        if (next == amount) return;
        bool isFirst = amount is null;
        (amount, perSecond) = (next, Math.Abs(next - shown) / Seconds);
        if (isFirst) Count(double.MaxValue);
    }

    /// <summary>The next amount stands there at once, as the first did.</summary>
    public void Forget() => amount = null;

    protected override void OnStep()
    {
        if (amount is not null && shown != amount) Count(perSecond * Time.UnscaledDelta);
    }

    void Count(double step) => shown = Node.Get<Label>()!.CountTowards(shown, amount!.Value, step);
}
