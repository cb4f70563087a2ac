namespace Kite;

/// <summary>Shows a sprite in the plane of its object's x and y, from both sides.</summary>
public class SpriteView : Drawable
{
    // Triangles stretch a picture without perspective, so one that leans away is cut into cells.
    const int CellsWhenLeaning = 8;

    public Sprite? Sprite;

    /// <summary>Its width and height in the object's units, whatever the sprite's pixels.</summary>
    public Vector2 Size = Vector2.One;

    /// <summary>Stands upright towards the camera, however its object is turned.</summary>
    public bool FacesCamera;

    protected override Bounds LocalBounds =>
        Sprite == null ? default : new(new((new Vector2(0.5f) - Sprite.Pivot) * Size, 0), new(Size / 2, 0));

    protected override void Draw(Painter painter, in Lens lens)
    {
        var own = lens.For(Node);
        if (Sprite == null || Sprite.Texture == null || !own.Sees(Vector3.Zero)) return;
        if (FacesCamera)
        {
            var scale = Matrix4x4.CreateScale(own.View.X.Length(), own.View.Y.Length(), 1);
            own = own with { View = scale * Matrix4x4.CreateTranslation(own.View.Translation) };
        }

        float depth = own.Depth(Vector3.Zero);
        float lean = Math.Abs(own.View.M13 * Size.X) + Math.Abs(own.View.M23 * Size.Y);
        int cells = own.Focal > 0 && lean > depth / 50 ? CellsWhenLeaning : 1;
        var color = own.Focal == 0 ? Tint : Fog.Over(Tint, depth, Node);
        var source = Sprite.Source;
        int halvings = Texture.HalvingsFor(source.Width, Size.X * own.Scale(Vector3.Zero) / painter.Pixel);
        int first = painter.Start((cells + 1) * (cells + 1), 2 * cells * cells, Sprite.Texture, halvings);
        for (int i = 0; i < (cells + 1) * (cells + 1); i++)
        {
            var uv = new Vector2(i % (cells + 1), i / (cells + 1)) / cells;
            painter.Vertex(own.Project(new((uv - Sprite.Pivot) * Size, 0)), color,
                new(source.Left + uv.X * source.Width, source.Bottom - uv.Y * source.Height));
        }
        painter.Lace(first, cells + 1, cells + 1);
    }
}
