using Lyr.LiveEvents;
using Lyr.Net.Transactions;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.Server;

namespace Quillon.Journeys.Touring;

/// <summary>The goals behind the lobby's target.</summary>
public sealed class GoalsJourney
{
    static int Gems => UserStates.Read<UserProfileState>().Diamonds;

    [Fact]
    public void An_achievement_pays_once_whatever_happens_to_its_claim() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        game.SettleInMenu();
        FinishSongs(game, 1);
        game.Until(() => game.Shows("Goals/Count"));
        game.Tap("Goals");
        game.Wait(0.6);
        game.Picture("lobby-goals");
        game.Tap("GoalsSheet/Achievements");
        game.Wait(0.5);
        game.Picture("achievements");
        int gems = Gems;

        relay.Edit = (type, answer) =>
        {
            if (type == GamePacketType.ClaimEventRewards) answer["status"] = (int)ResponseStatus.Failed;
        };
        game.Tap("Collect");
        game.Find("CloseBtn");
        game.Wait(0.5);
        game.Picture("achievements-refused");
        game.PressBack();
        relay.Edit = null;

        int claims = 0;
        game.OnTheLine = async (request, send) =>
        {
            await send();
            if (request.Is(GamePacketType.ClaimEventRewards) && ++claims == 1) throw new HttpRequestException("The answer got lost.");
        };
        game.Tap("Collect");
        game.Until(() => !game.Shows("Collect"));
        game.Wait(0.4);
        game.Picture("achievements-flying");
        game.Until(() => Gems == gems + 10);
        game.Wait(1);
        Assert.Equal(gems + 10, game.BalanceOnTheServer());
        game.Picture("achievements-collected");

        game.PressBack();
        game.Find("Play");
        game.Until(() => !game.Shows("Goals/Count"));
    }));

    [Fact]
    public void Missions_count_for_every_open_day_and_are_ticked_off() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("Goals");
        game.Tap("GoalsSheet/DailyMission");
        game.Wait(0.5);
        game.Picture("missions");
        game.PressBack();

        DailyMissions.Count(new Dictionary<Accumulators, int> { [Accumulators.COMPLETELY_PLAYED] = 1 });
        game.Tap("Goals");
        game.Tap("GoalsSheet/DailyMission");
        game.Tap("D1");
        game.Wait(0.5);
        game.Picture("missions-done");
        game.Tap("D1-T1/Collect");
        game.Until(() => game.Shows("D1-T1/Tick") && !game.Shows("D1/Count"));
        game.PressBack();
        game.Tap("Play");
    }));

    /// <summary>Has the server count finished songs, as a game that is played elsewhere would.</summary>
    static void FinishSongs(Journey game, int songs)
    {
        var live = UserStates.Read<LiveEventsState>().FindAchievements()!;
        for (int i = 0; i < songs; i++)
        {
            game.AskLive<UpdateScoreResponse>(new UpdateScoreRequest
            {
                songId = "101", isCompleted = true, isSongCompletelyPlayed = true, scoreEarned = 1000,
            });
            game.AskLive<EventProgressResponse>(new PostProgressRequest
            {
                eventPostProgresses =
                [
                    new()
                    {
                        eventID = live.eventId, taskGroupID = live.taskGroups![0].taskGroupID,
                        taskID = live.taskGroups[0].tasks![0].taskId, progress = new() { ["COMPLETELY_PLAYED"] = "1" },
                    },
                ],
            });
        }
        ServiceBinder.RefreshEventAction!();
    }
}
