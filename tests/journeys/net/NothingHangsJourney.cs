/*
 * Plays each entry of Stories as a test of its own, from the settled menu and through a Relay. A
 * story may spoil answers with relay.Spoil or relay.Edit, hook game.OnTheLine or cut the
 * connection, and it checks its own outcome. The test then clears Spoil and the hook, restores the
 * line, waits for the queue and starts a run, so a popup or screen left in the way fails there.
 * Whatever else a story changes, it has to put right itself.
 */
using Lyr;
using Lyr.GameEvents;
using Lyr.Net;
using Lyr.Net.Transactions;
using Quillon.Journeys.Songs;
using Quillon.Journeys.Touring;
using Quillon.Server;

namespace Quillon.Journeys.Net;

/// <summary>
/// What a player does over a bad line. Every row spoils something else, and all end alike: nothing hangs over the game, nothing
/// is lost, and the player can start a run.
/// </summary>
public class NothingHangsJourney
{
    /// <summary>How the stories begin that are about a message of the server. In the others none comes between.</summary>
    const string Offer = "An offer in the lobby";

    /// <summary>Each begins in the lobby and leads back to the menu, by ways that a player has.</summary>
    static readonly Dictionary<string, Action<Journey, Relay>> Stories = new()
    {
        ["The last try fails while another popup is open"] = (game, relay) =>
        {
            // Only the deductions are answered with nothing; other requests pass, so the rest of
            // the game stays well.
            relay.Spoil = request => Is(request, GamePacketType.DeductDiamonds) ? Relay.Damage.Empty : Relay.Damage.None;
            List<IBaseResponseDefination?> answers = [];
            for (int gems = 1; gems <= 2; gems++) Constants.CallApi(new DeductDiamondsRequest(gems), answers.Add);
            // Opens another popup while the tries are still going on. The six seconds let the last
            // one fail beneath it, and the message must then appear once this popup is closed.
            Constants.AskToLeave();
            game.Wait(6);
            game.Tap("NOButton");
            game.UntilSeen("Connection lost");
            // Cleared before the tap, because closing the popup starts the requests again and they
            // must get through now.
            relay.Spoil = _ => Relay.Damage.None;
            game.Tap("CloseBtn");
            game.Until(() => answers.Count == 2);
            game.Wait(2);
            // Compares the whole list after a pause, so a callback that ran twice would show as a
            // third entry.
            Assert.Equal([true, true], answers.Select(answer => answer!.HasResponseSucceeded));
        },
        ["Connection lost is closed while a song is on its way"] = (game, relay) =>
        {
            // Two kinds of damage: the deduction fails and brings up the popup, while the request
            // for the song gets no answer and is still open when the popup is closed.
            relay.Spoil = request => Is(request, GamePacketType.DeductDiamonds) ? Relay.Damage.Empty
                : Is(request, GamePacketType.VelmoraSongUrl) ? Relay.Damage.Silence
                : Relay.Damage.None;
            List<IBaseResponseDefination?> answers = [];
            Constants.CallApi(new VelmoraSongUrlRequest("109"), answers.Add);
            Constants.CallApi(new DeductDiamondsRequest(5), answers.Add);
            game.UntilSeen("Connection lost");
            relay.Spoil = _ => Relay.Damage.None;
            game.Tap("CloseBtn");
            game.Until(() => answers.Count == 2);
            game.Wait(1);
            // Each request has been answered once, and the song that came late has not taken the
            // player out of the menu.
            Assert.Equal((2, MainMenuScreenType.MainMenuPanel), (answers.Count, Screen));
        },
        ["Connection lost goes with its scene"] = (game, relay) =>
        {
            relay.Spoil = request => Is(request, GamePacketType.DeductDiamonds) ? Relay.Damage.Empty : Relay.Damage.None;
            List<IBaseResponseDefination?> answers = [];
            Constants.CallApi(new DeductDiamondsRequest(5), answers.Add);
            game.UntilSeen("Connection lost");
            relay.Spoil = _ => Relay.Damage.None;
            // The scene is replaced with the popup still open, so nobody taps it; the waiting
            // request must be answered all the same.
            Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true));
            game.Until(() => answers.Count > 0);
            game.ReachMenu();
            Assert.Single(answers);
        },
        ["The cases are not to be had, and the menu opens anew"] = (game, relay) =>
        {
            relay.Edit = (type, answer) =>
            {
                if (type == GamePacketType.CurrentReward) answer["status"] = (int)ResponseStatus.Failed;
            };
            // Loading the scene again makes the menu ask for the cases, which now fail.
            Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true));
            game.Tap("CloseBtn");
            Assert.All(RewardManager.instance!.TotalRewards, slot => Assert.NotNull(slot.Held));
            game.Wait(2);
            // The test's own tidying covers Spoil and the hook but not Edit, so the story takes it
            // back here.
            relay.Edit = null;
        },
        ["Free gifts without a connection"] = (game, _) =>
        {
            // The line stays down to the end of the story; the test restores it.
            game.GoOffline();
            game.Tap("FreeGiftButton");
            game.Tap("CloseBtn");
            game.Until(() => Screen == MainMenuScreenType.MainMenuPanel);
        },
        ["Yesterday's sale price is refused"] = (game, _) =>
        {
            var song = SongCards.ForSale(gems: 100);
            var page = SongCards.Page();
            SongCards.Row(page, "Row", 40, song);
            // Only the game's own copy is changed. The popup shows 70 while the server still asks
            // 100, so the purchase is refused and the right price must then appear.
            UserStates.Change<SongsCollectionState>(state => state.songsProductInfoList[song.songId!].salePriceMap = new() { ["GEMS"] = 70 });
            game.Tap("Row/BuyBtn");
            Assert.Equal("70", game.TextOf("SongStorePopup/GEMS/Content/Caption"));
            game.Tap("SongStorePopup/GEMS");
            game.Tap("CloseBtn");
            game.Until(() => game.TextOf("SongStorePopup/GEMS") == "100");
            game.Wait(0.5);
            game.PressBack();
            // The story made this page, so it also removes it before the test goes on to play.
            page.DestroyNow();
        },
        ["A purchase is answered when its card is out of view"] = (game, relay) =>
        {
            var song = SongCards.ForSale(gems: 100);
            // Answers to purchases wait until SetResult is called below, which lets the story move
            // to another screen first.
            var late = game.HoldAnswers(request => request.Is(GamePacketType.PurchaseStoreProduct));
            game.Drag(new Vector2(540, 300), new Vector2(540, 560), 30);
            game.Tap($"Row{song.songId}/BuyBtn");
            game.Tap("SongStorePopup/GEMS");
            game.PressBack();
            game.Wait(1);
            game.Tap("SongColl_grp");
            game.Until(() => Screen == MainMenuScreenType.SongSelectionPanel);
            late.SetResult();
            game.Until(() => UserStates.Read<SongsCollectionState>().IsOwned(song.songId!));
            game.Wait(2);
            // The late answer makes the song the player's, but must not move him from the screen
            // he has gone to.
            Assert.Equal((nameof(SceneType.MainMenu), MainMenuScreenType.SongSelectionPanel), (Scenes.ActiveName, Screen));
            // The test leaves by the Play button of the main panel, so the story has to lead back
            // there.
            MainMenuUIScreen.instance!.GoToScreen(MainMenuScreenType.MainMenuPanel);
        },
        ["The line goes with the answer to a purchase"] = (game, _) =>
        {
            var song = SongCards.ForSale(gems: 100);
            long gems = Tour.OnTheServer().Balance(Goods.Gems);
            game.OnTheLine = async (request, send) =>
            {
                // The line is cut before the request is passed on, so the purchase can reach the
                // server while its answer finds the game offline.
                if (request.Is(GamePacketType.PurchaseStoreProduct)) game.CutConnection();
                await send();
            };
            game.Drag(new Vector2(540, 300), new Vector2(540, 560), 30);
            game.Tap($"Row{song.songId}/BuyBtn");
            game.Tap("SongStorePopup/GEMS");
            game.Until(() => !NetworkUtils.IsConnected);
            game.PressBack();

            // The list is filled anew, and still knows what has been ordered.
            game.Wait(4);
            MainMenuUIScreen.instance!.PopulateSongs();
            game.Wait(0.5);
            // The button must stay locked, or the player could order the same song again while the
            // first order is unsettled.
            Assert.False(game.Find($"Row{song.songId}/BuyBtn").Get<Button>()!.Interactable);
            game.OnTheLine = null;
            game.RestoreConnection();
            game.Until(() => UserStates.Read<SongsCollectionState>().IsOwned(song.songId!));
            game.Until(() => !game.Shows($"Row{song.songId}/BuyBtn"));
            // Paid once: if the replay bought the song again, 200 gems would be gone.
            Assert.Equal(gems - 100, Tour.OnTheServer().Balance(Goods.Gems));
        },
        [$"{Offer} is declined, and its price pressed at once"] = (game, _) =>
        {
            long gems = ShowOffer(game);
            game.Tap("ID_NOT_NOW");
            // Tapped by its place and not by its name, as a finger would that comes down while the
            // popup is already closing.
            game.Tap(game.Find("ID_DAILYREWARD_COLLECT").ScreenBox().Center);
            game.Until(() => SequenceOrganizer.GetCurrentSequence() == SequenceOrganizer.SequenceOrder.none);
            game.Wait(1);
            var player = Tour.OnTheServer();
            // Gems, payments and shields are as before, so the second tap bought nothing.
            Assert.Equal((gems, 0, 0), (player.Balance(Goods.Gems), player.Payments.Gems, player.Balance("POWERUP_2")));
        },
        [$"{Offer} is paid for when the line has just gone"] = (game, _) =>
        {
            long gems = ShowOffer(game);
            // Cut before the tap, so the purchase has to wait in the queue until the line is back.
            game.CutConnection();
            game.Tap("ID_DAILYREWARD_COLLECT");
            game.UntilSeen("This is taking a little longer. Keep playing, we’ll sort it out.");
            game.Wait(0.5);
            game.Picture("net-offer-settling");
            game.Tap("CloseBtn");
            game.RestoreConnection();
            game.UntilReplayed();
            var player = Tour.OnTheServer();
            // The price of 20 is taken once and the three shields are given once.
            Assert.Equal((gems - 20, 0, 3), (player.Balance(Goods.Gems), player.Payments.Gems, player.Balance("POWERUP_2")));
            // The server is right already; the game's own copy may follow a little later, hence
            // the wait.
            game.Until(() => UserStates.Read<UserProfileState>() is var own
                && own.Diamonds == gems - 20 && own.GetUserProgress("POWERUP_2") == 3);

            // With shields the next run would begin with a question.
            SongCards.EditOnTheServer(player => player.Balances.Remove("POWERUP_2"));
        },
        [$"{Offer} is taken on the player's other machine while he pays here"] = (game, _) =>
        {
            long gems = ShowOffer(game);
            SongCards.EditOnTheServer(player =>
            {
                player.SeenNotifications.Add(2);
                // The other machine has paid the 20. The 3 on top tell the server's balance from a
                // sum worked out here: with 500 gems it is 483, where paying here would show 480
                // and paying twice 463.
                player.Balances[Goods.Gems] = gems - 20 + 3;
            });
            game.Tap("ID_DAILYREWARD_COLLECT");
            game.Until(() => UserStates.Read<UserProfileState>().Diamonds == gems - 20 + 3);
        },
        ["The offline time runs out during a run"] = (game, _) =>
        {
            Constants.OfflineTimeLimitVal = 600;
            game.LeaveBy("Play");
            string song = game.SongOfTheRun()!;
            var player = game.StartRun();
            game.GoOffline();
            // Eleven minutes are 660 seconds, past the limit of 600 set above. The shift follows
            // GoOffline, so it counts as time without a line.
            Time.ClockOffset += TimeSpan.FromMinutes(11);
            // The run under way may be finished; it is the next one that is refused.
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
            // The run outlasted the limit, but its score has still reached the server.
            Assert.Equal(score, progress[song].bestScore);
        },
        ["The line goes with the answer to a change of account"] = (game, _) =>
        {
            string player = AppNetController.Getuserid;
            // With another account on record, the login counts as a change and brings the question
            // that YESButton answers.
            NameEntryUI.LastLoginSocialId = "another account";
            game.OnTheLine = async (request, send) =>
            {
                if (request.Is(GamePacketType.Login)) game.CutConnection();
                await send();
            };
            game.Tap("ProfileButton");
            game.Tap("GoogleLogin");
            game.OpenAccount("Asha");
            game.Tap("YESButton");

            // From here on he plays as himself, also when the line is back.
            game.UntilSeen("This only works online.");
            game.Tap("CloseBtn");
            game.OnTheLine = null;
            game.RestoreConnection();
            game.UntilReplayed();
            game.Wait(1);
            // Checked after the replay, so a login that was carried out late would be noticed.
            Assert.Equal(player, AppNetController.Getuserid);
            game.PressBack();
        },
        ["The link of an account is lost on its way there"] = (game, _) => Link(game, isLostThere: true),
        ["The link of an account is lost on its way back"] = (game, _) => Link(game, isLostThere: false),
    };

    /// <summary>
    /// Needs the menu's controller, so it can be read only while that scene is loaded.
    /// </summary>
    static MainMenuScreenType Screen => (MainMenuScreenType)MenuScreenUIController.instance!.GetActiveScreenId();

    /// <summary>
    /// Taken from the keys, so a new entry in Stories becomes a test without further work.
    /// </summary>
    public static TheoryData<string> Names => [.. Stories.Keys];

    /// <summary>
    /// Whether the server sends messages hangs on the story's name: only names that begin with
    /// Offer get them, so renaming such a story would take its offer away.
    /// </summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void A_bad_line_keeps_nobody_from_playing(string story) => Isolated.Run(() => Relay.Play((game, relay) =>
    {
        game.SettleInMenu();

        // On a busy machine the answer to the last look at the line may have been late: what is asked then waits for the next one.
        game.Until(() => NetworkUtils.IsConnected);
        Stories[story](game, relay);

        relay.Spoil = _ => Relay.Damage.None;
        game.OnTheLine = null;
        game.RestoreConnection();
        // Has to follow the restored connection, since the queue can't empty without it.
        game.UntilReplayed();
        game.LeaveBy("Play");
        game.StartRun();
    }, getsMessages: story.StartsWith(Offer)));

    /// <summary>The lobby offers three shields for 20 gems.</summary>
    static long ShowOffer(Journey game)
    {
        // Message 1 counts as seen, so message 2, the offer, is next. This must be stored before
        // the lobby is visited.
        SongCards.EditOnTheServer(player => player.SeenNotifications = [1]);
        MessagesJourney.Visit(game);
        game.Until(() => game.Shows("ServerMessage"));
        game.Wait(0.5);
        // Read before anything is paid, so the callers can measure the price against it.
        return Tour.OnTheServer().Balance(Goods.Gems);
    }

    /// <summary>
    /// The relay hands over the request as opened JSON, so the type is compared as a number. A
    /// request without packetType makes the cast throw.
    /// </summary>
    static bool Is(Newtonsoft.Json.Linq.JObject request, GamePacketType type) => (int)request["packetType"]! == (int)type;

    static void Link(Journey game, bool isLostThere)
    {
        game.Tap("ProfileButton");
        game.OnTheLine = async (request, send) =>
        {
            bool isLink = request.Is(GamePacketType.Login);
            if (isLink) game.CutConnection();
            // Other requests pass. A login is dropped when it is to be lost on the way there;
            // otherwise it reaches the server, and only its answer meets the cut line.
            if (!isLink || !isLostThere) await send();
        };
        game.Tap("GoogleLogin");
        game.OpenAccount("Asha");
        game.Until(() => !NetworkUtils.IsConnected);
        game.Wait(2);
        // Without an answer the game must not take itself for linked, even where the server has
        // already stored the link.
        Assert.Equal(LoginType.Guest, NameEntryUI.SavedLogin);

        // Another try is in vain, and does no harm to the first.
        AccountLink.SocialLogIn(LoginType.Google, () => { });
        game.Tap("CloseBtn");
        game.OnTheLine = null;
        game.RestoreConnection();

        // The reward is told of, whichever way was lost.
        game.Until(() => NameEntryUI.SavedLogin == LoginType.Google);
        Assert.True(QLLoginHandler.IsLoggedIn(LoginType.Google));
        game.ReachMenu();
        game.Tap("OkBtn");
        game.Claim();
        // Read straight from the server's file, which lies beside the game's data folder.
        using var database = new Server.Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System);
        // Exactly one link in both cases: neither the second try nor the repeated login may add
        // another.
        Assert.Equal(1, database.Number($"SELECT count(*) FROM links"));
    }
}
