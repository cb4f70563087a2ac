/*
 * Starts the game on damaged files, a full disk, a wrong clock and spoilt server answers, and
 * checks what the player is told and what survives. The largest journey plays once to fill a
 * folder, then gives each entry of Cases its own copy, spoils that copy and lets Start play and
 * judge it in an isolated run. Start gets an index and looks the case up in Cases again. The
 * constants are shared by the run that fills the folder and the runs that check it, so a change to
 * one counts for both sides. The other journeys prepare their own disk, clock, relay or failing
 * handler.
 */
using System.Runtime.InteropServices;
using Lyr;
using Lyr.GameEvents;
using Lyr.Net.Transactions;
using Newtonsoft.Json.Linq;
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys;

/// <summary>Real starts on spoilt files and with spoilt answers: what the player sees, and what is still there.</summary>
public class SpoiltStartJourney
{
    /// <summary>
    /// Start compares this with ==, so the saved settings have to give back exactly the same float.
    /// </summary>
    const float Volume = 0.4f;
    /// <summary>
    /// Start expects 100 - 3 = 97 gems and an accumulated score of exactly 500, so any further
    /// spending or scoring in the prepared run would break its checks.
    /// </summary>
    const int Spent = 3, Score = 500;
    const string WayOn = "CloseBtn", Yes = "YESButton";

    /// <summary>Kept on the device, and nobody else's business.</summary>
    const string OwnKey = "CurrentLevel";

    /// <summary>
    /// Each flag stands for one comparison at the end of Start. All is the sum 1 + 2 + 4 + 8 and
    /// the default of a case, so a new flag has to be added to it as well.
    /// </summary>
    [Flags]
    enum Kept { Nothing = 0, Player = 1, Settings = 2, Gems = 4, Run = 8, All = 15 }

    /// <param name="Mend">What the player does about it before pressing the button.</param>
    sealed record Case(
        string What, Action<string> Spoil, string Sees = "", Kept Keeps = Kept.All, string Button = WayOn,
        Action<string>? Mend = null);

    // In the folder of a player who has turned the music down, spent some gems and played a song without a connection.
    static readonly Case[] Cases =
    [
        new("preferences cut", root => Cut(root, "player/preferences.json")),
        new("preferences full of zeros", root => Clear(root, "player/preferences.json")),
        new("preferences gone", root => File.Delete(At(root, "player/preferences.json"))),
        new("preferences unreadable", root => Block(root, "player/preferences.json"), "can’t use its saved data"),
        new("preferences and their copy cut", root =>
        {
            // With the file alone cut, as in the first case, everything is kept. Here its copy is
            // cut too, so the player is a new one, and gems and score, which the server is asked
            // for by player, go with the old one.
            Cut(root, "player/preferences.json");
            Cut(root, "player/preferences.json.copy");
        }, "so you’ll start as a new player", Kept.Nothing),
        new("device id unreadable", root => Block(root, "player/device-id"), "can’t use its saved data"),
        new("keys full of zeros", root => Clear(root, "player/secrets.key")),
        new("all states cut", root =>
        {
            // GetFiles already gives whole paths, and Path.Combine with an empty second part
            // returns the first unchanged, so Cut works on the state file itself.
            foreach (string state in Directory.GetFiles(At(root, "player/UserStates"))) Cut(state, "");
        }),
        new("states unreadable", root =>
        {
            // A plain file now stands where a folder is needed, so no state can be read or written
            // beneath that path.
            Directory.Delete(At(root, "player/UserStates"), recursive: true);
            File.WriteAllText(At(root, "player/UserStates"), "");
        }, "can’t use its saved data"),
        new("states gone", root => Directory.Delete(At(root, "player/UserStates"), recursive: true)),
        new("queue cut", root => Cut(root, "player/OfflineRequests.json")),
        new("answers cut", root => Cut(root, "player/OfflineResponses.json")),
        new("port unreadable", root => Block(root, "server/port")),
        new("database cut", root => Cut(root, "server/players.db"), "We went back to the copy from"),
        new("database empty", root => File.WriteAllText(At(root, "server/players.db"), ""), "We went back to the copy from"),
        new("database gone", root => File.Delete(At(root, "server/players.db")), "We went back to the copy from"),
        new("database and its copy cut", root =>
        {
            // Without either database the server has lost player, gems and run. The music volume
            // lies in the player's own files and is the one thing expected to last.
            Cut(root, "server/players.db");
            Cut(root, "server/players.db.copy");
        }, "Start over?", Kept.Settings, Yes),
        new("database unreadable", root =>
        {
            // The database is moved aside instead of deleted, so that Mend can bring it back.
            // Block then finds no file to delete, which File.Delete accepts without an exception.
            File.Move(At(root, "server/players.db"), At(root, "server/elsewhere"));
            Block(root, "server/players.db");
        }, "can’t use its saved data", Mend: root =>
        {
            // The blocking folder has to go first, because a file cannot be moved onto a folder.
            // Start calls this before it taps the button, so the next attempt finds the real
            // database.
            Directory.Delete(At(root, "server/players.db"));
            File.Move(At(root, "server/elsewhere"), At(root, "server/players.db"));
        }),
    ];

    /// <summary>
    /// The folder is prepared once and copied for each case, so the cases cannot disturb one
    /// another. Faults are gathered as text and reported together, so one failing case does not
    /// hide the rest.
    /// </summary>
    [Fact]
    public void Whatever_file_is_spoilt_the_player_is_told_what_is_missing_and_keeps_the_rest()
    {
        using var folder = new TempFolder();
        Isolated.Run(() => Journey.Play(game =>
        {
            game.SettleInMenu();
            Constants.MusicVolume = Volume;
            // Start checks that the key is there, not its value: it has to stay with the same
            // player and be gone for a new one.
            Prefs.SetInt(OwnKey, 3);
            game.AskLive<IBaseResponseDefination>(new DeductDiamondsRequest(Spent));
            // The order matters: the gems are spent while the server can still hear of it, whereas
            // the score is reached offline and waits in the queue. Start sees it on the server
            // after the replay.
            game.GoOffline();
            game.Ask<UpdateScoreResponse>(Asking.Result(Score));
            // The id lies beside the player and server folders, where no case spoils it, so Start
            // can tell whether the same player came back.
            File.WriteAllText(folder.File("id"), AppNetController.Getuserid);
        }, new() { Folder = folder.Path }));

        // The query is lazy: the cases run, at most four at a time, when string.Join below reads
        // the results. The prepared folder must exist until then, and the faults may come in any
        // order.
        var faults = Cases.Index().AsParallel().WithDegreeOfParallelism(4).Select(each =>
        {
            using var copy = new TempFolder();
            var (index, root) = (each.Index, copy.Path);
            CopyFolder(folder.Path, root);
            each.Item.Spoil(root);
            // Record.Exception turns a failed run into a value, so the remaining cases are still
            // played.
            var fault = Record.Exception(() => Isolated.Run(() => Start(index, root)));
            return fault is null ? "" : $"{each.Item.What}: {fault}";
        });
        string report = string.Join("\n\n", faults.Where(fault => fault != ""));
        Assert.True(report == "", report);
    }

    /// <summary>
    /// The game's data folder is a disk of 64 MB. Writing the ballast file fills it and deleting
    /// the file frees it, which is done three times: before the start, during a run and in the
    /// menu.
    /// </summary>
    [Fact]
    public void A_full_disk_is_called_so_and_the_game_goes_on_when_there_is_room()
    {
        using var disk = new TempFolder();
        string ballast = disk.File("ballast");

        // Only a privileged user may make a small disk to fill.
        if (Mount("tmpfs", disk.Path, "tmpfs", 0, "size=64m") != 0) return;
        // From here on the disk is mounted, so the finally block has to take it down even if the
        // journey fails. It does so before the temporary folder is disposed.
        try
        {
            FillUp(ballast);
            Isolated.Run(() => Journey.Play(game =>
            {
                game.AllowErrors("could not be saved", "StorageTrouble");
                game.UntilSeen("There’s no free space left");
                game.Wait(0.5);
                game.Picture("spoilt-full-disk");
                // Room is made before the tap, so that the attempt started by the button can
                // succeed.
                File.Delete(ballast);
                game.Tap(WayOn);
                game.SettleInMenu();
                Assert.Equal(12, StartupJourney.CatalogueSize());

                // A run can be played all the same. The server hears of it by itself as soon as it can keep it.
                FillUp(ballast);
                game.LeaveBy("Play");
                string song = game.SongOfTheRun()!;
                game.Quit(game.PlayUntilGems(game.StartRun(), 1));
                int score = game.ReadResults().Score, tries = 0, covers = 0;
                Utils.EM.AddListener<SyncCompletedEvent>(_ => covers++);
                // Counts each score on its way to the server and sends it on unchanged.
                // Interlocked keeps the count right even if requests pass here on several threads.
                game.OnTheLine = (request, send) =>
                {
                    if (request.Is(GamePacketType.UpdateScore)) Interlocked.Increment(ref tries);
                    return send();
                };
                // The count reaches four without a tap or key press, which shows that the score is
                // sent again by itself while the disk is full.
                game.Until(() => tries == 4);
                game.Picture("spoilt-full-disk-results");
                // However often the score is sent, the sync may be announced once at most, and the
                // player reads nothing of the trouble until leaving the results.
                Assert.InRange(covers, 0, 1);
                Assert.False(game.Sees("wrong") || game.Sees("saved"));
                game.PressBack();
                game.UntilSeen("There’s no free space left");
                File.Delete(ballast);
                game.Tap(WayOn);
                // The score was sent at least four times but has to count as one play, so repeated
                // sends must not add up on the server.
                game.Until(() => Tour.OnTheServer().Song(song).Plays == 1);
                Assert.Equal(score, Tour.OnTheServer().Song(song).Best);

                // It fills up again while the player is in the menu.
                game.Tap("SongColl_grp");
                game.Wait(1);
                FillUp(ballast);
                // The change alters nothing. It is there to make the state be written, and so to
                // run into the full disk.
                UserStates.Change<UserProfileState>(_ => { });
                game.Until(() => KeptFile.CannotWrite);
                MainMenuUIScreen.instance!.GoToScreen(MainMenuScreenType.MainMenuPanel);
                game.UntilSeen("There’s no free space left");
                File.Delete(ballast);
                game.Tap(WayOn);
            }, new() { Folder = disk.Path }));
        }
        finally
        {
            // The kernel refuses to unmount a disk on which files are still open, so a result of 0
            // also shows that the game has let go of its folder.
            Assert.Equal(0, Unmount(disk.Path));
        }
    }

    [Fact]
    public void A_clock_before_1970_leads_into_a_run_all_the_same() => Isolated.Run(() =>
    {
        // In Unix time this moment is -14,182,980 seconds, so whatever counts from 1970 has to
        // cope with a negative number.
        var wrong = new DateTime(1969, 7, 20, 20, 17, 0, DateTimeKind.Utc);
        // The offset moves the game's clock back to that moment, and the server below gets a clock
        // stopped at the same one, so the two agree on the time.
        Time.ClockOffset = wrong - JourneyClock.Now;
        Journey.Play(game =>
        {
            game.SettleInMenu();
            game.LeaveBy("Play");
            game.StartRun();
        }, new() { Server = server => server with { Clock = new StoppedClock { Now = wrong } } });
    });

    [Fact]
    public void Nulls_in_every_list_and_an_empty_catalogue_leave_a_filled_menu() => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        relay.Edit = (_, answer) =>
        {
            // ToList takes all the lists before the first is changed, as inserting while walking
            // the tree would disturb the walk. A list is judged by its first item: ["a", "b"]
            // becomes [null, "a", "b"], while empty lists and lists of numbers stay as they are.
            foreach (var list in answer.Descendants().OfType<JArray>().ToList())
                if (list.FirstOrDefault()?.Type is JTokenType.Object or JTokenType.String) list.Insert(0, JValue.CreateNull());
        };
        game.SettleInMenu();
        Assert.Equal(12, StartupJourney.CatalogueSize());

        // This replaces the first edit, so answers now come without added nulls and the song
        // catalogue alone is emptied.
        relay.Edit = (type, answer) =>
        {
            if (type == GamePacketType.SongsTabsInfo) (answer["songs"], answer["orderedSongIds"]) = (new JObject(), new JArray());
        };
        Utils.EventAsync(new Lyr.GameEvents.LoadSceneEvent(nameof(SceneType.MainMenu), true));
        // The old menu has to be gone first, or the next line could settle in it and prove nothing
        // about the reloaded one.
        game.Until(() => Scenes.ActiveName != nameof(SceneType.MainMenu));
        game.SettleInMenu();
        // The twelve songs known from the first visit must outlast the empty answer.
        Assert.Equal(12, StartupJourney.CatalogueSize());
    }));

    [Fact]
    public void An_answer_that_cannot_be_stored_is_asked_for_again() => Isolated.Run(() => Journey.Play(game =>
    {
        game.AllowErrors("It does not fit.");
        game.Until(() => Scenes.ActiveName == nameof(SceneType.Intro));
        // The handler throws the first time and returns quietly afterwards, so the second attempt
        // can store the same kind of answer.
        bool hasFailed = false;
        Utils.EventAsync(new RegisterOnUserStateUpdateHandle<GlobalConfigState>((ref _) =>
        {
            if (hasFailed) return;
            hasFailed = true;
            throw new InvalidOperationException("It does not fit.");
        }));
        game.UntilSeen("We couldn’t reach the server");
        game.Tap(WayOn);
        game.ReachMenu();
        Assert.Equal(12, StartupJourney.CatalogueSize());
    }));

    [Fact]
    public void A_server_that_takes_the_sign_in_and_never_answers_is_given_up_after_15_seconds() =>
        Isolated.Run(() => Relay.Play((game, relay) =>
        {
            bool isSilent = true;
            // The flag is read anew for each request, so setting it to false further down is
            // enough to let the server answer again.
            relay.Spoil = _ => isSilent ? Relay.Damage.Silence : Relay.Damage.None;
            game.Until(() => Scenes.ActiveName == nameof(SceneType.Intro));
            var clock = System.Diagnostics.Stopwatch.StartNew();
            // The limit is far above the expected 15 seconds, so a late notice fails at the range
            // below, with the measured time, and not here. The range of 10 to 40 leaves room for
            // slow machines.
            game.Until(() => game.Shows(WayOn), seconds: 300);
            Assert.InRange(clock.Elapsed.TotalSeconds, 10, 40);
            game.Wait(0.5);
            game.Picture("spoilt-silence");

            isSilent = false;
            game.Tap(WayOn);

            // On a machine that is busy for seconds, requests that began behind the notice are given up only now.
            for (int more = 0; more < 5 && !game.Shows("Play"); more++)
            {
                // The pause gives the notice just tapped time to close before the buttons are
                // looked at again. After five rounds the loop ends, and ReachMenu decides.
                game.Wait(1);
                game.Until(() => game.Shows(WayOn) || game.Shows("Play"));
                if (game.Shows(WayOn)) game.Tap(WayOn);
            }
            game.ReachMenu();
        }));

    /// <summary>
    /// Plays one spoilt start: it waits for the notice if one is expected, mends, taps, settles in
    /// the menu and then compares what is left.
    /// </summary>
    static void Start(int index, string root) => Journey.Play(game =>
    {
        var spoilt = Cases[index];
        game.AllowErrors("Decryption Key changed", "could not be saved", "StorageTrouble");
        // A case without an expected text gets no tap here, so it has to reach the menu without
        // help.
        if (spoilt.Sees != "")
        {
            game.UntilSeen(spoilt.Sees);
            game.Wait(0.5);
            game.Picture($"spoilt-{spoilt.What.Replace(' ', '-')}");
            spoilt.Mend?.Invoke(root);
            game.Tap(spoilt.Button);
        }
        game.SettleInMenu();
        Assert.False(game.Sees("We couldn’t reach the server"));
        // The offline score reaches the server with the replay. Asking earlier could miss it and
        // report the run as lost.
        game.UntilReplayed();
        Assert.Equal(12, StartupJourney.CatalogueSize());

        // The flags are gathered first and compared as a whole, so keeping something that should
        // be gone fails just like losing something.
        var kept = Kept.Nothing;
        if (AppNetController.Getuserid == File.ReadAllText(At(root, "id"))) kept |= Kept.Player;
        if (Constants.MusicVolume == Volume) kept |= Kept.Settings;
        int gems = game.AskLive<UserDetails>(new UserProfileRequest()).diamonds;
        if (gems == 100 - Spent) kept |= Kept.Gems;
        if (game.ProgressOnTheServer().accumulatedScore == Score) kept |= Kept.Run;
        Assert.Equal(spoilt.Keeps, kept);
        Assert.Equal(kept.HasFlag(Kept.Player), Prefs.Has(OwnKey));
    }, new() { Folder = root });

    /// <summary>
    /// Writes until the disk refuses, so it may be used on a small disk alone. File.Create starts
    /// from an empty file, and the ballast may be written anew after each deletion.
    /// </summary>
    static void FillUp(string ballast)
    {
        using var file = File.Create(ballast);
        byte[] page = new byte[4096];
        try
        {
            while (true) file.Write(page);
        }
        catch (IOException)
        {
            // Now there is no room for another page.
        }
    }

    static string At(string root, string file) => Path.Combine(root, file);

    /// <summary>
    /// Keeps the beginning of the file, half of it but at most 100 bytes: 1000 bytes become 100,
    /// 120 become 60, and an empty file stays empty. OpenWrite leaves the existing content in place
    /// until SetLength shortens it.
    /// </summary>
    static void Cut(string root, string file)
    {
        using var open = File.OpenWrite(At(root, file));
        open.SetLength(Math.Min(100, open.Length / 2));
    }

    /// <summary>
    /// The length stays the same, so a check of the size alone would not notice the damage. It is
    /// read before WriteAllBytes opens and empties the file.
    /// </summary>
    static void Clear(string root, string file) =>
        File.WriteAllBytes(At(root, file), new byte[new FileInfo(At(root, file)).Length]);

    /// <summary>What no user may read or write, not even the one who may do everything.</summary>
    static void Block(string root, string file)
    {
        // The file has to go first, since a folder cannot be created under a name that a file
        // holds.
        File.Delete(At(root, file));
        Directory.CreateDirectory(At(root, file));
    }

    /// <summary>
    /// Copies the files of one level and calls itself for each folder in it. The target may exist
    /// already, as CreateDirectory then does nothing.
    /// </summary>
    static void CopyFolder(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (string file in Directory.GetFiles(from)) File.Copy(file, At(to, Path.GetFileName(file)));
        foreach (string folder in Directory.GetDirectories(from)) CopyFolder(folder, At(to, Path.GetFileName(folder)));
    }

    /// <summary>
    /// Returns 0 when the disk is mounted and -1 when it is refused, for example for lack of
    /// rights.
    /// </summary>
    [DllImport("libc", EntryPoint = "mount")]
    static extern int Mount(string source, string folder, string kind, nuint flags, string options);

    [DllImport("libc", EntryPoint = "umount")]
    static extern int Unmount(string folder);
}
