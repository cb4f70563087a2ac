/*
 * Drives whole games without a window from the menu through a run to the results, and then
 * compares what the screen shows, what the client's UserStates hold and what the server has
 * stored. Each test plays inside Isolated.Run and Journey.Play and follows much the same path:
 * start a run, play it to a chosen point, end it, call ReadResults once the run is over, and leave
 * by one of the buttons. Line trouble is made by cutting the connection, stopping the server or
 * holding requests back, and IsReport picks out the score report to hold. Expected balances are
 * worked out from WelcomeGems, LevelGems and the gems that ReadResults returns, so that a report
 * booked twice or not at all shows up as a wrong sum.
 */
using Lyr;
using Lyr.Net.Transactions;
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.Journeys.Songs;
using Quillon.Server;
using SkiaSharp;
using static Quillon.Journeys.Touring.Tour;

namespace Quillon.Journeys.Touring;

/// <summary>Whatever becomes of a run and of the line, the results lead on and the server counts the run once.</summary>
public sealed class ResultsJourney
{
    /// <summary>
    /// The song that a run begun by Start plays. The same id finds its counters on the server, its
    /// progress in the client and its card in the menu.
    /// </summary>
    const string Song = "101";
    /// <summary>
    /// Has to stand above the two gem figures: static fields are set in the order of the text, and
    /// Rules would still be null below them.
    /// </summary>
    static readonly Economy Rules = new(ContentFiles.FindFolder());
    /// <summary>
    /// Both come from the content folder, so the expected balances follow a change of the content.
    /// LevelGems is the gift of the first level only; sums that use it hold for a player who has
    /// reached no further.
    /// </summary>
    static readonly int WelcomeGems = Rules.Players.Welcome[Goods.Gems], LevelGems = Rules.Journey[0].Gives[Goods.Gems];

    /// <summary>
    /// The packet type is tested first, so only score reports are opened and searched for
    /// isCompleted. A report sent in the middle of a run carries false there, the one at its end
    /// true.
    /// </summary>
    static bool IsReport(WebRequest request, bool final) => request.Is(GamePacketType.UpdateScore)
        && (bool)Asking.Opened(request)!["isCompleted"]! == final;

    /// <summary>
    /// Passes through the menu and its Play button, and hands back the player that the PlayUntil
    /// calls and Quit need to steer this run.
    /// </summary>
    static TestPlayer Start(Journey game)
    {
        game.ReachMenu();
        game.LeaveBy("Play");
        return game.StartRun();
    }

    /// <summary>
    /// Plays three runs: one to the end, a worse one that is quit after a gem, and one that is quit
    /// before it begins. Afterwards the counters on the server have to add up to exactly these.
    /// </summary>
    [Fact]
    public void After_a_song_again_and_the_next_the_menu_agrees_with_the_server() => Isolated.Run(() => Journey.Play(game =>
    {
        game.PlayToTheEnd(Start(game));
        List<int> rung = [];
        // Added before ReadResults, so that it is listening while the stars are shown. Each event
        // carries the number of its star, which is why a full run has to leave 1, 2, 3 in this
        // order.
        Utils.EM.AddListener<ResultScreenStarsEvent>(star => rung.Add(star.stars));
        var (best, gems) = game.ReadResults();
        game.Wait(0.6);
        game.Picture("results");
        Assert.Equal([1, 2, 3], rung);
        Assert.Equal((3, "NEW HIGH SCORE"), (game.StarsOnTheResults(), game.TextOf("ScoreTitle")));
        Assert.Equal(Playing.Run.gemsCollectedCurrentTrack, gems);
        Assert.Equal(OnTheServer().Balance(Goods.Coins), game.Shown("Results/Coins"));
        Assert.Equal(best / Constants.songMaxScore, game.Find("ScoreBar").Get<UI.Kit.Bar>()!.Value, 0.001f);
        Assert.False(game.Shows("GameHUD"));
        // Music must go on behind the results, also through a short loss of focus and after the
        // audio output has been exchanged, for which it gets up to ten seconds.
        game.Until(() => game.Music is { IsPlaying: true, Volume: > 0 }, 5);
        Headless.SetFocus(false);
        game.Wait(0.2);
        Assert.True(game.Music.IsPlaying);
        Headless.SetFocus(true);
        Audio.Use(new SteppedOutput());
        game.Until(() => game.Music.IsPlaying, 10);

        // A worse run takes nothing away, and rings for no star that was won before.
        game.LeaveBy("EndlessMode");
        Assert.Equal((Song, true), (game.SongOfTheRun(), Constants.endlessTrackMode));
        game.Quit(game.PlayUntilGems(game.StartRun(), 1));
        // Listens again into the same list: a star that rang for this worse run would lift the
        // count above the three of the first run.
        Utils.EM.AddListener<ResultScreenStarsEvent>(star => rung.Add(star.stars));
        int worse = game.ReadResults().Score;
        game.Wait(0.6);
        game.Picture("results-worse");
        // The three stars shown are those of the best run, not of this one, and the earlier best
        // stands beside the new score.
        Assert.Equal(("YOUR SCORE", $"Best {best:N0}", 3, 3),
            (game.TextOf("ScoreTitle"), game.TextOf("Results/Best"), game.StarsOnTheResults(), rung.Count));

        // The second press comes while the first is on its way out.
        var menuButton = game.Find("nextBtn").Get<Button>()!;
        // The menu button was looked up beforehand, because Press calls it directly while the
        // results are already leaving. The first press has to win, so a run must follow and not
        // the menu.
        game.Tap("NextSongBtn");
        menuButton.Press();
        game.Until(() => !game.Shows("Results"));
        string next = game.SongOfTheRun()!;
        // The next song may turn out to be the same one again. Only then may endless mode stay on;
        // with another song it has to be off, which the comparison of both flags covers in one
        // line.
        Assert.Equal((true, next == Song), (OnTheServer().Song(next).Owned, Constants.endlessTrackMode));
        game.PressBack();
        game.Tap("Quit");
        // A run left before its start still gives results, with no score and no gems, and a score
        // of zero is no new high score.
        Assert.Equal(((0, 0), "YOUR SCORE"), (game.ReadResults(), game.TextOf("ScoreTitle")));

        game.PressBack();
        game.ReachMenu();
        // The carousel may stand on another song by now, so it is drawn on step by step until this
        // song's card shows its details.
        while (!game.Shows($"Card{Song}/Detail"))
        {
            game.Drag("Carousel", new Vector2(200, 0));
            game.Wait(0.5);
        }
        game.Picture("menu-played");
        var song = OnTheServer().Song(Song);
        // The empty third run counts as a play of whichever song it was on: 3 plays if that was
        // this song, otherwise 2. It adds nothing to the total, which stays best + worse, and only
        // the first run was completed.
        int plays = next == Song ? 3 : 2;
        Assert.Equal((plays, 1, 3, best, best + worse), (song.Plays, song.CompletePlays, song.Stars, song.Best, song.Total));
        game.AssertTheMenuShows(Song, best, stars: 3);
        game.UntilTheBalancesAreTheServers();
    }));

    [Fact]
    public void A_finished_song_goes_on_in_rounds_also_while_the_first_tours_last() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.StartTrack();
        // Set once the track is running and before it ends, so that the results already find both
        // flags when they open. They then hide the ways to other songs and leave the one into
        // another round.
        Constants.onftui = Constants.IsEndlessModeActive = true;
        game.PlayToTheEnd(player);
        game.ReadResults();
        game.Wait(1);
        game.Picture("results-tours");
        Assert.False(game.Shows("NextSongBtn") || game.Shows("MoreSongsBtn"));
        game.LeaveBy("EndlessMode");
    }));

    /// <summary>
    /// In a landscape window they stand in three parts, which need all of it; a window may also change while they are open.
    /// </summary>
    [Fact]
    public void Results_fit_into_every_window_and_are_shared_whole() => Isolated.Run(() => Journey.Play(game =>
    {
        game.PlayToTheEnd(game.StartTrack());
        game.ReadResults();
        foreach (var (width, height) in ((int, int)[])[(1920, 1080), (1024, 768), (2560, 1080), (1080, 1920)])
        {
            Headless.Resize(width, height);
            game.Wait(0.5);
            game.Picture($"results-{width}x{height}");
            string[] names = ["Title", "Score", "Balances", "NextSongBtn", "MoreSongs"];
            Rect[] parts = [.. names.Select(name => game.Find($"Results/{name}").ScreenBox())];
            // Each part must keep within the left and right edges, and no two may overlap. The
            // inner check meets the part itself as well, hence the exception for an equal box.
            foreach (var part in parts)
            {
                Assert.True(part.Left >= Renderer.Left && part.Right <= Renderer.Right, $"{part} at {width} × {height}");
                Assert.All(parts, other =>
                    Assert.True(other == part || !other.Overlaps(part), $"{part} over {other} at {width} × {height}"));
            }

            // Emptied in each round, so that a count of one means the picture shared at this
            // window size and not an earlier one.
            game.OpenedAddresses.Clear();
            game.Tap("ShareBtn");
            game.Until(() => game.OpenedAddresses.Count == 1);
            using var shared = SKBitmap.Decode(game.OpenedAddresses[0].LocalPath);
            // The shared picture has to keep the proportions of the window, about 1.78 for 1920 ×
            // 1080 and 0.56 for 1080 × 1920. A part cut off at one side would change them.
            Assert.Equal((float)width / height, (float)shared.Width / shared.Height, 0.01f);
        }
    }));

    [Fact]
    public void A_song_tried_before_that_of_the_run_comes_back_is_heard_and_plays_on() => Isolated.Run(() => Journey.Play(game =>
    {
        game.PlayToTheEnd(game.StartTrack());
        game.Find("Results/Buttons");
        var card = Scenes.FindAll<SongCollectionSongCard>()[0].Row;
        card.Hear.Press();
        game.Until(() => card.Preview.State == PlayState.playing);
        game.Wait(2);
        Assert.True(game.Music is { IsPlaying: true, Volume: > 0 });
        // Two seconds after the preview began its position has to be about 2. Had it been started
        // anew on the way, by the run's own song or otherwise, it would lie behind.
        Assert.Equal(2, game.Music.Position, 0.1);
    }));

    /// <summary>
    /// With false the reports go out undisturbed. With true the handler below forces the awkward
    /// order, in which the client hears of the early report while the final one is already on its
    /// way.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_report_on_lost_focus_doubles_and_hides_nothing(bool answeredLate) => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.PlayUntilGems(Start(game), 2);

        // The early report's answer arrives when the final report is already waiting for its own.
        TaskCompletionSource finalSent = new(), earlyAnswered = new();
        // The early report goes to the server at once, but its handler then waits for finalSent.
        // The final report sets that and waits for earlyAnswered, and 100 ms later it is sent
        // itself. TrySetResult is true only the first time, so a repeated final report is not held
        // again; SetResult allows just one early report, and the test loses focus just once.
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
        // Waits until the early report has been booked, which the two gems on the server prove.
        // Otherwise focus could return before there was anything that the final report might
        // double.
        game.Until(() => OnTheServer().Balance(Goods.Gems) >= WelcomeGems + 2);
        Headless.SetFocus(true);
        game.Quit(player);

        var (score, gems) = game.ReadResults();
        game.Until(() => !NetworkUtils.StopCheck, what: "the answer to the final report");
        // The gems are 2 and not 4, and no earlier best is shown: the early report of this same
        // run must not pass for a run before it.
        Assert.Equal((2, false), (gems, game.Shows("Results/Best")));
        Assert.Equal(score, UserStates.Read<SongsCollectionState>().GetSongProgessWithSongID(Song)!.accumulatedScore);

        // On a slow machine the run gets as far as the first level, which gives gems of its own.
        var stored = OnTheServer();
        // Level is 0 or 1 here. At 0 the balance is the welcome gift and the two gems of the run;
        // at 1 the gift of the first level comes on top.
        int balance = WelcomeGems + 2 + LevelGems * stored.Level;
        Assert.Equal(balance, UserStates.Read<UserProfileState>().Diamonds);
        Assert.Equal((1, score, balance), (stored.Song(Song).Plays, stored.Song(Song).Total, stored.Balance(Goods.Gems)));
    }));

    /// <summary>
    /// Two games run one after the other on the same folder. The first plays offline and writes
    /// down what the player was shown; the second starts anew from that folder and must bring the
    /// server to the same figures.
    /// </summary>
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
            // Played on to the first star after the cut, so that the run ends with something won
            // that the server has not heard of.
            game.PlayUntil(player, () => Playing.Track.totalStarCount == 1);
            game.Quit(player);
            var first = game.ReadResults();
            game.LeaveBy("NextSongBtn");
            // Without a line the button for the next song leads back to the song just played.
            Assert.Equal(Song, game.SongOfTheRun());
            game.Quit(game.PlayUntilGems(game.StartRun(), 1));
            var second = game.ReadResults();

            game.LeaveBy("nextBtn");
            game.ReachMenu();
            game.Wait(1);
            game.Picture("menu-offline");
            // The level gift is missing from this sum on purpose: one star does not reach the
            // first level.
            int best = Math.Max(first.Score, second.Score), gems = WelcomeGems + first.Gems + second.Gems;
            game.AssertTheMenuShows(Song, best, stars: 1);
            Assert.Equal((1, gems), (game.Shown("LevelButton"), game.Shown("DiamondButton")));
            // Proves that nothing slipped through before the restart. Otherwise the check for
            // exactly two plays would say little about the replay.
            Assert.Equal(0, OnTheServer().Song(Song).Plays);

            Headless.Scroll(game.Find("Songs").ScreenBox().Center, new Vector2(0, -3));
            game.Tap("Row103/PlayBtn");
            game.UntilSeen("Go online to play this song");
            int coins = (int)UserStates.Read<UserProfileState>().Coins;
            // With no coins at all the later comparison with the server would hold even if coins
            // were lost.
            Assert.True(coins > 0);
            // The order is best, total, gems, coins, and the comparison after the restart lists
            // the server's figures in the same order. Change both together.
            File.WriteAllText(noted, Json.Write(new[] { best, first.Score + second.Score, gems, coins }));
        }, new() { Folder = path }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            // The stored reports have to be sent before the server is read, since until then it
            // still lacks both runs.
            game.UntilReplayed();
            var (stored, expected) = (OnTheServer(), Json.Read<long[]>(File.ReadAllText(noted)));
            var song = stored.Song(Song);
            Assert.Equal((2, 1), (song.Plays, song.Stars));
            Assert.Equal(expected, new[] { song.Best, song.Total, stored.Balance(Goods.Gems), stored.Balance(Goods.Coins) });
            game.UntilTheBalancesAreTheServers();
            game.AssertTheMenuShows(Song, song.Best, stars: 1);
        }, new() { Folder = path }));
    }

    /// <summary>
    /// The run ends while the server is stopped, so the client can show its gems and stars but not
    /// the level. That news and its gift may come only after the server is back.
    /// </summary>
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
        // Read while the server is away, hence without the gift of the level. The last check
        // expects exactly LevelGems more.
        int gems = game.Shown("DiamondButton");
        game.Tap("SongColl_grp");
        game.Wait(1);
        game.PressBack();

        // Two stars reach the first level, whose gift only the server knows of.
        game.StartServer();
        game.UntilReplayed();
        game.Until(() => game.Shows("LevelUpPanel"));
        game.Wait(1);
        game.Tap("LevelUpPanel/Okay");
        game.UntilTheBalancesAreTheServers();
        Assert.Equal((1, gems + LevelGems), (OnTheServer().Song(Song).Plays, game.Shown("DiamondButton")));
    }));

    /// <summary>
    /// The second run lasts longer and so scores more than the first: each is the best so far
    /// although neither wins a star. A new best also replaces the line with the old one, so
    /// Results/Best stays hidden both times.
    /// </summary>
    [Fact]
    public void A_best_score_is_new_also_without_a_star() => Isolated.Run(() => Journey.Play(game =>
    {
        Play(Start(game), seconds: 3);
        game.LeaveBy("Retrybutton");
        Play(game.StartRun(), seconds: 5);

        void Play(TestPlayer player, float seconds)
        {
            game.PlayUntil(player, () => Playing.Clock.timer > seconds);
            game.Quit(player);
            game.ReadResults();
            game.Wait(0.6);
            game.Picture($"results-no-star-{seconds}");
            Assert.Equal(("NEW HIGH SCORE", false, 0), (game.TextOf("ScoreTitle"), game.Shows("Results/Best"), game.StarsOnTheResults()));
        }
    }));

    [Fact]
    public void A_silent_server_holds_nobody_on_the_results() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.PlayUntilGems(Start(game), 1);
        // From here the answer to the final report is held until gate is set. The results have to
        // offer their buttons within six seconds all the same.
        var gate = game.HoldAnswers(request => IsReport(request, final: true));
        game.Quit(player);
        game.Until(() => game.Shows("Results/Buttons"), seconds: 6);

        // Nobody knows yet how much the run has added to the way to the next medal.
        Assert.False(game.Shows("masteryScoreTab"));
        game.LeaveBy("NextSongBtn");
        // Let go only after the results were left, so that the late answer meets the game on its
        // way into the next run, which must still reach its start.
        gate.SetResult();
        game.ReachStartTiles();
        Assert.Equal(1, OnTheServer().Song(Song).Plays);
    }));

    [Fact]
    public void A_run_that_is_reported_late_counts_in_the_next_results_and_in_the_lobby() => Isolated.Run(() => Journey.Play(game =>
    {
        // No frame waits for what is held up.
        int patience = Headless.Patience;
        // Lowered before anything is held and put back once the line is free again. The old value
        // is kept, because the setting belongs to Headless and not to this run.
        Headless.Patience = 2;
        TaskCompletionSource line = new();
        // Holds the final reports before they are sent, so the server knows of neither run. Both
        // wait for the same source, and one SetResult frees them; a report that comes later passes
        // at once.
        game.OnTheLine = async (request, send) =>
        {
            if (IsReport(request, final: true)) await line.Task;
            await send();
        };
        var player = Start(game);
        game.PlayUntil(player, () => Playing.Track.totalStarCount == 2);
        game.Quit(player);
        int best = game.ReadResults().Score;
        game.LeaveBy("Retrybutton");

        player = game.StartRun();
        game.PlayUntil(player, () => Playing.Track.totalStarCount == 1);
        game.Quit(player);
        game.ReadResults();
        // The best of the first run has to be known from the client alone here, since its report
        // is still being held.
        Assert.Equal(("YOUR SCORE", $"Best {best:N0}"), (game.TextOf("ScoreTitle"), game.TextOf("Results/Best")));
        game.Picture("results-one-of-two");
        // The second run won one star, yet two are shown, because the first run's better result
        // stands.
        Assert.Equal(2, game.StarsOnTheResults());

        game.LeaveBy("nextBtn");
        game.ReachMenu();
        game.Wait(2);
        // After two seconds in the menu the server still has no play, so what the player sees
        // there cannot come from it.
        Assert.Equal(0, OnTheServer().Song(Song).Plays);
        line.SetResult();
        Headless.Patience = patience;
        game.Until(() => OnTheServer().Song(Song).Plays == 2);
        game.Wait(5);
        game.ReachMenu();
        game.AssertTheMenuShows(Song, best, stars: 2);
        game.UntilTheBalancesAreTheServers();
    }));

    [Fact]
    public void The_gems_of_a_level_that_a_slow_server_tells_of_late_pay_in_the_next_run() => Isolated.Run(() => Journey.Play(game =>
    {
        var answer = game.HoldAnswers(request => IsReport(request, final: true));
        var player = Start(game);
        game.PlayUntil(player, () => Playing.Track.totalStarCount == 2);
        game.Quit(player);
        game.ReadResults();
        game.LeaveBy("Retrybutton");
        // The next run begins before the answer is let go. Its gems then have to reach the balance
        // during play, and the scene must still be the game afterwards.
        game.StartRun();
        answer.SetResult();
        game.Until(() => UserStates.Read<UserProfileState>().Diamonds == game.BalanceOnTheServer(), 5);
        Assert.Equal(SceneType.Game.ToString(), Scenes.ActiveName);
    }));

    [Fact]
    public void The_gems_of_a_level_can_be_spent_before_it_is_told() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = Start(game);
        game.PlayUntil(player, () => Playing.Track.totalStarCount == 2);
        game.Quit(player);
        // ReadResults gives the gems of the run alone; the welcome gift and that of the first
        // level, which two stars reach, are added.
        int gems = WelcomeGems + LevelGems + game.ReadResults().Gems;
        game.Until(() => UserStates.Read<UserProfileState>().Diamonds == gems);
        // Shop and shortage check have to count the gift before the panel has told of it. When the
        // panel does appear the balance must still be the same, or the gift would have been paid
        // twice.
        Assert.False(Shortage.IsOf(CurrencyType.GEMS, gems));
        StoreRedesignUI.Visit();
        game.Until(() => game.Shown("Head/Gems") == gems);
        game.PressBack();
        game.LeaveBy("nextBtn");
        game.ReachScene(SceneType.MainMenu);
        game.Until(() => game.Shows("LevelUpPanel"));
        Assert.Equal(gems, game.Shown("DiamondButton"));
    }));

    [Fact]
    public void The_back_key_waits_for_the_celebration_and_the_menu_tells_the_news_once() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = Start(game);
        game.PlayUntil(player, () => Playing.Track.totalStarCount == 2);
        // Switched on just before the run ends, so that the run is worth a medal as well as a
        // level, and off again as soon as it is over, so that later runs score normally.
        Constants.alwaysMaxScore = true;
        game.Quit(player);
        game.Until(() => game.Shows("Results"));
        game.Wait(0.5);
        // Pressed half a second into the celebration, when it must do nothing. The same key leads
        // to the menu once the buttons are there.
        game.PressBack();
        Constants.alwaysMaxScore = false;
        game.ReadResults();
        game.Wait(1);
        Assert.True(game.Shows("nextBtn"));
        game.PressBack();
        game.ReachScene(SceneType.MainMenu);
        Assert.Equal((1, 2), (OnTheServer().Song(Song).Plays, OnTheServer().Song(Song).Stars));

        // The medal comes first, and then the level.
        var played = UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID(Song)!;
        Assert.Equal(played.achievedMedal, game.TextOf("MedalAlert/Name"));
        // The two pieces of news must not lie on top of each other: the level waits until the
        // medal has been closed.
        Assert.False(game.Shows("LevelUpPanel"));
        game.Wait(1);
        game.Tap("MedalAlert/Continue");
        Assert.Equal(("1", $"+{LevelGems}"), (game.TextOf("LevelUpPanel/Level"), game.TextOf("LevelUpPanel/Amount")));
        game.Wait(1);
        game.Picture("news-level");

        // Its gems buy a song.
        game.Tap("LevelUpPanel/Okay");
        string row = $"Row{SongCards.ForSale(LevelGems).songId}/BuyBtn";
        game.ScrollTo(row);
        game.Buy(row);
        string bought = game.SongOfTheRun()!;
        Assert.True(OnTheServer().Song(bought).Owned);

        // A tap brings at once what is still to be shown.
        player = game.StartRun();
        game.PlayUntil(player, () => Playing.Score > 30);
        game.Quit(player);
        game.Until(() => game.Shows("Results"));
        game.UntilIdle();
        // With a score over 30 and no star, the tap has to finish the count, and the buttons must
        // follow within one second.
        game.Tap(Screen.Center);
        game.Until(() => game.Shows("Results/Buttons"), seconds: 1);
        game.Wait(0.6);
        game.Picture("results-without-star");
        game.LeaveBy("nextBtn");
        game.ReachScene(SceneType.MainMenu);
        // Waits before it looks, so that news told a second time would have had the time to
        // appear.
        game.Wait(3);
        Assert.False(game.Shows("MedalAlert") || game.Shows("LevelUpPanel"));

        // The stars of a song that was lost are still to be won.
        game.Picture("menu-without-star");
        var card = MainMenuUIScreen.instance!.cardgenerator.GetDefaultCard()!;
        // Three things have to come together: the card is that of the song just played, its row of
        // stars is visible, and none of them is won.
        Assert.Equal((bought, true, 0), (card.SongDetails!.songId, card.stars.Node.Active, card.SongDetails.starsEarned));
        Assert.True(card.SongDetails.bestScore > 0);

        // Without a new level, medals have a congratulation of their own, also those that no visit has told of yet.
        game.LeaveBy("Play");
        player = game.StartRun();
        Constants.alwaysMaxScore = true;
        game.Quit(player);
        game.ReadResults();
        Constants.alwaysMaxScore = false;
        // The medals already told of are kept in Prefs. Setting the first song back to None makes
        // its medal news again, so that two are waiting: the new one is named and the other stands
        // under Others. The text is read into a model of its own and must be written back, before
        // the menu opens.
        var medals = Json.Read<MedalModel>(Prefs.GetText(Constants.prevMedalKey))!;
        medals.medaldictionary[Song] = MedalType.None;
        Prefs.SetText(Constants.prevMedalKey, Json.Write(medals));
        game.LeaveBy("nextBtn");
        played = UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID(bought)!;
        Assert.Equal(played.achievedMedal, game.TextOf("MedalAlert/Name"));
        Assert.True(game.Shows("MedalAlert/Others/Medal"));
        game.Wait(0.5);
        game.Picture("news-medal");
    }));

    [Fact]
    public void A_first_run_leads_straight_to_a_song_and_an_imported_one_keeps_its_result_here() =>
        Isolated.Run(() => Journey.Play(game =>
    {
        var player = Start(game);
        game.PlayUntil(player, () => Playing.Score > 30);
        // Changed while the run is on, so that its results are those of a player in the tutorial:
        // one button leads on, and the one to the menu is missing.
        Constants.IsTutorialCompleted = false;
        game.Quit(player);
        game.ReadResults();
        game.Wait(0.6);
        game.Picture("results-first-run");
        Assert.Equal((true, false, false, 0),
            (game.Shows("nextTutBtn"), game.Shows("nextBtn"), game.Shows("masteryScoreTab"), game.StarsOnTheResults()));
        game.LeaveBy("nextTutBtn");

        player = game.PlayUntilGems(game.StartRun(), 1);
        // The song is exchanged before the run is quit, so the result is kept under the imported
        // song's id. It must then be found in the client's collection of custom songs.
        Constants.ChangeMainSong(APIManager.GetCustomSongDetails("UUS_1", "My own song", ""));
        game.Quit(player);
        int score = game.ReadResults().Score;
        Assert.True(game.Shows("nextBtn") && !game.Shows("masteryScoreTab"));
        Assert.Equal(score, UserStates.Read<CustomSongCollectionState>().Find("UUS_1")!.songBestScore);
    }));

    [Fact]
    public void A_profile_that_never_comes_keeps_nobody() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.PlayUntilGems(Start(game), 1);
        bool isHeld = true;
        game.OnTheLine = async (request, send) =>
        {
            // A profile request held here never returns, not even after isHeld is false; that only
            // lets later ones pass. The results therefore have to show the run's gem without any
            // answer.
            if (isHeld && request.Is(GamePacketType.UserProfile)) await Task.Delay(Timeout.Infinite);
            await send();
        };
        game.Quit(player);
        game.ReadResults();
        Assert.Equal(WelcomeGems + 1, UserStates.Read<UserProfileState>().Diamonds);
        isHeld = false;
        game.LeaveBy("CloseBtn");
        game.ReachMenu();
        game.UntilTheBalancesAreTheServers();
    }));

    [Fact]
    public void A_new_level_names_what_it_gives_and_says_what_that_is_for() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Eight stars stop just short of a level, and the one star of the run below completes it.
        game.WinStars(8);
        var player = game.StartSong("109");
        game.PlayUntil(player, () => Playing.Track.totalStarCount == 1);
        game.Quit(player);
        game.ReadResults();
        game.Until(() => game.Shows("Results/Journey"));
        Assert.Equal("<sprite=0> +180", game.TextOf("Journey/Detail"));
        game.Wait(1);
        game.Picture("results-level");

        // It opens at once, and what it names is handed over in the lobby.
        game.LeaveBy("Results/Journey");
        game.ReachScene(SceneType.MainMenu);
        game.Until(() => MenuScreenUIController.instance!.GetActiveScreenId() == (int)MainMenuScreenType.JourneyScreen);
        game.Wait(1);
        game.PressBack();
        game.Find("LevelUpPanel");
        game.Wait(1);
        game.PressBack();
        game.Until(() => !game.Shows("LevelUpPanel"));

        // Whoever plays on from an event's page may come back two levels higher, and hears of both.
        game.WinStars(20);
        // Sets the balance below the 180 gems that the song costs, so that the attempt to buy it
        // ends in the message about what is missing.
        game.HaveGems(90);
        LevelUpPanelManager.Instance.CheckAndEnableLevelUpPopup(5, MainMenuUIScreen.instance!.Node.Parent!, "");
        // The panel adds up what was passed over: +360 for two levels, where the single level
        // before gave +180. It also gathers what both of them open.
        Assert.Equal(("5", "+360", "New: Tournament", "2 new songs"), (game.TextOf("LevelUpPanel/Level"),
            game.TextOf("LevelUpPanel/Amount"), game.TextOf("LevelUpPanel/New"), game.TextOf("LevelUpPanel/NewSongs")));
        game.Wait(1);
        game.Picture("news-levels");
        game.Tap("LevelUpPanel/Okay");
        game.ScrollTo("Row106/BuyBtn");
        game.Tap("Row106/BuyBtn");
        game.Tap("SongStorePopup/GEMS");
        game.UntilSeen($"You have {UserStates.Read<UserProfileState>().Diamonds} of 180");
        game.Wait(0.5);
        game.Picture("news-level-short");
        Assert.False(game.Shows("LevelUpPanel"));
        game.Tap("YESButton");
        game.Find("Products");
        game.Wait(0.5);

        // The ball of the last level waits with the others, since one is in use.
        game.PressBack();
        game.Until(() => game.Shows("Play"));
        LevelUpPanelManager.Instance.CheckAndEnableLevelUpPopup(7, MainMenuUIScreen.instance!.Node.Parent!, "");
        Assert.Equal("Each song you buy takes one, but not today’s offer.", game.TextOf("LevelUpPanel/Use"));
        game.Wait(1);
        game.Picture("news-level-slot");
        game.Tap("LevelUpPanel/Okay");
        Assert.Contains(UserStates.Read<SelectedBallState>().unlockedProducts, ball => ball.title == "Gold");
    }));

    /// <summary>
    /// Follows the surprise from the first offer to the ball that is won, then to a song as the
    /// next surprise, and ends with the row of songs below the results.
    /// </summary>
    [Fact]
    public void Three_videos_bring_the_surprise_once() => Isolated.Run(() => Journey.Play(game =>
    {
        game.Quit(game.PlayUntilGems(Start(game), 1));
        game.ReadResults();
        game.Tap("ShareBtn");
        game.Until(() => game.OpenedAddresses.Count == 1 && File.Exists(game.OpenedAddresses[0].LocalPath));

        // What the videos are for is seen before the first.
        Assert.Equal("0/3", game.TextOf("SurpriseBtn/Detail"));
        game.Wait(0.5);
        game.Picture("results-surprise");
        game.Tap("SurpriseBtn");
        game.UntilSeen("3 more videos and it’s yours");
        // Two counts run side by side: the videos towards this surprise, out of 3, and the
        // surprises of the day, out of 2.
        Assert.True(game.Sees("Today 0/2"));
        game.Wait(1);
        game.Picture("surprise-0");
        for (int video = 1; video <= 3; video++)
        {
            game.WatchVideo();
            game.Wait(1);
            game.Picture($"surprise-{video}");
        }
        Assert.Equal(2, OnTheServer().Balls.Count);

        // The next run is played with the ball that was won, and the next surprise is another. It may also be a song.
        game.Tap("CollectButton");
        game.ReachStartTiles();
        int song = UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID("108")!.productInfo!.productId;
        // Puts a song at the head of the rewards, so that the next surprise is this one whatever
        // the content lists first. The product id is a number in the catalogue but text in the
        // reward.
        UserStates.Change<ResultSreenRewardState>(track => track.rewards.Insert(0, new() { productId = $"{song}", productType = "SONG" }));
        Assert.Equal("Beach", UserStates.Read<SelectedBallState>().selectedProduct!.title);
        game.Quit(game.StartRun());
        game.ReadResults();
        game.WatchVideo();
        game.Wait(1);
        game.Picture("surprise-next");
        Assert.Equal("Eine kleine Nachtmusik", game.TextOf("NewReward/Name"));
        game.PressBack();
        game.Until(() => !game.Shows("Surprise"));

        // A song bought from the row below is played at once. Those to get stand first, and their whole card asks.
        string first = game.Find("MoreSongs").InChildren<SongCollectionSongCard>()!.Node.Name["Row".Length..];
        // Taps the title and not the button. For a song still to be bought this must open the
        // question and not a run.
        PressWords($"Row{first}");
        game.Find("SongStorePopup/GEMS");
        game.PressBack();
        game.Until(() => !game.Shows("SongStorePopup/GEMS"));
        game.Buy($"Row{first}/BuyBtn");
        Assert.Equal(first, game.SongOfTheRun());
        Assert.True(OnTheServer().Song(first).Owned);

        // When few are left to get, the player's own songs come after them, and are played at once.
        string[] all = [.. UserStates.Read<SongsCollectionState>().songMetaDetails.Keys.SkipLast(1)];
        // All songs but the last become the player's own, so that hardly any are left to get.
        // Server and client are changed alike, since this edit on the server does not go through
        // the client.
        SongCards.EditOnTheServer(player => Array.ForEach(all, id => player.Song(id).Owned = true));
        UserStates.Change<SongsCollectionState>(songs => Array.ForEach(all, songs.AddOwnSong));
        game.Quit(game.StartRun());
        game.ReadResults();
        // Drawn far past the end, so that the last card comes into view. Being an owned song it
        // has to start loading at once, with no question in between.
        game.Drag("MoreSongs/Window", new Vector2(-3000, 0));
        string own = game.Find("MoreSongs").AllInChildren<SongCollectionSongCard>().Last().Node.Name;
        PressWords(own);
        game.Until(() => Scenes.ActiveName == nameof(SceneType.Loading));
        Assert.Equal(own, $"Row{game.SongOfTheRun()}");

        // Waits first and only then reads where the title lies, because the tap goes to a place on
        // the screen and would miss a card that is still moving.
        void PressWords(string card)
        {
            game.Wait(1);
            game.Tap(game.Find($"{card}/Title").ScreenBox().Center);
        }
    }));

    [Fact]
    public void The_surprise_is_offered_only_while_a_video_brings_it_nearer() => Isolated.Run(() => Journey.Play(game =>
    {
        game.Quit(game.PlayUntilGems(Start(game), 1));
        game.ReadResults();
        // The offer has to vanish with the line and return with it, since a video watched offline
        // could not be counted then.
        game.GoOffline();
        game.Until(() => !game.Shows("SurpriseBtn"));
        game.RestoreConnection();
        game.Tap("SurpriseBtn");
        game.Tap("Surprise/Watch");
        game.Until(() => game.Shows("Clock"));

        // The line goes while the video is playing.
        game.GoOffline();
        game.Until(() => !game.Shows("Clock"));
        game.RestoreConnection();
        game.UntilReplayed();
        game.Until(() => game.Shows("SurpriseBtn") && !game.Shows("Surprise"));

        // It counts as soon as the line is back, without another.
        game.Tap("SurpriseBtn");
        // The video whose end fell into the gap is counted now. Five seconds are too few to
        // mistake another one for it, and none has been started.
        game.Until(() => OnTheServer().SurpriseAds == 1, 5);
        game.Tap("Surprise/CloseBtn");

        // Uses up the day's videos by asking the server directly, past the screens: one request
        // reads how many remain, the other spends one, until none is left. The button is therefore
        // still there and has to find out when it is pressed.
        while (Ad<UserWatchAdResponse>(GamePacketType.ValidateWatchAd).remaingAdCount > 0)
            Ad<IBaseResponseDefination>(GamePacketType.WatchedAd);
        game.Tap("SurpriseBtn");
        game.Tap("Surprise/Watch");
        game.UntilSeen("There are no more videos for this today.");
        game.PressBack();
        game.Wait(1);
        Assert.False(game.Shows("Clock") || game.Shows("SurpriseBtn"));

        T Ad<T>(GamePacketType type) where T : class, IBaseResponseDefination =>
            game.AskLive<T>(new UserWatchAdRequest((int)type, "", 0, "", "", "", ""));
    }));

    [Fact]
    public void After_the_days_last_surprise_none_is_offered() => Isolated.Run(() => Journey.Play(game =>
    {
        game.Quit(game.PlayUntilGems(Start(game), 1));
        game.ReadResults();
        game.Wait(3);
        using (var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System))
        {
            // Prepares the last video of the last surprise: two of three videos are seen and one
            // of the day's two surprises is gone. CountedDay has to be today, because the counts
            // belong to that day. The database is closed again before the game goes on.
            var player = database.LoadPlayer(AppNetController.Getuserid)!;
            (player.SurpriseAds, player.CountedDay, player.DayCounts["surprise"]) = (2, Call.DayOf(JourneyClock.Now), 1);
            database.Save(player);
        }
        // The client gets the same 2 of 3, so that its next video completes the surprise as it
        // does on the server.
        UserStates.Change<ResultSreenRewardState>(track => (track.watchAdCount, track.totalWatchAdCount) = (2, 3));
        // The answer to the claim is held until the surprise has been closed. The button then has
        // to go by the late answer alone.
        var claim = game.HoldAnswers(request => request.Is(GamePacketType.ClaimResultWatchAdReward, JourneyClock.Now));
        game.WatchVideo();
        game.Tap("Surprise/CloseBtn");
        game.Until(() => !game.Shows("Surprise"));
        claim.SetResult();
        game.Until(() => !game.Shows("SurpriseBtn"));
    }));

    [Fact]
    public void Todays_surprises_are_not_yesterdays()
    {
        var midnight = JourneyClock.Now.Date.AddDays(1);
        var clock = new StoppedClock { Now = midnight.AddSeconds(-200) };
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            // With two videos already counted, the one watched below completes a surprise, and the
            // day stands at 1 of 2.
            SongCards.EditOnTheServer(player => player.SurpriseAds = 2);
            game.Quit(game.PlayUntilGems(Start(game), 1));
            game.ReadResults();
            game.WatchVideo();
            game.UntilSeen("Today 1/2");
            game.Tap("Surprise/CloseBtn");

            clock.Now = midnight.AddSeconds(30);
            // The server's clock stands still until it is set, while the client's time runs on by
            // itself. From 200 seconds before midnight to 30 after it are 230 seconds, which the
            // limit of 250 just covers.
            game.Until(() => NetworkUtils.Getglobaltime.ToUniversalTime() > clock.Now, 250);
            game.Tap("SurpriseBtn");
            game.UntilSeen("Today 0/2");
        }, new() { Server = server => server with { Clock = clock } }));
    }

    /// <summary>
    /// The first run is reported online and the others are played offline, so the client has to
    /// carry on the total by itself, and the medals with it.
    /// </summary>
    [Fact]
    public void A_songs_total_goes_on_when_the_line_goes_between_two_runs() => Isolated.Run(() => Journey.Play(game =>
    {
        game.Quit(game.PlayUntilGems(Start(game), 1));
        int first = game.ReadResults().Score;
        game.GoOffline();
        int total = first + PlayAgain();
        Assert.Equal(("Bronze", $"{total:N0} / 10,000"), Medal());
        Assert.Equal(total, UserStates.Read<SongsCollectionState>().GetSongProgessWithSongID(Song)!.accumulatedScore);

        // A new medal stands alone; afterwards the way to the next one counts.
        UserStates.Change<MasteryMedalState>(medals => medals.medalConfig["EASY"]["Bronze"] = total + 1);
        // The limit for bronze was put one point above the total, so any score in this run reaches
        // it. The results then name the medal and the total without a next goal; the goal of
        // 30,000 appears only after one more run.
        total += PlayAgain();
        Assert.Equal(("Bronze", $"{total:N0}"), Medal());
        game.Picture("results-medal");
        total += PlayAgain();
        Assert.Equal(("Silver", $"{total:N0} / 30,000"), Medal());
        game.Picture("results-next-medal");

        int PlayAgain()
        {
            game.LeaveBy("Retrybutton");
            game.Quit(game.PlayUntilGems(game.StartRun(), 1));
            return game.ReadResults().Score;
        }

        (string, string) Medal() => (game.TextOf("masteryScoreTab/Title"), game.TextOf("masteryScoreTab/Detail"));
    }));

    [Fact]
    public void A_refused_report_is_told_and_books_nothing() => Isolated.Run(() => Journey.Play(game =>
    {
        var player = game.PlayUntilGems(Start(game), 1);
        // A negative count makes the server refuse the report. It has to be set before Quit, which
        // ends the run and sends it.
        Playing.Track.missedTilesCount = -1;
        game.Quit(player);
        game.UntilSeen("This score couldn’t be saved.");
        game.Wait(2);
        // The gem collected in the run is gone again: what the server refuses must not stay in the
        // client's balance.
        Assert.Equal(WelcomeGems, UserStates.Read<UserProfileState>().Diamonds);

        // The key that closes the popup does not also leave the results.
        game.PressBack();
        game.Wait(1);
        game.LeaveBy("nextBtn");
        game.ReachMenu();
        // The refused run leaves the song as one never played. StopCheck is false, so the refusal
        // has ended the wait for an answer just as an accepted report would.
        Assert.Equal(("New song", false), (game.TextOf($"Card{Song}/Detail"), NetworkUtils.StopCheck));
    }));
}
