/*
 * Plays the lobby, the hub and the race board against a server whose clock or answers the test
 * controls. A journey waits for the events to load, opens a screen by tap, link or direct call,
 * and compares what is listed with what LiveEventService says is running. Two tests let a week or
 * a season end while its screens are open: the client's time runs on by itself, and the stopped
 * server clock is set forward by hand afterwards. The tests with a Relay rewrite the server's
 * answers before the game reads them.
 */
using Lyr;
using Lyr.LiveEvents;
using Newtonsoft.Json.Linq;
using Quillon.Journeys.Net;
using Quillon.UI.Kit;

namespace Quillon.Journeys.Events;

/// <summary>The places that show which events run: the lobby's discs, the hub, and the boards of the races.</summary>
public sealed class EventHubJourney
{
    /// <summary>
    /// Looked up on each use and not kept, so the helpers below read the service that is registered
    /// at that moment.
    /// </summary>
    static LiveEventService Service => ServiceRegistry.Get<LiveEventService>()!;

    /// <summary>
    /// Single throws when no weekly event runs or when two do. A test that lets the week end has to
    /// keep the id of the old race beforehand.
    /// </summary>
    static BaseEvent Race => Service.activeLiveEventsRunning.Values.Single(live => live is WeeklyEvent);

    /// <summary>
    /// Takes the active cells only, in the order of the hub's children. Comparing with Running
    /// therefore checks the order as well as the names.
    /// </summary>
    static string[] Listed(Journey game) =>
        [.. game.Find("EventHubUIScreen(Clone)/Events/Content").Children.Where(cell => cell.Active).Select(cell => cell.Name)];

    /// <summary>
    /// Adds the prefix that the hub's cells and the lobby's discs carry in their names, so an entry
    /// can be compared with a cell or tapped directly. The achievements run as an event too, but
    /// have no cell in the hub.
    /// </summary>
    static string[] Running() =>
        [.. Service.activeLiveEventsRunning.Keys.Where(id => id != "achievements").Select(id => $"Event{id}")];

    [Fact]
    public void Hub_and_board_that_are_open_when_a_week_ends_tell_of_it_and_turn_to_the_next() => Isolated.Run(() =>
    {
        // The fifth day of the Unix epoch was a Monday, so four days and a whole number of weeks
        // give a Monday again, the moment at which one race ends and the next begins.
        var monday = DateTime.UnixEpoch.AddDays(4 + 7 * 3200);
        var clock = new StoppedClock { Now = monday.AddSeconds(-40) };
        Journey.Play(game =>
        {
            game.ReachEvents();
            game.Wait(1);
            game.Picture("events-lobby");
            // Set by hand, so that the zero expected below can only come from opening the hub.
            Constants.NewEventNotifier = 1;
            game.Tap("Events_grp");
            game.Until(() => game.Shows("EventHubUIScreen(Clone)"));
            game.Wait(1);
            game.Picture("events-hub");
            // Kept now, because after the change of weeks Race would give the next one.
            string race = Race.eventData.eventID;
            Assert.Equal(Running(), Listed(game));
            Assert.Equal(0, Constants.NewEventNotifier);

            EventLeaderBoardServerDataManager.Instance.ShowEventLeaderBoard(null);
            game.Until(() => game.Shows("EventsLeaderBoard/Own"));
            // The client passes the end first, while the server still stands 40 seconds before it.
            // Only then is the server's clock moved, so the open board has to cope with a server
            // that is behind.
            game.Until(() => NetworkUtils.Getglobaltime.ToUniversalTime() > monday.AddSeconds(2));
            clock.Now = monday.AddSeconds(3);
            game.Until(() => game.TextOf("EventsLeaderBoard/Card/Head/Times/Time/Text") == "0D:0H:0S");
            game.PressBack();
            game.Until(() => !game.Shows("EventsLeaderBoard"));

            // The old race has to go before the lists are compared. Until then both could still
            // agree on the week that is over.
            game.Until(() => !Listed(game).Contains($"Event{race}"));
            Assert.Equal(Running(), Listed(game));
            game.PressBack();
            game.Until(() => MainMenuUIScreen.instance!.ActiveAndEnabled);
        }, new() { Server = server => server with { Clock = clock } });
    });

    [Fact]
    public void A_season_that_ends_in_its_dialog_takes_the_offer_of_its_pass_back() => Isolated.Run(() =>
    {
        // A season lasts 28 days, counted from the same first Monday, so this is the moment at
        // which one ends and the next begins.
        var monday = DateTime.UnixEpoch.AddDays(4 + 28 * 800);
        var clock = new StoppedClock { Now = monday.AddSeconds(-30) };
        Journey.Play(game =>
        {
            game.ReachEvents();
            // Kept as an id, since a search by type would find the next season after the end.
            string season = Service.activeLiveEventsRunning.Values.Single(live => live is SeasonalEvent).eventData.eventID;
            game.Tap($"Event{season}");
            game.Tap("SeasonalEvent_Content(Clone)/Pass/Action");
            game.Until(() => game.Shows("SeasonPass/Buy"));
            clock.Now = monday.AddSeconds(3);
            // Nothing is pressed here: the offer has to close by itself once the season is over,
            // while the dialog behind it stays and says "Ended".
            game.Until(() => !game.Shows("SeasonPass/Buy"));
            game.Wait(1);
            game.Picture("events-season-over");
            Assert.False(game.Shows("SeasonalEvent_Content(Clone)/Pass/Action"));
            Assert.Equal("Ended", game.TextOf("EventProgressDialog/Head/Times/Time/Text"));
            game.PressBack();
            game.Until(() => !game.Shows($"Event{season}"));
        }, new() { Server = server => server with { Clock = clock } });
    });

    [Fact]
    public void Discs_cards_and_links_open_their_event() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachEvents();
        var season = Service.activeLiveEventsRunning.Values.Single(live => live is SeasonalEvent);
        string id = season.eventData.eventID;

        // They make room while the cards below them are moved.
        var discs = Scenes.Find<EventActiveLobbyPanel>()!.Node.Get<CanvasGroup>()!;
        var cards = game.Find("Carousel").ScreenBox().Center;
        Headless.Press(cards);
        // Sixteen moves of 20 units with a step after each, so the carousel sees a drag under way
        // and not one jump. The finger stays down until the discs have been looked at.
        for (int x = 0; x <= 300; x += 20)
        {
            Headless.Move(cards - new Vector2(x, 0));
            game.Step();
        }
        game.Wait(0.2);
        game.Picture("events-swipe");
        Assert.True(discs.Alpha < 0.5f);
        Headless.Release(cards - new Vector2(300, 0));
        game.Wait(1);
        Assert.Equal(1, discs.Alpha);
        foreach (string live in Running())
        {
            game.Tap(live);
            game.Until(() => game.Shows("EventProgressDialog"));
            game.Wait(1);
            PauseJourney.AssertFitsInEveryLanguage(game, "EventProgressDialog");
            // Back is pressed until the dialog is gone, since one press may close only something
            // that lies over it, such as a help page at the first visit.
            for (; game.Shows("EventProgressDialog"); game.Wait(0.5)) game.PressBack();
        }

        // Changes the client's copy only. The hub has to show it as it stands, 30000 of the task's
        // 40000, without asking the server.
        season.currentTaskGroup!.taskGroupSubTasks[0].TaskProgress = 30_000;
        game.Tap("Events_grp");
        game.Until(() => game.Shows("EventHubUIScreen(Clone)"));
        Assert.Equal("30000/40000", game.TextOf($"EventHubUIScreen(Clone)/Event{id}/ProgressVal"));
        game.Picture("events-hub-played");
        game.Tap($"EventHubUIScreen(Clone)/Event{id}");
        game.Until(() => game.Shows($"SeasonalEvent_{id}"));
        game.PressBack();
        game.Until(() => !game.Shows("EventProgressDialog"));
        PauseJourney.AssertFitsInEveryLanguage(game, "EventHubUIScreen(Clone)");
        game.PressBack();
        game.Until(() => MainMenuUIScreen.instance!.ActiveAndEnabled);

        string today = Service.activeLiveEventsRunning.Keys.Single(key => key.StartsWith("daily"));
        // An unknown id leads only as far as the hub. The full id of today's event opens its
        // dialog there, and so does the bare word "daily", which is just the beginning of that id.
        foreach (string asked in (string[])["gone", today, "daily"])
        {
            Links.Open($"quillon://open?type=openEvent&eventID={asked}");
            game.Until(() => game.Shows("EventHubUIScreen(Clone)"));
            game.Wait(1);
            Assert.Equal(asked != "gone", game.Shows("EventProgressDialog"));
            // The dialog lies on top of the hub, so it takes a press of its own before the one
            // that leaves the hub.
            if (asked != "gone") game.PressBack();
            game.Wait(1);
            game.PressBack();
            game.Until(() => MainMenuUIScreen.instance!.ActiveAndEnabled);
        }

        // What is stored stays in sight without a server; a board cannot.
        game.GoOffline();
        game.Tap("Events_grp");
        game.Until(() => game.Shows("EventHubUIScreen(Clone)"));
        Assert.Equal(Running(), Listed(game));
        EventLeaderBoardServerDataManager.Instance.ShowEventLeaderBoard(null);
        game.UntilSeen("offline", 3);
        Assert.False(game.Shows("EventsLeaderBoard"));
    }));

    [Fact]
    public void Without_events_the_hub_shows_what_comes_until_one_begins() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        // The server still answers, but its list of events arrives empty. SettleInMenu is used
        // below instead of ReachEvents, which would also wait for the events to be initialized.
        relay.Edit = (type, answer) =>
        {
            if (type == GamePacketType.EventsInfo) answer["liveEventsData"] = new JArray();
        };
        game.SettleInMenu();
        game.Tap("Events_grp");
        game.Until(() => game.Shows("ComingSoon"));
        game.Wait(2);
        game.Picture("events-none");
        // From here on the real answer gets through, so opening the hub a second time has to load
        // the events and replace the notice.
        relay.Edit = null;
        game.PressBack();
        game.Until(() => MainMenuUIScreen.instance!.ActiveAndEnabled);
        game.Tap("Events_grp");
        game.Until(() => ServiceBinder.IsInitialized);
        Assert.Equal(Running(), Listed(game));
        Assert.False(game.Shows("ComingSoon"));
    }));

    [Fact]
    public void Equal_players_win_the_same_and_the_player_is_always_on_the_board_and_hears_of_lost_places() => Isolated.Run(() =>
        Relay.Play((game, relay) =>
        {
            int own = 0;
            // The edit reads own when an answer comes in, so a place set in the loop below counts
            // from the next load of the board.
            relay.Edit = (type, answer) =>
            {
                // The player's row comes last. Early in the week it is the only one.
                if (type != GamePacketType.EventLeaderboard || answer["users"] is not JArray { Last: JObject me }) return;
                // Set before the row is copied. The four copies then get ranks 1, 1, 3 and 4, and
                // the player's own row follows them with the place under test.
                me["rank"] = own;
                answer["users"] = new JArray(((int[])[1, 1, 3, 4]).Select((rank, i) =>
                    new JObject(me) { ["userId"] = $"{i}", ["userName"] = $"Player {i}", ["rank"] = rank }).Append(me));
            };
            game.ReachEvents();
            // Place 0 stands for no rank and is shown as "-", 3 is near enough to the top to be in
            // view in a wide window, and 73 is far below the rows.
            foreach (int place in (int[])[0, 3, 73])
            {
                own = place;
                ServiceBinder.RefreshEventAction!();
                game.ReachEvents();
                EventLeaderBoardServerDataManager.Instance.ShowEventLeaderBoard(null);
                game.Find("EventsLeaderBoard/Places/Prize");
                game.Wait(1);
                game.Picture($"events-board-{place}");
                // The list is built before the first resize, so its second size is what Screen had
                // until then. The last one brings back the window that journeys start with.
                foreach (int[] window in (int[][])[[1920, 1080], [Screen.Width, Screen.Height], new JourneyOptions().Window])
                {
                    Headless.Resize(window[0], window[1]);
                    game.Wait(0.2);
                    // A wide window has the third place in view.
                    if (place == 3 && Page.IsWide) Assert.False(game.Shows("EventsLeaderBoard/Own"));
                    else Assert.Equal(place == 0 ? "-" : $"{place}", game.TextOf("EventsLeaderBoard/Own/Rank"));
                }
                var prizes = game.Find("EventsLeaderBoard/Places/Content").Children.Take(3)
                    .Select(row => row.Find("Prize")!.InChildren<Label>()!.Text);
                // The two players who share first place get 60 each. The next has rank 3 and gets
                // 30, so a shared place uses up the one after it.
                Assert.Equal(["60", "60", "30"], prizes);

                // The server has a picture for them, which brings its own colours.
                Assert.Equal(Color.White, game.Find("EventsLeaderBoard/Places/Prize").Get<Pill>()!.Icon!.Color);
                game.PressBack();
                game.Until(() => !game.Shows("EventsLeaderBoard"));
            }

            game.Picture("events-lost-place");

            // Others have passed the player since the lobby showed the last place. A number there would count news.
            Assert.True(game.Shows("Events_grp/New"));
            Assert.False(game.Shows("Events_grp/New/Number"));
            game.Tap("Events_grp");
            game.Until(() => game.Shows("EventHubUIScreen(Clone)"));
            game.Wait(1);
            game.Picture("events-hub-rank");
            // The hub shows the place from the last pass of the loop.
            Assert.Equal("Rank 73", game.TextOf($"EventHubUIScreen(Clone)/Event{Race.eventData.eventID}/Rank"));
        }));
}
