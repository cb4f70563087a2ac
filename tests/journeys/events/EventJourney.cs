using Lyr.LiveEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys.Events;

/// <summary>The live events over the real server: loaded in the lobby, counted by runs, and the same on both sides.</summary>
public sealed class EventJourney
{
    [Fact]
    public void A_run_counts_for_the_running_events_and_the_server_agrees() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Until(() => ServiceBinder.IsInitialized);
        game.PlayToTheEnd(game.StartSong("101"));
        game.ReadResults();
        string atOnce = Progress();
        game.PressBack();
        game.ReachMenu();
        game.Until(() => ServiceBinder.IsInitialized);
        Assert.Equal(atOnce, Progress());
    }));

    static string Progress() => Json.Write(UserStates.Read<EventProgressState>().eventProgressList.OrderBy(each => each.eventId));
}
