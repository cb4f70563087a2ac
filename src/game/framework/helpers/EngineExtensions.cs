using System.Diagnostics.CodeAnalysis;

namespace Lyr;

/// <summary>Small helpers for scene objects and texts.</summary>
public static partial class EngineExtensions
{
    /// <summary>The parent itself or the first node below it of exactly this name, depth first.</summary>
    public static Node? FindChildGameObject(this Node? parent, string childName, bool checkDisabled) =>
        parent.OrNull()?.Name == childName ? parent : parent.OrNull()?.Find(childName, hiddenToo: checkDisabled);

    /// <inheritdoc cref="FindChildGameObject"/>
    public static Node? FindChildTransform(this Node? parent, string childName, bool checkDisabled) =>
        parent.FindChildGameObject(childName, checkDisabled);

    /// <summary>Where effects that fly from an element begin.</summary>
    public static Vector3 GetUIWorldPosition(this Node node) => node.Position;

    /// <summary>Counts the children whose own flag is set, also below a hidden parent.</summary>
    public static int GetActiveChildCount(this Node parent) => parent.Children.Count(child => child.Active);

    public static List<Node> GetActiveChildGameObjects(this Node parent) => [.. parent.Children.Where(child => child.Active)];

    public static void SetAlpha(this Element element, float alpha) => element.Alpha = alpha;

    public static bool HasValue([NotNullWhen(true)] this string? text) => !string.IsNullOrEmpty(text);

    public static T GetOrAddComponent<T>(this Component neighbour) where T : Component, new() => neighbour.Node.GetOrAdd<T>();

    /// <summary>
    /// Gives the target the settings of the source; none, and no change, when the two are of different classes.
    /// </summary>
    public static T? GetCopyOf<T>(this Component target, T source) where T : Component
    {
        if (target.GetType() != source.GetType()) return null;
        Copier.CopySettings(source, target);
        return (T)target;
    }
}
