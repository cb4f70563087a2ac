using Quillon;

/// <summary>A leaderboard of any length; only the rows in view exist.</summary>
public abstract class LeaderBoardScrollView<T> : Component, IListSource
{
    /// <summary>Seconds that a row takes to appear, and after which the next one follows.</summary>
    public const float RowSeconds = 0.2f, RowDelay = 0.035f;

    /// <summary>Rows that are made so soon after the first ones still appear in turn: those of a wide window take some frames.</summary>
    const float Opening = 0.1f;

    public RecycledList scroll = null!;
    protected List<T> players = [];
    double opened;
    int appeared;

    public virtual int GetItemCount() => players.Count;

    public abstract void SetCell(Node cell, int index);

    /// <summary>Shows the rows from the first on.</summary>
    public virtual void Initialization(List<T> rows)
    {
        players = rows;
        (opened, appeared) = (Time.Now, 0);
        scroll.Initialize(this);
    }

    void IListSource.SetCell(Node cell, int index)
    {
        SetCell(cell, index);
        if (index == appeared && Time.Now < opened + Opening) Appear(cell, appeared++ / scroll.Columns * RowDelay);
    }

    static void Appear(Node row, float delay)
    {
        var group = row.GetOrAdd<CanvasGroup>();
        Tween.KillAll(row);
        Tween.KillAll(group);
        (group.Alpha, row.LocalScale) = (0, new Vector3(0.92f));
        group.FadeTo(1, RowSeconds).Delayed(delay);
        row.ScaleTo(1, RowSeconds).Eased(Ease.OutBack).Delayed(delay);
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
