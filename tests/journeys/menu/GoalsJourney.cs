/*
 * Follows achievements, the tournament and the daily missions from the lobby's target to their
 * reward or refusal. The device and the server each keep their own idea of what has been reached,
 * and the tests set them apart on purpose: FinishedSong builds one report that can be given to the
 * device, to the server or to both. The missions depend on the date instead, so their test picks
 * the server's clock and lets midnight pass while the sheet is open.
 */
using Lyr.LiveEvents;
using Lyr.Net.Transactions;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.Server;

namespace Quillon.Journeys.Touring;

/// <summary>The goals behind the lobby's target.</summary>
public sealed class GoalsJourney
{
    /// <summary>
    /// The balance as the device knows it, to be compared with the one in the server's books.
    /// </summary>
    static int Gems => UserStates.Read<UserProfileState>().Diamonds;

    [Fact]
    public void An_achievement_pays_once_whatever_happens_to_its_claim() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();

        // What the device believes to have been collected counts only without a connection.
        Prefs.SetText("_collectedAchievementsList", $"@@{AchievementData.ReadAll()[0].ID}");

        // The game believes in a song that the server knows nothing of.
        ServiceRegistry.Get<LiveEventService>()!.UpdateProgressLocally(FinishedSong());
        game.Tap("Goals");
        game.Tap("GoalsSheet/Achievements");
        game.Tap("Collect");
        game.Find("CloseBtn");
        game.Wait(0.5);
        game.Picture("achievements-refused");
        game.Tap("CloseBtn");
        game.Until(() => !game.Shows("CloseBtn"));
        // A refused claim must leave the button usable, since the same achievement is collected
        // below.
        Assert.True(game.Find("Collect").Get<Button>()!.Interactable);
        game.PressBack();

        // Now the server hears of the song as well, first as a score and then as progress. These
        // requests come from the test, so the game has to be told to refresh before it can show
        // the count.
        game.AskLive<UpdateScoreResponse>(
            new UpdateScoreRequest { songId = "101", isCompleted = true, isSongCompletelyPlayed = true, scoreEarned = 1000 });
        game.AskLive<EventProgressResponse>(FinishedSong());
        ServiceBinder.RefreshEventAction!();
        game.Until(() => game.Shows("Goals/Count"));
        game.Tap("Goals");
        game.Wait(0.6);
        game.Picture("lobby-goals");
        game.Tap("GoalsSheet/Achievements");
        game.Wait(0.5);
        game.Picture("achievements");

        int gems = Gems, claims = 0;
        // The request is sent before the exception is thrown, so the server has handled the first
        // claim while the game hears of a failure. The game has to claim again by itself, and the
        // second answer gets through. Two claims must add 10 gems in all, not 20.
        game.OnTheLine = async (request, send) =>
        {
            bool isClaim = request.Is(GamePacketType.ClaimEventRewards);
            await send();
            if (isClaim && ++claims == 1) throw new HttpRequestException("The answer got lost.");
        };
        game.Tap("Collect");
        game.Until(() => !game.Shows("Collect"));
        game.Wait(0.4);
        game.Picture("achievements-flying");
        game.Until(() => Gems == gems + 10);
        // Leaves time for a third claim or a second payment to show up before the numbers are
        // compared.
        game.Wait(1);
        Assert.Equal((2, gems + 10), (claims, game.BalanceOnTheServer()));
        game.Picture("achievements-collected");

        game.PressBack();
        game.Find("Play");
        game.Until(() => !game.Shows("Goals/Count"));
    }));

    [Fact]
    public void Without_a_connection_goals_can_be_read_and_nothing_is_lost() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.WinStars(14);
        // Has to happen before the connection goes: the achievement is then ready to collect, and
        // only the missing line stands in the way.
        ServiceRegistry.Get<LiveEventService>()!.UpdateProgressLocally(FinishedSong());
        game.GoOffline();
        game.Tap("Goals");
        game.Tap("GoalsSheet/Achievements");
        game.Tap("Collect");
        game.UntilSeen("You’re offline");
        game.Wait(0.5);
        game.Picture("achievements-offline");
        game.PressBack();
        game.Until(() => !game.Sees("You’re offline"));
        Assert.True(game.Find("Collect").Get<Button>()!.Interactable);
        game.PressBack();
        game.Tap("Goals");
        game.Tap("GoalsSheet/VenueScreen");
        game.Find("NotAvailable");
        game.Wait(0.5);
        game.Picture("tournament-offline");
        game.RestoreConnection();
        game.Until(() => NetworkUtils.IsConnected);
        // The sheet that had nothing to offer is still open, and its own button has to lead on
        // once the connection is back.
        game.Tap("Action");
        game.Until(() => game.Shows("VenueUnlocked"));
    }));

    [Fact]
    public void Runs_tick_off_the_missions_of_their_own_day()
    {
        // Takes the first Monday from today on, which is today itself if it is one.
        var monday = JourneyClock.Now.Date;
        while (monday.DayOfWeek != DayOfWeek.Monday) monday = monday.AddDays(1);
        // Tuesday's midnight less 40 seconds is Monday, 23:59:20. The server's clock stands still
        // there, while the game's goes on and reaches Tuesday during the test.
        Isolated.Run(() => Journey.Play(PlayMissions,
            new() { Server = server => server with { Clock = new StoppedClock { Now = monday.AddDays(1).AddSeconds(-40) } } }));
    }

    static void PlayMissions(Journey game)
    {
        game.SettleInMenu();
        game.Tap("Goals");
        game.Tap("GoalsSheet/DailyMission");
        game.Wait(0.5);
        Assert.True(game.Shows("D2/Lock"));
        // The sheet stays open over midnight, so the second day has to unlock without being opened
        // anew, and the third must stay locked.
        game.Until(() => !game.Shows("D2/Lock"), what: "midnight");
        Assert.True(game.Shows("D3/Lock"));
        game.Picture("missions");
        Assert.Equal("Today", game.TextOf("D2/Number"));
        Assert.True(game.Shows("D2-T1"));
        game.PressBack();

        // Counted after midnight, so the 3 songs and 100 perfect tiles belong to Tuesday: its
        // first two missions get their ticks and its third does not, nor does Monday's second.
        DailyMissions.Count(new Dictionary<Accumulators, int>
        {
            [Accumulators.COMPLETELY_PLAYED] = 3,
            [Accumulators.PERFECT_TILES] = 100,
        });
        // An earlier edition of the game wanted more, and has left no tick.
        UserStates.Change<DailyMissionUserState>(state => state.taskProgress!["D2-T1"] = 100_000);

        game.Tap("Goals");
        game.Tap("GoalsSheet/DailyMission");
        game.Wait(0.5);
        game.Picture("missions-done");
        Assert.True(game.Shows("D2-T1/Tick") && game.Shows("D2-T2/Tick") && !game.Shows("D2-T3/Tick"));
        game.Tap("D1");
        game.Wait(0.5);
        game.Picture("missions-missed");
        Assert.False(game.Shows("D1-T2/Tick"), "What was reached on Tuesday counts for Monday.");
        game.PressBack();
        game.Tap("Play");
    }

    /// <summary>What a game reports to the achievements after a song.</summary>
    static PostProgressRequest FinishedSong()
    {
        // The ids come from the achievements that the device has loaded, so the game must have
        // reached the menu before. It is the first task of the first group that gets a progress of
        // one song, written as text.
        var live = UserStates.Read<LiveEventsState>().FindAchievements()!;
        var group = live.taskGroups![0];
        return new()
        {
            eventPostProgresses =
            [
                new()
                {
                    eventID = live.eventId, taskGroupID = group.taskGroupID, taskID = group.tasks![0].taskId,
                    progress = new() { ["COMPLETELY_PLAYED"] = "1" },
                },
            ],
        };
    }
}
