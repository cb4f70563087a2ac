/*
 * Tests how player state is changed, stored, recovered and forgotten, with the lobby songs record
 * as the main example. Most tests run a bare game in isolation, change state through UserStates or
 * event handles, and then look at the files rather than at memory. The two tests at the end that
 * concern rules and profile feed server answers straight to the state objects and check which
 * values are taken over, defaulted or kept.
 */
namespace Quillon.Tests;

public class UserStateTests
{
    static string LobbyFile => Path.Combine(UserState.FilePath, nameof(LobbySongsStateHandler));

    /// <summary>
    /// Loads through a saving system made anew on each use, so the ids come from the file and not
    /// from the state held in memory.
    /// </summary>
    static List<string> StoredIds => new Lyr.Data.Saving.EncryptedTxtSavingSystem(new AESEncryptionSystem())
        .Load<LobbySongsState>(LobbyFile)!.lobbySongCardIds;

    [Fact]
    public void Only_a_saving_access_tells_the_watchers_and_writes() => Isolated.Run(() => BareGame.Play(() =>
    {
        // No state has been changed yet, so starting the game with the controller must already
        // have written a file for each configured kind.
        Assert.All(
            UserStateConfig.GetConfig()!.data, kind => Assert.True(File.Exists(Path.Combine(UserState.FilePath, kind.type))));
        int told = 0;
        Utils.EventAsync(new RegisterOnUserStateUpdateHandle<LobbySongsState>((ref _) => told++));

        // The false marks an access that does not save: the new record replaces the one in memory,
        // but no watcher is told and the file still holds no ids. The saving change after it then
        // stores "1" together with "2".
        Utils.EventAsync(
            new AccessUserStateHandle<LobbySongsState>((ref state) => state = new() { lobbySongCardIds = ["1"] }, false));
        Assert.Equal((0, 0), (told, StoredIds.Count));
        UserStates.Change<LobbySongsState>(state => state.lobbySongCardIds.Add("2"));
        Assert.Equal(1, told);
        Assert.Equal(["1", "2"], StoredIds);
    }, new UserStateController()));

    [Fact]
    public void Forgetting_the_player_keeps_what_is_the_same_for_all() => Isolated.Run(() => BareGame.Play(() =>
    {
        UserStates.Change<UserProfileState>(profile => profile.Diamonds = 9);
        UserStates.Change<GlobalConfigState>(rules => rules.pointsPerGood = 3);
        // The marked kinds are passed as the ones to keep. Diamonds therefore fall from 9 to 0,
        // while pointsPerGood stays at 3.
        Utils.EventAsync(new ForgetPlayerHandle(UserStateConfig.Marked<SameForAllPlayersAttribute>()));

        Assert.Equal((0, 3), (UserStates.Read<UserProfileState>().Diamonds, UserStates.Read<GlobalConfigState>().pointsPerGood));
    }, new UserStateController()));

    [Fact]
    public void A_damaged_or_foreign_file_gives_the_copys_record_or_a_fresh_one() => Isolated.Run(() => BareGame.Play(() =>
    {
        var cipher = new AESEncryptionSystem();
        const string Record = """{"lobbySongCardIds":["101","102","103","104"]}""";
        string whole = cipher.Encrypt(Record);
        // Covers a file cut off at any length from nothing to one character short, text that is
        // not Base64, a record encrypted with another key, and properly encrypted JSON of the
        // wrong shape.
        string[] damaged =
        [
            .. Enumerable.Range(0, whole.Length).Select(length => whole[..length]),
            "not Base64 at all",
            Convert.ToBase64String(RijndaelCrypto.Encrypt(Record, new byte[32], new byte[16])),
            cipher.Encrypt("[1, 2]"),
            cipher.Encrypt("""{"lobbySongCardIds":7}"""),
        ];

        Directory.CreateDirectory(UserState.FilePath);
        foreach (string text in damaged)
        {
            foreach (bool hasCopy in new[] { false, true })
            {
                // This has to remove the copy as well as the file, or a round without a copy would
                // find the one left by the round before.
                KeptFile.Delete(LobbyFile);
                if (hasCopy) File.WriteAllText(LobbyFile + KeptFile.CopySuffix, whole);
                File.WriteAllText(LobbyFile, text);
                // The handler is made only for its effect: giving it a FilePath makes it read the
                // file, put the damaged text aside and leave a record that can be loaded. With a
                // copy that record has the four ids, without one it has none.
                _ = new LobbySongsStateHandler { FilePath = UserState.FilePath };

                Assert.Equal(text, File.ReadAllText(LobbyFile + KeptFile.DamagedSuffix));
                Assert.Equal(hasCopy ? 4 : 0, StoredIds.Count);
            }
        }
        BareGame.Errors.Clear();
    }));

    [Fact]
    public void A_record_that_cannot_be_written_goes_with_the_next_save() => Isolated.Run(() => BareGame.Play(() =>
    {
        File.Delete(LobbyFile);
        // A folder that bears the file's name makes the write fail.
        Directory.CreateDirectory(LobbyFile);
        UserStates.Change<LobbySongsState>(state => state.lobbySongCardIds.Add("1"));
        BareGame.TakeError("could not be saved");

        // Directory.Delete without the recursive flag accepts only an empty folder, so the failed
        // save must have left nothing inside. The id "1" stayed in memory and reaches the file
        // with the next save.
        Directory.Delete(LobbyFile);
        UserStates.Change<LobbySongsState>(state => state.lobbySongCardIds.Add("2"));
        Assert.Equal(["1", "2"], StoredIds);
    }, new UserStateController()));

    [Fact]
    public void Killed_in_the_middle_of_saving_the_game_finds_its_settings_and_a_whole_record()
    {
        using var folder = new TempFolder();
        // The rounds share one folder, so each game after the first starts from whatever the
        // killed one before it left behind.
        for (int round = 0; round < 5; round++)
        {
            using var game = Isolated.Start(() =>
            {
                BareGame.Start(folder.Path, new UserStateController());
                var ids = UserStates.Read<LobbySongsState>().lobbySongCardIds;
                Assert.Empty(BareGame.Errors);
                if (round > 0)
                {
                    // Round 0 sets (0 + 1) / 10 = 0.1 and round 1 expects 1 / 10 = 0.1, so the
                    // setting must have outlived the kill.
                    Assert.Equal(round / 10f, Constants.MusicVolume);
                    Assert.Equal(20_000, ids.Count);
                    // One save stores 20,000 equal ids. Two different ids would mean that parts of
                    // two saves were mixed, and a smaller count that the record was cut short.
                    Assert.Single(ids.Distinct());
                }

                Constants.MusicVolume = (round + 1) / 10f;
                for (int save = 0; ; save++)
                {
                    UserStates.Change<LobbySongsState>(state => state.SetCardIDs([.. Enumerable.Repeat($"{save}", 20_000)]));
                    Constants.VsyncResult = save;
                    // The word is printed after four full saves, so there is something to find.
                    // The loop goes on without end, and the kill falls up to 19 ms later at a
                    // random point of it.
                    if (save == 3) Console.WriteLine("saving");
                }
            });
            game.WaitFor("saving");
            Thread.Sleep(Random.Shared.Next(20));
            game.Kill();
        }
    }

    [Fact]
    public void The_rules_are_read_with_their_defaults()
    {
        var rules = new GlobalConfigState();
        rules.FetchGlobalConfig(Rules(
            ("POINTS_FOR_PERFECT+", "11"), ("POINTS_FOR_PERFECT", "7"), ("POINTS_FOR_GOOD", "many"),
            ("SECOND_MISS_DIAMONDS", "5"),
            ("THEME_CONFIG", "a: 10, b: 20, a: 30, broken, c: x")));
        // The value "many" is no number and gives 0, while the missing rule for a miss gives its
        // default of -99.
        Assert.Equal((11, 7, 0, -99), (rules.pointsPerPerfect, rules.pointsPerGreat, rules.pointsPerGood, rules.pointsForMiss));
        Assert.Equal([1, 5, 1], rules.diamondsCostPerTurn);

        // With no rules at all, the theme shares from the first call remain. In them the first "a"
        // won over the later 30, and the entries without a readable number were dropped.
        rules.FetchGlobalConfig(Rules());
        Assert.Equal(new() { ["a"] = 10, ["b"] = 20 }, rules.themePercentageKeyPair);
        Assert.Equal([""], rules.lobbyCategoryLangugeList);

        static GlobalConfigResponse Rules(params (string Key, string Value)[] values) =>
            new() { configValues = [.. values.Select(rule => new GlobalKeyValue { key = rule.Key, value = rule.Value })] };
    }

    [Fact]
    public void The_profile_follows_the_server_but_not_an_offline_answer() => Isolated.Run(() => BareGame.Play(() =>
    {
        var profile = new UserProfileState { profileUrl = "mine" };
        profile.OnUserProfileResponse(
            new UserDetails { profileUrl = "", userBalance = new() { ["DIAMONDS"] = 7, ["POWERUP_3"] = 2 } });
        // An offline answer must not empty the balance: the 7 diamonds are still there below, just
        // as the empty address in the answer before left "mine" in place.
        profile.OnUserProfileResponse(new UserDetails { isOffline = true, userBalance = [] });
        profile.Stars = 4;

        var reread = Json.Copy(profile);
        Assert.Equal(("mine", 7, 4), (reread.profileUrl, reread.Diamonds, reread.Stars));
        // POWERUP_3 fills the third of eight places, and the kinds that the balance does not name
        // count as 0.
        Assert.Equal([0, 0, 2, 0, 0, 0, 0, 0], reread.PowerUps!.Values);
        // Diamonds survive the copy without being written under that name, so they must come from
        // other stored data.
        Assert.DoesNotContain("\"Diamonds\"", Json.Write(profile));

        // This answer is not offline and brings no balance, so the balance is gone. Setting
        // Diamonds then has no effect, and PowerUps is null.
        profile.OnUserProfileResponse(new UserDetails());
        profile.Diamonds = 3;
        Assert.Equal((0, null), (profile.Diamonds, profile.PowerUps));
    }));
}
