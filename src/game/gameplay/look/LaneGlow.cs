namespace Quillon;

/// <summary>
/// Points out where the ball fell: behind ball and tiles the picture darkens, and the lanes of what was missed light up.
/// </summary>
public sealed class LaneGlow : Drawable
{
    const float FadeSeconds = 0.2f;

    static readonly Color Dark = RunLook.Night.WithAlpha(0.5f), Light = Color.Hex(0x5AB8FF);

    /// <summary>The lanes that are lit, from 0 on the left.</summary>
    public int[] Lanes = [];

    public void FadeTo(float alpha) => Tween.To(this, () => Alpha, value => Alpha = value, alpha, FadeSeconds);

    protected override void Draw(Painter painter, in Lens lens)
    {
        if (Alpha <= 0) return;
        painter.Box(Renderer.Left, 0, Renderer.Right, Screen.Height, Dark.Faded(Alpha));

        painter.Blend = Blend.Additive;
        float strength = 0.45f + 0.1f * MathF.Sin(6 * (float)Time.Now);
        foreach (int lane in Lanes)
        {
            float left = (lane - 1.5f) * RunLook.LaneWidth;
            Road.Strip(painter, lens, left, left + RunLook.LaneWidth, Light.Faded(strength), end: 8);
        }
    }
}
