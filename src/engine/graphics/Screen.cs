namespace Kite;

/// <summary>The picture that everything is drawn into. Its size is the same in every window.</summary>
public static class Screen
{
    public const int Width = 1080;
    public const int Height = 1920;

    public static Vector2 Size => new(Width, Height);

    public static Vector2 Center => Size / 2;

    /// <summary>A picture of all that is shown now. Whoever takes it destroys it.</summary>
    public static Texture Capture() => Renderer.Capture();
}
