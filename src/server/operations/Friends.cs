namespace Quillon.Server;

/// <summary>Finding players, friend requests, and brags between friends.</summary>
static class Friends
{
    const int MostFound = 20, MostFriends = 200, MostBrags = 50;

    [Answers(Packet.SearchUser)]
    public static SearchUserResponse Search(Call call, SearchUserRequest request) => new()
    {
        userSearchList = Profiles.Tidy(request.searchkeyword) is not { } part
            ? []
            : call.Database.Search(part, except: call.Player.Id, MostFound).ConvertAll(card => new SearchUser
            {
                uniqueId = card.Number,
                userId = card.Id,
                userName = card.Name,
                image = call.Url(card.Picture),
                venue = card.Level,
                rank = call.Database.TotalBoard().PlaceOf(card).Rank,
            }),
    };

    [Answers(Packet.FriendList)]
    public static FriendsListResponse Show(Call call)
    {
        var ties = Ties(call).ToLookup(tie => tie.State, tie => new FriendsData
        {
            uniqueId = tie.Other.Number,
            userId = tie.Other.Id,
            userName = tie.Other.Name,
            image = call.Url(tie.Other.Picture),
            venue = tie.Other.Level,
        });
        return new()
        {
            friendsList = new()
            {
                acceptedList = [.. ties[Requesttype.ACCEPTED]],
                sentList = [.. ties[Requesttype.SENT]],
                receivedList = [.. ties[Requesttype.RECEIVED]],
            },
        };
    }

    [Applies(Packet.FriendRequest)]
    public static FriendsDataResponse Change(Call call, AddFriendRequest request)
    {
        var (own, other, now) = (call.Player.Id, request.friendId, call.Now.ToUnixTimeMilliseconds());
        Refusal.Unless(other != own && call.Database.CardOf(other) != null, "There is no such player.");

        var ties = Ties(call);
        switch (request.requestType, ties.Find(tie => tie.Other.Id == other)?.State)
        {
            case (FriendRequestType.ADD, null):
                Refusal.Unless(ties.Count(tie => tie.State != Requesttype.RECEIVED) < MostFriends, "You have too many friends.");
                call.Database.Run($"INSERT INTO friendships (asker, asked, accepted, time) VALUES ({own}, {other}, 0, {now})");
                break;
            case (FriendRequestType.ADD or FriendRequestType.ACCEPT, Requesttype.RECEIVED):
                call.Database.Run($"UPDATE friendships SET accepted = 1, time = {now} WHERE asker = {other} AND asked = {own}");
                break;
            case (FriendRequestType.REMOVE, Requesttype.ACCEPTED) or (FriendRequestType.REJECT, Requesttype.RECEIVED)
                or (FriendRequestType.CANCEL, Requesttype.SENT):
                call.Database.Run($"DELETE FROM friendships WHERE asker IN ({own}, {other}) AND asked IN ({own}, {other})");
                break;
            case (FriendRequestType.ACCEPT, null or Requesttype.SENT):
                throw new Refusal("This player has not asked you.");
        }
        return new() { friendsList = Show(call).friendsList };
    }

    /// <summary>The scores are taken from the board, not from the request.</summary>
    [Applies(Packet.BragRequest)]
    public static void Brag(Call call, BragFriendRequest request)
    {
        var song = call.Song(request.songId);
        var friend = Circle(call).FirstOrDefault(card => card.Id == request.receiverId)
            ?? throw new Refusal("This is not a friend of yours.");
        long own = call.ProgressOn(song).Best, theirs = call.Database.BestBoard(song.Id).PlaceOf(friend).Score;
        Refusal.Unless(own > theirs, "Beat the score first.");

        call.Database.Run($"""
            INSERT OR REPLACE INTO brags (sender, receiver, song, sender_score, receiver_score, emoji, time)
            VALUES ({call.Player.Id}, {friend.Id}, {song.Id}, {own}, {theirs}, {request.emojieId},
                {call.Now.ToUnixTimeMilliseconds()})
            """);
    }

    [Answers(Packet.Activity)]
    public static ActivityResponse Activity(Call call) => new()
    {
        friendsActivity = Ties(call).ConvertAll(tie => new FriendsActivity
        {
            receiverId = tie.Other.Id,
            receiverName = tie.Other.Name,
            requestType = (int)tie.State,
            createdTime = DateText(tie.Time),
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
            createdTime = DateText(DateTimeOffset.FromUnixTimeMilliseconds(row.GetInt64(8))),
            beaten = row.GetBoolean(9),
        }),
    };

    /// <summary>The player and the player's friends.</summary>
    public static IEnumerable<Card> Circle(Call call) =>
        Ties(call).Where(tie => tie.State == Requesttype.ACCEPTED).Select(tie => tie.Other).Prepend(call.Card);

    /// <summary>Whether a brag to the place's player stands unbeaten.</summary>
    public static bool HasBragged(Call call, Place friend, string? song) => call.Database.Number($"""
        SELECT count(*) FROM brags
        WHERE sender = {call.Player.Id} AND receiver = {friend.Player.Id} AND song = {song} AND sender_score >= {friend.Score}
        """) > 0;

    /// <summary>The one form in which games read dates.</summary>
    public static string DateText(DateTimeOffset time) => time.ToString("dd/MM/yyyy hh:mm:ss tt");

    static List<Tie> Ties(Call call) => call.Database.Rows($"""
        SELECT number, id, name, picture, level, border, background, accepted, asker = id, time
        FROM friendships JOIN players ON id = iif(asker = {call.Player.Id}, asked, asker)
        WHERE {call.Player.Id} IN (asker, asked) ORDER BY time DESC
        """, row => new Tie(
            Card.Read(row),
            row.GetBoolean(7) ? Requesttype.ACCEPTED : row.GetBoolean(8) ? Requesttype.RECEIVED : Requesttype.SENT,
            DateTimeOffset.FromUnixTimeMilliseconds(row.GetInt64(9))));

    sealed record Tie(Card Other, Requesttype State, DateTimeOffset Time);
}
