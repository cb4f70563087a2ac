using System.Collections.Concurrent;
using System.Net.Sockets;

namespace Quillon.Server.Tests;

/// <summary>
/// A real server on a fresh folder, with a clock that only the test moves. It fails the test if it had a fault.
/// </summary>
internal sealed class TestServer : TimeProvider, IDisposable
{
    readonly ConcurrentQueue<Exception> faults = [];
    readonly ServerOptions options;

    // Tests block on answers that the same thread pool has to work out.
    static TestServer() => ThreadPool.SetMinThreads(64, 64);

    public TestServer(Func<ServerOptions, ServerOptions>? change = null)
    {
        options = new ServerOptions(Folder.File("data"))
        {
            Clock = this,
            OnFault = faults.Enqueue,
            AdReportPatience = TimeSpan.Zero,
            HasResidents = false,
        };
        options = change?.Invoke(options) ?? options;
        TestPort.ChooseFor(options.DataFolder);
        Server = GameServer.Start(options);
        Http = new HttpClient(new SocketsHttpHandler { ConnectCallback = Connect }) { BaseAddress = new Uri(Server.Address) };
    }

    /// <summary>The economy that the game ships with. Tests take their numbers from it, so that it can be tuned freely.</summary>
    public static Economy Economy { get; } = new(ContentFiles.FindFolder());

    public TempFolder Folder { get; } = new();
    public GameServer Server { get; private set; }
    public HttpClient Http { get; }
    public DateTimeOffset Now { get; set; } = new(2030, 3, 5, 9, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Now;

    public GameLine Stranger() => new(Http, this);

    public GameLine Player(string name = "Tester") => Stranger().SignIn(name);

    /// <summary>Changes a stored player behind the server's back.</summary>
    public void Edit(GameLine line, Action<Player> change)
    {
        using var database = new Database(Path.Combine(options.DataFolder, "players.db"), this);
        var player = database.LoadPlayer(line.UserId)!;
        change(player);
        database.Save(player);
    }

    public void Give(GameLine line, string balance, long amount) => Edit(line, player => player.Balances[balance] = amount);

    public void Restart()
    {
        Server.Dispose();
        Server = GameServer.Start(options);
    }

    // A socket that was never used asynchronously waits by itself. Others are woken through two more threads each time.
    static ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken cancellation)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        socket.Connect(context.DnsEndPoint);
        return new(new NetworkStream(socket, ownsSocket: true));
    }

    public void Dispose()
    {
        Http.Dispose();
        Server.Dispose();
        Folder.Dispose();
        if (!faults.IsEmpty) throw new AggregateException(faults.DistinctBy(fault => fault.StackTrace).Take(10));
    }
}
