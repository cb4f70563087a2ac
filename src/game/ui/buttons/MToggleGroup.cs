/// <summary>The check boxes below a node, of which only so many can be ticked.</summary>
public sealed class MToggleGroup : Component
{
    public int max;
    public Node content = null!;
    public Action<List<MToggle>>? onSelected;

    public List<MToggle> selectedToggleList { get; } = [];

    public MToggle? LastSelectedToggle { get; private set; }

    /// <summary>
    /// Toggles put below the content later need another call before their first click, since their
    /// OnClick reads the group.
    /// </summary>
    public void SetUpToggles() => content.AllInChildren<MToggle>().ForEach(toggle => toggle.SetToggleGroup(this));

    public bool IsSelectable() => selectedToggleList.Count != max;

    public bool IsLast(MToggle toggle) => LastSelectedToggle != null && LastSelectedToggle == toggle;

    public void AddSelected(MToggle toggle)
    {
        if (selectedToggleList.Count >= max) return;
        selectedToggleList.Add(LastSelectedToggle = toggle);
        // Listeners get the group's own list, not a copy. With max 1, ticking B while A is ticked
        // calls them twice: first with an empty list, then with B.
        onSelected?.Invoke(selectedToggleList);
    }

    public void Remove(MToggle toggle)
    {
        selectedToggleList.Remove(toggle);
        onSelected?.Invoke(selectedToggleList);
    }

    /// <summary>
    /// Goes through the toggle so that its box is unticked too; OnDeselect then calls Remove.
    /// </summary>
    public void RemoveLast() => LastSelectedToggle.OrNull()?.OnDeselect();

    protected override void OnWake() => SetUpToggles();
}
