/*
 * Ranks an event's players together with its rivals, whose scores are not on the stored board and
 * are merged in at each call. Top builds the rows and turns to PlaceOf when the player is not
 * among them.
 */
namespace Quillon.Server;

/// <summary>The board of an event: its players among their <see cref="Rivals"/>.</summary>
static class EventStandings
{
    /// <summary>The best places, followed by the player's own if it is not among them.</summary>
    public static List<Place> Top(Call call, LiveEvent live)
    {
        int places = call.Economy.Players.BoardPlaces;
        var (board, rivals) = (call.Database.EventBoard(live.Id), Rivals.In(call, live).ToList());
        long size = board.Size() + rivals.Count;
        // The board's best are enough, since rivals can only push players down.
        var best = board.Top(places, call.Card).Where(place => place.Rank > 0).Select(place => (place.Player, place.Score))
            .Concat(rivals).OrderByDescending(each => each.Score).Take(places).ToList();
        // Equal scores share a rank: 50, 40, 40, 30 become 1, 2, 2, 4.
        var rows = best.ConvertAll(each =>
            Board.At(each.Player, each.Score, 1 + best.Count(other => other.Score > each.Score), size));
        return rows.Exists(row => row.Player.Id == call.Player.Id) ? rows : [.. rows, PlaceOf(call, live)];
    }

    public static Place PlaceOf(Call call, LiveEvent live)
    {
        var (board, rivals) = (call.Database.EventBoard(live.Id), Rivals.In(call, live).ToList());
        var place = board.PlaceOf(call.Card);
        // Rank 0 means no place on the board, so rivals must not be added to it.
        if (place.Rank == 0) return place;
        // Only rivals with a higher score push the player down, which treats ties as Top does.
        int rank = place.Rank + rivals.Count(rival => rival.Score > place.Score);
        return Board.At(place.Player, place.Score, rank, board.Size() + rivals.Count);
    }
}
