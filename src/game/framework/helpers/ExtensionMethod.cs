using System.Collections;
using System.Globalization;

/// <summary>Routines that move counters and bars, and dates kept as preferences.</summary>
public static partial class ExtensionMethod
{
    /// <summary>Swells the node and lets it shrink back, then after a wait shows or hides it, or another node.</summary>
    public static IEnumerator PopTransform(
        Node trans, Vector3 initSize, Curve curve, float speed, float endWaitDur, bool isActive, Node? toggleGameObject = null)
    {
        trans.Active = true;
        for (float factor = 0; factor < 1;)
        {
            factor += Time.Delta * speed;
            yield return Wait.EndOfFrame;
            trans.LocalScale = initSize * (1 + MathF.Sin(curve.Evaluate(factor) * MathF.PI));
        }
        trans.LocalScale = initSize;
        yield return Wait.Seconds(endWaitDur);
        (toggleGameObject.OrNull() ?? trans).Active = isActive;
    }

    /// <summary>Counts up to the target in 1 / <paramref name="incMul"/> seconds; a lower target shows after one frame.</summary>
    public static IEnumerator IncrementNumberGradually(
        Label text, float current, float target, string before, string after, int decimalToShow, int incMul, float durationtoWait)
    {
        yield return Wait.Seconds(durationtoWait);
        float perSecond = (target - current) * incMul;
        do
        {
            yield return Wait.EndOfFrame;
            current += perSecond * Time.Delta;
            float shown = current < target ? MathF.Round(current, decimalToShow) : target;
            text.Text = $"{before} {NumberDescriptor.ShortenValue(shown)} {after}";
        }
        while (current < target);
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

    public static void SaveDateTime(string key, DateTime moment) =>
        Prefs.SetText(key, moment.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// When something happened, by the server's clock; the earliest date there is when nothing readable is stored. Whatever
    /// waits or counts from a stored time starts from here: a time in the future counts as now, once and for all.
    /// </summary>
    public static DateTime GetDateTime(string key)
    {
        var (stored, now) = (Parse(Prefs.GetText(key)), NetworkUtils.Getglobaltime);

        // Before the server has told the time, nobody can say what the future is.
        if (stored <= now || !NetworkUtils.IsGlobalTimeFetched) return stored;
        SaveDateTime(key, now);
        return now;
    }

    /// <summary>How far a saved date lies ahead of the server's clock.</summary>
    public static TimeSpan Getglobaltimespan(string text) => Parse(text).RoundToSecond() - NetworkUtils.Getglobaltime;

    static DateTime Parse(string? text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out var moment) ? moment : default;
}
