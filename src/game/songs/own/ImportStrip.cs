namespace Quillon;

/// <summary>A song as a row of bars, as high as it is loud there, which light up as far as it has been listened to.</summary>
public sealed class ImportStrip : Component
{
    public const int Parts = 40;

    const float Height = 150, Lowest = 0.08f;

    /// <summary>The way that is left halves in so many seconds.</summary>
    const float HalfLife = 0.06f;

    static readonly Color Unheard = Palette.Text.WithAlpha(0.16f);

    readonly float[] heights = new float[Parts];
    public Shape[] Bars = [];

    /// <summary>Empty until the song has been read.</summary>
    public float[] Loudness = [];

    /// <summary>From 0 to 1.</summary>
    public float Heard;

    /// <summary>How far the bars are lit. It follows <see cref="Heard"/> softly.</summary>
    public float Lit { get; private set; }

    public static ImportStrip AddTo(Node parent, string name)
    {
        var node = parent.AddChild(name).Prefer(-1, Height);
        return node.Add(new ImportStrip
        {
            Bars = [.. Enumerable.Range(0, Parts).Select(i => node.Box($"Bar{i}", Unheard, Picture.Round))],
        });
    }

    public void Clear()
    {
        (Loudness, Heard, Lit) = ([], 0, 0);
        Array.Clear(heights);
    }

    protected override void OnStep()
    {
        float left = MathF.Pow(0.5f, Time.UnscaledDelta / HalfLife), pitch = Node.Rect.Width / Parts;
        Lit = float.Lerp(Heard, Lit, left);
        for (int i = 0; i < Parts; i++)
        {
            // Without a song yet, a small wave runs along.
            float wave = 0.5f + 0.5f * MathF.Sin((float)Time.Real * 5 - i * 0.45f);
            float goal = Loudness.Length == Parts ? Lowest + (1 - Lowest) * Loudness[i] : Lowest * (1 + wave);
            heights[i] = float.Lerp(goal, heights[i], left);
            Bars[i].Place(Anchor.Left, i * pitch + 0.2f * pitch, 0, 0.6f * pitch, heights[i] * Height);
            Bars[i].Color = Color.Lerp(Unheard, Palette.Gold, Lit * Parts - i);
        }
    }
}
