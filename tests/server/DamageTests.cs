/*
 * Damages the players' database in different ways and checks what players find once the server is
 * started again. The theory cases are keys of a table of actions on the database file; a test
 * looks up the action, runs it and calls Restart. Where the copy beside the database exists, the
 * server must go back to it; where a test has deleted it, old players get a message while new ones
 * can still play. The remaining tests check that the copy follows a running server and which
 * advice is given when the database cannot be opened.
 */
namespace Quillon.Server.Tests;

/// <summary>What the players find after something has happened to their database.</summary>
public sealed class DamageTests : IDisposable
{
    const string Lost = "ID_POP_SAVELOST";

    static readonly Dictionary<string, Action<string>> Damages = new()
    {
        ["cut"] = file => File.WriteAllBytes(file, File.ReadAllBytes(file)[..^5000]),
        ["empty"] = file => File.WriteAllText(file, ""),
        ["gone"] = File.Delete,
        ["nothing but zeros"] = file => File.WriteAllBytes(file, new byte[new FileInfo(file).Length]),
        ["zeros in the middle"] = file =>
        {
            byte[] bytes = File.ReadAllBytes(file);
            // The first 4096 bytes stay, so the file still begins like a database. Half of the
            // length is cleared after them, which needs a file of at least 8192 bytes: in one of
            // 40960 bytes, 4096 to 24575 become zero.
            bytes.AsSpan(4096, bytes.Length / 2).Clear();
            File.WriteAllBytes(file, bytes);
        },
    };

    readonly TestServer server = new();

    /// <summary>
    /// The cases carry only the key; the action itself is looked up inside the test.
    /// </summary>
    public static TheoryData<string> Ways => [.. Damages.Keys];

    string DatabaseFile => server.Folder.File("data/players.db");

    public void Dispose() => server.Dispose();

    [Theory]
    [MemberData(nameof(Ways))]
    public void Players_go_back_to_the_copy_and_are_told_once(string way)
    {
        var player = server.Player("Asha");
        player.Play(Beginners);
        long coins = player.Profile().userBalance!["COINS"];
        // The server is stopped before the damage, so the restart is the first to meet it. The
        // copy must by then hold the balance read above.
        server.Server.Dispose();
        Damages[way](DatabaseFile);
        server.Restart();

        // Each call of Told logs in again, so the first login must carry the attribute once and
        // the second not at all.
        Assert.Single(Told());
        Assert.Empty(Told());
        Assert.Equal(("Asha", coins), (player.Profile().userName, player.Profile().userBalance!["COINS"]));

        IEnumerable<Attributes> Told() =>
            player.Get<LoginResponse>(new LoginRequest()).attributes!.Where(each => each.key == "SAVE_FROM");
    }

    [Theory]
    [MemberData(nameof(Ways))]
    public void Without_a_copy_nobody_is_called_deleted_and_newcomers_can_play(string way)
    {
        var player = server.Player();
        server.Server.Dispose();
        // The bytes are kept to be put back at the end, and the copy is deleted so that there is
        // nothing to go back to.
        byte[] whole = File.ReadAllBytes(DatabaseFile);
        File.Delete(DatabaseFile + ".copy");
        Damages[way](DatabaseFile);
        server.Restart();

        Assert.Equal(Lost, player.Ask<LoginResponse>(new LoginRequest()).message);
        Assert.Equal(Lost, player.Ask<UserDetails>(new UserProfileRequest()).message);
        server.Player().Play(Beginners);
        // A missing or empty file has no content worth keeping; in the other cases exactly one
        // file must be set aside.
        if (way is not ("gone" or "empty")) Assert.Single(Directory.GetFiles(server.Folder.File("data"), "*.damaged"));

        // Whoever finds the old file puts it back.
        server.Server.Dispose();
        File.WriteAllBytes(DatabaseFile, whole);
        server.Restart();
        player.Do(new LoginRequest());
    }

    [Theory]
    [InlineData("empty")]
    [InlineData("gone")]
    public void What_becomes_of_the_file_while_the_server_runs_does_not_reach_the_copy(string way)
    {
        var player = server.Player("Asha");
        server.Restart();
        player.Play(Beginners);
        // Here the server is still running when its file is emptied or deleted.
        Damages[way](DatabaseFile);
        server.Restart();
        Assert.Equal("Asha", player.Profile().userName);
    }

    [Theory]
    [InlineData("http://127.0.0.1:8080", SavingTrouble.NoAccess)]
    [InlineData("http://192.168.0.7:8080", SavingTrouble.Elsewhere)]
    public async Task Only_who_plays_on_the_servers_own_machine_is_told_to_look_after_its_disk(string host, string advice)
    {
        string file = server.Folder.File("file");
        // An ordinary file stands where the folder should be, so no database can be created
        // beneath it.
        File.WriteAllText(file, "A folder is wanted here.");
        using var closed = new Database(Path.Combine(file, "players.db"), server);
        var gateway = new Gateway(new ServerOptions(file) { Clock = server }, TestServer.Economy, closed, new Uploads(file));

        string answer = await gateway.Answer(server.Stranger().Seal(Json.Write(new LoginRequest())), host);

        var refusal = Json.Read<EmptyResponse>(TokenGenerator.DecryptServerMsg(answer, server.Now.UtcDateTime));
        Assert.Equal((ResponseStatus.TimeOut, advice), (refusal.status, refusal.message));
    }

    [Fact]
    public void The_copy_follows_while_the_server_runs()
    {
        using var busy = new TestServer(options => options with { CopyPause = TimeSpan.FromMilliseconds(20) });
        var player = busy.Player("Asha");
        string copy = busy.Folder.File("data/players.db.copy");
        Assert.True(SpinWait.SpinUntil(() => Found(), TimeSpan.FromSeconds(20)));

        bool Found()
        {
            if (!File.Exists(copy)) return false;

            // The server may replace the copy at any moment, and SQLite does not write to a file that was replaced.
            string opened = busy.Folder.File("opened.db");
            File.Copy(copy, opened, overwrite: true);
            using var database = new Database(opened, busy);
            // A player not yet in the copy gives null, which compares as false, and SpinUntil
            // tries again until its 20 seconds are over.
            return database.LoadPlayer(player.UserId)?.Profile.Name == "Asha";
        }
    }
}
