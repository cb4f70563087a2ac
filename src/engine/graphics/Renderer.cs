using SkiaSharp;

namespace Kite;

/// <summary>Draws the picture: each camera's world and canvases, then the canvases that lie over everything.</summary>
public static class Renderer
{
    /// <summary>
    /// Raised after each camera's world, and last without a camera. The canvas counts pixels of the picture with y down.
    /// </summary>
    public static event Action<SKCanvas, Camera?>? DrawingCanvases;

    /// <summary>Pixels of the device for one pixel of the picture.</summary>
    public static float Density { get; private set; } = 1;

    /// <summary>The picture as it stands now, at full size.</summary>
    public static Texture Capture() =>
        Texture.Paint(Screen.Width, Screen.Height, canvas => Draw(canvas, SKRectI.Create(Screen.Width, Screen.Height)));

    internal static void Draw(SKCanvas canvas, SKRectI area)
    {
        var cameras = Camera.InOrder();
        for (int i = 0; i < cameras.Count; i++)
            if (cameras[i].Target != null) DrawIntoTarget(cameras[i]);

        int outside = Enter(canvas, area);
        if (cameras is not [{ Clear: true, Target: null }, ..]) canvas.Clear(SKColors.Black);
        for (int i = 0; i < cameras.Count; i++)
            if (cameras[i].Target == null) Draw(canvas, cameras[i]);
        DrawCanvases(canvas, null);
        canvas.RestoreToCount(outside);
    }

    // In memory, since textures live there; a camera with a small target costs little.
    static void DrawIntoTarget(Camera camera)
    {
        var target = camera.Target!;
        using var surface = SKSurface.Create(Texture.Format(target.Width, target.Height));
        Density = (float)target.Height / Screen.Height;
        surface.Canvas.Translate((target.Width - Screen.Width * Density) / 2, 0);
        surface.Canvas.Scale(Density);
        Draw(surface.Canvas, camera);
        target.Replace(surface.Snapshot());
    }

    static int Enter(SKCanvas canvas, SKRectI area)
    {
        int outside = canvas.Save();
        Density = (float)area.Height / Screen.Height;
        canvas.ClipRect(area);
        canvas.Translate(area.Left, area.Top);
        canvas.Scale((float)area.Width / Screen.Width, Density);
        return outside;
    }

    static void Draw(SKCanvas canvas, Camera camera)
    {
        if (camera.Clear) canvas.Clear(camera.Background.ToSkia());
        Drawable.DrawAll(canvas, camera);
        DrawCanvases(canvas, camera);
    }

    static void DrawCanvases(SKCanvas canvas, Camera? camera)
    {
        int before = canvas.Save();
        try
        {
            DrawingCanvases?.Invoke(canvas, camera);
        }
        catch (Exception error)
        {
            Journal.Error("Drawing the canvases", error);
        }
        canvas.RestoreToCount(before);
    }
}
