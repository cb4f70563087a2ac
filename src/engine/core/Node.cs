using System.Collections.Immutable;

namespace Kite;

/// <summary>A named place in a scene, with ordered children and the components that make it something.</summary>
public sealed partial class Node : EngineObject
{
    internal static readonly NodeList Roots = new();

    NodeList? children;
    bool kept;

    public Node(string name = "Node", Node? parent = null)
    {
        Name = name;
        Parent = parent.OrNull();
        Layer = Parent?.Layer ?? Layers.Default;
        ActiveInHierarchy = Parent?.ActiveInHierarchy ?? true;
        Siblings.Add(this);
        Construction.Note(this);
        NoteStructure(Parent);
    }

    /// <summary>Raised with a node whose children, components or activity changed; null stands for the list of roots.</summary>
    internal static event Action<Node?>? StructureChanged;

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>A number from <see cref="Layers"/>. A new node starts on its parent's layer.</summary>
    public int Layer { get; set; }

    public Node? Parent { get; private set; }

    public Node Root => Parent?.Root ?? this;

    /// <summary>The children of this moment: the tree may be changed while they are walked.</summary>
    public ImmutableArray<Node> Children => children?.Snapshot ?? [];

    public int ChildCount => children?.Count ?? 0;

    /// <summary>The place among the parent's children; later ones are drawn on top.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            if (Siblings.Move(this, value)) NoteStructure(Parent);
        }
    }

    /// <summary>The names from the root down, for messages.</summary>
    public string Path => $"{Parent?.Path}/{Name}";

    internal bool OutlivesScene => kept;

    NodeList Siblings => Parent is null ? Roots : Parent.children ??= new NodeList();

    public Node Child(int index) => (children ?? throw new ArgumentOutOfRangeException(nameof(index)))[index];

    public Node AddChild(string name) => new(name, this);

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    public void MoveToBack() => SiblingIndex = 0;

    /// <summary>
    /// Makes this the last child of another node, or a root. It keeps its local values unless it is to keep its place.
    /// </summary>
    public void SetParent(Node? parent, bool keepPlace = false)
    {
        parent = parent.OrNull();
        if (IsDoomed || ReferenceEquals(parent, Parent)) return;
        if (parent is not null && parent.IsWithin(this)) throw new ArgumentException($"{Path} cannot be put below itself.");

        var place = keepPlace ? CapturePlace() : default;
        Siblings.Remove(this);
        NoteStructure(Parent);
        kept = parent is null && Root.kept;
        Parent = parent;
        Siblings.Add(this);
        NoteStructure(Parent);

        InvalidateWorld();
        rect?.Arrange();
        if (keepPlace) RestorePlace(place);
        UpdateActivity();
    }

    /// <summary>Whether this is the given node or lies below it.</summary>
    public bool IsWithin(Node ancestor) => ReferenceEquals(this, ancestor) || (Parent?.IsWithin(ancestor) ?? false);

    /// <summary>Lets the whole tree that this node belongs to survive scene loads.</summary>
    public void KeepAcrossScenes() => Root.kept = true;

    /// <summary>
    /// A deep copy named "…(Clone)", awake when the call returns. See <see cref="Copier"/> for what comes along.
    /// </summary>
    public Node Copy(Node? parent = null) => Construction.Run(() => new Copier().CopyTree(this, parent));

    public override string ToString() => Path;

    internal static void NoteStructure(Node? node) => StructureChanged?.Invoke(node);
}
