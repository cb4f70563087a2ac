namespace Kite;

/// <summary>
/// A function that builds a tree of nodes. Nothing wakes while it runs: the tree is finished and placed,
/// then all of it wakes, parents first, before <see cref="Make(Node?)"/> returns.
/// </summary>
public sealed class Template(Func<Node> build)
{
    /// <summary>Builds a tree that is needed only once by the rules of a template, under its own name.</summary>
    public static T Build<T>(Func<T> build) => Construction.Run(build);

    /// <summary>A new tree, named like the template's root with "(Clone)".</summary>
    public Node Make(Node? parent = null) => Construction.Run(() =>
    {
        var node = build();
        node.Name += Copier.Suffix;
        node.SetParent(parent);
        return node;
    });

    /// <summary>A new tree that stands at a place in the world when it wakes.</summary>
    public Node Make(Node? parent, Vector3 position, Quaternion? rotation = null) => Construction.Run(() =>
    {
        var node = Make(parent);
        node.Position = position;
        if (rotation is { } turned) node.Rotation = turned;
        return node;
    });
}
