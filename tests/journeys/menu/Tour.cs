using Lyr;
using Quillon.Journeys.Advertising;
using Quillon.Server;
using Quillon.UI.Kit;

namespace Quillon.Journeys.Touring;

/// <summary>The way from the menu through a run to the results, and what menu and server say afterwards.</summary>
static class Tour
{
    public static int Shown(this Journey game, string label) => int.Parse(game.TextOf(label).Replace(",", ""));

    public static int StarsOnTheResults(this Journey game) =>
        game.Find("Results").AllInChildren<ResultStar>().Count(star => star.IsLit);

    /// <summary>The song that the run in the game scene is of.</summary>
    public static string? SongOfTheRun(this Journey game)
    {
        game.ReachStartTiles();
        return Playing.Track.songDetails!.songId;
    }

    /// <summary>Taps a button that leads to another scene, and waits until the present one has gone.</summary>
    public static void LeaveBy(this Journey game, string button)
    {
        game.Tap(button);
        game.Until(() => Scenes.ActiveName == nameof(SceneType.Loading));
    }

    public static TestPlayer PlayUntilGems(this Journey game, TestPlayer player, int gems)
    {
        game.PlayUntil(player, () => Playing.Run.gemsCollectedCurrentTrack >= gems);
        return player;
    }

    /// <summary>Ends the run from the pause panel.</summary>
    public static void Quit(this Journey game, TestPlayer player)
    {
        if (!Playing.Run.isPaused) game.PressBack();
        player.Release();
        game.Tap("Quit");
    }

    /// <summary>Waits for the buttons of the results, and reads score and gems.</summary>
    public static (int Score, int Gems) ReadResults(this Journey game)
    {
        game.Find("Results/Buttons");
        return (game.Shown("Results/Score"), game.Shows("Results/GEMS") ? game.Shown("Results/GEMS") : 0);
    }

    /// <summary>Watches a video on the results for the surprise that it brings.</summary>
    public static void WatchVideo(this Journey game)
    {
        if (!game.Shows("Surprise/Watch")) game.Tap("SurpriseBtn");
        game.Tap("Surprise/Watch");
        game.UntilAVideoCovers("Surprise");
        game.Find("Surprise/CloseBtn");
    }

    public static Player OnTheServer()
    {
        using var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System);
        return database.LoadPlayer(AppNetController.Getuserid)!;
    }

    public static void AssertTheMenuShows(this Journey game, string songId, int best, int stars)
    {
        foreach (string place in (string[])[$"Card{songId}", $"Row{songId}"])
        {
            Assert.Equal($"Best {best:N0}", game.TextOf($"{place}/Detail"));
            Assert.Equal(stars, game.Find(place).InChildren<StarRow>()!.Stars.Count(star => star.Color == Palette.Gold));
        }
    }

    public static void UntilTheBalancesAreTheServers(this Journey game)
    {
        var player = OnTheServer();
        var balances = (player.Balance(Goods.Stars), player.Balance(Goods.Coins), player.Balance(Goods.Gems));
        game.Until(() => (game.Shown("LevelButton"), UserStates.Read<UserProfileState>().Coins, game.Shown("DiamondButton")) == balances,
            what: $"the balances {balances}");
    }
}
