namespace Kite;

/// <summary>Places the shown children of its node, in their order.</summary>
public abstract class LayoutGroup : LayoutDriver, IMeasured
{
    readonly List<Node> members = [];

    public Insets Padding;

    /// <summary>Where the children gather when they do not fill the room.</summary>
    public Anchor Alignment = Anchor.Centre;

    public abstract float PreferredWidth { get; }

    public abstract float PreferredHeight(float width);

    private protected abstract int Settings { get; }

    /// <summary>How much of the spare room lies left of and above the children.</summary>
    private protected Vector2 Lead => new(Alignment.Fraction().X, 1 - Alignment.Fraction().Y);

    private protected List<Node> Members()
    {
        members.Clear();
        for (int i = 0; i < Node.ChildCount; i++)
        {
            var child = Node.Child(i);
            if (child.Active && Layout.HintOf(child) is not { Ignored: true }) members.Add(child);
        }
        return members;
    }

    /// <summary>Sets a child's rectangle, measured to the right and down from the corner of the padding.</summary>
    private protected void Put(Node child, Vector2 corner, Vector2 size) =>
        child.PutAt(corner + new Vector2(Padding.Left, Padding.Top), size);

    private protected override int Fingerprint()
    {
        int hash = HashCode.Combine(Settings, Padding, Alignment, Node.Rect.Size);
        foreach (var child in Members())
            hash = HashCode.Combine(hash, child, child.Rect.Size, Layout.HintOf(child)?.Fingerprint);
        return hash;
    }
}
