using System.Globalization;

/// <summary>Shows on its label how many frames a second there are: green when it runs smoothly.</summary>
public sealed class HUDFPS : Component
{
    const float Smooth = 30, Unplayable = 10;

    /// <summary>Seconds between two values.</summary>
    public float frequency = 0.5f;

    public int nbDecimal = 1;

    Label textMesh = null!;
    float accum;
    int frames;

    /// <summary>A small pill at the upper left, which takes no presses.</summary>
    public static void AddTo(Node parent)
    {
        var pill = parent.Badge("FPS", "", Color.White, height: 64).Place(Anchor.TopLeft, 16, -16);
        pill.Label.Node.Add<HUDFPS>();
    }

    protected override void OnEnabled()
    {
        textMesh = Node.Get<Label>()!;
        (accum, frames) = (0, 0);
        CancelCalls(Show);
        Every(frequency, Show, frequency);
    }

    protected override void OnStep()
    {
        if (Time.Delta <= 0) return;
        accum += Time.Scale / Time.Delta;
        frames++;
    }

    void Show()
    {
        if (frames == 0) return;
        float rate = accum / frames;
        textMesh.Text = rate.ToString($"f{Math.Clamp(nbDecimal, 0, 10)}", CultureInfo.InvariantCulture);
        textMesh.Color = rate >= Smooth ? Palette.Mint : rate > Unplayable ? Palette.Danger : Palette.Gold;
        (accum, frames) = (0, 0);
    }
}
