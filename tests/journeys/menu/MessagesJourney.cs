using Quillon.Journeys.Net;
using Quillon.Journeys.Touring;

namespace Quillon.Journeys;

/// <summary>What the server has to say to the player in the lobby.</summary>
public class MessagesJourney
{
    /// <summary>All messages are due, and the lobby asks for them as at every visit.</summary>
    static void Visit(Journey game)
    {
        game.SettleInMenu();
        // Newcomers are left alone until they have played.
        Constants.SetToolTipFinish((int)Constants.ToolTip.playandsongslot_lobby, updateOnServer: false);
        game.AskLive<GameNotificationResponse>(new GameNotificationRequest { attributes = [new("LOBBY_VISIT_COUNT", "100")] });
        game.Tap("OptionsButton");
        game.Wait(0.5);
        game.Tap("Close");
    }

    static void Next(Journey game, string title, string button)
    {
        game.Until(() => game.Shows("ServerMessage") && game.TextOf("ServerMessage/Title") == title, 20, title);
        game.Wait(0.4);
        game.Picture($"message-{title.ToLowerInvariant().Replace(' ', '-')}");
        game.Tap($"ServerMessage/{button}");
    }

    [Fact]
    public void Messages_come_one_after_the_other_with_gift_price_video_and_link() => Isolated.Run(() => Journey.Play(game =>
    {
        Visit(game);
        int gems = Tour.OnTheServer().Balances["DIAMONDS"] is var owned ? (int)owned : 0;
        Next(game, "Welcome to Quillon", "ID_DAILYREWARD_COLLECT");
        game.Until(() => Tour.OnTheServer().Balances["DIAMONDS"] == gems + 25, 10);
        game.Claim();
        Next(game, "Play it safe", "ID_DAILYREWARD_COLLECT");
        game.Until(() => Tour.OnTheServer().Balances["DIAMONDS"] == gems + 5, 10);
        game.Claim();
        Next(game, "Twelve songs to hop to", "ID_MESSAGE_READMORE");
        game.Until(() => game.OpenedAddresses.Exists(address => address.AbsolutePath == "/texts/Songs.txt"), 5);
        long boosters = Tour.OnTheServer().Balance("POWERUP_5");
        Next(game, "Two boosters, one video", "ID_WATCH_AD");
        game.Until(() => Tour.OnTheServer().Balance("POWERUP_5") == boosters + 2, 90);
        game.Claim();
        game.Until(() => !Constants.InGameNotificationActive, 20);

        Assert.Equal([1, 2, 3, 4], Tour.OnTheServer().SeenNotifications.Order());
        Visit(game);
        game.Wait(6);
        Assert.False(game.Shows("ServerMessage"));
        game.LeaveBy("Play");
    }, new() { GetsMessages = true }));
}
