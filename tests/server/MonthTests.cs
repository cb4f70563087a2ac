using System.Globalization;
using Xunit.Abstractions;

namespace Quillon.Server.Tests;

/// <summary>
/// Three players live through the same weeks by the server's own rules: one who only comes for what is free, one who plays a quarter
/// of an hour a day, and one who plays an hour. The table that this prints stands in the economy's README:
/// <c>dotnet test tests/server --filter MonthTests --logger "console;verbosity=detailed"</c>.
/// </summary>
public sealed class MonthTests(ITestOutputHelper output)
{
    const int Month = 30, Week = 7, Weeks = (Month + Week) / Week;

    /// <summary>Nobody who plays an hour a day has all that there is before this one is over.</summary>
    const int LastWish = 25;

    static readonly int[] Shown = [1, 2, 3, 5, 7, 10, 14, 18, 22, 26, Month];

    [Fact]
    public async Task Playing_pays_best_and_always_has_a_next_wish_in_reach()
    {
        Evening[][] lives = await Task.WhenAll(
            new[] { (0, 1), (15, 1), (60, 3) }.Select(each => Task.Run(() => Live(each.Item1, each.Item2))));
        output.WriteLine("| Day | Only takes what is free | Plays 15 minutes a day | Plays an hour a day |\n|---|---|---|---|");
        foreach (int day in Shown) output.WriteLine($"| {day} | {string.Join(" | ", lives.Select(life => life[day - 1]))} |");

        output.WriteLine("\n| Week | Only takes what is free | Plays 15 minutes a day | Plays an hour a day |\n|---|---|---|---|");
        for (int week = 1; week <= Weeks; week++)
            output.WriteLine($"| {week} | {string.Join(" | ", lives.Select(life => $"{Brought(life, week):N0}"))} |");

        var (idle, casual, keen) = (lives[0], lives[1], lives[2]);
        Assert.All(Enumerable.Range(1, Weeks), week => Assert.InRange(Brought(idle, week), 1, Brought(casual, week) / 2));
        Assert.All(Enumerable.Range(1, Month), day => Assert.True(BuysWithinAWeekOf(casual, day), $"15 minutes a day, day {day}"));
        Assert.All(Enumerable.Range(1, LastWish), day => Assert.True(BuysWithinAWeekOf(keen, day), $"An hour a day, day {day}"));
    }

    /// <summary>What one week has added, in gems. A new player's first presents are the first week's.</summary>
    static long Brought(Evening[] life, int week) =>
        life[week * Week - 1].Worth - (week > 1 ? life[(week - 1) * Week - 1].Worth : 0);

    static bool BuysWithinAWeekOf(Evening[] life, int day) => life[day - 1 + Week].Bought > life[day - 1].Bought;

    static Evening[] Live(int minutes, int visits)
    {
        using var server = new TestServer(options => options with { HasResidents = true });
        var player = new SimulatedPlayer(server);
        return [.. Enumerable.Range(0, Month + Week).Select(_ => Live(server, player, (double)minutes / visits, visits))];
    }

    static Evening Live(TestServer server, SimulatedPlayer player, double minutes, int visits)
    {
        var morning = server.Now;
        for (int visit = 0; visit < visits; visit++)
        {
            server.Now = morning.AddHours(5 * visit);
            player.Visit(minutes);
        }
        server.Now = morning.AddDays(1);
        return new(player.Songs, player.Balls, player.Worth, player.Bought, player.Wish);
    }

    /// <summary>How a player stands at the end of a day.</summary>
    sealed record Evening(int Songs, int Balls, long Worth, int Bought, (string Name, int Price)? Wish)
    {
        public override string ToString() => string.Create(CultureInfo.InvariantCulture,
            $"{Songs} songs, {Balls} balls, {Worth:N0} gems; {(Wish is var (name, price) ? $"{name} for {price:N0}" : "nothing left")}");
    }
}
