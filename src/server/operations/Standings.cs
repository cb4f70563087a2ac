/*
 * Merges a stored board with rivals that are not stored on it, and works out ranks as if all of
 * them played together. Top gives the visible list and Own the caller's place. Both count the
 * rivals into the size, and equal scores share a rank.
 */
namespace Quillon.Server;

/// <summary>A board whose players stand among their <see cref="Server.Rivals"/>.</summary>
sealed record Standings(Call Call, Board Board, List<(Card Player, long Score)> Rivals)
{
    public static Standings Of(Call call, LiveEvent live) =>
        new(call, call.Database.EventBoard(live.Id), [.. Server.Rivals.In(call, live)]);

    /// <summary>The best places, followed by the player's own if it is not among them.</summary>
    public List<Place> Top()
    {
        int places = Call.Economy.Players.BoardPlaces;
        long size = Board.Size() + Rivals.Count;
        // Rank 0 means no place, so such rows must not compete with the rivals.
        var best = Board.Top(places, Call.Card).Where(place => place.Rank > 0).Select(place => (place.Player, place.Score))
            .Concat(Rivals).OrderByDescending(each => each.Score).Take(places).ToList();
        // Scores of 90, 80, 80 and 70 get ranks 1, 2, 2 and 4. Counting within best is enough,
        // because whoever beats a row in it is in it too.
        var rows = best.ConvertAll(each =>
            Board.At(each.Player, each.Score, 1 + best.Count(other => other.Score > each.Score), size));
        // The added row can have rank 0, which callers have to expect.
        return rows.Exists(row => row.Player.Id == Call.Player.Id) ? rows : [.. rows, Own()];
    }

    public Place Own()
    {
        var place = Board.PlaceOf(Call.Card);
        if (place.Rank == 0) return place;
        // Third on the board with two rivals ahead makes fifth. Without a place the method has
        // returned already, or the rivals would lend the player a rank.
        int rank = place.Rank + Rivals.Count(rival => rival.Score > place.Score);
        return Board.At(place.Player, place.Score, rank, Board.Size() + Rivals.Count);
    }
}
