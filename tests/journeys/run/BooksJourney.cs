/*
 * Compares what the game reckons by itself with what the server has stored after the same run. The
 * first test plays one song with the line up, cut midway or restored midway, notes the game's
 * books, and only then restores the line and waits for the replay before it reads the server's.
 * The second does the same for a song of the player's own, whose stars must not reach the profile.
 * Progress brings the game's events into the shape in which the server's are compared.
 */
using Lyr.LiveEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using Quillon.Server;

namespace Quillon.Journeys;

/// <summary>The same run with a connection and without one leaves the same in the game's books as in the server's.</summary>
public class BooksJourney
{
    const string Song = "101";

    public enum Line { Holds, GoesMidway, ReturnsMidway }

    [Theory]
    [InlineData(Line.Holds)]
    [InlineData(Line.GoesMidway)]
    [InlineData(Line.ReturnsMidway)]
    public void The_game_books_a_run_as_the_server_does(Line line) => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        if (line == Line.ReturnsMidway) game.GoOffline();
        var player = game.StartSong(Song);
        if (line == Line.GoesMidway) game.CutConnection();

        // What was reached before the focus was lost counts like all the rest. The game looks for its line then, too.
        game.PlayUntil(player, () => Playing.Track.totalStarCount == 1);
        if (line == Line.ReturnsMidway) game.RestoreConnection();
        game.Blink();
        game.Tap("Resume");
        game.GoOn(player);
        game.PlayToTheEnd(player);
        game.ReadResults();

        var profile = UserStates.Read<UserProfileState>();
        var song = UserStates.Read<SongsCollectionState>().GetSongProgessWithSongID(Song)!;
        // Copied before the line is restored below. Later, the server's answers could overwrite
        // the game's own reckoning, and the comparison would prove nothing.
        long[] books = [profile.Coins, profile.Stars, song.starsEarned, song.bestScore, song.accumulatedScore];
        int gems = profile.Diamonds;
        var progress = Progress();
        var missions = DailyMissions.Read()[DailyMissions.Today].taskData;

        game.RestoreConnection();
        // What was played offline has to reach the server first, or the stored player would still
        // lack the run.
        game.UntilReplayed();
        game.UntilIdle();
        var stored = Tour.OnTheServer();
        var played = stored.Song(Song);
        Assert.Equal([stored.Balance(Goods.Coins), stored.Balance(Goods.Stars), played.Stars, played.Best, played.Total], books);

        // Only the server knows what a level gives.
        var levels = new Economy(ContentFiles.FindFolder()).Journey.Take(line == Line.Holds ? 0 : stored.Level);
        // With the line up the game has been told of the levels' gems, so Take(0) adds none.
        // Otherwise the gifts of the levels up to the stored one are added to the game's count.
        Assert.Equal(stored.Balance(Goods.Gems), gems + levels.Sum(level => level.Gives.GetValueOrDefault(Goods.Gems)));

        var counted = stored.Run.Latest[^1].Statistics;
        Assert.Equal((3, played.Best), (counted[Accumulators.STARS], counted[Accumulators.MAX_SCORE]));
        Assert.Contains(("achievements-task2", 3), progress);
        // The server counts tasks from 0 and the game names them from 1, so key 1 of the
        // achievements becomes "achievements-task2".
        var known = stored.Events.SelectMany(
            live => live.Value.Progress, (live, task) => ($"{live.Key}-task{task.Key + 1}", task.Value));
        // Both sides are sorted by the task's id, since the sequences are compared in order.
        Assert.Equal(known.Order(), progress);

        // Some missions count what only the run itself knows.
        Assert.All(missions.Where(mission => counted.ContainsKey(mission.counts)),
            mission => Assert.Equal(Math.Min(mission.maxProgress, counted[mission.counts]), mission.progress));
    }));

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_stars_of_an_own_song_stay_with_it(bool isOnline) => Isolated.Run(() => Journey.Play(game =>
    {
        game.PutMusic("01 track.mp3", Song, "Mine", "Me");
        game.SettleInMenu();
        // Scrolls the list with a slow drag until the button for own music can be tapped.
        game.Drag(new Vector2(540, 300), new Vector2(540, 900), 30);
        game.Tap("UploadBtn");
        game.Tap("askPermissionBtn");
        game.Tap("File0/ImportBtn");
        game.Tap("ContinueImport");
        var player = game.StartRun();
        if (!isOnline) game.CutConnection();
        game.PlayToTheEnd(player);
        game.ReadResults();
        game.Wait(1);
        Assert.Equal((3, true), (game.StarsOnTheResults(), game.Sees("MP3s don’t count")));
        Assert.Equal(3, UserStates.Read<CustomSongCollectionState>().customSongCollection.Single().starCount);

        game.LeaveBy("nextBtn");
        game.ReachMenu();
        game.Wait(2);
        // Three stars were earned, yet the level still stands at 0 of 2, so none of them went into
        // the profile.
        Assert.Equal((0, "0/2"), (game.Shown("LevelButton"), game.TextOf("Level/Text")));
        // Taken before the replay: what the server hears afterwards must not change the gems
        // either.
        int gems = UserStates.Read<UserProfileState>().Diamonds;
        game.RestoreConnection();
        game.UntilReplayed();
        game.UntilTheBalancesAreTheServers();
        Assert.Equal(gems, game.Shown("DiamondButton"));
    }));

    /// <summary>
    /// Flattens events, groups and tasks into pairs of id and progress, ordered by id.
    /// </summary>
    static IEnumerable<(string, int)> Progress() =>
    [
        .. from live in UserStates.Read<EventProgressState>().eventProgressList
           from task in live.taskGroupsList.SelectMany(each => each.taskList)
           orderby task.taskId
           select (task.taskId!, task.progress),
    ];
}
