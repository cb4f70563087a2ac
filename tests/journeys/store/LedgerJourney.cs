/*
 * Runs three isolated games against one shared server while Disturb kills games and server at
 * random moments. In each game a Ledger writes down the change it expects, plays or buys, waits
 * until nothing is queued and compares the server's gems with its book. The book is a file in the
 * shared root, so a game started again after a kill picks up where the last one stopped. When the
 * games have ended, the test compares each book with the database itself.
 */
using Lyr.Net;
using Quillon.Journeys.Net;
using Quillon.Server;

namespace Quillon.Journeys;

/// <summary>
/// Three players buy, play and collect at random on one server, while requests and answers get lost and games and server are
/// killed. After every step the server's book has moved by just what the player did, and at the end all books agree.
/// </summary>
public class LedgerJourney
{
    const int Players = 3;

    const int Pouch = 3002;

    static readonly Economy Rules = new(ContentFiles.FindFolder());
    /// <summary>
    /// The upper bound for the gems of one random run; Step adds one to it because Random.Next
    /// excludes its upper end.
    /// </summary>
    static readonly int GemsInARun = Rules.Scoring.Collectables["GEMS"];
    static readonly int GemsInAPouch =
        Rules.Store.Shelves.SelectMany(shelf => shelf.Products).First(product => product.Id == Pouch).Gives[Goods.Gems];

    /// <summary>For each player; set LEDGER_STEPS to let it run for longer.</summary>
    static int Steps => int.Parse(Environment.GetEnvironmentVariable("LEDGER_STEPS") ?? "40");

    [Fact]
    public void Nothing_is_lost_or_doubled_whatever_the_line_does_and_whoever_is_killed()
    {
        using var folder = new TempFolder();
        string root = folder.Path;
        var server = SharedServer.Start(root, out string address);
        var games = Enumerable.Range(0, Players).Select(player => StartGame(root, address, player)).ToArray();
        var dice = new Random(7);
        int kills = 0;
        try
        {
            while (!games.All(game => game.HasEnded)) Disturb();
            foreach (var game in games) game.Finish();
        }
        finally
        {
            // The server is appended here, not earlier, because Disturb replaces both it and the
            // games; this way the processes now running are the ones disposed of.
            foreach (var process in games.Append(server)) process.Dispose();
        }

        using var database = new Database(Path.Combine(root, "server/players.db"), TimeProvider.System);
        for (int player = 0; player < Players; player++)
        {
            var book = Book.Read(root, player);
            // Done must equal Steps too, so a game that stopped early cannot pass on a matching
            // balance.
            Assert.Equal((Steps, book.Gems), (book.Done, database.LoadPlayer(book.Owner)!.Balance(Goods.Gems)));
        }

        void Disturb()
        {
            Thread.Sleep(dice.Next(2500, 5000));
            // Nobody is killed before every player has a book. Until then a Ledger may still be
            // setting the starting balance, and no book would tell a new game what to expect.
            if (Enumerable.Range(0, Players).Any(player => !File.Exists(Book.PathOf(root, player)))) return;
            // Ranges from 0 to 3: 0 to 2 name a game, 3 the server.
            int victim = dice.Next(Players + 1);
            if (victim == Players)
            {
                server.Kill();
                server.Dispose();
                Thread.Sleep(dice.Next(1500));
                // The new address is dropped, as running games keep the first one; a restart on
                // the same root therefore has to come up at the same address.
                server = SharedServer.Start(root, out _);
            }
            else if (kills < Players * 3 && !games[victim].HasEnded)
            {
                kills++;
                games[victim].Kill();
                games[victim].Dispose();
                games[victim] = StartGame(root, address, victim);
            }
        }
    }

    /// <summary>
    /// Folder and book both go by the player's number, so a game started after a kill finds what
    /// its forerunner left. The loop then runs on from the Done in the book, not from zero.
    /// </summary>
    static Isolated StartGame(string root, string address, int player) => Isolated.Start(() => Journey.Play(game =>
    {
        // What the line does to the game is told in its log.
        game.AllowErrors("");
        ReachMenu(game);
        var ledger = new Ledger(game, root, player);
        while (ledger.Book.Done < Steps) ledger.Step();
        ledger.Close();
    }, new() { Folder = Path.Combine(root, $"player{player}"), ServerAt = address }));

    /// <summary>A start without a server ends in a notice, whose button tries again.</summary>
    static void ReachMenu(Journey game)
    {
        for (int tries = 0; tries < 60 && Scenes.ActiveName != "MainMenu"; tries++)
        {
            for (int seconds = 0; seconds < 10 && Scenes.ActiveName != "MainMenu"; seconds++) game.Wait(1);
            if (!game.Sees("You’re offline")) continue;
            // The game's time runs ahead of that in which the server comes back.
            Thread.Sleep(300);
            game.PressBack();
        }
        game.SettleInMenu();
    }

    /// <summary>What the player knows, written down before each step and after it.</summary>
    sealed record Book(string Owner, int Done, long Gems, long Pending)
    {
        public static Book Read(string root, int player) => Json.Read<Book>(File.ReadAllText(PathOf(root, player)));

        public static string PathOf(string root, int player) => Path.Combine(root, $"book{player}.json");
    }

    sealed class Ledger
    {
        const long Start = 4000;

        readonly Journey game;
        readonly string path;
        readonly int player;

        public Ledger(Journey game, string root, int player)
        {
            (this.game, this.player, path) = (game, player, Book.PathOf(root, player));
            long now = Settled();
            if (File.Exists(path))
            {
                Book = Json.Read<Book>(File.ReadAllText(path));
                // A kill may strike before or after the server booked the step, so both sums are
                // right. With Gems 4000 and Pending -20, 4000 and 3980 pass and 3960, a double
                // charge, does not.
                Assert.True(now == Book.Gems || now == Book.Gems + Book.Pending, $"After a kill: {now} instead of {Book}");
                // Done stays as it was, so the interrupted step is played again from whichever
                // balance was found.
                Write(Book with { Gems = now, Pending = 0 });
                return;
            }
            using var database = new Database(Path.Combine(root, "server/players.db"), TimeProvider.System);
            var stored = database.LoadPlayer(AppNetController.Getuserid)!;
            (stored.Balances[Goods.Gems], stored.Balances[Goods.Coins]) = (Start, 1_000_000);
            database.Save(stored);
            Write(new Book(AppNetController.Getuserid, 0, Settled(), 0));
            Assert.Equal(Start, Book!.Gems);
        }

        public Book Book { get; private set; } = null!;

        public void Step()
        {
            // Seeded by step and player, so a step repeated after a kill rolls the same dice, and
            // no two steps share a seed: player 1 at step 5 gets 3 * 5 + 1 = 16.
            var dice = new Random(Players * Book.Done + player);
            SpoilNext(dice);
            bool? happened = dice.Next(3) switch
            {
                0 => Play(dice.Next(GemsInARun + 1)),
                1 => Buy(Pouch, CurrencyType.COINS, GemsInAPouch),
                _ => Buy(dice.Next(3101, 3109), CurrencyType.GEMS, null),
            };
            long now = Settled();
            // Only a sale reported as failed must leave the balance alone. A run always counts as
            // happened, so its gems are expected even when its request or answer got lost on the
            // way.
            long expected = Book.Gems + (happened == false ? 0 : Book.Pending);
            Assert.True(now == expected,
                $"Step {Book.Done}: {now} instead of {expected}; it {(happened == true ? "went well" : "failed")}");
            Write(Book with { Done = Book.Done + 1, Gems = now, Pending = 0 });
        }

        public void Close()
        {
            game.OnTheLine = null;
            TopHUD.OnUpdateTopHUD?.Invoke();
            game.Until(() => game.TextOf("DiamondButton") == NumberDescriptor.ShortenValue((int)Book.Gems), what: $"{Book.Gems} shown");
            Assert.Equal(Book.Gems, UserStates.Read<UserProfileState>().Diamonds);
        }

        bool? Play(int gems)
        {
            // Written before the request goes out; if the game is killed in between, the next one
            // knows which change may have reached the server.
            Write(Book with { Pending = gems });
            var report = Asking.Result(100);
            report.collectables["GEMS"] = gems;
            Ask<UpdateScoreResponse>(report);
            return true;
        }

        bool? Buy(int id, CurrencyType currency, int? won)
        {
            var product = UserStates.Read<StoreState>().products.First(each => each.productId == id);
            // What a pouch gives is passed in as won; for goods paid in gems won is null and the
            // price counts as a loss, so a price of 20 makes Pending -20.
            Write(Book with { Pending = won ?? -Sale.PriceOf(product, currency)!.Value });
            bool? sold = null;
            new Sale(Scenes.Find<MainMenuUIScreen>()!, product, currency)
            {
                Sold = _ => sold = true,
                Failed = _ => sold = false,
            }.Start();
            Until(() => sold is not null, () => "a sale has no end");
            return sold;
        }

        /// <summary>The next request that moves money, or its answer, may get lost.</summary>
        void SpoilNext(Random dice)
        {
            // Of six fates, 0 loses the request before the server sees it, 1 loses the answer
            // after the server has acted, and the other four leave the line alone. Only the first
            // two sends that move money are spoilt, so a third attempt gets through.
            int fate = dice.Next(6), sends = 0;
            game.OnTheLine = async (request, send) =>
            {
                bool isMoney = request.Is(GamePacketType.PurchaseStoreProduct) || request.Is(GamePacketType.UpdateScore);
                bool isSpoilt = isMoney && fate < 2 && ++sends <= 2;
                if (isSpoilt && fate == 0) throw new HttpRequestException("The request got lost.");
                await send();
                if (isSpoilt) throw new HttpRequestException("The answer got lost.");
            };
        }

        /// <summary>The server's book, once nothing is on its way any more.</summary>
        long Settled()
        {
            while (true)
            {
                Until(() => NetworkUtils.IsConnected && Asking.Queued == 0 && !SyncingPanel.isSyncing,
                    () => $"connected: {NetworkUtils.IsConnected}, queued: {Asking.Queued}, syncing: {SyncingPanel.isSyncing}");
                var answer = Ask<UserDetails>(new UserProfileRequest());
                // The queue is checked again after the answer: a request that joined it meanwhile
                // could still move gems, and the sum just read would be out of date. An offline or
                // failed answer is likewise thrown away and asked for anew.
                if (answer is { HasResponseSucceeded: true, isOffline: false } && Asking.Queued == 0)
                {
                    UserStates.Change<UserProfileState>(profile => profile.OnUserProfileResponse(answer));
                    return answer.diamonds;
                }
                game.Wait(1);
            }
        }

        T Ask<T>(Lyr.Net.Transactions.IBaseRequestDefination request) where T : class, Lyr.Net.Transactions.IBaseResponseDefination
        {
            T? answer = null;
            Constants.CallApi<T>(request, given => answer = given);
            // A null handed to the callback looks the same as no answer and runs into the time
            // limit.
            Until(() => answer is not null, () => $"{typeof(T).Name} never came");
            return answer!;
        }

        /// <summary>The game's own time runs far ahead of that in which a server starts or a request is given up.</summary>
        void Until(Func<bool> condition, Func<string> trouble)
        {
            for (var clock = System.Diagnostics.Stopwatch.StartNew(); !condition(); game.Step(6))
                Assert.True(clock.Elapsed.TotalMinutes < 3, trouble());
        }

        void Write(Book book)
        {
            Book = book;
            // Written beside the book and then moved over it, so that a kill during writing leaves
            // the old book whole instead of half a new one. A leftover .new file is simply
            // overwritten next time.
            File.WriteAllText(path + ".new", Json.Write(book));
            File.Move(path + ".new", path, overwrite: true);
        }
    }
}
