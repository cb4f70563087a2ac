using Lyr;
using Lyr.Net;
using Lyr.Net.Transactions;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys.Net;

/// <summary>
/// What a player does over a bad line. Every row spoils something else, and all end alike: nothing hangs over the game, and the
/// player can start a run.
/// </summary>
public class NothingHangsJourney
{
    /// <summary>Each begins in the lobby and leads back to the menu, by ways that a player has.</summary>
    static readonly Dictionary<string, Action<Journey, Relay>> Stories = new()
    {
        ["The last try fails while another popup is open"] = (game, relay) =>
        {
            relay.Spoil = request => Is(request, GamePacketType.DeductDiamonds) ? Relay.Damage.Empty : Relay.Damage.None;
            List<IBaseResponseDefination?> answers = [];
            Constants.CallApi(new DeductDiamondsRequest(5), answers.Add);
            Constants.AskToLeave();
            game.Wait(6);
            game.Tap("NOButton");
            game.UntilSeen("Connection lost");
            relay.Spoil = _ => Relay.Damage.None;
            game.Tap("CloseBtn");
            game.Until(() => answers.Count > 0);
            Assert.True(Assert.Single(answers) is { HasResponseSucceeded: true });
        },
    };

    public static TheoryData<string> Names => [.. Stories.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_bad_line_keeps_nobody_from_playing(string story) => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        game.SettleInMenu();
        Stories[story](game, relay);

        relay.Spoil = _ => Relay.Damage.None;
        game.OnTheLine = null;
        game.RestoreConnection();
        game.UntilReplayed();
        game.LeaveBy("Play");
        game.StartRun();
    }));

    static bool Is(Newtonsoft.Json.Linq.JObject request, GamePacketType type) => (int)request["packetType"]! == (int)type;
}
