using Lyr;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using Quillon.Server;
using Quillon.Server.Tests;
using Quillon.UI.Kit;

namespace Quillon.Journeys;

public class BragJourney
{
    const string Listening = "listening at ";

    [Fact]
    public void The_results_show_whom_a_run_has_overtaken() => Isolated.Run(() => Journey.Play(game =>
    {
        Constants.EnableFriendsActivity = true;
        game.SettleInMenu();
        game.LeaveBy("Play");
        game.Quit(game.PlayUntilGems(game.StartRun(), 1));
        int score = game.ReadResults().Score;
        var noor = Friend(game, "Noor", score - 1);
        Friend(game, "కావ్య", score + 1);
        Friend(game, "Twin", score);
        game.Tap("brag");
        game.UntilSeen("Noor");
        game.Wait(0.5);
        game.Picture("brag-panel");
        Assert.Single(Scenes.FindAll<SongLeaderBoardItem>(), item => item.Brag.Node.Active);
        Assert.NotSame(Portraits.Face, game.Find("BragPanel/Own/Art").Get<RawImage>()!.Texture);
        game.Tap("Brag");
        game.UntilSeen("Sent");
        game.Wait(0.3);
        game.Picture("brag-sent");
        var brag = noor.Get<ActivityResponse>(new AddFriendsActivityRequest()).bragActivityList!.Single();
        Assert.Equal((score, score - 1, "101"), (brag.senderscore, brag.receiverScore, brag.songId));

        game.PressBack();
        game.Wait(0.5);
        game.Tap("masteryScoreTab");
        game.Tap("SongMasteryLeaderboard/FriendsBtn");
        game.UntilSeen("Noor");
        game.Wait(0.5);
        game.Picture("brag-mastery");
        game.Tap("SongMasteryLeaderboard/Progress");
        game.StartRun();
    }));

    [Fact]
    public void Who_has_no_friends_is_led_to_them() => Isolated.Run(() => Journey.Play(game =>
    {
        Constants.EnableFriendsActivity = true;
        game.SettleInMenu();
        game.Tap("LeaderBoard_grp");
        game.Tap("FriendsBtn");
        game.UntilSeen("No friends here yet");
        game.Wait(0.5);
        game.Picture("leaderboard-alone");
        game.Tap("Nothing/Action");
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
        game.Tap("BragPanel/Progress");
        game.ReachMenu();
        game.Find("FriendTag");
    }));

    /// <summary>A friend without a game, who has played the song of this one.</summary>
    static GameLine Friend(Journey game, string name, int score)
    {
        var friend = new GameLine(new HttpClient { BaseAddress = new Uri(game.Server.Address) }, TimeProvider.System).SignIn(name);
        friend.Do(Asking.Result(score));
        friend.Do(new AddFriendRequest { friendId = AppNetController.Getuserid });
        game.AskLive<FriendsDataResponse>(new AddFriendRequest { friendId = friend.UserId, requestType = FriendRequestType.ACCEPT });
        return friend;
    }
}
