namespace Kite;

/// <summary>A control that shows one of some texts, and on a click a list to choose another from.</summary>
public sealed class Dropdown : ClickControl
{
    const int ListOrder = 300;

    int value;
    Node? opened;

    public List<string> Options = [];
    public Label? Caption;

    /// <summary>The hidden list. Its one button, with a label, is copied for each option.</summary>
    public Node? ListTemplate;

    public Listeners<int> OnValueChanged { get; } = new();

    public bool IsOpen => opened != null;

    /// <summary>The index of the chosen option.</summary>
    public int Value
    {
        get => value;
        set
        {
            int former = this.value;
            SetSilently(value);
            if (this.value != former) OnValueChanged.Raise(this.value);
        }
    }

    public void SetSilently(int index)
    {
        value = Math.Clamp(index, 0, Math.Max(0, Options.Count - 1));
        Caption?.Text = Options.ElementAtOrDefault(value) ?? "";
    }

    public void Open()
    {
        if (IsOpen || ListTemplate == null) return;
        opened = Node.AddChild("Opened").Stretch();
        opened.Add(new Canvas { OverridesOrder = true, Order = ListOrder });
        // Large enough to cover the screen from wherever the control is: a press beside the list closes it.
        var outside = opened.AddChild("Outside").Place(Anchor.Centre, 0, 0, 20_000, 20_000).Add<PointerArea>();
        outside.Node.Add<Button>().OnClick.Add(Close);

        var list = ListTemplate.Copy(opened);
        var pattern = list.InChildren<Button>()!.Node;
        foreach (var (index, option) in Options.Index())
        {
            var item = pattern.Copy(pattern.Parent);
            item.Name = option;
            item.InChildren<Label>()?.Text = option;
            item.Get<Button>()!.OnClick.Add(() =>
            {
                Close();
                Value = index;
            });
        }
        pattern.Destroy();
        list.Active = true;
    }

    public void Close()
    {
        opened.OrNull()?.Destroy();
        opened = null;
    }

    protected override void React() => Open();

    protected override void OnStart() => SetSilently(value);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    protected internal override void OnCopied(Component original, Copier copier) =>
        OnValueChanged.CopyFixed(((Dropdown)original).OnValueChanged, copier);
}
