using System.Collections;
using Lyr;
using Lyr.GameEvents;

namespace Quillon.Bench;

/// <summary>The memory of the whole game with its server, in the menu and after one song after another was opened.</summary>
internal class Memory(int width, int height) : WindowMeasurement
{
    const int MostFrames = 60_000;

    double most;

    public Memory() : this(Screen.Width, Screen.Height) { }

    public override void Run()
    {
        int count = Frames(MostFrames, () =>
        {
            StartGame();
            Routine.Start(Play());
        }, _ => most = Math.Max(most, Megabytes), width, height).Count;
        if (count == MostFrames) throw new TimeoutException("A song never came.");
        Report("Memory, the most at any time", most, "MB", 400);
    }

    static IEnumerator Play()
    {
        yield return ReachMenu();
        Constants.IsDoubleTileThumbCompleted = Constants.IsLongTileThumbCompleted = Constants.IsSwipeTileTipCompleted = true;
        Report("Memory in the menu", Megabytes, "MB", 400);
        for (int number = 101; number <= 112; number++)
        {
            Constants.ChangeMainSong(UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID($"{number}")!);
            APIManager.instance.PlayGame();
            yield return Wait.Until(() => Scenes.Find<Starter>() is { CanStart: true });
            yield return Wait.Seconds(3);
            Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true));
            yield return ReachMenu();
        }
        Report("Memory in the menu after twelve songs", Megabytes, "MB", 400);
        Engine.Quit();
    }

    internal static IEnumerator ReachMenu()
    {
        yield return Wait.Until(() => Scenes.ActiveName == nameof(SceneType.MainMenu) && Scenes.Find<LoadingSceneProgress>() == null);

        // Nothing that the lobby says by itself is to lie over it.
        SequenceOrganizer.TakeRoom();
        yield return Wait.Seconds(2);
    }
}

/// <summary>The same in a landscape window.</summary>
internal sealed class WideMemory() : Memory(1920, 1080);
