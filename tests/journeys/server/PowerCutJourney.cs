/*
 * Kills a running game at a chosen request and checks that the next start on the same folder
 * brings the game and the server's database to the same state. In the first life HoldBack lets
 * requests through until the chosen one, then prints the cue and never answers, and the test kills
 * the process on seeing the cue. The second life replays what was kept, and its balances are
 * compared with those worked out from the economy and the copied report.
 */
using Quillon.Journeys.Net;
using Quillon.Server;

namespace Quillon.Journeys.Serving;

/// <summary>The game signs in, buys a song, plays it, and dies with its server between a request and its answer.</summary>
public sealed class PowerCutJourney
{
    const string Cue = "Cut the power now.";
    const string ReportFile = "report.json";

    /// <summary>
    /// Must stand above Song, whose initializer uses it, as static fields are set in the order of
    /// the text.
    /// </summary>
    static readonly Economy Economy = new(ContentFiles.FindFolder());
    static readonly Song Song = Economy.Songs.First(song => !song.Beginner && Economy.LevelOf(song) == 0);

    /// <summary>
    /// The flags say whether the server got the last request before the cut, and whether the
    /// purchase and the run must exist after the restart. A purchase that was never sent still
    /// counts as bought, since the next start replays it.
    /// </summary>
    [Theory]
    [InlineData(GamePacketType.Login, true, false, false)]
    [InlineData(GamePacketType.PurchaseStoreProduct, false, true, false)]
    [InlineData(GamePacketType.PurchaseStoreProduct, true, true, false)]
    [InlineData(GamePacketType.UpdateScore, false, true, true)]
    [InlineData(GamePacketType.UpdateScore, true, true, true)]
    public void The_next_start_finds_nothing_lost_or_doubled(GamePacketType last, bool serverHadIt, bool bought, bool played)
    {
        using var folder = new TempFolder();
        using (var firstLife = Isolated.Start(() => Journey.Play(game =>
        {
            // Set before the menu is reached, because the login on the way there may be the
            // request to stop at.
            HoldBack(game, last, serverHadIt, folder.File(ReportFile));
            game.SettleInMenu();
            Buy(game);
            Play(game);
        }, new() { Folder = folder.Path })))
        {
            firstLife.WaitFor(Cue);
            firstLife.Kill();
        }

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.UntilReplayed();
            var run = played ? Json.Read<UpdateScoreRequest>(File.ReadAllText(folder.File(ReportFile))) : new();
            // An empty run has no score, so the pattern fails first and GEMS is never looked up in
            // it.
            Assert.Equal(played, run is { scoreEarned: > 0, starsEarned: 1 } && run.collectables["GEMS"] > 0);
            AssertBothSidesAgree(game, folder, bought, run);

            // Who has seen no answer to a purchase may try again, and pays no second time.
            Buy(game);
            Assert.Equal(Gems(bought: true, run), Stored(folder).Balance(Goods.Gems));
        }, new() { Folder = folder.Path }));
    }

    static void HoldBack(Journey game, GamePacketType last, bool sent, string copy) => game.OnTheLine = async (request, send) =>
    {
        var members = Asking.Opened(request);
        // A request without isCompleted gives null, which is not false, so it counts. A score
        // report that says false is passed on like any other.
        bool isLast = request.Is(last) && (bool?)members!["isCompleted"] != false;
        if (!isLast || sent) await send();
        if (!isLast) return;

        // The copy is written before the cue, because the kill may follow the cue at once.
        File.WriteAllText(copy, $"{members}");
        Console.WriteLine(Cue);
        await Task.Delay(Timeout.Infinite);
    };

    static void Buy(Journey game) => game.AskLive<StorePurchaseProductResponse>(new StorePurchaseProductRequest
    {
        productId = UserStates.Read<SongsCollectionState>().GetSongPriceInfoWithSongID(Song.Id)!.productId,
        currencyType = "GEMS",
        txnStatus = "SUCCESS",
    });

    // Far enough for a gem and a star, and then out through the pause panel to the results, which report the run.
    static void Play(Journey game)
    {
        var player = game.StartSong(Song.Id);
        game.PlayUntil(player, () => Playing.Track.totalStarCount > 0 && Playing.Run.gemsCollectedCurrentTrack > 0);
        player.Release();
        game.Tap("PauseButton");
        game.Tap("Quit");
        game.Until(() => false, what: "the power cut");
    }

    static void AssertBothSidesAgree(Journey game, TempFolder folder, bool bought, UpdateScoreRequest run)
    {
        var expected = (Gems(bought, run), (long)run.starsEarned, bought, run.isCompleted ? 1 : 0, (long)run.scoreEarned);
        var player = Stored(folder);
        var song = player.Song(Song.Id);
        Assert.Equal(expected, (player.Balance(Goods.Gems), player.Balance(Goods.Stars), song.Owned, song.Plays, song.Total));

        game.Until(() => InTheGame() == expected, seconds: 10, $"the game shows {expected}; at first it showed {InTheGame()}");

        static (long, long, bool, int, long) InTheGame()
        {
            var profile = UserStates.Read<UserProfileState>();
            var progress = UserStates.Read<SongsCollectionState>().GetSongProgessWithSongID(Song.Id)!;
            return (profile.Diamonds, profile.Stars, progress.isOwned, progress.playedCount, progress.accumulatedScore);
        }
    }

    /// <summary>
    /// With a welcome of 100, a price of 30 and 2 gems from the run this gives 72. A run without
    /// gems adds 0.
    /// </summary>
    static long Gems(bool bought, UpdateScoreRequest run) => Economy.Players.Welcome[Goods.Gems]
        - (bought ? Economy.Store.SongPrices[Song.Difficulty][Price.Gems] : 0) + run.collectables.GetValueOrDefault("GEMS");

    static Player Stored(TempFolder folder)
    {
        using var database = new Database(folder.File("server/players.db"), TimeProvider.System);
        return database.LoadPlayer(AppNetController.Getuserid)!;
    }
}
