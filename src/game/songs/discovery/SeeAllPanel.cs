/*
 * Lists the groups of one discovery row in a three-column grid on a sliding page. Open stores the
 * row's groups, shows the list for its kind and initializes it; the list then asks back through
 * GetItemCount and SetCell.
 */
using Quillon;

/// <summary>All artists, albums, languages or genres of a row.</summary>
public sealed class SeeAllPanel : SidePage, IListSource
{
    const int Columns = 3;

    /// <summary>Made when they are first needed: each kind has cells of its own.</summary>
    readonly Dictionary<GroupKind, RecycledList> lists = [];

    ArtistPanel artistPanel = null!;
    List<DiscoveryGroup> groups = [];

    public static SeeAllPanel AddTo(Node parent, ArtistPanel artistPanel) => Template.Build(() =>
    {
        var panel = parent.AddChild("SeeAllPanel").Add(new SeeAllPanel { artistPanel = artistPanel });
        panel.Build("BackBtn");
        return panel;
    });

    public void Open(DiscoveryRow row)
    {
        Open(DiscoveryRow.Caption(row.Name), row.Color);
        groups = row.Groups;
        // The list is made before the loop, which then shows this kind and hides the others.
        if (!lists.ContainsKey(row.Kind)) lists[row.Kind] = ListOf(row.Kind);
        foreach (var (kind, list) in lists) list.Node.Active = kind == row.Kind;
        lists[row.Kind].Initialize(this);
    }

    public int GetItemCount() => groups.Count;

    /// <summary>
    /// Cells come from the list of the same kind, so only the content has to be replaced here, not
    /// the tile's shape.
    /// </summary>
    public void SetCell(Node cell, int index) => cell.Get<GroupButton>()!.SetDetails(groups[index], artistPanel);

    RecycledList ListOf(GroupKind kind)
    {
        var list = Node.LongList($"{kind}", view => GroupButton.AddTo(view, kind), Columns, spacing: 28).Stretch(top: Top);
        list.Padding = new Insets(Places.Margin, 8, Places.Margin, Places.Margin);
        Gathered.AddTo(list);
        // Genres and languages use the coloured tile, which can take the card height of 280;
        // artists and albums keep their own proportions.
        return kind is GroupKind.Genre or GroupKind.Language ? list.AsCards(GroupButton.CardHeight) : list;
    }
}
