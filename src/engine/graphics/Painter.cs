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

    readonly Vector2[] places = new Vector2[MaxVertices];
    readonly Vector2[] texels = new Vector2[MaxVertices];
    readonly uint[] colors = new uint[MaxVertices];
    readonly ushort[] indices = new ushort[MaxIndices];
    readonly SKPaint paint = new();
    readonly Rasterizer rasterizer = new();

    SKCanvas canvas = null!;
    Texture? texture;
    Blend blend;
    bool isDirect, isShrunk;
    int vertexCount, indexCount;

    /// <summary>The size of one pixel of the device in our units: the width of a smoothed edge.</summary>
    public float Pixel { get; private set; } = 1;

    /// <summary>The canvas, for drawing on it directly; all that was gathered is on it by then.</summary>
    public SKCanvas Canvas
    {
        get
        {
            Flush();
            return canvas;
        }
    }

    /// <summary>How what follows is mixed with what lies behind. Every drawable starts with the normal way.</summary>
    public Blend Blend { get; set; }

    /// <summary>Starts on a canvas. Whoever calls this also calls <see cref="Flush"/> at the end.</summary>
    /// <param name="target">Where to draw.</param>
    /// <param name="isBare">No layer is open on it, so a surface in memory may be written to directly.</param>
    public void Begin(SKCanvas target, bool isBare = false)
    {
        isDirect = isBare && rasterizer.TryTarget(target);
        canvas = target;
        var matrix = target.TotalMatrix;
        Pixel = 1 / Math.Max(MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY), 1e-3f);
        Blend = Blend.Normal;
    }

    /// <summary>Makes room for a figure of so many vertices and triangles, and returns the number of its first vertex.</summary>
    public int Start(int vertices, int triangles, Texture? picture = null, bool shrunk = false)
    {
        bool isFull = vertexCount + vertices > MaxVertices || indexCount + 3 * triangles > MaxIndices;
        if (isFull || blend != Blend || !ReferenceEquals(texture, picture) || isShrunk != shrunk) Flush();
        (blend, texture, isShrunk) = (Blend, picture, shrunk);
        return vertexCount;
    }

    /// <summary>Adds a vertex; the texel counts pixels of the figure's picture from its top left.</summary>
    public void Vertex(Vector2 place, Color color, Vector2 texel = default)
    {
        places[vertexCount] = place;
        texels[vertexCount] = texel;
        colors[vertexCount++] = (uint)color.ToSkia();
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
            if (isDirect && !isShrunk) rasterizer.Draw(indices.AsSpan(0, indexCount), places, colors, texels, texture, blend);
            else HandToSkia();
        }
        vertexCount = indexCount = 0;
    }

    void HandToSkia()
    {
        paint.BlendMode = blend switch
        {
            Blend.Additive => SKBlendMode.Plus,
            Blend.Replace => SKBlendMode.Src,
            _ => SKBlendMode.SrcOver,
        };
        paint.Shader = isShrunk ? texture?.ShrunkShader : texture?.Shader;
        fixed (void* place = places, texel = texels, color = colors, index = indices)
        {
            nint mesh = MakeVertices(SKVertexMode.Triangles, vertexCount, place, texture is null ? null : texel, color,
                indexCount, index);
            DrawVertices(canvas.Handle, mesh, texture is null ? SKBlendMode.Dst : SKBlendMode.Modulate, paint.Handle);
            ReleaseVertices(mesh);
        }
    }

    // SkiaSharp's own wrappers want arrays of the exact length and make an object for every call.
    [DllImport("libSkiaSharp", EntryPoint = "sk_vertices_make_copy")]
    static extern nint MakeVertices(SKVertexMode mode, int count, void* places, void* texels, void* colors, int indexCount,
        void* indices);

    [DllImport("libSkiaSharp", EntryPoint = "sk_canvas_draw_vertices")]
    static extern void DrawVertices(nint canvas, nint vertices, SKBlendMode mode, nint paint);

    [DllImport("libSkiaSharp", EntryPoint = "sk_vertices_unref")]
    static extern void ReleaseVertices(nint vertices);
}
