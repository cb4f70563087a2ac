namespace Quillon;

public enum TileShape { Normal, Wide, Decoy, Long, Moving, Start }

/// <summary>A thick rounded slab that glows in its colour. Its face is at height 0.</summary>
public sealed class TileSlab : Drawable
{
    public const float Length = 0.3f;
    public const float Corner = 0.062f;

    const float Thickness = 0.045f, Rim = 0.011f, GlowReach = 0.085f, AppearSeconds = 0.3f;

    public TileShape Shape;

    /// <summary>The far end of a long tile.</summary>
    public Node? EndEdge;

    /// <summary>The tile's face, if this is the white-hot slab that shows once the face is hidden.</summary>
    public Drawable? Cover;

    /// <summary>How much of its colour has given way to danger red.</summary>
    public float Alarm;

    double shownAt;

    public static float WidthOf(TileShape shape) => shape == TileShape.Wide ? 3 * RunLook.LaneWidth - 0.03f : 0.27f;

    /// <summary>What it covers of the road, in its own space, without what has already left the picture.</summary>
    public Rect Area
    {
        get
        {
            float half = Shape == TileShape.Wide ? 0.4f * Length : Length / 2;
            float far = half + (EndEdge == null ? 0 : EndEdge.LocalPosition.Z * BasePlayerController.longTileDurationOffset);
            float near = Math.Max(-half, RunLook.RoadStart - Node.Position.Z);
            return new(-WidthOf(Shape) / 2, near, WidthOf(Shape), far - near);
        }
    }

    /// <summary>Tiles come out of the distance, and fade when they drop through the road.</summary>
    public float Presence => Area.Height < 2 * Corner ? 0 : Maths.Clamp01((float)(Time.Real - shownAt) / AppearSeconds)
        * Maths.InverseLerp(RunLook.RoadEnd, 0.7f * RunLook.RoadEnd, Node.Position.Z)
        * Maths.InverseLerp(-1.2f, -0.1f, Node.Position.Y);

    public Color Body => Shape switch
    {
        TileShape.Wide => RunLook.Gold,
        TileShape.Decoy => Color.Hex(0x3A2150),
        _ => Alarm > 0 ? Tint.Vivid().Towards(RunLook.Danger, Alarm) : Tint.Vivid(),
    };

    protected override void OnEnabled()
    {
        base.OnEnabled();
        (shownAt, Alarm) = (Time.Real, 0);
    }

    protected override void Draw(Painter painter, in Lens lens)
    {
        float presence = Presence;
        if (presence == 0 || Cover is { ActiveAndEnabled: true }) return;

        var own = lens.For(Node);
        var area = Area;
        bool isHit = Cover is not null, isDecoy = Shape == TileShape.Decoy;
        var body = Body.WithAlpha(presence);
        int points = Math.Clamp((int)(own.Scale(new(0, 0, area.Bottom)) / 110), 3, Outlines.MostCornerPoints);
        var face = Outlines.Rounded(stackalloc Vector2[Outlines.Room], own, area, Corner, 0, points);
        var foot = Outlines.Rounded(stackalloc Vector2[Outlines.Room], own, area, Corner, -Thickness, points);
        var inlay = Outlines.Rounded(stackalloc Vector2[Outlines.Room], own, area.Grown(-Rim), Corner - Rim, 0, points);
        float top = face[points].Y, bottom = face[3 * points].Y;

        if (!isDecoy) DrawGlow(painter, own, area, points, body.Faded(isHit ? 0.9f : 0.6f));
        var side = isHit ? body : body.Shaded();
        painter.Fill(foot, side);
        painter.Band(face, side, foot, side);

        // Gold in so strong a light would turn lemon.
        float gold = Math.Max(0, Math.Min(body.R, body.G) - body.B);
        Color far = body.Lit(isHit ? 5 : 2.4f - 1.8f * gold), near = isHit ? body.Lit(2.2f) : body;
        var rim = isDecoy ? RunLook.Danger.Faded(0.8f * presence)
            : Shade.Vertical(top, far.Towards(Color.White, 0.6f), bottom, near.Lit(1.5f).Towards(Color.White, 0.4f));
        painter.Fill(face, rim);
        painter.Fill(inlay, isDecoy ? Shade.Vertical(top, body, bottom, body.Shaded(1)) : Shade.Vertical(top, far, bottom, near));
    }

    // Two bands, so that the light falls off in a curve.
    static void DrawGlow(Painter painter, in Lens own, Rect area, int points, Color color)
    {
        const float Level = -Thickness / 2, Bend = 0.4f * GlowReach;
        var inner = Outlines.Rounded(stackalloc Vector2[Outlines.Room], own, area.Grown(-0.02f), Corner - 0.02f, Level, points);
        var middle = Outlines.Rounded(stackalloc Vector2[Outlines.Room], own, area.Grown(Bend), Corner + Bend, Level, points);
        var outer = Outlines.Rounded(stackalloc Vector2[Outlines.Room], own, area.Grown(GlowReach), Corner + GlowReach, Level,
            points);
        painter.Band(inner, color, middle, color.Faded(0.3f));
        painter.Band(middle, color.Faded(0.3f), outer, color.Faded(0));
    }
}
