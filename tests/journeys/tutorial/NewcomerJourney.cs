/*
 * Leads new players through their first slides, songs, runs, tours and tips, with each game
 * started inside Isolated.Run and Journey.Play. A test that shares one folder between several
 * starts checks what is remembered from one to the next. The whole way to the lobby is left to
 * Newcomer, while the other tests press named buttons and wait for words or states. Tests of tours
 * and tips first switch UIScreenTutorial.AreWanted on and make a tip due, then mostly load the
 * main menu again, because that is when the lobby looks for a tip to give.
 */
using Lyr;
using Lyr.UI;
using Quillon.AppEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Songs;
using Quillon.Journeys.Touring;
using Quillon.UI.Kit;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

/// <summary>The first minutes of people who have never seen the game.</summary>
public class NewcomerJourney
{
    [Theory]
    [InlineData(Habit.DoesAsTold)]
    [InlineData(Habit.PressesAtOnce)]
    [InlineData(Habit.Skips)]
    [InlineData(Habit.PressesElsewhere)]
    [InlineData(Habit.LosesTheLine)]
    [InlineData(Habit.Swipes)]
    [InlineData(Habit.Falls)]
    [InlineData(Habit.UsesKeys)]
    public void Everybody_finds_the_lobby_and_learns_it_once(Habit habit) => Isolated.Run(() => Journey.Play(game =>
    {
        if (habit == Habit.LosesTheLine) game.AllowErrors("");
        var newcomer = new Newcomer(game, habit);
        double seconds = newcomer.ReachLobby();
        // Only the one who does as told is timed, at two to five minutes, as the other habits
        // hurry, dawdle or fall on purpose.
        if (habit == Habit.DoesAsTold) Assert.InRange(seconds, 120, 300);

        newcomer.TakeTour(habit == Habit.DoesAsTold ? "newcomer-tour" : "");
        game.Wait(1);
        // The tour's own last press may have been the one on Play, so the button is pressed only
        // if the lobby is still there and has not asked its question yet.
        if (Newcomer.IsInLobby && !game.Shows("PlayAnyway")) game.Tap("Lobby/Play");
        game.Until(() => Scenes.ActiveName != nameof(SceneType.MainMenu) || game.Shows("PlayAnyway"), what: "the way to the run");
        if (game.Shows("PlayAnyway")) game.LeaveBy("PlayAnyway");
        game.ReachScene(SceneType.Game);
        Assert.False(TutorialManager.IsRunning);
        // The other habits are done once the run is reached without a tour.
        if (habit != Habit.DoesAsTold) return;

        // What the coins are for is told as soon as a run has brought nothing that is more of a joy.
        var player = game.StartRun();
        game.PlayUntil(player, () => Clock.timer > 30);
        game.Quit(player);
        game.ReadResults();
        game.Picture("newcomer-results");
        // Results of this first run after the tour offer one way on, so the player is bound to
        // pass the lobby, where the coins are explained.
        Assert.False(game.Shows("Retrybutton") || game.Shows("NextSongBtn") || game.Shows("MoreSongsBtn"));
        game.LeaveBy("nextBtn");
        game.ReachMenu();
        game.Find("TutorialCoins");
        game.Wait(1);
        game.Picture("newcomer-coins");
    }, new() { IsNewcomer = true }));

    [Fact]
    public void Some_find_the_first_songs_in_a_list() => Isolated.Run(() => Journey.Play(game =>
    {
        game.Find("NextBtn");
        // The variant is set once the service has initialised and before the back key leaves the
        // slides, so that it is in place when the songs are shown.
        game.Until(() => ABTestingService.Instance.abTestingInitialize);
        ABTestingService.Instance.SetABConfig(new() { ["TS"] = new("TS", "1") });
        game.PressBack();
        game.UntilSeen("Pick a song");
        game.Wait(2);
        game.Picture("newcomer-list");
        game.Tap("SongList/PlayBtn");
        game.Until(() => Scenes.Find<Starter>() is { CanStart: true });

        // The start tiles sink under the hands that show how to press them.
        var tile = Scenes.Find(Starter.LeftName)!;
        // Both waits are needed: a tile at rest is at 0 as well, so only going below and coming
        // back shows that it moved.
        game.Until(() => tile.LocalPosition.Y < 0, 3);
        game.Picture("newcomer-start-hint");
        game.Until(() => tile.LocalPosition.Y == 0, 3);
    }, new() { IsNewcomer = true }));

    [Fact]
    public void Some_are_welcomed_by_headlines_alone() => Isolated.Run(() => Journey.Play(game =>
    {
        game.Until(() => ABTestingService.Instance.abTestingInitialize);
        ABTestingService.Instance.SetABConfig(new() { ["LS"] = new("LS", "2") });
        // The headline is waited for first, since the longer text would also be missing while
        // nothing is shown yet.
        game.UntilSeen("Hop to the beat");
        game.Step(2);
        Assert.False(game.Sees("Guide the ball from tile to tile. The music leads the way."));
        game.Wait(1);
        game.Picture("newcomer-headlines");
    }, new() { IsNewcomer = true }));

    [Fact]
    public void A_press_on_the_next_song_brings_it_to_the_front() => Isolated.Run(() => Journey.Play(game =>
    {
        game.Find("NextBtn");
        game.PressBack();
        game.UntilSeen("Pick a song");
        Assert.True(game.Find("Play").Get<Button>()!.Interactable);
        game.Wait(2);
        var cards = Scenes.Find<CustomScrollSnap>()!;
        // The right edge leads one card on and the left edge one back. The last press starts from
        // the first card again, at index 0, and has to arrive at Count - 1.
        int first = cards.index;
        game.Tap(new Vector2(1040, 900));
        game.Until(() => cards.index == first + 1);
        game.Wait(1);
        game.Picture("newcomer-next-song");
        game.Tap(new Vector2(40, 900));
        game.Until(() => cards.index == first);

        // They go round.
        game.Wait(1);
        game.Tap(new Vector2(40, 900));
        game.Until(() => cards.index == cards.lobbysongcardvisiblehandlers.Count - 1);
    }, new() { IsNewcomer = true }));

    [Fact]
    public void The_first_countdown_runs_by_itself_and_then_waits_for_the_player() => Isolated.Run(() => Journey.Play(game =>
    {
        game.AskForTrack(OwnTracks.Document((4, 0, 1, 0), (6, 0, 0, 1), (12, 0, 1, 0)));
        // Has to be set before the start tiles are reached, so that the run is treated as a first
        // one.
        Constants.IsTutorialCompleted = false;
        game.ReachStartTiles();
        int counted = 0;
        Utils.EM.AddListener<CountedEvent>(_ => counted++);
        foreach (string tile in (string[])[Starter.LeftName, Starter.RightName]) game.Tap(OnScreen(Scenes.Find(tile)!));
        game.Until(() => Run.gameMode == GameModes.Playing, 6);
        // Nobody touches the screen in these two seconds, so a clock that still waits afterwards
        // shows that the run does not start without the player.
        game.Wait(2);
        Assert.Equal((3, MusicState.PAUSE_ALLOW_INPUT), (counted, Clock.CurrentState));
        Assert.True(game.Sees("Press and hold anywhere") && !game.Shows("PauseButton"));
        game.Picture("newcomer-counted-in");

        var sky = new Vector2(540, 1450);
        Headless.Press(sky);
        // A tenth of a second allows for hardly more than the press itself. The pause button comes
        // only now, when there is something to pause, and letting go does not take it away.
        game.Until(() => Clock.CurrentState == MusicState.PLAY, 0.1);
        Headless.Release(sky);
        game.Until(() => game.Shows("PauseButton"), 0.1);
    }));

    [Fact]
    public void Who_holds_on_through_a_fall_has_to_move_only_if_the_ball_comes_back_beside_its_lane() =>
        Isolated.Run(() => Journey.Play(game =>
        {
            game.AskForTrack(OwnTracks.Document((4, 0, 1, 0), (6, 0, 0, 1), (12, 0, 1, 0)));
            Constants.IsTutorialCompleted = false;
            game.StartRun();
            var place = new Vector2(900, 1450);
            // Holding the pointer far to the right keeps the ball off its lanes, so falls come
            // without further help.
            Headless.Move(place);
            Fall();
            game.Until(() =>
            {
                // Checked at each look while waiting, because a hint that came and went would not
                // be noticed afterwards.
                Assert.False(game.Shows("TouchHint"));
                return Clock.CurrentState == MusicState.PLAY;
            }, 1.1);
            Assert.True(game.Sees("Land in this lane"));
            game.Picture("newcomer-goes-on");

            Fall();
            game.Until(() => game.Shows("TouchHint"));
            // A move of 10 to 890 is too small to count as steering. The next is reckoned from 900
            // again and goes to 990, which is enough to start the music at once.
            Headless.Move(place with { X = place.X - 10 });
            game.Wait(2);
            Assert.Equal(MusicState.PAUSE_ALLOW_INPUT, Clock.CurrentState);
            Assert.True(game.Sees("Land in this lane") && game.Sees("Drag left and right to steer"));
            game.Picture("newcomer-has-to-steer");
            Headless.Move(place with { X = place.X + 90 });
            game.Until(() => Clock.CurrentState == MusicState.PLAY, 0.1);

            // Whoever presses again has said that he wants to go on.
            Fall();
            Headless.Release(place);
            // The game needs to see the pointer lifted, or the press that follows would look like
            // the same hold.
            game.Step(2);
            Headless.Press(place);
            game.Until(() => Clock.CurrentState == MusicState.PLAY, 1.1);

            void Fall()
            {
                game.Until(() => Ball.isHopFailed, 10);
                // The music may still be playing when the hop fails. Without waiting for the
                // rewind, a wait for PLAY after this could be met by the time before the fall.
                game.Until(() => Clock.CurrentState == MusicState.REWIND, 2);
            }
        }));

    /// <summary>
    /// Six starts share one folder, and each game ends where its steps end. The first leaves after
    /// one slide and the second after the rest of them. The third stops at the start tiles with
    /// nothing played, so the fourth has to pick its song again and plays it through. The fifth
    /// meets the lobby's tour and the sixth the tip about coins. Their order cannot be changed, as
    /// each counts on what the one before has stored.
    /// </summary>
    [Fact]
    public void Who_quits_after_each_step_goes_on_where_it_was()
    {
        using var folder = new TempFolder();
        string root = folder.Path;
        Isolated.Run(() => Journey.Play(game => game.Tap("NextBtn"), new() { Folder = root, IsNewcomer = true }));
        Isolated.Run(() => Journey.Play(game =>
        {
            game.UntilSeen("Hop to the beat");
            for (int slide = 0; slide < 3; slide++)
            {
                game.Tap("NextBtn");
                game.Wait(0.3);
            }
            game.ReachScene(SceneType.MainMenu);
        }, new() { Folder = root, IsNewcomer = true }));
        Isolated.Run(() => Journey.Play(game =>
        {
            game.UntilSeen("Pick a song");
            game.Tap("Play");
            game.Until(() => Scenes.Find<Starter>() is { CanStart: true });
        }, new() { Folder = root, IsNewcomer = true }));
        Isolated.Run(() => Journey.Play(game =>
        {
            game.UntilSeen("Pick a song");
            game.Tap("Play");
            game.PlayToTheEnd(game.StartRun());
            game.Find("nextTutBtn");
            Assert.True(game.Sees("First song done!"));
            game.Picture("first-song-done");
        }, new() { Folder = root, IsNewcomer = true }));
        Isolated.Run(() => Journey.Play(game =>
        {
            game.ReachMenu();
            game.UntilSeen("Which one is next?");

            // The first run has left a score, and could not win a star.
            Assert.Equal("Stars count from now on", game.TextOf("StarsToCome"));
            game.Wait(1);
            game.Picture("lobby-stars-to-come");

            // "Press Play" is to stay true, so the song in front stays there until the tour has ended.
            string? Front() => MainMenuUIScreen.instance!.cardgenerator.Song!.songId;
            string? song = Front();
            Move();
            Assert.Equal((song, "Play"), (Front(), game.TextOf("Lobby/Play")));
            // The same drag is made once more without the tour. That it now changes the song shows
            // that the tour was what held it before.
            TutorialManager.Instance.ForceEndTutorial();
            Move();
            Assert.NotEqual(song, Front());

            void Move()
            {
                game.Drag("Carousel", new Vector2(-200, 0));
                game.Wait(0.5);
            }
        }, new() { Folder = root, IsNewcomer = true }));
        Isolated.Run(() => Journey.Play(game =>
        {
            game.ReachMenu();
            // The tip about coins has its turn here because the tour was ended in the start
            // before.
            game.Tap("CloseTutCoins");
            game.Tap("Lobby/Play");
            game.ReachScene(SceneType.Game);
        }, new() { Folder = root, IsNewcomer = true }));
    }

    [Fact]
    public void Another_device_of_the_same_account_knows_what_was_done()
    {
        using var folder = new TempFolder();
        string root = folder.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            game.Find("NextBtn");
            game.PressBack();
            game.Until(() => Scenes.Find<TutorialUI>() != null);
            game.Tap("Skip");
            game.Until(() => Newcomer.IsInLobby);
            game.SignInWithGoogle("Asha");
            // The login has to be saved before the game closes, or the account would not have what
            // was done here.
            game.Until(() => NameEntryUI.SavedLogin == LoginType.Google);
            game.UntilSeen("Which one is next?");
        }, new() { Folder = root, IsNewcomer = true }));

        // Only the game's own data goes. The server's lies beside it in the same root and stays,
        // so the next start is a new device that meets an account with a past.
        Directory.Delete(Path.Combine(root, "player"), recursive: true);
        Isolated.Run(() => Journey.Play(game =>
        {
            game.Find("NextBtn");
            game.PressBack();
            game.Until(() => Scenes.Find<TutorialUI>() != null);
            game.UntilSeen("Pick a song");
            game.Wait(1);
            // The guest's id is noted before signing in, because its change is the sign that the
            // account has taken over.
            string guest = AppNetController.Getuserid;
            game.SignInWithGoogle("Asha", isThere: true);
            game.Tap("YESButton");
            game.Until(() => AppNetController.Getuserid != guest);
            game.Reload();
            // The first device had come to "Which one is next?", so the account is now due for the
            // tip after it, not for the same one again.
            game.UntilSeen("Your next level");
            Assert.True(Newcomer.IsInLobby);
        }, new() { Folder = root, IsNewcomer = true }));
    }

    [Fact]
    public void Each_tour_runs_to_its_end_over_the_real_screen() => Isolated.Run(() => Journey.Play(game =>
    {
        // A song played to its end gives the lobby a past to talk about in the tours below.
        game.AskForSong("101");
        game.PlayToTheEnd(game.StartRun());
        game.Find("Results/Buttons");
        game.PressBack();
        game.ReachMenu();
        (UIScreenTutorial.AreWanted, Constants.CanShowCoinTip) = (true, 2);

        // There is no medal yet to explain, and another tip has the turn.
        Constants.SetToolTipEnable((int)Constants.ToolTip.masterymedal);
        // Loading the menu again makes the lobby look for a tour that is due.
        Utils.EventAsync(new Lyr.GameEvents.LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: false));
        game.Until(() => TutorialManager.IsRunning, 20);
        new Newcomer(game, Habit.DoesAsTold).TakeTour();
        Assert.StartsWith("GameContent/TutorialDetails/", TutorialManager.Instance.ActiveTutorialID);
        // The medal's tip was due but could not be given, so it must stay open for later and not
        // count as seen.
        Assert.False(Constants.IsToolTipFinish((int)Constants.ToolTip.masterymedal));
        // The total is changed on the server, so the game has to be loaded again to learn of it.
        // Tours are unwanted meanwhile, or one could start before its turn in the list below.
        SongCards.EditOnTheServer(player => player.Song("101").Total = 1_000_000);
        UIScreenTutorial.AreWanted = false;
        game.Reload();
        UIScreenTutorial.AreWanted = true;
        Constants.slotCount_DisplayUnlockLevel = 0;
        (Constants.ToolTip Tip, string Target)[] tours =
        [
            (Constants.ToolTip.secondtimelobby, "Level"), (Constants.ToolTip.songslothelper, "SlotCountCard"),
            (Constants.ToolTip.thirdtimelobby, "Goals"), (Constants.ToolTip.masterymedal, "Carousel/Medal"),
        ];
        foreach (var (tip, target) in tours)
        {
            // The one on slots falls due by itself, as soon as they are shown.
            if (tip == Constants.ToolTip.songslothelper) Constants.ToolTipData = "2022222222";
            else Constants.SetToolTipEnable((int)tip);
            Utils.EventAsync(new Lyr.GameEvents.LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: false));
            game.Until(() => TutorialManager.IsRunning, 20, $"the tour {tip}");
            // What the tour speaks of must be on screen while it runs. After it the tip must count
            // as finished, or it would come again.
            Assert.True(game.Shows(target));
            new Newcomer(game, Habit.DoesAsTold).TakeTour($"tour-{tip}");
            Assert.True(Constants.IsToolTipFinish((int)tip));
        }

        // Of these the screen may not be there yet: then nobody notices them.
        Constants.ToolTip[] ofTheSongs = [Constants.ToolTip.firsttimesongcollection, Constants.ToolTip.allsongs_collection];
        foreach (var tip in ofTheSongs)
        {
            Constants.SetToolTipEnable((int)tip);
            // These are started by a direct call with no such screen open. Each has to begin and
            // then end without a press, and is marked as finished here so that it does not stand
            // in the way of the next.
            Constants.FetchTutorialsAndEvents(Constants.MySongs);
            Assert.True(TutorialManager.IsRunning);
            game.Until(() => !TutorialManager.IsRunning, 20);
            Constants.SetToolTipFinish((int)tip, updateOnServer: false);
        }
    }));

    [Fact]
    public void What_a_tour_points_at_leads_where_it_always_does() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        Prefs.SetInt($"{TutorialMode.ClaimReward}", 2);
        UIScreenTutorial.AreWanted = true;
        Constants.SetToolTipEnable((int)Constants.ToolTip.secondtimelobby);
        Utils.EventAsync(new Lyr.GameEvents.LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: false));
        game.UntilSeen("Your next level");
        game.Wait(1);
        game.Picture("tour-press");
        // The press goes to the button that the tour lights up. It has to open the journey's
        // screen and end the tour by the same press.
        game.Tap("Level");
        game.Wait(0.5);
        Assert.Equal(((int)MainMenuScreenType.JourneyScreen, false),
            (MenuScreenUIController.instance!.GetActiveScreenId(), TutorialManager.IsRunning));
        game.Picture("tour-pressed");
    }));

    [Fact]
    public void The_lobby_gives_one_tip_a_visit_and_each_once() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        UIScreenTutorial.AreWanted = true;
        TutorialMode[] tips = [TutorialMode.HighlightPlay, TutorialMode.ToolTip, TutorialMode.ClaimReward];
        // All three are made due together, so the loop can see that a visit gives only one and
        // that they come in this order.
        foreach (var tip in tips) TutorialChecker.MakeDue(tip);
        foreach (var tip in tips)
        {
            Utils.EventAsync(new Lyr.GameEvents.LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: false));
            game.Until(() => TutorialManager.IsRunning, 30, $"the tip {tip}");
            game.Wait(1);
            game.Picture($"tip-{tip}");
            Assert.EndsWith($"{tip}", TutorialManager.Instance.ActiveTutorialID);
            // This one stands last because its press leaves the lobby, after which the test is
            // over.
            if (tip == TutorialMode.ClaimReward)
            {
                // What is lit leads where it always does.
                game.Tap("FreeGiftButton");
                game.Until(() => MenuScreenUIController.instance!.GetActiveScreenId() == (int)MainMenuScreenType.FreeGifts, 2);
                Assert.False(TutorialManager.IsRunning);
                return;
            }
            game.Tap(new Vector2(540, 1700));
            game.Until(() => !TutorialManager.IsRunning);
            // Asks for a check again within the same visit. The other tips are still due, yet
            // three seconds must pass without one.
            Utils.EventAsync(new CheckTutorialEvent());
            game.Wait(3);
            Assert.False(TutorialManager.IsRunning);
        }
    }));

    [Fact]
    public void The_tips_of_a_screen_come_one_after_the_other_and_only_once() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        game.Wait(1);
        UIScreenTutorial.AreWanted = true;
        // Plain buttons stand in for what a screen would explain. They are made once, while
        // Explain can be called several times.
        foreach (var (name, y) in (List<(string, float)>)[("First", 500), ("Second", -200), ("Third", -500)])
            MainMenuUIScreen.instance!.Node.SecondaryButton(name, name).Place(Anchor.Centre, 0, y, 400, 130);
        int taps = 0;
        // Holds the answer that the second tip waits for: true shows it, false passes it over.
        Action<bool>? goOn = null;
        Explain();
        game.Find("TutorialPanel");
        game.Wait(0.5);
        game.Picture("tips-1");
        game.Tap(new Vector2(540, 300));
        // A tap beside the button leaves the words up. Only the press on First closes them, and it
        // still does what the button is there for, so taps becomes 1.
        Assert.True(game.Sees("Press one to see it up close."));
        game.Tap("First");
        Assert.Equal(1, taps);

        // The screen has no use for the second, whose button is there for nothing else, until the next time.
        game.Wait(1);
        Assert.False(game.Shows("TutorialPanel"));
        Assert.True(game.Shows("Second"));
        // Passing the second over hides its button too, but does not count as having seen it.
        goOn!(false);
        game.Wait(1);
        Assert.False(game.Shows("Second") || game.Shows("TutorialPanel"));
        // The button is brought back by hand, as it was hidden above. First is not explained again
        // this time, and the second comes up as soon as it is answered with true.
        MainMenuUIScreen.instance!.Node.Find("Second")!.Active = true;
        Explain();
        game.Wait(1);
        goOn!(true);
        game.UntilSeen("Your next level");
        game.Wait(0.5);
        game.Picture("tips-2");
        game.Tap("OK_Tutorial");
        game.Until(() => !game.Shows("TutorialPanel"));
        Assert.False(game.Shows("Second"));
        // The third is still to come, but it waits for the next launch, which the call of Explain
        // below stands for.
        game.Wait(1);
        Assert.False(game.Shows("TutorialPanel"));

        Explain();
        game.Wait(1);
        game.Tap("DisableTutorial");
        game.Until(() => !game.Shows("TutorialPanel"));
        // All three have now been seen or put away, so another launch has nothing left to say.
        Explain();
        game.Wait(1);
        Assert.False(game.Shows("TutorialPanel"));

        void Explain()
        {
            var lobby = MainMenuUIScreen.instance!.Node;
            // The old one is removed first, so that a new launch begins with only what was stored
            // about the tips and not with what the last one held in memory.
            lobby.Get<UIScreenTutorial>()?.Remove();
            lobby.Add(new UIScreenTutorial
            {
                tutorialButtonsInfo =
                [
                    new("", lobby.Find("First")!, "ID_PRODUCTTYPE_BALL", "ID_TOUR_BALLS_TEXT") { m_OnClick = () => taps++ },
                    new("", lobby.Find("Second")!, "ID_TOUR_LEVEL", "ID_TOUR_LEVEL_TEXT", UIScreenTutorial.TapType.OnlyOKButton)
                    {
                        hasToBeDisabledOnTutorialCompleted = true,
                        m_NotifyOnTutorialReady = resume => goOn = resume,
                    },
                    new("", lobby.Find("Third")!, "ID_TOUR_PLAY", "ID_TOUR_PLAY_TEXT",
                        showType: UIScreenTutorial.ShowType.OnNextSceneLaunch),
                ],
            });
        }
    }));

    [Fact]
    public void A_screen_says_in_a_sentence_what_it_is_when_it_is_first_seen() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        game.Wait(1);
        UIScreenTutorial.AreWanted = true;
        Constants.ToolTipData = "2002000000";
        HUDScreenUI.instance!.isDailyRewardCollected = true;

        // The ball of the journey rolls to its new place first, and the words wait for it.
        UserStates.Change<UserProfileState>(state => state.Stars = 3);
        (MainMenuScreenType, string)[] screens = [(MainMenuScreenType.JourneyScreen, "Ball"), (MainMenuScreenType.BallSelection, "Balls")];
        foreach (var (screen, part) in screens)
        {
            MainMenuUIScreen.instance!.GoToScreen(screen);
            game.Find("TutorialPanel");
            // Measured as soon as the words appear and again a second later. Equal boxes show that
            // the ball had stopped rolling before it was explained.
            var place = game.Find(part).ScreenBox();
            game.Wait(1);
            Assert.Equal(place, game.Find(part).ScreenBox());
            game.Picture($"tips-{screen}");
            Assert.False(game.Find("TutorialPanel/Message").ScreenBox().Overlaps(place));

            // What is explained can be pressed at once. The back key closes the words alone, also where that lies below them.
            var balls = game.Find(part).AllInChildren<BallOptionButton>();
            if (balls.Count > 1) game.Tap(balls[1].Node);
            else game.PressBack();
            game.Until(() => !game.Shows("TutorialPanel"));
            game.Wait(0.5);
            Assert.Equal((int)screen, HUDScreenUI.instance.CurrentScreen());
            Assert.False(game.Sees("Classic"));
            game.PressBack();
            game.Until(() => Newcomer.IsInLobby);

            // One tip a visit: the other screen keeps its own for the next.
            foreach (var (any, _) in screens)
            {
                MainMenuUIScreen.instance!.GoToScreen(any);
                game.Wait(2);
                Assert.False(game.Shows("TutorialPanel"));
                game.PressBack();
                game.Until(() => Newcomer.IsInLobby);
            }
            var lobby = MainMenuUIScreen.instance;
            Utils.EventAsync(new Lyr.GameEvents.LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: false));
            // The old lobby would meet IsInLobby at once, so a different instance is waited for
            // before the next visit begins.
            game.Until(() => MainMenuUIScreen.instance != lobby && Newcomer.IsInLobby);
            game.Wait(1);
        }
        // On this new visit a tip would be allowed, so silence here means that the journey's
        // screen is remembered as explained.
        MainMenuUIScreen.instance!.GoToScreen(MainMenuScreenType.JourneyScreen);
        game.Wait(2);
        Assert.False(game.Shows("TutorialPanel"));
    }));
}
