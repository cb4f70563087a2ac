/*
 * Stores a boast when a player leads a friend on a song, and lists boasts together with friend
 * requests. Brag checks friendship and both scores before it writes a row. Activity reads the rows
 * back and compares them with the board as it is now, so a boast is beaten without its row being
 * changed. HasBragged asks the same from the sender's side, against the score in the given place.
 */
namespace Quillon.Server;

/// <summary>Dares between friends: whoever has more points on a song says so, until the other has more again.</summary>
static class Brags
{
    /// <summary>
    /// Limits what is listed, newest first. Older rows stay in the table.
    /// </summary>
    const int MostBrags = 50;

    /// <summary>Ids of texts: much can have happened since the game last heard of the friend.</summary>
    const string TooLate = "ID_BRAG_LATE", NoFriend = "ID_BRAG_NOFRIEND";

    /// <summary>The scores are taken from the board, not from the request.</summary>
    [Applies(Packet.BragRequest)]
    public static void Brag(Call call, BragFriendRequest request)
    {
        var song = call.Song(request.songId);
        // Sought only in the sender's own circle, so an id of a stranger is refused like an
        // unknown one.
        var friend = Friends.Circle(call).FirstOrDefault(card => card.Id == request.receiverId)
            ?? throw new Refusal(NoFriend);
        long own = call.ProgressOn(song).Best, theirs = call.Database.BestBoard(song.Id).PlaceOf(friend).Score;
        // A tie is refused: 500 against 500 is too late, 501 against 500 passes.
        Refusal.Unless(own > theirs, TooLate);

        // A row that clashes with an earlier one on a unique key takes its place. Both scores are
        // kept as they are at this moment.
        call.Database.Run($"""
            INSERT OR REPLACE INTO brags (sender, receiver, song, sender_score, receiver_score, emoji, time)
            VALUES ({call.Player.Id}, {friend.Id}, {song.Id}, {own}, {theirs}, {request.emojieId},
                {call.Now.ToUnixTimeMilliseconds()})
            """);
    }

    /// <summary>
    /// A friend without a score counts as 0, and only more points beat a brag: against 1200, 1200
    /// leaves it standing and 1201 beats it. Columns are read by position, so the SELECT and the
    /// row reader must change together. A brag is left out when either player no longer exists.
    /// </summary>
    [Answers(Packet.Activity)]
    public static ActivityResponse Activity(Call call) => new()
    {
        friendsActivity = Friends.Ties(call).ConvertAll(tie => new FriendsActivity
        {
            receiverId = tie.Other.Id,
            receiverName = tie.Other.Name,
            requestType = (int)tie.State,
            createdTime = DateText.Of(tie.Time),
        }),
        bragActivityList = call.Database.Rows($"""
            SELECT sender, bragger.name, receiver, victim.name, song, sender_score, receiver_score, emoji, time,
                coalesce((SELECT score FROM scores WHERE board = 'best/' || song AND player = receiver), 0) > sender_score
            FROM brags JOIN players bragger ON bragger.id = sender JOIN players victim ON victim.id = receiver
            WHERE {call.Player.Id} IN (sender, receiver) ORDER BY time DESC LIMIT {MostBrags}
            """, row => new BragActivity
        {
            senderId = row.GetString(0),
            senderName = row.GetString(1),
            receiverId = row.GetString(2),
            receiverName = row.GetString(3),
            songId = row.GetString(4),
            senderscore = row.GetInt32(5),
            receiverScore = row.GetInt32(6),
            url = Messages.Emojis(call).emojiesList!.Find(emoji => emoji.id == row.GetInt32(7))?.imageUrl ?? "",
            createdTime = DateText.Of(DateTimeOffset.FromUnixTimeMilliseconds(row.GetInt64(8))),
            beaten = row.GetBoolean(9),
        }),
    };

    /// <summary>Whether a brag to the place's player stands unbeaten.</summary>
    public static bool HasBragged(Call call, Place friend, string? song) => call.Database.Number($"""
        SELECT count(*) FROM brags
        WHERE sender = {call.Player.Id} AND receiver = {friend.Player.Id} AND song = {song} AND sender_score >= {friend.Score}
        """) > 0;
}
