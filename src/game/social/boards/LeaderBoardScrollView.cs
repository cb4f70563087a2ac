using Quillon;

/// <summary>A leaderboard of any length; only the rows in view exist.</summary>
public abstract class LeaderBoardScrollView<T> : Component, IListSource
{
    public RecycledList scroll = null!;
    protected List<T> players = [];

    public virtual int GetItemCount() => players.Count;

    public abstract void SetCell(Node cell, int index);

    /// <summary>Shows the rows from the first on.</summary>
    public virtual void Initialization(List<T> rows)
    {
        players = rows;
        scroll.Initialize(this);
    }

    /// <summary>Shows newer rows, without moving what the player looks at.</summary>
    public void Refresh(List<T> rows)
    {
        players = rows;
        scroll.Reload();
    }
}

/// <summary>The board of all players, or of friends.</summary>
public sealed class GlobalLeaderBoardparent : LeaderBoardScrollView<UserLeaderboard>
{
    public static GlobalLeaderBoardparent AddTo(Node parent, string name)
    {
        var list = parent.LongList(name, node => LeaderBoardItem.AddTo(node, "Place"));
        return list.Node.Add(new GlobalLeaderBoardparent { scroll = list });
    }

    public override void SetCell(Node cell, int index) => cell.Get<LeaderBoardItem>()!.AssignData(players[index]);
}
