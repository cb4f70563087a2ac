using System.Runtime.InteropServices;
using SkiaSharp;

namespace Kite;

/// <summary>
/// All that a painter was told to draw, word for word, and where. Two pictures with the same notes are the same picture, so
/// the second need not be drawn; if a few calls differ, only their places are. Notes are compared whole and not by a checksum,
/// which could take two pictures for one.
/// </summary>
internal sealed class Notes
{
    /// <summary>Where a call draws that limits, fades or wipes others.</summary>
    public static readonly SKRect Everywhere = new(-1e6f, -1e6f, 1e6f, 1e6f);

    const int Near = 60, MostBoxes = 4;

    /// <summary>Where the notes of one call stand, and the box it draws in.</summary>
    record struct Call(int Start, int End, SKRect Box);

    /// <summary>The notes of one picture.</summary>
    sealed class Page
    {
        public byte[] Written = new byte[1 << 18];
        public Call[] Calls = new Call[1024];
        public int Length, Count;

        public ReadOnlySpan<byte> this[int call] => Written.AsSpan(Calls[call].Start..Calls[call].End);
    }

    Page page = new(), before = new();

    /// <summary>Whether anything differs from the notes of the picture before.</summary>
    public bool AreNew => Changed.Count > 0;

    /// <summary>Outside of these few boxes, in pixels of the device, the picture is the same as before. None overlap.</summary>
    public List<SKRectI> Changed { get; } = [];

    /// <summary>Where the picture stands on the device. What moves outside of it changes nothing.</summary>
    public SKRectI Area { get; set; }

    public void Begin()
    {
        (page, before) = (before, page);
        (page.Length, page.Count) = (0, 0);
        Changed.Clear();
    }

    /// <summary>Compares them with those of the picture before.</summary>
    public void End()
    {
        int start = 0, end = page.Count, shift = before.Count - end;
        if (shift != 0)
        {
            // Something came or went: what stands before and after it is the same.
            while (start < Math.Min(end, before.Count) && page[start].SequenceEqual(before[start])) start++;
            while (end > start && end + shift > start && page[end - 1].SequenceEqual(before[end - 1 + shift])) end--;
            for (int i = start; i < end; i++) Spread(page.Calls[i].Box);
            for (int i = start; i < end + shift; i++) Spread(before.Calls[i].Box);
            return;
        }

        for (int i = 0; i < end; i++)
        {
            if (page[i].SequenceEqual(before[i])) continue;
            Spread(page.Calls[i].Box);
            Spread(before.Calls[i].Box);
        }
    }

    /// <summary>For what is drawn without a note: the picture counts as new.</summary>
    public void Distrust() => Spread(Everywhere);

    /// <summary>What is added until the next call belongs to something that draws within this box.</summary>
    public void Start(SKRect box)
    {
        if (page.Count == page.Calls.Length) Array.Resize(ref page.Calls, 2 * page.Count);
        page.Calls[page.Count++] = new(page.Length, page.Length, box);
    }

    /// <param name="value">It must have no unused bytes between its fields, since those hold anything: no tuple.</param>
    public void Add<T>(T value) where T : unmanaged => Add(new ReadOnlySpan<T>(in value));

    public void Add<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(values);
        if (page.Length + bytes.Length > page.Written.Length) Array.Resize(ref page.Written, 2 * (page.Length + bytes.Length));
        bytes.CopyTo(page.Written.AsSpan(page.Length));
        page.Length += bytes.Length;
        page.Calls[page.Count - 1].End = page.Length;
    }

    // Each box costs a walk through the whole scene, so near ones become one, and the nearest if there are too many.
    void Spread(SKRect more)
    {
        var box = SKRectI.Intersect(SKRectI.Ceiling(more, outwards: true), Area);
        if (box.IsEmpty) return;
        while (Nearest(box) is var (other, distance) && (distance < Near || Changed.Count == MostBoxes))
        {
            box.Union(other);
            Changed.Remove(other);
        }
        Changed.Add(box);
    }

    (SKRectI Box, int Distance)? Nearest(SKRectI box)
    {
        (SKRectI, int Distance)? nearest = null;
        foreach (var other in Changed)
        {
            int distance = Math.Max(Math.Max(other.Left - box.Right, box.Left - other.Right),
                Math.Max(other.Top - box.Bottom, box.Top - other.Bottom));
            if (!(distance >= nearest?.Distance)) nearest = (other, distance);
        }
        return nearest;
    }
}
