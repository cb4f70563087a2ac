/*
 * Keeps leaderboards as rows in the scores table, one for each pair of board name and player, and
 * works out ranks only when a place is asked for. Boards turns a song, event or tournament into
 * the name that keys those rows, so writers and readers must get their board from the same method.
 */
namespace Quillon.Server;

/// <summary>A player's line on a board. Rank 0 means that the player has no score there.</summary>
sealed record Place(Card Player, long Score, int Rank, int TopPercent);

/// <summary>One leaderboard. Equal scores share a rank.</summary>
readonly record struct Board(Database Database, string Name)
{
    /// <summary>
    /// The new score replaces the old one even if it is lower.
    /// </summary>
    public void Set(string player, long score) =>
        Database.Run($"INSERT OR REPLACE INTO scores (board, player, score) VALUES ({Name}, {player}, {score})");

    public Place PlaceOf(Card player)
    {
        var scores = Database.Rows(
            $"SELECT score FROM scores WHERE board = {Name} AND player = {player.Id}", row => row.GetInt64(0));
        // Returning here also keeps At from dividing by a size of 0.
        if (scores is not [long score]) return new Place(player, 0, 0, 100);

        // With scores 90, 80, 80 and 70, both 80s get rank 2 and the 70 gets rank 4.
        long rank = 1 + Database.Number($"SELECT count(*) FROM scores WHERE board = {Name} AND score > {score}");
        return At(player, score, rank, Size());
    }

    /// <summary>The best places, followed by the player's own if it is not among them.</summary>
    public List<Place> Top(int count, Card player)
    {
        long size = Size();
        // Ranking only the cut list gives true ranks, since whoever scores higher is in it too. A
        // tie at the cut may leave the player out; PlaceOf then adds him with the same rank.
        var board = Database.Rows($"""
            SELECT number, id, name, picture, level, border, background, score, rank() OVER (ORDER BY score DESC)
            FROM (SELECT player, score FROM scores WHERE board = {Name} ORDER BY score DESC LIMIT {count})
            JOIN players ON id = player ORDER BY score DESC, number
            """, row => At(Card.Read(row), row.GetInt64(7), row.GetInt64(8), size));
        return board.Any(place => place.Player.Id == player.Id) ? board : [.. board, PlaceOf(player)];
    }

    /// <summary>The given players ranked among themselves.</summary>
    public List<Place> Among(IEnumerable<Card> players)
    {
        var places = players.Select(PlaceOf).OrderByDescending(place => place.Score).ToList();
        // Players without a score take part with 0, so their rank here is at least 1.
        return places.ConvertAll(own =>
            At(own.Player, own.Score, 1 + places.Count(other => other.Score > own.Score), places.Count));
    }

    public long Size() => Database.Number($"SELECT count(*) FROM scores WHERE board = {Name}");

    /// <summary>
    /// Rounds up: rank 1 of 300 is the top 1 percent, not 0.
    /// </summary>
    public static Place At(Card player, long score, long rank, long size) =>
        new(player, score, (int)rank, (int)Math.Ceiling(100.0 * rank / size));
}

/// <summary>The boards that there are.</summary>
static class Boards
{
    public const string Total = "total";

    public static string Best(string? song) => $"best/{song}";

    public static string Mastery(string? song) => $"mastery/{song}";

    public static Board TotalBoard(this Database database) => new(database, Total);

    public static Board BestBoard(this Database database, string? song) => new(database, Best(song));

    public static Board MasteryBoard(this Database database, string? song) => new(database, Mastery(song));

    public static Board EventBoard(this Database database, string id) => new(database, $"event/{id}");

    public static Board TournamentBoard(this Database database, int id, string? song = null) =>
        new(database, $"tournament/{id}/{song}");
}
