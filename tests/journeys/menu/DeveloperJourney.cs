/*
 * Tries the developer's tools in two games: one shows and hides an overlay with F3 and changes
 * values by its buttons, the other has a run that was quit delete the stored songs.
 */
namespace Quillon.Journeys;

public class DeveloperJourney
{
    [Fact]
    public void Tuning_values_and_frame_rate_show_by_one_key_and_act_at_once() => Isolated.Run(() => Journey.Play(game =>
    {
        DebugOptions.OnStartup();
        game.ReachMenu();
        // Starting up with the debug options must not show anything before the key is pressed.
        Assert.False(game.Shows("FPS") || game.Shows("Options/Rows"));
        Headless.PressKey(Key.F3);
        game.Wait(1.2);
        game.Picture("developer");
        Assert.StartsWith("60", game.TextOf("FPS"));
        game.Tap("CheatMode/More");
        Assert.True(Constants.enableCheatMode);
        // One step is 100: Less lands on 900, and More leads from there to 1000.
        game.Tap("MaxSongContentScroll/Less");
        Assert.Equal("900", game.TextOf("MaxSongContentScroll/Value"));
        game.Tap("MaxSongContentScroll/More");
        Assert.Equal("1000", game.TextOf("MaxSongContentScroll/Value"));
        Headless.PressKey(Key.F3);
        game.Tap("Play");
    }));

    [Fact]
    public void The_switch_for_local_files_deletes_them_after_a_run_and_the_song_can_be_played_again() =>
        Isolated.Run(() => Journey.Play(game =>
        {
            Constants.showDeveloperSwitches = true;
            game.StartSong("101").Release();
            game.PressBack();
            game.Tap("clearLocalFileTgl");
            Assert.NotEmpty(Directory.GetFiles(APIManager.SongStoragePath));
            game.Tap("Quit");
            // The retry button shows that the run is over, and the folder has to be gone by then.
            // The retry must therefore manage without the stored files.
            game.Find("Retrybutton");
            Assert.False(Directory.Exists(APIManager.SongStoragePath));

            game.Tap("Retrybutton");
            game.ReachStartTiles();
        }));
}
