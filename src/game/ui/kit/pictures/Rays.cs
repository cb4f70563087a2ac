using SkiaSharp;

namespace Quillon.UI.Kit;

/// <summary>
/// Beams of light that turn slowly behind a prize and fade outwards. They come to rest: whoever leaves a prize on the screen for so
/// long does not look at it, and each of these large pictures costs as much as one of a run.
/// </summary>
public sealed class Rays : Element
{
    const int Count = 18;
    const float DegreesASecond = 6, Seconds = 9, Slowing = 3;

    /// <summary>In turns: what smooths a beam's sides.</summary>
    const float Fringe = 0.0012f;

    float turn;
    double restsAt;

    /// <summary>How far the beams reach, in canvas units.</summary>
    public float Length = 1300;

    protected override float Reach => Length;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        restsAt = Time.Real + Seconds;
    }

    protected override void OnStep()
    {
        if (!QuietPace.IsDueFor(Node)) return;
        float speed = Maths.Clamp01((float)(restsAt - Time.Real) / Slowing) * DegreesASecond;
        turn = (turn + QuietPace.Frames * speed / 360 * Time.Delta) % 1;
    }

    protected override void Draw(Painter painter, in Brush brush)
    {
        var middle = new Vector2(brush.Width, brush.Height) / 2;
        var color = (SKColorF)brush.Color;
        var light = new Color(color.Red, color.Green, color.Blue, color.Alpha);
        ReadOnlySpan<float> sides = [-0.25f / Count - Fringe, -0.25f / Count, 0.25f / Count, 0.25f / Count + Fringe];
        for (int ray = 0; ray < Count; ray++)
        {
            int first = painter.Start(8, 6);
            for (int end = 0; end < 2; end++)
            {
                for (int i = 0; i < 4; i++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * (turn + (float)ray / Count + sides[i]));
                    float strength = end == 1 || i is 0 or 3 ? 0 : 1;
                    painter.Vertex(middle + end * Length * new Vector2(sin, -cos), light.WithAlpha(strength * light.A));
                }
            }
            painter.Lace(first, 2, 4);
        }
    }
}
