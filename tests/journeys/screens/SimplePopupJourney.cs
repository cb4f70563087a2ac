/*
 * Opens one popup after another in the scene that SmallScene.Open builds, and checks what each
 * answers. The callbacks made by Say add their word to one shared list, so the joined words show
 * which buttons answered and in what order. Each part closes its popup before the next begins,
 * since a second one is refused while one stands.
 */
using Game.UI;
using static Quillon.Journeys.SmallScene;

namespace Quillon.Journeys;

/// <summary>The popups that code opens by itself, beside the queue of the others.</summary>
public sealed class SimplePopupJourney : IDisposable
{
    readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Simple_popups_stand_alone_and_answer_once()
    {
        string data = folder.Path;
        Isolated.Run(() =>
        {
            Open(data);
            List<string> answers = [];
            Action Say(string word) => () => answers.Add(word);

            UPopup.Create("Your pictures", "May the game look at them? You choose one for your profile.",
                "Allow", Say("allowed"), "Not now", Say("denied"));
            UPopup.Create("Dropped", "One at a time", "OK", Say("second"));
            Headless.StepSeconds(0.5);
            KitScreens.Save("popup-access");
            // The second press comes 0.4 seconds after the first, while the button can still be
            // found, and must not add a second "denied".
            for (int presses = 0; presses < 2; presses++) Tap("Deny");
            Headless.StepSeconds(1);
            Assert.False(UPopup.Isexists);

            UPopup.Create("Hello", "That is you.", "OK", Say("greeted"));
            UPopup.UpdateBG(new Sprite(Art.Logo.Icon()));
            Headless.StepSeconds(0.5);
            KitScreens.Save("popup-portrait");
            Back();
            Assert.Equal((false, "denied"), (UPopup.Isexists, string.Join(' ', answers)));

            PopupBuilder.BuildGameExitPopup(Say("left"));
            // The exit popup is still open, so this call gives null instead of a popup.
            Assert.Null(PopupBuilder.ServerErrorPopup("Too late", null));
            Headless.StepSeconds(0.5);
            KitScreens.Save("popup-built");
            Tap("Yes");
            PopupBuilder.ServerErrorPopup("Try again", Say("no answer"))!.SetAutoClose(1, Say("timed out"));
            Headless.StepSeconds(3);
            // The last popup closed itself after a second, so its timeout callback ran and that of
            // its button did not.
            Assert.Equal((false, "denied left timed out"), (PopupBuilder.isPopUpActive, string.Join(' ', answers)));

            PopupUI.AddTo(Scenes.Find<Lyr.UI.DynamicScreenContainer>()!.Node);
            PopupUI.onpopupClick!(new SongDetails { songName = "Ode to Joy", singerName = "Beethoven", owned = true });
            Headless.StepSeconds(0.5);
            KitScreens.Save("popup-song");
            Assert.Equal("OWNED", Scenes.Find<PopupUI>()!.ownedText.Node.Get<Label>()!.Text);
            Back();
            // Back closed the song popup and left the menu behind it on its screen.
            Assert.Equal(Home, Menu.GetActiveScreenId());
            Assert.Empty(Errors);
        });
    }
}
