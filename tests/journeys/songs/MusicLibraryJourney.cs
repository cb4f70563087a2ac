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
        game.Tap("GemBox4/BuyBtn");
        game.UntilSeen("coins");
        game.Wait(0.5);
        game.Picture("library-short");
        game.PressBack();
        game.Wait(0.5);

        game.WinCoins(450);
        long coins = game.BalanceOnTheServer(Goods.Coins);
        Buy("GemBox4");
        Assert.Equal((110, coins - 450), (game.BalanceOnTheServer(), game.BalanceOnTheServer(Goods.Coins)));
        Assert.Equal(playing, CurrentSong);

        var song = UserStates.Read<SongsCollectionState>();
        Buy("FeaturedSong");
        Assert.False(game.Shows("FeaturedSong"));
        Assert.True(song.IsOwned(CurrentSong!) && CurrentSong != playing);
        game.Picture("library-bought");

        game.PressBack();
        game.Until(() => !game.Shows("MusicLibraryUIScreen(Clone)"));
        game.Wait(1.5);
        game.Picture("library-left");
        Assert.True(game.Shows("PlayBtn") || game.Sees("Play"));

        void Buy(string what)
        {
            game.Tap($"{what}/BuyBtn");
            game.Tap("ContinueBtn");
            game.Until(() => game.Shows("Sold"));
            game.Tap("Sold/Continue");
            game.Wait(1);
        }
    }));

    [Fact]
    public void Without_an_answer_the_page_offers_another_try() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        Utils.EventAsync(new SetMusicLibraryDetailsEvent(null));
        game.CutConnection();
        Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.MusicLibrary));
        game.Until(() => game.Shows("Failure"));
        game.Wait(1);
        game.Picture("library-failure");

        game.RestoreConnection();
        game.Until(() => NetworkUtils.IsConnected);
        game.Wait(2);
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
