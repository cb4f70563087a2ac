/*
 * Starts real servers and checks how they meet the outside world: their address and port, the
 * configuration, the files they hand out, uploads, and the requests they turn away. xUnit makes a
 * new instance for each test, so each one has its own copy of the content folder and may change it
 * before the server starts. Ordinary requests go through the HTTP client of the TestServer, while
 * Raw writes the head of a request by hand. A test disposes of its servers itself, before Dispose
 * lets go of the temporary folder that holds the content.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Kite;

namespace Quillon.Server.Tests;

public sealed class HostTests : IDisposable
{
    readonly TempFolder root = new();
    readonly string content;

    /// <summary>
    /// Field initializers run before the constructor, so root exists by the time the copy is made.
    /// </summary>
    public HostTests() => content = OwnContent.CopyTo(root.File("content"));

    public void Dispose() => root.Dispose();

    [Fact]
    public async Task The_configuration_leads_to_a_node_that_tells_the_time()
    {
        using var server = Start();
        var values = Json.Read<ServerConfig>(await server.Http.GetStringAsync(server.Server.ConfigUrl));

        // The node's address ends in /processRequest, and the clock is its neighbour: the
        // replacement and the added slash make it end in /fetchTime/. Both this and the configured
        // fetchTimePath have to give the same time.
        string ping = values.serverNodes![0].Replace("/processRequest", "/fetchTime") + "/";
        foreach (string address in new[] { ping, values.fetchTimePath! })
        {
            string time = TokenGenerator.Decrypt(
                await server.Http.GetStringAsync(address), SharedSettings.Current.offlineModeEncryptionKey);
            // This answer is encrypted and counts milliseconds, while /seconds below is plain text
            // and counts seconds. Exact equality works because the test's clock stands still
            // between request and comparison.
            Assert.Equal($"{server.Now.ToUnixTimeMilliseconds()}", time);
        }
        Assert.Equal($"{server.Now.ToUnixTimeSeconds()}", await server.Http.GetStringAsync("/seconds"));
        Assert.StartsWith("http://127.0.0.1:", server.Server.Address);
    }

    /// <summary>
    /// Subtracts the public fields of ServerConfig from the top-level names in the file; whatever
    /// is left is a name without a field. The comparison is case-sensitive, so a wrong capital
    /// shows up too.
    /// </summary>
    [Fact]
    public void The_configuration_has_no_member_that_the_game_would_skip() => Assert.Empty(
        Json.Tree(File.ReadAllText(Path.Combine(content, "economy/configuration.jsonc")))!.Properties()
            .Select(member => member.Name).Except(typeof(ServerConfig).GetFields().Select(field => field.Name)));

    [Fact]
    public async Task Only_a_changed_text_table_is_fetched_again()
    {
        string table = Path.Combine(content, "texts/LocalizationDataLocal.csv");
        Directory.CreateDirectory(Path.GetDirectoryName(table)!);
        List<int> versions = [];
        foreach (string word in new[] { "Play", "Hop", "Play" })
        {
            File.WriteAllText(table, $"ID,English\nID_PLAY,{word}\n");
            // The server lasts for one pass of the loop, so each wording is read by a server that
            // starts after it was written.
            using var server = Start();
            versions.Add(Json.Read<ServerConfig>(await server.Http.GetStringAsync(server.Server.ConfigUrl)).locFileVersion);
        }

        // A game takes any other negative version for a newer one.
        Assert.All(versions, version => Assert.True(version < 0));
        // The first and third tables are the same text and must share a version, although a
        // different one was served in between. The version therefore has to follow from the
        // content, not from a counter or the time of writing.
        Assert.Equal((true, false), (versions[0] == versions[2], versions[0] == versions[1]));
    }

    [Fact]
    public void The_port_is_kept_unless_it_is_taken()
    {
        using var server = Start();
        var first = new Uri(server.Server.Address);
        server.Player();
        server.Restart();
        Assert.Equal(first.Port, new Uri(server.Server.Address).Port);

        // The port must be given up before the listener can bind to it.
        server.Server.Dispose();
        using var squatter = new TcpListener(IPAddress.Loopback, first.Port);
        squatter.Start();
        server.Restart();
        Assert.NotEqual(first.Port, new Uri(server.Server.Address).Port);
    }

    [Fact]
    public void A_folder_has_one_server_and_whoever_starts_another_is_led_to_it()
    {
        using var server = Start();
        string data = server.Folder.File("data");
        // The second start on the same data folder fails, and the exception carries the address of
        // the server that is already running.
        var other = Assert.Throws<FolderIsServed>(() => GameServer.Start(new(data)));
        Assert.Equal(server.Server.ConfigUrl, other.ConfigUrl);
        server.Restart();
        // The address given to the second starter must still hold after a restart.
        Assert.Equal(other.ConfigUrl, server.Server.ConfigUrl);

        // A game may keep its files there too.
        using var game = SoleInstance.Claim(data, "", _ => { });
        Assert.NotNull(game);
    }

    [Fact]
    public void Where_games_come_from_elsewhere_the_port_is_only_changed_by_hand()
    {
        var options = new ServerOptions(root.File("data")) { ContentFolder = content, CanMove = false };
        int chosen, kept;
        // The first start settles on a port, and the end of this using statement frees it for the
        // listener below.
        using (var server = GameServer.Start(options)) chosen = new Uri(server.Address).Port;
        using (var squatter = new TcpListener(IPAddress.Loopback, chosen))
        {
            squatter.Start();
            // With CanMove off, a taken port is an error whose message names the port, where the
            // server of the earlier test quietly moves to another.
            Assert.Contains($"{chosen}", Assert.Throws<SocketException>(() => GameServer.Start(options)).Message);
            // The changed port is set on a copy, so options itself still says nothing of it. As
            // the listener holds the chosen port, this start has to end up on a different one.
            using var server = GameServer.Start(options with { Port = 0 });
            kept = new Uri(server.Address).Port;
        }
        // Started with the unchanged options, the server must come back on the port picked by
        // hand, so that choice has to outlive the server that made it.
        using (var server = GameServer.Start(options)) Assert.Equal(kept, new Uri(server.Address).Port);
    }

    [Fact]
    public async Task A_server_that_listens_everywhere_names_an_address_for_others()
    {
        using var server = new TestServer(options => options with { ContentFolder = content, Address = IPAddress.Any });
        Assert.NotEqual(IPAddress.Any, IPAddress.Parse(new Uri(server.Server.Address).Host));
        Assert.Contains(server.Server.Address, await server.Http.GetStringAsync("/config"));
    }

    [Fact]
    public async Task A_page_comes_in_the_readers_language_if_it_is_translated()
    {
        Directory.CreateDirectory(Path.Combine(content, "texts/Hindi"));
        File.WriteAllText(Path.Combine(content, "texts/About.txt"), "About");
        File.WriteAllText(Path.Combine(content, "texts/Terms.txt"), "Terms");
        File.WriteAllText(Path.Combine(content, "texts/Hindi/Terms.txt"), "शर्तें");
        using var server = Start();

        Assert.Equal("शर्तें", await server.Http.GetStringAsync("/texts/Terms.txt?language=Hindi"));
        // There is no Hindi About.txt, so the reader gets the untranslated one rather than an
        // error.
        Assert.Equal("About", await server.Http.GetStringAsync("/about?language=Hindi"));
        // The last value decodes to ../texts/Hindi, which as a path from the texts folder would
        // end in the Hindi folder after all. It must count as an unknown language and lead to the
        // plain file.
        foreach (string other in new[] { "", "?language=", "?language=English", "?language=..%2ftexts%2fHindi" })
            Assert.Equal("Terms", await server.Http.GetStringAsync($"/texts/Terms.txt{other}"));
    }

    [Fact]
    public async Task Nothing_outside_the_content_folder_is_served()
    {
        File.WriteAllText(root.File("secret.txt"), "top secret");
        // The secret lies beside the content folder, one level up. These two links give it, and
        // the folder that holds it, a name inside the content folder, which a comparison of path
        // names alone would accept.
        File.CreateSymbolicLink(Path.Combine(content, "link.txt"), root.File("secret.txt"));
        Directory.CreateSymbolicLink(Path.Combine(content, "up"), root.Path);
        using var server = Start();
        // The escapes %2e, %2f and %5c stand for a dot, a slash and a backslash, so these steps
        // upwards appear once the path is decoded. Two steps up from uploads/pictures lead to the
        // server's own data.
        string[] paths =
        [
            "/../secret.txt", "/%2e%2e/secret.txt", "/..%2fsecret.txt", "/..%5csecret.txt", "/songs/../../secret.txt",
            "/link.txt",
            "/up/secret.txt", "/" + root.File("secret.txt"), "/songs", "/songs/catalogue.json%00", "/players.db",
            "/uploads/pictures/../../players.db", "/uploads/pictures/..%2f..%2fport", "/art/256X256/song..%2f..%2f_256X256.jpg",
        ];

        // A file that is there comes first, to show that refusals below are due to the path and
        // not to the way Raw asks.
        Assert.StartsWith("HTTP/1.1 200", await Raw(server, "GET /songs/catalogue.json HTTP/1.1"));
        foreach (string path in paths) Assert.Matches("^HTTP/1.1 40[04]", await Raw(server, $"GET {path} HTTP/1.1"));
    }

    [Fact]
    public async Task Only_games_get_an_answer_and_no_web_pages()
    {
        using var server = Start();
        int port = new Uri(server.Server.Address).Port;
        // The last name is the first label of the machine's name with .lan after it: a machine
        // called desk.home is also reached as desk.lan.
        foreach (string own in new[] { "127.0.0.1", "localhost", Dns.GetHostName(), $"{Dns.GetHostName().Split('.')[0]}.lan" })
            Assert.StartsWith("HTTP/1.1 200", await Raw(server, $"GET /config HTTP/1.1\r\nHost: {own}:{port}"));

        // The first six have a wrong or missing host or port, and the last two have the right host
        // but an Origin header, as a browser sends it for a page's request. Each is tried with a
        // GET and a POST, which makes sixteen refusals.
        string[] foreign =
        [
            $"Host: evil.example:{port}", $"Host: {Dns.GetHostName()}.evil.example:{port}", $"Host: 10.1.2.3:{port}",
            "Host: 127.0.0.1:1", "Host: 127.0.0.1", "Host: ",
            $"Host: 127.0.0.1:{port}\r\nOrigin: http://evil.example", $"Host: 127.0.0.1:{port}\r\nOrigin: null",
        ];
        foreach (string headers in foreign)
            foreach (string request in new[] { "GET /config HTTP/1.1", "POST /processRequest HTTP/1.1\r\nContent-Length: 0" })
                Assert.StartsWith("HTTP/1.1 403", await Raw(server, $"{request}\r\n{headers}"));
    }

    [Fact]
    public async Task Bodies_that_are_too_long_or_never_end_are_turned_away()
    {
        using var server = Start();

        // Raw sends no body in either case. The first length is refused from the header alone,
        // while the second is acceptable, so the server has to give up waiting for 2000 bytes that
        // do not come.
        Assert.StartsWith("HTTP/1.1 413", await Raw(server, "POST /processRequest HTTP/1.1\r\nContent-Length: 2000000"));
        Assert.StartsWith("HTTP/1.1 408", await Raw(server, "POST /processRequest HTTP/1.1\r\nContent-Length: 2000"));
    }

    [Theory]
    [InlineData("null")]
    [InlineData("""{ "kind": 0, "name": "Weekly", "value": 1, "owner": null }""")]
    [InlineData("""{ "kind": 0, "name": "Weekly", "value": 1, "owner": { "id": null } }""")]
    [InlineData("""{ "kind": 0, "name": null, "value": 1 }""")]
    public async Task A_record_that_belongs_to_nobody_is_not_kept(string record)
    {
        using var server = Start();
        using var answer = await server.Http.PostAsync("/accounts/google/records", new StringContent(record));
        // The refusal is an ordinary 200 with the body false, not an error status.
        Assert.Equal((HttpStatusCode.OK, "false"), (answer.StatusCode, await answer.Content.ReadAsStringAsync()));
    }

    [Fact]
    public async Task A_players_latest_picture_is_served_and_logs_are_not()
    {
        const string Pictures = "/AWSFileUpload/Quillon/uploadimage/token/", Logs = "/AWSFileUpload/Ostravi/uploadLogFile/";
        using var server = Start();
        var player = server.Player();
        byte[] picture = await server.Http.GetByteArrayAsync("/Games/Quillon/profilePic/68.png");

        // One byte more makes the first picture differ from the second, so the bytes that come
        // back tell which of them was served.
        string old = (await Upload(Pictures + player.UserId, [.. picture, 0]))!;
        string latest = (await Upload(Pictures + player.UserId, picture))!;
        string log = (await Upload(Logs + player.UserId, "PK.."u8.ToArray()))!;

        Assert.Equal(picture, await server.Http.GetByteArrayAsync(latest));
        Assert.Null(await Upload(Pictures + player.UserId, "<script>"u8.ToArray()));
        Assert.Null(await Upload(Pictures + "nobody", picture));
        foreach (string address in new[] { old, log })
            Assert.Equal(HttpStatusCode.NotFound, (await server.Http.GetAsync(address)).StatusCode);
        // Three uploads went in and two files are left, so the later picture has taken the place
        // of the earlier one. The two refused uploads have left nothing behind.
        Assert.Equal(2, Stored());
        player.Do(new DeleteAccountRequest());
        Assert.Equal(0, Stored());

        int Stored() => Directory.GetFiles(server.Folder.File("data/uploads"), "*", SearchOption.AllDirectories).Length;

        async Task<string?> Upload(string path, byte[] bytes)
        {
            // The file name climbs out of its folder. A server that used it would store the file
            // elsewhere, and the counts of Stored would no longer fit.
            using var form = new MultipartFormDataContent { { new ByteArrayContent(bytes), "file", "../../evil.png" } };
            using var response = await server.Http.PostAsync(path, form);
            return Json.Read<GetDpResponse>(await response.Content.ReadAsStringAsync()).URl;
        }
    }

    [Theory]
    [InlineData("players.jsonc", "\"welcome\"", "\"wellcome\"", "players.jsonc, line")]
    [InlineData("journey.jsonc", "\"DIAMONDS\"", "\"DIAMOND\"", "\"DIAMOND\"")]
    [InlineData("store.jsonc", "\"id\": 3002", "\"id\": 3001", "3001")]
    [InlineData("store.jsonc", "\"BALL_2008\": 1", "\"BALL_2009\": 1", "BALL_2008")]
    [InlineData("store.jsonc", "\"GEMS\": ", "\"GEM\": ", "\"GEM\"")]
    [InlineData("events.jsonc", "COMPLETELY_PLAYED", "SWIPE_TILES", "SWIPE_TILES")]
    [InlineData("rewards.jsonc", "\"DIAMONDS\": 8", "\"COINS\": 8", "COINS")]
    public async Task A_faulty_economy_is_named_and_nobody_is_left_waiting(
        string name, string sound, string faulty, string complaint)
    {
        string file = Path.Combine(content, "economy", name);
        // Replace leaves the file as it was if the sound text is not in it, and then no fault is
        // reported and the test fails. A change to the economy's files may therefore call for a
        // change to the rows above.
        File.WriteAllText(file, File.ReadAllText(file).Replace(sound, faulty));
        using var server = new TestServer(options => options with { ContentFolder = content, OnFault = _ => { } });

        var failure = await Record.ExceptionAsync(() => server.Http.GetStringAsync("/config"));

        Assert.True(failure is HttpRequestException or SocketException, $"{failure}");
        // Starting does not throw for a faulty economy. The fault arrives through Ready, while a
        // client that is already asking sees its connection fail.
        Assert.Contains(complaint, (await Assert.ThrowsAsync<InvalidDataException>(() => server.Server.Ready)).Message);
    }

    // An HTTP client would tidy these requests up before sending them.
    static async Task<string> Raw(TestServer server, string head)
    {
        using var client = new TcpClient();
        var address = new Uri(server.Server.Address);
        await client.ConnectAsync(IPAddress.Loopback, address.Port);
        // A head that names a Host, even an empty one, is left alone, which the tests of foreign
        // hosts depend on.
        if (!head.Contains("Host: ")) head += $"\r\nHost: {address.Authority}";
        await client.GetStream().WriteAsync(Encoding.ASCII.GetBytes($"{head}\r\nConnection: close\r\n\r\n"));
        // Reads just the status line. A connection that closes without an answer yields an empty
        // string, which matches none of the expected beginnings.
        return await new StreamReader(client.GetStream()).ReadLineAsync().WaitAsync(TimeSpan.FromMinutes(2)) ?? "";
    }

    TestServer Start() => new(options => options with { ContentFolder = content });
}
