/*
 * Drives the music library page against the journey's server: buying gems, songs, an album and a
 * chest, and recovering from a lost connection. The tests open the page through Open, press what a
 * player would press, and then compare the balance on the server and the owned songs with the
 * prices that the server or the content files give. Two tests write to the server's database
 * directly to put the player in the state they need, and do so before the page is opened.
 */
using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.Server;

namespace Quillon.Journeys.Songs;

/// <summary>The music library, to which a link leads.</summary>
public class MusicLibraryJourney
{
    static string? CurrentSong
    {
        get
        {
            string? id = null;
            // The id is returned straight after the event is raised, so this relies on the
            // callback running before EventAsync returns. Null means that no song is set.
            Utils.EventAsync(new GetCurrentSongEvent(song => id = song?.songId));
            return id;
        }
    }

    [Fact]
    public void Gems_are_bought_for_coins_and_the_song_of_the_day_for_gems() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        string? playing = CurrentSong;
        Open(game);
        game.Picture("library");
        // Nothing has been won yet, so this purchase ends in the notice about coins.
        game.Tap("GemBox4/BuyBtn");
        game.UntilSeen("coins");
        game.Wait(0.5);
        game.Picture("library-short");
        game.PressBack();
        game.Wait(0.5);

        var pack = new Economy(ContentFiles.FindFolder()).Store.LibraryPacks[0];
        // Exactly the price of the pack is won, so the purchase below is covered whatever the
        // content files say.
        game.WinCoins(pack.Coins);
        long coins = game.BalanceOnTheServer(Goods.Coins);
        Buy("GemBox4");
        // The player begins with 100 gems. The coins were read after the win, so the price of the
        // pack is the one difference allowed.
        Assert.Equal((100 + pack.Gems, coins - pack.Coins), (game.BalanceOnTheServer(), game.BalanceOnTheServer(Goods.Coins)));
        Assert.Equal(playing, CurrentSong);

        var song = UserStates.Read<SongsCollectionState>();
        Buy("FeaturedSong");
        Assert.False(game.Shows("FeaturedSong"));
        // The state was read before the purchase, so the new song has to show through that same
        // object. Buying a song also makes it the current one, which buying gems did not do.
        Assert.True(song.IsOwned(CurrentSong!) && CurrentSong != playing);
        game.Picture("library-bought");

        game.PressBack();
        game.Until(() => !game.Shows("MusicLibraryUIScreen(Clone)"));
        game.Wait(1.5);
        game.Picture("library-left");
        Assert.True(game.Shows("PlayBtn") || game.Sees("Play"));

        // Goes through one whole purchase: the price, the confirmation and the notice of the sale.
        // The notice must be closed, or it would still be there for the next tap.
        void Buy(string what)
        {
            game.Tap($"{what}/BuyBtn");
            game.Tap("ContinueBtn");
            game.Tap("Sold/CloseDialog");
            game.Wait(1);
        }
    }));

    [Fact]
    public void The_album_of_the_week_brings_all_songs_that_are_missing() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // The server's folder lies beside the player's. The block closes the database again before
        // the first request that depends on the new level.
        using (var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System))
        {
            var player = database.LoadPlayer(AppNetController.Getuserid)!;
            player.Level = new Economy(ContentFiles.FindFolder()).Journey.Length;
            database.Save(player);
        }
        var album = game.Ask<MusicLibraryResponse>(new MusicLibraryRequest()).specialGroupDetail!.specialSongDetails!.Single();
        // Despite its name, priceInRupee is paid in coins. Winning that sum first makes the album
        // affordable, and the gems are read afterwards so that only the purchase can change them.
        game.WinCoins(album.priceInRupee);
        long gems = game.BalanceOnTheServer();
        Open(game);
        game.Picture("library-album");
        game.Tap("SpecialOffer/BuyBtn");
        game.Wait(0.5);
        game.Picture("library-album-asked");
        game.Tap("ContinueBtn");
        game.Until(() => game.Shows("Sold"));
        game.Wait(1);
        game.Picture("library-album-sold");
        game.Tap("Sold/Continue");
        game.Until(() => !game.Shows("SpecialOffer"));

        Assert.Equal(gems + album.gemsOffered, game.BalanceOnTheServer());
        Assert.All(album.availableSongs!.SongDetailContainer,
            song => Assert.True(UserStates.Read<SongsCollectionState>().IsOwned(song.songId!)));
    }));

    [Fact]
    public void A_chest_holds_a_song_of_its_kind() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        using (var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System))
        {
            var player = database.LoadPlayer(AppNetController.Getuserid)!;
            player.Balances[Goods.Gems] = 200;
            database.Save(player);
        }
        // The gems were changed behind the game's back, so it has to fetch its balances before the
        // page is opened.
        Sale.RefreshBalances();
        Open(game);
        long gems = game.BalanceOnTheServer();
        var library = game.Ask<MusicLibraryResponse>(new MusicLibraryRequest());
        var chest = library.chestDetails![0];
        // The chest is tapped only after the page has been dragged and has had time to come to
        // rest.
        game.Drag(new Vector2(540, 600), new(540, 1700));
        game.Wait(1.5);
        game.Tap($"SongBox{chest.productId}/BuyBtn");
        game.Wait(0.5);
        game.Picture("library-chest");
        game.Tap("ContinueBtn");
        game.Until(() => Scenes.Find<RewardBoxOpeningAnimation>() != null);
        game.Wait(4);
        game.Picture("library-chest-open");
        game.PressBack();
        game.Until(() => Scenes.Find<RewardBoxOpeningAnimation>() == null && game.Shows("Play"));
        Assert.Equal(gems - chest.price, game.BalanceOnTheServer());
        // The song inside is not known beforehand. It is found as the current song, which the
        // chest has to set.
        Assert.True(UserStates.Read<SongsCollectionState>().IsOwned(CurrentSong!));
    }));

    [Fact]
    public void Without_an_answer_the_page_offers_another_try() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Details that are already held would let the page show without an answer, so they are
        // cleared before the line is cut.
        Utils.EventAsync(new SetMusicLibraryDetailsEvent(null));
        game.CutConnection();
        // Open cannot be used here: it waits for GemBox4, which does not come without an answer.
        Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.MusicLibrary));
        game.Until(() => game.Shows("Failure"));
        game.Wait(1);
        game.Picture("library-failure");

        game.RestoreConnection();
        game.Until(() => NetworkUtils.IsConnected);
        game.Wait(2);
        // The page may have recovered by itself once the connection was back. The button is
        // pressed only if it has not.
        if (!game.Shows("GemBox4")) game.Tap("Failure/Action");
        game.Until(() => game.Shows("GemBox4") && !game.Shows("Failure"));
    }));

    static void Open(Journey game)
    {
        Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.MusicLibrary));
        game.Until(() => game.Shows("GemBox4"));
        game.Wait(1);
    }
}
