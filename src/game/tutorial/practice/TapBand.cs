namespace Quillon.Tutorial;

/// <summary>The bright band across the road, in which the tiles want to be tapped.</summary>
public sealed class TapBand : Element
{
    const float HalfLength = 0.25f;

    /// <summary>The width of its far edge, as a share of the near one.</summary>
    float farWidth;

    /// <summary>Lays it on the road as the camera sees that.</summary>
    public static TapBand AddTo(Node parent, Camera eye)
    {
        Vector2 near = Corner(-HalfLength), far = Corner(HalfLength);
        float half = near.X - Screen.Center.X;
        return parent.AddChild("Zone").Place(Anchor.Bottom, 0, near.Y, 2 * half, far.Y - near.Y)
            .Add(new TapBand { Color = RunLook.Mint, farWidth = (far.X - Screen.Center.X) / half });

        Vector2 Corner(float depth) => eye.WorldToScreen(new(RunLook.RoadEdge, RunLook.RoadLevel, depth)).XY();
    }

    protected override void Draw(Painter painter, in Brush brush)
    {
        float inset = brush.Width * (1 - farWidth) / 2;
        Vector2 farLeft = new(inset, 0), farRight = new(brush.Width - inset, 0);
        Vector2 nearLeft = new(0, brush.Height), nearRight = new(brush.Width, brush.Height);
        var light = Color.Faded(brush.Alpha);
        painter.Patch(nearLeft, farLeft, farRight, nearRight,
            Shade.Vertical(0, light.Faded(0.42f), brush.Height, light.Faded(0.12f)));

        DrawRim(50, light.Faded(0.5f), soft: true);
        DrawRim(5, light.Lit());

        // What is nearer is thicker.
        void DrawRim(float width, Color color, bool soft = false)
        {
            var start = new StrokePoint((farLeft + farRight) / 2, width, color);
            painter.Stroke([start, start with { Place = farRight }, new(nearRight, 1.5f * width, color),
                new(nearLeft, 1.5f * width, color), start with { Place = farLeft }, start], soft);
        }
    }
}
