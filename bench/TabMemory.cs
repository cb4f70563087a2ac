using System.Collections;
using Lyr;
using Lyr.GameEvents;

namespace Quillon.Bench;

/// <summary>The memory of the whole game with its server, once each tab of the menu was opened and scrolled.</summary>
internal class TabMemory(int width, int height) : WindowMeasurement
{
    const int MostFrames = 36_000;

    static readonly MainMenuScreenType[] Tabs =
    [
        MainMenuScreenType.DiscoveryPanel, MainMenuScreenType.SongSelectionPanel, MainMenuScreenType.HubPanel,
        MainMenuScreenType.Leaderboard, MainMenuScreenType.Store, MainMenuScreenType.MainMenuPanel,
    ];

    public TabMemory() : this(Screen.Width, Screen.Height) { }

    public override void Run()
    {
        int count = Frames(MostFrames, () =>
        {
            StartGame();
            Routine.Start(Walk());
        }, width: width, height: height).Count;
        if (count == MostFrames) throw new TimeoutException("The menu never came.");
    }

    static IEnumerator Walk()
    {
        yield return Memory.ReachMenu();
        foreach (var tab in Tabs)
        {
            Utils.EventAsync(new UIScreenEvent((int)tab));
            yield return Wait.Seconds(1.5f);
            yield return Scroll();
        }

        // The menu is tidied up once it has stood still for a while.
        yield return Wait.Seconds(5);
        Report("Memory after a walk through all tabs", Megabytes, "MB", 420);
        Engine.Quit();
    }
}

/// <summary>The same in a landscape window.</summary>
internal sealed class WideTabMemory() : TabMemory(1920, 1080);
