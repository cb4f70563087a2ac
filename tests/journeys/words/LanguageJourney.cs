/*
 * Follows the choice of a language through the interface, the first run, the options and the
 * profile. One test taps through the languages on screens from KitScreens, while the others play
 * the real game through Journey and compare what is shown with what the server holds. Languages
 * are addressed by their number, which is at once the enum value, the name of the button and the
 * index into the expected words. Where a test starts the game again in the same folder, the later
 * runs depend on what the earlier ones stored there.
 */
using Lyr;
using Lyr.GameEvents;
using Quillon.Journeys.Net;

namespace Quillon.Journeys;

public class LanguageJourney
{
    static LocalizationManager Words => LocalizationManager.Instance;

    /// <summary>
    /// A label fails when its words are cut off, and also when it still shows a key such as
    /// ID_PLAY, for which no words were put in. The path and the text are listed, so a failure
    /// names the label.
    /// </summary>
    static void AssertAllFits() => Assert.Empty(Scenes.FindAll<Label>()
        .Where(label => !label.Fits || label.Text.StartsWith("ID_")).Select(label => $"{label.Node.Path}: {label.Text}"));

    [Fact]
    public void Who_left_without_a_choice_is_asked_again_before_the_languages_have_come()
    {
        using var root = new TempFolder();
        string folder = root.Path;
        // Both runs share the folder, and the first ends without tapping GLNxt, so the second has
        // to ask again. In the second the answer with the languages is held back, and the button
        // must be there all the same.
        foreach (bool isLate in (bool[])[false, true])
        {
            Isolated.Run(() => Journey.Play(game =>
            {
                if (isLate) game.HoldAnswers(request => request.Is(GamePacketType.BgmUrl));
                game.Find("GLNxt");
            }, new() { Folder = folder, ChoosesLanguage = true }));
        }
    }

    [Fact]
    public void A_tap_changes_the_whole_interface_to_each_language_with_nothing_cut_off() => Isolated.Run(() =>
    {
        using var folder = new TempFolder();
        var lobby = KitScreens.Show(folder.Path, KitScreens.Lobby);
        var settings = KitScreens.Show(folder.Path, KitScreens.Settings);
        var picker = KitScreens.Show(folder.Path, screen => GameLanguageUISelection.Build(screen));
        var grid = picker.InChildren<GameLanguageUISelection>()!;
        // Both lists are in the order of the enum: index 3 is Tamil in each. A new language needs
        // an entry in both at its own number.
        string[] ownNames = ["English", "हिन्दी", "తెలుగు", "தமிழ்", "मराठी", "ਪੰਜਾਬੀ", "ಕನ್ನಡ", "മലയാളം"];
        string[] plays = ["Play", "खेलें", "ఆడండి", "விளையாடு", "खेळा", "ਖੇਡੋ", "ಆಡಿ", "കളിക്കൂ"];

        // Going backwards leaves English, number 0, for the end, so its tap too has to change the
        // words from another language.
        foreach (var language in Enum.GetValues<Languages>().Reverse())
        {
            lobby.Active = settings.Active = picker.Active = true;
            // The three screens lie on top of each other, and the picker must be in front to
            // receive the tap.
            picker.Get<Canvas>()!.Order = 1;
            Headless.Step();
            Headless.Tap(grid.icons[(int)language].ScreenBox().Center);
            Headless.Step();

            Assert.Equal(plays[(int)language], lobby.Find("Play")!.InChildren<Label>()!.Text);
            Assert.Equal(ownNames, grid.icons.Select(icon => icon.InChildren<Label>()!.Text));
            // Single throws unless exactly one icon is without its cover, so this also checks that
            // the mark has left the language chosen before.
            Assert.Equal($"{(int)language}", grid.icons.Single(icon => !icon.Find("Cover")!.Active).Name);
            AssertAllFits();
            if (language == Languages.Tamil) KitScreens.Save("language-grid");
            // With the picker and the lobby off, the picture shows the settings alone. The lobby
            // gets its turn below, and the next round turns the three on again.
            picker.Active = lobby.Active = false;
            KitScreens.Save($"language-{language}-settings");
            (lobby.Active, settings.Active) = (true, false);
            Headless.Step();
            KitScreens.Save($"language-{language}");
        }
    });

    [Fact]
    public void The_first_run_screen_previews_undoes_and_reports_a_language()
    {
        using var temp = new TempFolder();
        string folder = temp.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            // The server's list comes with another answer than the sign-in, here the slower one.
            game.OnTheLine = async (request, send) =>
            {
                while (request.Is(GamePacketType.BgmUrl) && NameEntryUI.IsLoginSuccess != 1) await Task.Delay(5);
                await send();
            };
            game.Tap("Languages/3");
            game.UntilSeen("ஹாய்");
            AssertAllFits();
            game.Picture("language-first-run");

            // However many languages there will be, the last can be brought up above the button.
            var screen = game.Find("PrimaryLanguage");
            var grid = screen.Find("Grid")!;
            // The eight buttons that exist are numbered 0 to 7, so five copies stand for 8 to 12.
            // Only the last needs its name, as it is the one tapped.
            var more = Enumerable.Range(8, 5).Select(_ => grid.Child(0).Copy(grid)).ToList();
            more[^1].Name = "12";
            game.Drag("Languages", new(0, 600));
            game.Picture("language-first-run-more");
            game.Tap("Languages/12");
            // The copies have no language behind them and must go before the real choice is made.
            more.ForEach(button => button.DestroyNow());

            // Hiding the screen without a confirmation has to undo the preview, which brings
            // English back.
            screen.Active = false;
            Assert.Equal("English", Words.GetCurrentLnaguage());
            screen.Active = true;

            // This choice is confirmed with GLNxt, so it must outlast the screen and count as
            // selected.
            game.Tap("Languages/5");
            game.UntilSeen("ਸਤਿ ਸ੍ਰੀ ਅਕਾਲ");
            game.Tap("GLNxt");
            game.ReachMenu();
            Assert.Equal(("Punjabi", true), (Words.GetCurrentLnaguage(), Words.FTcheckLanguageselected()));

            // A choice that is not confirmed was only a preview.
            game.Tap("OptionsButton");
            game.Tap("GLanguageSelectionBtn");
            game.Tap("Languages/3");
            Assert.Equal("Tamil", Words.GetCurrentLnaguage());
            game.PressBack();
            Assert.Equal("Punjabi", Words.GetCurrentLnaguage());
            // Number 2, Telugu, is confirmed this time. The wait until all is idle gives the
            // choice time to be sent before the language is set to English on the device alone, so
            // that Telugu can later come back only through the sign-in.
            game.Tap("GLanguageSelectionBtn");
            game.Tap("Languages/2");
            game.Tap("DoneBtn");
            game.Wait(1);
            game.UntilIdle();
            Words.SelectLanguage("English", false);
        }, new() { Folder = folder, ChoosesLanguage = true }));

        // The sign-in brings the language back: from the stored answer without a server, and from the server itself.
        foreach (bool offline in (bool[])[true, false])
        {
            Isolated.Run(() => Journey.Play(game =>
            {
                game.ReachMenu();
                Assert.Equal("Telugu", Words.GetCurrentLnaguage());
                // Set back to English once more, or the second run could find Telugu on the device
                // and prove nothing about the server.
                Words.SelectLanguage("English", false);
            }, new() { Folder = folder, ServerIsOff = offline, ChoosesLanguage = true }));
        }
    }

    [Fact]
    public void The_song_languages_chosen_in_the_profile_come_first_from_then_on() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        game.Tap("ProfileButton");
        bool isSlow = true;
        // The answer is held until isSlow is cleared below, so the waiting sign is sure to be
        // seen. The loop reads the variable afresh every 5 milliseconds.
        game.OnTheLine = async (request, send) =>
        {
            while (isSlow && request.Is(GamePacketType.LanguagesUpdated)) await Task.Delay(5);
            await send();
        };
        game.Tap("SongLanguages");
        game.Find("LanguageEditor/Waiting");
        isSlow = false;
        game.Tap("Hindi/Add");
        game.Tap("French/Add");
        game.Tap("Italian/Add");
        game.Tap("French/Remove");
        // A tap on a chosen language asks to make it the first in place of English, which takes
        // effect through the yes button.
        game.Tap("Selected/Hindi");
        game.UntilSeen("from English to Hindi");
        Scenes.Find<Lyr.UI.UIPopupPanel>()!.yesButton!.Press();
        game.Wait(1);
        AssertAllFits();
        game.Picture("language-editor");

        // Meanwhile another device has given the player a name, which stays.
        game.AskLive<EmptyResponse>(new UpdateUserDetailsRequest { name = "Mira" });
        game.PressBack();
        game.Wait(1);
        Assert.Equal("Mira", game.AskLive<UserDetails>(new UserProfileRequest()).userName);

        // What is chosen without a connection goes out when it is back.
        game.GoOffline();
        game.Tap("SongLanguages");
        game.Tap("Italian/Remove");
        game.Tap("CloseEditor");
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: true));
        // The old menu must be gone first, or ReachMenu could be content with it before the new
        // one has loaded.
        game.Until(() => Scenes.ActiveName != nameof(SceneType.MainMenu));
        game.ReachMenu();
        game.Tap("ProfileButton");
        game.Tap("SongLanguages");
        game.Tap("French/Add");
        game.Tap("CloseEditor");
        game.RestoreConnection();
        game.UntilReplayed();
        // Hindi was made first, Italian was removed and French added while offline. The server
        // must know the outcome of both once the stored requests are replayed: 1 marks the first
        // language, 2 the others.
        Assert.Equal([("Hindi", 1), ("English", 2), ("French", 2)], Chosen());
        Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.DiscoveryPanel));
        game.Until(() => game.Shows("language"));
        Assert.Equal("Hindi", game.Find("language").InChildren<GroupButton>()!.buttonName.textMeshpro!.Text);

        // Asks the server and not the game, so what is only kept on the device does not count.
        // Languages with preference 0 are not chosen and are left out.
        IEnumerable<(string?, int)> Chosen() => game.AskLive<NewLanguageResponce>(new LanguageRequest()).languages!
            .Where(language => language.userPreference > 0).Select(language => (language.name, language.userPreference));
    }));
}
