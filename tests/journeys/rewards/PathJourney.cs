/*
 * Follows the path on which stars open levels and their boxes, from the lobby button to the
 * collected reward. Most tests lift the player to a number of stars, open the path and collect
 * boxes by name, then compare the client's and the server's balances with the level rules. The
 * network hook OnTheLine is used to lose, hold or delay requests, and stays in force until it is
 * replaced or cleared. Window size matters as well, since the path is laid out differently in
 * landscape and must keep its place when turned.
 */
using Quillon.Journeys.Net;
using Quillon.Journeys.Songs;
using Quillon.Journeys.Touring;
using Quillon.Server;
using Quillon.UI.Kit;

namespace Quillon.Journeys.Rewards;

/// <summary>The path of levels and boxes.</summary>
public sealed class PathJourney
{
    /// <summary>
    /// Indexed from zero, while the names of boxes count from one: Box101 is Levels[0].Boxes[0],
    /// and Box202 is Levels[1].Boxes[1].
    /// </summary>
    static readonly LevelRule[] Levels = new Economy(ContentFiles.FindFolder()).Journey;

    static long Gems => UserStates.Read<UserProfileState>().Diamonds;

    [Fact]
    public void Boxes_that_the_stars_have_reached_pay_once() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.RiseTo(4);
        game.Tap("LevelButton");
        long gems = Gems, first = GemsIn(0, 0), last = GemsIn(1, 1);

        // The claim is lost and sent again, while the box already shows as collected and the player looks at what was in it.
        game.OnTheLine = (request, send) =>
            request.Is(GamePacketType.JourneyCollectReward) ? Task.FromException(new HttpRequestException("Lost.")) : send();
        // A landscape window shows them all.
        if (!Page.IsWide) game.Tap("More");
        // The callback clears the hook first, since the replayed claim would fail again otherwise.
        // The profile is then read anew, and both sides must agree on one payment.
        game.Collect("Box101", () =>
        {
            game.OnTheLine = null;
            game.UntilReplayed();
            game.RefreshProfile();
            Assert.Equal((gems + first, gems + first), (game.BalanceOnTheServer(), Gems));
        });
        game.Wait(1);
        // Checked again after the reward has been closed, when a second booking on the client
        // would show.
        Assert.Equal(gems + first, Gems);

        game.GoOffline();
        game.Collect("Box202");
        // Without a line the client counts the gems by itself; after the replay the server must
        // arrive at the same sum and the client must not add them again.
        game.Until(() => Gems == gems + first + last);
        game.RestoreConnection();
        game.UntilReplayed();
        game.Wait(3);
        Assert.Equal((gems + first + last, gems + first + last), (game.BalanceOnTheServer(), Gems));

        // The game believes in stars that the server does not know of.
        game.Tap("Back");
        // Gives the client alone just the stars that Box301 asks for. The hook on the next line
        // leaves profile requests unanswered for good, so the server's true number cannot
        // overwrite this.
        UserStates.Change<UserProfileState>(profile => profile.Stars = Levels[2].Boxes[0].Stars);
        game.OnTheLine = (request, send) => request.Is(GamePacketType.UserProfile) ? Task.Delay(Timeout.Infinite) : send();
        game.Tap("Level");
        game.Tap("Box301/Collect");
        game.Tap("CloseBtn");
        // The box can be pressed again after the refusal, and is refused again. Finding Play at
        // the end shows that the player is not stuck on the path.
        game.Tap("Box301/Collect");
        game.Tap("CloseBtn");
        game.Tap("Back");
        game.Find("Play");
    }));

    [Fact]
    public void The_ball_moves_on_with_the_stars() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("Case1");
        game.UntilSeen("Play songs");
        game.Tap("Level");
        game.Wait(1);
        game.Picture("journey-new");
        Assert.False(game.Sees("Play songs"), "What the lobby says of itself hangs over the next page.");

        // It says what the level gives, also to those who have its song already.
        Assert.Equal($"+{Levels[0].Gives[Goods.Gems]}", game.TextOf("Gifts/Gift/Amount"));
        game.PressBack();

        game.RiseTo(17);
        game.Until(() => game.TextOf("Level/Text") == "17/20", 20);
        game.Picture("lobby-progress");
        game.Tap("Level");
        // One picture is taken soon after opening and another three seconds later, to catch the
        // ball on its way and at its goal.
        game.Wait(0.7);
        game.Picture("journey-from");
        game.Wait(3);
        game.Picture("journey");
        game.Tap("ShowSongs");
        game.Wait(1.5);
        game.Picture("journey-songs");
        game.PressBack();
        game.Until(() => !game.Shows("JourneySongs"));

        // What a level has opened can be bought there.
        var first = UserStates.Read<JourneyState>().journeyList.Find(level => level.venueId == 1)!;
        // Opens the songs of this level directly on the page, without looking for its button on
        // the path.
        Scenes.Find<ProgressUI>()!.ShowSongs(first);
        game.Wait(1.5);
        game.Picture("journey-songs-open");
        game.Buy("JourneySongs/Get");
        // The purchase also starts the run. Single holds the level to one song, so there is no
        // doubt which is meant.
        Assert.Equal(first.songs!.Single().songId, game.SongOfTheRun());
    }));

    [Fact]
    public void A_song_leads_to_the_boxes_that_its_stars_have_reached() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.WinStars(5);
        game.PlayToTheEnd(game.StartSong("101"));
        game.ReadResults();
        game.Wait(1);
        game.Picture("results-boxes");
        game.LeaveBy("Journey");
        game.ReachScene(Lyr.SceneType.MainMenu);

        // Waits until the page shows the server's gems, so that the coin balance read below is not
        // compared with a page that is still behind.
        game.Until(() => game.Shown("Head/Gems") == game.BalanceOnTheServer());
        game.Wait(3);
        game.Picture("journey-after-song");
        long coins = game.BalanceOnTheServer(Goods.Coins);
        game.Collect("Box201");
        game.Until(() => game.TextOf("Head/Coins") == $"{coins + Levels[1].Boxes[0].Gives[Goods.Coins]}");
        game.Picture("journey-coins");
        game.Tap("Back");
        game.Until(() => SequenceOrganizer.GetCurrentSequence() == SequenceOrganizer.SequenceOrder.CoinProgression);
        game.Wait(0.9);
        game.Picture("cases-filling");
        // Either outcome will do: the first case has left INPROGRESS, or its text begins with a 1
        // as the coins are counted in.
        game.Until(() => RewardManager.instance!.TotalRewards[0].currentrewardstate != RewardStatus.INPROGRESS
            || game.TextOf("Case1/Text").StartsWith("1"), 20);
        game.Picture("cases-filled");

        // Here the player is told of the new level.
        game.Find("LevelUpPanel");
    }));

    [Fact]
    public void Two_boxes_for_the_same_stars_are_one_chest() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.RiseTo(36);
        game.Tap("Level");
        game.Wait(4);
        game.Picture("journey-end");
        game.Collect("Box702");
        game.Picture("journey-second");
        // The same name is collected twice on purpose: after the first reward the chest stays and
        // offers the second. The server must then hold one of each power-up.
        game.Collect("Box702");
        game.Until(() => !game.Shows("Box702/Collect"));
        Assert.Equal((1, 1), (game.BalanceOnTheServer("POWERUP_4"), game.BalanceOnTheServer("POWERUP_8")));
    }));

    [Fact]
    public void The_path_keeps_its_place_when_the_window_is_turned() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();

        // At its beginning too the ball stays in view.
        game.Tap("Level");
        game.Wait(1);
        Headless.Resize(1080, 1920);
        game.Wait(0.5);
        Assert.True(Page.Area.Contains(game.Find("Path/Content/Ball").ScreenBox().Center));
        Headless.Resize(1920, 1080);
        game.PressBack();
        game.RiseTo(36);
        // At this height every box of every level has been reached and none is collected, so the
        // badge must equal the number of all boxes.
        game.Until(() => game.TextOf("Level/Waiting") == $"{Levels.Sum(level => level.Boxes.Length)}", 20);
        int waiting = game.Shown("Level/Waiting");
        game.Tap("Level");
        game.Wait(4);
        Assert.Equal($"{waiting} to collect", game.TextOf("More/Content/Caption"));
        game.Tap("More");
        game.Collect("Box101");
        Assert.Equal($"{waiting - 1} to collect", game.TextOf("More/Content/Caption"));

        // It also leads onwards.
        game.Find("More");
        // Turns the window through three shapes, the first of them twice, and the box that More
        // has led to must stay in view each time.
        foreach (var (width, height) in ((int, int)[])[(1080, 1920), (1024, 768), (1080, 1920)])
        {
            Headless.Resize(width, height);
            game.Wait(1);
            game.Picture($"journey-turned-{width}");
            Assert.True(Page.Window.Contains(game.Find("Box201/Collect").ScreenBox().Center));
        }

        // What has been pressed is still waited for.
        var turned = new TaskCompletionSource();
        // Holds each request until the window has been turned and only then sends it. Unwrap makes
        // the returned task last until the sending itself is done, not merely until it has begun.
        game.OnTheLine = (_, send) => turned.Task.ContinueWith(_ => send()).Unwrap();
        game.Tap("Box201/Collect");
        Headless.Resize(1920, 1080);
        game.Wait(0.5);
        turned.SetResult();
        // The press was made before the turn and its answer came after, so the popup shows that
        // the claim outlived the new layout.
        game.Find("ProductRewardPopup(Clone)");
    }, new() { Window = [1920, 1080] }));

    static int GemsIn(int level, int box) => Levels[level].Boxes[box].Gives[Goods.Gems];
}
