using SkiaSharp;

namespace Kite;

/// <summary>Draws the canvases, and joins the toolkit to the frame when the first canvas appears.</summary>
internal static class CanvasRenderer
{
    static readonly DrawList List = new();
    static readonly SKRoundRect RoundClip = new();
    static bool installed;
    static bool gathered;

    public static void Install()
    {
        if (installed) return;
        installed = true;
        Engine.At(Phase.Pointer, Pointers.Step);
        Engine.At(Phase.Layout, Canvas.RefreshAll);
        Renderer.DrawingCanvases += Draw;
    }

    static void Draw(SKCanvas target, Camera? camera)
    {
        if (!gathered) List.Gather();
        // The canvases without a camera come last in a picture.
        gathered = camera is not null;

        target.Save();
        var screen = target.TotalMatrix;
        // Elements draw with y down, nodes are placed with y up.
        var toDevice = new Matrix3x2(1, 0, 0, -1, 0, Screen.Height)
            * new Matrix3x2(screen.ScaleX, screen.SkewY, screen.SkewX, screen.ScaleY, screen.TransX, screen.TransY);
        int clip = DrawList.NoClip;
        foreach (var sheet in List.Sheets)
        {
            if (!ReferenceEquals(sheet.Camera, camera)) continue;
            foreach (ref readonly var item in List.Items.Slice(sheet.First, sheet.Count))
            {
                if (item.Alpha <= 0 || (item.Thing is Element thing && !Shows(thing, item))) continue;
                if (item.Clip != clip)
                {
                    target.Restore();
                    target.Save();
                    ApplyClip(target, clip = item.Clip, toDevice);
                }
                if (item.Thing is Element element) DrawElement(target, element, item, toDevice);
                else DrawStanding(target, (Drawable)item.Thing, sheet.Root.Node, toDevice);
            }
        }
        target.Restore();
    }

    static void DrawElement(SKCanvas target, Element element, in DrawList.Item item, in Matrix3x2 toDevice)
    {
        var matrix = Enter(target, item.Box, item.Matrix * toDevice);
        element.Render(target, item.Box.Size, item.Alpha, MathF.Sqrt(MathF.Abs(matrix.GetDeterminant())));
    }

    /// <summary>Draws a mesh, particles or another thing of the world as seen squarely from the front of its canvas.</summary>
    static void DrawStanding(SKCanvas target, Drawable drawable, Node root, in Matrix3x2 toDevice)
    {
        if (!Matrix4x4.Invert(root.LocalToWorld, out var worldToCanvas)) return;
        Enter(target, default, CanvasSpace.ScreenMatrix(root) * toDevice);
        drawable.DrawOnto(target, worldToCanvas);
    }

    static bool Shows(Element element, in DrawList.Item item) =>
        !element.IsBlank && item.Box.Grown(element.Reach).Through(item.Matrix).Overlaps(List.VisibleIn(item.Clip));

    static void ApplyClip(SKCanvas target, int index, in Matrix3x2 toDevice)
    {
        if (index == DrawList.NoClip) return;
        var clip = List.Clips[index];
        ApplyClip(target, clip.Outer, toDevice);
        var matrix = Enter(target, clip.Box, clip.Matrix * toDevice);
        var box = SKRect.Create(clip.Box.Size.X, clip.Box.Size.Y);
        if (clip.Radius <= 0)
        {
            // An upright clip with hard edges is a scissor, which costs nothing.
            target.ClipRect(box, antialias: matrix.M12 != 0);
            return;
        }
        float radius = MathF.Min(clip.Radius, MathF.Min(box.Width, box.Height) / 2);
        RoundClip.SetRect(box, radius, radius);
        target.ClipRoundRect(RoundClip, antialias: true);
    }

    /// <summary>Puts the origin at the box's top left corner, y down.</summary>
    static Matrix3x2 Enter(SKCanvas target, Rect box, in Matrix3x2 toDevice)
    {
        var m = new Matrix3x2(1, 0, 0, -1, box.Min.X, box.Max.Y) * toDevice;
        target.SetMatrix(new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1));
        return m;
    }
}
