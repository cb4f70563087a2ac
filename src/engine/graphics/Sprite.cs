using SkiaSharp;

namespace Kite;

/// <summary>A rectangle of a texture with a pivot, and a border that keeps its size when the sprite is sliced.</summary>
public sealed class Sprite : EngineObject
{
    /// <param name="texture">The picture.</param>
    /// <param name="area">Pixels from the texture's bottom left; all of it if not given.</param>
    /// <param name="pivot">From 0 to 1 within the area; its middle if not given.</param>
    /// <param name="border">Pixels on the left, bottom, right and top.</param>
    public Sprite(Texture texture, Rect? area = null, Vector2? pivot = null, Vector4 border = default)
    {
        Name = texture.Name;
        Texture = texture;
        Area = area ?? new(0, 0, texture.Width, texture.Height);
        Pivot = pivot ?? new(0.5f);
        Border = border;
    }

    public string Name { get; set; }

    public Texture Texture { get; }

    public Rect Area { get; }

    public Vector2 Pivot { get; }

    public Vector4 Border { get; }

    public Vector2 Size => new(Area.Width, Area.Height);

    /// <summary>The area as Skia counts it, from the top.</summary>
    public SKRect Source => SKRect.Create(Area.X, Texture.Height - Area.Y - Area.Height, Area.Width, Area.Height);

    /// <summary>Leaves its texture alone.</summary>
    public void Destroy() => IsDestroyed = true;
}
