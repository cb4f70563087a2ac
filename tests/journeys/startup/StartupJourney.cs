/*
 * Plays the way from the splash to the menu under many conditions: first and second start, no
 * server, slow or lost answers, old versions, maintenance and a deleted account. Journey.Play
 * hands each of these journeys a game, which is steered by scene names, button names and visible
 * texts, while the options after it change the server or the folder. Reaching the menu with twelve
 * distinct songs, counted by CatalogueSize, is the usual sign that the content has arrived. Two
 * isolated runs share no variables here, so PrintPlayer and PlayerIn carry the player's identity
 * through the printed output.
 */
using Lyr;
using Lyr.UI;
using Quillon.AppEvents;
using Quillon.Journeys.Net;

namespace Quillon.Journeys;

public class StartupJourney
{
    /// <summary>
    /// Several notices use the same button names, so what a tap does depends on the notice that is
    /// open: trying again, opening the store or quitting.
    /// </summary>
    const string CloseButton = "CloseBtn", YesButton = "YESButton";

    /// <summary>
    /// Looked up at each use, so that after an account is deleted the count comes from the manager
    /// in charge at that moment.
    /// </summary>
    static Lyr.GameManager Registry => MainEntry.Instance.gameController.gameManager;

    [Fact]
    public void A_new_player_goes_from_the_splash_to_the_menu_and_is_known_at_the_next_start()
    {
        // Both runs use this folder, which is how the second start can know the player of the
        // first.
        using var folder = new TempFolder();
        string first = Isolated.Run(() => Journey.Play(game =>
        {
            List<string> scenes = [];
            // Listening begins when the splash is already there, so the list holds the scenes that
            // follow it. It must still be empty after 2.4 seconds.
            Scenes.Loaded += (scene, _) => scenes.Add(scene);
            game.Wait(2.4);
            game.Picture("splash");
            Assert.Empty(scenes);

            // The waits go by progress and transparency instead of time, so the pictures show the
            // same stage on fast and slow machines.
            game.Until(() => Scenes.Find<LoadingSceneProgress>() is { Shown: > 0.15f });
            game.Picture("loading");
            game.Until(() => Scenes.Find<LoadingSceneProgress>()?.Node.Get<CanvasGroup>() is { Alpha: < 0.6f });
            game.Picture("loading-fades");
            game.ReachMenu();
            game.Picture("first-menu");

            // The whole list is compared, so a scene loaded twice or in another order fails too.
            Assert.Equal(["Intro", "Loading", "MainMenu"], scenes);
            Assert.False(game.Shows("Logo"));
            var profile = UserStates.Read<UserProfileState>();
            Assert.StartsWith("DeridOzuder", profile.userName);
            Assert.True(profile.Diamonds > 0);
            Assert.Equal(12, CatalogueSize());
            Assert.NotEmpty(UserStates.Read<StoreState>().products);
            Assert.Equal(3, UserStates.Read<GlobalConfigState>().diamondsCostPerTurn.Length);
            PrintPlayer();
        }, new() { Folder = folder.Path }));

        // Stands for a draft left behind when the program stopped in the middle of writing. The
        // next start has to remove it and still find the same player.
        string draft = folder.File("player/UserStates/JourneyStateHandler.7.tmp");
        File.WriteAllText(draft, "The power went here.");
        string second = Isolated.Run(() => Journey.Play(game =>
        {
            game.ReachMenu();
            PrintPlayer();
        }, new() { Folder = folder.Path }));

        // Compares the whole printed line, so both the id and the name have to be the same.
        Assert.Equal(PlayerIn(first), PlayerIn(second));
        Assert.False(File.Exists(draft));
    }

    [Fact]
    public void Without_a_server_the_splash_says_so_and_goes_on_when_it_is_back() => Isolated.Run(() => Journey.Play(game =>
    {
        // The text is matched up to the colon, which leaves the port open.
        game.UntilSeen("We couldn’t reach the server at http://127.0.0.1:");
        game.Step();
        Assert.NotEqual("", game.TextOf(CloseButton));
        game.Wait(5);
        game.Picture("no-internet");

        // Closing it too early brings it back, and only one.
        game.PressBack();
        game.Wait(3);
        // Closing without a server starts another attempt, which fails again. Its notice must
        // replace the first and not lie on top of it.
        Assert.Single(Scenes.FindAll<Lyr.UI.UIPopupPanel>());
        Assert.Equal("Splash", Scenes.ActiveName);

        // The server has to be back before the tap, or the new attempt would fail like the others.
        game.StartServer();
        game.Tap(CloseButton);
        game.ReachMenu();
        Assert.Equal(12, CatalogueSize());
    }, new() { ServerIsOff = true }));

    [Fact]
    public void A_folder_that_cannot_be_used_is_named_by_a_notice_that_ends_the_program()
    {
        using var folder = new TempFolder();
        string root = folder.Path;
        Isolated.Run(() =>
        {
            // This journey is built by hand and not by Journey.Play, so the data folder must be
            // set before anything asks for it. The notice is then shown directly, with a path that
            // serves as text alone.
            Device.DataFolder = root;
            var game = new Journey(root);
            ClosedFolder.Show("/games/Quillon");
            game.UntilSeen("Check its folder and try again.\n/games/Quillon");
            game.Wait(0.5);
            game.Picture("closed-folder");
            game.Tap(CloseButton);
            game.Until(() => Engine.IsQuitRequested, 2);
        });
    }

    [Fact]
    public void A_configuration_that_comes_after_the_logo_hands_over_once() => Isolated.Run(() => Journey.Play(game =>
    {
        var late = new TaskCompletionSource();
        // Holds each request until late is completed, then sends it. ContinueWith yields a task
        // within a task, and Unwrap makes the caller wait for the answer itself. Requests made
        // after the release pass straight through.
        game.OnTheLine = (_, send) => late.Task.ContinueWith(_ => send()).Unwrap();
        int intros = 0;
        Scenes.Loaded += (scene, _) => intros += scene == "Intro" ? 1 : 0;

        // Frames that waited for the held request would let it run into its time-out on a busy machine.
        int patience = Headless.Patience;
        Headless.Patience = 0;
        game.Wait(3.5);
        Headless.Patience = patience;
        // After 3.5 seconds without a configuration the splash must still be in charge and
        // loading.
        Assert.Equal(("Splash", true), (Scenes.ActiveName, SplashFx.loading));
        late.SetResult();
        game.ReachMenu();
        // Exactly one Intro shows that the logo's end and the late configuration did not both hand
        // over.
        Assert.Equal((1, false), (intros, SplashFx.loading));
    }));

    [Fact]
    public void A_sign_in_that_takes_its_time_shows_a_bar() => Isolated.Run(() => Journey.Play(game =>
    {
        // Keeps back the answers to the sign-in until SetResult is called near the end. Other
        // requests are answered as usual.
        var late = game.HoldAnswers(request => request.Is(GamePacketType.Login));
        game.Until(() => Scenes.ActiveName == "Intro");
        int patience = Headless.Patience;
        Headless.Patience = 0;
        // Together with the wait of 3 seconds below, this pins the bar down: it is hidden one
        // second after Intro is seen and visible after four, so a quick sign-in shows none.
        game.Wait(1);
        Assert.False(game.Shows("Bar"));
        game.Wait(3);
        Assert.True(game.Shows("Bar"));
        game.Until(() => game.Find("StillTrying").Get<CanvasGroup>()!.Alpha == 1, seconds: 6);
        game.Picture("slow-sign-in");
        // The old value has to return before the answer is released, because ReachMenu again waits
        // for real requests.
        Headless.Patience = patience;
        late.SetResult();
        game.ReachMenu();
    }));

    [Fact]
    public void A_version_that_is_too_old_leads_to_the_store_and_never_further() => Isolated.Run(() => Journey.Play(game =>
    {
        // The tap opens the store, but the notice has to stay: five seconds later the button is
        // still there, the scene is still the splash and one address has been opened.
        game.Tap(CloseButton);
        game.Wait(5);
        Assert.Equal("https://store.example/", Assert.Single(game.OpenedAddresses).AbsoluteUri);
        Assert.Equal(("Splash", true), (Scenes.ActiveName, game.Shows(CloseButton)));
    }, new()
    {
        Server = server => server with
        {
            Configure = config =>
                (config.minimumSupportAppVersion, config.UnsupportedApplyURL) = (9999, "https://store.example/"),
        },
    }));

    /// <summary>
    /// With 0 the update is an offer: "yes" opens the page, the next message follows and the offer
    /// does not return. With 9 it is forced: the close button opens the same page and the notice
    /// still stands.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(9)]
    public void The_version_document_tells_of_a_newer_version_once_or_for_ever(int oldest) => Isolated.Run(() =>
    {
        using var folder = new TempFolder();
        File.WriteAllText(folder.File("versions.json"), $$"""
            {
              "build": { "android": {
                "updateCheck": 1, "curVersion": 9.1, "forceUpdateVersion": {{oldest}}, "loadImage": 1,
                "comingSoonCheck": 1, "comingSoonVersionNumber": 2, "comingSoonMessage": "Soon there will be more songs."
              } }
            }
            """);
        // The document gives no address for its picture, which is found beside it in the same
        // folder.
        File.WriteAllBytes(folder.File("versionControl_Image.png"), Convert.FromBase64String(
            "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=="));
        // A file address lets the game read the document straight from the folder, without a
        // server for it.
        string address = new Uri(folder.File("versions.json")).AbsoluteUri;
        Journey.Play(game =>
        {
            game.UntilSeen("Time to update");
            game.Wait(0.5);
            game.Picture($"version-{oldest}");
            if (oldest == 0) Assert.Equal(1, Scenes.Find<UIPopupPanel>()!.icon.Sprite!.Texture.Width);
            game.Tap(oldest > 1 ? CloseButton : YesButton);
            // The pattern asks for exactly one opened address, so a page opened twice fails.
            game.Until(() => game.OpenedAddresses is [{ AbsolutePath: "/about" }]);
            game.Wait(0.5);
            game.UntilSeen(oldest > 1 ? "Time to update" : "Soon there will be more songs.");
            if (oldest > 1) return;

            // The clock is set anew, as after the machine has slept.
            game.PressBack();
            // Fetching the time would be the occasion to check the version again. An offer already
            // answered must stay away.
            NetworkUtils.OnGlobalTimeFetched?.Invoke();
            game.Wait(5);
            Assert.False(game.Sees("Time to update"));
        }, new() { Server = server => server with { Configure = config => config.adsConfigUrl = address } });
    });

    [Fact]
    public void Without_an_address_the_version_document_is_asked_of_the_games_own_host() => Isolated.Run(() => Journey.Play(game =>
    {
        game.AllowErrors("Unable to find the ads network config file");
        game.Until(() => Prefs.Has(BundleVersionChecker.AdNetworksKey));
    }, new() { Server = server => server with { Configure = config => config.adsConfigUrl = "" } }));

    [Fact]
    public void Under_maintenance_the_splash_never_hands_over_and_its_button_quits() => Isolated.Run(() => Journey.Play(game =>
    {
        game.UntilSeen("We’re working on the game");
        // Ten seconds is well beyond the time in which the splash hands over otherwise, so staying
        // this long shows that it is held.
        game.Wait(10);
        Assert.Equal("Splash", Scenes.ActiveName);
        game.Tap(CloseButton);
        game.Until(() => Engine.IsQuitRequested, seconds: 2);
    }, new() { Server = server => server with { Configure = config => config.isUnderMaintenance = true } }));

    [Theory]
    [InlineData("Intro")]
    [InlineData("Loading")]
    public void A_connection_lost_before_the_first_menu_is_mended(string scene) => Isolated.Run(() => Journey.Play(game =>
    {
        game.Until(() => Scenes.ActiveName == scene);
        game.CutConnection();
        game.Until(() => game.Shows(CloseButton));
        game.Wait(1);
        game.Picture($"cut-in-{scene}");

        game.RestoreConnection();
        // The notice has to wait for the player even though the connection is back: the tap below
        // needs its button after these six seconds.
        game.Wait(6);
        game.Tap(CloseButton);
        game.ReachMenu();
        Assert.Equal(12, CatalogueSize());
    }));

    [Fact]
    public void Escape_in_the_menu_asks_before_it_leaves() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        game.PressBack();
        game.Until(() => game.Shows(YesButton));
        game.Wait(0.5);
        game.Picture("leave");
        // The second press closes the question. It must count neither as a yes nor as a new
        // question.
        game.PressBack();
        game.Until(() => !game.Shows(YesButton));
        game.Wait(1);
        Assert.False(game.Shows(YesButton) || Engine.IsQuitRequested);

        game.PressBack();
        game.Tap(YesButton);
        // Leaving has two steps: the token is cancelled first, so that work listening to it can
        // end, and the quit itself is requested within two seconds after.
        game.Until(() => Engine.QuitToken.IsCancellationRequested);
        Assert.False(Engine.IsQuitRequested);
        game.Until(() => Engine.IsQuitRequested, seconds: 2);
    }));

    [Fact]
    public void A_deleted_account_leaves_nothing_behind_and_a_new_player_begins() => Isolated.Run(() => Journey.Play(game =>
    {
        const string Trace = "a trace of the old player";
        game.ReachMenu();
        // Kept for comparison at the end: the player's id has to change, while the device id and
        // the content key belong to the device and must stay.
        var (oldId, deviceId, contentKey) = (AppNetController.Getuserid, Device.Id, ContentCredentials.Key);
        int controllers = Registry.AppControllers.Count;
        // From here on the same text is laid in a static field, a damaged copy, two states and the
        // track data, so that one search at the end finds whatever was forgotten.
        Constants.SongPlayedID = Trace;
        File.WriteAllText(Path.Combine(Device.DataFolder, "preferences.json.damaged"), Trace);
        UserStates.Change<CurrentSongState>(state => state.setCustomSongDetails(new SongDetails { songId = Trace }));
        UserStates.Change<UserProfileState>(profile => profile.timeStamp = Trace);
        Utils.EventAsync(new SetSongTrackDataEvent(Trace));
        // These songs are kept under another player's name, so they are no trace of the old one
        // and their file must outlast the deletion.
        UserStates.Change<ImportedSongsState>(others => others.Keep("a sister", [new() { songId = "UUS_1" }]));

        bool deleted = false;
        Constants.CallApi(new DeleteAccountRequest(), _ => deleted = true);
        game.Until(() => deleted);

        // Two refusals come at once, and a third only when the new player is there.
        var late = game.HoldAnswers(request => request.Is(GamePacketType.News));
        Constants.CallApi(new NewsRequest());
        Constants.CallApi(new UserProfileRequest());
        Constants.CallApi(new JourneyRequest());
        game.UntilSeen("ACCOUNT DELETED!");
        game.Wait(1);
        game.Tap(CloseButton);
        game.Tap("Accept");
        game.Tap("GLNxt");
        game.ReachMenu();
        // This releases an answer to a request of the deleted player. It must not bring the notice
        // back or throw out the new player.
        late.SetResult();
        game.SettleInMenu();
        Assert.False(game.Sees("ACCOUNT DELETED!"));
        Assert.Equal(AppNetController.config.clientVersion, Prefs.GetInt(Constants.clientVersionKey));
        Lyr.Net.Interceptor.ResponseInterceptor.instance!.ForceSave();

        Assert.NotEqual(oldId, AppNetController.Getuserid);
        Assert.Equal(12, CatalogueSize());
        // An equal count shows that starting over replaced the controllers and did not add a
        // second set.
        Assert.Equal(controllers, Registry.AppControllers.Count);
        Assert.Single(Registry.SceneControllers);
        Assert.Equal(deviceId, File.ReadAllText(Path.Combine(Device.DataFolder, "device-id")));
        Assert.Equal(contentKey, ContentCredentials.Key);
        Utils.EventAsync(new GetSongTrackDataEvent(track => Assert.Equal("", track)));

        // Saving is what would bring a record that lived on in memory back to the disk.
        UserStates.Change<CurrentSongState>(_ => { });
        // The copies have to be written before the folder is searched, or one could appear after
        // the search has passed.
        KeptFile.FinishCopies();
        Assert.All(Directory.GetFiles(Device.DataFolder, "*", SearchOption.AllDirectories), file =>
        {
            string text = File.ReadAllText(file);
            // State files are encrypted, so the trace would not be found in them as they are.
            // Decrypt puts the plain text into the same variable, and a failure counts as a fault
            // instead of passing unsearched.
            if (file.Contains("UserStates")) Assert.True(new AESEncryptionSystem().Decrypt(ref text));
            Assert.DoesNotContain(Trace, text);
        });
        Assert.True(File.Exists(Path.Combine(UserState.FilePath, nameof(ImportedSongsStateHandler))));
    }));

    /// <summary>
    /// Counts distinct song ids over all sections, so a song listed in several counts once:
    /// sections with A, B and B, C give 3. A missing catalogue throws and so fails the journey.
    /// </summary>
    internal static int CatalogueSize() => UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse().songs!.Values
        .SelectMany(sections => sections).SelectMany(section => section.songItem!).DistinctBy(song => song.songId).Count();

    /// <summary>
    /// The word at the start of the line is what PlayerIn searches for, so the two have to change
    /// together.
    /// </summary>
    static void PrintPlayer() =>
        Console.WriteLine($"player {AppNetController.Getuserid} {UserStates.Read<UserProfileState>().userName}");

    /// <summary>
    /// Single throws unless exactly one line matches, so a run whose output is read here must call
    /// PrintPlayer once, no more and no less.
    /// </summary>
    static string PlayerIn(string output) => output.Split('\n').Single(line => line.StartsWith("player "));
}
