namespace Quillon;

/// <summary>A highlight apart from its tile. It waits out of sight until it is placed, and times its own end.</summary>
public sealed class BeatViewHighlight : Component
{
    const float Off = -1, Begun = 0.001f, OutOfSight = -1000;

    public Node centerHighlight = null!;

    /// <summary>Fades a second.</summary>
    public float fadeOutSpeed = 10;

    public Action? OnComplete;

    float startFading = Off;

    public bool IsFadeCompleted => startFading < 0;

    protected override void OnStart() => Reset();

    protected override void OnStep()
    {
        if (IsFadeCompleted) return;
        startFading += Time.Delta * fadeOutSpeed;
        if (startFading < 1) return;
        startFading = Off;
        OnComplete?.Invoke();
    }

    public void FadeOut() => startFading = Begun;

    public void Reset()
    {
        startFading = Off;
        Node.Position = new(OutOfSight, Node.Position.Y, OutOfSight);
        Stretch(1);
    }

    /// <summary>Takes the tile's length in beats.</summary>
    public void Stretch(float length) => centerHighlight.LocalScale =
        centerHighlight.LocalScale with { Z = length < 1 ? 0 : length * LongBeatView.centerTileUnitSize };
}
