/*
 * Times a server's start as the game feels it: first the call that starts it, then the wait for
 * its first answer to `/config`, then a sign-in. The steps share one server and depend on this
 * order, as the first request is meant to meet a server still coming up.
 */
using Quillon.Server.Tests;

namespace Quillon.Bench;

/// <summary>What a cold server costs the game that starts it.</summary>
internal sealed class ServerStart : Measurement
{
    public override void Run()
    {
        using var folder = new TempFolder();
        GameServer server = null!;
        Report("Starting the server holds the game up", Milliseconds(() => server = GameServer.Start(new(folder.Path))), "ms");
        using (server)
        {
            using var http = new HttpClient { BaseAddress = new Uri(server.Address) };
            Report("From then until the configuration has come", Milliseconds(() => http.GetStringAsync("/config").Wait()), "ms");
            // Waited for outside both timings, so that what remains of the start is not counted as
            // part of the sign-in.
            server.Ready.Wait();
            Report("The first sign-in, once the server is ready",
                Milliseconds(() => new GameLine(http, TimeProvider.System).SignIn()), "ms");
        }
    }
}
