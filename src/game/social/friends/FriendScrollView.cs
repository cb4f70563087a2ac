using Quillon;

/// <summary>One of the friends' lists, of any length; only the rows in view exist.</summary>
public sealed class FriendScrollView : Component, IListSource
{
    public RecycledList dataholder = null!;

    /// <summary>Shown in place of a list without players.</summary>
    public Empty nodatatxt = null!;

    public int displayPlayersCount;
    public List<FriendsData>? userdatas;

    public static FriendScrollView AddTo(Node parent, string name, Func<Node, FriendCellItem> cell, string nobody)
    {
        var panel = parent.AddChild(name).Stretch();
        var list = panel.LongList("List", cell);
        EveningBelow.AddTo(list);
        var empty = panel.Empty("Nobody", "users", nobody).Hidden();
        // In a landscape window the list's place shows without it, unless it is taken by players whom one may know.
        var place = empty.Node.Plate("Place").Place(Anchor.Centre, 0, 0, 0, 0);
        place.Node.IgnoreLayout().MoveToBack();
        empty.Node.Arranged(() =>
        {
            place.Node.Active = Page.IsWide && !Constants.EnableFriendsActivity;
            place.Node.Rect.Size = panel.Rect.Size - new Vector2(2 * Places.Margin, 0);
        });
        return panel.Add(new FriendScrollView { dataholder = list, nodatatxt = empty });
    }

    /// <summary>Shows the players, without moving what is looked at.</summary>
    public void Initialize(List<FriendsData>? players)
    {
        userdatas = players;
        nodatatxt.Node.Active = players is not { Count: > 0 };
        if (!dataholder.Node.ActiveInHierarchy) return;
        displayPlayersCount = players?.Count ?? 0;
        dataholder.Reload();
    }

    public int GetItemCount() => displayPlayersCount;

    public void SetCell(Node cell, int index)
    {
        if (userdatas?.ElementAtOrDefault(index) is not { } player) return;
        cell.Get<FriendCellItem>()!
            .SetData(player.userName, player.venue, player.userId, player.uniqueId, player.image, index + 1);
    }

    protected override void OnWake() => dataholder.Initialize(this);

    /// <summary>What came while the list was hidden.</summary>
    protected override void OnEnabled()
    {
        if (userdatas is not null) Initialize(userdatas);
    }
}
