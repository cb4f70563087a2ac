using System.Diagnostics;
using Lyr;

namespace Quillon.Bench;

/// <summary>What the whole game, with its server, asks of the processor in a scene that is left alone.</summary>
internal abstract class AtRest(string what, SceneType scene, bool choosesLanguage, double limit) : WindowMeasurement
{
    /// <summary>The scene may end its entrance, and the compiler its work, before the first of many seconds is measured.</summary>
    const int Settling = 600, Second = 60, Seconds = 20;

    readonly List<(TimeSpan Processor, long Pictures)> seconds = [];
    int shownFor;

    public override void Run()
    {
        Frames(Settling + Seconds * Second + 18_000, () => StartGame(choosesLanguage), _ => Look());
        if (seconds.Count <= Seconds) throw new TimeoutException($"The scene {scene} never came.");

        // By frames and not by the clock, so that a busy machine does not make it look lighter.
        var times = seconds.Zip(seconds.Skip(1), (from, to) => 100 * (to.Processor - from.Processor).TotalSeconds);
        var pictures = seconds.Zip(seconds.Skip(1), (from, to) => (double)(to.Pictures - from.Pictures));
        Report($"{what}: processor time, median second", Median(times), "% of a core", limit);
        Report($"{what}: pictures drawn, median second", Median(pictures), "");
    }

    protected virtual void OnShown() { }

    void Look()
    {
        // Once it is there, looking for it would count as its own work.
        if (shownFor == 0 && (Scenes.ActiveName != scene.ToString() || Scenes.Find<LoadingSceneProgress>() != null)) return;
        if (shownFor == 0) OnShown();
        if (++shownFor < Settling || shownFor % Second != 0) return;
        seconds.Add((Process.GetCurrentProcess().TotalProcessorTime, Window.PictureCount));
        if (seconds.Count > Seconds) Engine.Quit();
    }
}

/// <summary>The language screen, on which nothing ever moves.</summary>
internal sealed class StillScreen() : AtRest("A screen that stands still", SceneType.Intro, choosesLanguage: true, limit: 10);

/// <summary>A ball, its ring and the bars of a song move for as long as somebody looks.</summary>
internal sealed class LobbyAtRest() : AtRest("The lobby at rest", SceneType.MainMenu, choosesLanguage: false, limit: 25)
{
    // Nothing that the lobby says by itself is to lie over it.
    protected override void OnShown() => SequenceOrganizer.TakeRoom();
}

/// <summary>The welcome lies over the first lobby until it is answered.</summary>
internal sealed class LobbyBelowWindow() : AtRest("The lobby below a window", SceneType.MainMenu, choosesLanguage: false, limit: 10);
