using System.Runtime.InteropServices;
using SkiaSharp;

namespace Kite;

public enum Blend
{
    Normal,

    /// <summary>Adds light to what lies behind.</summary>
    Additive,

    /// <summary>Ignores what lies behind: the cheapest way to cover much of the picture.</summary>
    Replace,
}

/// <summary>
/// Gathers coloured triangles and hands them to Skia in few calls, without allocating. Places are pixels of the picture with
/// y down. Triangles are what even a software OpenGL draws fast; paths, blurs and gradient shaders are not.
/// </summary>
public sealed unsafe partial class Painter
{
    const int MaxVertices = 16384;
    const int MaxIndices = 4 * MaxVertices;

    static readonly SKCanvas Nowhere = new SKNoDrawCanvas(Screen.Width, Screen.Height);

    // In pixels of the device, so that figures of different places go together.
    readonly Vector2[] places = new Vector2[MaxVertices];
    readonly Vector2[] texels = new Vector2[MaxVertices];
    readonly uint[] colors = new uint[MaxVertices];
    readonly ushort[] indices = new ushort[MaxIndices];

    /// <summary>How far the vertices and indices of each thing go that was gathered, but for the last.</summary>
    readonly List<(int Vertices, int Indices)> things = [];

    readonly SKPaint paint = new();
    readonly Rasterizer rasterizer = new();

    SKCanvas? canvas;
    Notes? notes;
    Matrix3x2 matrix;
    Texture? texture;
    Blend blend;
    bool isInMemory;
    int halvings;
    int vertexCount, indexCount;

    /// <summary>The size of one pixel of the device in our units: the width of a smoothed edge.</summary>
    public float Pixel { get; private set; } = 1;

    /// <summary>From the units in which places are given to pixels of the device.</summary>
    public Matrix3x2 Matrix
    {
        get => matrix;
        set
        {
            matrix = value;
            Pixel = 1 / Math.Max(value.X.Length(), 1e-3f);
        }
    }

    /// <summary>
    /// The canvas, for drawing on it directly; all that was gathered is on it by then. What is drawn so leaves no notes:
    /// a picture with it is drawn anew in every frame, even if it stands still.
    /// </summary>
    public SKCanvas Canvas
    {
        get
        {
            Flush();
            notes?.Distrust();
            var target = canvas ?? Nowhere;
            target.SetMatrix(ForSkia(matrix));
            return target;
        }
    }

    /// <summary>How what follows is mixed with what lies behind. An element starts with the normal way, a drawable with its own.</summary>
    public Blend Blend { get; set; }

    /// <summary>
    /// Fades each figure of triangles that follows, until the element is done; texts have their own colour. Where figures overlap,
    /// they shine through each other a little: a layer that fades as one would take 12 MB for a window.
    /// </summary>
    public float Opacity { get; set; } = 1;

    /// <summary>Starts on a canvas. Whoever calls this also calls <see cref="Flush"/> at the end.</summary>
    public void Begin(SKCanvas target)
    {
        var start = target.TotalMatrix;
        Begin(target, new(start.ScaleX, start.SkewY, start.SkewX, start.ScaleY, start.TransX, start.TransY), null);
    }

    /// <summary>Starts a picture of which notes are taken; without a canvas nothing is drawn.</summary>
    internal void Begin(SKCanvas? target, Matrix3x2 start, Notes? takingNotes)
    {
        (canvas, notes, Matrix, Blend, Depth) = (target, takingNotes, start, Blend.Normal, 0);
        isInMemory = target is { Context: null };
    }

    /// <summary>
    /// Starts another thing. Its triangles may go to Skia together with those of others, but it has notes of its own: else all of
    /// them would be drawn anew when one moves.
    /// </summary>
    internal void StartThing(Blend start = Blend.Normal)
    {
        Blend = start;
        if (notes is not null && vertexCount > 0) things.Add((vertexCount, indexCount));
    }

    /// <summary>Makes room for a figure of so many vertices and triangles, and returns the number of its first vertex.</summary>
    /// <param name="halved">How often the picture is halved before it is drawn; texels are still counted in the whole one.</param>
    public int Start(int vertices, int triangles, Texture? picture = null, int halved = 0)
    {
        bool isFull = vertexCount + vertices > MaxVertices || indexCount + 3 * triangles > MaxIndices;
        if (isFull || blend != Blend || !ReferenceEquals(texture, picture) || halvings != halved) Flush();
        (blend, texture, halvings) = (Blend, picture, halved);
        return vertexCount;
    }

    /// <summary>Adds a vertex; the texel counts pixels of the figure's picture from its top left.</summary>
    public void Vertex(Vector2 place, Color color, Vector2 texel = default)
    {
        places[vertexCount] = place.X * matrix.X + place.Y * matrix.Y + matrix.Z;
        texels[vertexCount] = texel;
        colors[vertexCount++] = (uint)(color with { A = color.A * Opacity }).ToSkia();
    }

    public void Triangle(int a, int b, int c)
    {
        indices[indexCount++] = (ushort)a;
        indices[indexCount++] = (ushort)b;
        indices[indexCount++] = (ushort)c;
    }

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    public void Flush()
    {
        if (indexCount > 0)
        {
            if (isInMemory && halvings == 0 && rasterizer.TryTarget(canvas!))
                rasterizer.Draw(indices.AsSpan(0, indexCount), places, colors, texels, texture, blend);
            else if (canvas is not null)
                HandToSkia(canvas);
            // After drawing, since it numbers the indices anew.
            if (notes is not null) TakeNotes(notes);
        }
        vertexCount = indexCount = 0;
        things.Clear();
    }

    void TakeNotes(Notes notes)
    {
        things.Add((vertexCount, indexCount));
        var start = (Vertices: 0, Indices: 0);
        foreach (var end in things)
        {
            if (end.Indices > start.Indices) TakeNotes(notes, start.Vertices..end.Vertices, start.Indices..end.Indices);
            start = end;
        }
    }

    void TakeNotes(Notes notes, Range vertices, Range triangles)
    {
        var corners = places.AsSpan(vertices);
        Vector2 least = corners[0], most = corners[0];
        foreach (var place in corners) (least, most) = (Vector2.Min(least, place), Vector2.Max(most, place));
        notes.Start(new(least.X, least.Y, most.X, most.Y));

        // A texture that changes gets another image.
        notes.Add(new Call(Kind.Triangles, Picture: texture?.Halved(halvings).UniqueId ?? 0));
        notes.Add((int)blend);
        notes.Add<Vector2>(corners);
        notes.Add<uint>(colors.AsSpan(vertices));
        if (texture is not null) notes.Add<Vector2>(texels.AsSpan(vertices));
        // Counted from its own first vertex, or the thing would seem new whenever one before it has more of them.
        var own = indices.AsSpan(triangles);
        foreach (ref ushort index in own) index -= (ushort)vertices.Start.Value;
        notes.Add<ushort>(own);
    }

    void HandToSkia(SKCanvas target)
    {
        paint.BlendMode = blend switch
        {
            Blend.Additive => SKBlendMode.Plus,
            Blend.Replace => SKBlendMode.Src,
            _ => SKBlendMode.SrcOver,
        };
        paint.Shader = texture?.ShaderOf(halvings);
        target.ResetMatrix();
        fixed (void* place = places, texel = texels, color = colors, index = indices)
        {
            nint mesh = MakeVertices(SKVertexMode.Triangles, vertexCount, place, texture is null ? null : texel, color,
                indexCount, index);
            DrawVertices(target.Handle, mesh, texture is null ? SKBlendMode.Dst : SKBlendMode.Modulate, paint.Handle);
            ReleaseVertices(mesh);
        }
    }

    static SKMatrix ForSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    // SkiaSharp's own wrappers want arrays of the exact length and make an object for every call.
    [DllImport("libSkiaSharp", EntryPoint = "sk_vertices_make_copy")]
    static extern nint MakeVertices(SKVertexMode mode, int count, void* places, void* texels, void* colors, int indexCount,
        void* indices);

    [DllImport("libSkiaSharp", EntryPoint = "sk_canvas_draw_vertices")]
    static extern void DrawVertices(nint canvas, nint vertices, SKBlendMode mode, nint paint);

    [DllImport("libSkiaSharp", EntryPoint = "sk_vertices_unref")]
    static extern void ReleaseVertices(nint vertices);
}
