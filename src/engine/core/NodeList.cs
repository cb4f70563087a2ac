using System.Collections.Immutable;

namespace Kite;

/// <summary>Ordered nodes with a snapshot that is made anew only after a change, so walking them allocates nothing.</summary>
sealed class NodeList
{
    readonly List<Node> nodes = [];
    ImmutableArray<Node> snapshot;

    public ImmutableArray<Node> Snapshot => snapshot.IsDefault ? snapshot = [.. nodes] : snapshot;

    public int Count => nodes.Count;

    public Node this[int index] => nodes[index];

    public int IndexOf(Node node) => nodes.IndexOf(node);

    public void Add(Node node)
    {
        nodes.Add(node);
        snapshot = default;
    }

    public void Remove(Node node)
    {
        if (nodes.Remove(node)) snapshot = default;
    }

    /// <summary>Moves a node as near to the index as there is room; false when that changes nothing.</summary>
    public bool Move(Node node, int index)
    {
        int from = nodes.IndexOf(node);
        index = Math.Max(0, Math.Min(index, nodes.Count - 1));
        if (from < 0 || from == index) return false;
        nodes.RemoveAt(from);
        nodes.Insert(index, node);
        snapshot = default;
        return true;
    }
}
