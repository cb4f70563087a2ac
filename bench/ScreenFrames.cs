using System.Collections;
using System.Reflection;
using Lyr;
using Lyr.GameEvents;
using Lyr.LiveEvents;
using Lyr.UI;
using Quillon.UI;

namespace Quillon.Bench;

/// <summary>Every screen of the menu, and what opens over them: while it opens for the first time, and while it is scrolled.</summary>
internal class ScreenFrames(int width, int height) : WindowMeasurement
{
    /// <summary>Ten minutes, should the game get stuck.</summary>
    const int MostFrames = 36_000;

    public ScreenFrames() : this(Screen.Width, Screen.Height) { }

    /// <summary>Frames until a screen has its data and its pictures.</summary>
    const int Opening = 90;

    readonly List<(string Name, Range Opening, Range Scrolling)> screens = [];
    int frame;

    public override void Run()
    {
        var frames = Frames(MostFrames, () =>
        {
            StartGame();
            Routine.Start(Visit());
        }, step: number => frame = number, width, height);
        if (frames.Count == MostFrames) throw new TimeoutException($"The game got stuck after {screens.Count} screens.");

        foreach (var (name, opening, scrolling) in screens)
        {
            Report($"{name}: longest frame while it opens", Longest(opening), "ms", 33);
            Report($"{name}: longest of our code before drawing, meanwhile", frames[opening].Max(each => each.Own), "ms");
            ReportSteady(name, frames[scrolling]);
        }
        var latest = screens.MaxBy(screen => Longest(screen.Opening));
        Report($"The slowest to open, {latest.Name}: longest frame", Longest(latest.Opening), "ms", 33);
        var slowest = screens.MaxBy(screen => Median(frames[screen.Scrolling].Select(each => each.Whole)));
        ReportSteady($"The slowest screen, {slowest.Name}", frames[slowest.Scrolling]);

        double Longest(Range opening) => frames[opening].Max(each => each.Whole);
    }

    IEnumerator Visit()
    {
        // Looked up before anything is measured. A tour opens its screen itself.
        MainMenuScreenType[] ids = [.. typeof(QuillonGame).Assembly.GetTypes()
            .Select(type => type.GetCustomAttribute<ScreenAttribute>()?.Id).OfType<MainMenuScreenType>()
            .Where(id => id != MainMenuScreenType.Tutorial).Order()];
        yield return Memory.ReachMenu();
        yield return Wait.Seconds(1);
        foreach (var id in ids) yield return Measure($"{id}", () => Switch(id));

        yield return Measure("Friends", FriendsUIScreen.Open);
        Switch(MainMenuScreenType.SongSelectionPanel);
        yield return Wait.Seconds(1);
        var song = UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID("110")!;
        yield return Measure("A song's offer", () => SongStorePopup.Ask(song));

        foreach (string id in ServiceRegistry.Get<LiveEventService>()!.activeLiveEventsRunning.Keys.ToArray())
        {
            Switch(MainMenuScreenType.HubPanel);
            yield return Wait.Seconds(1);
            yield return Measure($"The event {id}", () => EventHud.OnOpenEventCell!(id), greets: true);
        }

        // The lobby is tidied up once it has stood still for a while.
        yield return Wait.Seconds(4);
        Report("Memory after all of them", Megabytes, "MB");
        Engine.Quit();
    }

    static void Switch(MainMenuScreenType screen) => Utils.EventAsync(new UIScreenEvent((int)screen));

    /// <summary>Opens a screen, flings its largest list down and up, and returns to the lobby.</summary>
    /// <param name="greets">What greets a newcomer stands in front of its list, and is put away first.</param>
    IEnumerator Measure(string name, Action open, bool greets = false)
    {
        int opened = frame;
        open();
        while (frame < opened + Opening) yield return null;

        int shown = frame;
        while (greets && Scenes.FindAll<SelfClosingDialog>().Find(dialog => dialog.IsOpen) is { } greeting)
        {
            greeting.Close();
            yield return Wait.Seconds(0.5f);
        }

        int settled = frame;
        yield return Scroll();
        screens.Add((name, opened..shown, settled..frame));

        Switch(MainMenuScreenType.MainMenuPanel);
        yield return Wait.Seconds(1);
    }
}

/// <summary>The same in a landscape window, where more is seen at once.</summary>
internal sealed class WideMenuFrames() : ScreenFrames(1920, 1080);
