/*
 * Plays the lobby's cases from the player's side, against a game and a server that run inside the
 * test. Each test earns coins until cells of RewardManager change state, taps its way through the
 * popups, and then compares gems with what the rules say should have been taken and given. The
 * client's gem count and the server's balance are separate readings, and the tests that disturb
 * the connection rely on the server's. Reloading the main menu replaces RewardManager.instance, so
 * tests that do it wait for a different instance with filled cells before going on. Tests that
 * pass PatientCases.Set meet full cases in the state UNLOCKED, while those without it wait for
 * CLAIM.
 */
using Lyr.Net.Transactions;
using Quillon.Journeys.Advertising;
using Quillon.Journeys.Net;
using Quillon.Journeys.Songs;
using Quillon.Journeys.Touring;
using Quillon.Server;
using Quillon.Server.Tests;

namespace Quillon.Journeys.Rewards;

/// <summary>The lobby's cases, from the first coin to what is inside.</summary>
public sealed class CasesJourney
{
    /// <summary>
    /// Indexed from zero while the ids of cases begin at one: Rules[0] describes the case with id
    /// 1, and Rules[1] the one with id 2.
    /// </summary>
    static readonly CaseRule[] Rules = PatientCases.Rules;

    /// <summary>
    /// Reads the client's state anew at each use, so a test must copy it into a local before the
    /// step whose effect it measures.
    /// </summary>
    static int Gems => UserStates.Read<UserProfileState>().Diamonds;

    [Fact]
    public void Cases_fill_with_coins_and_open_for_what_they_cost() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("Case1");
        game.Until(() => game.Sees("Play songs"), 1);
        // Earns 40 coins more than the first case takes, to show that the surplus is not lost: the
        // next case must then read 40 out of its own total.
        game.WinCoins(Rules[0].Coins + 40);
        game.Until(() => Cells[0].currentrewardstate == RewardStatus.UNLOCKED && game.Sees($"40/{Rules[1].Coins}"));
        game.Wait(1);
        game.Picture("cases");
        HUDScreenUI.instance!.ShowCoinTip(true);
        Assert.True(game.Sees("have filled this box"));
        game.Wait(0.5);
        game.Picture("cases-tip");
        game.PressBack();

        // The player is asked before the song, wherever he picks it.
        game.Tap("SongColl_grp");
        game.Tap($"Song {SongCards.Owned.songId}");
        game.Find("NocoinsPopup");
        game.Wait(0.5);
        game.Picture("case-waiting");
        // Taken before the first case is opened and kept as the base of both gem sums further
        // down.
        int gems = Gems;
        game.Tap("OpenCase");
        game.UntilSeen("This box is free");
        Assert.False(game.Shows("CasePopup/WatchAd"));
        game.Wait(0.5);
        game.Picture("case-free");
        game.Tap("CasePopup/Diamonds");
        game.Wait(3);
        game.Picture("case-inside");
        game.PressBack();
        // The first case was free, so the gems rise by its contents with no price taken off.
        game.Until(() => Gems == gems + Rules[0].Diamonds);
        game.Tap("Home_grp");
        // Id 1 is gone once it has been opened, the two others have moved up, and a new case with
        // id 4 stands last.
        game.Until(() => IdsInOrder().SequenceEqual([2, 3, 4]));

        // The surplus of 40 already lies in this case, so this is exactly what it still lacks.
        game.WinCoins(Rules[1].Coins - 40);
        game.Until(() => Cells[0].currentrewardstate == RewardStatus.UNLOCKED);

        // What the tip lights up can be pressed.
        HUDScreenUI.instance!.ShowCoinTip(true);
        game.Wait(0.3);
        game.Tap("Case2");
        game.Wait(0.5);
        Assert.False(game.Shows("TutorialCoins"));
        game.Picture("case-popup");
        game.Tap("SeeBoxes");
        game.Tap("Box1");
        game.Wait(1);
        game.Picture("box-songs");
        game.PressBack();
        game.Until(() => !game.Shows("BoxSongs"));
        game.Picture("boxes");
        game.PressBack();
        Assert.True(OffersAVideo());
        // Uses up the day's videos by talking to the server directly: ask how many are left,
        // report one as watched, and ask again. The loop ends only because each report lowers the
        // count that the next question returns.
        while (Ad<UserWatchAdResponse>(GamePacketType.ValidateWatchAd).remaingAdCount > 0)
            Ad<IBaseResponseDefination>(GamePacketType.WatchedAd);
        Assert.False(OffersAVideo(), "There is none left today.");
        game.Tap("Case2");
        game.Tap("CasePopup/Diamonds");
        game.Wait(3);
        game.PressBack();
        // Still counted from before the first case: its contents, less the price of the second,
        // plus the contents of the second. A payment or a gift booked twice would keep this from
        // being reached.
        game.Until(() => Gems == gems + Rules[0].Diamonds - Rules[1].Price + Rules[1].Diamonds);
        game.Wait(1);
        game.Picture("cases-after");

        // A new one comes last, and they stand as before when the player comes back.
        Assert.Equal([3, 4, 5], IdsInOrder());
        // Kept to tell the old lobby from the new one. The wait also asks for a held case, because
        // a new instance may exist before its cells are filled, and IdsInOrder would fail on an
        // empty cell.
        var lobby = RewardManager.instance;
        Utils.EventAsync(new Lyr.GameEvents.LoadSceneEvent(nameof(Lyr.SceneType.MainMenu), isLoadingSceneRequired: false));
        game.Until(() => RewardManager.instance != lobby && Cells[0].Held is not null);
        Assert.Equal([3, 4, 5], IdsInOrder());

        // Opens the popup, looks for the video button and closes the popup again, so it begins and
        // ends in the lobby and can be called before and after the videos are used up.
        bool OffersAVideo()
        {
            game.Tap("Case2");
            game.Find("CasePopup/Diamonds");
            // A button that is merely late would be taken for one that is not offered, so the
            // popup gets a second before the look.
            game.Wait(1);
            bool offers = game.Shows("CasePopup/WatchAd");
            game.PressBack();
            game.Until(() => !game.Shows("CasePopup"));
            return offers;
        }

        // Sends the numeric step as an ad request and returns the server's typed answer. The same
        // request type serves both the question and the report.
        T Ad<T>(GamePacketType step) where T : class, IBaseResponseDefination =>
            game.AskLive<T>(new UserWatchAdRequest((int)step, 0, "", ""));

        // Sorts by the left edge on the screen and not by place in the array, so it proves what
        // the player sees. Every cell must hold a case, or reading its id throws.
        static IEnumerable<int> IdsInOrder() =>
            Cells.OrderBy(cell => cell.Node.ScreenBox().Min.X).Select(cell => cell.Held!.rewardId);
    }, new() { Server = PatientCases.Set }));

    /// <summary>
    /// The coins are given while the results page is open, so the lobby comes back with an amount
    /// it has yet to count up. Play is then pressed in the middle of that counting, and the next
    /// run must still start.
    /// </summary>
    [Fact]
    public void Play_pressed_as_the_coins_of_a_run_fill_a_case_starts_the_next_run() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.LeaveBy("Play");
        game.PlayToTheEnd(game.StartRun());
        game.ReadResults();
        // Completed songs are reported to the server until its balance would fill the first case.
        // How many are needed depends on what the run itself has earned.
        while (game.BalanceOnTheServer(Goods.Coins) < Rules[0].Coins)
            game.AskLive<UpdateScoreResponse>(new UpdateScoreRequest { songId = "101", isCompleted = true, starsEarned = 1 });
        game.LeaveBy("nextBtn");
        game.ReachScene(Lyr.SceneType.MainMenu);

        // In a quarter of a second it is full.
        game.Until(() =>
        {
            // These panels can come up over the lobby at any poll, and would otherwise take the
            // press on Play.
            if (game.Shows("MedalAlert") || game.Shows("LevelUpPanel")) game.PressBack();
            // Matches only a text with a single slash: "80/100" gives 80 > 70 and ends the wait,
            // while "60/100" goes on. A text such as "Open" does not match, so the moment must be
            // caught before the case has finished filling.
            return game.TextOf("Case1").Split('/') is [var coins, var all] && int.Parse(coins) > 0.7 * int.Parse(all);
        });
        game.Tap("Play");
        game.ReachStartTiles();
    }));

    [Fact]
    public void A_song_that_is_held_back_by_a_case_is_played_though_its_page_is_filled_anew() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.WinCoins(Rules[0].Coins);
        game.Until(() => RewardManager.instance!.GetUnlockedItem);
        // From here the answers to Store requests are kept back, so the song page is still waiting
        // for one when the song is tapped.
        var offers = game.HoldAnswers(request => request.Is(GamePacketType.Store));
        game.Tap("SongColl_grp");
        string song = SongCards.Owned.songId!;
        game.Tap($"Song {song}");
        game.Find("NocoinsPopup");
        // Lets the answers through while the popup is open. The page behind is filled again, and
        // PlayAnyway must still start the song that was tapped before.
        offers.SetResult();
        game.Wait(1);
        game.UntilIdle();
        game.Tap("PlayAnyway");
        Assert.Equal(song, game.SongOfTheRun());
    }, new() { Server = PatientCases.Set }));

    [Fact]
    public void A_case_that_was_paid_for_while_the_line_went_is_open_when_it_is_back() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Enough for the first three cases, though only the second and the third are opened below.
        game.WinCoins(Rules.Take(3).Sum(rule => rule.Coins));
        // Taken once, before anything is opened, so that one index serves for the cell, its name
        // and its rule throughout the loop.
        var cells = Cells;
        foreach (var (cell, way, price) in (ReadOnlySpan<(int, string, int)>)[(1, "Diamonds", Rules[1].Price), (2, "WatchAd", 0)])
        {
            game.Until(() => cells[cell].currentrewardstate == RewardStatus.UNLOCKED);
            long gems = game.BalanceOnTheServer();
            game.Tap($"Case{cell + 1}");
            game.Find("CasePopup");
            game.Wait(0.5);
            // The two ways are cut off at different moments. A payment in gems loses the line
            // before the press, whereas a video must already be covering the popup before the game
            // goes offline.
            if (way == "Diamonds") game.CutConnection();
            game.Tap($"CasePopup/{way}");
            if (way == "WatchAd")
            {
                game.UntilAVideoCovers("CasePopup");
                game.GoOffline();
            }
            game.Until(() => game.Shows("Pop_Up_2(Clone)"), 60);
            game.Wait(0.5);
            game.Tap("CloseBtn");
            // The client shows the price as paid even though the line is down. For the video the
            // price is 0, so the count must stay as it was.
            game.Until(() => game.Shown("DiamondButton") == gems - price, 2);

            game.RestoreConnection();
            game.UntilReplayed();
            // The purchase made without a line has now been replayed, and the case can be claimed
            // without paying again.
            game.Until(() => cells[cell].currentrewardstate == RewardStatus.CLAIM, 20);
            game.Tap($"Case{cell + 1}");
            game.Find("ProductRewardPopup(Clone)");
            game.Wait(1);
            game.PressBack();
            game.Until(() => !game.Shows("ProductRewardPopup(Clone)"));
            // Asked of the server, so that a replay that charged or gave twice would show.
            Assert.Equal(gems - price + Rules[cell].Diamonds, game.BalanceOnTheServer());
        }
    }, new() { Server = PatientCases.Set }));

    [Fact]
    public void A_case_that_was_paid_for_opens_also_when_the_lobby_has_gone_meanwhile() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.WinCoins(Rules.Take(2).Sum(rule => rule.Coins));
        game.Until(() => Cells[1].currentrewardstate == RewardStatus.UNLOCKED);
        long gems = game.BalanceOnTheServer();
        // Holds back only the answer: the server's balance falls below while the client is still
        // waiting to hear of it.
        var payment = game.HoldAnswers(request => request.Is(GamePacketType.DeductDiamonds));
        game.Tap("Case2");
        game.Tap("CasePopup/Diamonds");
        game.Until(() => game.BalanceOnTheServer() == gems - Rules[1].Price);
        var lobby = RewardManager.instance;
        Utils.EventAsync(new Lyr.GameEvents.LoadSceneEvent(nameof(Lyr.SceneType.MainMenu), isLoadingSceneRequired: false));
        game.Until(() => RewardManager.instance != lobby && Cells[1].Held is not null);
        // The answer arrives when the lobby that asked for it has already been replaced, yet the
        // reward must still come up to be claimed.
        payment.SetResult();
        game.Claim();
        Assert.Equal(gems - Rules[1].Price + Rules[1].Diamonds, game.BalanceOnTheServer());
    }, new() { Server = PatientCases.Set }));

    /// <summary>
    /// Runs once with the player staying in the lobby and once with the lobby reloaded before the
    /// line returns, since the late reward must be shown in both.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_case_whose_answer_is_lost_is_shown_when_the_line_is_back(bool leavesTheLobby) => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.WinCoins(Rules[0].Coins);
        game.Until(() => Cells[0].currentrewardstate == RewardStatus.CLAIM);
        long gems = game.BalanceOnTheServer();
        // The request is sent on first and the line is cut only afterwards, so the server has
        // opened the case although the client is told nothing.
        game.OnTheLine = async (request, send) =>
        {
            bool isLost = request.Is(GamePacketType.OpenReward);
            await send();
            if (isLost) game.CutConnection();
        };
        game.Tap("Case1");
        game.UntilSeen("we’ll sort it out");
        game.Wait(0.5);
        game.Picture("case-late");
        game.Tap("CloseBtn");
        var lobby = RewardManager.instance;
        if (leavesTheLobby)
        {
            Utils.EventAsync(new Lyr.GameEvents.LoadSceneEvent(nameof(Lyr.SceneType.MainMenu), isLoadingSceneRequired: false));
            game.Until(() => RewardManager.instance != lobby && Cells[0].Held is not null);
        }

        // Must come before the line is restored, or another OpenReward request would cut it again.
        game.OnTheLine = null;
        game.RestoreConnection();
        game.Claim();
        Assert.Equal(gems + Rules[0].Diamonds, game.BalanceOnTheServer());
        // An empty cell compares as false here, so this waits until each cell holds a case again
        // and none of them is the opened one.
        game.Until(() => Cells.All(cell => cell.Held?.rewardId > 1));
    }));

    [Fact]
    public void The_last_card_of_a_box_brings_its_song() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.WinCoins(Rules[0].Coins);
        // Writes to the server's own database to leave the Classics box one card short, so that
        // the next case completes it. The block closes the database before the game goes on.
        using (var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System))
        {
            var player = database.LoadPlayer(AppNetController.Getuserid)!;
            player.Cards["Classics"] = new Economy(ContentFiles.FindFolder()).Rewards.CardsPerBox - 1;
            database.Save(player);
        }
        game.Until(() => Cells[0].currentrewardstate == RewardStatus.CLAIM);
        Assert.Equal("Open", game.TextOf("Case1"));
        game.Tap("Case1");
        game.Find("ProductRewardPopup(Clone)");
        game.Wait(2);
        game.Picture("case-cards");
        PauseJourney.AssertFitsInEveryLanguage(game, "ProductRewardPopup(Clone)");
        game.PressBack();
        // Closing the cards leads on to the song's animation, which has to be waited for before
        // the next press can be meant for it.
        game.Until(() => Scenes.Find<RewardBoxOpeningAnimation>() != null);
        game.Wait(4);
        game.Picture("case-song");
        game.PressBack();
        game.Until(() => Scenes.Find<RewardBoxOpeningAnimation>() == null);
        game.Wait(3);
        game.Picture("case-song-lobby");

        // Of several cases that wait, the player is asked about each, until he would rather play.
        SongCards.EditOnTheServer(player => player.Cases.ForEach(held => held.FullSince = JourneyClock.Now.AddDays(-1)));
        RewardManager.instance!.Sendrequesttoserver();
        game.Until(() => Cells.All(cell => cell.currentrewardstate == RewardStatus.CLAIM));
        game.Tap("Play");
        game.Tap("OpenCase");
        game.Claim();
        // Id 1 was opened at the start of the test and id 2 just now, so id 3 has moved to the
        // front.
        game.Until(() => Cells[0].Held?.rewardId == 3);
        game.Tap("Play");
        game.LeaveBy("PlayAnyway");
        game.ReachScene(Lyr.SceneType.Game);
        Utils.EventAsync(new Lyr.GameEvents.LoadSceneEvent(nameof(Lyr.SceneType.MainMenu), isLoadingSceneRequired: false));
        game.ReachScene(Lyr.SceneType.MainMenu);
        game.Until(() => Cells[1].currentrewardstate == RewardStatus.CLAIM);
        // Cases still wait to be claimed, but after PlayAnyway the lobby no longer reports one
        // that would hold up the next song.
        Assert.False(RewardManager.instance!.GetUnlockedItem);
    }));

    [Fact]
    public void A_song_can_be_chosen_until_its_case_is_opened() => Isolated.Run(() => Journey.Play(game =>
    {
        const string Wish = "110";
        game.SettleInMenu();
        // Picks the first rule that gives no cards, which is the case that brings a song. Without
        // such a rule the index would be -1 and the next use of it would throw.
        int place = Array.FindIndex(Rules, rule => rule.Cards == 0);
        using (var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System))
        {
            var player = database.LoadPlayer(AppNetController.Getuserid)!;
            // Replaces all of the player's cases by this single one, already full for a day. The
            // id is the index plus one: index 4 would become id 5.
            player.Cases = [new() { Id = place + 1, Coins = Rules[place].Coins, FullSince = JourneyClock.Now.AddDays(-1) }];
            database.Save(player);
        }
        RewardManager.instance!.Sendrequesttoserver();
        game.Until(() => Cells[0].currentrewardstate == RewardStatus.CLAIM);
        game.Tap("SongColl_grp");
        game.Tap($"Song {SongCards.Owned.songId}");
        game.Tap("OpenCase");
        game.Find("WishlistRewardPopup");
        game.Wait(1);
        game.Picture("case-song-unchosen");
        game.Tap("EditTab");
        game.Tap($"Song {Wish}");
        game.Wait(1);
        game.PressBack();
        game.Tap("Case1");
        game.Until(() => game.Shows("WishlistRewardPopup/Song"));
        game.Wait(1);
        game.Picture("case-song-chosen");
        game.Tap("OpenTab");
        // The client must list the wished song as owned, which shows that the choice made after
        // the case was full still counted.
        game.Until(() => SongSelectionUIScreen.GetSongBySongID(Wish) is { owned: true });
    }));

    /// <summary>
    /// Looked up through the current instance at each use, so it follows a reload of the lobby. It
    /// throws while no lobby exists.
    /// </summary>
    static NextRewardUI[] Cells => RewardManager.instance!.TotalRewards;
}
