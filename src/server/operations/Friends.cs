namespace Quillon.Server;

/// <summary>Finding players, and the requests by which they become friends.</summary>
static class Friends
{
    const int MostFound = 20, MostSuggested = 5, MostFriends = 200;

    /// <summary>The id of a text.</summary>
    const string TooMany = "ID_FRIENDSPOP_TOOMANY";

    /// <summary>
    /// By a part of the name, or by the whole tag, which people type in small letters too. Who looks for nobody in particular gets
    /// a few players who are about as good.
    /// </summary>
    [Answers(Packet.SearchUser)]
    public static SearchUserResponse Search(Call call, SearchUserRequest request)
    {
        var found = Profiles.Tidy(request.searchkeyword) is { } part
            ? call.Database.Search(part, IdOf(part), except: call.Player.Id, MostFound)
            : Neighbours.Nearest(call, [.. Ties(call).Select(tie => tie.Other.Id)], MostSuggested);
        return new()
        {
            userSearchList = found.ConvertAll(card => new SearchUser
            {
                uniqueId = card.Number,
                userId = card.Id,
                userName = card.Name,
                image = call.Url(card.Picture),
                venue = card.Level,
                rank = call.Database.TotalBoard().PlaceOf(card).Rank,
            }),
        };
    }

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
                // The oldest first: a new one must not move the others under the player's finger.
                receivedList = [.. ties[Requesttype.RECEIVED].Reverse()],
            },
        };
    }

    [Applies(Packet.FriendRequest)]
    public static FriendsDataResponse Change(Call call, AddFriendRequest request)
    {
        var (own, other, now) = (call.Player.Id, request.friendId, call.Now.ToUnixTimeMilliseconds());
        var ties = Ties(call);
        var state = ties.Find(tie => tie.Other.Id == other)?.State;
        switch (request.requestType, state)
        {
            case (FriendRequestType.ADD, null):
                Refusal.Unless(other != own && call.Database.CardOf(other) != null, "There is no such player.");
                CheckRoom();
                call.Database.Run($"INSERT INTO friendships (asker, asked, accepted, time) VALUES ({own}, {other}, 0, {now})");
                break;
            case (FriendRequestType.ADD or FriendRequestType.ACCEPT, Requesttype.RECEIVED):
                CheckRoom();
                call.Database.Run($"UPDATE friendships SET accepted = 1, time = {now} WHERE asker = {other} AND asked = {own}");
                break;
            case (FriendRequestType.REMOVE, Requesttype.ACCEPTED) or (FriendRequestType.REJECT, Requesttype.RECEIVED)
                or (FriendRequestType.CANCEL, Requesttype.SENT):
                call.Database.Run($"DELETE FROM friendships WHERE asker IN ({own}, {other}) AND asked IN ({own}, {other})");
                call.Database.Run($"DELETE FROM brags WHERE sender IN ({own}, {other}) AND receiver IN ({own}, {other})");
                break;
            case (FriendRequestType.ACCEPT, null or Requesttype.SENT):
                throw new Refusal("This player has not asked you.");
        }
        return new() { friendsList = Show(call).friendsList };

        void CheckRoom() => Refusal.Unless(ties.Count(tie => tie.State != Requesttype.RECEIVED) < MostFriends, TooMany);
    }

    /// <summary>The player and the player's friends.</summary>
    public static IEnumerable<Card> Circle(Call call) =>
        Ties(call).Where(tie => tie.State == Requesttype.ACCEPTED).Select(tie => tie.Other).Prepend(call.Card);

    static string IdOf(string tag) => AlphaNumericConverter.Decode(tag.ToUpperInvariant());

    /// <summary>Everybody who is a friend or has been asked to be one, by either side; the latest change first.</summary>
    public static List<Tie> Ties(Call call)
    {
        // A clock that was once ahead has left times in the future. Residents would answer that late, news be new until then, and
        // a brag stand above all others.
        long now = call.Now.ToUnixTimeMilliseconds();
        call.Database.Run($"UPDATE friendships SET time = {now} WHERE time > {now} AND {call.Player.Id} IN (asker, asked)");
        call.Database.Run($"UPDATE brags SET time = {now} WHERE time > {now} AND {call.Player.Id} IN (sender, receiver)");
        Neighbours.Answer(call);
        return call.Database.Rows($"""
            SELECT number, id, name, picture, level, border, background, accepted, asker = id, time
            FROM friendships JOIN players ON id = iif(asker = {call.Player.Id}, asked, asker)
            WHERE {call.Player.Id} IN (asker, asked) ORDER BY time DESC, number
            """, row => new Tie(
                Card.Read(row), row.GetBoolean(7), row.GetBoolean(8), DateTimeOffset.FromUnixTimeMilliseconds(row.GetInt64(9))));
    }

    /// <param name="Other">The other player.</param>
    /// <param name="IsFriend">The one who was asked has agreed.</param>
    /// <param name="AskedUs">The other player was the one to ask.</param>
    /// <param name="Time">When it came to this.</param>
    public sealed record Tie(Card Other, bool IsFriend, bool AskedUs, DateTimeOffset Time)
    {
        public Requesttype State => IsFriend ? Requesttype.ACCEPTED : AskedUs ? Requesttype.RECEIVED : Requesttype.SENT;
    }
}
