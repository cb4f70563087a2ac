/*
 * Draws a burst of 16 streaks from age, which runs from 0 to 1 in 0.6 seconds. Burst switches the
 * node off and on so that OnEnabled sets age back to 0, even in mid-flight; OnStep advances it and
 * switches the node off at 1.
 */
namespace Quillon;

/// <summary>Sparks that fly from the middle of their node when they are shown, and burn out.</summary>
public sealed class Sparks : Element
{
    const int Count = 16;
    const float Seconds = 0.6f;

    float age;

    protected override float Reach => Rect.Size.X;

    public void Burst()
    {
        Node.Active = false;
        Node.Active = true;
    }

    protected override void OnEnabled() => age = 0;

    protected override void OnStep()
    {
        age += Time.Delta / Seconds;
        if (age >= 1) Node.Active = false;
    }

    protected override void Draw(Painter painter, in Brush brush)
    {
        var middle = new Vector2(brush.Width, brush.Height) / 2;
        float flown = Ease.OutQuad.At(Maths.Clamp01(age));
        for (int i = 0; i < Count; i++)
        {
            // Shifts of 0, 0.3 and 0.6 steps break the even spacing: spark 1 flies at 1.3 / 16 of
            // a turn, about 29 degrees.
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.3f * (i % 3)) / Count);
            float reach = brush.Width * (i % 2 == 0 ? 1 : 0.75f);
            // The tail catches up: head and tail start at 0.35 and 0.19 of the reach and both end
            // at 1.
            float head = float.Lerp(0.35f, 1, flown) * reach, tail = head - 0.16f * reach * (1 - flown);
            var color = Color.Lerp(Palette.Text, Palette.Gold, flown).WithAlpha(1 - age * age);
            painter.Line(middle + head * new Vector2(cos, sin), middle + tail * new Vector2(cos, sin), 8 * (1 - flown) + 2, color);
        }
    }
}
