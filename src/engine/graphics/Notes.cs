using System.Runtime.InteropServices;

namespace Kite;

/// <summary>
/// All that a painter was told to draw, word for word. Two pictures with the same notes are the same picture, so the second
/// need not be drawn. They are compared whole and not by a checksum, which could take two pictures for one.
/// </summary>
internal sealed class Notes
{
    byte[] written = new byte[1 << 18];
    int length, lastLength;

    /// <summary>Whether anything differs from the notes of the picture before.</summary>
    public bool AreNew { get; private set; }

    public void Begin() => (length, AreNew) = (0, false);

    public void End()
    {
        AreNew |= length != lastLength;
        lastLength = length;
    }

    /// <summary>For what is drawn without a note: the picture counts as new.</summary>
    public void Distrust() => AreNew = true;

    /// <param name="value">It must have no unused bytes between its fields, since those hold anything: no tuple.</param>
    public void Add<T>(T value) where T : unmanaged => Add(new ReadOnlySpan<T>(in value));

    public void Add<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(values);
        if (length + bytes.Length > written.Length) Array.Resize(ref written, 2 * (length + bytes.Length));
        var before = written.AsSpan(length, bytes.Length);
        length += bytes.Length;
        if (!AreNew && before.SequenceEqual(bytes)) return;
        AreNew = true;
        bytes.CopyTo(before);
    }
}
