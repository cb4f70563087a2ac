namespace Quillon;

/// <summary>A ring of short bars, each of which grows and shrinks with one band of the music.</summary>
public sealed class MenuSongVisualization : Component
{
    const int powVal = 5;
    const float Radius = 300, multiplier = 12, scaleSpeed = 1.5f;

    Node[] effectBoxes = [];

    /// <param name="parent">What the ring lies round.</param>
    /// <param name="radius">Where its bars begin.</param>
    public static MenuSongVisualization AddTo(Node parent, float radius)
    {
        var node = parent.AddChild("Ring").Place(Anchor.Centre, 0, 0, 0, 0);
        node.LocalScale = new Vector3((radius + 12) / Radius);
        return node.Add<MenuSongVisualization>();
    }

    protected override void OnWake()
    {
        int count = 1 << powVal;
        effectBoxes = new Node[count];
        for (int i = 0; i < count; i++)
        {
            var (sin, cos) = float.SinCosPi(2f * i / count);
            var bar = Node.Box($"Bar{i}", Palette.SoftText.WithAlpha(0.7f), Picture.Round)
                .Place(Anchor.Centre, Radius * cos, Radius * sin, 200, 22).Node;
            bar.LocalAngles = new Vector3(0, 0, 360f * i / count);
            bar.LocalScale = new Vector3(0.4f, 1, 1);
            effectBoxes[i] = bar;
        }
    }

    protected override void OnEnabled() => AudioSpectrum.spectrumValues += OnGetSpectrumData;

    protected override void OnDisabled() => AudioSpectrum.spectrumValues -= OnGetSpectrumData;

    void OnGetSpectrumData(float[] bands)
    {
        if (!QuietPace.IsDueFor(Node)) return;
        for (int i = 0; i < Math.Min(bands.Length, effectBoxes.Length); i++)
        {
            // Widest at half of what fills the range, so that a roaring bass does not freeze the ring.
            float width = float.Lerp(0.4f, 0.5f, MathF.Sin(Math.Clamp(bands[i] * multiplier, 0, 1) * MathF.PI));
            float now = effectBoxes[i].LocalScale.X, most = QuietPace.Frames * Time.Delta * scaleSpeed;
            effectBoxes[i].LocalScale = new Vector3(now + Math.Clamp(width - now, -most, most), 1, 1);
        }
    }
}
