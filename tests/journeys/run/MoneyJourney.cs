/*
 * Plays four runs in which gems are found, spent on a continue and booked, while requests are lost
 * or delayed at random and the connection comes and goes. A running sum of the gems is compared
 * with what the player sees after each run, and with the server's own balance once the line is
 * quiet and the waiting requests are replayed.
 */
using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;
using Quillon.Server;
using static Quillon.Journeys.Playing;

namespace Quillon.Journeys;

/// <summary>Gems are found and spent on second tries, while the line does what it likes.</summary>
public sealed class MoneyJourney
{
    const int LevelGems = 10;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void However_the_line_behaves_the_player_sees_the_right_gems_and_the_server_keeps_them(int seed) =>
        Isolated.Run(() => Journey.Play(game =>
    {
        var random = new Random(seed);
        game.SettleInMenu();
        int expected = Tour.OnTheServer().Balance(Goods.Gems).Capped();
        game.OnTheLine = async (request, send) =>
        {
            int luck;
            // Requests can overlap, and Random is not made for use by several threads at once. Of
            // twelve equal draws, 0 loses the request before the server has it, 1 loses only the
            // answer, 2 delays it by 300 ms and the other nine let it through.
            lock (random) luck = random.Next(12);
            if (luck == 0) throw new HttpRequestException("Lost on its way there.");
            await send();
            if (luck == 1) throw new HttpRequestException("Lost on its way back.");
            if (luck == 2) await Task.Delay(300);
        };

        for (int run = 0; run < 4; run++)
        {
            var player = game.PlayUntilGems(game.StartSong("101"), 1);
            Disturb();
            game.Miss(player);
            game.Wait(0.8);
            Disturb();
            game.Tap("Gems_btn");
            game.GoOn(player);
            expected -= 5;
            if (random.Next(2) == 0) game.Blink();
            Disturb();
            game.Quit(player);
            game.ReadResults();
            expected += Run.gemsCollectedCurrentTrack;
            Disturb();
            game.LeaveBy("nextBtn");
            game.ReachMenu();

            // A run may get as far as the first level, which gives gems of its own once the server knows.
            Assert.Contains(UserStates.Read<UserProfileState>().Diamonds, (int[])[expected, expected + LevelGems]);
        }

        game.OnTheLine = null;
        game.RestoreConnection();
        game.UntilReplayed();
        game.UntilTheBalancesAreTheServers();
        var stored = Tour.OnTheServer();
        // The sum leaves out level gems, so they are added here from the level that the server
        // stores.
        Assert.Equal(expected + LevelGems * stored.Level, stored.Balance(Goods.Gems));

        // Cuts the line in one of three draws and otherwise restores it.
        void Disturb()
        {
            if (random.Next(3) == 0) game.CutConnection();
            else game.RestoreConnection();
        }
    }));
}
