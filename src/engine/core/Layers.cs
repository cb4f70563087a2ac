namespace Kite;

/// <summary>Up to 32 named layers, by which cameras and casts choose nodes. A name gets its number when first used.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int Interface = 5;

    /// <summary>The mask of every layer.</summary>
    public const int All = -1;

    static readonly List<string> Names = ["Default", "", "", "", "", "UI"];

    public static int Of(string name)
    {
        int layer = Names.IndexOf(name);
        if (layer >= 0) return layer;
        if (Names.Count == 32) throw new InvalidOperationException($"No layer is left for \"{name}\".");
        Names.Add(name);
        return Names.Count - 1;
    }

    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (string name in names) mask |= 1 << Of(name);
        return mask;
    }

    public static bool IsIn(int layer, int mask) => (mask & (1 << layer)) != 0;
}
