using Lyr;
using Lyr.LiveEvents;

namespace Quillon.Journeys.Events;

/// <summary>The places that show which events run: the lobby's discs, the hub, and the boards of the races.</summary>
public sealed class EventHubJourney
{
    static LiveEventService Service => ServiceRegistry.Get<LiveEventService>()!;

    static string IdOf<T>() => Service.activeLiveEventsRunning.Values.Single(live => live is T).eventData.eventID;

    [Fact]
    public void The_hub_shows_what_runs_and_turns_with_the_events() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachEvents();
        game.Wait(2);
        game.Picture("events-lobby");
        game.Tap("Events_grp");
        game.Until(() => game.Shows($"Event{IdOf<SeasonalEvent>()}"));
        game.Wait(1);
        game.Picture("events-hub");
    }));
}
