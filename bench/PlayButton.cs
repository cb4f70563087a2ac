using System.Collections;
using System.Diagnostics;
using Lyr;
using Lyr.GameEvents;

namespace Quillon.Bench;

/// <summary>
/// From a press of a play button in the menu until the start tiles take presses: the whole game, with its server.
/// </summary>
internal sealed class PlayButton : WindowMeasurement
{
    /// <summary>Five minutes, should the game get stuck.</summary>
    const int MostFrames = 18_000;

    int frame;
    Range inTheMenu;

    public override void Run()
    {
        var frames = Frames(MostFrames, () =>
        {
            StartGame();
            Routine.Start(Play());
        }, step: number => frame = number);
        if (frames.Count == MostFrames) throw new TimeoutException("The start tiles never came.");
        ReportSteady("The menu", frames[inTheMenu]);
    }

    IEnumerator Play()
    {
        yield return ReachMenu();
        Constants.IsDoubleTileThumbCompleted = Constants.IsLongTileThumbCompleted = Constants.IsSwipeTileTipCompleted = true;

        // What the new player has in gems buys one song.
        bool isBought = false;
        AppNetController.CallApi(new UnlockSongRequest { songId = "102" }, answer => isBought = answer is { HasResponseSucceeded: true });
        yield return Wait.Until(() => isBought);

        // On disk but not in memory, as a song is after a restart.
        var hub = APIManager.instance;
        var first = UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID("101")!;
        hub.Run(hub.GetSongURLS(first.songId, null, null, first.jsonURL, false, first.lastSongUrlTS, first.lastJsonTS));
        yield return Wait.Until(() => hub.GetClipAvailablityStatus(first) && !Background.IsBusy);

        int from = frame;
        yield return Wait.Seconds(3);
        inTheMenu = from..frame;

        yield return Measure("101", "a stored song, the program's first run", limit: 3);
        yield return Measure("102", "a new song", limit: null);
        Array.ForEach([.. hub.clips], hub.ReleaseAudioClip);
        yield return Measure("102", "a stored song, a later run", limit: 3);
        Engine.Quit();
    }

    static IEnumerator ReachMenu()
    {
        yield return Wait.Until(() => Scenes.Find<MainMenuUIScreen>() != null && Scenes.Find<LoadingSceneProgress>() == null);
        yield return Wait.Seconds(2);
    }

    static IEnumerator Measure(string songId, string what, double? limit)
    {
        var watch = Stopwatch.StartNew();
        Scenes.Find($"Row{songId}")!.Find("PlayBtn")!.Get<Button>()!.Press();
        yield return Wait.Until(() => Scenes.Find<Starter>() is { CanStart: true });
        Report($"From the play button to the start tiles: {what}", watch.Elapsed.TotalSeconds, "s", limit);

        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true));
        yield return ReachMenu();
    }
}
