using Xunit.Abstractions;

namespace Quillon.Server.Tests;

/// <summary>
/// Lets two players live through a month of the economy, by the server's own rules: one who plays a quarter of an hour a day,
/// and one who plays a whole one. Its table helps to weigh prices and rewards:
/// <c>dotnet test tests/server --filter MonthTests --logger "console;verbosity=detailed"</c>.
/// </summary>
public sealed class MonthTests(ITestOutputHelper output)
{
    const int Days = 30;

    /// <summary>Saving for one thing longer than this is no fun.</summary>
    const int LongestSaving = 9;

    /// <summary>Nobody needs more gems than the dearest thing costs.</summary>
    const int MostInHand = 2500;

    [Theory]
    [InlineData("average", 15, 1, 0.4, 1.0, 30)]
    [InlineData("keen", 60, 3, 0.6, 1.3, 25)]
    public void There_is_always_something_in_reach(
        string name, int minutes, int sessions, double first, double best, int wishesLast)
    {
        using var server = new TestServer();
        var player = new SimulatedPlayer(server, minutes / sessions, first, best);
        output.WriteLine($"{name}: day, stars, level, songs, balls, gems earned, gems in hand, next wish");
        int saving = 0;
        for (int day = 1; day <= Days; day++)
        {
            int before = player.Bought.Count;
            for (int session = 0; session < sessions; session++)
            {
                player.Play(watchesAll: sessions > 1);
                server.Now += TimeSpan.FromHours(5);
            }
            server.Now += TimeSpan.FromHours(24 - 5 * sessions);
            output.WriteLine(player.Report(day));

            saving = player.Bought.Count > before ? 0 : saving + 1;
            if (day > wishesLast) continue;
            Assert.True(player.HasWish, $"Nothing is left on day {day}.");
            Assert.True(saving <= LongestSaving, $"On day {day} the player has saved for {saving} days.");
        }
        output.WriteLine(string.Join(", ", player.Bought));
        Assert.InRange(player.Gems, 0, MostInHand);
    }
}
