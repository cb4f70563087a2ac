using System.Collections;

/// <summary>
/// Small helpers without a home of their own, a file for each kind. This one has the routines that move counters and bars.
/// </summary>
public static partial class ExtensionMethod
{
    /// <summary>
    /// Swells the node and lets it shrink back, then after a wait shows or hides it, or another node. Where the curve is at 0 it
    /// has its own size, at 0.5 twice that, and at −0.5 none.
    /// </summary>
    public static IEnumerator PopTransform(
        Node trans, Vector3 initSize, Curve curve, float speed, float endWaitDur, bool isActive, Node? toggleGameObject = null)
    {
        trans.Active = true;
        for (float factor = 0; factor < 1; factor += Time.Delta * speed)
        {
            trans.LocalScale = initSize * (1 + MathF.Sin(curve.Evaluate(factor) * MathF.PI));
            yield return Wait.EndOfFrame;
        }
        trans.LocalScale = initSize;

        // Even the shortest wait would show the node once more, in its own size.
        if (endWaitDur > 0) yield return Wait.Seconds(endWaitDur);
        (toggleGameObject.OrNull() ?? trans).Active = isActive;
    }

    /// <summary>Counts up to the target in 1 / <paramref name="incMul"/> seconds; a lower target shows after one frame.</summary>
    public static IEnumerator IncrementNumberGradually(
        Label text, float current, float target, string before, string after, int decimalToShow, int incMul, float durationtoWait)
    {
        yield return Wait.Seconds(durationtoWait);
        double shown = current, perSecond = target > current ? (target - current) * incMul : double.MaxValue;
        do
        {
            yield return Wait.EndOfFrame;
            shown = text.CountTowards(shown, target, perSecond * Time.Delta, before, after, decimalToShow);
        }
        while (shown != target);
    }

    /// <summary>Brings a shown number one step nearer to its target. Without words around it this makes no string.</summary>
    /// <returns>What is shown now.</returns>
    public static double CountTowards(
        this Label text, double shown, double target, double step, string before = "", string after = "", int decimalToShow = 0)
    {
        shown = Math.Abs(target - shown) <= step ? target : shown + Math.Sign(target - shown) * step;
        var number = NumberDescriptor.ShortenValue(Math.Round(shown, decimalToShow), stackalloc char[NumberDescriptor.Room]);
        if (before.Length + after.Length == 0) text.SetText(number);
        else text.Text = $"{before} {number} {after}".Trim();
        return shown;
    }

    /// <summary>Brings the fill to the target in so many seconds; if asked, at once when it is not rising.</summary>
    public static IEnumerator GradualFillAmount(Image img, float target, float finishTime, bool isDirectIfNegative)
    {
        float start = img.FillAmount;
        for (float factor = isDirectIfNegative && start >= target ? 1 : 0; factor < 1;)
        {
            yield return Wait.EndOfFrame;
            factor += Time.Delta / finishTime;
            img.FillAmount = Maths.Lerp(start, target, factor);
        }
        img.FillAmount = target;
    }

    /// <summary>The node itself or the first shown one below it of exactly this name.</summary>
    public static Node? FindChildInTransform(Node parent, string name) =>
        Lyr.EngineExtensions.FindChildGameObject(parent, name, checkDisabled: false);
}
