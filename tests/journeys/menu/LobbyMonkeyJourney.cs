/*
 * Presses and drags at random places in the lobby for a stretch of game time, and leaves each run
 * that this begins. Afterwards it closes whatever is open and taps Play, which has to be within
 * reach again. The seed fixes the order of the draws, so a further call of random changes all that
 * follow it.
 */
using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using Quillon.Journeys.Net;
using Quillon.UI;

namespace Quillon.Journeys.Touring;

public sealed class LobbyMonkeyJourney
{
    /// <summary>Game time; LOBBY_SECONDS makes it a longer hunt.</summary>
    static readonly double Seconds = double.Parse(Environment.GetEnvironmentVariable("LOBBY_SECONDS") ?? "90");

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whatever_is_pressed_and_dragged_the_lobby_stays_alive(int seed) => Isolated.Run(() => Journey.Play(game =>
    {
        var random = new Random(seed);
        game.SettleInMenu();
        for (double end = Time.Real + Seconds; Time.Real < end;)
        {
            var place = new Vector2(random.Next(1080), random.Next(1920));
            // Of twelve draws, 0 to 4 tap, 5 to 7 drag sideways, 8 and 9 drag up or down, 10 goes
            // back and 11 presses a named button.
            switch (random.Next(12))
            {
                case < 5: game.Tap(place); break;
                case < 8: game.Drag(place, place + new Vector2(random.Next(-500, 500), 0), random.Next(1, 12)); break;
                case < 10: game.Drag(place, place + new Vector2(0, random.Next(-900, 900)), random.Next(1, 12)); break;
                case 10: game.PressBack(); break;
                default: Press("Play", "CloseBtn", "CloseLanguages"); break;
            }
            game.Step(random.Next(40));

            // Nobody leaves the game.
            Press("NOButton");
            LeaveRun();
        }

        // The last press may have begun a run, or opened something. The back key would open the next popup while one closes.
        game.Wait(2);
        LeaveRun();
        while (Scenes.Find<UIPopupPanel>() is { } popup)
        {
            popup.ClosePopUp();
            // Waits until the popup is gone, or the loop would find the same one again.
            game.Until(() => popup == null);
        }
        Scenes.FindAll<SelfClosingDialog>().ForEach(dialog => dialog.Close());
        Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.MainMenuPanel));
        Utils.EventAsync(new AppEvents.LobbyHUDButtonPressedEvent());
        game.Tap("Play");

        void LeaveRun()
        {
            if (Scenes.ActiveName == nameof(SceneType.MainMenu)) return;
            // A run may still be loading, so its scene is awaited before the menu is called.
            game.ReachScene(SceneType.Game);
            Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true));
            game.ReachMenu();
        }

        void Press(params string[] names)
        {
            string name = names[random.Next(names.Length)];
            // Does nothing when the button is missing or cannot be used.
            if (Scenes.FindAll<Button>().Find(button => button.Node.Name == name) is { IsUsable: true } button) button.Press();
        }
    }));
}
