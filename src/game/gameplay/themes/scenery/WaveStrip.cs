namespace Quillon;

/// <summary>
/// Three ribbons of light across the picture that swing as wide as "_Band1" to "_Band3" of its material are loud.
/// </summary>
public sealed class WaveStrip : Scenery
{
    public static readonly string[] BandNames = ["_Band1", "_Band2", "_Band3"];

    /// <summary>The height in the picture that they swing about.</summary>
    public float Level;

    /// <summary>The widest swing, in pixels.</summary>
    public float Reach = 60;

    protected override void Paint(Painter painter)
    {
        const int Steps = 36;
        int first = (int)MathF.Floor(Left * Steps / Width), last = (int)MathF.Ceiling(Right * Steps / Width);
        Span<StrokePoint> ribbon = stackalloc StrokePoint[last - first + 1];
        for (int band = 0; band < BandNames.Length; band++)
        {
            float decibels = 20 * MathF.Log10(SharedMaterial!.GetFloat(BandNames[band]) + 1e-6f);
            float loudness = Maths.InverseLerp(band == 0 ? -45 : -70, band == 0 ? -12 : -36, decibels);

            // In silence they would lie across the picture as straight lines.
            float strength = Math.Min(0.5f + 0.5f * loudness, 3 * loudness);
            var color = Tone(1 - 0.35f * band, 0.5f, 1, Alpha * strength);
            for (int i = 0; i < ribbon.Length; i++)
            {
                float t = (float)(first + i) / Steps, phase = t * (7 + 3 * band) + Clock * (0.7f + 0.35f * band) + band * 2;
                ribbon[i] = new(new(t * Width, Level + Reach * (0.3f + 0.7f * loudness) * MathF.Sin(phase) * (1 - 0.2f * band)),
                    Reach * (0.4f + 0.25f * MathF.Sin(phase * 0.6f + 1)), color);
            }
            painter.Stroke(ribbon, soft: true);
        }
    }
}
