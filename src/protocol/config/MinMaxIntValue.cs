using System.Numerics;

/// <summary>A range of whole numbers.</summary>
public struct MinMaxIntValue(int min, int max)
{
    public int min = min;
    public int max = max;

    public readonly Vector2 ToVector2() => new(min, max);
}
