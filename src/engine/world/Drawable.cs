namespace Kite;

/// <summary>
/// Something that cameras see. There is no depth buffer: things are drawn by their order, and within it from far to near.
/// </summary>
public abstract class Drawable : Component
{
    static readonly List<Drawable> Shown = [];
    static readonly List<(int Order, float Nearness, long Serial, Drawable Drawable)> Queue = [];
    static long lastSerial;

    public Color Color = Color.White;

    public int SortingOrder;

    public Blend Blend;

    /// <summary>Changing its values changes every drawable that holds it.</summary>
    public Material? SharedMaterial;

    Material? ownMaterial;
    long serial;
    int slot;
    bool hasFailed;

    /// <summary>A material for this drawable alone, copied from the shared one when first asked for.</summary>
    public Material Material
    {
        get
        {
            if (ownMaterial is null || !ReferenceEquals(ownMaterial, SharedMaterial))
                SharedMaterial = ownMaterial = SharedMaterial?.Clone() ?? new Material();
            return ownMaterial;
        }
    }

    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>The box around it in the world.</summary>
    public Bounds Bounds => LocalBounds.Transformed(Node.LocalToWorld);

    protected virtual Bounds LocalBounds => default;

    /// <summary>Its own colour times that of its material.</summary>
    protected Color Tint => SharedMaterial is { } material ? Color * material.Color : Color;

    /// <summary>Draws it by itself and without perspective, as a canvas does with what stands in it.</summary>
    /// <param name="painter">It draws.</param>
    /// <param name="worldToCanvas">From the world to the painter's present units, but with y up.</param>
    internal void DrawOnto(Painter painter, Matrix4x4 worldToCanvas) =>
        DrawGuarded(painter, new Lens(worldToCanvas, 0, Vector2.Zero));

    /// <summary>
    /// Draws it. The lens takes points of the world; <see cref="Lens.For"/> gives one for the object's own space.
    /// </summary>
    protected abstract void Draw(Painter painter, in Lens lens);

    protected override void OnEnabled()
    {
        (slot, serial) = (Shown.Count, ++lastSerial);
        Shown.Add(this);
    }

    protected override void OnDisabled()
    {
        var last = Shown[slot] = Shown[^1];
        last.slot = slot;
        Shown.RemoveAt(Shown.Count - 1);
    }

    internal static void DrawAll(Painter painter, Camera camera)
    {
        var lens = camera.Lens;
        foreach (var drawable in Shown)
        {
            // What stands in a canvas is drawn by it, sorted and clipped with its elements.
            if (Layers.IsIn(drawable.Node.Layer, camera.LayerMask) && drawable.Node.InParents<Canvas>() is null)
                Queue.Add((drawable.SortingOrder, -lens.Depth(drawable.Node.Position), drawable.serial, drawable));
        }
        Queue.Sort(static (a, b) => (a.Order, a.Nearness, a.Serial).CompareTo((b.Order, b.Nearness, b.Serial)));

        foreach (var entry in Queue)
            entry.Drawable.DrawGuarded(painter, lens);
        Queue.Clear();
    }

    void DrawGuarded(Painter painter, in Lens lens)
    {
        try
        {
            painter.StartThing(Blend);
            Draw(painter, lens);
        }
        catch (Exception error)
        {
            // It would fail again sixty times a second.
            if (!hasFailed) Journal.Error($"Drawing {this}", error);
            hasFailed = true;
        }
    }
}
