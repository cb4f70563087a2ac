using System.Net;
using System.Net.Sockets;
using System.Text;
using Kite;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Quillon.Server;

/// <summary>The game server and content host, running inside this process until it is disposed.</summary>
public sealed class GameServer : IDisposable
{
    const int LargestBody = 16 << 20;

    readonly ServerOptions options;
    readonly SoleInstance claim;
    readonly Socket socket;
    readonly Database database;
    readonly Timer copying;
    KestrelServer? kestrel;

    GameServer(ServerOptions options, SoleInstance claim)
    {
        this.claim = claim;
        this.options = options = options with { Clock = new Calendar(options.Clock) };
        socket = KeptPort.Listen(options);
        database = new Database(Path.Combine(options.DataFolder, "players.db"), options.Clock);
        var bound = (IPEndPoint)socket.LocalEndPoint!;
        // For a game on this machine, which a server that listens at one address only does not hear on the loopback one.
        var here = bound.Address.Equals(IPAddress.Any) ? IPAddress.Loopback
            : bound.Address.Equals(IPAddress.IPv6Any) ? IPAddress.IPv6Loopback : bound.Address;
        KeptFile.TryWrite(FolderIsServed.PlaceIn(options.DataFolder), Encoding.ASCII.GetBytes($"{new IPEndPoint(here, bound.Port)}"));
        Address = $"http://{new IPEndPoint(ThisMachine.AddressAt(bound.Address), bound.Port)}";
        Ready = Task.Run(() => Open(bound));
        copying = new Timer(_ => CopyDatabase(), null, options.CopyPause, options.CopyPause);
    }

    /// <summary>Scheme, host and port, without a slash at the end.</summary>
    public string Address { get; }

    /// <summary>The one address that a game has to know.</summary>
    public string ConfigUrl => Address + "/config";

    /// <summary>
    /// Ends when the server is at full speed, and fails if the content cannot be read. Without a database the server runs
    /// and tells its players why, and tries again with every request.
    /// </summary>
    public Task Ready { get; }

    /// <summary>
    /// Takes the port and returns; requests that come too early simply wait. Throws <see cref="FolderIsServed"/> if another server
    /// runs on the folder: both would think that the players are theirs alone, and the later one would take the kept port.
    /// </summary>
    public static GameServer Start(ServerOptions options)
    {
        // In a folder of its own: a game that has its files beside these would take the server for another game, and end.
        string place = Path.Combine(options.DataFolder, "claim");
        var claim = SoleInstance.Claim(place, line: "", called: _ => { }) ?? throw new FolderIsServed(options.DataFolder);
        try
        {
            return new(options, claim);
        }
        catch
        {
            claim.Dispose();
            throw;
        }
    }

    public void Dispose()
    {
        Task.WaitAny(Ready);
        kestrel?.Dispose();
        socket.Dispose();
        copying.Dispose();
        CopyDatabase();
        database.Dispose();
        claim.Dispose();
    }

    void CopyDatabase()
    {
        try
        {
            lock (database) database.Copy();
        }
        catch (Exception fault) when (StorageTrouble.From(fault, options.DataFolder) is not null)
        {
            // The earlier copy stays, and the next turn tries again.
            options.OnFault(fault);
        }
    }

    // Kestrel is used bare: the generic host would take longer to start and would take over the process's signals.
    async Task Open(IPEndPoint bound)
    {
        try
        {
            string content = options.ContentFolder ?? ContentFiles.FindFolder();
            var reading = Task.Run(() => new Economy(content));

            var limits = new KestrelServerOptions { AddServerHeader = false, Limits = { MaxRequestBodySize = LargestBody } };
            limits.Listen(bound);
            var transport = new SocketTransportOptions { CreateBoundListenSocket = _ => socket };
            var silent = NullLoggerFactory.Instance;
            var sockets = new SocketTransportFactory(Options.Create(transport), silent);
            kestrel = new KestrelServer(Options.Create(limits), sockets, silent);

            var economy = await reading;
            var uploads = new Uploads(options.DataFolder);
            var gateway = new Gateway(options, economy, database, uploads);
            await kestrel.StartAsync(new Routes(options, content, economy, database, uploads, gateway), CancellationToken.None);
            Rehearse(gateway);
        }
        catch (Exception fault)
        {
            // Waiting games must hear that nobody is there.
            socket.Dispose();
            options.OnFault(fault);
            throw;
        }
    }

    void Rehearse(Gateway gateway)
    {
        try
        {
            gateway.WakeResidents();
            gateway.Rehearse();
        }
        catch (StorageTrouble trouble)
        {
            options.OnFault(trouble);
        }
    }
}
