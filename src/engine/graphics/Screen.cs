using SkiaSharp;

namespace Kite;

/// <summary>The picture that everything is drawn into. Its size is the same in every window.</summary>
public static class Screen
{
    public const int Width = 1080;
    public const int Height = 1920;

    public static Vector2 Size => new(Width, Height);

    public static Vector2 Center => Size / 2;

    /// <summary>
    /// A picture of all that is shown now, also beside <see cref="Size"/>. Its shorter side has <see cref="Width"/> pixels, whatever the
    /// window. Whoever takes it destroys it.
    /// </summary>
    public static Texture Capture()
    {
        float seen = Renderer.Right - Renderer.Left, scale = Width / Math.Min(seen, Height);
        return Renderer.Capture(new SKSizeI((int)MathF.Round(seen * scale), (int)MathF.Round(Height * scale)));
    }
}
