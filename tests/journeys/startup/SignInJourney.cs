/*
 * Follows a player from the terms to the menu, through linking an account, changing to another,
 * and starts with a bad line or no server. Tests that need several starts share one folder between
 * their Isolated.Run calls, so each call finds what the last one left on the device and on the
 * server. Troubles are made by OnTheLine, which handles the requests, by Relay, which edits the
 * answers, or by starting with the server off. The helpers in SigningIn work the account chooser
 * and reload the game. Players are counted in the server's database without the residents, who are
 * kept in the same table.
 */
using Dozir;
using Lyr;
using Lyr.Net.Transactions;
using PluginEvents.Social.GPGS;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using Quillon.Server;

namespace Quillon.Journeys;

/// <summary>Becoming a player, being known ever after, and changing from one account to another.</summary>
public class SignInJourney
{
    /// <summary>
    /// Names of buttons, as Tap, Find and Shows take them, not the words written on them.
    /// </summary>
    const string Yes = "YESButton", No = "NOButton", WayOn = "CloseBtn";

    [Fact]
    public void A_new_player_accepts_the_terms_and_is_never_asked_or_kept_waiting_again()
    {
        // Outlives all three starts below, which is what makes them starts of the same device.
        using var folder = new TempFolder();
        string root = folder.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            game.Find("Accept");
            game.Wait(0.9);
            game.Picture("signin-terms");
            // The button is locked at first, and the test presses it only after opening the terms.
            Assert.False(game.Find("Accept").Get<Button>()!.Interactable);
            game.Tap("Links/Terms");
            game.Tap("Accept");
            Assert.Equal("/texts/Terms.txt?language=English", Assert.Single(game.OpenedAddresses).PathAndQuery);

            // The account is made, but the answer is lost, and then the power.
            bool isMade = false;
            game.OnTheLine = async (request, send) =>
            {
                bool isSignIn = request.Is(GamePacketType.Login);
                // Sending comes first, so that the server has done its work before the answer is
                // thrown away. The other way round, no account would have been made.
                await send();
                if (!isSignIn) return;
                isMade = true;
                throw new HttpRequestException("The answer is lost.");
            };
            // The start ends here, before the game can sign in again. What it does about the lost
            // answer is left to the next start.
            game.Until(() => isMade);
        }, new() { Folder = root, ReadsTerms = true }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.SignInWithGoogle("Asha");
            game.Until(() => NameEntryUI.SavedLogin == LoginType.Google);
            game.AskLive<UserDetails>(new UserProfileRequest());
            // Reports a trouble, which gives the server cause to ask for the logs at the next
            // start.
            APIManager.instance!.CallPotentialIssue("Trouble", "Something went wrong.");
            APIManager.instance.CallPotentialAPI(minimising: true);
            game.UntilIdle();
        }, new() { Folder = root, ReadsTerms = true }));

        Isolated.Run(() => Journey.Play(game =>
        {
            // Sign-in gets no answer until late is released, yet the menu must be reached, and
            // with less patience than usual. This proves that a known player does not wait for the
            // server.
            var late = game.HoldAnswers(request => request.Is(GamePacketType.Login));
            int patience = Headless.Patience;
            Headless.Patience = 5;
            game.ReachMenu();
            Headless.Patience = patience;
            late.SetResult();
            game.UntilIdle();

            using var database = new Database(Path.Combine(root, "server/players.db"), TimeProvider.System);
            // A single player means that signing in again after the lost answer found the account
            // already made instead of making a second.
            Assert.Equal(1, database.Number($"SELECT count(*) FROM players WHERE id NOT IN (SELECT player FROM residents)"));

            // After the trouble of the last start the server has asked for the logs. They tell it all but who played.
            string logs = Path.Combine(root, "server/uploads/logs");
            game.Until(() => Directory.Exists(logs) && Directory.GetFiles(logs) is [_]);
            using var archive = System.IO.Compression.ZipFile.OpenRead(Directory.GetFiles(logs)[0]);
            string log = string.Concat(archive.Entries.Select(entry => new StreamReader(entry.Open()).ReadToEnd()));
            // Shows that the log really holds the sign-in, so the search for secrets below is not
            // passed by an empty log.
            Assert.Contains("packetType  Login", log);
            string account = Json.Read<NetworkAccount>(Secrets.Get("Account-google")!).id;
            // The player's id, the id of his account, the id of the device and the messaging token
            // would each tell who played.
            Assert.All([AppNetController.Getuserid, account, Device.Id, Prefs.GetText(FirebaseMessageService.TokenKey)],
                secret => Assert.DoesNotContain(secret, log));
            game.UntilIdle();
            // Once the logs have been delivered, the server must not ask for them again.
            Assert.Equal(-1, game.AskLive<BGMResponce>(new BGMRequest()).logReqid);
        }, new() { Folder = root, ReadsTerms = true, Server = options => options with { WantsLogs = true } }));
    }

    [Fact]
    public void Ten_starts_with_every_trouble_on_the_line_lead_to_the_same_player()
    {
        using var folder = new TempFolder();
        string root = folder.Path;
        Isolated.Run(() => Journey.Play(game => game.SettleInMenu(), new() { Folder = root }));
        for (int start = 0; start < 10; start++)
        {
            // The remainders mix place and kind of trouble. Start 1 loses the line in scene 1 and
            // has it back after 4 seconds, start 2 loses it in scene 2 for good, and start 3 is
            // slow instead.
            var scene = (SceneType)(start % 4);
            bool isSlow = start % 3 == 0;
            double outage = start % 2 * 4;
            Isolated.Run(() => Journey.Play(game =>
            {
                // Slow, gone for a few seconds, or gone for good.
                if (isSlow) game.OnTheLine = (_, send) => Task.Delay(400).ContinueWith(_ => send()).Unwrap();
                game.Until(() => Scenes.ActiveName == scene.ToString());
                // The line is cut only once the chosen scene is active, so that the trouble
                // strikes there and not before.
                if (!isSlow) game.CutConnection();
                if (outage > 0)
                {
                    game.Wait(outage);
                    game.RestoreConnection();
                }
                // The condition also acts: it taps the panel away whenever it shows, since it may
                // come at any time and more than once. It holds only in the main menu with the
                // loading screen gone.
                game.Until(() =>
                {
                    if (game.Shows(WayOn)) game.Tap(WayOn);
                    return Scenes.ActiveName == nameof(SceneType.MainMenu) && Scenes.Find<LoadingSceneProgress>() == null;
                });
                // The full catalogue must be there even if the line never came back.
                Assert.Equal(12, StartupJourney.CatalogueSize());
            }, new() { Folder = root }));
        }
        using var database = new Database(Path.Combine(root, "server/players.db"), TimeProvider.System);
        // The player was made by the start before the loop, and none of the ten after it may add
        // another.
        Assert.Equal(1, database.Number($"SELECT count(*) FROM players WHERE id NOT IN (SELECT player FROM residents)"));
    }

    [Fact]
    public void Answers_about_age_and_gender_travel_with_the_sign_in() => Isolated.Run(() => Journey.Play(game =>
    {
        string? age = null, gender = null;
        // Only listens and sends each request on unchanged. If there are several sign-ins, the
        // last one counts.
        game.OnTheLine = (request, send) =>
        {
            if (request.Is(GamePacketType.Login) && Asking.Opened(request) is { } login)
                (age, gender) = ((string?)login["age"], (string?)login["gender"]);
            return send();
        };
        game.Find("Accept");
        // Opens the question about the generation directly, in place of the terms.
        Utils.EventSync(new Lyr.GameEvents.UIScreenEvent((int)IntroScreenType.GenerationSelection));
        game.Find("Nintys");
        game.Wait(0.5);
        game.Picture("signin-generation");
        game.Tap("Nintys");
        game.Find("WOMEN");
        game.Wait(0.5);
        game.Picture("signin-gender");
        game.Tap("WOMEN");
        game.ReachMenu();
        // The button named Nintys must travel as "90s", while the gender goes under the name of
        // its button.
        Assert.Equal(("90s", "WOMEN", true), (age, gender, TermsConditions.AreAccepted));
    }, new() { ReadsTerms = true }));

    [Fact]
    public void Each_account_finds_its_own_and_only_its_own() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        string first = AppNetController.Getuserid;
        // The volume and one imported song are the marks by which the first player's state is
        // known again after each change of account.
        Constants.MusicVolume = 0.3f;
        UserStates.Change<CustomSongCollectionState>(songs => songs.customSongCollection = [new() { songId = "UUS_1" }]);

        // A guest who links an account stays the same player.
        game.SignInWithGoogle("Asha", picture: "signin-chooser");
        game.Until(() => NameEntryUI.SavedLogin == LoginType.Google);
        Assert.Equal((first, true), (AppNetController.Getuserid, Constants.ShowLoginPopup));
        // Read before the reward is claimed, and the menu must show this same number afterwards.
        // The gems are thus already in the balance, and claiming must not add them a second time.
        long gems = Tour.OnTheServer().Balance(Goods.Gems);
        game.Reload();
        game.Find("OkBtn");
        game.Wait(0.5);
        game.Picture("signin-thanks");
        game.Tap("OkBtn");
        game.Find("Claim");
        game.Wait(1);
        game.Tap("Claim");
        game.Until(() => Constants.SocialLoginProductRewardList is null && !game.Shows("Claim"));
        game.Until(() => game.Shown("DiamondButton") == gems, 2);

        // Another account than last time, and second thoughts.
        Utils.EventAsync(new LogOut());
        game.SignInWithGoogle("Ben");
        game.UntilSeen("Switch account?");
        game.Wait(0.5);
        game.Picture("signin-change");
        game.Tap(No);
        game.Until(() => Scenes.ActiveName == nameof(SceneType.Intro));
        game.SettleInMenu();
        // Having said no, the player is still the first with all that is his, but since the
        // log-out he counts as a guest.
        AssertFirst(LoginType.Guest);

        // Asha was typed in before, so she is now picked from the list of known accounts.
        game.SignInWithGoogle("Asha", isThere: true);
        game.Until(() => NameEntryUI.SavedLogin == LoginType.Google);
        Utils.EventAsync(new LogOut());

        // The game may be ended in the middle of the change.
        bool isPutAside = false;
        // Looks at the moment the player is being forgotten: his song must already be in the
        // imported songs by then, or a game ended right here would lose it. The flag stays set
        // once this was seen.
        Utils.EM.AddListener<ForgetPlayerHandle>(_ => isPutAside |= UserStates.Read<ImportedSongsState>().Knows("UUS_1"));
        game.SignInWithGoogle("Ben", isThere: true);
        game.Tap(Yes);
        game.Until(() => AppNetController.Getuserid != first);
        // Raises Ben's level behind the game's back. The block closes the database before the
        // reload, which must then bring the new level.
        using (var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System))
        {
            var ben = database.LoadPlayer(AppNetController.Getuserid)!;
            ben.Level = 2;
            database.Save(ben);
        }
        game.Reload();
        // The volume stays at 0.3 under Ben too, while the song of the first player must be gone
        // from his collection.
        Assert.Equal((0.3f, 0, true), (Constants.MusicVolume, ImportedSongs(), isPutAside));
        Assert.Equal("Ben", UserStates.Read<UserProfileState>().userName);
        // Level 2 was reached before this start, so its panel must not be shown again, but the one
        // for level 3 may still come.
        Assert.Equal((2, false, true), (UserStates.Read<UserProfileState>().userVenue,
            LevelUpPanelManager.Instance.CanShowLevelUpPanel(2), LevelUpPanelManager.Instance.CanShowLevelUpPanel(3)));

        Utils.EventAsync(new LogOut());
        game.SignInWithGoogle("Asha", isThere: true);
        game.Tap(Yes);
        game.Until(() => AppNetController.Getuserid == first);
        game.Reload();
        // The first player has everything back, now with Google as his way in.
        AssertFirst(LoginType.Google);

        // The name is Asha for the guest as well, because the account was linked before the first
        // call.
        void AssertFirst(LoginType kind) => Assert.Equal(
            (first, kind, 0.3f, 1, "Asha"),
            (AppNetController.Getuserid, NameEntryUI.SavedLogin, Constants.MusicVolume, ImportedSongs(),
                UserStates.Read<UserProfileState>().userName));

        static int ImportedSongs() => UserStates.Read<CustomSongCollectionState>().customSongCollection.Count;
    }));

    [Fact]
    public void A_new_account_starts_without_the_server_as_the_guest_did()
    {
        using var folder = new TempFolder();
        string root = folder.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.Tap("ProfileButton");
            game.Tap("GoogleLogin");
            game.OpenAccount("Asha");
            // The menu must first be left. Otherwise the next line could be content with the one
            // still open.
            game.Until(() => Scenes.ActiveName != nameof(SceneType.MainMenu));
            game.SettleInMenu();
        }, new() { Folder = root }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            // The server is off, so the account and all 12 songs can come only from what the first
            // start left on the device.
            Assert.Equal((LoginType.Google, 12), (NameEntryUI.SavedLogin, StartupJourney.CatalogueSize()));

            // Now another player takes his place.
            game.StartServer();
            game.Until(() => NetworkUtils.IsConnected);
            Utils.EventAsync(new LogOut());
            game.SignInWithGoogle("Ben");
            game.Tap(Yes);
            // The name changes only when Ben has taken over, and the reload must not come before
            // that.
            game.Until(() => UserStates.Read<UserProfileState>().userName != "Asha");
            game.Reload();
        }, new() { Folder = root, ServerIsOff = true }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            Assert.Equal(("Ben", 12), (UserStates.Read<UserProfileState>().userName, StartupJourney.CatalogueSize()));
        }, new() { Folder = root, ServerIsOff = true }));
    }

    [Fact]
    public void Who_was_asked_to_change_his_account_when_the_line_went_plays_on_as_himself()
    {
        using var folder = new TempFolder();
        string root = folder.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.SignInWithGoogle("Asha");
            game.Until(() => NameEntryUI.SavedLogin == LoginType.Google);
            game.Reload();
            Utils.EventAsync(new LogOut());
            game.SignInWithGoogle("Ben");
            // The start ends with the question on the screen and no answer given.
            game.Find(Yes);
        }, new() { Folder = root }));

        Isolated.Run(() => Journey.Play(game =>
        {
            // The question is there again, but without a server the yes cannot be carried out. The
            // panel is closed, and the no that follows leads Asha back into her own game.
            game.Tap(Yes);
            game.Tap(WayOn);
            game.Tap(No);
            game.SettleInMenu();
            Assert.Equal(("Asha", 12), (UserStates.Read<UserProfileState>().userName, StartupJourney.CatalogueSize()));
        }, new() { Folder = root, ServerIsOff = true }));
    }

    [Fact]
    public void Whom_the_server_has_lost_is_not_asked_off_line_to_start_over()
    {
        using var folder = new TempFolder();
        string root = folder.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            using (var database = new Database(Path.Combine(root, "server/players.db"), TimeProvider.System))
                database.Run($"DELETE FROM players WHERE id = {AppNetController.Getuserid}");
            // The Reload helper would not do here, as it goes on to the menu, and the question
            // stands in the way.
            IntroSceneHandler.ReloadScene();
            game.UntilSeen("Start over?");
            // The question is left open, so the next start begins with it undecided.
            game.Wait(5);
        }, new() { Folder = root }));

        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            game.Wait(5);
            // Off line nobody can tell whether the player is really lost, so he must simply play
            // on.
            Assert.False(game.Sees("Start over?"));
        }, new() { Folder = root, ServerIsOff = true }));
    }

    [Fact]
    public void After_refusals_the_panel_offers_another_name_and_another_way() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        bool isRefused = true;
        // Reads the flag at every answer, so clearing it later lets sign-in through without
        // another Edit.
        relay.Edit = (type, answer) =>
        {
            if (type == GamePacketType.Login && isRefused) answer["status"] = (int)ResponseStatus.InvalidFormat;
        };
        for (int time = 0; time < 3; time++)
        {
            game.Tap(WayOn);
            // Waits until the panel has gone, so that one refusal is not tapped away twice and
            // counted as two.
            game.Until(() => !game.Shows(WayOn));
        }
        game.Wait(0.5);
        game.Picture("signin-panel");

        game.Tap("UserName");
        // Puts the caret behind the name already in the field, so that the sign is added at its
        // end.
        Headless.PressKey(Key.End);
        Headless.Type("!");
        game.UntilSeen("Special characters are not allowed!");
        Assert.False(game.Find("ConfirmButton").Get<Button>()!.Interactable);
        game.Picture("signin-bad-name");

        game.Tap("GoogleLogin");
        game.Find("AccountChooser");
        // Leaving the chooser without an account must lead back to the panel, not into a new
        // attempt.
        game.PressBack();
        game.Find("UserName");

        isRefused = false;
        game.Tap("FbLogin");
        game.OpenAccount("Chitra");
        game.SettleInMenu();
        Assert.Equal((LoginType.Facebook, "Chitra"), (NameEntryUI.SavedLogin, UserStates.Read<UserProfileState>().userName));
    }));

    [Fact]
    public void Who_is_in_plays_on_when_another_account_needs_a_newer_game() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        game.SettleInMenu();
        // Set only once the player is in, so his own sign-in was not touched and just the attempt
        // with the other account is refused.
        relay.Edit = (type, answer) =>
        {
            if (type == GamePacketType.Login) answer["status"] = (int)ResponseStatus.NotSupportedVersion;
        };
        game.Tap("ProfileButton");
        game.Tap("GoogleLogin");
        game.OpenAccount("Asha");
        game.UntilSeen("Something went wrong");
        game.Tap("CloseBtn");
        Utils.EventAsync(new Lyr.GameEvents.LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: true));
        // Waits for the old menu to be gone, as ReachMenu might otherwise be met by it before the
        // new one is loaded.
        game.Until(() => !Constants.IsMainMenuLoaded);
        game.ReachMenu();
    }));
}

static class SigningIn
{
    /// <summary>As a screen of the menu does it.</summary>
    public static void SignInWithGoogle(this Journey game, string name, bool isThere = false, string? picture = null)
    {
        APIManager.instance.loginHandler.Login(LoginType.Google, answer => NameEntryUI.Adopt(answer!), "");
        // An account used before is picked from the list, and nothing has to be typed. The tap
        // goes to the parent of the label, which is the row that bears the name.
        if (isThere)
        {
            game.UntilSeen(name);
            game.Wait(0.5);
            game.Picture("signin-accounts");
            game.Tap(Scenes.FindAll<Label>().First(label => label.Text == name).Node.Parent!.Name);
            return;
        }
        game.OpenAccount(name, picture);
    }

    /// <summary>
    /// Needs the chooser to be open or on its way. It returns only when the page has closed, but
    /// the sign-in itself may still be running, so callers wait for its outcome themselves.
    /// </summary>
    public static void OpenAccount(this Journey game, string name, string? picture = null)
    {
        game.Find("Owner");
        Headless.Type(name);
        game.Wait(0.5);
        // Must come before Enter, which closes the page.
        if (picture is not null) game.Picture(picture);
        Headless.PressKey(Key.Enter);
        game.Until(() => !game.Shows("OpenAccount"));
    }

    public static void Reload(this Journey game)
    {
        game.Wait(1);
        IntroSceneHandler.ReloadScene();
        // Without this wait the menu still open could pass for the one after the reload.
        game.Until(() => Scenes.ActiveName == nameof(SceneType.Intro));
        game.SettleInMenu();
    }
}
