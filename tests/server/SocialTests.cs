/*
 * Checks what players see of each other: friendships, search, brags, the global board and the
 * messages about friends. The class's own server carries Asha and Ben, while tests about
 * residents, the server's own players, start a second TestServer with HasResidents set. Time
 * passes only when a test moves Now, and the effects are read by asking again for lists, boards or
 * news. The order of calls matters throughout, because a request or a look at the board can itself
 * change what the server has stored.
 */
namespace Quillon.Server.Tests;

public sealed class SocialTests : IDisposable
{
    readonly TestServer server = new();
    readonly GameLine asha, ben;

    /// <summary>
    /// The names are given because the searches, the board and the messages are compared with them.
    /// </summary>
    public SocialTests() => (asha, ben) = (server.Player("Asha"), server.Player("Ben"));

    public void Dispose() => server.Dispose();

    /// <summary>Asha has asked Ben. The lists are hers and then his, each as accepted, sent and received.</summary>
    [Theory]
    [InlineData(false, FriendRequestType.ACCEPT, "100 100")]
    [InlineData(false, FriendRequestType.ADD, "100 100")]
    [InlineData(false, FriendRequestType.REJECT, "000 000")]
    [InlineData(false, FriendRequestType.CANCEL, "010 001")]
    [InlineData(true, FriendRequestType.CANCEL, "000 000")]
    [InlineData(true, FriendRequestType.ADD, "010 001")]
    [InlineData(true, FriendRequestType.ACCEPT, "010 001")]
    public void Only_the_one_who_was_asked_can_make_a_friendship(bool byAsha, FriendRequestType step, string lists)
    {
        // Without a requestType the request asks for a friendship, which leaves the lists at "010
        // 001": one sent by Asha, one received by Ben. The cases that expect this same text are
        // those where the step must change nothing.
        asha.Do(new AddFriendRequest { friendId = ben.UserId });
        var (actor, other) = byAsha ? (asha, ben) : (ben, asha);

        // The answer is not looked at, since some of these steps have no effect. Only the lists
        // decide.
        actor.Ask<FriendsDataResponse>(new AddFriendRequest { friendId = other.UserId, requestType = step });

        Assert.Equal(lists, $"{Lists(asha)} {Lists(ben)}");

        static string Lists(GameLine player)
        {
            var all = player.Get<FriendsListResponse>(new FriendListRequest()).friendsList!;
            return $"{all.acceptedList!.Count}{all.sentList!.Count}{all.receivedList!.Count}";
        }
    }

    /// <summary>
    /// Letter case does not matter and the searcher is left out of her own results. The percent
    /// sign and the quotes are matched as plain text, so they find nobody instead of everybody. An
    /// empty result becomes "" through Concat.
    /// </summary>
    [Theory]
    [InlineData("bE", "Ben")]
    [InlineData("Asha", "")]
    [InlineData("%", "")]
    [InlineData("", "")]
    [InlineData("' OR ''='", "")]
    public void The_search_finds_others_by_a_part_of_their_name(string part, string found) => Assert.Equal(found, string.Concat(
        asha.Get<SearchUserResponse>(new SearchUserRequest { searchkeyword = part }).userSearchList!
            .Select(user => user.userName)));

    [Fact]
    public void The_search_finds_a_player_by_the_tag_however_it_is_typed()
    {
        string tag = AlphaNumericConverter.Encode(ben.UserId).ToLowerInvariant();
        var found = asha.Get<SearchUserResponse>(new SearchUserRequest { searchkeyword = $" {tag} " }).userSearchList!;
        Assert.Equal(ben.UserId, Assert.Single(found).userId);
    }

    [Fact]
    public void A_brag_needs_a_friend_and_a_better_score_and_can_be_beaten()
    {
        // The claimed 99999 must not be believed: the brag is shown further down with the 600
        // points that Asha really has.
        var brag = new BragFriendRequest { receiverId = ben.UserId, songId = Beginners.Id, senderScore = 99999, emojieId = 1 };
        asha.Play(Beginners, 500);
        ben.Play(Beginners, 500);
        asha.Do(new AddFriendRequest { friendId = ben.UserId });
        ben.Do(new AddFriendRequest { friendId = asha.UserId, requestType = FriendRequestType.ACCEPT });
        // Both stand at 500, and a tie is not enough for a brag.
        asha.IsRefused(brag);
        asha.Play(Beginners, 600);
        asha.Do(brag);

        Assert.Equal((600, 500, false, "05/03/2030 09:00:00 AM"),
            (Seen().senderscore, Seen().receiverScore, Seen().beaten, Seen().createdTime));
        var board = asha.Get<FriendsSongLeaderboardResponse>(new FriendsSongLeaderboardRequest { songId = Beginners.Id });
        Assert.Equal([("Asha", false), ("Ben", true)], board.friendsLeaderboard!.Select(row => (row.userName, row.isbragged)));
        // One point above the bragged 600 beats it, and the stored brag tells so without being
        // sent again.
        ben.Play(Beginners, 601);
        Assert.True(Seen().beaten);

        // At 700 against 601 Asha is ahead again, so the refusal below can only come from the
        // ended friendship.
        asha.Play(Beginners, 700);
        ben.Do(new AddFriendRequest { friendId = asha.UserId, requestType = FriendRequestType.REMOVE });
        asha.IsRefused(brag);

        BragActivity Seen() => ben.Get<ActivityResponse>(new AddFriendsActivityRequest()).bragActivityList!.Single();
    }

    [Fact]
    public void The_global_board_shows_the_best_in_order_and_the_players_own_row()
    {
        int places = TestServer.Economy.Players.BoardPlaces;
        // Fills the board exactly, with scores from 100 to 99 + places. Asha has not played, so
        // her row comes after all of these with rank 0.
        foreach (int score in Enumerable.Range(100, places)) server.Player().Play(Beginners, score);
        Assert.Equal((places + 1, places, 0), Own(asha));

        asha.Play(Beginners, 50);
        ben.Play(Beginners, 5000);

        // With 50 points Asha comes behind the filled board and Ben, hence rank places + 2, though
        // her row is still the one added at index places. Ben's 5000 puts him first, so he needs
        // no added row; this holds while places is below 4901.
        Assert.Equal((places + 1, places, places + 2), Own(asha));
        Assert.Equal((places, 0, 1), Own(ben));

        static (int Rows, int At, int Rank) Own(GameLine player)
        {
            var rows = player.Get<GlobalLeadboardResponse>(new GloballeaderboardRequest()).global!;
            int at = rows.FindIndex(row => row.userId == player.UserId);
            return (rows.Count, at, rows[at].rank);
        }
    }

    [Fact]
    public void Residents_play_on_by_themselves_and_can_be_found()
    {
        using var town = new TestServer(options => options with { HasResidents = true });
        var player = town.Player("Newcomer");
        var first = Board();
        Assert.Equal(0, player.Get<UserDetails>(new UserProfileRequest()).globalRank);
        Assert.Equal(100, first[^1].topPercentage);

        town.Now += TimeSpan.FromDays(1);
        var next = Board().ToDictionary(row => row.userId!);
        // A row may drop off the board overnight, but whoever is still on it must not have lost
        // points.
        Assert.All(first, row => Assert.True(!next.TryGetValue(row.userId!, out var later) || later.score >= row.score));
        Assert.True(next.Values.Sum(row => row.score) > first.Sum(row => row.score));

        town.Restart();
        // The order of the keys is compared too, so a restart may neither replace the residents
        // nor shuffle them.
        Assert.Equal(next.Keys, Board().Select(row => row.userId!));
        var found = player.Get<SearchUserResponse>(new SearchUserRequest { searchkeyword = first[0].userName }).userSearchList!;
        Assert.Contains(found, user => user.userId == first[0].userId && user.venue > 0);
        player.Do(new AddFriendRequest { friendId = first[0].userId });

        // Who types nothing gets a few who are about as good, and nobody whom he knows.
        var near = Near();
        Assert.Equal(5, near.Count);
        player.Do(new AddFriendRequest { friendId = near[0] });
        // The one just asked drops out and the other four move up, so only the fifth place is new.
        Assert.Equal(near[1..], Near()[..4]);

        List<string?> Near() => player.Get<SearchUserResponse>(new SearchUserRequest { searchkeyword = "" }).userSearchList!
            .ConvertAll(user => user.userId);

        List<UserLeaderboard> Board() => player.Get<GlobalLeadboardResponse>(new GloballeaderboardRequest()).global!;
    }

    [Fact]
    public void Residents_answer_after_a_while_and_ask_by_themselves()
    {
        using var town = new TestServer(options => options with { HasResidents = true });
        var player = town.Player("Newcomer");
        var board = player.Get<GlobalLeadboardResponse>(new GloballeaderboardRequest()).global!;
        foreach (var row in board.Take(30)) player.Do(new AddFriendRequest { friendId = row.userId });
        Assert.Equal((0, 30, 0), Lists());

        // After 90 minutes some have agreed but not all, which shows that the residents answer at
        // different times.
        town.Now += TimeSpan.FromMinutes(90);
        Assert.InRange(Lists().Accepted, 3, 29);
        town.Now += TimeSpan.FromDays(1);
        // A day later no request is left open. Those missing from the 30 accepted have declined,
        // and up to ten may do so.
        Assert.Equal(0, Lists().Sent);
        Assert.InRange(Lists().Accepted, 20, 30);
        Assert.Equal("ID_FRIENDS_AGREED", News(player)!.titleKey);

        var loner = town.Player("Loner");
        Assert.Null(News(loner));
        // Sets the count of finished runs directly instead of playing 30 of them. Until then no
        // resident asks the loner, as the missing news above shows.
        town.Edit(loner, stored => stored.Run.Finished = 30);
        Assert.Equal("ID_FRIENDS_ASKED", News(loner)!.titleKey);
        Assert.Single(loner.Get<FriendsListResponse>(new FriendListRequest()).friendsList!.receivedList!);

        (int Accepted, int Sent, int Received) Lists()
        {
            var all = player.Get<FriendsListResponse>(new FriendListRequest()).friendsList!;
            return (all.acceptedList!.Count, all.sentList!.Count, all.receivedList!.Count);
        }
    }

    [Fact]
    public void A_resident_who_is_ahead_dares_the_friend_once_per_song()
    {
        using var town = new TestServer(options => options with { HasResidents = true });
        var player = town.Player("Newcomer");
        // A score this low leaves residents ahead, which a dare needs.
        player.Play(Beginners, 50);
        foreach (var row in player.Get<GlobalLeadboardResponse>(new GloballeaderboardRequest()).global!.Take(20))
            player.Do(new AddFriendRequest { friendId = row.userId });
        town.Now += TimeSpan.FromDays(3);
        // Each visit gives the residents a chance to dare. Since the player has a score in one
        // song only, three visits must still leave a single dare.
        for (int visit = 0; visit < 3; visit++) News(player);

        var dare = Assert.Single(player.Get<ActivityResponse>(new AddFriendsActivityRequest()).bragActivityList!);
        Assert.Equal((player.UserId, Beginners.Id, false), (dare.receiverId, dare.songId, dare.beaten));
        Assert.True(dare.senderscore > dare.receiverScore);
        player.Play(Beginners, dare.senderscore + 1);
        Assert.True(player.Get<ActivityResponse>(new AddFriendsActivityRequest()).bragActivityList!.Single().beaten);
    }

    [Fact]
    public void Who_was_away_is_told_once_what_friends_did()
    {
        asha.Do(new AddFriendRequest { friendId = ben.UserId });
        Assert.Null(News(asha));
        // News is asked for twice here and gives the same message both times: reading does not use
        // it up, only the claim below does.
        Assert.Equal(("ID_FRIENDS_ASKED", "Asha"), (News(ben)!.titleKey, News(ben)!.message));
        ben.Do(new ClaimNotificationRewardRequest { notificationId = News(ben)!.notificationId, buttonId = 2 });
        Assert.Null(News(ben));

        ben.Do(new AddFriendRequest { friendId = asha.UserId, requestType = FriendRequestType.ACCEPT });
        // Ben took the last step himself, so only Asha is told of it.
        Assert.Null(News(ben));
        Assert.Equal(("ID_FRIENDS_AGREED", "Ben"), (News(asha)!.titleKey, News(asha)!.message));
    }

    [Fact]
    public void A_clock_that_was_once_ahead_keeps_nobody_waiting()
    {
        using var town = new TestServer(options => options with { HasResidents = true });
        var (player, other) = (town.Player("Newcomer"), town.Player("Other"));
        var now = town.Now;
        // The requests are made a year ahead, so their times lie in the future once the clock is
        // set back.
        town.Now += TimeSpan.FromDays(365);
        other.Do(new AddFriendRequest { friendId = player.UserId });
        foreach (var row in player.Get<GlobalLeadboardResponse>(new GloballeaderboardRequest()).global!.Take(20))
            player.Do(new AddFriendRequest { friendId = row.userId });

        town.Now = now;
        // A message dated in the future can be put away as well, and then stays away.
        player.Do(new ClaimNotificationRewardRequest { notificationId = News(player)!.notificationId, buttonId = 2 });
        Assert.Null(News(player));
        town.Now += TimeSpan.FromDays(1);
        // One day by the corrected clock is enough for some residents to agree. Nobody waits for
        // the wrong year to come round.
        Assert.NotEmpty(player.Get<FriendsListResponse>(new FriendListRequest()).friendsList!.acceptedList!);
    }

    /// <summary>
    /// In the first case the clock runs 400 days ahead between two right readings. In the second
    /// the town is first seen 21,900 days, or 60 years of 365 days, too early and then jumps to the
    /// right time.
    /// </summary>
    [Theory]
    [InlineData(0, 400)]
    [InlineData(-21_900, 0)]
    public void A_clock_that_was_once_wrong_neither_spoils_nor_stops_the_boards(int daysOffAtFirst, int daysOffLater)
    {
        using var town = new TestServer(options => options with { HasResidents = true });
        var now = town.Now;
        town.Now = now.AddDays(daysOffAtFirst);
        var player = town.Player("Newcomer");
        long first = Sum();
        town.Now = now.AddDays(daysOffLater);
        // The sum is not used. Asking for the board at this hour is the point, since it lets the
        // residents play on by the wrong clock.
        Sum();
        town.Now = now;
        long back = Sum();
        // The wrong time may add at most half of the first sum, and nobody's points are taken back
        // to undo it.
        Assert.InRange(back, first, 1.5 * first);
        town.Now += TimeSpan.FromDays(1);
        // A normal day must still add at least one point and at most a fifth, so the boards
        // neither stand still nor catch up in a leap.
        Assert.InRange(Sum(), back + 1, 1.2 * back);

        long Sum() => player.Get<GlobalLeadboardResponse>(new GloballeaderboardRequest()).global!.Sum(row => (long)row.score);
    }

    [Fact]
    public void A_friend_who_deletes_the_account_goes_and_a_full_list_takes_no_more()
    {
        asha.Do(new AddFriendRequest { friendId = ben.UserId });
        ben.Do(new AddFriendRequest { friendId = asha.UserId, requestType = FriendRequestType.ACCEPT });
        ben.Do(new DeleteAccountRequest());
        // Removing a friend whose account is gone is answered with a list and not with an error.
        var left = asha.Get<FriendsDataResponse>(
            new AddFriendRequest { friendId = ben.UserId, requestType = FriendRequestType.REMOVE }).friendsList!;
        Assert.Empty(left.acceptedList!);
        asha.IsRefused(new AddFriendRequest { friendId = ben.UserId });

        // Requests that nobody has answered fill the list too, so 200 of them are enough to have
        // the next one turned down. Ask is used for that one because the message of the answer is
        // needed.
        for (int friend = 0; friend < 200; friend++) asha.Do(new AddFriendRequest { friendId = server.Player().UserId });
        var answer = asha.Ask<FriendsDataResponse>(new AddFriendRequest { friendId = server.Player().UserId });
        Assert.Equal("ID_FRIENDSPOP_TOOMANY", answer.message);
    }

    /// <summary>
    /// Gives the first message about friends, or null if there is none. Other kinds of messages are
    /// passed over so that they cannot disturb the tests.
    /// </summary>
    static GameNotificationData? News(GameLine player) => player.Get<GameNotificationResponse>(new GameNotificationRequest())
        .gameNotificationDatas!.Find(message => message.titleKey!.StartsWith("ID_FRIENDS"));
}
