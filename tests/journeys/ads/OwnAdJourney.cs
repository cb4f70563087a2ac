using Lyr;

namespace Quillon.Journeys;

public class OwnAdJourney
{
    [Fact]
    public void Every_picture_moves() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        List<statusType> codes = [];
        for (int i = 0; i < 4; i++)
        {
            codes.Clear();
            LocalAdInfoManager.ShowRewardVideo("SONGPURCHASE", codes.Add, 1, "101", null);
            game.Until(() => game.Shows("Clock"));
            game.Wait(2.2);
            game.Picture($"ad-{i}-a");
            game.Wait(2.5);
            game.Picture($"ad-{i}-b");
            game.Until(() => codes.Count > 1, 20);
            Console.WriteLine(string.Join(",", codes));
        }
    }));
}
