using Quillon.Journeys.Net;
using Quillon.Server;

namespace Quillon.Journeys.Serving;

/// <summary>The game signs in, buys a song and plays it, and dies together with its server between a request and its answer.</summary>
public sealed class PowerCutJourney
{
    const string Cue = "Cut the power now.";
    const int Score = 4321, GemsPickedUp = 7;

    static readonly Economy Economy = new(ContentFiles.FindFolder());
    static readonly Song Song = Economy.Songs.First(song => !song.Beginner && Economy.LevelOf(song) == 0);

    [Theory]
    [InlineData(GamePacketType.Login, true, false, false)]
    [InlineData(GamePacketType.PurchaseStoreProduct, false, false, false)]
    [InlineData(GamePacketType.PurchaseStoreProduct, true, true, false)]
    [InlineData(GamePacketType.UpdateScore, false, true, true)]
    [InlineData(GamePacketType.UpdateScore, true, true, true)]
    public void The_next_start_finds_nothing_lost_or_doubled(GamePacketType last, bool serverHadIt, bool bought, bool played)
    {
        using var folder = new TempFolder();
        using (var firstLife = Isolated.Start(() => Journey.Play(game =>
        {
            HoldBack(game, last, serverHadIt);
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
            AssertBothSidesAgree(game, folder, bought, played);

            // Who has seen no answer to a purchase tries again.
            Buy(game);
            Assert.Equal(Gems(bought: true, played), Stored(folder).Balance(Goods.Gems));
        }, new() { Folder = folder.Path }));
    }

    static void HoldBack(Journey game, GamePacketType last, bool serverHadIt) => game.OnTheLine = async (request, send) =>
    {
        bool isLast = request.Is(last) && (bool?)Asking.Opened(request)!["isCompleted"] != false;
        if (!isLast || serverHadIt) await send();
        if (!isLast) return;

        Console.WriteLine(Cue);
        await Task.Delay(Timeout.Infinite);
    };

    static void Buy(Journey game) => game.AskLive<StorePurchaseProductResponse>(new StorePurchaseProductRequest
    {
        productId = UserStates.Read<SongsCollectionState>().GetSongPriceInfoWithSongID(Song.Id)!.productId,
        currencyType = "GEMS",
        txnStatus = "SUCCESS",
    });

    static void Play(Journey game)
    {
        game.AskLive<UpdateScoreResponse>(new UpdateScoreRequest { songId = Song.Id });
        game.AskLive<UpdateScoreResponse>(new UpdateScoreRequest
        {
            songId = Song.Id,
            isCompleted = true,
            scoreEarned = Score,
            starsEarned = 1,
            collectables = { ["GEMS"] = GemsPickedUp },
        });
    }

    static void AssertBothSidesAgree(Journey game, TempFolder folder, bool bought, bool played)
    {
        var expected = (Gems(bought, played), played ? 1L : 0, bought, played ? 1 : 0, played ? (long)Score : 0);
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

    static long Gems(bool bought, bool played) => Economy.Players.Welcome[Goods.Gems]
        - (bought ? Economy.Store.SongPrices[Song.Difficulty][Price.Gems] : 0) + (played ? GemsPickedUp : 0);

    static Player Stored(TempFolder folder)
    {
        using var database = new Database(folder.File("server/players.db"));
        return database.LoadPlayer(AppNetController.Getuserid)!;
    }
}
