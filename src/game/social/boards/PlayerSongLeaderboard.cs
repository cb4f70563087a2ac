using Quillon;

/// <summary>The player's friends on a song, without the player. Those whom the player has beaten can be told so.</summary>
public sealed class PlayerSongLeaderboard : LeaderBoardScrollView<FriendsSongLeaderboard>
{
    string? songid;
    int currentscore;
    Empty nodatatxt = null!;

    public static PlayerSongLeaderboard AddTo(Node parent, string name)
    {
        var list = parent.LongList(name, node => SongLeaderBoardItem.AddTo(node, "Friend"));
        return list.Node.Add(new PlayerSongLeaderboard
        {
            scroll = list,
            nodatatxt = list.Node.Empty("Nobody", "users", "ID_BOARD_NOFRIENDS"),
        });
    }

    /// <param name="song">The song's id.</param>
    /// <param name="ownScore">What the player has reached on it.</param>
    public void SetDetails(string? song, int ownScore) => (songid, currentscore) = (song, ownScore);

    public override void Initialization(List<FriendsSongLeaderboard> rows)
    {
        nodatatxt.Node.Active = rows.Count == 0;
        base.Initialization(rows);

        // The best of those whom the player has beaten is in view, however many are ahead.
        int beaten = rows.FindIndex(row => row.bestScore < currentscore);
        if (beaten > 0) scroll.VerticalPosition = 1 - (float)beaten / rows.Count;
    }

    public override void SetCell(Node cell, int index)
    {
        var row = players[index];
        int place = SongLeaderBoardItem.PlaceOf(row.bestScore, players) + (currentscore > row.bestScore ? 1 : 0);
        var item = cell.Get<SongLeaderBoardItem>()!;
        item.SetData(row, place, songid, currentscore);
        item.EnableBrag();
    }
}
