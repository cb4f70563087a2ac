using SkiaSharp;

namespace Quillon.UI.Kit;

/// <summary>Beams of light that turn slowly behind a prize and fade towards the edges.</summary>
public sealed class Rays : Element
{
    const int Count = 18;
    const float DegreesASecond = 6;

    /// <summary>In turns: what smooths a beam's sides.</summary>
    const float Fringe = 0.0012f;

    /// <summary>From the middle to the screen's sides, and how far before them the beams fade: a wide window goes on there.</summary>
    const float Side = Screen.Width / 2f, Fading = 80;

    float turn;

    /// <summary>How far the beams reach, in canvas units.</summary>
    public float Length = 1300;

    protected override float Reach => Length;

    protected override void OnStep() => turn = (turn + DegreesASecond / 360 * Time.Delta) % 1;

    protected override void Draw(Painter painter, in Brush brush)
    {
        var middle = new Vector2(brush.Width, brush.Height) / 2;
        var color = (SKColorF)brush.Color;
        var light = new Color(color.Red, color.Green, color.Blue, color.Alpha);
        ReadOnlySpan<float> sides = [-0.25f / Count - Fringe, -0.25f / Count, 0.25f / Count, 0.25f / Count + Fringe];
        for (int ray = 0; ray < Count; ray++)
        {
            int first = painter.Start(12, 12);
            for (int step = 0; step < 3; step++)
            {
                for (int i = 0; i < 4; i++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * (turn + (float)ray / Count + sides[i]));
                    float side = (step == 1 ? Side - Fading : Side) / MathF.Abs(sin);
                    float way = step == 0 ? 0 : MathF.Min(Length, side);
                    float strength = step == 2 || i is 0 or 3 ? 0 : 1 - way / Length;
                    painter.Vertex(middle + way * new Vector2(sin, -cos), light.WithAlpha(strength * light.A));
                }
            }
            painter.Lace(first, 3, 4);
        }
    }
}
