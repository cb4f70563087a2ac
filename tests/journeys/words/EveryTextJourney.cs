using Lyr;
using Lyr.UI;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

public class EveryTextJourney
{
    /// <summary>Buttons that choose what is chosen already, or hand over to the machine.</summary>
    static readonly string[] Quiet =
        ["GlobalBtn", "InfoBtn", "LEADERBOARDBANNER0", "PROFILEBANNER0", "PROFILEBORDER0", "ID_EDITPROFILE_SECRET", "ChoosePhoto"];

    [Theory]
    [InlineData(Screen.Width, Screen.Height)]
    [InlineData(1366, 768)]
    public void Every_button_of_the_menu_leads_somewhere_and_back_and_all_can_be_read_there(int width, int height) =>
        Isolated.Run(() => Journey.Play(game =>
    {
        // Each frame waits for all that is fetched, or on a busy machine a run would begin while its menu is still read.
        Headless.Patience = 30_000;
        game.SettleInMenu();
        var reader = new Reader(game);
        reader.Read("Lobby");
        var explorer = new Explorer(game) { Arrived = reader.Read };
        explorer.Explore();
        Console.WriteLine($"{explorer.Pressed} buttons pressed in {explorer.Screens.Count} screens.");
        Assert.True(reader.Faults.Count == 0, string.Join('\n', reader.Faults));
        Assert.Empty(explorer.Dead.Except(Quiet));

        // Only links lead to the library, and only newcomers through their first songs.
        var screens = DynamicScreenContainer.Of<MainMenuScreenType>().dynamicScreens.Select(each => (MainMenuScreenType)each.screenId);
        Assert.Equal([MainMenuScreenType.MusicLibrary, MainMenuScreenType.Tutorial], screens.Except(explorer.Screens).Order());
    }, new() { Window = [width, height] }));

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
