using Quillon;

/// <summary>The songs that the player wishes for, the latest one first, and places for more. Boxes of the lobby bring them.</summary>
public sealed class WhishlistPanelUI_BaseScreenUI : Component
{
    public const int TotalWLSongs = Wishlist.Places;

    readonly List<SongSelectionButton> rows = [];
    readonly List<WishlistSongButton> slots = [];

    ScrollView contentPanel = null!;
    UITextLocalize TotalFavSongs = null!;
    Bar FillImage = null!;

    /// <summary>Stands in place of the list on a landscape page, where places alone would look like a page that has not loaded.</summary>
    Empty none = null!;

    List<SongItem> songs = [];

    /// <summary>The player has enough of a wish.</summary>
    public event Action<SongItem>? Removed;

    /// <param name="add">Leads to the songs to choose from.</param>
    public static WhishlistPanelUI_BaseScreenUI AddTo(Node parent, Action add)
    {
        var view = parent.ScrollList("Wishlist", 20);
        var none = parent.Empty("NoWishes", "heart", "", "ID_WISHLIST_ADD").Hidden();
        none.Text.Show("ID_WISHLIST_PROGRESS", 0, TotalWLSongs);
        none.Action!.Node.Name = "AddSong";
        none.Action.Reacts(0, add);
        var head = view.Content!.AddChild("Progress").Prefer(height: 176).Across();
        head.Words("Hint", "ID_WISHLIST_HINT", TextStyle.Small.Sized(34).Left).Band(Anchor.Top, -68, 48);
        var panel = view.Node.Add(new WhishlistPanelUI_BaseScreenUI
        {
            none = none,
            contentPanel = view,
            TotalFavSongs = head.Words("Count", "", TextStyle.Heading.Sized(48).Left).Band(Anchor.Top, 0, 68),
            FillImage = head.Bar("Bar").Band(Anchor.Top, -132, 24),
        });
        view.Node.Arranged(panel.Arrange);
        return panel;
    }

    /// <param name="wished">The latest wish first.</param>
    public void Show(List<SongItem> wished)
    {
        songs = wished;

        // First, since rows that are made unseen would wake later, and take their hearts back.
        Arrange();
        TotalFavSongs.Show("ID_WISHLIST_PROGRESS", songs.Count, TotalWLSongs);
        FillImage.Value = (float)songs.Count / TotalWLSongs;
        while (rows.Count < songs.Count) rows.Add(AddRow(rows.Count));
        while (slots.Count < TotalWLSongs - songs.Count) slots.Add(WishlistSongButton.AddTo(contentPanel.Content!));
        foreach (var (i, row) in rows.Index())
        {
            row.Node.Active = i < songs.Count;
            if (i < songs.Count) row.AssignWish(songs[i]);
        }
        foreach (var (i, slot) in slots.Index())
        {
            slot.Node.Active = i < TotalWLSongs - songs.Count;
            slot.Node.GetOrAdd<CanvasGroup>().Alpha = i == 0 ? 1 : 0.5f;
        }
    }

    protected override void OnDisabled() => none.Node.Active = false;

    void Arrange()
    {
        none.Node.Active = Page.IsWide && songs.Count == 0;
        contentPanel.Content!.Active = !none.Node.Active;
    }

    SongSelectionButton AddRow(int place)
    {
        var row = SongSelectionButton.AddTo(contentPanel.Content!, "Wish");
        row.AsWish();
        row.Node.SiblingIndex = place + 1;
        row.LikeButton.Reacts(0, () => Removed?.Invoke(songs[place]));
        return row;
    }
}
