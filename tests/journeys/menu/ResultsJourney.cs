using Quillon.AppEvents;
using Quillon.Journeys.Net;
using Quillon.Server;
using static Quillon.Journeys.Touring.Tour;

namespace Quillon.Journeys.Touring;

/// <summary>Whatever becomes of a run and of the line, the results lead on and the server counts the run once.</summary>
public sealed class ResultsJourney
{
    const string Song = "101";
    static readonly int WelcomeGems = new Economy(ContentFiles.FindFolder()).Players.Welcome[Goods.Gems];

    static bool IsReport(WebRequest request, bool final) => request.Is(GamePacketType.UpdateScore)
        && (bool)Asking.Opened(request)!["isCompleted"]! == final;

    static TestPlayer Start(Journey game)
    {
        game.ReachMenu();
        game.LeaveBy("Play");
        return game.StartRun();
    }

    [Fact]
    public void After_a_song_again_and_the_next_the_menu_agrees_with_the_server() => Isolated.Run(() => Journey.Play(game =>
    {
        game.PlayToTheEnd(Start(game));
        List<int> rung = [];
        Utils.EM.AddListener<ResultScreenStarsEvent>(star => rung.Add(star.stars));
        var (best, gems) = game.ReadResults();
        game.Wait(0.6);
        game.Picture("results");
        Assert.Equal([1, 2, 3], rung);
        Assert.Equal((3, "NEW HIGH SCORE"), (game.StarsOnTheResults(), game.TextOf("ScoreTitle")));
        Assert.Equal(Playing.Run.gemsCollectedCurrentTrack, gems);
        Assert.Equal(OnTheServer().Balance(Goods.Coins), game.Shown("Results/Coins"));
        Assert.InRange(game.Find("ScoreBar").Get<UI.Kit.Bar>()!.Value, 0.8f, 1);
        Assert.False(game.Shows("GameHUD"));
        game.Until(() => Playing.Run.audioController.audioSource is { IsPlaying: true, Volume: > 0 }, 5);

        // A worse run takes nothing away, and rings for no star that was won before.
        game.LeaveBy("Retrybutton");
        Assert.Equal((Song, true), (game.SongOfTheRun(), Constants.endlessTrackMode));
        game.Quit(game.PlayUntilGems(game.StartRun(), 1));
        Utils.EM.AddListener<ResultScreenStarsEvent>(star => rung.Add(star.stars));
        int worse = game.ReadResults().Score;
        game.Wait(0.6);
        game.Picture("results-worse");
        Assert.Equal(("YOUR SCORE", $"Best {best:N0}", 3, 3),
            (game.TextOf("ScoreTitle"), game.TextOf("Results/Best"), game.StarsOnTheResults(), rung.Count));

        // The second press comes while the first is on its way out.
        var menuButton = game.Find("nextBtn").Get<Button>()!;
        game.Tap("NextSongBtn");
        menuButton.Press();
        game.Until(() => !game.Shows("Results"));
        Assert.Equal(("102", false), (game.SongOfTheRun(), Constants.endlessTrackMode));
        game.PressBack();
        game.Tap("Quit");
        Assert.Equal(((0, 0), "YOUR SCORE"), (game.ReadResults(), game.TextOf("ScoreTitle")));

        game.PressBack();
        game.ReachMenu();
        while (!game.Shows($"Card{Song}/Detail"))
        {
            game.Drag("Carousel", new Vector2(200, 0));
            game.Wait(0.5);
        }
        game.Picture("menu-played");
        var song = OnTheServer().Song(Song);
        Assert.Equal((2, 1, 3, best, best + worse), (song.Plays, song.CompletePlays, song.Stars, song.Best, song.Total));
        game.AssertTheMenuShows(Song, best, stars: 3);
        game.UntilTheBalancesAreTheServers();
    }));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_report_on_lost_focus_doubles_and_hides_nothing(bool answeredLate) => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.PlayUntilGems(Start(game), 2);

        // The early report's answer arrives when the final report is already waiting for its own.
        TaskCompletionSource finalSent = new(), earlyAnswered = new();
        game.OnTheLine = !answeredLate ? null : async (request, send) =>
        {
            bool early = IsReport(request, final: false);
            if (IsReport(request, final: true) && finalSent.TrySetResult())
            {
                await earlyAnswered.Task;
                await Task.Delay(100);
            }
            await send();
            if (!early) return;
            await finalSent.Task;
            earlyAnswered.SetResult();
        };
        Headless.SetFocus(false);
        game.Until(() => OnTheServer().Balance(Goods.Gems) == WelcomeGems + 2);
        Headless.SetFocus(true);
        game.Quit(player);

        var (score, gems) = game.ReadResults();
        game.Until(() => !NetworkUtils.StopCheck, what: "the answer to the final report");
        Assert.Equal((2, "NEW HIGH SCORE"), (gems, game.TextOf("ScoreTitle")));
        Assert.Equal(score, UserStates.Read<SongsCollectionState>().GetSongProgessWithSongID(Song)!.accumulatedScore);
        Assert.Equal(WelcomeGems + 2, UserStates.Read<UserProfileState>().Diamonds);

        var stored = OnTheServer();
        Assert.Equal((1, score, WelcomeGems + 2), (stored.Song(Song).Plays, stored.Song(Song).Total, stored.Balance(Goods.Gems)));
    }));

    [Fact]
    public void Runs_played_offline_show_at_once_and_reach_the_server_once_even_after_a_restart()
    {
        using var folder = new TempFolder();
        string path = folder.Path, noted = folder.File("scores");
        Isolated.Run(() => Journey.Play(game =>
        {
            // The line goes in the middle of the first run; the second is offline from its start.
            var player = game.PlayUntilGems(Start(game), 1);
            game.CutConnection();
            game.PlayUntil(player, () => Playing.Track.totalStarCount == 1);
            game.Quit(player);
            var first = game.ReadResults();
            game.LeaveBy("NextSongBtn");
            Assert.Equal(Song, game.SongOfTheRun());
            game.Quit(game.PlayUntilGems(game.StartRun(), 1));
            var second = game.ReadResults();

            game.LeaveBy("nextBtn");
            game.ReachMenu();
            game.Wait(1);
            game.Picture("menu-offline");
            int best = Math.Max(first.Score, second.Score), gems = WelcomeGems + first.Gems + second.Gems;
            game.AssertTheMenuShows(Song, best, stars: 1);
            Assert.Equal((1, gems), (game.Shown("LevelButton"), game.Shown("DiamondButton")));
            Assert.Equal(0, OnTheServer().Song(Song).Plays);

            game.Drag(new Vector2(540, 300), new Vector2(540, 760), 30);
            game.Tap("Row103/PlayBtn");
            game.UntilSeen("Go online to play this song");
            File.WriteAllText(noted, Json.Write(new[] { best, first.Score + second.Score, gems }));
        }, new() { Folder = path }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.UntilReplayed();
            var (stored, expected) = (OnTheServer(), Json.Read<long[]>(File.ReadAllText(noted)));
            var song = stored.Song(Song);
            Assert.Equal((2, 1), (song.Plays, song.Stars));
            Assert.Equal(expected, new[] { song.Best, song.Total, stored.Balance(Goods.Gems) });
            game.UntilTheBalancesAreTheServers();
            game.AssertTheMenuShows(Song, song.Best, stars: 1);
        }, new() { Folder = path }));
    }

    [Fact]
    public void The_menu_follows_when_the_server_comes_back() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = Start(game);
        game.PlayUntil(player, () => Playing.Track.totalStarCount == 2);
        game.StopServer();
        game.Quit(player);
        game.ReadResults();
        game.LeaveBy("nextBtn");
        game.ReachMenu();
        int gems = game.Shown("DiamondButton");

        // Two stars reach the first level, whose gift only the server knows of.
        game.StartServer();
        game.UntilReplayed();
        game.UntilTheBalancesAreTheServers();
        Assert.Equal((1, gems + 10), (OnTheServer().Song(Song).Plays, game.Shown("DiamondButton")));
    }));

    [Fact]
    public void A_silent_server_holds_nobody_on_the_results() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.PlayUntilGems(Start(game), 1);
        var gate = new TaskCompletionSource();
        game.OnTheLine = async (request, send) =>
        {
            bool isHeld = IsReport(request, final: true);
            await send();
            if (isHeld) await gate.Task;
        };
        game.Quit(player);
        game.Until(() => game.Shows("Results/Buttons"), seconds: 6);

        game.LeaveBy("NextSongBtn");
        gate.SetResult();
        Assert.Equal("102", game.SongOfTheRun());
        Assert.Equal(1, OnTheServer().Song(Song).Plays);
    }));

    [Fact]
    public void A_refused_report_is_told_and_books_nothing() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.PlayUntilGems(Start(game), 1);
        Playing.Track.missedTilesCount = -1;
        game.Quit(player);
        game.UntilSeen("This score couldn’t be saved.");
        game.Wait(2);
        Assert.Equal(WelcomeGems, UserStates.Read<UserProfileState>().Diamonds);

        // The key that closes the popup does not also leave the results.
        game.PressBack();
        game.Wait(1);
        game.LeaveBy("nextBtn");
        game.ReachMenu();
        Assert.Equal(("New song", false), (game.TextOf($"Card{Song}/Detail"), NetworkUtils.StopCheck));
    }));
}
