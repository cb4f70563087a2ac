/// <summary>A check box of an <see cref="MToggleGroup"/>.</summary>
public sealed class MToggle : Component
{
    public Node checkBox = null!;
    public Button clickBtn = null!;

    MToggleGroup ToggleGroup = null!;

    public bool On { get; private set; }

    public void SetToggleGroup(MToggleGroup group) => ToggleGroup = group;

    /// <summary>A full group makes room by dropping its latest choice, and only in a full group can a box be unticked.</summary>
    public void OnClick()
    {
        bool full = !ToggleGroup.IsSelectable();
        if (On)
        {
            if (full) OnDeselect();
            return;
        }
        if (full) ToggleGroup.RemoveLast();
        OnSelect();
    }

    public void OnSelect()
    {
        checkBox.Active = On = true;
        ToggleGroup.AddSelected(this);
    }

    public void OnDeselect()
    {
        checkBox.Active = On = false;
        ToggleGroup.Remove(this);
    }

    protected override void OnWake()
    {
        checkBox.Active = On = false;
        clickBtn.OnClick.Add(OnClick);
    }
}
