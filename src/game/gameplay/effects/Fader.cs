using System.Collections;
using Quillon.AppEvents;
using Quillon.UI;

/// <summary>Darkens the screen on request, then clears it at once and calls back.</summary>
public sealed class Fader : Component
{
    public Curve fadeCurve = Curve.Between(0, 1);
    public float speed = 1;
    public Image faderImg = null!;

    /// <summary>Adds one that covers the screen and all that lies over it, and that takes a quarter of a second.</summary>
    public static void AddTo(Node root)
    {
        var sheet = root.AddChild("Fader").Stretch();
        sheet.Add(new Canvas { Order = CanvasOrders.AdBackdrop, OverridesOrder = true });
        sheet.Add(new Fader { speed = 4, faderImg = sheet.Add(new Image { CatchesPointer = true, Enabled = false }) });
    }

    public void ResetFader()
    {
        StopRoutines();
        faderImg.Enabled = false;
    }

    protected override void OnStart() => Utils.EM.AddListener<InvokeFaderEvent>(RequestRunFader);

    protected override void OnDisabled()
    {
        ResetFader();
        Utils.EM.RemoveListener<InvokeFaderEvent>(RequestRunFader);
    }

    void RequestRunFader(InvokeFaderEvent request) => Run(Fade(request.completeCb));

    IEnumerator Fade(Action? done)
    {
        faderImg.Enabled = true;
        for (float t = 0; t < 1; t += speed * Time.FixedStep)
        {
            faderImg.Color = Color.Lerp(Color.Clear, Color.Black, fadeCurve.Evaluate(t));
            yield return Wait.EndOfFrame;
        }
        faderImg.Enabled = false;
        done?.Invoke();
    }
}
