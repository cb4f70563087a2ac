using Quillon.Server;
using Quillon.Server.Tests;
using Quillon.Testing;

namespace Quillon.Bench;

/// <summary>What a cold server costs the game that starts it.</summary>
internal sealed class ServerStart : Measurement
{
    public override void Run()
    {
        using var folder = new TempFolder();
        GameServer server = null!;
        Report("Starting the server holds the game up for", Milliseconds(() => server = GameServer.Start(new(folder.Path))), "ms");
        using (server)
        {
            using var http = new HttpClient { BaseAddress = new Uri(server.Address) };
            Report("From then until the configuration has come", Milliseconds(() => http.GetStringAsync("/config").Wait()), "ms");
            Report("The first sign-in", Milliseconds(() => new GameLine(http, TimeProvider.System).SignIn()), "ms");
        }
    }
}
