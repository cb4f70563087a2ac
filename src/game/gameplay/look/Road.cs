namespace Quillon;

/// <summary>Three lanes of dark glass with lines of light between them, fading into the sky.</summary>
public sealed class Road : Drawable
{
    /// <summary>The depths at which anything long is cut, so that its colour can follow the distance.</summary>
    static readonly float[] Cuts = [RunLook.RoadStart, -0.3f, 0.3f, 1.2f, 2.5f, 4.5f, 7, RunLook.RoadEnd];

    RunPulse? pulse;

    /// <summary>A strip along the road between two sideways places, in a colour that fades out towards a depth.</summary>
    public static void Strip(Painter painter, in Lens lens, float left, float right, Color color, float end = RunLook.RoadEnd)
    {
        for (int i = 1; i < Cuts.Length && Cuts[i - 1] < end; i++)
        {
            float near = Cuts[i - 1], far = Math.Min(Cuts[i], end);
            Vector2 a = lens.Project(left, RunLook.RoadLevel, near), b = lens.Project(left, RunLook.RoadLevel, far);
            painter.Patch(a, b, lens.Project(right, RunLook.RoadLevel, far), lens.Project(right, RunLook.RoadLevel, near),
                Shade.Vertical(a.Y, color.Faded(Fade(near, end)), b.Y, color.Faded(Fade(far, end))));
        }
    }

    /// <summary>A line along the road that fades out towards a depth.</summary>
    public static void Line(Painter painter, in Lens lens, float x, float width, Color color, bool soft = false,
        float end = RunLook.RoadEnd)
    {
        Span<StrokePoint> line = stackalloc StrokePoint[Cuts.Length];
        int count = 0;
        for (; count < Cuts.Length && (count == 0 || Cuts[count - 1] < end); count++)
        {
            var point = new Vector3(x, RunLook.RoadLevel, Math.Min(Cuts[count], end));
            line[count] = new(lens.Project(point), width * lens.Scale(point), color.Faded(Fade(point.Z, end)));
        }
        painter.Stroke(line[..count], soft);
    }

    protected override void OnStart() => pulse = Scenes.Find<RunPulse>();

    protected override void Draw(Painter painter, in Lens lens)
    {
        const float Edge = RunLook.RoadEdge, Seam = RunLook.LaneWidth / 2;
        float beat = pulse?.Beat ?? 0;
        var light = Tint.Vivid().Lit(1.8f);
        DrawFloor(painter, lens, Edge, Color.Hex(0x1E0F4C).Towards(Tint.Vivid().Shaded(0.5f), 0.1f));
        for (int side = -1; side <= 1; side += 2)
        {
            Line(painter, lens, side * Edge, 0.07f, light.Faded(0.16f + 0.2f * beat), soft: true);
            Line(painter, lens, side * Edge, 0.006f, light.Lit().Faded(0.6f + 0.4f * beat));
            Line(painter, lens, side * Seam, 0.004f, Color.White.Faded(0.16f));
        }

        // Bars across it show the speed between two tiles: faint at first, and stronger the faster the run gets.
        const float Pitch = 0.9f;
        float rush = pulse?.Rush ?? 0;
        var bar = Color.White.Towards(light, rush).Faded(0.07f + 0.3f * rush);
        for (float z = -Maths.Repeat(pulse?.Travel ?? 0, Pitch); z < 5; z += Pitch)
        {
            if (z < RunLook.RoadStart) continue;
            painter.Line(lens.Project(-Edge, RunLook.RoadLevel, z), lens.Project(Edge, RunLook.RoadLevel, z),
                2 + 0.016f * rush * lens.Scale(new(0, RunLook.RoadLevel, z)), bar.Faded(Fade(z, 5)));
        }
    }

    // Its near half is opaque: that is a quarter of the picture, and covering costs less than blending.
    static void DrawFloor(Painter painter, in Lens lens, float edge, Color color)
    {
        ReadOnlySpan<(float Z, float Cover)> rows = [(RunLook.RoadStart, 1), (0.45f, 1), (1.4f, 0.5f), (3, 0.22f), (6.5f, 0)];
        for (int i = 1; i < rows.Length; i++)
        {
            var (near, far) = (rows[i - 1], rows[i]);
            Vector2 a = lens.Project(-edge, RunLook.RoadLevel, near.Z), b = lens.Project(-edge, RunLook.RoadLevel, far.Z);
            painter.Blend = far.Cover == 1 ? Blend.Replace : Blend.Normal;
            painter.Patch(a, b, lens.Project(edge, RunLook.RoadLevel, far.Z), lens.Project(edge, RunLook.RoadLevel, near.Z),
                Shade.Vertical(a.Y, color.Faded(near.Cover), b.Y, color.Faded(far.Cover)));
        }
    }

    static float Fade(float z, float end) => MathF.Pow(Maths.InverseLerp(end, 0, z), 1.5f);
}
