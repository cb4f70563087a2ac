namespace Quillon;

/// <summary>
/// Rays around the light at the road's end, as long as the bands "_Band0", "_Band1" … of its material are loud.
/// </summary>
public sealed class Corona : Scenery
{
    public const int BandCount = 12;

    const int RaysEachSide = 24;

    static readonly string[] Names = [.. Enumerable.Range(0, BandCount).Select(band => $"_Band{band}")];

    public float Radius;

    /// <summary>How far round the rays go on each side of the top, in half turns.</summary>
    public float Sweep = 0.64f;

    readonly float[] levels = new float[BandCount];

    // The bands arrive raw: they span 60 dB and flicker from frame to frame.
    protected override void OnLateStep()
    {
        for (int i = 0; i < BandCount; i++)
        {
            float decibels = 20 * MathF.Log10(SharedMaterial!.GetFloat(Names[i]) + 1e-6f) + 1.8f * i;
            float level = Maths.InverseLerp(-42, -10, decibels);
            levels[i] = Maths.Lerp(levels[i], level, Time.Delta * (level > levels[i] ? 30 : 8));
        }
    }

    protected override void Paint(Painter painter)
    {
        var color = Tone(1, 0.3f, 1);
        for (int i = -RaysEachSide; i <= RaysEachSide; i++)
        {
            var (sin, cos) = float.SinCosPi(Sweep * i / RaysEachSide);
            var way = new Vector2(sin, -cos);
            float level = levels[Math.Abs(i) * 5 % BandCount], from = Radius + 16 + 5 * Beat;
            painter.Stroke([new(Light + way * from, 7, color.Faded(0.25f + 0.5f * level)),
                new(Light + way * (from + 7 + 78 * level * level), 8, color.Faded(0.12f))]);
        }
    }
}
