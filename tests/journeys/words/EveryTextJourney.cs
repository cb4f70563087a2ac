using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using static Quillon.Journeys.Playing;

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

    [Fact]
    public void Whatever_a_run_says_can_be_read_in_every_language() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        var reader = new Reader(game);
        game.LeaveBy("Play");
        game.ReachStartTiles();
        reader.Read("Start");
        var player = game.StartRun();
        game.PlayUntil(player, () => Clock.timer > 4);
        player.Release();
        game.PressBack();
        game.Wait(0.5);
        reader.Read("Pause");
        game.Tap("Settingsbtn");
        game.Wait(0.5);
        reader.Read("Settings");
        game.Tap("InGameCloseBtn");
        game.GoOn(player);
        game.Miss(player);
        game.Find("TileMissOutPanel");
        game.Wait(0.5);
        reader.Read("Continue");
        game.Tap("TileMissOutPanel/CloseBtn");
        game.ReadResults();
        game.Wait(1);
        reader.Read("Results");
        Assert.True(reader.Faults.Count == 0, string.Join('\n', reader.Faults));
    }));
}
