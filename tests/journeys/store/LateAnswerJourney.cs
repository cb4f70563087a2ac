/*
 * Plays purchases whose answers are held back until the player has left the store for the lobby,
 * then checks that the goods reach him there through a rewards notice. The first journey buys a
 * song, a pass, a bundle and gems in one game, and BuyAndLeave does the holding, leaving and
 * claiming for each. The second lets an outdated balance arrive after a newer one.
 */
using Lyr;
using Lyr.GameEvents;
using Quillon.Journeys.Net;
using Quillon.Journeys.Rewards;
using Quillon.Server;

namespace Quillon.Journeys;

/// <summary>What is settled when the player has long gone on is handed to him where he is, and leads him nowhere else.</summary>
public class LateAnswerJourney
{
    [Fact]
    public void What_comes_late_is_the_players_and_leads_him_nowhere() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        // The balances are written straight into the server's database, so the game knows nothing
        // of them until RefreshBalances; buying before 3000 has arrived would start from the old
        // sum.
        using (var database = new Database(Path.Combine(Device.DataFolder, "../server/players.db"), TimeProvider.System))
        {
            var player = database.LoadPlayer(AppNetController.Getuserid)!;
            (player.Balances[Goods.Gems], player.Balances[Goods.Coins]) = (3000, 200_000);
            database.Save(player);
        }
        Sale.RefreshBalances();
        game.Until(() => UserStates.Read<UserProfileState>().Diamonds == 3000);

        game.Tap("Store_grp");
        game.Until(() => Scenes.Find<FeaturedSongItem>() != null);
        var song = Scenes.Find<FeaturedSongItem>()!.productInfo;
        BuyAndLeave(game, Scenes.Find<FeaturedSongItem>()!, "song");
        Assert.True(UserStates.Read<SongsCollectionState>().IsOwned(song.attributesMap!["songId"]));

        game.Tap("Store_grp");
        game.Until(() => Scenes.Find<SeasonPassItem>() != null);
        game.Tap("3106/GEMS");
        game.Tap("ContinueBtn");
        game.Tap("Sold/Continue");
        game.Wait(1);
        Assert.True(game.Shows("Products"));

        var pass = Scenes.Find<SeasonPassItem>()!;
        string liveEvent = pass.productInfo.attributesMap!["eventId"];
        BuyAndLeave(game, pass, "pass");
        Assert.True(UserStates.Read<LiveEventsState>().passDataList!.Single(each => each.eventId == liveEvent).isPassOwned);

        game.Tap("Store_grp");
        game.Until(() => Scenes.Find<ExclusiveOffersItem>() != null);
        game.Wait(1);
        BuyAndLeave(game, Scenes.Find<ExclusiveOffersItem>()!, "bundle");

        Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.MusicLibrary));
        game.Until(() => game.Shows("GemBox4"));
        game.Wait(1);
        BuyAndLeave(game, () => game.Tap("GemBox4/BuyBtn"), "gems");
        // The counter's text is compared only once no counter is filling, as a number still
        // running up would differ from the balance.
        game.Until(() => !BalanceCounter.IsAnyFilling);
        Assert.Equal(NumberDescriptor.ShortenValue(UserStates.Read<UserProfileState>().Diamonds), game.TextOf("DiamondButton"));
    }));

    [Fact]
    public void An_old_answer_does_not_bring_back_what_was_spent() => Isolated.Run(() => Journey.Play(game =>
    {
        game.SettleInMenu();
        bool isGiven = false;
        var arrives = new TaskCompletionSource();
        game.OnTheLine = async (request, send) =>
        {
            // Decided before sending, so that just the first profile request is held. Because send
            // runs before the wait, its answer was made before HaveGems(7) and carries the older
            // balance.
            bool isHeld = !isGiven && request.Is(GamePacketType.UserProfile);
            await send();
            if (!isHeld) return;
            isGiven = true;
            await arrives.Task;
        };
        UserProfileState.Fetch();
        game.Until(() => isGiven);
        game.HaveGems(7);
        UserDetails? old = null;
        UserProfileState.Fetch(answer => old = answer);
        // The newer answer must have come in before the old one is let go; otherwise the order
        // under test, 7 first and the older sum after it, would not arise.
        game.Until(() => old is { diamonds: 7 });
        arrives.SetResult();
        game.Wait(1);
        Assert.Equal(7, UserStates.Read<UserProfileState>().Diamonds);
    }));

    static void BuyAndLeave(Journey game, StoreItem card, string what) =>
        BuyAndLeave(game, () => card.Buy(card.Node.Find("GEMS")!.Get<Button>()!), what);

    static void BuyAndLeave(Journey game, Action press, string what)
    {
        // The hold has to stand before the press, or the answer could slip through. Both kinds of
        // purchase request are covered, since the callers buy different sorts of goods.
        var isGone = game.HoldAnswers(request =>
            request.Is(GamePacketType.PurchaseStoreProduct) || request.Is(GamePacketType.PurchaseProduct));
        press();
        game.Tap("ContinueBtn");
        game.UntilSeen("Keep playing");
        game.PressBack();
        game.Wait(0.5);
        game.PressBack();
        game.Until(() => game.Shows("Play"));
        // Released only when the lobby's Play is showing, so the rewards notice has to find the
        // player outside the store.
        isGone.SetResult();
        game.UntilSeen("Your rewards");
        game.Wait(1);
        game.Picture($"late-{what}");
        game.Tap("Claim");
        game.Until(() => !game.Sees("Your rewards"));
    }
}
