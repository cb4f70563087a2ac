using Lyr;
using Lyr.LiveEvents;
using Newtonsoft.Json.Linq;
using Quillon.Journeys.Net;

namespace Quillon.Journeys.Events;

/// <summary>The places that show which events run: the lobby's discs, the hub, and the boards of the races.</summary>
public sealed class EventHubJourney
{
    static LiveEventService Service => ServiceRegistry.Get<LiveEventService>()!;

    static BaseEvent Race => Service.activeLiveEventsRunning.Values.Single(live => live is WeeklyEvent);

    static string[] Listed(Journey game) =>
        [.. game.Find("EventHubUIScreen(Clone)/Events/Content").Children.Where(cell => cell.Active).Select(cell => cell.Name)];

    static string[] Running() =>
        [.. Service.activeLiveEventsRunning.Keys.Where(id => id != "achievements").Select(id => $"Event{id}")];

    [Fact]
    public void Hub_and_board_that_are_open_when_a_week_ends_tell_of_it_and_turn_to_the_next() => Isolated.Run(() =>
    {
        var monday = DateTime.UnixEpoch.AddDays(4 + 7 * 3200);
        var clock = new StoppedClock { Now = monday.AddSeconds(-40) };
        Journey.Play(game =>
        {
            game.ReachEvents();
            game.Wait(1);
            game.Picture("events-lobby");
            Assert.Equal(1, Constants.NewEventNotifier);
            game.Tap("Events_grp");
            game.Until(() => game.Shows("EventHubUIScreen(Clone)"));
            game.Wait(1);
            game.Picture("events-hub");
            string race = Race.eventData.eventID;
            Assert.Equal(Running(), Listed(game));
            Assert.Equal(0, Constants.NewEventNotifier);

            EventLeaderBoardServerDataManager.Instance.ShowEventLeaderBoard(null);
            game.Until(() => game.Shows("EventsLeaderBoard/Own"));
            game.Until(() => NetworkUtils.Getglobaltime.ToUniversalTime() > monday.AddSeconds(2));
            clock.Now = monday.AddSeconds(3);
            game.Until(() => game.TextOf("EventsLeaderBoard/Card/Head/Times/Time/Text") == "Ended");
            game.PressBack();
            game.Until(() => !game.Shows("EventsLeaderBoard"));

            game.Until(() => !Listed(game).Contains($"Event{race}"));
            Assert.Equal(Running(), Listed(game));
            game.PressBack();
            game.Until(() => MainMenuUIScreen.instance!.ActiveAndEnabled);
        }, new() { Server = server => server with { Clock = clock } });
    });

    [Fact]
    public void A_board_gives_equal_players_the_same_prize_and_always_shows_the_player() => Isolated.Run(() =>
        Relay.Play((game, relay) =>
        {
            int own = 0;
            relay.Edit = (type, answer) =>
            {
                if (type != GamePacketType.EventLeaderboard || answer["users"] is not JArray { Count: > 3 } rows) return;
                (rows[1]["rank"], rows[1]["score"]) = (1, rows[0]["score"]);
                rows.Last!["rank"] = own;
            };
            foreach (int place in (int[])[0, 3, 73])
            {
                own = place;
                game.ReachEvents();
                EventLeaderBoardServerDataManager.Instance.ShowEventLeaderBoard(null);
                game.Until(() => game.Shows("EventsLeaderBoard/Own"));
                game.Wait(1);
                game.Picture($"events-board-{place}");
                Assert.Equal(place == 0 ? "-" : $"{place}", game.TextOf("EventsLeaderBoard/Own/Rank"));
                var prizes = game.Find("EventsLeaderBoard/Places/Content").Children.Take(3)
                    .Select(row => row.Find("Prize")!.InChildren<Label>()!.Text);
                Assert.Equal(["60", "60", "30"], prizes);
                game.PressBack();
                game.Until(() => !game.Shows("EventsLeaderBoard"));
            }
        }));
}
