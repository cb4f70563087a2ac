/*
 * Checks that what the player does counts once on the server although answers are lost, emptied or
 * held up. Faults come in two ways: a relay whose Spoil judges a request by its members, and the
 * OnTheLine hook, where throwing before send loses the request and throwing after it loses only
 * the answer. A test usually reads the balance, sets the fault, asks through Ask or CallApi, lets
 * the line recover and compares with what the server then says. Where the fault is set matters,
 * since the game's own requests pass through it too.
 */
using System.Collections.Concurrent;
using Lyr;
using Lyr.Net;
using Lyr.Net.Transactions;
using Quillon.Journeys.Songs;
using Quillon.Journeys.Touring;
using Quillon.Server;

namespace Quillon.Journeys.Net;

/// <summary>Answers that are broken off, empty or late.</summary>
public class BadLineJourney
{
    const int ShieldId = 3101;

    /// <summary>
    /// Builds a new request at each read, so the orders in a test are separate objects and not one
    /// sent repeatedly.
    /// </summary>
    static StorePurchaseProductRequest Shield => new() { productId = ShieldId, currencyType = "GEMS", txnStatus = "SUCCESS" };

    /// <summary>
    /// Taken from the store's state at the time of the call. First throws if the product is not in
    /// it, so the store must have been loaded.
    /// </summary>
    static int ShieldPrice =>
        UserStates.Read<StoreState>().products.First(product => product.productId == ShieldId).priceMap!["GEMS"];

    /// <summary>
    /// Settles in the menu before the body runs, so that the faults set there do not strike the
    /// requests with which the menu starts.
    /// </summary>
    static void PlayThroughARelay(Action<Journey, Relay> body) => Relay.Play((game, relay) =>
    {
        game.SettleInMenu();
        body(game, relay);
    });

    [Fact]
    public void A_score_whose_answer_breaks_off_counts_once() => Isolated.Run(() => PlayThroughARelay((game, relay) =>
    {
        // The line is back at once, and the first replay loses its answer too.
        int sends = 0;
        // The count rises only for scores, because && skips ++sends for other types. Sends 1 and 2
        // lose their answers, and the third gets through.
        relay.Spoil = request => (int)request["packetType"]! == (int)GamePacketType.UpdateScore && ++sends <= 2
            ? Relay.Damage.BrokenOff
            : Relay.Damage.None;

        var answer = game.Ask<UpdateScoreResponse>(Asking.Result(500));
        // The player is not kept waiting: the game answers for itself, offline but successful,
        // with the 500 already added.
        Assert.True(answer is { isOffline: true, HasResponseSucceeded: true, accumulatedScore: 500 });
        game.UntilReplayed();

        Assert.Equal(3, sends);
        // Three sends of 500 must leave one play and 500 points on the server, not three plays and
        // 1500.
        Assert.True(game.ProgressOnTheServer() is { playedCount: 1, accumulatedScore: 500 });
    }));

    [Fact]
    public void A_purchase_whose_answer_breaks_off_is_made_once() => Isolated.Run(() => PlayThroughARelay((game, relay) =>
    {
        int before = game.AskLive<UserDetails>(new UserProfileRequest()).diamonds;
        int sends = 0;
        relay.Spoil = request =>
        {
            // Leaves before the count, so that sends holds purchases only.
            if ((int)request["packetType"]! != (int)GamePacketType.PurchaseStoreProduct) return Relay.Damage.None;
            return ++sends == 1 ? Relay.Damage.BrokenOff : Relay.Damage.None;
        };
        // AskLive accepts no offline answer. Unlike a score, the purchase has to be sent again
        // until the server itself confirms it, with the price taken once.
        Assert.Equal(before - ShieldPrice, game.AskLive<StorePurchaseProductResponse>(Shield).currentCurrencyValue);
        Assert.Equal(2, sends);
        game.UntilReplayed();

        // This time the line stays down, and nobody can tell what became of the order until it is back.
        relay.Spoil = _ =>
        {
            game.CutConnection();
            return Relay.Damage.BrokenOff;
        };
        StorePurchaseProductResponse? answer = null;
        Constants.CallApi<StorePurchaseProductResponse>(Shield, given => answer = given);
        // Both must hold before the wait begins: the order is kept in the queue file, and the game
        // knows that the line is down.
        game.Until(() => Asking.Queued == 1 && !NetworkUtils.IsConnected);
        game.Wait(20);
        // Neither yes nor no may be told yet, for the server may or may not have made the sale.
        Assert.Null(answer);
        // Lifted before the line returns, or the replay would cut it again.
        relay.Spoil = _ => Relay.Damage.None;
        game.RestoreConnection();
        game.Until(() => answer is { isOffline: false, HasResponseSucceeded: true });
        game.Until(() => UserStates.Read<UserProfileState>().Diamonds == before - 2 * ShieldPrice);
    }));

    [Fact]
    public void A_song_that_was_paid_for_as_the_line_went_is_never_called_unsold() => Isolated.Run(() => PlayThroughARelay((game, relay) =>
    {
        var song = SongCards.ForSale(gems: 100);
        relay.Spoil = _ =>
        {
            game.CutConnection();
            return Relay.Damage.BrokenOff;
        };
        UnlockSongResponse? answer = null;
        Constants.CallApi<UnlockSongResponse>(new UnlockSongRequest { songId = song.songId }, given => answer = given);
        game.Until(() => !NetworkUtils.IsConnected);
        game.Wait(20);
        // A refusal here would be wrong if the server had already sold the song, so the callback
        // must stay silent.
        Assert.Null(answer);
        relay.Spoil = _ => Relay.Damage.None;
        game.RestoreConnection();
        game.Until(() => answer is { HasResponseSucceeded: true });
        game.UntilReplayed();
        // Nothing is left and nothing was given back: the 100 gems went for the song, which the
        // answer above confirms as unlocked.
        Assert.Equal(0, game.AskLive<UserDetails>(new UserProfileRequest()).diamonds);
    }));

    [Fact]
    public void A_newcomer_whose_welcome_is_lost_is_not_made_twice() => Isolated.Run(() => Journey.Play(game =>
    {
        int logins = 0;
        // Set before the menu is reached, because the login happens on the way there.
        game.OnTheLine = async (request, send) =>
        {
            // Decided before sending, while && makes only logins count. The request still goes
            // out, so the server makes the player and just the news of it is lost.
            bool isLost = request.Is(GamePacketType.Login) && ++logins == 1;
            await send();
            if (isLost) throw new HttpRequestException("Lost on its way back.");
        };
        game.ReachMenu();
        Assert.Equal(2, logins);
        using var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System);
        // Residents are left out of the count. A second login that made a second player would give
        // 2.
        Assert.Equal(1, database.Number($"SELECT count(*) FROM players WHERE id NOT IN (SELECT player FROM residents)"));
    }));

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whatever_the_line_loses_counts_once(int seed) => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        int before = game.AskLive<UserDetails>(new UserProfileRequest()).diamonds;
        var random = new Random(seed);
        bool hasLost = false;
        game.OnTheLine = async (_, send) =>
        {
            int luck;
            // After a loss the next draw is fixed at 9, which passes, so a retry is not lost in
            // its turn. Otherwise 0 loses the request, 1 and 2 lose the answer, and 3 to 9 pass.
            // The lock is there because Random does not stand calls from several threads at once.
            lock (random) luck = hasLost ? 9 : random.Next(10);
            hasLost = luck < 3;
            if (luck == 0) throw new HttpRequestException("Lost on its way there.");
            await send();
            if (luck < 3) throw new HttpRequestException("Lost on its way back.");
        };

        IBaseRequestDefination[] requests =
        [
            .. Enumerable.Range(1, 20).Select(Asking.Result),
            .. Enumerable.Range(0, 10).Select(_ => new DeductDiamondsRequest(1)),
            .. Enumerable.Range(0, 8).Select(_ => Shield),
        ];
        // A generator of its own keeps the order dependent on the seed alone, not on how many
        // draws the line has made.
        new Random(seed).Shuffle(requests);
        // Ask stands before the type check so that scores and deductions are sent as well; turned
        // round, && would skip them. Only purchases reported as successful are counted.
        int sold = requests.Count(request =>
            game.Ask<IBaseResponseDefination>(request).HasResponseSucceeded && request is StorePurchaseProductRequest);
        game.OnTheLine = null;
        game.UntilReplayed();

        var profile = game.AskLive<UserDetails>(new UserProfileRequest());
        int shields = (int)profile.GetUserProgress("POWERUP_1");
        // A purchase reported as made must be there, and no more than the eight ordered can be.
        Assert.InRange(shields, sold, 8);
        // The ten deductions cost one gem each. Shields are charged by the number that the server
        // holds, so a shield paid twice or given free breaks the sum.
        Assert.Equal(before - 10 - ShieldPrice * shields, profile.diamonds);
        // The scores run from 1 to 20, and 1 + 2 + … + 20 = 210.
        Assert.True(game.ProgressOnTheServer() is { playedCount: 20, accumulatedScore: 210 });
        Assert.False(game.Shows("LoadingRequest(Clone)"));
    }));

    [Fact]
    public void After_four_empty_answers_the_player_is_asked() => Isolated.Run(() => PlayThroughARelay((game, relay) =>
    {
        int before = game.AskLive<UserDetails>(new UserProfileRequest()).diamonds;
        ConcurrentQueue<int> numbers = [];
        relay.Spoil = request =>
        {
            if ((int)request["packetType"]! != (int)GamePacketType.DeductDiamonds) return Relay.Damage.None;
            numbers.Enqueue((int)request["packetCounterId"]!);
            // The number is enqueued first, so the count includes the present send: 1 to 4 come
            // back empty, and the fifth is answered.
            return numbers.Count <= 4 ? Relay.Damage.Empty : Relay.Damage.None;
        };

        List<IBaseResponseDefination?> answers = [];
        Constants.CallApi(new DeductDiamondsRequest(5), answers.Add);
        game.Until(() => game.Shows("LoadingRequest(Clone)"));
        game.Wait(0.3);
        game.Picture("net-reconnecting");
        game.UntilSeen("Connection lost");
        // After four sends the player sees the dialog, and the callback has not been called, not
        // even with a failure.
        Assert.Equal((4, 0), (numbers.Count, answers.Count));

        game.Tap("CloseBtn");
        game.Until(() => answers.Count > 0);
        game.Step(2);
        Assert.False(game.Shows("LoadingRequest(Clone)"));
        // All sends carry the same counter, which marks them as one request, and so the five gems
        // are taken once.
        Assert.Single(numbers.Distinct());
        Assert.Equal(before - 5, game.AskLive<UserDetails>(new UserProfileRequest()).diamonds);
    }));

    [Fact]
    public void No_table_that_a_run_can_do_without_interrupts_it() => Isolated.Run(() => PlayThroughARelay((game, relay) =>
    {
        int asked = 0;
        relay.Spoil = request =>
        {
            if ((int)request["packetType"]! != (int)GamePacketType.ResultWatchAdRewardConfig) return Relay.Damage.None;
            asked++;
            return Relay.Damage.Empty;
        };
        // Empties the table that the game holds, so that it has a reason to ask for it on the way
        // into the run.
        UserStates.Change<ResultSreenRewardState>(table => table.rewards = []);
        game.LeaveBy("Play");
        var player = game.StartRun();
        game.PlayUntil(player, () => Playing.Track.timer > 8);
        // The same four attempts as for a deduction, but here the game gives up without a dialog
        // and the run goes on.
        Assert.Equal((4, false), (asked, game.Sees("Connection lost")));
    }));

    [Fact]
    public void A_slow_server_is_stood_in_for_and_its_late_answer_kept_back() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Shortened before the request is made, so that the game stops waiting while the gate
        // still holds the request.
        SavingSystemConfigSO.Instance.requestTimeoutTimer = 1;
        var gate = new TaskCompletionSource();
        game.OnTheLine = async (_, send) =>
        {
            await gate.Task;
            await send();
        };

        List<UserDetails?> answers = [];
        Constants.CallApi<UserDetails>(new UserProfileRequest(), answers.Add);
        game.Until(() => answers.Count > 0);
        gate.SetResult();
        game.UntilIdle();
        game.Step(5);
        Assert.True(Assert.Single(answers) is { isCached: true, isOffline: true, diamonds: > 0 });
    }));

    [Fact]
    public void A_callback_may_send_its_request_again_and_that_is_a_new_request() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        int before = game.AskLive<UserDetails>(new UserProfileRequest()).diamonds;
        var request = new DeductDiamondsRequest(1);
        bool done = false;
        // The very same object is sent from within its own callback. Were it taken for a repeat of
        // the first, only one gem would be gone instead of two.
        Constants.CallApi(request, _ => Constants.CallApi(request, _ => done = true));
        game.Until(() => done);
        Assert.Equal(before - 2, game.AskLive<UserDetails>(new UserProfileRequest()).diamonds);
    }));

    [Fact]
    public void Each_of_two_requests_of_a_kind_hears_its_own_answer() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        string[] kinds =
            [.. Enumerable.Range(0, 2).Select(type => Products(game.AskLive<StoreResponse>(new StoreRequest(type))))];
        // If both kinds held the same products, a mix-up of the answers could not be noticed.
        Assert.NotEqual(kinds[0], kinds[1]);

        // The first is answered last.
        var gate = new TaskCompletionSource();
        int sends = 0;
        game.OnTheLine = async (_, send) =>
        {
            // Counted atomically, as both requests may be under way at once. The first is held
            // after its answer has come until the second has its own.
            bool isFirst = Interlocked.Increment(ref sends) == 1;
            await send();
            if (isFirst) await gate.Task;
            else gate.SetResult();
        };
        string[] heard = ["", ""];
        for (int type = 0; type < 2; type++)
        {
            // A for loop has one variable for all its rounds. Without this copy both callbacks
            // would see type as 2 by the time they run, outside the array.
            int asked = type;
            // Appends instead of setting, so that a callback called twice would leave a longer
            // text and fail the comparison.
            Constants.CallApi<StoreResponse>(new StoreRequest(type), answer => heard[asked] += Products(answer!));
        }
        game.Until(() => heard.All(answer => answer != ""));
        game.Wait(1);
        Assert.Equal(kinds, heard);

        static string Products(StoreResponse store) => string.Join(',', store.products!.Select(product => product.productId));
    }));

    [Fact]
    public void Another_player_inherits_nothing_from_the_former_one() => Isolated.Run(() => PlayThroughARelay((game, relay) =>
    {
        // The former player must own something, or the zero expected below would prove nothing.
        Assert.True(UserStates.Read<UserProfileState>().Diamonds > 0);
        game.Tap("SongColl_grp");
        game.Tap("Wishlist");
        game.Tap("AddSong");
        game.Tap("Song 108");
        game.Until(() => SongSelectionUIScreen.IsWished("108"));
        MainMenuUIScreen.instance!.GoToScreen(MainMenuScreenType.MainMenuPanel);
        game.Find("Play");
        relay.Edit = (type, answer) =>
        {
            // Only the login's answer is altered: the game is told another id and has to treat
            // what it holds as somebody else's.
            if (type == GamePacketType.Login) answer["userId"] = "SOMEBODYELSE";
        };
        game.Ask<LoginResponse>(new LoginRequest());

        Assert.Equal("SOMEBODYELSE", AppNetController.Getuserid);
        // Alters nothing, but runs a change under the new id; the former player's gems and name
        // must not come back with it.
        UserStates.Change<UserProfileState>(_ => { });
        Assert.Equal((0, null), (UserStates.Read<UserProfileState>().Diamonds, UserStates.Read<UserProfileState>().userName));
        // Opens the songs' page again, so that the wish is judged on a page entered as the new
        // player.
        MainMenuUIScreen.instance!.GoToScreen(MainMenuScreenType.SongSelectionPanel);
        game.Step(2);
        Assert.False(SongSelectionUIScreen.IsWished("108"));
    }));
}
