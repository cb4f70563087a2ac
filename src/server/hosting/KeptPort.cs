using System.Net;
using System.Net.Sockets;
using System.Text;
using Kite;

namespace Quillon.Server;

/// <summary>Listens on the same port at every start, because games name their cached files after the address.</summary>
static class KeptPort
{
    public static Socket Listen(ServerOptions options)
    {
        ushort kept = Of(options.DataFolder);
        Socket socket;
        try
        {
            socket = Listen(options.Address, options.Port ?? kept);
        }
        catch (SocketException) when (options is { Port: null, CanMove: true })
        {
            // Another program has it now.
            socket = Listen(options.Address, 0);
        }
        int port = ((IPEndPoint)socket.LocalEndPoint!).Port;
        if (port != kept) KeptFile.TryWrite(FileIn(options.DataFolder), Encoding.ASCII.GetBytes($"{port}"));
        return socket;
    }

    /// <summary>The port of the server that runs on the folder, or ran there last; 0 before the first.</summary>
    public static ushort Of(string folder) => KeptFile.Read(FileIn(folder), bytes => ushort.Parse(bytes));

    static string FileIn(string folder) => Path.Combine(folder, "port");

    static Socket Listen(IPAddress address, int port)
    {
        var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        var place = new IPEndPoint(address, port);
        try
        {
            socket.Bind(place);
            socket.Listen();
            return socket;
        }
        catch (SocketException error)
        {
            socket.Dispose();
            throw new SocketException(error.ErrorCode, $"{place}: {error.Message}");
        }
    }
}
