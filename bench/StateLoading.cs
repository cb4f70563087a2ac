/*
 * Measures how long saved user states take to load, in a process that has not touched them before.
 * The first process fills a temporary folder and starts the same program again with the folder's
 * path in an environment variable. The second finds the variable, reads the states, reports the
 * times and checks the number of songs. The first reports nothing itself; it waits, deletes the
 * folder and passes on a failure.
 */
using System.Diagnostics;

namespace Quillon.Bench;

/// <summary>Reading all user states of a player with 500 songs, as the splash does.</summary>
internal sealed class StateLoading : Measurement
{
    const int Songs = 500;

    // Writing the files would warm up all that reading them needs, so a second process reads.
    const string FolderVariable = "QUILLON_BENCH_STATES";

    public override void Run()
    {
        // Both processes need this, the one to write the states and the other to read them.
        UserStateConfig.Register();
        if (Environment.GetEnvironmentVariable(FolderVariable) is { } filled)
        {
            Read(filled);
            return;
        }

        var folder = Directory.CreateTempSubdirectory("quillon-bench");
        Fill(folder.FullName);
        // The first argument is the program's own path and is dropped. The rest are handed on
        // unchanged, so that the second process comes to this same measurement.
        var again = new ProcessStartInfo(Environment.ProcessPath!, Environment.GetCommandLineArgs()[1..]);
        again.Environment[FolderVariable] = folder.FullName;
        using var reader = Process.Start(again)!;
        // The folder must outlive the reader. The exit code is looked at only after the deletion,
        // so a failed reading leaves no folder behind.
        reader.WaitForExit();
        folder.Delete(recursive: true);
        if (reader.ExitCode != 0) throw new InvalidOperationException("The states were not read.");
    }

    static void Read(string folder)
    {
        // Set before a `UserState` is made, as that is what reads from the folder.
        Device.DataFolder = folder;
        UserState states = null!;
        // Processor time adds up over all threads, so it can exceed the elapsed time when the
        // reading runs in parallel. Taking the difference leaves out what the process used while
        // starting.
        var busyBefore = Environment.CpuUsage.TotalTime;
        double fresh = Milliseconds(() => states = new UserState());
        var busy = Environment.CpuUsage.TotalTime - busyBefore;
        Report("All user states with 500 songs, read in a fresh process", fresh, "ms", 200);
        Report("The same, processor time of all threads", busy.TotalMilliseconds, "ms");
        Report("The same, warm", Median(Sample(10, () => states = new UserState())), "ms", 50);

        // The timed code replaces `states` on each call, so the last one read is registered and
        // checked. Without the check, a load that found no songs would pass as a very quick one.
        states.RegisterListener();
        if (UserStates.Read<SongsCollectionState>().userSongsData.Count != Songs)
            throw new InvalidDataException("Songs are missing.");
    }

    static void Fill(string folder)
    {
        Device.DataFolder = folder;
        new UserState().RegisterListener();
        // The ids run from 1000 to 1499. All four updates below use the same list, so each song
        // has details, a price, a place in the tab and a score.
        List<string> ids = [.. Enumerable.Range(1000, Songs).Select(number => $"{number}")];
        // All four updates are made within one change of the state.
        UserStates.Change<SongsCollectionState>(state =>
        {
            state.StoreMetaSongDetails(new() { SongDetails = ids.ConvertAll(Describe) });
            state.OnUpdateSongPrices(new() { songsProductInfoList = ids.ConvertAll(Price) });
            state.OnUpdateSongsTab(
                new() { songs = new() { [Constants.MySongs] = [new() { songIds = ids }] }, orderedSongIds = ids });
            state.OnUpdateSongProgressData(new()
            {
                userSongsDataMap = ids.ToDictionary(id => id, id => new UserSongProgressInfo { songId = id, bestScore = 12480 }),
            });
        });
    }

    static SongMetaDetails Describe(string id) => new()
    {
        songId = id,
        songName = $"Song number {id}",
        singerName = "Somebody Well Known",
        genre = "Classical",
        songType = "NORMAL",
        color = "FF7A59,4A1D8C",
        tags = "classical,piano,calm",
        jsonURL = $"http://127.0.0.1:40000/songs/{id}/track.json",
        songURL = $"http://127.0.0.1:40000/songs/{id}/mid.mp3",
        songImageUrl = $"http://127.0.0.1:40000/songs/{id}/cover-512.jpg",
        tileGap = [1.5f, 1.5f, 1.5f, 1.5f, 1.5f],
        starsScoreMap = [3000, 6000, 9000],
        attributes = [new(Constants.DIFFICULTY_ATTRIBUTE_KEY, "40")],
    };

    static SongsProductInfo Price(string id) => new()
    {
        songId = id,
        priceMap = new() { ["GEMS"] = 40, ["COINS"] = 1000 },
        salePriceMap = new() { ["GEMS"] = -1, ["COINS"] = -1 },
    };
}
