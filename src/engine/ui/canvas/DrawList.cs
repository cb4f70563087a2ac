using System.Runtime.InteropServices;

namespace Kite;

/// <summary>All that the canvases show, flattened into drawing order. Drawing and hit testing read the same list.</summary>
internal sealed class DrawList
{
    public const int NoClip = -1;

    /// <summary>A smaller box hides next to nothing, and is not worth the comparisons.</summary>
    const float LeastCover = 300 * 300;

    /// <summary>
    /// One element (or a thing of the world standing in a canvas); the matrix leads to the screen. <c>Aside</c> is how far a
    /// <see cref="SlidingPage"/> has moved it.
    /// </summary>
    public record struct Item(
        Component Thing, Matrix3x2 Matrix, float Aside, Rect Box, float Alpha, int Clip, bool TakesPointer)
    {
        /// <summary>Known after <see cref="FindSeen"/>.</summary>
        public bool IsSeen;
    }

    /// <summary>A mask in force; <c>Visible</c> is what it and the masks around it leave of the window.</summary>
    public readonly record struct Clip(int Outer, Matrix3x2 Matrix, Rect Box, float Radius, Rect Visible);

    /// <summary>The items of one sorted canvas, which are a run of <see cref="Items"/>.</summary>
    public readonly record struct Sheet(Canvas Root, int Order, int First, int Count)
    {
        public Camera? Camera => Root.Camera.OrNull();
    }

    readonly record struct Inherited(
        Matrix3x2 Matrix, float Alpha, int Clip, bool GroupsBlock, bool CanvasTakes, float Aside = 0);

    readonly List<Item> items = [];
    readonly List<Clip> clips = [];
    readonly List<Sheet> sheets = [];
    readonly Queue<(Canvas Canvas, Inherited From)> raised = [];
    readonly List<Rect> covers = [];
    Sheet? coversAll;

    /// <summary>The picture, and what a wider window shows beside it.</summary>
    Rect window;

    /// <summary>What is to be drawn: all of the window, until somebody wants less after <see cref="Gather"/>.</summary>
    public Rect Part { get; set; }

    public ReadOnlySpan<Item> Items => CollectionsMarshal.AsSpan(items);
    public ReadOnlySpan<Clip> Clips => CollectionsMarshal.AsSpan(clips);

    /// <summary>Back to front.</summary>
    public ReadOnlySpan<Sheet> Sheets => CollectionsMarshal.AsSpan(sheets);

    public void Gather()
    {
        items.Clear();
        clips.Clear();
        sheets.Clear();
        Part = window = Rect.Between(new(Renderer.Left, 0), new(Renderer.Right, Screen.Height));
        foreach (var root in Canvas.Live)
        {
            if (!root.IsRoot || root.Camera.OrNull() is { ActiveAndEnabled: false }) continue;
            raised.Enqueue((root, new Inherited(CanvasSpace.ScreenMatrix(root.Node), 1, NoClip, true, true)));
            while (raised.TryDequeue(out var next))
            {
                int first = items.Count;
                Visit(next.Canvas.Node, next.From, next.Canvas);
                AddInOrder(new Sheet(root, next.Canvas.Order, first, items.Count - first));
            }
        }
    }

    /// <summary>Finds the items that show, which leaves out what lies wholly behind opaque boxes.</summary>
    public void FindSeen()
    {
        covers.Clear();
        coversAll = null;
        var all = CollectionsMarshal.AsSpan(items);
        foreach (ref var item in all) item.IsSeen = false;
        for (int s = sheets.Count - 1; s >= 0 && coversAll is null; s--)
        {
            var run = all.Slice(sheets[s].First, sheets[s].Count);
            for (int i = run.Length - 1; i >= 0 && coversAll is null; i--)
            {
                ref var item = ref run[i];
                item.IsSeen = item.Alpha > 0 && (item.Thing is not Element element || Shows(element, item));
                if (!item.IsSeen || OpacityOf(item) < 1 || CoverOf(item) is not { } cover) continue;
                covers.Add(cover);
                if (Holds(cover, Part)) coversAll = sheets[s];
            }
        }
    }

    /// <summary>Whether the sheets cover all that the camera itself has drawn by then.</summary>
    public bool Hides(Camera camera) =>
        coversAll is { } sheet && (sheet.Camera is not { } other || ReferenceEquals(other, camera) || other.Depth > camera.Depth);

    /// <summary>Adds the elements that catch the pointer at a screen point, front first.</summary>
    public void Hit(Vector2 point, List<Element> hits)
    {
        for (int s = sheets.Count - 1; s >= 0; s--)
        {
            var run = Items.Slice(sheets[s].First, sheets[s].Count);
            for (int i = run.Length - 1; i >= 0; i--)
            {
                ref readonly var item = ref run[i];
                if (item.TakesPointer && item.Thing is Element { CatchesPointer: true } element
                    && VisibleIn(item.Clip).Contains(point) && Covers(item, point))
                    hits.Add(element);
            }
        }
    }

    public Rect VisibleIn(int clip) => clip == NoClip ? window : clips[clip].Visible;

    bool Shows(Element element, in Item item)
    {
        if (element.IsBlank) return false;
        Rect reach = item.Box.Grown(element.Reach).Through(item.Matrix), visible = Common(VisibleIn(item.Clip), Part);
        if (!reach.Overlaps(visible)) return false;
        var seen = Common(reach, visible);
        foreach (var cover in covers)
            if (Holds(cover, seen)) return false;
        return true;
    }

    static float OpacityOf(in Item item) => item.Thing is Element element ? item.Alpha * element.Opacity : 0;

    /// <summary>What the item covers completely, were it not faded.</summary>
    Rect? CoverOf(in Item item)
    {
        if (item.Clip != NoClip || item.Matrix is not { M12: 0, M21: 0 }) return null;
        if (item.Thing is not Element { OpaqueArea: { } area } element) return null;
        var cover = (element.FillsWindow ? Widened(area, item.Matrix, item.Aside) : area).Through(item.Matrix);
        return cover.Width * cover.Height >= LeastCover ? cover : null;
    }

    // A canvas is scaled to the screen, which rounds its edges by far less than a pixel.
    static bool Holds(Rect outer, Rect inner)
    {
        outer = outer.Grown(0.01f);
        return outer.Contains(inner.Min) && outer.Contains(inner.Max);
    }

    static bool Covers(in Item item, Vector2 point) =>
        Matrix3x2.Invert(item.Matrix, out var inverse) && item.Box.Contains(Vector2.Transform(point, inverse));

    /// <summary>What reaches from side to side of the picture goes on to the sides of the window.</summary>
    Rect Widened(Rect box, in Matrix3x2 matrix, float aside)
    {
        if (window.Width <= Screen.Width || box.Through(matrix).Width < Screen.Width - 1 || matrix.M11 <= 0) return box;
        return Rect.Between(box.Min with { X = (window.Left + aside - matrix.M31) / matrix.M11 },
            box.Max with { X = (window.Right + aside - matrix.M31) / matrix.M11 });
    }

    static Rect Common(Rect a, Rect b) => Rect.Between(Vector2.Max(a.Min, b.Min), Vector2.Min(a.Max, b.Max));

    void AddInOrder(Sheet sheet)
    {
        static (float, int) Rank(Sheet sheet) => (sheet.Camera?.Depth ?? float.MaxValue, sheet.Order);

        int place = sheets.Count;
        while (place > 0 && Rank(sheets[place - 1]).CompareTo(Rank(sheet)) > 0) place--;
        sheets.Insert(place, sheet);
    }

    void Visit(Node node, Inherited state, Canvas? owner)
    {
        if (state.Matrix.GetDeterminant() == 0) return;

        var components = node.Components;
        var own = state;
        Mask? mask = null;
        foreach (var component in components)
        {
            switch (component)
            {
                case Element:
                    break;
                case Canvas { Enabled: false }:
                    return;
                case Canvas { OverridesOrder: true } canvas when !ReferenceEquals(canvas, owner):
                    raised.Enqueue((canvas, state with { Clip = NoClip }));
                    return;
                case Canvas canvas:
                    own = own with { CanvasTakes = canvas.TakesPointer };
                    break;
                case CanvasGroup { Enabled: true } group:
                    own = own with { Alpha = own.Alpha * group.Alpha, GroupsBlock = own.GroupsBlock && group.BlocksPointer };
                    break;
                case SlidingPage:
                    own = own with { Aside = own.Aside + node.Rect.AnchoredPosition.X * own.Matrix.M11 };
                    break;
                case Mask { Enabled: true } found:
                    mask = found;
                    break;
            }
        }

        foreach (var component in components)
        {
            if (component is Element { Enabled: true } or Drawable { Enabled: true })
            {
                var box = node.Rect.Bounds;
                if (component is Element { FillsWindow: true }) box = Widened(box, own.Matrix, own.Aside);
                items.Add(new Item(component, own.Matrix, own.Aside, box, own.Alpha, own.Clip, own.GroupsBlock && own.CanvasTakes));
            }
        }

        if (mask is not null)
        {
            var box = mask.FillsWindow ? Widened(node.Rect.Bounds, own.Matrix, own.Aside) : node.Rect.Bounds;
            var visible = Common(box.Through(own.Matrix), VisibleIn(own.Clip));
            if (visible.Width <= 0 || visible.Height <= 0) return;
            clips.Add(new Clip(own.Clip, own.Matrix, box, mask.Radius, visible));
            own = own with { Clip = clips.Count - 1 };
        }

        for (int i = 0; i < node.ChildCount; i++)
        {
            var child = node.Child(i);
            if (child.Active) Visit(child, own with { Matrix = CanvasSpace.FlatMatrix(child) * own.Matrix }, null);
        }
    }
}
