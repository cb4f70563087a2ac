/*
 * Plays through the lobby by swipes, taps and scrolls, and checks what is then heard, shown and
 * started. Many tests rest on Front, which waits until the carousel has come to rest and names its
 * song; SongOfTheRun then tells whether the same song was started. Each session runs inside
 * Isolated.Run and Journey.Play, and one test plays two sessions over the same folder to see what
 * is kept. The others look at the list and its filters, the events, the back key, missing covers
 * and the languages.
 */
using Lyr;
using Lyr.GameEvents;
using Lyr.LiveEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Songs;
using Quillon.UI.Kit;
using static Quillon.Journeys.Touring.Tour;

namespace Quillon.Journeys.Touring;

/// <summary>What a player sees, hears and does in the lobby.</summary>
public sealed class LobbyJourney
{
    /// <summary>
    /// The clip bears the id of its song as its name, by which Front knows what is heard.
    /// </summary>
    static AudioSource Speaker => HUDScreenUI.instance!.audioSource;

    static Button Play(Journey game) => game.Find("Play").Get<Button>()!;

    /// <summary>The song whose card stands in the middle, once it plays.</summary>
    static string Front(Journey game)
    {
        // Sound and choice change at different moments: while the old clip still plays for a newly
        // chosen song, the names differ and the wait goes on.
        game.Until(() => MainMenuUIScreen.instance!.cardgenerator.State == LobbyMainCardsGenereator.Readiness.Ready && Speaker is { IsPlaying: true, Clip.Name: var heard }
            && heard == MainMenuUIScreen.instance!.songDetail?.songId);
        string song = Speaker.Clip!.Name;
        float Middle(string name) => game.Find(name).ScreenBox().Center.X;
        // The song may be heard while its card is still gliding. Callers measure and press by the
        // card's place, so it has to stand within a pixel of the middle.
        game.Until(() => Math.Abs(Middle($"Card{song}") - Middle("Carousel")) < 1, seconds: 1);
        return song;
    }

    /// <summary>
    /// A negative way brings the next card, a positive one the card before.
    /// </summary>
    static void Swipe(Journey game, float way) => game.Drag("Carousel", new Vector2(way, 0));

    /// <summary>Presses what is seen of the card left or right of the front one, below the events.</summary>
    static void TapBeside(Journey game, int way)
    {
        // Front is called here for its wait as well: the sum below holds only when the front card
        // stands in the middle. With a carousel 1000 wide and a card 600 wide, the card ends 300
        // from the middle and the carousel 500, and (1000 + 600) / 4 = 400 lies halfway between.
        Rect cards = game.Find("Carousel").ScreenBox(), front = game.Find($"Card{Front(game)}").ScreenBox();
        game.Tap(cards.Center + new Vector2(way * (cards.Width + front.Width) / 4, -cards.Height / 3));
    }

    static void Scroll(Journey game, float by, int frames = 20)
    {
        // Begins at a height of 300, so a scroll by 1400 ends at 1700, still inside a window 1920
        // high.
        float x = game.Find("Songs").ScreenBox().Center.X;
        game.Drag(new Vector2(x, 300), new Vector2(x, 300 + by), frames);
    }

    [Fact]
    public void A_song_that_is_bought_over_the_lobby_is_played_and_comes_to_the_front() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        Assert.Equal("101", Front(game));
        var song = SongCards.ForSale(gems: 100);
        game.ScrollTo($"Row{song.songId}/BuyBtn");
        game.Buy($"Row{song.songId}/BuyBtn");
        // Buying leads straight into the run, with no press of Play between.
        Assert.Equal(song.songId, game.SongOfTheRun());
        // The run is left by loading the menu directly; its end and its results do not matter
        // here.
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true));
        game.ReachMenu();
        Assert.Equal(song.songId, Front(game));
    }));

    [Fact]
    public void A_song_of_the_list_is_played_though_the_one_in_front_comes_just_then() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        string played = Front(game);
        bool isAsked = false;
        // Holds the answers to .mp3 requests only. The single equals sign is meant: it notes that
        // a song was asked for, and yields true so that this answer is held.
        var gate = game.HoldAnswers(request => request.Url.Contains(".mp3") && (isAsked = true));
        Swipe(game, -200);
        // The other song has to be on its way before the row is pressed, or the two would not
        // meet.
        game.Until(() => isAsked);
        game.ScrollTo($"Row{played}/PlayBtn");
        game.Tap($"Row{played}/PlayBtn");
        game.Until(() => Constants.isGamePlayBtnClicked);
        // Let go only once the press has counted, so that the late song arrives between the press
        // and the run.
        gate.SetResult();
        Headless.Patience = 30_000;
        Assert.Equal(played, game.SongOfTheRun());
    }));

    [Fact]
    public void A_song_whose_row_is_pressed_comes_to_the_front_and_into_view() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // A song the player does not own: its row brings it to the front, but Play opens the shop
        // for it instead of a run.
        string dear = SongCards.ForSale(gems: 100).songId!;
        foreach (var (width, height) in new[] { (1080, 1920), (1920, 1080) })
        {
            Headless.Resize(width, height);
            game.Wait(0.5);
            Press(dear);
            Assert.Equal(dear, Front(game));
            game.Picture($"lobby-row-pressed-{width}");
            game.Tap("Play");
            game.Find("SongStorePopup/GEMS");
            game.PressBack();
            game.Until(() => !game.Shows("SongStorePopup/GEMS"));
            // Puts the player's own song back in front, for the second window as for the run after
            // the loop.
            Press("101");
            Assert.Equal("101", Front(game));
        }
        game.LeaveBy("Play");
        Assert.Equal("101", game.SongOfTheRun());

        void Press(string song)
        {
            game.ScrollTo($"Row{song}/Title");
            // The list has to lie still before the place of the title is taken.
            game.Wait(1);
            var name = game.Find($"Row{song}/Title").ScreenBox().Center;

            // Who only scrolls the list by it has not chosen it.
            string front = Front(game);
            game.Drag(name, name + new Vector2(0, 30));
            game.Wait(1);
            Assert.Equal(front, Front(game));
            // The place is looked up again, because the drag may have moved the row.
            game.Tap(game.Find($"Row{song}/Title").ScreenBox().Center);
            game.Wait(1);
        }
    }));

    [Fact]
    public void Every_song_is_heard_in_passing_and_one_is_liked_bought_and_played()
    {
        // Lives until both sessions are over: the second one finds there what the first has left.
        using var folder = new TempFolder();
        string path = folder.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            Assert.Equal("101", Front(game));
            game.Picture("lobby");
            game.Tap("Card101/Like");
            // Waits for the like to reach the server, not only for the heart on the card.
            game.Until(() => OnTheServer().Song("101").Liked);

            // A card at the side comes when it is pressed, and leaves the mouse over the next one.
            TapBeside(game, 1);
            string next = Front(game);
            Assert.NotEqual("101", next);
            game.Wait(1);
            // The picture is not wanted and is destroyed at once. The mouse still rests where the
            // side card was pressed, and that card has since moved to the middle, so it must not
            // count as hovered any more.
            Headless.Capture().Destroy();
            game.Wait(Time.FixedStep);
            Assert.False(game.Find($"Card{next}").InChildren<Button>()!.IsHovered);
            TapBeside(game, -1);
            Assert.Equal("101", Front(game));

            // A drag up the page changes nothing.
            game.Drag("Carousel", new Vector2(0, 60));
            game.Wait(1);
            Assert.Equal("101", Front(game));

            // The first song and eleven swipes make twelve entries. All of them have to differ, so
            // no swipe may stay where it was or come back to an earlier song.
            List<string> heard = [Front(game)];
            for (int swipes = 0; swipes < 11; swipes++)
            {
                Swipe(game, -200);
                heard.Add(Front(game));
                if (swipes == 3) game.Picture("lobby-other-song");
            }
            Assert.Equal(12, heard.Distinct().Count());

            // An upright window ends there. In a landscape one the first song stands beside the last.
            Assert.Equal(Page.IsWide, MainMenuUIScreen.instance!.cardgenerator.customScrollSnap.lobbysongcardvisiblehandlers[0].GetCardStatus());
            // One swipe beyond the last card: a wide window goes round to the first song, an
            // upright one stays.
            Swipe(game, -200);
            Assert.Equal(Page.IsWide ? heard[0] : heard[^1], Front(game));
            // Even 11 pixels turn a card. Going back leads from the first song round to the last
            // in a wide window, and from the last to the one before it in an upright one.
            Swipe(game, 11);
            Assert.Equal(Page.IsWide ? heard[^1] : heard[^2], Front(game));

            Scroll(game, 260, 30);
            game.Buy("Row102/BuyBtn");
            Assert.Equal("102", game.SongOfTheRun());
            game.PlayToTheEnd(game.StartRun());
            // Kept to be compared with what the menu shows for the song afterwards.
            int best = game.ReadResults().Score;
            game.PressBack();
            game.ReachMenu();
            Assert.Equal("102", Front(game));
            game.AssertTheMenuShows("102", best, stars: 3);
            game.Picture("lobby-played");
        }, new() { Folder = path }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            Assert.Equal("102", Front(game));
            game.GoOffline();
            game.Find("Row102/PlayBtn");
            Swipe(game, -200);
            // Front returns only when the song is playing, so this also shows that it can be heard
            // offline.
            string song = Front(game);
            Assert.NotEqual("102", song);

            // The card plays as the button does, and two presses start one run.
            game.Tap(game.Find($"Card{song}").ScreenBox().Center);
            Play(game).Press();
            Assert.Equal(song, game.SongOfTheRun());
        }, new() { Folder = path }));
    }

    [Fact]
    public void Filters_stop_under_the_top_bar_and_each_remembers_its_place() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Counts only the rows that are shown, so the number falls when a filter hides some.
        int Rows() => game.Find("Songs").AllInChildren<LobbyRow>(hiddenToo: false).Count;
        float Top(string name) => game.Find(name).ScreenBox().Top;
        int rows = Rows();

        Scroll(game, 1400);
        game.Wait(2);
        game.Picture("lobby-list");
        // Taken after the list has come to rest; both are compared exactly later on.
        float stop = Top("Filters"), place = Top("Row112");
        game.Tap("Classics");
        game.Wait(1);
        game.Picture("lobby-filter");
        // The filter has to leave at least one row and hide at least one.
        Assert.InRange(Rows(), 1, rows - 1);
        Assert.False(game.Shows("AddSong"));
        Assert.Equal(stop, Top("Filters"));
        game.Tap("Filters/All");
        game.Wait(1);
        // Back under All, the same rows are there and Row112 stands where it was before the
        // filter.
        Assert.Equal((rows, place), (Rows(), Top("Row112")));

        Utils.EventAsync(new AppEvents.LobbyHUDButtonPressedEvent());
        game.Tap("Play");
    }));

    [Fact]
    public void The_song_that_is_heard_can_be_played_from_anywhere_in_the_list() => Isolated.Run(() => Journey.Play(game =>
    {
        // Only the upright window has the MainCard, and only once the list is scrolled away from
        // its top.
        Headless.Resize(1080, 1920);
        game.SettleInMenu();
        Assert.Equal("101", Front(game));
        Assert.False(game.Shows("MainCard"));
        Headless.Scroll(game.Find("Songs").ScreenBox().Center, new Vector2(0, -9));
        game.Find("MainCard");

        // A wide window shows the front song beside the list, which keeps its place.
        game.Wait(1);
        // Takes the row nearest to the middle of the window, 960 being half of 1920, as the mark
        // for the place in the list.
        var row = game.Find("Songs").AllInChildren<LobbyRow>(hiddenToo: false)
            .MinBy(each => Math.Abs(each.Node.ScreenBox().Center.Y - 960))!;
        var (name, place) = (row.Node.Name, row.Node.ScreenBox().Top);
        Headless.Resize(1920, 1080);
        game.Wait(0.2);
        Assert.True(game.Shows("Play") && !game.Shows("MainCard"));
        Headless.Resize(1080, 1920);
        game.Wait(0.2);
        Assert.Equal(place, game.Find(name).ScreenBox().Top, 1f);

        Scroll(game, 1400);
        game.Wait(1);
        game.Picture("lobby-record");

        // A song that is not the player's can be heard, but not played.
        game.Tap("Row112/Art");
        game.Until(() => Constants.currentPreviewSong!.songId == "112" && Speaker.IsPlaying);
        game.Wait(1);
        game.Picture("lobby-record-other");
        Assert.False(game.Find("MainCard").Get<Button>()!.IsUsable);

        // Row112 made another song the current one. This sets it back to the song of the carousel,
        // so that MainCard can start a run again.
        Utils.EventAsync(new AppEvents.SetCurrentSongEvent(MainMenuUIScreen.instance!.songDetail));
        game.LeaveBy("MainCard");
        Assert.Equal("101", game.SongOfTheRun());
    }));

    [Fact]
    public void Running_events_leave_the_front_song_free_and_say_when_a_reward_waits() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Until(() => game.Shows("Events/Pill"));
        game.Wait(1);
        game.Picture("lobby-events");
        AssertFree("Card101");

        Assert.False(game.Shows("Events/Gift"));
        // Sets the rewards of all events to received directly in the state, without playing for
        // them.
        UserStates.Change<UserEventRewardsState>(state =>
        {
            foreach (var reward in state.userEventRewardsMap!.Values.SelectMany(won => won.Values).SelectMany(track => track))
                reward.rewardStatus = EventRewardStatus.RECEIVED;
        });
        // The state was changed behind the panel's back, so it is told to look again.
        EventActiveLobbyPanel.OnRefresh!();
        game.Until(() => game.Shows("Events/Gift"));

        // On a stage they lie over no cover at all.
        foreach (var (width, height) in new[] { (1920, 1080), (1024, 768) })
        {
            Headless.Resize(width, height);
            game.Wait(0.5);
            AssertFree("Carousel", "Play", "Goals", "BallSelectionButton", "Progress");
        }

        // Measures each visible button by itself, not the whole Events node, so the gaps between
        // buttons may lie over other things.
        void AssertFree(params string[] others) => Assert.All(others.Select(game.Find), other =>
            Assert.All(game.Find("Events").AllInChildren<Button>(hiddenToo: false), button =>
                Assert.False(button.Node.ScreenBox().Overlaps(other.ScreenBox()), $"{button.Node.Path} {other}")));
    }));

    [Fact]
    public void The_back_key_asks_before_it_leaves() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("OptionsButton");
        game.Wait(0.5);
        game.PressBack();
        game.Until(() => Scenes.Find<OptionsPanelUIScreen>() is null);
        // Gives the question time to appear, in case the press that closed the options had counted
        // twice.
        game.Wait(0.5);
        Assert.False(game.Sees("Leaving already?"));

        game.PressBack();
        game.UntilSeen("Leaving already?");
        game.Tap("NOButton");
        game.Until(() => !game.Sees("Leaving already?"));
        game.LeaveBy("Play");
    }));

    [Fact]
    public void Songs_whose_covers_do_not_come_can_be_played_all_the_same() => Isolated.Run(() => Journey.Play(game =>
    {
        // Stands between the game and the net: requests for .jpg fail, all others are sent on. It
        // is set before the menu is reached, so that the covers asked for there fail too.
        game.OnTheLine = (request, send) =>
            request.Url.EndsWith(".jpg") ? throw new HttpRequestException("No pictures today.") : send();
        game.SettleInMenu();
        game.Picture("menu-without-covers");
        game.LeaveBy("Play");
        game.Quit(game.StartRun());
        game.ReadResults();
        game.Picture("results-without-cover");
    }));

    [Fact]
    public void Lobby_and_results_fit_in_all_eight_languages() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        game.LeaveBy("Play");
        game.PlayToTheEnd(game.StartRun());
        game.ReadResults();
        foreach (string language in Enum.GetNames<Languages>())
        {
            LocalizationManager.Instance.SelectLanguage(language, true);
            AssertAllFits("Results", language);
        }

        game.LeaveBy("nextBtn");
        game.ReachMenu();
        HashSet<string> titles = [];
        foreach (var language in Enum.GetValues<Languages>())
        {
            LocalizationManager.Instance.SelectLanguage($"{language}", true);
            AssertAllFits("Lobby", $"{language}");
            // Two texts are joined, so that languages which share one of the words still differ.
            // Eight different results show that no language falls back on the texts of another.
            titles.Add(game.TextOf("Play") + game.TextOf("Card101/Detail"));
        }
        Assert.Equal(8, titles.Count);

        void AssertAllFits(string screen, string language)
        {
            // The labels need a moment to take on the new language before they are measured.
            game.Wait(0.4);
            if (language is "Tamil" or "Malayalam") game.Picture($"{screen}-{language}".ToLowerInvariant());
            Assert.All(game.Find(screen).AllInChildren<Label>(hiddenToo: false),
                label => Assert.True(label.Fits, $"{label}: {label.Text}"));
        }
    }));
}
