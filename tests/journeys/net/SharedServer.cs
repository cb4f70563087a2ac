using Quillon.Server;

namespace Quillon.Journeys.Net;

/// <summary>A server in a process of its own, for the games of several players at once.</summary>
static class SharedServer
{
    const string Listening = "listening at ";

    /// <param name="root">Takes its data. A server that is started there again goes on with them.</param>
    /// <param name="address">What <see cref="JourneyOptions.ServerAt"/> takes.</param>
    public static Isolated Start(string root, out string address)
    {
        var server = Isolated.Start(() =>
        {
            using var running = GameServer.Start(
                new ServerOptions(Path.Combine(root, "server"))
                {
                    Clock = new JourneyClock(),
                    HasNewcomers = false,
                    SendsMessages = false,
                });
            Console.WriteLine($"{Listening}{running.ConfigUrl}.");
            Thread.Sleep(Timeout.Infinite);
        });
        server.WaitFor(Listening);
        address = server.Output.Split(Listening)[1].Split(".\n")[0].TrimEnd('.', '\r', '\n');
        return server;
    }
}
