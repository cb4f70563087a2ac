using Quillon.Journeys.Net;

namespace Quillon.Journeys;

public class StoreJourney
{
    [Fact]
    public void A_booster_is_bought_in_the_store_from_the_bar_and_back() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("Store_grp");
        game.Find("3106");
        game.Wait(1);
        game.Picture("store");
        game.Tap("3106/GEMS");
        game.Find("Confirm");
        game.Wait(0.5);
        game.Picture("store-confirm");
        game.Tap("ContinueBtn");
        game.Find("Sold");
        game.Wait(0.6);
        game.Picture("store-sold");
        game.Tap("Sold/Continue");
        game.Wait(1);
        Assert.Equal("80", game.TextOf("DiamondButton"));

        game.Tap("3301/Ground");
        game.Wait(0.6);
        game.Picture("store-bundle");
        game.PressBack();
        game.Wait(0.5);
        game.Drag("Products", new(0, 900));
        game.Wait(1);
        game.Picture("store-below");
        game.PressBack();
        game.Wait(1);
        game.Picture("store-left");
    }));
}
