using Quillon.UI;

/// <summary>Fades the screen to black and back, to hide a change. It outlives scenes.</summary>
public sealed class TransitionEffector : SingleTon<TransitionEffector>
{
    public float duration = 0.1f;

    RawImage CapturePlane = null!;

    /// <summary>Calls back while the screen is black.</summary>
    public void CaptureScreen(Action? CaptueSuccess)
    {
        CapturePlane.Enabled = true;
        CapturePlane.Color = Color.Clear;
        Tween.Sequence(this)
            .Then(CapturePlane.FadeTo(1, duration))
            .ThenCall(() => CaptueSuccess?.Invoke())
            .ThenWait(duration)
            .Then(CapturePlane.FadeTo(0, duration))
            .OnComplete(() => CapturePlane.Enabled = false);
    }

    protected override void OnWake()
    {
        Node.KeepAcrossScenes();
        Node.Add(new Canvas { Order = CanvasOrders.Fade });
        CapturePlane = Node.Add(new RawImage { CatchesPointer = true, Enabled = false });
    }
}
