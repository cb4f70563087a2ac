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
        perSecond = Math.Abs(next - shown) / Seconds;
        if (amount is null) Write(next);
        amount = next;
    }

    protected override void OnStep()
    {
        if (amount is not { } end || shown == end) return;
        double step = perSecond * Time.UnscaledDelta;
        Write(Math.Abs(end - shown) <= step ? end : shown + Math.Sign(end - shown) * step);
    }

    void Write(double value)
    {
        shown = value;
        Node.Get<Label>()!.SetText(NumberDescriptor.ShortenValue(Math.Round(value), stackalloc char[NumberDescriptor.Room]));
    }
}
