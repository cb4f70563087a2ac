using Lyr;
using Quillon.Journeys.Net;
using Quillon.Server;

namespace Quillon.Journeys.Rewards;

/// <summary>What can be had for time or for videos.</summary>
public sealed class GiftsJourney
{
    static readonly RewardRules Rules = new Economy(ContentFiles.FindFolder()).Rewards;

    static int Gems => UserStates.Read<UserProfileState>().Diamonds;

    [Fact]
    public void Gems_come_by_the_hour_by_the_day_and_for_videos() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Until(() => game.Shows("FreeGiftButton/Waiting"));
        game.Tap("FreeGiftButton");
        game.Wait(1);
        game.Picture("gifts");
        int gems = Gems, gift = Rules.Gift.Gives[Goods.Gems], daily = Rules.DailyDiamonds.Gives[Goods.Gems];
        game.Tap("CollectFree");
        game.Wait(0.5);
        game.Picture("gifts-flying");
        game.Until(() => Gems == gems + gift);
        game.Tap("ClaimDaily");
        game.Until(() => Gems == gems + gift + daily);

        for (int videos = 1; videos <= Rules.Gift.AdsPerDay; videos++)
        {
            game.Tap("CollectFree");
            game.Until(() => Gems == gems + (videos + 1) * gift + daily);
        }
        game.Tap("ClaimDaily");
        game.Until(() => Gems == gems + 4 * gift + 2 * daily);
        game.Until(() => !game.Shows("CollectFree") && !game.Shows("ClaimDaily"));
        game.Wait(1);
        game.Picture("gifts-waiting");

        game.Tap("Watch");
        game.Until(() => game.TextOf("Watch") == "2");
        game.Picture("gifts-videos");
        game.PressBack();
        game.Find("Play");
        game.Until(() => !game.Shows("FreeGiftButton/Waiting"));
    }));
}
