/*
 * Starts the game against a test server whose node list, clock or configuration has been altered,
 * and checks which address and which time the game settles on and what a player sees who is turned
 * away. Each body runs inside Isolated.Run and opens its session with Journey.Play, whose options
 * carry the change to the server. Tests about time either shift Time.ClockOffset, the machine's
 * side, or move a StoppedClock that the server reads. Such changes come before Journey.Play when
 * the start itself has to meet them.
 */
using System.Net;
using System.Net.Sockets;

namespace Quillon.Journeys.Net;

/// <summary>Finding a node and the time, and being turned away.</summary>
public class FindingTheServerJourney
{
    /// <summary>
    /// The server record is copied with only Configure replaced, so its other settings stay as they
    /// were.
    /// </summary>
    static JourneyOptions Configured(Action<ServerConfig> change) =>
        new() { Server = server => server with { Configure = change } };

    [Fact]
    public void The_first_node_is_silent_and_the_second_is_used() => Isolated.Run(() =>
    {
        // This relay is never given a LeadTo, unlike the failing one further down, so it has
        // nowhere to pass requests on to.
        using var silent = new Relay();
        Journey.Play(game =>
        {
            Prefs.SetText("NodeOderExecution", "01");
            List<string> posts = [];
            game.OnTheLine = (request, send) =>
            {
                // Writing and the later reading take the same lock, so a request that comes during
                // the assertion can't change the list under it.
                if (request.Method == "POST") lock (posts) posts.Add(request.Url);
                return send();
            };
            game.ReachMenu();

            Assert.StartsWith(game.Server.Address, AppNetController.config.baseUrl);
            Assert.False(NetworkUtils.isTimeFromOffline);
            lock (posts) Assert.DoesNotContain(silent.Node, posts);
            // The order was stored before the game started; reading the same key shows that
            // passing over the silent node did not rewrite it.
            Assert.Equal("01", Prefs.GetText("NodeOderExecution"));
        }, Configured(config => config.serverNodes!.Insert(0, silent.Node)));
    });

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    [InlineData(400)]
    public void A_machine_whose_clock_is_wrong_plays_by_the_servers(int days) => Isolated.Run(() =>
    {
        // Set before the session, so the start already sees the wrong date. With 400 the machine
        // is more than a year ahead, and the stamp below must still lie within ten minutes of the
        // true time.
        Time.ClockOffset = TimeSpan.FromDays(days);
        Journey.Play(game =>
        {
            game.SettleInMenu();
            var result = Asking.Result(100);
            game.AskLive<UpdateScoreResponse>(result);
            Assert.Equal(JourneyClock.Now, result.TimeStamp, TimeSpan.FromMinutes(10));

            // The time is only worth comparing once it has been received.
            game.Until(() => Lyr.TimeUtils.Instance.isTimeReceived);
            Assert.Equal(JourneyClock.Now, Lyr.TimeUtils.Instance.currentUTCTime, TimeSpan.FromMinutes(10));
        });
    });

    [Fact]
    public void Midnight_passes_on_either_side_first_and_in_the_queue() => Isolated.Run(() =>
    {
        var midnight = new DateTime(2031, 3, 2, 0, 0, 0, DateTimeKind.Utc);
        // The server's clock stands still while the game counts on by itself, so each side can be
        // put across midnight separately.
        var clock = new StoppedClock { Now = midnight.AddSeconds(-100) };
        Journey.Play(game =>
        {
            game.SettleInMenu();
            Assert.True(NetworkUtils.Getglobaltime.ToUniversalTime() < midnight);
            // The server crosses first: the line above has just shown that the game is still on
            // the day before.
            clock.Now = midnight.AddSeconds(1);
            game.AskLive<UpdateScoreResponse>(Asking.Result(100));

            game.GoOffline();
            game.Ask<UpdateScoreResponse>(Asking.Result(20));
            // The game began about 100 seconds short of midnight, so it crosses by itself within
            // the 120 allowed, with the result of 20 still queued.
            game.Until(() => NetworkUtils.Getglobaltime.ToUniversalTime() > midnight, seconds: 120);
            // Now the server is the one behind: the queued result reaches it one second before
            // midnight, from a game already in the next day.
            clock.Now = midnight.AddSeconds(-1);
            game.RestoreConnection();
            game.UntilReplayed();
            // 100 from the live result and 20 from the queue; a result dropped or counted twice
            // over midnight would change the sum.
            Assert.Equal(120, game.ProgressOnTheServer().accumulatedScore);

            // The machine sleeps through a long weekend, and then for a night.
            clock.Now = midnight.AddDays(4);
            game.AskLive<UpdateScoreResponse>(Asking.Result(3));
            Assert.Equal(123, game.ProgressOnTheServer().accumulatedScore);
            clock.Now = clock.Now.AddHours(9);
            // Nine hours can't go by during the wait below, so only a fresh look at the server's
            // time, brought on by the focus, can fulfil it.
            NetworkUtils.Instance.OnApplicationFocus(hasFocus: true);
            game.Until(() => NetworkUtils.Getglobaltime.ToUniversalTime() > clock.Now.AddMinutes(-1));
        }, new() { Server = server => server with { Clock = clock } });
    });

    [Fact]
    public void A_server_that_had_to_move_is_found_though_its_first_answer_is_lost()
    {
        using var folder = new TempFolder();
        string root = folder.Path;
        // The first session leaves its port in the folder, and the second one starts from the same
        // folder.
        Isolated.Run(() => Journey.Play(game => game.SettleInMenu(), new() { Folder = root }));
        Isolated.Run(() =>
        {
            int port = int.Parse(File.ReadAllText(Path.Combine(root, "server/port")));
            // Holds the old port for the whole session. It must listen before Journey.Play,
            // because the server starts in there and has to find the port taken.
            using var squatter = new TcpListener(IPAddress.Loopback, port);
            squatter.Start();
            Journey.Play(game =>
            {
                bool isLost = false;
                game.OnTheLine = (request, send) =>
                {
                    // Only the first request for the configuration fails. The flag is set before
                    // the throw, so the next try goes through without further help.
                    if (isLost || request.Url != game.Server.ConfigUrl) return send();
                    isLost = true;
                    throw new HttpRequestException("The answer is lost.");
                };
                game.UntilSeen($"We couldn’t reach the server at {game.Server.Address}.");
                game.Wait(0.5);
                game.Picture("net-no-server");
                game.Tap("CloseBtn");
                game.SettleInMenu();
                Assert.True(NetworkUtils.IsConnected);
                Assert.StartsWith(game.Server.Address, AppNetController.config.baseUrl);
            }, new() { Folder = root });
        });
    }

    [Fact]
    public void An_old_version_is_sent_to_the_store_again_and_again() => Isolated.Run(() => Journey.Play(game =>
    {
        game.UntilSeen("This version is too old");
        // The waits before and after the tap leave time for a store page that opens unasked;
        // Assert.Single below would then fail.
        game.Wait(4);
        game.Picture("net-old-version");
        game.Tap("CloseBtn");
        game.Wait(1);

        Assert.Equal("https://example.org/store", Assert.Single(game.OpenedAddresses).AbsoluteUri);
        Assert.True(game.Sees("This version is too old"));
        Assert.Equal("Splash", Scenes.ActiveName);
    }, Configured(config => (config.minimumSupportAppVersion, config.UnsupportedApplyURL) = (111, "https://example.org/store"))));

    [Fact]
    public void A_forced_update_is_told_as_soon_as_a_popup_can_show_and_never_goes() => Isolated.Run(() => Journey.Play(game =>
    {
        game.UntilSeen("Time to update");
        game.Wait(0.5);
        game.Picture("net-forced-update");
        game.Tap("CloseBtn");
        // The popup has to be seen gone first, or the next wait would be met by the one just
        // closed.
        game.Until(() => !game.Sees("Time to update"));
        game.UntilSeen("Time to update");

        Assert.Single(game.OpenedAddresses);
        // The game is still in its intro and has no user id, so the update is told before any
        // account is in use.
        Assert.Equal(("Intro", ""), (Scenes.ActiveName, AppNetController.Getuserid));
    }, Configured(config => (config.forceUpdate, config.unsupportedDelay) = (true, 0))));

    [Fact]
    public void A_node_that_says_nothing_any_more_is_left_for_the_next() => Isolated.Run(() =>
    {
        using var failing = new Relay();
        Journey.Play(game =>
        {
            // The configuration at the end lists three nodes: the relay, then the server's own
            // first node twice, so there is a working one to turn to.
            Prefs.SetText("NodeOderExecution", "012");
            // The relay needs its target before the game starts, since the game is to settle
            // through it.
            failing.LeadTo(game.Server.Address);
            game.SettleInMenu();
            Assert.Equal(failing.Node, AppNetController.config.baseUrl);

            failing.Spoil = _ => Relay.Damage.Empty;
            UpdateScoreResponse? answer = null;
            Constants.CallApi<UpdateScoreResponse>(Asking.Result(70), given => answer = given);
            game.UntilSeen("Connection lost");

            // A player who closes the game now must not lose the run.
            Assert.Equal(1, Asking.Queued);
            game.Tap("CloseBtn");
            // An answer made up offline doesn't count; the wait ends when a server has really
            // answered.
            game.Until(() => answer is { isOffline: false });
            Assert.Equal(0, Asking.Queued);
            // One run of 70: the result was tried on two nodes and also queued, but must be
            // counted once.
            Assert.True(game.ProgressOnTheServer() is { playedCount: 1, accumulatedScore: 70 });
        }, Configured(config => config.serverNodes = [failing.Node, config.serverNodes![0], config.serverNodes[0]]));
    });

    [Fact]
    public void Lists_made_of_data_count_by_the_servers_clock() => Isolated.Run(() =>
    {
        var clock = new StoppedClock { Now = new DateTime(2031, 5, 17, 14, 30, 0, DateTimeKind.Utc) };
        Journey.Play(game =>
        {
            game.ReachMenu();
            game.Until(() => Lyr.TimeUtils.Instance.isTimeReceived);
            game.Wait(2.5);
            // The server's clock stands, so the two seconds are the game's own counting. It goes
            // by whole seconds: a wait of 2.5 gives two, with half a second to spare on either
            // side.
            Assert.Equal(clock.Now.AddSeconds(2), Lyr.TimeUtils.Instance.currentUTCTime);
        }, new() { Server = server => server with { Clock = clock } });
    });

    [Fact]
    public void A_configuration_with_gaps_leaves_the_game_playable() => Isolated.Run(() => Journey.Play(game =>
    {
        game.Until(() => AppNetController.IsRemoteUrlFetched);
        // The configuration below sends zero for these, and the game must keep usable values
        // instead.
        Assert.Equal((1.9f, 12f, 0.5f), (Constants.ballHopHeightVal, Constants.lateralMoveSpeedVal, Constants.tileOffset));
        Assert.NotEmpty(Constants.tileGapMultiplier);
        // Sent as 200 milliseconds and held in seconds: 200 / 1000 = 0.2.
        Assert.Equal(0.2f, Constants.defaultBluetoothHeadsetDelay);
    }, Configured(config =>
    {
        config.ballHopHeightVal = config.lateralMoveSpeed = config.beatOffsetVal = 0;
        config.tileGapMultiplier = null;
        config.bluetoothHeadSetDefaultDelayInms = 200;
    })));
}
