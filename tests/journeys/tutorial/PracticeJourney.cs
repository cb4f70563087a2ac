/*
 * Plays the tapping practice as a player would, twice from the menu through its rounds and back,
 * then opens it three more times to leave it early. The condition handed to Until does the
 * playing: each time it is asked it dismisses a guide, taps a tile in reach and remembers which
 * texts have been seen, until the menu is the active scene. Both parts open the scene by the same
 * event and start with ReachMenu, so a pass begins with whatever state the one before it left.
 */
using Lyr;
using Lyr.GameEvents;
using Quillon.Tutorial;

namespace Quillon.Journeys;

/// <summary>The tapping practice, which the options open.</summary>
public class PracticeJourney
{
    [Fact]
    public void The_practice_leads_through_its_rounds_and_back_to_the_menu_every_time() => Isolated.Run(() => Journey.Play(game =>
    {
        for (int time = 0; time < 2; time++)
        {
            bool isTold = false, isWon = false;
            game.ReachMenu();
            game.Wait(1);
            Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.TapTutorial), isLoadingSceneRequired: true));
            game.ReachScene(SceneType.TapTutorial);
            game.Until(() =>
            {
                if (game.Shows("Guide(Clone)"))
                {
                    game.Wait(0.6);
                    game.Picture($"practice-{InstructTutorial.Instance!.TutorialState}");
                    game.Tap(Screen.Center);
                }
                TapWhatIsInReach(game);
                // The assignment inside the condition lets the picture be taken once only, at the
                // first sight of the goal.
                if (!isTold && (isTold = game.Sees("Hit 3 tiles in a row."))) game.Picture("practice-goal");
                isWon |= game.Sees("PERFECT");
                return Scenes.ActiveName == nameof(SceneType.MainMenu);
            }, 120, "the way back");
            Assert.Equal((5, true, true), (Prefs.GetInt(Constants.TapTutorialKey), isTold, isWon));
        }

        // It can be left in the midst of a round, and of what it says before.
        Action[] ways =
        [
            () =>
            {
                game.Until(() =>
                {
                    if (game.Shows("Guide(Clone)")) game.Tap(Screen.Center);
                    return game.Sees("Round 1");
                });
                game.PressBack();
            },
            () =>
            {
                game.Find("Guide(Clone)");
                game.PressBack();
            },
            () =>
            {
                game.Find("Guide(Clone)");
                game.Tap("Close");
            },
        ];
        // The practice must have stopped running by the time the menu is reached, whichever way it
        // was left.
        foreach (var leave in ways)
        {
            game.ReachMenu();
            Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.TapTutorial), isLoadingSceneRequired: true));
            game.ReachScene(SceneType.TapTutorial);
            leave();
            game.ReachMenu();
            Assert.False(TutorialManager.IsRunning);
        }
    }));

    static void TapWhatIsInReach(Journey game)
    {
        // A tile is in reach within 0.1 of depth zero on either side, and one already hit is
        // passed over. At 96 beats a minute a beat lasts 60 / 96 = 0.625 seconds, and
        // IEEERemainder gives the signed distance to the nearest one: position 1.3 gives 0.05,
        // position 1.2 gives -0.05.
        var tile = Scenes.FindAll<PracticeTile>().Find(each => !each.IsHit && MathF.Abs(each.Depth) < 0.1f);
        if (tile == null) return;

        // The theme has 96 beats a minute.
        Assert.InRange(Math.IEEERemainder(game.Music.Position, 0.625), -0.1, 0.1);
        game.Picture("practice-tap");
        game.Tap(Playing.OnScreen(tile.Node));
    }
}
