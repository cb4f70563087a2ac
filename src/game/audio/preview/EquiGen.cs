using Lyr;

namespace Quillon;

/// <summary>Builds the bars of an equaliser as one mesh.</summary>
public static class EquiGen
{
    /// <summary>One bar for each height, centred on the line through the origin. Bars without a height are left out.</summary>
    public static Mesh CreateEquiBeats(int bars, float spacing, Vector3 origin, float[] heights)
    {
        if (bars < 1 || bars != heights.Length) Log.Error("Invalid operation!");
        bars = Math.Clamp(bars, 0, heights.Length);
        var corners = new List<Vector3>();
        var triangles = new List<int>();
        var texture = new List<Vector2>();
        for (int i = 0; i < bars; i++)
        {
            float x = origin.X + i * spacing, half = heights[i] / 2;
            foreach (float y in new[] { origin.Y - half, origin.Y + half })
                corners.AddRange([new(x, y, origin.Z), new(x + Constants.equiWidth, y, origin.Z)]);
            triangles.AddRange([4 * i, 4 * i + 2, 4 * i + 1, 4 * i + 2, 4 * i + 3, 4 * i + 1]);
            texture.AddRange([new(0, 0), new(-1, 0), new(0, -1), new(-1, -1)]);
        }
        return new Mesh([.. corners], [.. triangles], [.. texture], [.. corners.Select(_ => Vector3.UnitZ)]);
    }
}
