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
        if (options.Port is { } wanted) return Listen(options.Address, wanted);

        string file = Path.Combine(options.DataFolder, "port");
        ushort kept = KeptFile.Read(file, bytes => ushort.Parse(bytes));
        if (kept > 0)
        {
            try
            {
                return Listen(options.Address, kept);
            }
            catch (SocketException)
            {
                // Another program has it now; any other will do.
            }
        }

        var socket = Listen(options.Address, 0);
        KeptFile.TryWrite(file, Encoding.ASCII.GetBytes($"{((IPEndPoint)socket.LocalEndPoint!).Port}"));
        return socket;
    }

    static Socket Listen(IPAddress address, int port)
    {
        var socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            socket.Bind(new IPEndPoint(address, port));
            socket.Listen();
            return socket;
        }
        catch (SocketException)
        {
            socket.Dispose();
            throw;
        }
    }
}
