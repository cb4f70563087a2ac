namespace Quillon;

/// <summary>What spreads from a tile that was landed on. It plays once each time it is shown.</summary>
public sealed class Ripple : Drawable
{
    public enum Form { Tile, WideTile, Ring }

    const float Seconds = 0.45f;

    public Form Kind;

    /// <summary>How far it spreads.</summary>
    public float Reach = 0.16f;

    double shownAt;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        shownAt = Time.Real;
    }

    protected override void Draw(Painter painter, in Lens lens)
    {
        float t = (float)(Time.Real - shownAt) / Seconds;
        if (t >= 1) return;
        var own = lens.For(Node);
        float spread = Reach * (1 - MathF.Pow(1 - t, 3));
        var color = (SharedMaterial is null ? Color : Tint.Vivid().Lit()).Faded((1 - t) * (1 - t));
        if (Kind == Form.Ring)
        {
            painter.Level(own, default, 0.05f + spread, [new(0.6f, color.Faded(0)), new(0.92f, color.Faded(0.35f)), new(0.95f, color), new(1, color)]);
            return;
        }

        float width = TileSlab.WidthOf(Kind == Form.Tile ? TileShape.Normal : TileShape.Wide);
        var area = new Rect(-width / 2, -TileSlab.Length / 2, width, TileSlab.Length).Grown(spread);
        var outline = Outlines.Rounded(stackalloc Vector2[Outlines.Room], own, area, TileSlab.Corner + spread, -0.02f,
            Outlines.MostCornerPoints);
        painter.Fill(outline, color.Faded(0.4f * (1 - t)));
        painter.Loop(outline, 4 + 10 * (1 - t), color);
    }
}
