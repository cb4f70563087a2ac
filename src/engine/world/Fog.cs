namespace Kite;

/// <summary>Haze that things sink into between two distances from the camera.</summary>
public static class Fog
{
    /// <summary>The layer whose objects fog leaves alone.</summary>
    public const string ClearLayer = "NoFog";

    public static bool IsOn { get; set; }

    public static Color Color { get; set; } = new(0.5f, 0.5f, 0.5f);

    public static float Start { get; set; } = 5;

    public static float End { get; set; } = 15;

    /// <summary>What is left of an object's colour at a depth.</summary>
    public static Color Over(Color color, float depth, Node node) => !IsOn || node.Layer == Layers.Of(ClearLayer)
        ? color : Color.Lerp(color, Color.WithAlpha(color.A), (depth - Start) / Math.Max(End - Start, 1e-3f));
}
