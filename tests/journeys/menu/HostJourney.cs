using Dozir;
using Lyr;
using Lyr.LiveEvents;

namespace Quillon.Journeys.Touring;

/// <summary>Three people who are new to the game.</summary>
public enum Guest { Wins, Falls, LooksAround }

/// <summary>
/// What the lobby says by itself in somebody's first visits, a line for each: run it with HOST_VISITS=20 in the environment, and
/// read <c>artifacts/pictures/host-*.txt</c> as that person. Between two visits lie half a day, and a run or a look around.
/// </summary>
public sealed class HostJourney
{
    /// <summary>After the last word, the lobby is heard for so many seconds more.</summary>
    const double Silence = 5;

    static readonly int Visits = int.Parse(Environment.GetEnvironmentVariable("HOST_VISITS") ?? "6");

    /// <summary>A Friday in the middle of a season. The race of the week ends on Monday.</summary>
    static readonly DateTime FirstEvening = new(2031, 5, 16, 18, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// What can lie over the lobby, and how it is put away. A tour is followed by its own rules. The first two only go on from
    /// what was said before.
    /// </summary>
    static readonly (string Node, string Way, string Kind)[] Sayings =
    [
        ("Claim", "Claim", ""), ("EventEndDialog(Clone)/Tick", "EventEndDialog(Clone)/Ok", ""),
        ("EventEndDialog(Clone)/Prize", "EventEndDialog(Clone)/Ok", Yours),
        ("MedalAlert", "MedalAlert/Continue", News), ("LevelUpPanel", "LevelUpPanel/Okay", News),
        ("TutorialCoins", "CloseTutCoins", Tip), ("EventIntroDialog(Clone)", "EventIntroDialog(Clone)/CloseButton", "event"),
        ("ServerMessage/ID_NOT_NOW", "ServerMessage/ID_NOT_NOW", "message"),
        ("ServerMessage", "ServerMessage/ID_DAILYREWARD_COLLECT", Yours),
    ];

    static readonly string[] WaysOn = ["", "Press anywhere to go on", "Skip", "OK", "Continue", "Collect", "Not now"];

    const string Yours = "yours", News = "news", Tip = "tip", NextStep = " → ";

    [Theory]
    [InlineData(Guest.Wins)]
    [InlineData(Guest.Falls)]
    [InlineData(Guest.LooksAround)]
    public void The_lobby_is_a_good_host(Guest guest) => Isolated.Run(() =>
    {
        Time.ClockOffset = FirstEvening - JourneyClock.Now;
        Journey.Play(game =>
        {
            new Newcomer(game, guest == Guest.LooksAround ? Habit.Skips : Habit.DoesAsTold).ReachLobby();
            List<string> visits = [];
            for (int visit = 1; visit <= Visits; visit++)
            {
                var heard = Listen(game);
                visits.Add($"{visit,2}  {string.Join("; ", heard.Select(said => $"{said.Kind}: {said.Words}"))}");
                File.WriteAllLines(Path.ChangeExtension(game.Picture($"host-{guest}"), "txt"), visits);

                // Two things at most, of which only the last is not the player's; and a tip says one thing.
                Assert.True(heard.Count <= 2 && heard.SkipLast(1).All(said => said.Kind is Yours or News), visits[^1]);
                Assert.DoesNotContain(NextStep, visits[^1]);

                Time.ClockOffset += TimeSpan.FromHours(12);
                if (guest == Guest.LooksAround) LookAround(game);
                else PlayOn(game, guest == Guest.Wins);
            }
        }, new()
        {
            IsNewcomer = true,
            GetsMessages = true,
            MeetsEvents = true,
            Server = server => server with { Clock = new GameClock() },
        });
    });

    static EventTaskData Race => ServiceRegistry.Get<LiveEventService>()!.activeLiveEventsRunning.Values
        .First(live => live.eventData.Traits.IsRace).eventData.taskGroups[0].tasks[0];

    /// <summary>Hears the lobby out, and presses what a polite person would.</summary>
    static List<(string Kind, string Words)> Listen(Journey game)
    {
        List<(string Kind, string Words)> heard = [];
        for (double end = Time.Real + Silence; Time.Real < end; game.Step())
        {
            if (TutorialManager.IsRunning) heard.Add((Tip, TakeTour(game)));
            else if (Array.Find(Sayings, saying => game.Shows(saying.Node)) is { Node: not null } said)
            {
                game.Wait(0.8);
                if (!game.Shows(said.Node)) continue;
                if (said.Kind == "event") AssertIsNew(EventUIManager.Instance!.ActiveDialogs.Last());
                if (said.Kind != "") heard.Add((said.Kind, Words(game.Find(said.Node.Split('/')[0]))));
                game.Tap(said.Way);
                game.Wait(0.5);
            }
            else continue;
            end = Time.Real + Silence;
        }
        return heard;
    }

    static void AssertIsNew(BaseEventDialog introduction) => Assert.True(
        Tour.OnTheServer().Events.GetValueOrDefault(introduction.baseEventData!.eventData.eventID)
            is null or { Progress.Count: 0, SongTotals.Count: 0 });

    /// <summary>Some steps end with what they point at, which this guest presses only when he has heard all.</summary>
    static string TakeTour(Journey game)
    {
        List<string> steps = [];
        while (TutorialManager.IsRunning)
        {
            string step = TutorialManager.Instance.CurrentStateName;
            game.Wait(0.8);
            if (step == "N/A") continue;
            steps.Add(Words(game.Find("TutorialUI(Clone)")));
            if (step is "FirstTimeLobby") TutorialManager.Instance.ForceEndTutorial();
            else game.Tap(new Vector2(540, 1700));
            game.Until(() => TutorialManager.Instance.CurrentStateName != step);
        }
        return string.Join(NextStep, steps);
    }

    static string Words(Node said) => string.Join(" | ", said.AllInChildren<Label>(hiddenToo: false)
        .Where(label => label.Enabled && !WaysOn.Contains(label.Text))
        .Select(label => label.Text.Replace("<br>", " ")).Take(4));

    static void PlayOn(Journey game, bool wins)
    {
        // Who wins plays for the race.
        if (wins) game.AskForSong(Race.optionalIDs.Split(',')[1]);
        else
        {
            game.Tap("Lobby/Play");
            game.Until(() => Scenes.ActiveName == nameof(SceneType.Loading) || game.Shows("PlayAnyway"), what: "the way to the run");
            if (game.Shows("PlayAnyway"))
            {
                Assert.Contains(RewardManager.instance!.TotalRewards, slot => slot.FullSince is not null);
                game.LeaveBy("PlayAnyway");
            }
        }
        game.ReachScene(SceneType.Game);
        game.Until(() => Scenes.Find<Starter>() is { CanStart: true } || Scenes.Find<GameTutorialMessage>() != null
            || game.Shows("activateButton"), what: "the run or the question about shields");
        if (game.Shows("activateButton")) game.PressBack();
        var player = game.StartRun();
        if (wins)
        {
            game.PlayUntil(player, () => Playing.Run.gameMode == GameModes.Completed || Playing.Clock.roundNo > 1);
            if (Playing.Run.gameMode == GameModes.Playing) game.Quit(player);
            player.Release();
        }
        else
        {
            game.Miss(player);
            game.Tap("TileMissOutPanel/CloseBtn");
        }
        game.ReadResults();
        game.PressBack();
        game.ReachScene(SceneType.MainMenu);
    }

    /// <summary>Sees what there is, is not spoken to when he comes back, and opens the game again later.</summary>
    static void LookAround(Journey game)
    {
        foreach (string screen in (string[])["Events_grp", "Store_grp", "Home_grp"])
        {
            game.Tap(screen);
            game.Wait(2);
        }
        Assert.Empty(Listen(game));
        IntroSceneHandler.ReloadScene();
        game.Until(() => Scenes.ActiveName == nameof(SceneType.Intro));
        game.ReachScene(SceneType.MainMenu);
    }
}
