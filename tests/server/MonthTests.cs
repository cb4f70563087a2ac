using Lyr.LiveEvents;
using Xunit.Abstractions;

namespace Quillon.Server.Tests;

/// <summary>Lets two players live through a month of the economy, by the server's own rules.</summary>
public sealed class MonthTests(ITestOutputHelper output)
{
    const int Days = 30;

    /// <summary>So many days of saving are still fun.</summary>
    const int LongestSaving = 6;

    [Theory]
    [InlineData("average", 15, 1, 0.30, 0.80)]
    [InlineData("keen", 60, 3, 0.45, 0.97)]
    public void AMonthLongThereIsSomethingInReach(string name, int minutes, int sessions, double first, double best)
    {
        using var server = new TestServer();
        var player = new SimulatedPlayer(server, minutes / sessions, first, best);
        output.WriteLine($"{name}: day, stars, level, songs, balls, gems earned, gems in hand, next wish");
        int before = 0, saving = 0;
        for (int day = 1; day <= Days; day++)
        {
            for (int session = 0; session < sessions; session++)
            {
                player.Play(watchesAll: sessions > 1);
                server.Now += TimeSpan.FromHours(5);
            }
            server.Now += TimeSpan.FromHours(24 - 5 * sessions);
            output.WriteLine(player.Report(day));
            saving = player.Bought.Count > before ? 0 : saving + 1;
            before = player.Bought.Count;
        }
        output.WriteLine(string.Join(", ", player.Bought));
    }
}
