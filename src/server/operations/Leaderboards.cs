/*
 * Answers the requests for rankings: all players and the player's friends overall, friends on one
 * song, and mastery of one song. Each method takes places from a board of the database, either its
 * top or those among Friends.Circle, and turns them into rows of the response. Row fills in what
 * the kinds of rows share about a player; scores and ranks are left to its callers. Both methods
 * that show a board's top call Residents.CatchUp before they read it.
 */
namespace Quillon.Server;

/// <summary>The boards of all players and of friends, overall and by song.</summary>
static class Leaderboards
{
    [Answers(Packet.UserLeaderboard)]
    public static GlobalLeadboardResponse Global(Call call)
    {
        Residents.CatchUp(call);
        // The same number limits the board and is told to the game, so the two cannot drift apart.
        int count = call.Economy.Players.BoardPlaces;
        return new()
        {
            global = Rows(call, call.Database.TotalBoard().Top(count, call.Card)),
            friends = OfFriends(call).friendLeaderboard,
            attributes = [new(Attributes.GlobalPlaces, $"{count}")],
        };
    }

    /// <summary>
    /// Circle puts the player before the friends, so even someone without any is looked up. Asking
    /// also writes: Circle goes through Friends.Ties, which sets times in the future back to now.
    /// </summary>
    [Answers(Packet.FriendsLeaderBoardData)]
    public static FriendsLeaderBoardResponse OfFriends(Call call) =>
        new() { friendLeaderboard = Rows(call, call.Database.TotalBoard().Among(Friends.Circle(call))) };

    [Answers(Packet.FriendSongLeaderboard)]
    public static FriendsSongLeaderboardResponse FriendsOnSong(Call call, FriendsSongLeaderboardRequest request) => new()
    {
        songId = request.songId,
        friendsLeaderboard = call.Database.BestBoard(request.songId).Among(Friends.Circle(call)).ConvertAll(place =>
            call.Row(place, new FriendsSongLeaderboard
            {
                bestScore = place.Score.Capped(),
                isbragged = Brags.HasBragged(call, place, request.songId),
            })),
    };

    [Answers(Packet.SongMasteryLeaderboard)]
    public static SongMasteryLeaderboardResponse Mastery(Call call, SongMasteryLeaderboardRequest request)
    {
        Residents.CatchUp(call);
        // The medal depends on the song itself as well as the score, so the id alone would not do.
        var song = call.Song(request.songId);
        int count = call.Economy.Players.BoardPlaces;
        return new()
        {
            attributes = [new(Attributes.SongPlaces, $"{count}")],
            leaderboardInfo = call.Database.MasteryBoard(song.Id).Top(count, call.Card).ConvertAll(place =>
                call.Row(place, new SongMasteryLeaderboardData
                {
                    score = place.Score,
                    rank = place.Rank,
                    topPercentage = place.TopPercent,
                    medalName = call.Economy.Medal(song, place.Score),
                })),
        };
    }

    public static List<UserLeaderboard> Rows(Call call, IEnumerable<Place> places) =>
    [
        .. places.Select(place =>
            call.Row(place, new UserLeaderboard { score = place.Score, rank = place.Rank, topPercentage = place.TopPercent })),
    ];

    /// <summary>Puts the place's player into the row.</summary>
    public static T Row<T>(this Call call, Place place, T row) where T : LeaderboardData
    {
        row.userId = place.Player.Id;
        row.userName = place.Player.Name;
        row.userImgUrl = call.Url(place.Player.Picture);
        row.venue = place.Player.Level;
        row.userProfileBorder = call.Url(place.Player.Border);
        row.userLeaderBoardBackground = call.Url(place.Player.Background);
        // The same object that came in, now filled, so that callers can create and complete a row
        // in one expression.
        return row;
    }
}
