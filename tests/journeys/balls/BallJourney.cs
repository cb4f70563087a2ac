using Lyr;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys.Balls;

public class BallJourney
{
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
        Assert.Contains($"{Beach}", game.Ask<UserDetails>(new UserProfileRequest()).userNonAccumulatedProduct!["BALL"]);

        game.PressBack();
        game.Wait(1);
        game.Picture("balls-lobby");
        var player = game.StartSong("101");
        game.PlayUntil(player, () => Clock.timer > 6);
        game.Picture("balls-run");
        Assert.Equal(BallDesign.Of("Ball_Beach"), Ball.Design);
    }));

    [Fact]
    public void A_ball_can_be_changed_before_a_run() => Isolated.Run(() => Journey.Play(game =>
    {
        Constants.IsDoubleTileThumbCompleted = Constants.IsLongTileThumbCompleted = true;
        game.AskForSong("101");
        game.ReachStartTiles();
        game.Wait(0.5);
        game.Picture("balls-before-run");
        game.Tap("BallSelectionBtn");
        game.Find("BallName");
        game.Wait(1);
        game.Tap($"Ball{Beach}");
        game.Wait(1);
        game.Picture("balls-in-run");
        Assert.Equal(BallDesign.Of("Ball_Beach"), Ball.Design);
        Assert.False(Scenes.Find<Starter>()!.CanStart);

        // Only looked at, it is not worn.
        game.PressBack();
        game.Until(() => !game.Shows("BallName"));
        Assert.Equal(BallDesign.Of(null), Ball.Design);
        game.Wait(1);

        var player = game.StartRun();
        game.PlayUntil(player, () => Clock.timer > 4);
        foreach (string name in BallDesign.Names)
        {
            double from = Clock.timer;
            Ball.Wear(Content.Load<Template>($"Prefabs/{name}")!);
            game.PlayUntil(player, () => Clock.timer > from + 1);
            int landings = Run.inputHandler.streakCount;
            game.PlayUntil(player, () => Run.inputHandler.streakCount > landings, 5);
            for (int i = 0; i < 12; i++) { player.Steer(); game.Step(); }
            game.Picture($"trail-{name}");
        }
    }));
}
