namespace Quillon;

/// <summary>The ways to sort the songs, in a small panel below its button.</summary>
public sealed class SongStoreFilterUIHandler : Component, IPointerClick
{
    const float RowHeight = 84, Width = 470;

    readonly Dictionary<string, FilterDropitem> filteroptionsbtn = [];

    /// <summary>Raised when the player chooses another way.</summary>
    public event Action<string>? Chosen;

    public string FilteredOption { get; private set; } = SongSections.Default;

    public bool IsOpen => Node.Active;

    /// <param name="screen">The screen that the menu covers while it is open: a press beside it closes it.</param>
    /// <param name="top">Where the panel begins, from the top of the screen.</param>
    public static SongStoreFilterUIHandler AddTo(Node screen, float top)
    {
        var node = screen.AddChild("SortMenu").Stretch();
        node.Add<PointerArea>();
        var panel = node.Panel("Panel", 56).Place(Anchor.TopRight, -Places.Margin, -top, Width, 0).Node;
        panel.Add(new ColumnLayout { Padding = new Insets(12, 26, 12, 20) });
        panel.Add<FitToContent>();
        panel.Words("Title", "ID_SORTHEADER_SORTBY", TextStyle.Small.Sized(34)).Sized(-1, 56);
        var menu = node.Add<SongStoreFilterUIHandler>();
        foreach (string key in SongSections.filteroptionlist)
        {
            var item = FilterDropitem.AddTo(panel, key, RowHeight);
            item.itembtn.OnClick.Add(() => menu.Choose(key));
            menu.filteroptionsbtn[key] = item;
        }
        menu.CheckFilterOptionslist(SongSections.Default);
        return menu.Hidden();
    }

    /// <summary>Marks a way without telling anybody.</summary>
    public void CheckFilterOptionslist(string key)
    {
        FilteredOption = key;
        foreach (var (each, item) in filteroptionsbtn) item.AssignDotcolor(each == key);
    }

    public void EnableSortOption(string key, bool show) => filteroptionsbtn[key].Node.Active = show;

    public void Choose(string key)
    {
        Close();
        if (key == FilteredOption) return;
        CheckFilterOptionslist(key);
        Chosen?.Invoke(key);
    }

    public void Open() => Node.Active = true;

    public void Close() => Node.Active = false;

    public void OnPointerClick(PointerEvent pointer) => Close();
}

/// <summary>One way to sort. A dot marks the chosen one.</summary>
public sealed class FilterDropitem : Component
{
    public Button itembtn = null!;

    Shape selectiondot = null!;
    Label optiontxt = null!;

    public static FilterDropitem AddTo(Node panel, string key, float height)
    {
        var node = panel.AddChild($"Sort{key}").Prefer(height: height);
        var words = node.Words("Text", $"ID_SORTORDER_{key}", TextStyle.Name.Sized(40).Left);
        words.Stretch(74, 0, 20, 0);
        return node.Add(new FilterDropitem
        {
            itembtn = node.PivotAt(Anchor.Centre).Pressable(),
            selectiondot = node.Box("Dot", Palette.Gold, Picture.Round).Place(Anchor.Left, 30, 0, 20, 20),
            optiontxt = words.Node.Get<Label>()!,
        });
    }

    public void AssignDotcolor(bool chosen)
    {
        selectiondot.Node.Active = chosen;
        optiontxt.Color = chosen ? Color.White : Palette.SoftText;
    }
}
