/*
 * Checks the leaderboards of the game, its events, its songs and friends by changing the server's
 * answers on their way to the game. Relay.Edit is called with each answer and rewrites those of
 * one packet type. It reads local variables of the test, so giving these new values changes the
 * next answer without a new Edit. A board has to be left and opened again to show that. Rows and
 * MasteryRows count the entries of the open board, and Row builds the entries for all of them.
 */
using Lyr;
using Lyr.Net.Transactions;
using Newtonsoft.Json.Linq;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys;

public class BoardsJourney
{
    const int Limit = 100;

    [Fact]
    public void The_own_place_is_always_in_view_however_the_board_stands() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        JArray rows = [];
        relay.Edit = (type, answer) =>
        {
            if (type != GamePacketType.UserLeaderboard) return;
            // Reads the variable at the time of the answer, so each new array given to rows below
            // is served from the next request on.
            answer["global"] = rows;
            answer["attributes"] = JArray.FromObject(new[] { new { key = "GlobalLeaderBoardLimit", value = $"{Limit}" } });
        };
        game.SettleInMenu();
        string rude = ProfanityFilter.profanityWords.First(word => word.Length > 3);
        // Each case gives rank, percentage, the text expected and whether the player's row is in
        // the list. Up to the limit of 100 the rank itself is shown, beyond it or at -1 the
        // percentage. Rank 0 is listed but shows a percentage, and there 0 percent reads as 1.
        foreach (var (rank, percent, place, isListed) in ((int, int, string, bool)[])
        [
            (1, 1, "1", true), (Limit, 3, "100", true), (Limit + 50, 12, "Top 12%", false), (0, 0, "Top 1%", true),
            (-1, 40, "Top 40%", false), (Limit + 50, 100, "Top 100%", false),
        ])
        {
            // Leaves out the player's own rank so that no two rows share it. Rank 1 gives nine
            // others and the player, rank 150 ten others and the player.
            rows = new(Enumerable.Range(1, 10).Where(other => other != rank)
                .Select(other => Row($"P{other}", $"Player {other}", other)));
            rows.Add(Row(AppNetController.Getuserid, "Me", rank, percent));
            game.Tap("LeaderBoard_grp");
            game.Until(() => game.Shows("Own") && game.TextOf("Own/Rank") == place, 10, $"the place {place}");
            // A player out of the list is shown apart from it: at rank 150 eleven rows are sent
            // and ten are counted.
            Assert.Equal(rows.Count - (isListed ? 0 : 1), Rows);
            game.Tap("Home_grp");
        }

        var own = Row(AppNetController.Getuserid, "Me", 4);
        // Awkward rows on purpose: a rude name in capitals, a blank one, and two players who share
        // place 2.
        rows = [Row("A", rude.ToUpperInvariant(), 1), Row("B", "   ", 2), Row("C", "కావ్య", 2), own];
        string[] names =
        [
            "അനുപമ പരമേശ്വരൻ ഉണ്ണികൃഷ്ണൻ", "SimranTheUnstoppable", "ज्ञानेश्वरी क्षीरसागर", "శ్రీకృష్ణదేవరాయలు",
            "கிருஷ்ணமூர்த்தி", "ਹਰਪ੍ਰੀਤ ਸਿੰਘ", "ಕೃಷ್ಣಮೂರ್ತಿ ಭಟ್ಟ", "श्रीनिवास",
        ];
        // Ranks 5 to 10,000 are 9,996 rows, which with the four above make 10,000.
        for (int rank = 5; rank <= 10_000; rank++) rows.Add(Row($"{rank}", names[rank % names.Length], rank));
        game.Tap("LeaderBoard_grp");
        game.Until(() => Rows == 10_000);
        game.Wait(0.5);
        game.Picture("leaderboard-odd-names");
        Assert.False(game.Sees(rude));
        // The rude word is replaced by as many stars as it has letters.
        Assert.True(game.Sees(new string('*', rude.Length)));
        // Only a small number of row objects may exist for the 10,000 entries, so the board must
        // not build one for each.
        Assert.InRange(Scenes.FindAll<LeaderBoardItem>().Count(), 5, 100);
        game.Drag("Places", new(0, 900));
        game.Wait(1);
        game.Picture("leaderboard-scripts");

        // What is known shows at once, and then what is new.
        game.Tap("Home_grp");
        rows = [Row("New", "Newcomer", 1)];
        game.Tap("LeaderBoard_grp");
        game.UntilSeen("Newcomer", 5);
    }));

    [Fact]
    public void The_residents_are_on_the_boards_of_the_game_and_of_its_songs() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        game.SettleInMenu();
        string rude = ProfanityFilter.profanityWords.First(word => word.Length > 3);
        // The event's board gets this one row, while the other boards keep the server's own
        // answers.
        JArray race = [Row("1", rude, 1)];
        relay.Edit = (type, answer) =>
        {
            if (type == GamePacketType.EventLeaderboard) answer["users"] = race;
        };
        game.Tap("LeaderBoard_grp");
        game.Until(() => Rows > 40);
        game.Wait(1);
        game.Picture("leaderboard");
        game.Tap(Scenes.FindAll<Button>().First(button => button.Node.Name.StartsWith("Eventweekly")).Node.Name);
        game.Until(() => game.Shows("EventsLeaderBoard"));
        game.Wait(1);
        game.Picture("leaderboard-event");
        Assert.True(game.Sees(new string('*', rude.Length)));
        game.PressBack();
        game.Until(() => !game.Shows("EventsLeaderBoard"));
        // Empties the same array that the Edit above hands out, so the next opening gets a board
        // without users.
        race.Clear();
        game.Tap(Scenes.FindAll<Button>().First(button => button.Node.Name.StartsWith("Eventweekly")).Node.Name);
        game.Until(() => game.Shows("EventsLeaderBoard/Nobody"));
        game.Wait(0.5);
        game.Picture("leaderboard-event-young");
        game.PressBack();
        game.Until(() => !game.Shows("EventsLeaderBoard"));
        game.PressBack();

        game.Tap("Medal");
        game.Until(() => MasteryRows > 10);
        game.Wait(1);
        game.Picture("mastery");
        game.PressBack();
        game.Until(() => !game.Shows("SongMasteryLeaderboard"));

        // Players without a score have no place, and the list ends where the player's own row is out of range.
        relay.Edit = (type, answer) =>
        {
            if (type != GamePacketType.SongMasteryLeaderboard) return;
            answer["attributes"] = JArray.FromObject(new[] { new { key = "SongMasteryLeaderBoardLimit", value = "10" } });
            // Place 7 holds the player with rank 25, beyond the limit of 10, and place 3 has no
            // score.
            answer["leaderboardInfo"] = new JArray(Enumerable.Range(1, 12).Select(place => place == 7
                ? Row(AppNetController.Getuserid, "Me", 25)
                : Row($"{place}", $"Player {place}", place, score: place == 3 ? 0 : 1000)));
        };
        game.Tap("Medal");
        // Six rows stand before the player's own, and the one without a score falls out, which
        // leaves 5. The own row and those after it are not listed.
        game.Until(() => MasteryRows == 5);
        Assert.Equal("25", game.TextOf("SongMasteryLeaderboard/Song/Place"));
        game.PressBack();
        game.Until(() => !game.Shows("SongMasteryLeaderboard"));

        // What the game keeps of a run without a connection has a score, but no place.
        relay.Edit = (type, answer) =>
        {
            if (type == GamePacketType.SongMasteryLeaderboard)
                answer["leaderboardInfo"] = new JArray(Row(AppNetController.Getuserid, "Me", -1, percent: 0));
        };
        game.Tap("Medal");
        game.Until(() => game.Shows("SongMasteryLeaderboard/Nobody"), 5, "an empty board");
        Assert.Equal("No rank yet", game.TextOf("SongMasteryLeaderboard/Song/Place"));
        game.PressBack();
        game.Until(() => !game.Shows("SongMasteryLeaderboard"));

        relay.Edit = (type, answer) =>
        {
            if (type == GamePacketType.SongMasteryLeaderboard) answer["status"] = (int)ResponseStatus.Failed;
        };
        game.Tap("Medal");
        game.UntilSeen("Something went wrong");
        game.Wait(0.5);
        game.Picture("mastery-refused");
        game.PressBack();
        game.Until(() => !game.Sees("Something went wrong"));
        // Back closed only the message. The board behind it stays open with its failure note and
        // needs a back of its own.
        Assert.True(game.Shows("SongMasteryLeaderboard/Failure"));
        game.PressBack();
        game.Until(() => !game.Shows("SongMasteryLeaderboard"));

        // Without a connection, it must not say that nobody is there.
        game.GoOffline();
        game.Tap("Medal");
        game.UntilSeen("Go online to see the leaderboard");
        Assert.False(game.Shows("SongMasteryLeaderboard/Nobody"));
        game.Wait(0.5);
        game.Picture("mastery-offline");
        game.PressBack();
        game.Until(() => !game.Shows("SongMasteryLeaderboard"));
    }));

    [Fact]
    public void A_refused_board_is_told_and_asked_for_once_more() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        const string Refusal = "Something went wrong";
        int refusals = 2;
        relay.Edit = (type, answer) =>
        {
            // The type is tested first, so only requests for this board use up a refusal. Once the
            // count is below 1 the answers pass unchanged.
            if (type == GamePacketType.UserLeaderboard && refusals-- > 0) answer["status"] = (int)ResponseStatus.Failed;
        };
        game.SettleInMenu();
        game.Tap("ProfileButton");
        game.UntilSeen(Refusal);
        game.Wait(0.5);
        game.PressBack();

        // Who is refused for good gets away all the same.
        game.Until(() => refusals == 0);
        // Both refusals are used up by now. The second must not bring the message back, so a
        // second passes before looking.
        game.Wait(1);
        game.Picture("profile-no-board");
        Assert.False(game.Sees(Refusal));
        game.PressBack();

        // A single refusal this time: the message is shown once, and after it is closed the
        // repeated request fills the board.
        refusals = 1;
        game.Tap("LeaderBoard_grp");
        game.UntilSeen(Refusal);
        game.Wait(0.5);
        game.Picture("leaderboard-refused");
        game.PressBack();
        game.Until(() => Rows > 10);
    }));

    [Fact]
    public void The_results_lead_to_the_songs_board_and_back() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.LeaveBy("Play");
        // Read from the inside out: a run is started, played until it has one gem, and then quit,
        // so that there is a score to place.
        game.Quit(game.PlayUntilGems(game.StartRun(), 1));
        game.ReadResults();
        game.Tap("masteryScoreTab");
        game.Until(() => MasteryRows > 10);
        game.Wait(0.5);
        game.Picture("mastery-results");
        Assert.NotEqual("No rank yet", game.TextOf("SongMasteryLeaderboard/Song/Place"));
        game.PressBack();
        game.Until(() => !game.Shows("SongMasteryLeaderboard"));
        Assert.True(game.Shows("Retrybutton"));

        // A guest can link an account there. His gift waits in the menu.
        game.Tap("masteryScoreTab");
        game.Tap("GoogleLogin");
        game.OpenAccount("Asha");
        game.ReachScene(SceneType.MainMenu);
        game.Tap("OkBtn");
        game.Claim();
    }));

    [Fact]
    public void A_climb_among_friends_is_seen_and_told() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        Constants.EnableFriendsActivity = true;
        // Both are read anew for each answer, so the steps below move the player or add friends
        // just by setting them.
        int own = 50, friends = 4;
        relay.Edit = (type, answer) =>
        {
            if (type != GamePacketType.FriendSongLeaderboard) return;
            // Four friends score 400, 300, 200 and 100. The player's row comes last whatever its
            // score, so the order sent is not the order of scores.
            answer["friendsLeaderboard"] = new JArray(Enumerable.Range(1, friends)
                .Select(place => Row($"{place}", $"Friend {place}", 0, bestScore: 100 * (friends + 1 - place)))
                .Append(Row(AppNetController.Getuserid, "Me", 0, bestScore: own)));
        };
        game.SettleInMenu();
        game.Tap("Medal");
        game.Tap("SongMasteryLeaderboard/FriendsBtn");
        game.UntilSeen("Friend 4");
        // With 50 the player is below all four friends and has passed nobody, so there is no one
        // to tell.
        Assert.False(game.Shows("Brag"));
        game.PressBack();
        game.Wait(0.5);

        // 350 lies between 400 and 300, so three friends are now below the player and the button
        // appears.
        own = 350;
        game.Tap("Medal");
        game.Tap("SongMasteryLeaderboard/FriendsBtn");
        game.UntilSeen("Friend 4");
        game.Wait(0.4);
        game.Picture("friends-climb");
        game.Until(() => game.Shows("Brag"));
        game.Wait(2);
        game.Picture("friends-on-song");

        // With many friends the player's own place is in view, and below it who can be told.
        game.PressBack();
        game.Wait(0.5);
        friends = 200;
        // With 200 friends, number 100 has 10,100 and number 101 has 10,000, so 10,050 puts the
        // player between them, in the middle of the list.
        own = 10_050;
        game.Tap("Medal");
        game.Tap("SongMasteryLeaderboard/FriendsBtn");
        game.UntilSeen("Friend 101");
        game.Until(() => game.Shows("Brag"));
        game.Wait(2);
        game.Picture("friends-many");
        Assert.True(game.Find("SongMasteryLeaderboard/View").ScreenBox().Contains(
            Scenes.FindAll<SongLeaderBoardItem>().Single(item => item.Row.Row.Name.Text == "Me").Node.ScreenBox().Center));

        // They are no friends on the server, which refuses, and the button is there again.
        game.Tap("Brag");
        game.UntilSeen("no longer friends");
        Assert.True(game.Find("Brag").Get<Button>()!.Interactable);
    }));

    /// <summary>
    /// Gives 0 while no board is open, so a test can wait on it before the screen exists. It counts
    /// entries, not the row objects on the screen.
    /// </summary>
    static int Rows => Scenes.Find<LeaderBoardScreenUI>()?.globaldataContainer.GetItemCount() ?? 0;

    static int MasteryRows => Scenes.Find<SongMasteryLeaderboard>()?.GetItemCount() ?? 0;

    /// <summary>
    /// One shape serves all boards: places use rank and topPercentage, the song board also score,
    /// and the friends' board bestScore. The defaults let a test name only the values it is about.
    /// </summary>
    static JObject Row(string id, string name, int rank, int percent = 1, long score = 500, int bestScore = 0) =>
        JObject.FromObject(new { userId = id, userName = name, rank, topPercentage = percent, score, bestScore, venue = 2 });
}
