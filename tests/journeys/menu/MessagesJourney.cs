/*
 * Plays through the messages that the server sends to the lobby and compares what the player sees
 * with what the server has booked. Visit makes messages due and reloads the lobby, and Next waits
 * for one by its title, checks it and presses its button. Balances and seen messages are then read
 * straight from the server's side, while spending goes through a request like the game's own. The
 * expected amounts build on each other, so the order of visits matters within a test.
 */
using Lyr.Net.Transactions;
using Quillon.Journeys.Net;
using Quillon.Journeys.Songs;
using Quillon.Journeys.Touring;
using Quillon.Server;

namespace Quillon.Journeys;

/// <summary>What the server has to say to the player in the lobby.</summary>
public class MessagesJourney
{
    /// <summary>All messages are due, and the lobby shows one as after every run.</summary>
    internal static void Visit(Journey game)
    {
        game.SettleInMenu();
        // Newcomers are left alone until they have played.
        Constants.SetToolTipFinish((int)Constants.ToolTip.playandsongslot_lobby, updateOnServer: false);
        // This goes out before the reload, so that the count is already there when the lobby opens
        // again.
        game.AskLive<GameNotificationResponse>(new GameNotificationRequest { attributes = [new("LOBBY_VISIT_COUNT", "100")] });
        game.Reload();
    }

    /// <summary>
    /// Waits up to 20 seconds for the message with this title, so a different message in front
    /// makes it fail. The text has to pass the Reader without faults before the button is pressed.
    /// </summary>
    static void Next(Journey game, string title, string button)
    {
        game.Until(() => game.Shows("ServerMessage") && game.TextOf("ServerMessage/Title") == title, 20, title);
        game.Wait(0.4);
        // "Two boosters, one video" becomes "message-two-boosters-one-video".
        game.Picture($"message-{title.ToLowerInvariant().Replace(" ", "-").Replace(",", "")}");
        var reader = new Reader(game);
        reader.Read(title);
        Assert.True(reader.Faults.Count == 0, string.Join("\n", reader.Faults));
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

        // What costs something has a visit of its own.
        Visit(game);
        Next(game, "Play it safe", "ID_DAILYREWARD_COLLECT");
        // The gift of 25 is already in and this offer costs 20, which leaves 5 more than at the
        // start.
        game.Until(() => Tour.OnTheServer().Balances["DIAMONDS"] == gems + 5, 10);
        game.Claim();
        // Six seconds give a second message time to appear, which it must not do within the same
        // visit.
        game.Wait(6);
        Assert.False(game.Shows("ServerMessage"));
        Visit(game);
        Next(game, "Twelve songs to hop to", "ID_MESSAGE_READMORE");
        game.Until(() => game.OpenedAddresses.Exists(address => address.AbsolutePath == "/texts/Songs.txt"), 5);
        Visit(game);
        long boosters = Tour.OnTheServer().Balance("POWERUP_5");
        Next(game, "Two boosters, one video", "ID_WATCH_AD");
        // The limit is far longer than elsewhere because the video comes before the boosters.
        game.Until(() => Tour.OnTheServer().Balance("POWERUP_5") == boosters + 2, 90);
        game.Claim();
        game.Until(() => SequenceOrganizer.GetCurrentSequence() == SequenceOrganizer.SequenceOrder.none, 20);

        // The numbers are sorted, so only which messages were seen counts, and that each is noted
        // once.
        Assert.Equal([1, 2, 3, 4], Tour.OnTheServer().SeenNotifications.Order());

        // Several rewards in one message are all shown, and taken together.
        using (var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System))
        {
            // The leftovers are written into the server's own database, and the block closes it
            // again before the next visit asks for them.
            var player = database.LoadPlayer(AppNetController.Getuserid)!;
            player.Leftovers = new() { [Goods.Coins] = 120, [Goods.Gems] = 8, ["POWERUP_5"] = 1 };
            database.Save(player);
        }
        Visit(game);
        game.UntilSeen("+120");
        game.UntilSeen("+8");
        Next(game, "You forgot something!", "ID_DAILYREWARD_COLLECT");
        game.Find("Claim");
        game.Wait(1);
        game.Picture("message-rewards");
        game.Claim();
        game.Until(() => SequenceOrganizer.GetCurrentSequence() == SequenceOrganizer.SequenceOrder.none, 20);
        // Another visit must stay silent, or the same leftovers would be handed out twice.
        Visit(game);
        game.Wait(6);
        Assert.False(game.Shows("ServerMessage"));

        // The last song does not come without a word, also when it was bought and not won by a run.
        SongCards.EditOnTheServer(player =>
        {
            foreach (var song in SongCards.Catalogue) player.Song(song.songId!).Owned = true;
        });
        // Nothing is reloaded here. Going to the store and back home is enough to bring the
        // message.
        game.Tap("Store_grp");
        game.Wait(1);
        game.Tap("Home_grp");
        Next(game, "Every song is yours!", "ID_DAILYREWARD_COLLECT");
        game.Claim();
        game.LeaveBy("Play");
    }, new() { GetsMessages = true }));

    [Fact]
    public void A_gift_and_a_new_level_count_once_each() => Isolated.Run(() => Journey.Play(game =>
    {
        game.ReachMenu();
        game.LeaveBy("Play");
        var player = game.StartRun();
        game.PlayUntil(player, () => Playing.Track.totalStarCount == 2);
        game.Quit(player);
        game.ReadResults();
        game.LeaveBy("nextBtn");
        game.Until(() => game.Shows("ServerMessage"), 20);
        game.Wait(0.5);
        // Read from the display before the gift is taken. Both the display and the server must end
        // exactly 25 higher, so a gift counted twice would show as 50.
        int gems = game.Shown("DiamondButton");
        game.Tap("ServerMessage/ID_DAILYREWARD_COLLECT");
        game.Claim();
        game.Until(() => game.Shows("LevelUpPanel"), 20);
        game.Wait(1);
        game.Tap("LevelUpPanel/Okay");
        game.Until(() => !game.Shows("LevelUpPanel") && game.Shown("DiamondButton") == gems + 25, 4);
        Assert.Equal(gems + 25, Tour.OnTheServer().Balance("DIAMONDS"));
    }, new() { GetsMessages = true }));

    [Fact]
    public void Without_the_gems_or_the_line_nothing_is_taken_and_the_lobby_goes_on() => Isolated.Run(() => Journey.Play(game =>
    {
        Visit(game);
        // Starting from zero makes the amounts below exact: the welcome gift gives 25, and
        // spending 6 leaves 19.
        Spend(Gems());
        Next(game, "Welcome to Quillon", "ID_DAILYREWARD_COLLECT");
        game.Until(() => Gems() == 25, 10);
        Visit(game);
        FindItTooDear();
        game.Tap("YESButton");
        game.Find("Products");

        // Who gets more finds the offer again, and nobody else.
        Visit(game);
        // With 19 gems the offer is passed over and the message after it comes instead. Setting
        // the balance to 25 brings the offer back.
        game.Until(() => game.Shows("ServerMessage") && game.TextOf("ServerMessage/Title").StartsWith("Twelve"));
        SongCards.EditOnTheServer(player => player.Balances[Goods.Gems] = 25);
        Visit(game);
        FindItTooDear();
        game.Tap("CloseBtn");
        // Turning the offer down also counts as having seen it, yet the gems stay at 19 and no
        // booster is given.
        game.Until(() => Tour.OnTheServer().SeenNotifications.Contains(2), 10);
        Assert.Equal((19, 0), (Gems(), Tour.OnTheServer().Balance("POWERUP_2")));

        Visit(game);
        game.Until(() => game.Shows("ServerMessage") && game.TextOf("ServerMessage/Title").StartsWith("Twelve"));
        game.GoOffline();
        game.PressBack();
        game.Until(() => game.Shows("Pop_Up_2(Clone)"));
        game.Wait(0.4);
        game.Tap("CloseBtn");
        game.Until(() => SequenceOrganizer.GetCurrentSequence() == SequenceOrganizer.SequenceOrder.none, 5);
        // The message that was closed without a connection is not among the seen ones.
        Assert.Equal([1, 2], Tour.OnTheServer().SeenNotifications.Order());

        // The gems go on another machine while it is on offer here.
        void FindItTooDear()
        {
            // Needs a balance of 25. The offer has to be on screen before the gems go, because it
            // does not come to a player with 19.
            game.Until(() => game.Shows("ServerMessage") && game.TextOf("ServerMessage/Title") == "Play it safe");
            Spend(6);
            // Makes the game fetch its balance anew. The tap waits until it knows of the 19, one
            // less than the price.
            TopHUD.OnUpdateTopHUD!();
            game.Until(() => UserStates.Read<UserProfileState>().Diamonds == 19);
            Next(game, "Play it safe", "ID_DAILYREWARD_COLLECT");
            game.UntilSeen("Not enough gems");
            game.Wait(0.4);
            game.Picture("message-too-dear");
        }

        static int Gems() => (int)Tour.OnTheServer().Balance("DIAMONDS");
        void Spend(int gems) =>
            game.AskLive<IBaseResponseDefination>(new DeductDiamondsRequest(gems) { attributes = [new("scene", "GamePlayContinue")] });
    }, new() { GetsMessages = true }));
}
