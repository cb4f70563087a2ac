/*
 * Resizes the window of a running game and checks by screen boxes that the pages fill it and keep
 * their place. Each test plays its own isolated game, goes to a page, resizes, waits a moment for
 * the layout and then measures. Screen.Width by Screen.Height is the upright size the tests go
 * back to, while Page.Area and Renderer give the edges for the present window, so they must be
 * read after the resize. Vertical positions grow upwards: a box with Bottom above 0 does not reach
 * below the window's foot.
 */
using Lyr;
using Lyr.LiveEvents;
using Quillon.Journeys.Events;
using Quillon.Journeys.Net;
using Quillon.UI.Kit;

namespace Quillon.Journeys.Screens;

/// <summary>The player turns the window, or fills the screen with it, in the middle of something.</summary>
public class TurnedWindowJourney
{
    [Fact]
    public void Tiles_and_posters_fill_a_wide_page_and_a_ladder_stays_at_its_tier() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachEvents();
        Headless.Resize(Screen.Width, Screen.Height);
        game.Tap("Disocovery_grp");
        game.Wait(1);
        var rows = game.Find("Rows").Get<ScrollView>()!;
        // Scrolled part of the way, so that a list which jumps back to its start after a turn
        // would be noticed.
        rows.VerticalPosition = 0.3f;
        game.Wait(0.2);
        var row = TopRow();
        // Both the row's name and its hidden percentage must match, so the list may neither change
        // rows nor slip within one.
        Assert.Equal(row, Turn(1920, 1080, TopRow));
        Assert.Equal(row, Turn(Screen.Width, Screen.Height, TopRow));
        rows.ScrollToTop();
        game.Wait(0.2);

        // A few songs fill the line of a very wide one.
        Rect cover = Short(), line = Turn(2560, 1080, Short);
        // Page.Area is read after the call that resized the window, so this is the right edge of
        // the wide page.
        Assert.Equal(Page.Area.Right - Places.Margin, line.Right, 2f);
        Assert.Equal(cover, Turn(Screen.Width, Screen.Height, Short));
        game.Tap("genre/SeeAll");
        game.Wait(1);
        Rect upright = Tile(), wide = Turn(1920, 1080, Tile);
        Assert.True(wide.Width > 1.5f * upright.Width && wide.Height > 1.5f * upright.Height, $"{upright} {wide}");
        // Inactive tiles pass unchecked, because their boxes say nothing about what is on the
        // screen.
        Assert.All(game.Find("SeeAllPanel/Genre/Content").Children, tile =>
            Assert.True(!tile.Active || tile.ScreenBox().Right < Renderer.Right && tile.ScreenBox().Bottom > 0));
        Assert.Equal(upright, Turn(Screen.Width, Screen.Height, Tile));
        game.PressBack();

        game.Tap("SongColl_grp");
        game.Wait(1);
        foreach (var (width, height) in new[] { (1920, 1080), (1366, 768), (1024, 768), (2560, 1080) })
        {
            var cards = Turn(width, height, () => game.Find("Page").AllInChildren<UniversalSongcard>(hiddenToo: false))
                .ConvertAll(card => card.Node.ScreenBox());
            Assert.All(cards, card => Assert.True(card.Left > Page.Area.Left && card.Right < Page.Area.Right && card.Bottom > 0));
            // Being inside the page is not enough, as tiny cards would be too. Together the cards
            // must also cover more than half of it.
            Assert.True(cards.Sum(card => card.Width * card.Height) > 0.5f * Page.Area.Width * Screen.Height, $"At {width}");
        }
        // Only the resize and the wait matter here, so the look returns a dummy 0.
        Turn(Screen.Width, Screen.Height, () => 0);

        // Single fails unless exactly one seasonal event runs. Its id is needed below, as the
        // poster is named "Event" followed by the id.
        string season = ServiceRegistry.Get<LiveEventService>()!.activeLiveEventsRunning.Values.Single(live => live is SeasonalEvent)
            .eventData.eventID;
        game.Tap("Events_grp");
        game.Tap($"EventHubUIScreen(Clone)/Event{season}");
        game.Wait(2);
        game.Drag("Tier4/Number", new(0, 900), 30);
        game.Wait(1);
        string first = FirstTier();
        var head = Head();
        // The drag must have moved the ladder off its first tier, or staying at the same tier
        // would prove nothing.
        Assert.NotEqual("Tier1", first);
        Assert.Equal(first, Turn(1920, 1080, FirstTier));
        game.Picture("turned-season");
        // In the wide window the four parts of the head stand in one line. Centres at 499.6 and
        // 500.4 both round to 500 and count as one height.
        Assert.Single(Head().Select(part => MathF.Round(part.Center.Y)).Distinct());
        Assert.Equal(first, Turn(Screen.Width, Screen.Height, FirstTier));
        Assert.Equal(head, Head());

        game.PressBack();
        game.Wait(1);

        // However many events run, their posters are whole, and together as high as the page.
        var hub = Scenes.Find<EventHud>()!;
        foreach (var (width, height) in new[] { (1920, 1080), (1024, 768) })
        {
            Headless.Resize(width, height);
            // The loop below removes posters until one is left, so the events are set up again for
            // each window size.
            hub.InitializeEvents();
            // The posters are read anew after each removal, because the remaining ones are laid
            // out again. The loop ends with a single poster, which is not measured.
            for (var posters = Posters(); posters.Count > 1; posters = Posters())
            {
                var boxes = posters.ConvertAll(poster => poster.ScreenBox());
                Assert.All(boxes, box => Assert.True(box.Left > Renderer.Left + Page.Rail && box.Right < Renderer.Right && box.Bottom > 0));
                Assert.True(boxes.Max(box => box.Top) - boxes.Min(box => box.Bottom) > 0.8f * Screen.Height);
                // The id is the node's name without its prefix: "Eventweekly1" gives "weekly1".
                hub.RemoveEvent(posters[0].Name["Event".Length..]);
            }
        }

        List<Node> Posters()
        {
            game.Wait(0.3);
            return [.. hub.content.Children.Where(poster => poster.Active)];
        }

        Rect Tile() => game.Find("SeeAllPanel/Group Electro").ScreenBox();

        List<Rect> Head() => [.. new[] { "Title", "Time", "Info", "CloseButton" }.Select(part => game.Find($"Head/{part}").ScreenBox())];

        // Takes the first row with two to five songs and measures its last one, whose right edge
        // shows whether so few songs fill the line. The row is looked up at each call, so the box
        // belongs to the present layout.
        Rect Short() => rows.Content!.Children.First(row => row.AllInChildren<RecentSongButton>().Count is > 1 and < 6)
            .AllInChildren<RecentSongButton>()[^1].Node.ScreenBox();

        // With the percentage of it that is above the view.
        (string, int) TopRow()
        {
            float edge = rows.Node.ScreenBox().Top;
            // The first row whose lower edge is below the top of the view is the topmost one still
            // to be seen.
            var row = rows.Content!.Children.First(row => row.ScreenBox().Bottom < edge);
            // With the view's top at 1000, a row 200 high whose top is at 1060 gives 30. A share
            // of the height, unlike a distance, can be compared between windows in which rows
            // differ in size.
            return (row.Name, (int)MathF.Round(100 * (row.ScreenBox().Top - edge) / row.ScreenBox().Height));
        }

        string FirstTier()
        {
            var view = game.Find("SeasonalEvent_Content(Clone)/List").ScreenBox();
            // A tier counts once its centre is in view, so one that only peeks in at the edge is
            // passed over. First throws if no tier qualifies.
            return game.Find("Ladder").Children.First(tier => tier.Name.StartsWith("Tier") && view.Contains(tier.ScreenBox().Center)).Name;
        }

        // Takes a function and not a value, since the look has to happen after the resize and the
        // wait for the new layout.
        T Turn<T>(int width, int height, Func<T> look)
        {
            Headless.Resize(width, height);
            game.Wait(0.2);
            return look();
        }
    }, new() { Window = [Screen.Width, Screen.Height] }));

    [Fact]
    public void The_lobby_has_its_front_song_in_the_middle_also_when_it_was_left_and_come_back_to() =>
        Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        foreach (var (width, height) in new[] { (1920, 1080), (Screen.Width, Screen.Height), (1024, 768), (Screen.Width, Screen.Height) })
        {
            game.Tap("Store_grp");
            game.Wait(1);
            game.PressBack();
            game.Wait(1);
            // The resize follows the return from the store, so each pass comes back to the lobby
            // in the size of the pass before and then turns it.
            Headless.Resize(width, height);
            game.Wait(0.3);
            Assert.Equal(game.Find("Carousel").ScreenBox().Center.X, FrontCard().Center.X, 1f);
        }

        Rect FrontCard() => Scenes.Find<LobbyMainCardsGenereator>()!.GetDefaultCard()!.Node.ScreenBox();
    }, new() { Window = [1920, 1080] }));

    [Fact]
    public void A_day_and_a_week_reach_the_foot_of_every_landscape_window_side_by_side() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachEvents();
        var running = ServiceRegistry.Get<LiveEventService>()!.activeLiveEventsRunning;
        foreach (string kind in (string[])["daily", "weekly"])
        {
            game.Tap($"Event{running.Keys.Single(id => id.StartsWith(kind))}");
            game.Wait(2);
            // Other panels may lie over the event, in any number. Each is closed with back, and
            // the test goes on when neither kind is shown.
            for (; game.Shows("SongUnlocked") || game.Shows("EventHelp"); game.Wait(1)) game.PressBack();
            foreach (var (width, height) in new[] { (1920, 1080), (1024, 768), (2560, 1080) })
            {
                Headless.Resize(width, height);
                game.Wait(0.2);
                var page = game.Find("EventProgressDialog");
                List<Node> parts = [.. page.AllInChildren<DailySection>().Select(section => section.Node)];
                // A week has no daily sections to compare, so its prizes and the last song card
                // stand for the two sides.
                if (kind == "weekly") parts = [game.Find("Prizes"), page.AllInChildren<UniversalSongcard>()[^1].Node];
                var boxes = parts.ConvertAll(part => part.ScreenBox());
                // Pairs each box with its right neighbour: three boxes give the pairs 1-2 and 2-3,
                // and none may touch the next.
                Assert.All(boxes.Zip(boxes.Skip(1)), pair => Assert.True(pair.First.Right < pair.Second.Left));
                Assert.True(boxes[0].Left > Renderer.Left && boxes[^1].Right < Renderer.Right);
                Assert.All(boxes, box => Assert.Equal(boxes[0].Bottom, box.Bottom, 1f));
                // The lower edges agree by the check above, so the first one speaks for all:
                // inside the window, and within its lowest quarter.
                Assert.InRange(boxes[0].Bottom, 1, Screen.Height / 4);
            }
            Headless.Resize(Screen.Width, Screen.Height);
            game.Wait(0.2);
            game.PressBack();
            game.Wait(1);
        }
    }));

    [Fact]
    public void Cards_reach_the_side_and_the_lower_half_of_a_page_that_has_few() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        foreach (var (screen, list) in new[]
        {
            (MainMenuScreenType.SongCollectionPanel, "SongCollectionScreenUI(Clone)/Songs"),
            (MainMenuScreenType.BoxesPanel, "BoxPanelUIScreen(Clone)/Boxes"),
            (MainMenuScreenType.FreeGifts, "FreeGiftScreenUI(Clone)/Gifts"),
        })
        {
            MainMenuUIScreen.instance!.GoToScreen(screen);
            game.Wait(1);
            foreach (var (width, height) in new[] { (1920, 1080), (1280, 1024), (2560, 1080) })
            {
                Headless.Resize(width, height);
                game.Wait(0.3);
                // Measures only active cards. The window is not set back between pages, so the
                // second and third open at 2560 by 1080.
                var cards = game.Find($"{list}/Content").Children.Where(card => card.Active).Select(card => card.ScreenBox()).ToList();
                Assert.Equal(Page.Area.Right - Places.Margin, cards.Max(card => card.Right), 2f);
                // The lowest card has to end in the lower half of the page but still above its
                // foot.
                Assert.InRange(cards.Min(card => card.Bottom), 1, Screen.Height / 2);
            }
        }
    }));

    [Fact]
    public void A_search_that_finds_one_song_or_none_fills_the_page_and_leads_back() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        Headless.Resize(1920, 1080);
        foreach (var (page, search) in new[] { ("Disocovery_grp", "Search"), ("SongColl_grp", "SearchIconHolder") })
        {
            game.Tap(page);
            game.Wait(1);
            game.Tap(search);
            game.Wait(0.5);
            Headless.Type("zzz");
            game.UntilSeen("No song like that");
            game.Tap("NoSuchSong/Action");
            game.Until(() => !game.Sees("No song like that"));
        }
        // The loop ended on the song collection, so this search starts there. The other songs must
        // be gone before the card is measured.
        game.Tap("SearchIconHolder");
        game.Wait(0.5);
        Headless.Type("greensleeves");
        game.Until(() => !game.Sees("Ode to Joy"));
        Assert.True(game.Find("Song 109").ScreenBox().Height > Screen.Height / 2);

        game.Tap("Wishlist");
        game.Tap("NoWishes/AddSong");
        game.UntilSeen("the song you wish for");
    }));

    [Fact]
    public void A_profile_has_the_player_the_songs_and_the_board_side_by_side() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("ProfileButton");
        game.Wait(1);
        var upright = game.Find("Edit_Button").ScreenBox();
        // The third value is the exact number of song cards expected. At 1024 by 768 it is 0, so
        // the checks over the cards pass empty and only the player's part and the board are
        // compared.
        foreach (var (width, height, mostSongs) in new[] { (1024, 768, 0), (2560, 1080, 4), (1920, 1080, 4) })
        {
            Headless.Resize(width, height);
            game.Wait(0.5);
            var cards = Scenes.FindAll<SongCollectionSongCard>().Select(card => card.Node.ScreenBox()).ToList();
            Rect edit = game.Find("Edit_Button").ScreenBox(), own = game.Find("Foot/Own").ScreenBox();
            Assert.Equal(mostSongs, cards.Count);
            Assert.All(cards, card => Assert.True(card.Width < card.Height, "The covers are cut."));
            Assert.True(edit.Right < own.Left && own.Right < Page.Area.Right);
            Assert.All(cards, card => Assert.True(edit.Right < card.Left && card.Right < own.Left && card.Bottom > 0));
        }
        // Opens and closes panels over the profile while the window is wide, before the turn back
        // is checked.
        game.Tap("Medal");
        game.Tap("Info");
        game.Wait(0.5);
        game.PressBack();
        game.Wait(0.5);
        game.PressBack();
        game.Wait(0.5);
        Headless.Resize(Screen.Width, Screen.Height);
        game.Wait(0.5);
        // Turning back must restore the very box measured at the start, and take away the cards
        // that only the wide page has.
        Assert.Equal(upright, game.Find("Edit_Button").ScreenBox());
        Assert.Empty(Scenes.FindAll<SongCollectionSongCard>());
        game.Picture("turned-profile");
    }, new() { Window = [Screen.Width, Screen.Height] }));

    [Fact]
    public void Offers_fill_the_line_of_the_store_however_few_they_are() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        Headless.Resize(1920, 1080);
        game.Tap("Store_grp");
        game.Find("3106/GEMS");
        game.Wait(1);
        var panel = Scenes.Find<StoreBannerPanel>()!;
        var offers = panel.getContentPanel();
        // Starting with at least three offers makes the loop pass through a full line, a pair and
        // a single offer.
        Assert.True(offers.ChildCount >= 3);
        // The last offer is destroyed at once, so ChildCount has dropped when the condition is
        // tested again, and Arrange spreads those left.
        for (; offers.ChildCount > 0; offers.Child(offers.ChildCount - 1).DestroyNow())
        {
            panel.Arrange();
            game.Wait(0.1);
            Assert.Equal(Page.Area.Left + Places.Margin, offers.Child(0).ScreenBox().Left, 2f);
            // A line holds up to three offers. With five the right edge is that of index 2, with
            // two of index 1, and a single offer must reach both margins itself.
            Assert.Equal(Page.Area.Right - Places.Margin, offers.Child(Math.Min(3, offers.ChildCount) - 1).ScreenBox().Right, 2f);
        }
    }));
}
