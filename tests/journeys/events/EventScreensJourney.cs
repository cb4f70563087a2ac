using Lyr;
using Lyr.LiveEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys.Events;

/// <summary>The dialogs of the live events, from the introduction to the prize, played over the real screens.</summary>
public sealed class EventScreensJourney
{
    static LiveEventService Service => ServiceRegistry.Get<LiveEventService>()!;

    static string IdOf<T>() => Service.activeLiveEventsRunning.Values.First(live => live is T).eventData.eventID;

    static void Open<T>(Journey game)
    {
        game.Tap($"Event{IdOf<T>()}");
        game.Wait(2);
    }

    static void Back(Journey game)
    {
        game.PressBack();
        game.Wait(0.5);
    }

    [Fact]
    public void Pictures() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachEvents();
        game.Until(() => EventUIManager.Instance!.isDialogOpened);
        game.Wait(1);
        game.Picture("event-intro");
        Back(game);
        game.Wait(1);
        Open<DailyEvent>(game);
        game.Picture("event-daily");
        Back(game);
        Open<SeasonalEvent>(game);
        game.Picture("event-season");
        game.Tap("Pass/Action");
        game.Wait(1);
        game.Picture("event-season-pass");
        Back(game);
        Back(game);
        game.Tap($"Event{Service.activeLiveEventsRunning.Values.Last(live => live is LiveEvent).eventData.eventID}");
        game.Wait(2);
        game.Picture("event-plain");
        game.Tap("Info");
        game.Wait(1);
        game.Picture("event-plain-help");
        Back(game);
        Back(game);
        Open<WeeklyEvent>(game);
        game.Picture("event-weekly-unlock");
        Back(game);
        game.Wait(1);
        game.Picture("event-weekly-help");
        Back(game);
        game.Wait(1);
        game.Picture("event-weekly");
    }, new() { MeetsEvents = true }));
}
