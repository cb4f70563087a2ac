namespace Quillon;

/// <summary>The slots of one strip, one for each beat.</summary>
public sealed class StripInfo
{
    public Vector3[] tilePositions = [];
}

/// <summary>The geometry of the track: parallel strips, centred on the track object, with a slot for every beat.</summary>
public sealed class MusicGrid
{
    /// <summary>Where a beat outside the grid lies.</summary>
    public static readonly Vector3 OffPosition = new(-1000, -1000, 1000);

    public StripInfo[] strips = [];
    public float tileSizeX;

    /// <summary>The width of all strips together.</summary>
    public float totalLength = 1;

    /// <summary>How far the middle of an outer strip lies from the middle of the track.</summary>
    public float OuterStripX => (totalLength - tileSizeX) / 2;

    public void Generate(Node parent, int stripCount, Vector3 tileSize, int maxTiles)
    {
        tileSizeX = tileSize.X;
        totalLength = stripCount * tileSize.X;
        if (strips.Length != stripCount) strips = [.. Enumerable.Range(0, stripCount).Select(_ => new StripInfo())];
        for (int strip = 0; strip < stripCount; strip++)
        {
            var start = parent.Position + parent.Right * (tileSizeX * strip - OuterStripX);
            var step = parent.Forward * tileSize.Z;
            ref var slots = ref strips[strip].tilePositions;
            Array.Resize(ref slots, maxTiles);
            for (int slot = 0; slot < maxTiles; slot++) slots[slot] = start + step * slot;
        }
    }

    /// <summary>The place of a tile; an offset of 1 shifts it by half the track, but never beyond an outer strip.</summary>
    public Vector3 GetPosition(float beatNo, int strip, float offset, bool applyOffset)
    {
        int next = (int)MathF.Ceiling(beatNo);
        var position = OffPosition;
        if (beatNo > 0 && strip < strips.Length && strips[strip].tilePositions is var slots && next < slots.Length)
            position = slots[next - 1] with { Z = float.Lerp(slots[next - 1].Z, slots[next].Z, beatNo - (next - 1)) };

        if (applyOffset) offset *= Constants.tileOffsetMultiplier;
        return position with { X = Math.Clamp(position.X + totalLength / 2 * offset, -OuterStripX, OuterStripX) };
    }
}
