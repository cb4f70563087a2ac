using Quillon.Journeys.Net;

namespace Quillon.Journeys;

public class EveryTextJourney
{
    [Fact]
    public void Whatever_the_menu_says_can_be_read_in_every_language() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var reader = new Reader(game);
        reader.Read("Lobby");
        new Explorer(game) { Arrived = reader.Read }.Explore();
        Assert.True(reader.Faults.Count == 0, string.Join('\n', reader.Faults));
    }), seconds: 600);
}
