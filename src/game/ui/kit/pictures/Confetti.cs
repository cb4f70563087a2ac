namespace Quillon.UI.Kit;

/// <summary>Scraps of paper that burst from the middle of the screen when it is shown, flutter down and are gone.</summary>
public sealed class Confetti : Element
{
    const int Count = 90;
    const float Seconds = 3.2f, FadeSeconds = 0.8f;

    /// <summary>How quickly the air brakes the burst, per second.</summary>
    const float Drag = 3.5f;

    static readonly Color[] Colors = [Palette.Gold, Palette.Pink, Palette.Mint, Palette.Sky, Palette.Coral, Palette.Text];

    readonly Scrap[] scraps = new Scrap[Count];
    float age;

    protected override void OnEnabled()
    {
        age = 0;
        for (int i = 0; i < Count; i++) scraps[i] = Scrap.Any();
    }

    protected override void OnStep()
    {
        age += Time.Delta;
        if (age >= Seconds) Node.Active = false;
    }

    protected override void Draw(Painter painter, in Brush brush)
    {
        var middle = new Vector2(brush.Width, brush.Height) / 2;
        float flown = 1 - MathF.Exp(-Drag * age), alpha = Maths.Clamp01((Seconds - age) / FadeSeconds);
        for (int i = 0; i < Count; i++)
        {
            var (reach, fall, spin) = scraps[i];
            float turn = i + spin * age;
            var place = middle + reach * flown + new Vector2(24 * MathF.Sin(turn / 2), fall * age);
            var half = 14 * new Vector2(MathF.Cos(turn), MathF.Sin(turn));
            float width = 4 + 12 * MathF.Abs(MathF.Sin(1.7f * turn));
            painter.Line(place - half, place + half, width, Colors[i % Colors.Length].WithAlpha(alpha));
        }
    }

    /// <summary>Where the burst carries it, with y down; then its speeds of falling and of turning.</summary>
    readonly record struct Scrap(Vector2 Reach, float Fall, float Spin)
    {
        public static Scrap Any() => new(new Vector2(Between(-560, 560), Between(-1000, -40)), Between(150, 300), Between(-7, 7));

        static float Between(float least, float most) => float.Lerp(least, most, Random.Shared.NextSingle());
    }
}
