using Lyr;
using Lyr.Net.Transactions;
using Quillon.Journeys.Net;
using Quillon.Server;

namespace Quillon.Journeys.Rewards;

/// <summary>The path of levels and boxes.</summary>
public sealed class PathJourney
{
    static long Gems => UserStates.Read<UserProfileState>().Diamonds;

    [Fact]
    public void Boxes_that_the_stars_have_reached_pay_once() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.WinStars(4);
        game.Tap("LevelButton");
        game.Wait(3);
        game.Picture("journey-start");

        // A lost claim is sent again, and the box is shown as collected meanwhile.
        game.OnTheLine = (request, send) =>
            request.Is(GamePacketType.JourneyCollectReward) ? Task.FromException(new HttpRequestException("Lost.")) : send();
        long before = game.BalanceOnTheServer();
        game.Tap("More");
        game.Tap("Box101/Collect");
        game.Wait(3);
        game.Picture("journey-lost");
        game.OnTheLine = null;
        game.Until(() => !game.Shows("Box101/Collect"));
        game.UntilReplayed();
        Assert.Equal(before + 10, game.BalanceOnTheServer());
        game.Until(() => Gems == before + 10);

        game.GoOffline();
        game.Tap("Box202/Collect");
        game.Until(() => Gems == before + 20);
        game.Picture("journey-offline");
        game.RestoreConnection();
        game.UntilReplayed();
        Assert.Equal(before + 20, game.BalanceOnTheServer());
        game.Wait(3);
        Assert.Equal(before + 20, Gems);

        game.Tap("Box201/Collect");
        game.Until(() => game.BalanceOnTheServer(Goods.Coins) > 99);
        game.Tap("Back");
        game.WinStars(17);
        game.Tap("Level");
        game.Wait(0.5);
        game.Picture("journey-from");
        game.Wait(4);
        game.Picture("journey");

        game.Tap("ShowSongs");
        game.Wait(1.5);
        game.Picture("journey-songs");
        game.PressBack();
        game.Until(() => !game.Shows("JourneySongs"));
        game.PressBack();
        game.Find("Play");
        game.Wait(4);
        game.Picture("lobby-progress");
    }));
}
