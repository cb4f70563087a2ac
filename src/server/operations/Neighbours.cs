namespace Quillon.Server;

/// <summary>
/// The residents as friends, so that somebody who plays alone has company too. They answer requests after a while, the keen ones
/// sooner; now and then one who is about as good as the player asks by himself, or dares a friend.
/// </summary>
static class Neighbours
{
    /// <summary>The share of requests that comes to nothing.</summary>
    const double Refusals = 0.1;

    static readonly TimeSpan SoonestAnswer = TimeSpan.FromMinutes(2), LatestAnswer = TimeSpan.FromHours(14);

    /// <summary>Finished runs after which somebody takes notice of the player.</summary>
    const int FirstRuns = 30;

    /// <summary>Residents ask a player who has fewer friends than this.</summary>
    const int Company = 12;

    /// <summary>A request comes at most so often, and a dare too.</summary>
    static readonly TimeSpan Pause = TimeSpan.FromDays(2), DarePause = TimeSpan.FromHours(20);

    /// <summary>Has them answer the player's requests for which they have had the time.</summary>
    public static void Answer(Call call)
    {
        var open = call.Database.Rows($"""
            SELECT player, number, time FROM friendships JOIN residents ON player = asked
            WHERE asker = {call.Player.Id} AND accepted = 0
            """, row => (Id: row.GetString(0), Number: row.GetInt32(1), Asked: row.GetInt64(2)));
        foreach (var (id, number, asked) in open)
        {
            var mood = new Random((int)(asked % int.MaxValue) ^ number);
            bool agrees = mood.NextDouble() >= Refusals;
            double patience = Math.Pow(mood.NextDouble(), 2) * (1 - 0.8 * Nature.Of(number).Zeal);
            long answered = asked + (long)(SoonestAnswer + patience * (LatestAnswer - SoonestAnswer)).TotalMilliseconds;
            if (answered > call.Now.ToUnixTimeMilliseconds()) continue;

            if (agrees)
                call.Database.Run($"""
                    UPDATE friendships SET accepted = 1, time = {answered} WHERE asker = {call.Player.Id} AND asked = {id}
                    """);
            else call.Database.Run($"DELETE FROM friendships WHERE asker = {call.Player.Id} AND asked = {id}");
        }
    }

    /// <summary>Has one of them ask the player, if it is time for that. Nobody asks twice.</summary>
    public static void Approach(Call call)
    {
        var player = call.Player;
        if (player.Run.Finished < FirstRuns || player.LastApproach + Pause > call.Now) return;
        var ties = Friends.Ties(call);
        if (ties.Count >= Company || ties.Exists(tie => tie.State == Requesttype.RECEIVED)) return;

        var known = ties.Select(tie => tie.Other.Id).Concat(player.ApproachedBy).ToHashSet();
        if (Nearest(call, known, 1) is not [{ Id: var next }]) return;

        player.ApproachedBy.Add(next);
        player.LastApproach = call.Now;
        call.Database.Run($"""
            INSERT INTO friendships (asker, asked, accepted, time)
            VALUES ({next}, {player.Id}, 0, {call.Now.ToUnixTimeMilliseconds()})
            """);
    }

    /// <summary>Those whose total score is the nearest to the player's, without those whom the player knows.</summary>
    public static List<Card> Nearest(Call call, HashSet<string> known, int most)
    {
        Residents.CatchUp(call);
        long own = call.Database.TotalBoard().PlaceOf(call.Card).Score;
        return
        [
            .. call.Database.Rows($"""
                SELECT players.number, id, name, picture, level, border, background
                FROM residents JOIN players ON id = residents.player JOIN scores ON scores.player = id AND board = {Boards.Total}
                ORDER BY abs(score - {own}) LIMIT {known.Count + most}
                """, Card.Read).Where(card => !known.Contains(card.Id)).Take(most),
        ];
    }

    /// <summary>Has the friend dare the player who is ahead by the least on a song, once on each.</summary>
    public static void Dare(Call call)
    {
        var (own, now) = (call.Player.Id, call.Now);
        long since = (now - DarePause).ToUnixTimeMilliseconds();
        call.Database.Run($"""
            INSERT INTO brags (sender, receiver, song, sender_score, receiver_score, emoji, time)
            SELECT theirs.player, {own}, substr(theirs.board, {Boards.Best("").Length + 1}), theirs.score, ours.score,
                1 + theirs.score % {call.Economy.Messages.Emojis.Length}, {now.ToUnixTimeMilliseconds()}
            FROM friendships JOIN residents ON residents.player IN (asker, asked)
            JOIN scores theirs ON theirs.player = residents.player
            JOIN scores ours ON ours.player = {own} AND ours.board = theirs.board AND ours.score < theirs.score
            WHERE accepted = 1 AND {own} IN (asker, asked) AND friendships.time < {since} AND theirs.board GLOB {Boards.Best("*")}
                AND NOT EXISTS (SELECT 1 FROM brags
                    WHERE receiver = {own} AND time BETWEEN {since} AND {now.ToUnixTimeMilliseconds()})
                AND NOT EXISTS (SELECT 1 FROM brags WHERE receiver = {own} AND sender = theirs.player
                    AND theirs.board = {Boards.Best("")} || song)
            ORDER BY theirs.score - ours.score LIMIT 1
            """);
    }
}
