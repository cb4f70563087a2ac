namespace Kite;

public sealed partial class Node
{
    // Replaced, never changed: whoever walks it is safe from hooks that add or remove components.
    Component[] components = [];

    public ReadOnlySpan<Component> Components => components;

    /// <summary>Adds a component. On an active node outside a template it wakes before the call returns.</summary>
    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>Adds a component whose fields are already set, so that it sees them when it wakes.</summary>
    public T Add<T>(T component) where T : Component
    {
        component.AttachTo(this);
        components = [.. components, component];
        NoteStructure(this);
        component.Refresh();
        return component;
    }

    /// <summary>The first component of a class, base or interface on this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T match && !component.IsDestroyed) return match;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The nearest on this node or above it.</summary>
    public T? InParents<T>() where T : class => Get<T>() ?? Parent?.InParents<T>();

    /// <summary>The first on this node or below it, depth first in child order.</summary>
    public T? InChildren<T>(bool hiddenToo = true) where T : class
    {
        if (!hiddenToo && !ActiveInHierarchy) return null;
        var found = Get<T>();
        for (int i = 0; found is null && i < ChildCount; i++) found = Child(i).InChildren<T>(hiddenToo);
        return found;
    }

    /// <summary>All on this node and below it, depth first in child order.</summary>
    public List<T> AllInChildren<T>(bool hiddenToo = true) where T : class
    {
        List<T> found = [];
        Gather(found, hiddenToo);
        return found;
    }

    /// <summary>The first node of exactly this name, depth first, this one included.</summary>
    public Node? Find(string name, bool hiddenToo = true)
    {
        if (!hiddenToo && !ActiveInHierarchy) return null;
        var found = Name == name ? this : null;
        for (int i = 0; found is null && i < ChildCount; i++) found = Child(i).Find(name, hiddenToo);
        return found;
    }

    /// <summary>The node reached over the names of direct children: "Panel/Title".</summary>
    public Node? At(string path) =>
        path.Split('/').Aggregate((Node?)this, (node, name) => node?.Children.FirstOrDefault(child => child.Name == name));

    internal void Gather<T>(List<T> found, bool hiddenToo) where T : class
    {
        if (!hiddenToo && !ActiveInHierarchy) return;
        foreach (var component in components)
            if (component is T match) found.Add(match);
        for (int i = 0; i < ChildCount; i++) Child(i).Gather(found, hiddenToo);
    }

    internal void Forget(Component component)
    {
        components = Array.FindAll(components, other => !ReferenceEquals(other, component));
        NoteStructure(this);
    }
}
