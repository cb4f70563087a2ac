/*
 * Checks how a ball is viewed, bought with gems or videos, won, given away and put to use, in the
 * lobby as well as before a run. The tests steer the ball screen by its buttons and compare three
 * things: the ball in use, the balls that are unlocked and the design that hops on the track.
 * These can differ, since a ball may be shown without being owned, or owned without being in use.
 * Tests about late answers hold the purchase back, and the one about a restart runs two games on
 * one folder.
 */
using Lyr;
using ProductReward;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.Journeys.Touring;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys.Balls;

public class BallJourney
{
    /// <summary>
    /// The products' ids are also part of the names on screen: Beach is tapped as "Ball2007".
    /// </summary>
    const int Classic = 2001, Beach = 2007, Mint = 2003, Gold = 2006;

    static int Gems => UserStates.Read<UserProfileState>().Diamonds;

    static int InUse => UserStates.Read<SelectedBallState>().selectedProduct!.productId;

    [Fact]
    public void A_ball_is_looked_at_bought_with_gems_and_hops_on_the_track() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("BallSelectionButton");
        game.Find("BallName");
        game.Wait(1);
        game.Picture("balls-first");
        PauseJourney.AssertFitsInEveryLanguage(game, "BallSelectorUIScreen(Clone)");
        Assert.Equal(("Classic", "In use", Classic), (game.TextOf("BallName"), game.TextOf("useButton"), InUse));

        int before = Gems;
        game.Tap($"Ball{Beach}");
        game.Wait(0.3);
        game.Picture("balls-viewed");
        game.Tap("SelectButton");
        game.Until(() => InUse == Beach);
        game.Wait(0.3);
        game.Picture("balls-bought");
        Assert.Equal((before - 40, "In use"), (Gems, game.TextOf("useButton")));
        // The server must know of the purchase too, not only the game's own state.
        Assert.Contains($"{Beach}", game.Ask<UserDetails>(new UserProfileRequest()).userNonAccumulatedProduct!["BALL"]);

        // It was bought in a skin that the store has replaced since.
        UserStates.Change<SelectedBallState>(balls => balls.selectedProduct = new() { productId = Beach, assetPath = "Ball_Old" });
        game.PressBack();
        game.Wait(1);
        game.Picture("balls-lobby");
        var player = game.StartSong("101");
        game.PlayUntil(player, () => Clock.timer > 6);
        game.Picture("balls-run");
        // The run shows the store's present skin for the product, not the old path that was
        // written into the state above.
        Assert.Equal(BallDesign.Of("Ball_Beach"), Ball.Design);
        game.Miss(player);
        game.Tap("TileMissOutPanel/CloseBtn");
        game.Find("nextBtn");
        game.Wait(0.3);
        game.Picture("balls-results");
    }));

    [Fact]
    public void A_ball_that_is_won_replaces_only_the_plain_one() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // The order matters: Mint finds the plain ball in use and takes its place, then Gold finds
        // Mint and is only unlocked.
        foreach (int won in (int[])[Mint, Gold])
        {
            StoreGoods.WinBall(UserStates.Read<StoreState>().products.First(product => product.productId == won));
            game.Until(() => UserStates.Read<SelectedBallState>().unlockedProducts.Exists(ball => ball.productId == won));
            Assert.Equal(Mint, InUse);
        }
    }));

    [Fact]
    public void A_ball_can_be_changed_before_a_run() => Isolated.Run(() => Journey.Play(game =>
    {
        Constants.IsDoubleTileThumbCompleted = Constants.IsLongTileThumbCompleted = true;
        game.AskForSong("101");
        game.ReachStartTiles();
        game.Wait(0.5);
        game.Picture("balls-before-run");

        // A pause before the start leaves the way to the balls open.
        game.PressBack();
        // The first press opened the pause, and this one ends it.
        game.PressBack();
        game.Until(() => !game.Shows("PausePanel"));
        game.Tap("BallSelectionBtn");
        game.Find("BallName");
        game.Wait(1);
        game.Tap($"Ball{Beach}");
        game.Wait(1);
        game.Picture("balls-in-run");
        // The ball on the track already wears the design that is being viewed, though it is not
        // bought.
        Assert.Equal(BallDesign.Of("Ball_Beach"), Ball.Design);
        // While the balls are open the run must not be able to start, or a tap meant for a ball
        // could set it off.
        Assert.False(Scenes.Find<Starter>()!.CanStart);

        // This ball costs more than the player has, so the button leads to the store, and the back
        // key returns from there to the balls.
        game.Tap("Ball2002");
        game.Tap("SelectButton");
        game.Until(() => !game.Shows("BallName"));
        game.Wait(1);
        game.Picture("balls-run-store");
        game.PressBack();
        game.Find("BallName");
        game.Wait(0.5);

        // Only looked at, it is not worn.
        game.PressBack();
        game.Until(() => !game.Shows("BallName"));
        // With no path given, the design is that of the plain ball, which is still in use.
        Assert.Equal(BallDesign.Of(null), Ball.Design);
        game.Wait(1);
        // A ball for videos is offered on after each of them.
        game.Tap("BallSelectionBtn");
        game.Tap($"Ball{Mint}");
        // Mint costs three videos. This first one brings up the offer, the second makes it "2/3",
        // and the third puts the ball to use and closes the offer.
        WatchVideo(game);
        game.Find("BallOffer");
        game.Wait(0.5);
        game.Picture("balls-offer");
        WatchVideo(game, "WatchAd");
        game.Until(() => game.TextOf("BallOffer/Count") == "2/3");
        WatchVideo(game, "WatchAd");
        game.Until(() => InUse == Mint && !game.Shows("BallOffer"));
        game.Tap("Close");
        game.Until(() => !game.Shows("BallName"));

        game.StartRun();
        // Once the run is under way the button is gone, so the ball stays as it was chosen.
        Assert.False(game.Shows("BallSelectionBtn"));
        Assert.Equal(BallDesign.Of("Ball_Mint"), Ball.Design);
    }));

    /// <summary>
    /// The first life watches one of three videos. The second must begin at "1/3" and get the ball
    /// after two more, which it would not if the count were lost or started anew.
    /// </summary>
    [Fact]
    public void Videos_watched_for_a_ball_are_kept_over_a_restart()
    {
        using var folder = new TempFolder();
        string data = folder.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            OpenMint(game);
            Assert.Equal("0/3", game.TextOf("SelectButton"));
            WatchVideo(game);
            game.Until(() => game.TextOf("SelectButton") == "1/3");
            Assert.Equal(Classic, InUse);
        }, new() { Folder = data }));

        Isolated.Run(() => Journey.Play(game =>
        {
            OpenMint(game);
            Assert.Equal("1/3", game.TextOf("SelectButton"));
            game.Picture("balls-videos");
            WatchVideo(game);
            game.Until(() => game.TextOf("SelectButton") == "2/3");
            WatchVideo(game);
            game.Until(() => InUse == Mint);
        }, new() { Folder = data }));
    }

    [Fact]
    public void A_sale_whose_answer_is_late_waits_and_locks_only_its_own_ball() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("BallSelectionButton");
        game.Tap($"Ball{Beach}");
        // From here the answer to the purchase is held until SetResult lets it through, so the
        // sale stays open for as long as the test needs.
        var line = game.HoldAnswers(request => request.Is(GamePacketType.PurchaseStoreProduct));
        game.Tap("SelectButton");
        game.Wait(2);
        game.Picture("balls-waiting");
        // With the sale open, the button is locked against a second purchase, and the ball does
        // not change before the answer.
        Assert.Equal((false, Classic), (game.Find("SelectButton").Get<Button>()!.Interactable, InUse));
        game.Tap($"Ball{Mint}");
        game.Wait(0.5);
        Assert.True(game.Find("SelectButton").Get<Button>()!.Interactable);

        line.SetResult();
        game.Until(() => InUse == Beach);
        game.Wait(1);
        // The late answer must not pull the view away from Mint. Of 100 gems, 60 are left after
        // the price of 40.
        Assert.Equal(("Mint", "0/3", 60), (game.TextOf("BallName"), game.TextOf("SelectButton"), Gems));
    }));

    [Fact]
    public void Who_does_not_wait_for_a_ball_gets_it_all_the_same()
    {
        foreach (bool isInRun in (bool[])[false, true])
        {
            Isolated.Run(() => Journey.Play(game =>
            {
                game.SettleInMenu();
                game.Tap("BallSelectionButton");
                game.Tap($"Ball{Beach}");
                var line = game.HoldAnswers(request => request.Is(GamePacketType.PurchaseStoreProduct));
                game.Tap("SelectButton");
                // Leaving before the sale has begun would test nothing, so this waits until there
                // is one.
                game.Until(() => Sale.IsAnyFrom<Component>());
                game.PressBack();
                if (isInRun) game.AskForSong("101");
                if (isInRun) game.ReachStartTiles();
                game.Wait(1);
                Assert.Equal(Classic, InUse);
                line.SetResult();
                // Waits for the unlocked ball and not for the one in use, as the latter stays the
                // same in a run and would not show that the answer has come.
                game.Until(() => UserStates.Read<SelectedBallState>().unlockedProducts.Exists(ball => ball.productId == Beach));
                game.Wait(1);

                // Nobody changes the ball of a run under way.
                Assert.Equal(isInRun ? Classic : Beach, InUse);
                game.Picture($"balls-late-{(isInRun ? "run" : "lobby")}");
            }));
        }
    }

    /// <summary>
    /// With 100 gems the ball cannot be paid for, so its button opens the store. On the way back
    /// the same ball must be in view, with nothing bought and no gems spent.
    /// </summary>
    [Fact]
    public void A_ball_that_is_too_dear_leads_to_gems_and_back_to_itself() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("BallSelectionButton");
        game.Find("BallName");
        game.Tap("Ball2002");
        game.Wait(0.5);
        game.Picture("balls-too-dear");
        game.Tap("SelectButton");
        game.Find("Products");
        game.Wait(1);
        game.Picture("balls-to-gems");
        game.PressBack();
        game.Until(() => game.Shows("BallName"));
        game.Wait(1);
        Assert.Equal(("Ember", Classic, 100), (game.TextOf("BallName"), InUse, Gems));
    }));

    [Fact]
    public void A_ball_that_is_given_away_is_shown_as_it_is() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // Three balls go into one popup, each as a reward of its own, and the names of two of them
        // are looked for on screen.
        var given = from id in (int[])[Gold, 2013, 2010]
                    select new RewardProductInfo { productType = "BALL", productId = id, quantity = 1 };
        ProductRewardManager.Instance.ShowProductRewardPopup(
            [.. given.Select(ball => new RewardData { rewardProductInfo = ball })], null, false, false);
        game.Wait(3);
        game.Picture("balls-given");
        Assert.True(game.Sees("Saturn") && game.Sees("Vinyl"));
    }));

    static void OpenMint(Journey game)
    {
        game.SettleInMenu();
        game.Tap("BallSelectionButton");
        game.Tap($"Ball{Mint}");
        game.Wait(0.5);
    }

    /// <summary>
    /// The first wait is needed because the second would be over at once if the video had not begun
    /// yet. Nothing is tapped during the video, so it runs to its end and counts. The button
    /// differs by place: "SelectButton" on the ball's own page, "WatchAd" on the offer.
    /// </summary>
    static void WatchVideo(Journey game, string button = "SelectButton")
    {
        game.Tap(button);
        game.Until(() => game.Shows("Clock"));
        game.Until(() => !game.Shows("Clock"));
    }
}
