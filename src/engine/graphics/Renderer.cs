using SkiaSharp;

namespace Kite;

/// <summary>Draws the picture: each camera's world and canvases, then the canvases that lie over everything.</summary>
public static class Renderer
{
    static readonly Painter Painter = new();
    static readonly Action GatherCanvases = CanvasRenderer.Gather;

    /// <summary>Pixels of the device for one pixel of the picture.</summary>
    public static float Density { get; private set; } = 1;

    /// <summary>
    /// How far one sees to the sides, in pixels of the picture: from 0 to its width, or beyond in a wider window. While something
    /// else is drawn, such as a picture to be kept, they are that one's.
    /// </summary>
    public static float Left { get; private set; }

    /// <inheritdoc cref="Left"/>
    public static float Right { get; private set; } = Screen.Width;

    /// <summary>The picture as it stands now, at full size or a part of it.</summary>
    public static Texture Capture(float scale = 1) => Capture(new SKSizeI((int)(Screen.Width * scale), (int)(Screen.Height * scale)));

    /// <summary>What a window of this size shows now, also beside the picture.</summary>
    internal static Texture Capture(SKSizeI window)
    {
        var format = Texture.Format(window.Width, window.Height, SKAlphaType.Opaque);
        // Where the textures are already: drawing in memory would need another copy of each.
        using var surface = Window.MakeSurface(format) ?? SKSurface.Create(format);
        Draw(surface.Canvas, Fit.Into(window).Area, format.Rect);
        return Texture.Read(surface, format);
    }

    /// <summary>Works out how far one sees to the sides.</summary>
    /// <param name="area">Where the picture stands.</param>
    /// <param name="seen">What is seen of and beside it.</param>
    internal static void LookAt(SKRectI area, SKRectI seen)
    {
        float scale = area.Width / (float)Screen.Width;
        (Left, Right) = ((seen.Left - area.Left) / scale, Screen.Width + (seen.Right - area.Right) / scale);
    }

    /// <inheritdoc cref="Painter.Rehearse"/>
    internal static void Rehearse(SKCanvas canvas) => Painter.Rehearse(canvas);

    /// <param name="canvas">None if only notes are to be taken.</param>
    /// <param name="area">Where the picture stands on the canvas.</param>
    /// <param name="window">What is drawn beside the picture too; else only the picture is.</param>
    /// <param name="notes">Take down all that is drawn.</param>
    internal static void Draw(SKCanvas? canvas, SKRectI area, SKRectI? window = null, Notes? notes = null)
    {
        var seen = area;
        if (window is { } whole) (seen.Left, seen.Right) = (whole.Left, whole.Right);
        notes?.Area = seen;
        var sides = (Left, Right);
        LookAt(area, seen);

        var cameras = Camera.InOrder();
        Engine.Guarded(GatherCanvases);
        for (int i = 0; i < cameras.Count; i++)
            if (cameras[i].Target != null) DrawIntoTarget(cameras[i]);
        Draw(canvas, area, seen, cameras, notes);
        (Left, Right) = sides;
    }

    /// <summary>Draws what lies in a box once more, after all was drawn or noted in the same frame.</summary>
    internal static void DrawAgain(SKCanvas canvas, SKRectI area, SKRectI box)
    {
        var scale = new Vector2((float)Screen.Width / area.Width, (float)Screen.Height / area.Height);
        CanvasRenderer.NarrowTo(Rect.Between(
            new Vector2(box.Left - area.Left, area.Bottom - box.Bottom) * scale,
            new Vector2(box.Right - area.Left, area.Bottom - box.Top) * scale));
        Draw(canvas, area, box, Camera.InOrder(), null);
    }

    static void Draw(SKCanvas? canvas, SKRectI area, SKRectI seen, IReadOnlyList<Camera> cameras, Notes? notes)
    {
        Painter.Begin(canvas, Matrix3x2.Identity, notes);
        Painter.Save();
        Painter.Clip(seen);
        Density = (float)area.Height / Screen.Height;
        Painter.Matrix = new((float)area.Width / Screen.Width, 0, 0, Density, area.Left, area.Top);
        if (cameras is not [{ Clear: true, Target: null } first, ..] || CanvasRenderer.Hides(first)) Painter.Clear(SKColors.Black);
        for (int i = 0; i < cameras.Count; i++)
            if (cameras[i].Target == null) Draw(cameras[i]);
        CanvasRenderer.Draw(Painter, null);
        Painter.Restore();
    }

    // In memory, since textures live there; a camera with a small target costs little.
    static void DrawIntoTarget(Camera camera)
    {
        var target = camera.Target!;
        using var surface = SKSurface.Create(Texture.Format(target.Width, target.Height));
        Density = (float)target.Height / Screen.Height;
        Painter.Begin(surface.Canvas,
            Matrix3x2.CreateScale(Density) * Matrix3x2.CreateTranslation((target.Width - Screen.Width * Density) / 2, 0), null);
        Draw(camera);
        Painter.Flush();
        target.Replace(surface.Snapshot());
    }

    static void Draw(Camera camera)
    {
        if (!CanvasRenderer.Hides(camera))
        {
            if (camera.Clear) Painter.Clear(camera.Background.ToSkia());
            Drawable.DrawAll(Painter, camera);
        }
        CanvasRenderer.Draw(Painter, camera);
    }
}
