using Lyr.Net.Interceptor;
using Quillon;
using Quillon.AppEvents;

// What the run changes in the answers that stand in for the server's while it cannot be asked, and in the records of imported
// songs, which no server keeps.
public sealed partial class ResultUIScreen
{
    /// <summary>Of a player whose place on a song's board only the server knows.</summary>
    const int UnknownRank = -1;

    /// <summary>
    /// Brings the stored answers up to this run. A later run without a connection goes on from them, and the menu shows them.
    /// </summary>
    void UpdateOfflineData()
    {
        if (ResponseInterceptor.instance is not { } history) return;
        UpdateGameplaySong(history);
        UpdateLeaderboard(history);
        UpdateSongsCollection(history);
    }

    void UpdateGameplaySong(ResponseInterceptor history)
    {
        var request = new GamePlaySongRequest(songDetail.songId);
        if (history.Stored<GamePlaySongResponse>(request) is not { } setUp) return;
        setUp.accumulatedScore = songDetail.accumulatedScore;
        history.Store(request, setUp);
    }

    void UpdateLeaderboard(ResponseInterceptor history)
    {
        var request = new SongMasteryLeaderboardRequest(songDetail.songId);
        var board = history.Stored<SongMasteryLeaderboardResponse>(request)
            ?? new() { attributes = [new(Constants.songMasteryLeaderBoardLimitKey, "30")] };
        var rows = board.leaderboardInfo ??= [];
        var own = rows.Find(row => row.userId == AppNetController.Getuserid);
        if (own is null)
        {
            own = new() { rank = UnknownRank, userId = AppNetController.Getuserid, userName = AppNetController.GetuserName };
            rows.Add(own);
        }
        own.score = songDetail.accumulatedScore;
        history.Store(request, board);
    }

    void UpdateSongsCollection(ResponseInterceptor history)
    {
        if (history.Stored<SongsCollectionResponse>(new SongsCollectionRequest()) is not { songs: not null } stored) return;
        var listed = SongSelectionUIScreen.Getavailablesongs(stored)!.FindAll(song => song.songId == songDetail.songId);
        if (listed.Count == 0) return;
        history.StoreChanged(stored, listed, song =>
        {
            (song.starsEarned, song.bestScore) = (songDetail.starsEarned, songDetail.bestScore);
            (song.accumulatedScore, song.achievedMedal) = (songDetail.accumulatedScore, songDetail.achievedMedal);
        });
        Utils.EventAsync(new SetSongcollectionEvent(stored));
    }

    /// <summary>Whatever the server has answered: the device itself keeps the results of the player's own files.</summary>
    void UpdateCustomSongCollection()
    {
        songDetail.Keep(updateScoreRequest);
        UserStates.Change<CustomSongCollectionState>(own =>
        {
            if (own.Find(songDetail.songId) is not { } section)
                own.customSongCollection.Add(section = new() { songId = songDetail.songId, songName = songDetail.songName });
            section.songBestScore = Math.Max(section.songBestScore, songDetail.bestScore);
            section.starCount = Math.Max(section.starCount, songDetail.starsEarned);
        });
        UserStates.Change<CurrentSongState>(recent => recent.setCustomSongDetails(songDetail));
    }
}
