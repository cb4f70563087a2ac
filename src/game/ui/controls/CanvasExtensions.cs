namespace CanvaExt;

public static class CanvasExtensions
{
    /// <summary>
    /// Makes the image as large as its parent allows, less a fraction, in its texture's proportions; returns its size.
    /// </summary>
    public static Vector2 SizeToParent(this RawImage image, float padding = 0)
    {
        if (image.Node.Parent is not { HasRect: true } parent || image.Texture == null) return image.Rect.Size;

        var room = parent.Rect.Size * (1 - padding);
        if (Math.Abs((int)MathF.Round(image.Node.Angles.Z)) % 180 == 90) room = new Vector2(room.Y, room.X);
        var picture = new Vector2(image.Texture.Width, image.Texture.Height);
        return image.Rect.Size = picture * MathF.Min(room.X / picture.X, room.Y / picture.Y);
    }
}
