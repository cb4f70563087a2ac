namespace Quillon.UI.Kit;

/// <summary>Buttons of which one is chosen. Each has a look for being chosen and one for not being so.</summary>
public sealed class TabStrip : Component
{
    public List<Tab> Tabs = [];

    public sealed record Tab(Button Button, Node ChosenLook, Node PlainLook);

    /// <summary>Raised when the player chooses another tab.</summary>
    public event Action<int>? Chosen;

    [Copied]
    public int Current { get; private set; }

    /// <summary>Marks a tab without raising <see cref="Chosen"/>.</summary>
    public void Show(int index)
    {
        Current = index;
        foreach (var (i, tab) in Tabs.Index()) (tab.ChosenLook.Active, tab.PlainLook.Active) = (i == index, i != index);

        // In a strip that is too long for its place, this has every tab in view when it is chosen.
        if (Tabs.Count > 1 && Node.Get<SideScroll>() is { ActiveAndEnabled: true } view)
            view.ScrollTo(new Vector2((float)index / (Tabs.Count - 1), 1), 0.25f);
    }

    internal Button Add(Node node, Node chosenLook, Node plainLook)
    {
        int index = Tabs.Count;
        var button = node.Pressable();
        button.OnClick.AddFixed(() => Choose(index));
        Tabs.Add(new Tab(button, chosenLook, plainLook));
        Show(Current);
        return button;
    }

    void Choose(int index)
    {
        if (index == Current) return;
        Show(index);
        Chosen?.Invoke(index);
    }
}
