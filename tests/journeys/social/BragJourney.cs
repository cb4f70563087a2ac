/*
 * Plays whole games against a real server to test what friends see of each other's scores: who was
 * overtaken, the bragging about it and the activity feed. Where a single game runs, Friend brings
 * in players who only talk to that game's server. The story of Ben and Asha runs games side by
 * side instead, set up by Play with one shared server, a folder for each player and a name that
 * the other can see. They keep step through Signs, which are files in a common folder. The
 * extension methods in Steps hold the walks through the menus that several stories need.
 */
using Lyr;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using Quillon.Server.Tests;
using Quillon.UI.Kit;

namespace Quillon.Journeys;

public class BragJourney
{
    [Fact]
    public void The_results_show_whom_a_run_has_overtaken() => Isolated.Run(() => Journey.Play(game =>
    {
        Constants.EnableFriendsActivity = true;
        game.SettleInMenu();
        game.LeaveBy("Play");
        game.Quit(game.PlayUntilGems(game.StartRun(), 1));
        // The score is read before any friend exists, because the friends' own scores are placed
        // just around it.
        int score = game.ReadResults().Score;
        var noor = Friend(game, "Noor", score - 1);
        Friend(game, "కావ్య", score + 1);
        // An equal score is the edge case: Twin is neither ahead nor overtaken, so no brag may be
        // offered for him.
        Friend(game, "Twin", score);
        game.Tap("brag");
        game.UntilSeen("Noor");
        game.Wait(0.5);
        game.Picture("brag-panel");
        // Assert.Single fails on none as well as on two, so Noor at score - 1 has a button while
        // the friends at score and score + 1 have not.
        Assert.Single(Scenes.FindAll<SongLeaderBoardItem>(), item => item.Brag.Node.Active);
        Assert.NotSame(Portraits.Face, game.Find("BragPanel/Own/Art").Get<RawImage>()!.Texture);
        game.Tap("Brag");
        game.UntilSeen("Sent");
        game.Wait(0.3);
        game.Picture("brag-sent");
        // Noor asks the server through her own line, which proves that the brag has arrived and
        // was not merely shown as sent. Single also fails if one tap has stored two brags.
        var brag = noor.Get<ActivityResponse>(new AddFriendsActivityRequest()).bragActivityList!.Single();
        Assert.Equal((score, score - 1, "101"), (brag.senderscore, brag.receiverScore, brag.songId));

        // A friend who has played on since the sheet was opened, and is ahead.
        var late = Friend(game, "Late", score - 2);
        game.PressBack();
        game.Wait(0.5);
        game.Tap("brag");
        game.UntilSeen("Late");
        // This has to come after Late is on the sheet. The sheet still holds score - 2 and offers
        // the button, while the server already knows score + 2 and must refuse.
        late.Do(Asking.Result(score + 2));
        game.Wait(0.5);
        // Late has the lowest score of all here, so the last button that can still be used is the
        // one to press.
        game.Tap(Scenes.FindAll<SongLeaderBoardItem>().Last(item => item.Brag.IsUsable).Brag.Node);
        game.UntilSeen("Too late");
        game.Wait(0.5);
        game.Picture("brag-late");
        game.PressBack();
        game.Wait(0.5);
        // A refused brag must not use up the button: once the message is closed it can be pressed
        // again.
        Assert.True(Scenes.FindAll<SongLeaderBoardItem>().Last().Brag.IsUsable);

        game.PressBack();
        game.Wait(0.5);
        game.Tap("masteryScoreTab");
        game.Tap("SongMasteryLeaderboard/FriendsBtn");
        game.UntilSeen("Noor");
        game.Wait(0.5);
        game.Picture("brag-mastery");
        CheckWords(game, "brag-mastery");
        game.PressBack();
        game.Wait(0.5);
        game.Tap("brag");
        game.UntilSeen("Noor");
        CheckWords(game, "brag-panel");
        game.Tap("BragPanel/Progress");
        game.Quit(game.StartRun());
        game.ReadResults();
        game.LeaveBy("nextBtn");
        game.ReachMenu();
        // Noor's better result goes first, so that she is ahead by the time her brag reaches the
        // server.
        noor.Do(Asking.Result(score + 100));
        noor.Do(new BragFriendRequest { receiverId = AppNetController.Getuserid, songId = "101", emojieId = 2 });
        game.OpenFriends();
        game.Tap("ActivityTab");
        game.UntilSeen("Noor has bragged you");
        CheckWords(game, "brag-activity");
    }));

    [Fact]
    public void Overtaking_friends_is_celebrated_below_the_score() => Isolated.Run(() => Journey.Play(game =>
    {
        Constants.EnableFriendsActivity = true;
        game.SettleInMenu();
        // Four friends lie within reach of a short run and one far beyond it. The run must
        // therefore bring more than 40 points for the message and the counts below to hold.
        foreach (var (name, score) in ((string, int)[])[("Vera", 40), ("Mira", 30), ("Zoe_Z", 20), ("Om", 10), ("Ahead", 1_000_000)])
            Friend(game, name, score);
        game.LeaveBy("Play");
        game.Quit(game.PlayUntilGems(game.StartRun(), 1));
        game.ReadResults();
        // The message names the best of those overtaken, Vera with 40, and only counts Mira, Zoe_Z
        // and Om.
        game.UntilSeen("You passed Vera and 3 more!");
        Assert.Equal("4", game.TextOf("brag/Overtaken"));
        game.Wait(1);
        game.Picture("overtaken");
        CheckWords(game, "overtaken");
        game.Tap("TellOvertaken");
        game.UntilSeen("Ahead");
        game.Wait(0.3);
        game.Picture("overtaken-climb");
        game.Wait(1.2);
        game.Picture("overtaken-friends");
        // Only Ahead with 1,000,000 points stays above the player, hence the second place after
        // passing four.
        Assert.Equal("2", game.TextOf("BragPanel/Own/Rank"));
        Assert.True(game.Sees("40"));

        // The brag is not buried below all those who have become friends.
        game.Tap("Brag");
        game.UntilSeen("Sent");
        game.PressBack();
        game.Wait(0.5);
        game.LeaveBy("nextBtn");
        game.ReachMenu();
        game.OpenFriends();
        game.Tap("ActivityTab");
        game.UntilSeen("You have bragged Vera");
        game.Wait(0.5);
        game.Picture("overtaken-activity");
        // Five friendships were made above, yet the feed starts with three entries and grows to
        // five only after AllRequests is tapped.
        Assert.Equal(3, Scenes.FindAll<FeedItem>().Count());
        game.Tap("AllRequests");
        game.Until(() => Scenes.FindAll<FeedItem>().Count() == 5);
    }));

    [Fact]
    public void Who_has_no_friends_is_led_to_them() => Isolated.Run(() => Journey.Play(game =>
    {
        Constants.EnableFriendsActivity = true;
        game.SettleInMenu();
        game.Tap("ProfileButton");
        game.Tap("ShareBtn");
        game.UntilSeen("Copied");
        Assert.Contains($"PlayerId: {ProfileTag.Own} ,", Clipboard.Text);
        game.Wait(0.3);
        game.Picture("profile-share");
        game.PressBack();

        game.Tap("LeaderBoard_grp");
        game.Tap("FriendsBtn");
        game.UntilSeen("No friends here yet");
        game.Wait(0.5);
        game.Picture("leaderboard-alone");
        game.Tap("Nothing/Action");
        // What Find returns is not needed: the check is that the button has led to the page with
        // the tag field. The same holds for the other two ways there below.
        game.Find("FriendTag");
        game.Tap("Home_grp");
        game.Tap("Medal");
        game.Tap("SongMasteryLeaderboard/FriendsBtn");
        game.Tap("SongMasteryLeaderboard/Progress");
        game.Find("FriendTag");
        game.Tap("Home_grp");

        game.LeaveBy("Play");
        game.Quit(game.PlayUntilGems(game.StartRun(), 1));
        game.ReadResults();
        game.Tap("brag");
        game.UntilSeen("No friends here yet");
        game.Wait(0.5);
        game.Picture("brag-alone");
        // From the results the way to the friends leads through the menu, so the menu has to be
        // reached before the tag field can be looked for.
        game.Tap("BragPanel/Progress");
        game.ReachMenu();
        game.Find("FriendTag");
    }));

    [Fact]
    public void Two_friends_overtake_each_other_while_one_of_them_is_away()
    {
        // Disposal runs in reverse order: first Ben's game, then the server, and last the folder
        // that both were given.
        using var folder = new TempFolder();
        string root = folder.Path;
        using var server = SharedServer.Start(root, out string address);
        // Ben's game runs beside the test and waits at once for Asha's tag, so it can be started
        // before hers.
        using var ben = Isolated.Start(() => Play(root, address, "Ben", (game, signs) =>
        {
            string tag = signs.Await("Asha's tag");
            game.OpenFriends();
            game.Tap("FriendTag");
            Headless.Type(tag);
            game.Tap("AddFriend");
            game.UntilSeen("on its way to Asha");
            game.Tap("FriendOk");
            signs.Give("Ben has asked");

            // Asha gives this sign only after she has accepted the request and finished her run,
            // so the friendship and her score both exist from here on.
            int hers = int.Parse(signs.Await("Asha has played"));
            game.Tap("Home_grp");
            game.OpenFriends();
            game.UntilSeen("Asha");
            game.Wait(0.5);
            game.Picture("two-friends");
            game.Tap("Home_grp");
            int his = game.Beat(hers);
            game.Tap("brag");
            game.UntilSeen("Asha");
            game.Tap("Brag");
            game.UntilSeen("Sent");
            game.Wait(0.5);
            game.Picture("two-overtaken");
            game.PressBack();
            game.Wait(0.5);
            game.LeaveBy("nextBtn");
            game.ReachMenu();
            // The sign follows the brag and carries his score, which Asha needs to know how far
            // she has to play.
            signs.Give("Ben has bragged", $"{his}");

            signs.Await("Asha has answered");
            game.OpenFriends();
            game.Tap("ActivityTab");
            game.UntilSeen("Asha has bragged you");
            game.UntilSeen("Brag beaten");
            game.Wait(0.5);
            game.Picture("two-answered");
            game.Tap("FriendsTab");
            // Removing Asha must empty the list of friends and the activity as well, which the
            // last two waits check.
            game.Tap("RemoveFriend");
            game.Tap("ConfirmRemove");
            game.UntilSeen("No friends yet");
            game.Tap("ActivityTab");
            game.UntilSeen("Nothing has happened");
        }));

        Isolated.Run(() => Play(root, address, "Asha", (game, signs) =>
        {
            signs.Give("Asha's tag", ProfileTag.Own);
            signs.Await("Ben has asked");
            game.OpenFriends();
            game.Tap("RequestsTab");
            game.Tap("AcceptFriend");
            game.UntilSeen("No requests");
            game.Tap("Home_grp");
            // Beat runs before Give, so the sign appears only when her results are on the screen.
            // Her first game ends right after it.
            signs.Give("Asha has played", $"{game.Beat(0)}");
        }));

        // The same name gives the same folder under root, so this second game goes on with the
        // data of the first.
        Isolated.Run(() => Play(root, address, "Asha", (game, signs) =>
        {
            int his = int.Parse(signs.Await("Ben has bragged"));
            game.OpenFriends();
            game.Tap("ActivityTab");
            game.UntilSeen("Ben has bragged you");
            game.Wait(0.5);
            game.Picture("two-bragged");
            // Revenge must lead to the lobby, since Beat starts from its Play button.
            game.Tap("Revenge");
            game.Until(() => game.Shows("Medal"));
            game.Wait(0.5);
            game.Picture("two-revenge");
            game.Beat(his);
            game.Tap("brag");
            game.UntilSeen("Ben");
            game.Tap("Brag");
            game.UntilSeen("Sent");
            signs.Give("Asha has answered");
        }));
        // Ben still has steps to do after Asha's last sign, so his story is finished before
        // anything is disposed of.
        ben.Finish();
    }

    static void Play(string root, string address, string name, Action<Journey, Signs> story) => Journey.Play(game =>
    {
        Constants.EnableFriendsActivity = true;
        game.SettleInMenu();
        // The name is sent before the story begins, because the other player waits for texts that
        // contain it.
        game.AskLive<EmptyResponse>(new UpdateUserDetailsRequest { name = name });
        story(game, new Signs(game, root));
    }, new() { Folder = Path.Combine(root, name), ServerAt = address });

    /// <summary>By which the players tell each other how far they are, in real time.</summary>
    sealed record Signs(Journey Game, string Folder)
    {
        /// <summary>
        /// A sign is a file whose name is the message and whose content is the value. Each can be
        /// given once, as File.Move throws when the target exists.
        /// </summary>
        public void Give(string sign, string value = "")
        {
            // The value is written under another name and then moved, so that Await cannot find a
            // sign that is still half written. Both players use the same draft, which works
            // because the stories take strict turns in giving signs.
            File.WriteAllText(Path.Combine(Folder, "draft"), value);
            File.Move(Path.Combine(Folder, "draft"), Path.Combine(Folder, sign));
        }

        public string Await(string sign)
        {
            string path = Path.Combine(Folder, sign);
            // Signs are not removed, so one given earlier is found at once. Otherwise the wait
            // lasts up to four minutes of real time, and the game is stepped in each round so that
            // it keeps running meanwhile.
            for (var end = DateTime.UtcNow.AddMinutes(4); !File.Exists(path); Thread.Sleep(10))
            {
                Assert.True(DateTime.UtcNow < end, $"Waited for \"{sign}\" in vain.");
                Game.Step();
            }
            return File.ReadAllText(path);
        }
    }

    static void CheckWords(Journey game, string name)
    {
        foreach (string language in Enum.GetNames<Languages>())
        {
            LocalizationManager.Instance.SelectLanguage(language, true);
            game.Wait(0.2);
            if (language is "Tamil" or "Malayalam" or "Hindi") game.Picture($"words-{name}-{language}".ToLowerInvariant());
            // A label passes if its text fits and does not start with "ID_", the mark of a text
            // key that was shown without being translated.
            Assert.All(Scenes.FindAll<Label>().Where(label => label.Enabled && label.Text != ""),
                label => Assert.True(label.Fits && !label.Text.StartsWith("ID_"), $"{name}, {language}: {label.Text}"));
        }
        // The stories look for English texts, so the language has to be set back before they go
        // on.
        LocalizationManager.Instance.SelectLanguage("English", true);
        game.Wait(0.2);
    }

    /// <summary>A friend without a game, who has played the song of this one.</summary>
    static GameLine Friend(Journey game, string name, int score)
    {
        var friend = new GameLine(new HttpClient { BaseAddress = new Uri(game.Server.Address) }, new JourneyClock()).SignIn(name);
        friend.Do(Asking.Result(score));
        // A friendship takes both sides: the friend asks under the name of the new line, and the
        // game then accepts under its own player. The result is sent before, so the friend has a
        // score from the start.
        friend.Do(new AddFriendRequest { friendId = AppNetController.Getuserid });
        game.AskLive<FriendsDataResponse>(new AddFriendRequest { friendId = friend.UserId, requestType = FriendRequestType.ACCEPT });
        return friend;
    }
}

/// <summary>
/// The file modifier keeps these helpers out of sight of the other journeys, which may have an
/// OpenFriends of their own.
/// </summary>
file static class Steps
{
    public static void OpenFriends(this Journey game)
    {
        // The walk starts where OptionsButton is shown, so stories on another page tap Home_grp
        // first.
        game.Tap("OptionsButton");
        game.Tap("ADDFriendbtn");
        game.Find("FriendTag");
        game.Wait(0.5);
    }

    /// <summary>Plays the lobby's song until it has brought more points than that, and returns what the results say.</summary>
    public static int Beat(this Journey game, int score)
    {
        game.LeaveBy("Play");
        var player = game.StartRun();
        // The margin of 50 keeps the lead clear: Beat(0) plays on until the score is above 50,
        // Beat(120) until it is above 170. The number returned comes from the results, as that is
        // what the other player has to beat.
        game.PlayUntil(player, () => Playing.Score > score + 50);
        game.Quit(player);
        return game.ReadResults().Score;
    }
}
