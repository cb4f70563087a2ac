/*
 * Checks which text id Constants.ShowError puts into its popup event for a failed reply. An id
 * sent as the message is kept, while plain words or no message at all give the general advice to
 * try again.
 */
using Lyr.Events;
using Lyr.Net.Transactions;

namespace Quillon.Tests;

public class RefusalTests
{
    [Fact]
    public void A_player_reads_texts_of_the_table_and_never_the_servers_own_words() => Isolated.Run(() => BareGame.Play(() =>
    {
        List<UIPopUPEvent> popups = [];
        Utils.EM.AddListener<UIPopUPEvent>(popups.Add);
        foreach (string? message in (string?[])["There is no such box.", null, "ID_GIFTS_NOTYET"])
            Constants.ShowError(Refusal(message), null);
        // These are plain words too, so it is the isOffline flag that has to choose the different
        // text.
        var offline = Refusal("This needs a connection to the game server.");
        offline.isOffline = true;
        Constants.ShowError(offline, null);

        Assert.All(popups, popup => Assert.Equal(("ID_POP_SOMETHINGWENTWRONG", true), (popup.title, popup.localize)));
        Assert.Equal(
            ["ID_POP_TRYAGAIN", "ID_POP_TRYAGAIN", "ID_GIFTS_NOTYET", "ID_POP_FEATURENOTAVAILABLEOFFLINE"],
            popups.Select(popup => popup.message));
    }));

    static EmptyResponse Refusal(string? message) =>
        new() { packetType = (int)GamePacketType.OpenReward, status = ResponseStatus.Failed, message = message };
}
