/*
 * Plays two sessions on one folder and compares what the player saw at the end of the first with
 * what both sides hold after the second. Import runs while the line is up; then come the changes
 * in the menu, six runs of a listed song and one of the imported song, each closed by Return,
 * which also moves the clock. Seen and OnTheServer write the same members in the same order, so
 * their texts can be compared whole.
 */
using Lyr;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys.Net;

/// <summary>A long ride without a line, over midnight. At home, everything that was shown is there, on both sides.</summary>
public class HourOfflineJourney
{
    const string Song = "101", OwnSong = "My own";

    static readonly DateTime Departure = new(2031, 5, 16, 23, 20, 0, DateTimeKind.Utc);

    [Fact]
    public void What_was_done_in_an_hour_without_a_line_is_there_at_home()
    {
        // The folder outlives both isolated runs; the text in it is the only thing the first hands
        // to the assertions of the second.
        using var folder = new TempFolder();
        string path = folder.Path, seen = folder.File("seen");
        Isolated.Run(() => Play(path, Departure, game =>
        {
            Import(game);
            game.GoOffline();

            // The own song has come to the front.
            game.Drag("Carousel", new Vector2(-260, 0));
            game.Tap($"Card{Song}/Like");
            game.Tap("OptionsButton");
            game.Tap("GLanguageSelectionBtn");
            game.Tap($"Languages/{(int)Languages.Hindi}");
            game.Tap("DoneBtn");
            game.Tap("Close");
            game.Until(() => Scenes.Find<OptionsPanelUIScreen>() is null);

            for (int run = 0; run < 6; run++)
            {
                var player = game.StartSong(Song);
                // Each run is left at its first star, so six unfinished runs have to add up alike
                // on both sides.
                game.PlayUntil(player, () => Playing.Track.totalStarCount == 1);
                game.Quit(player);
                Return(game);
            }
            game.Wait(1);
            game.Drag(new Vector2(540, 300), new Vector2(540, 900), 30);
            game.LeaveBy($"Row{Own}/Playbtn");
            game.Quit(game.PlayUntilGems(game.StartRun(), 1));
            Return(game);
            // Return has run eight times, once of them in Import: 23:20 plus 80 minutes is 00:40
            // on the next day. With fewer runs midnight might not be passed.
            Assert.True(Time.UtcNow.Date > Departure.Date);
            File.WriteAllText(seen, Seen());
        }));

        // 01:20, later than the 00:40 which the first session reached, so time doesn't go
        // backwards between the two.
        Isolated.Run(() => Play(path, Departure.AddHours(2), game =>
        {
            game.SettleInMenu();
            // The server is complete only when the queue has been replayed; comparing earlier
            // would miss runs.
            game.UntilReplayed();
            game.Wait(5);
            game.UntilIdle();
            Assert.Equal(File.ReadAllText(seen), OnTheServer());
            Assert.Equal(File.ReadAllText(seen), Seen());
        }));
    }

    static void Play(string folder, DateTime time, Action<Journey> body)
    {
        // The offset is the distance from the present to the wanted time, so the session begins at
        // that time.
        Time.ClockOffset = time - JourneyClock.Now;
        Journey.Play(body, new() { Folder = folder, Server = server => server with { Clock = new GameClock() } });
    }

    /// <summary>
    /// Single throws unless there is exactly one own song, so this can be read only after Import.
    /// </summary>
    static string Own => UserStates.Read<CustomSongCollectionState>().customSongCollection.Single().songId!;

    static void Import(Journey game)
    {
        game.PutMusic("song.mp3", "101", OwnSong, "");
        game.SettleInMenu();
        // Stored before the upload button is tapped, so that the permission counts as given.
        Prefs.SetText("audioPermission", "True");
        game.Drag(new Vector2(540, 300), new Vector2(540, 900), 30);
        game.Tap("UploadBtn");
        game.UntilSeen(OwnSong);
        game.Tap("File0/ImportBtn");
        game.Tap("ContinueImport");
        game.ReachStartTiles();
        game.PressBack();
        game.Tap("Quit");
        Return(game);
        game.SettleInMenu();
    }

    /// <summary>
    /// Expects a run that has just been quit, and ends in the menu ten minutes later.
    /// </summary>
    static void Return(Journey game)
    {
        game.ReadResults();
        game.PressBack();
        game.ReachMenu();
        Time.ClockOffset += TimeSpan.FromMinutes(10);
    }

    /// <summary>What the player sees.</summary>
    static string Seen()
    {
        var profile = UserStates.Read<UserProfileState>();
        var song = UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID(Song)!;
        return Json.Write(new
        {
            profile.Diamonds,
            profile.Coins,
            profile.Stars,
            Language = LocalizationManager.Instance.GetCurrentLnaguage(),
            Song = new[] { SongLike.Read(song) ? 1 : 0, song.starsEarned, song.bestScore, song.accumulatedScore },
            Events = from live in UserStates.Read<EventProgressState>().eventProgressList
                     from task in live.taskGroupsList.SelectMany(each => each.taskList)
                     orderby task.taskId
                     select $"{task.taskId} {task.progress}",
        });
    }

    /// <summary>
    /// The server numbers tasks from 0 and the game from 1, hence the + 1: key 0 of an event is
    /// written as its task1.
    /// </summary>
    static string OnTheServer()
    {
        var player = Tour.OnTheServer();
        var song = player.Song(Song);
        return Json.Write(new
        {
            Diamonds = player.Balance(Goods.Gems),
            Coins = player.Balance(Goods.Coins),
            Stars = player.Balance(Goods.Stars),
            Language = player.Profile.GameLanguage,
            Song = new[] { song.Liked ? 1 : 0, song.Stars, song.Best, song.Total },
            Events = player.Events
                .SelectMany(live => live.Value.Progress, (live, task) => $"{live.Key}-task{task.Key + 1} {task.Value}").Order(),
        });
    }
}
