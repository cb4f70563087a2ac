namespace Quillon;

/// <summary>
/// The best players of one song, by all that they have ever scored in it. It is a sheet over the screen that opened it.
/// </summary>
public sealed partial class SongMasteryLeaderboard : LeaderBoardScrollView<SongMasteryLeaderboardData>
{
    const int PicturesAhead = 30;

    SongDetails? songDetail;
    int limit = int.MaxValue;

    /// <summary>Opens the sheet, and asks for the song's board as it is now.</summary>
    public void Initialize(SongDetails song)
    {
        songDetail = song;
        Constants.CallUserSession(nameof(EventScreen.SongMasteryLeaderboard), song.songName, canCallFireBaseEvent: true);
        sheet.Head!.Title.Show(SongTitles.TitleOf(song));
        singer.Text = song.singerName ?? "";
        ShowOwnPlace(null);
        boards?.Show(0);
        ShowBoard(0);
        Initialization([]);
        ShowState(waits: true);
        sheet.Open();
        cover.FetchCover(song, ImageResolutionType.DefaultCardArt, () => songDetail == song);
        SendRequestToServer();
    }

    public override void SetCell(Node cell, int index) =>
        cell.Get<LeaderBoardItem>()!.AssignSongMasteryItemData(players[index], limit);

    /// <summary>
    /// The rows that have a place: up to the limit, with a score. The list ends before the player's own row when that has none.
    /// </summary>
    static List<SongMasteryLeaderboardData> Placed(IEnumerable<SongMasteryLeaderboardData> rows, int limit) =>
    [
        .. rows.Take(limit).TakeWhile(row => row.score <= 0 || !LeaderBoardItem.IsOwn(row) || row.rank >= 0 && row.rank <= limit)
            .Where(row => row.score > 0),
    ];

    void ShowBoard(int board)
    {
        everybody.Active = board == 0;
        if (friends is null) return;
        friends.Node.Active = board == 1;
        if (board == 1) friends.Show(songDetail!);
    }

    void Play(SongDetails song)
    {
        sheet.Close();
        if (!song.owned) WayOut.ToSong(song.songId);
        else if (!SongCard.playbuttonclickForMainCard) SongCard.playbuttonclickForMainCard = SongPlay.Start(song);
    }

    void FindFriends()
    {
        sheet.Close();
        WayOut.ToFriends();
    }

    void SendRequestToServer()
    {
        var asked = songDetail;
        var request = new SongMasteryLeaderboardRequest(asked!.songId) { userId = AppNetController.Getuserid };
        this.CallApi<SongMasteryLeaderboardResponse>(request, answer =>
        {
            if (!sheet.IsOpen || songDetail != asked) return;
            if (answer.Succeeded) InitalizeList(answer);
            if (answer is { IsOffline: true } && players.Count == 0)
            {
                // Nobody is known, which does not mean that nobody is there.
                ShowState();
                Constants.ShowNotAvailable(sheet.Close, "Id_Pop_LeaderboardNotAvailable");
            }
            else if (!answer.Succeeded)
            {
                ShowState(failed: true);
                if (answer is not null) Constants.ShowError(answer, null);
            }
        });
    }

    void InitalizeList(SongMasteryLeaderboardResponse answer)
    {
        var rows = answer.leaderboardInfo ?? [];
        limit = GlobalBoard.LimitOf(answer.attributes, Constants.songMasteryLeaderBoardLimitKey);
        ShowOwnPlace(rows.Find(LeaderBoardItem.IsOwn));
        var placed = Placed(rows, limit);
        Initialization(placed);
        ShowState(isEmpty: placed.Count == 0);
        APIManager.instance.RefreshLeaderboardUserImages(placed.Take(PicturesAhead));
    }

    void ShowOwnPlace(SongMasteryLeaderboardData? own)
    {
        if (own is null) place.Show("");
        // After a run without a connection, nobody knows the player's place.
        else if (own is { rank: < 1, topPercentage: < 1 }) place.Show("ID_EVENTS_NORANK");
        else if (own.rank >= 1) place.Show(NumberDescriptor.ShortenValue(own.rank));
        else place.Show("ID_TOP_PERC", own.topPercentage);
        score.Show("ID_PROFILE_SCORE", own is { score: > 0 } ? NumberDescriptor.ShortenValue(own.score) : "--");
    }
}
