/*
 * Run opens the game in a window and starts Visit, a routine that goes on across its frames. Visit
 * waits for the menu, fills the catalogue up and records three stretches of 400 frames. The step
 * callback keeps the present number in frame, from which Measure makes the ranges in parts. When
 * the window has ended, Run uses them to cut up the recorded frames.
 */
using System.Collections;
using Lyr;

namespace Quillon.Bench;

/// <summary>The lobby with 500 songs: at rest, while the carousel is swiped, and while the list is flung.</summary>
internal sealed class LobbyFrames : WindowMeasurement
{
    /// <summary>Five minutes, should the game get stuck.</summary>
    const int MostFrames = 18_000;

    public const int Songs = 500;

    readonly List<(string What, Range Frames)> parts = [];
    int frame;

    public override void Run()
    {
        var frames = Frames(MostFrames, () =>
        {
            StartGame();
            Routine.Start(Visit());
        }, step: number => frame = number);
        // A full count means that Visit did not reach its Engine.Quit in time, so parts may be
        // incomplete.
        if (frames.Count == MostFrames) throw new TimeoutException("The lobby never came.");
        foreach (var (what, range) in parts) ReportSteady($"Lobby with {Songs} songs, {what}", frames[range]);
        // Index 0 is the stretch at rest because Visit measures it first; another order there
        // would change what this row reports.
        Report("The same at rest: allocated in a frame, median",
            Median(frames[parts[0].Frames].Select(each => (double)each.Bytes)), "bytes", 0);
    }

    IEnumerator Visit()
    {
        yield return Memory.ReachMenu();
        yield return Wait.Seconds(1);
        // The catalogue has to grow before the songs are populated and the cards told of it. The
        // four seconds afterwards keep that work out of the stretch at rest.
        UserStates.Change<SongsCollectionState>(Multiply);
        MainMenuUIScreen.instance!.PopulateSongs();
        LobbyMainCardsGenereator.OnSongChanged!();
        yield return Wait.Seconds(4);
        yield return Measure("at rest", () => { });

        var carousel = MainMenuUIScreen.instance.cardgenerator.customScrollSnap;
        yield return Measure("swiping", () =>
        {
            // A swipe begins at every twelfth frame, which makes 33 or 34 of them in 400 frames.
            if (frame % 12 == 0) carousel.SetPosition(carousel.index + 1, atOnce: false);
        });

        var list = MainMenuUIScreen.instance.customRecyclableScroll.scrollRect;
        // Set anew in each frame, so that the fling does not slow down during the stretch.
        yield return Measure("flinging the list", () => list.Velocity = new Vector2(0, 6000));
        Engine.Quit();
    }

    IEnumerator Measure(string what, Action step)
    {
        int from = frame;
        for (int i = 0; i < 400; i++)
        {
            step();
            yield return null;
        }
        parts.Add((what, from..frame));
    }

    /// <summary>Fills the catalogue up with songs that look like those that it has.</summary>
    public static void Multiply(SongsCollectionState state)
    {
        string[] known = [.. state.orderedSongIds!];
        // With 12 known songs, i = 12 copies the first as 1012, and i = 499 copies the eighth (499
        // % 12 = 7) as 1499. A catalogue that already has 500 stays as it is.
        for (int i = known.Length; i < Songs; i++)
        {
            string id = $"{1000 + i}", like = known[i % known.Length];
            // Copies are needed because the id is overwritten below, which would otherwise rename
            // the song that served as the model.
            var song = state.songMetaDetails[id] = Json.Copy(state.songMetaDetails[like]);
            var price = state.songsProductInfoList[id] = Json.Copy(state.songsProductInfoList[like]);
            song.songId = price.songId = id;
            state.orderedSongIds!.Add(id);
            state.songsSections[Constants.AllSongs][0].songIds!.Add(id);
        }
    }
}
