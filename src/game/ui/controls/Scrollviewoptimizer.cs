namespace Quillon;

/// <summary>Tells whether a rectangle shows on the screen, so that a list can rest what does not.</summary>
public sealed class Scrollviewoptimizer : Component
{
    public NodeRect content = null!;
    public Camera? cam;

    /// <summary>Hands a camera to every enabled one.</summary>
    public static Action<Camera>? Updatecamera { get; private set; }

    /// <summary>Whether the element overlaps the viewport, or without one the screen, by at least a pixel.</summary>
    public static bool is_rectTransformsOverlap(Camera camera, NodeRect element, NodeRect? viewport = null)
    {
        var area = (viewport is null ? new Rect(default, Screen.Size) : SeenBy(camera, viewport)).Grown(-1);
        var box = SeenBy(camera, element);
        return box.Left <= area.Right && box.Bottom <= area.Top && box.Right >= area.Left && box.Top >= area.Bottom;
    }

    public void setcamer(Camera camera) => cam = camera;

    public bool getvisibilitystatus() => cam != null && is_rectTransformsOverlap(cam, content);

    protected override void OnEnabled() => Updatecamera += setcamer;

    protected override void OnDisabled() => Updatecamera -= setcamer;

    static Rect SeenBy(Camera camera, NodeRect rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.WorldCorners(corners);
        return Rect.Between(camera.WorldToScreen(corners[0]).XY(), camera.WorldToScreen(corners[2]).XY());
    }
}
