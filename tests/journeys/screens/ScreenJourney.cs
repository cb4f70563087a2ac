/*
 * Walks through a small menu by taps and back keys and checks which screen, layer or curtain has
 * the say. Open builds the menu in the test's own data folder and lands on Home; Tap and Back then
 * act as a player would, while the CountingScreen components count the clicks and back keys that
 * reach them. Layers above the screens, such as pop-ups, sheets, the loader and the blocker, must
 * catch input first, so many checks ask that the active screen has not changed.
 */
using Lyr.Events;
using Lyr.GameEvents;
using Quillon.AppEvents;
using Quillon.UI.Kit;
using static Quillon.Journeys.SmallScene;

namespace Quillon.Journeys;

public sealed class ScreenJourney : IDisposable
{
    /// <summary>
    /// Belongs to one test case, as xUnit makes an instance for each, so saved data does not carry
    /// over.
    /// </summary>
    readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void A_button_shrinks_clicks_once_and_leads_on_and_the_back_key_returns()
    {
        string data = folder.Path;
        Isolated.Run(() =>
        {
            Open(data);
            var home = Scenes.Find<CountingScreen>()!;
            var button = Scenes.Find("ToStore")!;
            List<string> announced = [];
            Utils.EM.AddListener<UIEvent>(click => announced.Add($"{click.screenID} {click.buttonName}"));

            Headless.Press(PlaceOf("ToStore"));
            Headless.StepSeconds(0.2);
            // Held down, the button rests at 95 per cent of its size.
            Assert.Equal(0.95f, button.LocalScale.X, 0.001f);
            KitScreens.Save("screen-pressed");
            // The pointer slides off before it lets go: the button springs back to full size, but
            // no click may count.
            Headless.Move(new(10, 10));
            Headless.Release(new(10, 10));
            Headless.StepSeconds(0.3);
            Assert.Equal((1, 0), (button.LocalScale.X, home.Clicks));

            Tap("ToStore");
            Assert.Equal((Store, 1, false), (Menu.GetActiveScreenId(), home.Clicks, home.Node.Active));
            Assert.Equal(["0 ToStore"], announced);

            Back();
            // The first key is used up by going back from the store, so Home has not heard it. The
            // second finds no earlier screen and is handed to Home itself.
            Assert.Equal((Home, 0), (Menu.GetActiveScreenId(), home.BackKeys));
            Back();
            Assert.Equal((Home, 1), (Menu.GetActiveScreenId(), home.BackKeys));

            for (int visit = 0; visit < 2; visit++)
            {
                Tap("ToGifts");
                Assert.Equal(Gifts, Menu.GetActiveScreenId());
                Tap("Back");
            }
            // Visiting the gifts twice must not leave a second copy of a screen behind, hidden
            // ones included.
            Assert.Equal((Home, 5), (Menu.GetActiveScreenId(), Scenes.FindAll<CountingScreen>(hiddenToo: true).Count));
            Assert.Empty(Errors);

            // No screen has this id. The switch must be refused with one logged error.
            Menu.SwitchScreen(77);
            Assert.Contains("Changing State to null State is not allowed", Assert.Single(Errors));
        });
    }

    [Fact]
    public void The_back_key_closes_one_thing_after_the_other_from_the_top()
    {
        string data = folder.Path;
        Isolated.Run(() =>
        {
            Open(data);
            Tap("ToStore");
            var home = Scenes.Find<CountingScreen>(hiddenToo: true)!;
            var store = Scenes.Find<CountingScreen>()!;
            // From here on the layers pile up over the store: the sheet, a pop-up, the no-internet
            // panel and the loader. Each key below may remove one at most.
            var sheet = store.Node.AddChild("Sheet").Stretch().Add<TestSheet>();
            sheet.Node.Scrim();
            Utils.EventAsync(new UIPopUPEvent("A popup", "over the sheet"));
            Constants.ShowNoInternet(null, null, callback: null, autoCallBack: false);
            Utils.EventAsync(new LoadingScreen(true, 3));
            (bool, bool, bool, int) Shown() =>
                (Constants.isOfflinePopupOpen, Menu.IsPopupActive(), sheet.Node.Active, Menu.GetActiveScreenId());

            Back();
            Assert.Equal((false, true, true, Store), Shown());
            Back();
            Assert.Equal((false, false, true, Store), Shown());
            // The loader is still up and swallows this key, so the sheet under it stays.
            Back();
            Assert.Equal((false, false, true, Store), Shown());

            Utils.EventAsync(new LoadingScreen(false));
            // The loader has a least time on show, so the test waits until it is really gone
            // before the next key.
            Assert.True(Headless.StepUntil(() => !Menu.IsScreenLoaderActive()));
            Back();
            Assert.Equal((false, false, false, Store), Shown());
            Back();
            Assert.Equal((false, false, false, Home), Shown());
            // Of the five keys only the last got through to the store, and Home heard none.
            Assert.Equal((0, 1), (home.BackKeys, store.BackKeys));
            Assert.Empty(Errors);
        });
    }

    [Fact]
    public void A_dialog_that_does_not_say_how_it_closes_is_named_and_keeps_the_key_from_its_screen()
    {
        string data = folder.Path;
        Isolated.Run(() =>
        {
            Open(data);
            Tap("ToStore");
            // This dialog has nothing that answers the back key. The key must then stop at it,
            // with an error that gives its name, and not close the store behind it.
            Scenes.Find<CountingScreen>()!.Node.AddChild("Forgotten").Stretch().Dialog();
            Back();
            Assert.Equal(Store, Menu.GetActiveScreenId());
            Assert.Contains("Forgotten lies on top", Assert.Single(Errors));
        });
    }

    [Fact]
    public void A_button_that_is_drummed_on_comes_back_to_its_size()
    {
        string data = folder.Path;
        Isolated.Run(() =>
        {
            Open(data);
            for (int tap = 0; tap < 8; tap++)
            {
                Headless.Press(PlaceOf("Back"));
                // Four frames down and two up leave no time to finish shrinking or growing, so
                // each press starts from a size in between. If that size were taken for the
                // resting one, the button would end up smaller.
                Headless.Step(4);
                Headless.Release(PlaceOf("Back"));
                Headless.Step(2);
            }
            Headless.StepSeconds(2);
            // Compared without tolerance: the button has to end on its full size, not near it.
            Assert.Equal(Vector3.One, Scenes.Find("Back")!.LocalScale);
        });
    }

    [Fact]
    public void The_blocker_holds_for_its_time_and_never_for_ever()
    {
        string data = folder.Path;
        Isolated.Run(() =>
        {
            Open(data);
            MenuScreenUIController.EnableBlockerForSeconds(3);
            Headless.StepSeconds(2);
            // One second of the three is left, so this tap is swallowed.
            Tap("ToStore");
            Assert.Equal(Home, Menu.GetActiveScreenId());
            Headless.StepSeconds(1);
            Tap("ToStore");
            Assert.Equal(Store, Menu.GetActiveScreenId());

            // Zero must not block without end: after 1.1 seconds taps pass again.
            MenuScreenUIController.EnableBlockerForSeconds(0);
            Headless.StepSeconds(1.1);
            Tap("ToProfile");
            Assert.Equal(Profile, Menu.GetActiveScreenId());
        });
    }

    /// <summary>
    /// A request to hide adds half a second to its delay: 0 gives 0.5 and 2 gives 2.5. Without one,
    /// the loader goes by itself after the time it was given, 20 seconds here, or after 5 if that
    /// was zero.
    /// </summary>
    [Theory]
    [InlineData(0, 0f, 0.5)]
    [InlineData(0, 2f, 2.5)]
    [InlineData(0, null, 5)]
    [InlineData(20, null, 20)]
    public void The_loader_stays_between_its_least_and_its_longest_time(float showDelay, float? hideDelay, double seconds)
    {
        string data = folder.Path;
        Isolated.Run(() =>
        {
            Open(data);
            double start = Time.Real;
            Utils.EventAsync(new LoadingScreen(true, showDelay));
            if (hideDelay is { } delay) Utils.EventAsync(new LoadingScreen(false, delay));
            // Tapped while the loader covers the screen, so Home must still be active at the end.
            Tap("ToStore");
            if (showDelay > 0) KitScreens.Save("screen-loader");

            Assert.True(Headless.StepUntil(() => !Menu.IsScreenLoaderActive()));
            // The tolerance covers the few frames by which the end can be late.
            Assert.Equal(seconds, Time.Real - start, 0.06);
            Assert.Equal(Home, Menu.GetActiveScreenId());
        });
    }

    [Fact]
    public void The_song_curtain_calls_back_once_while_it_covers_the_screen()
    {
        string data = folder.Path;
        Isolated.Run(() =>
        {
            Open(data);
            var curtain = LoadingTransition.Instance;
            int started = 0, uncovered = 0;
            for (int song = 1; song <= 2; song++)
            {
                curtain.PlayOpenAnimaion(() => started++);
                Headless.StepSeconds(0.15);
                KitScreens.Save("curtain-rising");
                Headless.StepSeconds(0.4);
                KitScreens.Save("curtain-closed");
                // The closed curtain must catch this tap, or the store would be active in the
                // check below.
                Tap("ToStore");

                curtain.PlayIdleAnimaion();
                curtain.PlayCloseAnimaion(() => uncovered++);
                Headless.StepSeconds(0.4);
                // Both counts equal the number of the song, so each callback has come exactly once
                // per round.
                Assert.Equal((song, song, Home), (started, uncovered, Menu.GetActiveScreenId()));
                // A curtain that has opened but still lies under the pointer would swallow the
                // taps meant for the screen.
                Assert.DoesNotContain(Pointers.Under(Screen.Size / 2), hit => hit.Node.IsWithin(curtain.Node));
                curtain.DisableAnimatorObj();

                // A song that is started without the curtain closes it all the same.
                curtain.PlayIdleAnimaion();
                // Closing without an opening before it and without a callback must raise no error,
                // and in the first round the next song opens the curtain right afterwards.
                curtain.PlayCloseAnimaion(null);
            }
            Assert.Empty(Errors);
        });
    }

    [Fact]
    public void Visits_are_counted_on_from_the_last_run()
    {
        string data = folder.Path;
        Isolated.Run(() =>
        {
            Device.DataFolder = data;
            new ScreenVisitCounter("visits").OnVisit();
            // A second counter of the same name stands for the next run. It is made after the
            // first visit, so it can only reach 2 by reading the 1 that was saved.
            var later = new ScreenVisitCounter("visits");
            later.OnVisit();
            Assert.Equal(2, later.Counter);
        });
    }

    /// <summary>
    /// A sheet that says how it closes: the back key switches its node off, after which the next
    /// key goes to the screen below.
    /// </summary>
    sealed class TestSheet : Component, Lyr.IBackKeyTarget
    {
        public void OnBackKeyPressed() => Node.Active = false;
    }
}
