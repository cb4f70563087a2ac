namespace Quillon.UI.Kit;

/// <summary>
/// Lets a list fade away at the upper edge of its window, into the <see cref="Ground"/> behind it. It comes as the list is
/// scrolled, so that nothing is dim at rest.
/// </summary>
public sealed class Veil : Component
{
    const float Height = 60;

    [Copied]
    ScrollView list = null!;

    [Copied]
    RawImage strip = null!;

    Picture? ground;
    (ShapeFill? Fill, Rect Part) seen;

    // Solid at the upper edge. The rows go upwards.
    static Texture Fading => field = field.OrNull() ?? Texture.FromPixels(
        1, 32, [.. Enumerable.Range(0, 32).Select(row => Color.White.WithAlpha(row / 31f))]);

    /// <param name="window">What cuts the list off.</param>
    public static void AddTo(Node window, ScrollView list)
    {
        var strip = window.AddChild("Veil").Band(Anchor.Top, 0, Height)
            .Add(new RawImage { Texture = Fading, Alpha = 0, FillsWindow = true });
        strip.Node.Add(new Veil { list = list, strip = strip });
    }

    protected override void OnLateStep()
    {
        float alpha = Maths.Clamp01(list.Content!.Rect.AnchoredPosition.Y / Height);
        if (alpha > 0) ground ??= Ground.Behind(Node);

        // Without a ground it would be white.
        strip.Alpha = ground is null ? 0 : alpha;
        if (ground is null || alpha == 0) return;
        strip.Color = ground.Color.WithAlpha(alpha);
        if (ground.Fill is null) return;

        Rect place = Node.ScreenBox(), all = ground.Node.ScreenBox();
        var now = (ground.Fill, new Rect((place.Min - all.Min) / all.Size, place.Size / all.Size));
        if (now == seen) return;
        seen = now;
        strip.Fill = ground.Fill.Cut(seen.Part);
    }
}
