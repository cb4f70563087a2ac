using SkiaSharp;

namespace Kite;

/// <summary>Draws the canvases, and joins the toolkit to the frame when the first canvas appears.</summary>
internal static class CanvasRenderer
{
    static readonly DrawList List = new();
    static readonly Action FindSeen = List.FindSeen;
    static bool installed;
    static long gathered;

    /// <summary>What the last frame has shown, if it was drawn.</summary>
    public static DrawList? Shown => gathered == Time.Frame - 1 ? List : null;

    public static void Install()
    {
        if (installed) return;
        installed = true;
        Engine.At(Phase.Pointer, Pointers.Step);
        Engine.At(Phase.Layout, Canvas.RefreshAll);
    }

    /// <summary>Finds out what the canvases show in this picture. It comes before all drawing.</summary>
    public static void Gather()
    {
        List.Gather();
        List.FindSeen();
        gathered = Time.Frame;
    }

    /// <summary>Until the next picture is gathered, only what shows in this part of it is drawn.</summary>
    public static void NarrowTo(Rect part)
    {
        List.Part = part;
        Engine.Guarded(FindSeen);
    }

    /// <summary>Whether canvases will cover all that the camera sees.</summary>
    public static bool Hides(Camera camera) => List.Hides(camera);

    /// <summary>Draws the canvases of one camera, or those without one.</summary>
    public static void Draw(Painter painter, Camera? camera)
    {
        var screen = painter.Matrix;
        // Elements draw with y down, nodes are placed with y up.
        var toDevice = new Matrix3x2(1, 0, 0, -1, 0, Screen.Height) * screen;
        int clip = DrawList.NoClip;
        painter.Save();
        foreach (var sheet in List.Sheets)
        {
            if (!ReferenceEquals(sheet.Camera, camera)) continue;
            foreach (ref readonly var item in List.Items.Slice(sheet.First, sheet.Count))
            {
                if (!item.IsSeen) continue;
                if (item.Clip != clip)
                {
                    painter.Restore();
                    painter.Save();
                    ApplyClip(painter, clip = item.Clip, toDevice);
                }
                if (item.Thing is Element element) DrawElement(painter, element, item, toDevice);
                else DrawStanding(painter, (Drawable)item.Thing, sheet.Root.Node, toDevice);
            }
        }
        painter.Restore();
        painter.Matrix = screen;
    }

    static void DrawElement(Painter painter, Element element, in DrawList.Item item, in Matrix3x2 toDevice)
    {
        Enter(painter, item.Box, item.Matrix * toDevice);
        element.Render(painter, item.Box.Size, item.Alpha, MathF.Sqrt(MathF.Abs(painter.Matrix.GetDeterminant())));
    }

    /// <summary>Draws a mesh, particles or another thing of the world as seen squarely from the front of its canvas.</summary>
    static void DrawStanding(Painter painter, Drawable drawable, Node root, in Matrix3x2 toDevice)
    {
        if (!Matrix4x4.Invert(root.LocalToWorld, out var worldToCanvas)) return;
        Enter(painter, default, CanvasSpace.ScreenMatrix(root) * toDevice);
        drawable.DrawOnto(painter, worldToCanvas);
    }

    static void ApplyClip(Painter painter, int index, in Matrix3x2 toDevice)
    {
        if (index == DrawList.NoClip) return;
        var clip = List.Clips[index];
        ApplyClip(painter, clip.Outer, toDevice);
        Enter(painter, clip.Box, clip.Matrix * toDevice);
        painter.Clip(SKRect.Create(clip.Box.Size.X, clip.Box.Size.Y), clip.Radius);
    }

    /// <summary>Puts the origin at the box's top left corner, y down.</summary>
    static void Enter(Painter painter, Rect box, in Matrix3x2 toDevice) =>
        painter.Matrix = new Matrix3x2(1, 0, 0, -1, box.Min.X, box.Max.Y) * toDevice;
}
