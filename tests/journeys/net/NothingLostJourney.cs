/*
 * Runs each entry of Stories as a theory case of its own, in an isolated process with a relay
 * between the game and its server. The test method settles the game in the menu and hands it to
 * the story, which harms the connection in its own way. Afterwards it clears the line hook,
 * reconnects, waits for the replay and starts a run, so that a story passes only if the game is
 * still playable.
 */
using Lyr;
using Lyr.Net;
using Lyr.Net.Transactions;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys.Net;

/// <summary>
/// What a player does as the line goes. Nothing is lost, nothing is called done that is not, and all rows end with a run.
/// </summary>
public class NothingLostJourney
{
    /// <summary>Each begins in the lobby and leads back to the menu, by ways that a player has.</summary>
    static readonly Dictionary<string, Action<Journey, Relay>> Stories = new()
    {
        ["The offline time runs out during a run"] = (game, _) =>
        {
            Constants.OfflineTimeLimitVal = 600;
            game.LeaveBy("Play");
            string song = game.SongOfTheRun()!;
            var player = game.StartRun();
            game.GoOffline();
            // The limit above is in seconds, so 600 are 10 minutes and these 11 overrun it while
            // the run is still going. That run may be finished; it is the next start, by
            // EndlessMode, that meets the panel.
            Time.ClockOffset += TimeSpan.FromMinutes(11);
            game.PlayToTheEnd(player);
            int score = game.ReadResults().Score;

            game.LeaveBy("EndlessMode");
            game.UntilSeen("Offline time is up");
            game.Wait(0.5);
            game.Picture("net-time-out");
            game.Tap("CloseBtn");
            game.ReachMenu();
            game.RestoreConnection();
            game.UntilReplayed();
            var progress = game.AskLive<UserSongsProgressResponse>(new UserSongsProgressRequest()).userSongsDataMap!;
            Assert.Equal(score, progress[song].bestScore);
        },
        ["The link of an account is lost on its way there"] = (game, _) => Link(game, isLostThere: true),
        ["The link of an account is lost on its way back"] = (game, _) => Link(game, isLostThere: false),
    };

    public static TheoryData<string> Names => [.. Stories.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void Whatever_was_on_its_way_arrives(string story) => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        game.SettleInMenu();
        Stories[story](game, relay);

        game.OnTheLine = null;
        game.RestoreConnection();
        game.UntilReplayed();
        game.LeaveBy("Play");
        game.StartRun();
    }));

    /// <summary>
    /// Leads a guest through linking an account while the connection drops at the login request.
    /// </summary>
    static void Link(Journey game, bool isLostThere)
    {
        game.Tap("ProfileButton");
        game.OnTheLine = async (request, send) =>
        {
            bool isLink = request.Is(GamePacketType.Login);
            // The cut comes first in both cases. With isLostThere the login is then withheld from
            // the server, otherwise it is still sent on; requests of other types pass.
            if (isLink) game.CutConnection();
            if (!isLink || !isLostThere) await send();
        };
        game.Tap("GoogleLogin");
        game.OpenAccount("Asha");
        game.Until(() => !NetworkUtils.IsConnected);
        game.Wait(2);
        // Two seconds after the cut the game must still call itself a guest, even if the server
        // already has the link.
        Assert.Equal(LoginType.Guest, NameEntryUI.SavedLogin);
        game.OnTheLine = null;
        game.RestoreConnection();

        // The reward is told of, whichever way was lost.
        game.Until(() => NameEntryUI.SavedLogin == LoginType.Google);
        game.ReachMenu();
        game.Tap("OkBtn");
        game.Claim();
        using var database = new Server.Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System);
        // One row in both cases: completing the login after the reconnect must not add a second
        // link to one that the server had stored before.
        Assert.Equal(1, database.Number($"SELECT count(*) FROM links"));
    }
}
