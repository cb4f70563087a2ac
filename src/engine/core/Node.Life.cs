namespace Kite;

public sealed partial class Node
{
    // Hooks may show and hide other trees, so this serves as a stack: each caller works on its own stretch at the end.
    static readonly List<Component> Affected = [];

    bool active = true;

    /// <summary>The node's own flag. The hooks that a change brings run before the setter returns.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || IsDestroyed) return;
            active = value;
            NoteStructure(Parent);
            UpdateActivity();
        }
    }

    /// <summary>Whether this node and all above it are active.</summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Set while the template or scene that made this node is still being built.</summary>
    internal bool IsUnderConstruction { get; set; }

    /// <summary>Set from the call of <see cref="Destroy()"/> on; on nodes below, once the hooks are about to run.</summary>
    internal bool IsDoomed { get; private set; }

    /// <summary>Leaves the parent at once; the hooks run, and the node is gone, before this frame is drawn.</summary>
    public void Destroy()
    {
        if (IsDoomed) return;
        Detach();
        Graveyard.Add(this);
    }

    /// <summary>Destroys the node after some seconds of game time.</summary>
    public void Destroy(float delay) => Calls.After(delay, Destroy);

    public void DestroyNow()
    {
        if (IsDestroyed) return;
        Detach();
        Doom();
        int first = Affected.Count;
        Collect(hiddenToo: true);
        UpdateFlags(parentActive: false);

        int end = Affected.Count;
        for (int i = first; i < end; i++) Affected[i].Refresh();
        for (int i = first; i < end; i++) Affected[i].RunDestroyHook();
        Affected.RemoveRange(first, end - first);
        MarkDestroyed();
    }

    public void DestroyChildren()
    {
        foreach (var child in Children) child.Destroy();
    }

    /// <summary>Adds the components of the active part of this tree to the list, parents first.</summary>
    internal void CollectActive(List<Component> into)
    {
        if (!ActiveInHierarchy) return;
        into.AddRange(components);
        for (int i = 0; i < ChildCount; i++) Child(i).CollectActive(into);
    }

    /// <summary>All wake before the first is enabled, so an enable hook can count on its neighbours.</summary>
    internal static void WakeAndEnable(List<Component> list, int first)
    {
        int end = list.Count;
        for (int i = first; i < end; i++) list[i].Wake();
        for (int i = first; i < end; i++) list[i].Refresh();
        list.RemoveRange(first, end - first);
    }

    // The parent is remembered, so that disable and destroy hooks can still look upwards.
    void Detach()
    {
        if (IsDoomed) return;
        IsDoomed = true;
        Siblings.Remove(this);
        NoteStructure(Parent);
    }

    // No hook can move a part of the tree elsewhere: its components end with all others.
    void Doom()
    {
        IsDoomed = true;
        for (int i = 0; i < ChildCount; i++) Child(i).Doom();
    }

    void UpdateActivity()
    {
        bool parentActive = Parent?.ActiveInHierarchy ?? true;
        bool shown = active && parentActive;
        if (shown == ActiveInHierarchy || (shown && IsDoomed)) return;

        int first = Affected.Count;
        Collect(hiddenToo: false);
        UpdateFlags(parentActive);
        WakeAndEnable(Affected, first);
    }

    void Collect(bool hiddenToo)
    {
        Affected.AddRange(components);
        for (int i = 0; i < ChildCount; i++)
            if (hiddenToo || Child(i).active) Child(i).Collect(hiddenToo);
    }

    void UpdateFlags(bool parentActive)
    {
        ActiveInHierarchy = active && parentActive;
        for (int i = 0; i < ChildCount; i++) Child(i).UpdateFlags(ActiveInHierarchy);
    }

    void MarkDestroyed()
    {
        IsDoomed = IsDestroyed = true;
        foreach (var component in components) component.MarkDestroyed();
        for (int i = 0; i < ChildCount; i++) Child(i).MarkDestroyed();
    }
}
