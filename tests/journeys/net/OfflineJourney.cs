/*
 * Plays whole games against a real server while the line is cut, silent, taken over by something
 * else or lost together with the game's process. What is asked offline gets a local answer, and
 * what must reach the server is queued and replayed after the reconnect. Tests set OnTheLine to
 * watch, delay or hold back requests, and call UntilReplayed before they compare the server's
 * totals with what was played. Those that span several starts hand the same TempFolder to
 * successive isolated games, so that the queue and the server's data carry over.
 */
using System.Collections.Concurrent;
using Lyr;
using Lyr.GameEvents;
using Lyr.LiveEvents;
using Lyr.Net;
using Lyr.Net.Transactions;
using Newtonsoft.Json.Linq;
using Quillon.AppEvents;
using Quillon.Server;
using Quillon.UI.Kit;
using SkiaSharp;

namespace Quillon.Journeys.Net;

/// <summary>Playing on without a connection.</summary>
public class OfflineJourney
{
    [Fact]
    public void What_is_played_offline_is_sent_in_order_behind_the_syncing_panel() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Read from the server before the line is cut, so that both later checks can expect
        // exactly 5 fewer.
        int diamonds = game.AskLive<UserDetails>(new UserProfileRequest()).diamonds;
        game.GoOffline();
        game.Until(() => game.Shows("OfflineIcon(Clone)/Sign"));
        game.Picture("net-offline");

        game.Ask<UpdateScoreResponse>(Asking.Result(300));
        game.Ask<DeductDiamondsResponse>(new DeductDiamondsRequest(5));
        game.Ask<EmptyResponse>(new UserWatchAdFailedRequest { failedReason = "no film" });
        // The local answer already counts the queued deduction.
        Assert.Equal(diamonds - 5, game.Ask<UserDetails>(new UserProfileRequest()).diamonds);
        Assert.Equal(ResponseStatus.Failed, game.Ask<StorePurchaseProductResponse>(new StorePurchaseProductRequest()).status);
        Assert.Equal(ResponseStatus.Failed, game.Ask<NewsResponse>(new NewsRequest()).status);
        // The result, the deduction and the failed ad are queued. The profile is answered locally,
        // while the purchase and the news fail at once and leave nothing behind.
        Assert.Equal(3, Asking.Queued);

        ConcurrentQueue<JObject> replayed = [];
        game.OnTheLine = (request, send) =>
        {
            // Only requests marked as offline are recorded; live ones that the game sends after
            // reconnecting would otherwise mix into the order checked below.
            if (Asking.Opened(request) is { } members && (bool)members["isOffline"]!) replayed.Enqueue(members);
            return send();
        };
        int completions = 0;
        // Listening starts before the reconnect, so that no completion can slip by uncounted.
        Utils.EM.AddListener<SyncCompletedEvent>(_ => completions++);
        game.RestoreConnection();
        game.Until(() => game.Shows("SyncingCanvas(Clone)"));
        HashSet<int> progress = [];
        game.Step(3);
        Assert.True(NetworkUtils.IsBackBlocked);
        // A result that comes in during the sync is answered as if offline and joins the end of
        // the queue as its fourth request.
        Assert.True(game.Ask<UpdateScoreResponse>(Asking.Result(40)).isOffline);
        game.Until(() =>
        {
            // Sampled only after the fourth request has joined, so the bar moves in quarters: 0,
            // 25, 50 and 75. The panel is gone before 100 could be seen, and the set drops
            // repeated readings.
            if (SyncingPanel.isSyncing) progress.Add((int)(100 * game.Find("SyncingCanvas(Clone)/Card/Progress").Get<Bar>()!.Value));
            return !SyncingPanel.isSyncing;
        });
        game.UntilReplayed();

        Assert.Equal([0, 25, 50, 75], progress);
        // The order of asking: the result of 300, the deduction, the failed ad, and last the 40
        // from the sync. Both results have type 11, and together they make the 340 below.
        Assert.Equal([11, 29, 99, 11], replayed.Select(members => (int)members["packetType"]!));
        Assert.Equal("no film", (string?)replayed.ElementAt(2)["failedReason"]);
        Assert.Equal(1, completions);
        Assert.False(game.Shows("OfflineIcon(Clone)/Sign") || NetworkUtils.IsBackBlocked);
        Assert.Equal(340, game.ProgressOnTheServer().accumulatedScore);
        Assert.Equal(diamonds - 5, game.AskLive<UserDetails>(new UserProfileRequest()).diamonds);
    }));

    [Fact]
    public void Who_starts_offline_sees_his_own_picture_and_later_what_has_happened_meanwhile()
    {
        using var folder = new TempFolder();
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            bool? isStored = null;
            var picture = Texture.Paint(64, 48, canvas => canvas.Clear(SKColors.Red));
            ProfilePicture.UploadImageToServer(picture, stored => isStored = stored);
            game.Until(() => isStored == true);
        }, new() { Folder = folder.Path }));

        // The second game starts with its server off, so the 64 by 48 picture can come only from
        // what the first one left in the folder.
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            Texture? own = null;
            game.Until(() =>
            {
                // The event is raised anew on each turn. Since own lives outside the loop, an
                // answer that comes late still counts on the next turn.
                Utils.EventAsync(new GetProfilePicEvent(picture => own = picture));
                return own != null;
            }, 10);
            Assert.Equal((64, 48), (own!.Width, own.Height));
            game.Until(() => Enum.GetValues<DecoImagesType>().All(type =>
            {
                // Unlike own above, this is new for each type and turn, so a picture counts only
                // if it is there by the time EventAsync returns.
                Texture? worn = null;
                Utils.EventAsync(new GetDecoData(type, picture => worn = picture));
                return worn != null;
            }), 10);

            // As if another device had spent them.
            int gems = UserStates.Read<UserProfileState>().Diamonds;
            // The device now shows 7 more than the server holds. Once the server is back, its
            // lower number must win.
            UserStates.Change<UserProfileState>(profile => profile.Diamonds = gems + 7);
            game.Wait(30);
            game.StartServer();
            game.Until(() => UserStates.Read<UserProfileState>().Diamonds == gems);
        }, new() { Folder = folder.Path, ServerIsOff = true }));
    }

    [Fact]
    public void A_stored_song_plays_although_the_line_has_fallen_silent() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var song = UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID(Asking.Song)!;
        // Stores the song while the line still works, since the start below has to manage without
        // the server.
        APIManager.instance.Run(APIManager.instance.GetSongURLS(song.songId, clipCb: null, songurl: song.jsonURL));
        game.Until(() => APIManager.instance.GetClipAvailablityStatus(song));
        var silence = new TaskCompletionSource();
        // Each request waits for silence to be resolved before it is sent. Unwrap makes the caller
        // wait for the sending too, and not just for its start.
        game.OnTheLine = (_, send) => silence.Task.ContinueWith(_ => send()).Unwrap();

        game.AskForSong(song.songId!);
        game.Find("LoadingRequest(Clone)");
        game.Picture("net-silent");
        game.ReachStartTiles();
        Assert.False(game.Shows("LoadingRequest(Clone)"));
        // The start has left one request in the queue instead of waiting for its answer.
        Assert.Equal(1, Asking.Queued);

        // Lets the held requests go, without which UntilReplayed could not finish.
        silence.SetResult();
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true));
        game.ReachMenu();
        game.UntilReplayed();
    }));

    [Fact]
    public void A_hotels_login_page_in_the_servers_place_counts_as_no_connection()
    {
        using var folder = new TempFolder();
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            var song = UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID(Asking.Song)!;
            APIManager.instance.Run(APIManager.instance.GetSongURLS(song.songId, clipCb: null, songurl: song.jsonURL));
            game.Until(() => APIManager.instance.GetClipAvailablityStatus(song));
            // The port is read while the server runs, because the relay must listen on the very
            // same one after it has stopped.
            int port = new Uri(game.Server.Address).Port;
            game.StopServer();
            using var hotel = new Relay(port);
            hotel.LeadTo(null);
            // The login page answers with status 200, so success by status alone must not count as
            // a connection. The stored song has to start all the same.
            game.AskForSong(Asking.Song);
            game.ReachStartTiles();
            Assert.True(game.Shows("OfflineIcon(Clone)/Sign"));
        }, new() { Folder = folder.Path }));

        // Now the page is there from the first request on: the relay takes the port that the first
        // server noted in its folder, and the new game is sent there for its config.
        int port = int.Parse(File.ReadAllText(folder.File("server/port")));
        using var hotel = new Relay(port);
        hotel.LeadTo(null);
        string root = folder.Path, address = $"http://127.0.0.1:{port}/config";
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            Assert.True(game.Shows("OfflineIcon(Clone)/Sign"));
        }, new() { Folder = root, ServerAt = address }));
    }

    [Fact]
    public void A_server_that_falls_silent_during_the_replay_does_not_keep_the_screen() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.GoOffline();
        // The deduction stands before the result, so the replay gets under way and only then hangs
        // at the UpdateScore that is held back below.
        game.Ask<DeductDiamondsResponse>(new DeductDiamondsRequest(5));
        game.Ask<UpdateScoreResponse>(Asking.Result(300));
        var silence = new TaskCompletionSource();
        game.OnTheLine = (request, send) =>
            request.Is(GamePacketType.UpdateScore) ? silence.Task.ContinueWith(_ => send()).Unwrap() : send();
        game.RestoreConnection();
        game.Until(() => SyncingPanel.isSyncing);
        game.Wait(2);
        game.Picture("net-syncing");
        // The panel has to give up within 20 seconds although the result is still held. The live
        // news request after it shows that the game can go on.
        game.Until(() => !SyncingPanel.isSyncing, seconds: 20);
        game.AskLive<NewsResponse>(new NewsRequest());

        silence.SetResult();
        game.UntilReplayed();
        // Exactly 300: the result that was held must arrive, and must not count twice if it was
        // sent again meanwhile.
        Assert.Equal(300, game.ProgressOnTheServer().accumulatedScore);
    }));

    [Fact]
    public void An_update_of_the_game_spares_what_only_this_device_knows()
    {
        using var folder = new TempFolder();
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            // From here on the device gathers what the next start must keep: a song imported by
            // another player, a mission count, the chosen ball and a queued result.
            UserStates.Change<ImportedSongsState>(others => others.Keep("a sister", [new() { songId = "UUS_1" }]));
            DailyMissions.Count(new Dictionary<Accumulators, int> { [Accumulators.COMPLETELY_PLAYED] = 1 });
            Utils.EventAsync(new SetCurrentBallProductEvent(Balls().Last()));
            game.GoOffline();
            game.Ask<UpdateScoreResponse>(Asking.Result(300));
            // With a stored version one below the current one, the next start takes itself for the
            // first after an update.
            Prefs.SetInt(Constants.clientVersionKey, AppNetController.config.clientVersion - 1);
        }, new() { Folder = folder.Path }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.UntilReplayed();
            Assert.Equal(300, game.ProgressOnTheServer().accumulatedScore);
            Assert.True(UserStates.Read<ImportedSongsState>().Knows("UUS_1"));
            Assert.Equal(1, DailyMissions.Done);
            Assert.Equal(Balls().Last().productId, UserStates.Read<SelectedBallState>().selectedProduct?.productId);
        }, new() { Folder = folder.Path }));

        // Evaluated anew in each game, which is why the choice is compared by productId and not as
        // an object.
        static IEnumerable<ProductInfo> Balls() =>
            UserStates.Read<StoreState>().products.Where(product => product.productType == ProductType.BALL);
    }

    [Fact]
    public void The_queue_outlives_a_start_without_a_server_and_a_crash_during_its_replay()
    {
        using var folder = new TempFolder();
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.GoOffline();
            game.Ask<UpdateScoreResponse>(Asking.Result(300));
        }, new() { Folder = folder.Path }));

        using (var second = Isolated.Start(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            Assert.True(NetworkUtils.isTimeFromOffline);
            // Joins the queue behind the 300 that the first game left in the folder.
            game.Ask<UpdateScoreResponse>(Asking.Result(40));

            game.OnTheLine = (request, send) =>
            {
                // The first result of the replay is reported and then never sent, which holds the
                // game in the middle of the replay until it is killed. The line printed also tells
                // whether the server's time was taken over before.
                if (!request.Is(GamePacketType.UpdateScore)) return send();
                Console.WriteLine($"replaying by the server's clock: {!NetworkUtils.isTimeFromOffline}");
                return Task.Delay(Timeout.Infinite);
            };
            game.StartServer();
            // Does not return here; it keeps the game running until the kill.
            game.UntilReplayed();
        }, new() { Folder = folder.Path, ServerIsOff = true })))
        {
            // Waits for True in particular: a replay that began by the offline clock would print
            // False and fail the test.
            second.WaitFor("replaying by the server's clock: True");
            second.Kill();
        }

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.UntilReplayed();
            // 300 and 40 make 340 in two runs, so the crash has neither lost a result nor doubled
            // one.
            Assert.True(game.ProgressOnTheServer() is { playedCount: 2, accumulatedScore: 340 });
        }, new() { Folder = folder.Path }));
    }

    [Fact]
    public void A_server_that_stumbles_over_a_player_takes_no_run_from_him_and_hears_of_all_when_it_is_mended()
    {
        using var folder = new TempFolder();
        Isolated.Run(() => Journey.Play(game =>
        {
            // The broken record below makes the server fail with this exception, which would
            // otherwise count against the test.
            game.AllowErrors("JsonException");
            game.SettleInMenu();
            game.GoOffline();
            game.Ask<UpdateScoreResponse>(Asking.Result(300));

            int tries = 0;
            game.OnTheLine = (request, send) =>
            {
                if (request.Is(GamePacketType.UpdateScore)) Interlocked.Increment(ref tries);
                return send();
            };
            // An x before the stored JSON makes the player's record unreadable, while the server
            // itself keeps answering.
            ChangeRecord("x", "");
            game.RestoreConnection();
            // The result is tried three times. The wait after it gives a fourth try the time to
            // show itself, before the next result sets off more.
            game.Until(() => tries == 3);
            game.Wait(6);
            // The player notices nothing: the local answer adds 40 to the queued 300.
            Assert.True(game.Ask<UpdateScoreResponse>(Asking.Result(40)) is { HasResponseSucceeded: true, accumulatedScore: 340 });
            game.Until(() => tries == 3 + 4);
            game.Wait(6);

            // Both are kept for the next start, and let others pass.
            Assert.Equal((3 + 4, 2), (tries, Asking.Queued));
            ChangeRecord("", "x");
            // With the record mended a live result is taken at once, while the two in the queue
            // stay there until the next start. So the server knows of one run here.
            game.AskLive<UpdateScoreResponse>(Asking.Result(5));
            Assert.Equal(1, game.ProgressOnTheServer().playedCount);
        }, new() { Folder = folder.Path }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.UntilReplayed();
            // All three have arrived: 300 + 40 + 5 = 345.
            Assert.True(game.ProgressOnTheServer() is { playedCount: 3, accumulatedScore: 345 });
        }, new() { Folder = folder.Path }));

        // Puts added before the player's stored state and cuts as many characters from its front
        // as removed has. SQL counts from 1: removing "x" keeps substr(state, 2), and removing
        // nothing keeps substr(state, 1), the whole.
        void ChangeRecord(string added, string removed)
        {
            using var database = new Database(folder.File("server/players.db"), TimeProvider.System);
            database.Run($"""
                UPDATE players SET state = {added} || substr(state, {removed.Length + 1}) WHERE id = {AppNetController.Getuserid}
                """);
        }
    }

    [Fact]
    public void A_server_that_was_started_on_other_data_takes_no_run_from_a_player_who_does_not_start_over()
    {
        using var folder = new TempFolder();
        using var other = new TempFolder();
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();

            // With this answer too, the menu asks nothing more that only the server knows.
            game.AskLive<GlobalLeadboardResponse>(new GloballeaderboardRequest());
            int port = new Uri(game.Server.Address).Port;
            game.StopServer();
            game.Ask<UpdateScoreResponse>(Asking.Result(300));
            // Same port but another folder, so the game reaches a server that does not know its
            // player.
            using var stranger = GameServer.Start(new(other.Path) { Port = port, Clock = new JourneyClock() });
            game.UntilSeen("Start over?");
            game.Tap("NOButton");
            // Declining ends the game rather than starting over, and the queued result stays in
            // the folder.
            game.Until(() => Engine.QuitToken.IsCancellationRequested);
        }, new() { Folder = folder.Path }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.UntilReplayed();
            // The next start meets the server with the player's own data again, and the kept
            // result is delivered.
            Assert.Equal(300, game.ProgressOnTheServer().accumulatedScore);
        }, new() { Folder = folder.Path }));
    }

    [Fact]
    public void Offline_time_is_charged_only_without_a_connection_and_ends_only_new_play() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.AskLive<UserDetails>(new UserProfileRequest());

        // Hours in the menu with a connection cost nothing, even when they end in an outage.
        Time.ClockOffset += TimeSpan.FromHours(3);
        game.CutConnection();
        // Asks for a check right away, so that the game notices the cut.
        NetworkUtils.Instance.Run(NetworkUtils.Instance.ForceCheckInternet());
        game.Until(() => !NetworkUtils.IsConnected);

        // The limit is 600 seconds, and the check sees 0, 4 and 8 offline minutes before the three
        // runs. Only after the third, at 12, is time up, yet that run's result is queued like the
        // others.
        for (int run = 0; run < 3; run++)
        {
            Assert.False(AppNetController.CheckIfOfflineTimeOut());
            Time.ClockOffset += TimeSpan.FromMinutes(4);
            game.Ask<UpdateScoreResponse>(Asking.Result(10));
        }
        Assert.True(AppNetController.CheckIfOfflineTimeOut());
        Assert.Equal(3, Asking.Queued);
    }, new() { Server = server => server with { Configure = config => config.offlineTimeLimit = 600 } }));

    [Fact]
    public void Before_offline_play_is_allowed_requests_wait_behind_the_panel() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        NetworkUtils.OfflineReady = false;
        game.GoOffline();

        UserDetails? profile = null;
        Constants.CallApi<UserDetails>(new UserProfileRequest(), answer => profile = answer);
        Constants.CallApi(new NewsRequest());
        // Two requests are waiting, but they share one panel.
        Assert.Single(Scenes.FindAll<Lyr.UI.UIPopupPanel>());

        game.RestoreConnection();
        game.Tap("CloseBtn");
        game.Until(() => profile is { isOffline: false });
    }));
}
