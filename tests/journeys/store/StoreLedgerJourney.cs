/*
 * Buys each kind of store card once in each of its currencies under one of four fates, then checks
 * that the game's gem count, the gem count on screen and the balance in the server's database
 * agree. The theory method sets the starting balances and walks the products, and Buy carries out
 * one sale from the first look at the card to the closing sums. Stored and Give open the server's
 * database directly, so a balance can be read or changed without the game hearing of it. Sales of
 * one run build on each other, since each begins with whatever balance the last one left.
 */
using Quillon.Journeys.Net;
using Quillon.Server;
using Quillon.UI.Kit;

namespace Quillon.Journeys;

/// <summary>Everything that the store sells is bought with the pointer, and three books are kept to the last gem.</summary>
public class StoreLedgerJourney
{
    /// <summary>
    /// These have to last for all the sales of a run, as only a refused sale gets its balance set
    /// again.
    /// </summary>
    const int Gems = 3000, Coins = 30_000;

    [Theory]
    [InlineData("bought")]
    [InlineData("refused")]
    [InlineData("lost")]
    [InlineData("repeated")]
    public void The_players_the_servers_and_the_shown_balance_agree_after_every_sale(string fate)
    {
        using var folder = new TempFolder();
        string data = folder.Path;
        Isolated.Run(() => Journey.Play(game =>
        {
            // Settling comes first, because Give loads the player by the game's user id and counts
            // on finding one.
            game.SettleInMenu();
            Give(data, Goods.Gems, Gems);
            Give(data, Goods.Coins, Coins);
            game.Tap("Store_grp");
            game.Wait(1);

            HashSet<string> kinds = [];
            // The song of the day comes last: a newcomer's is in the chest too, which is not sold to who has it.
            foreach (var product in UserStates.Read<StoreState>().products.Where(each => each.productType != ProductType.BALL)
                .OrderBy(each => each.productType == ProductType.FEATURED))
            {
                // Ownership is read afresh for each featured product, since an earlier sale of
                // this run may have brought the song.
                if (product.productType == ProductType.FEATURED && Stored(data).Owns(product.attributesMap!["songId"])) continue;
                foreach (string currency in product.priceMap!.Keys)
                {
                    // Each kind of card and currency once; the other products differ only in numbers.
                    bool isFree = currency == "AD" || Sale.PriceOf(product, Enum.Parse<CurrencyType>(currency)) == 0;
                    // Add runs first, so a kind counts as done even when it is then passed over.
                    // Free cards are left out of the refusals: with a balance of 0, a price of 0
                    // can still be paid.
                    if (!kinds.Add($"{product.assetPath} {currency}") || fate == "refused" && isFree) continue;
                    Buy(game, data, product, currency, fate);
                }
            }
            game.Picture($"store-ledger-{fate}");
        }, new() { Folder = data }));
    }

    static void Buy(Journey game, string data, ProductInfo product, string currency, string fate)
    {
        // Whatever is not paid in coins is checked against gems, so a card for an advert has a
        // price of 0 there.
        string balance = currency == "COINS" ? Goods.Coins : Goods.Gems, what = $"{product.title} for {currency}, {fate}";
        int price = currency == "AD" ? 0 : Sale.PriceOf(product, Enum.Parse<CurrencyType>(currency))!.Value;
        long before = Stored(data).Balance(balance), gems = Stored(data).Balance(Goods.Gems);
        int reports = 0;
        // The fault strikes after send has returned, so the request has gone through but the game
        // does not get its answer. Only the first purchase request is hit and later ones pass,
        // which lets a second attempt succeed. Were that charged or granted twice, the sums below
        // would not come out.
        game.OnTheLine = async (request, send) =>
        {
            bool isPurchase = request.Is(GamePacketType.PurchaseStoreProduct);
            await send();
            if (!isPurchase || ++reports > 1) return;
            if (fate == "lost") game.CutConnection();
            if (fate == "repeated") throw new HttpRequestException("The answer got lost.");
        };

        Reveal(game, $"{product.productId}/{currency}");
        game.Tap($"{product.productId}/{currency}");
        game.Find("ContinueBtn");
        // The server knows better than the game how much is left.
        if (fate == "refused") Give(data, balance, 0);
        game.Tap("ContinueBtn");
        if (currency == "AD") Watch(game);

        if (fate == "lost")
        {
            game.Until(() => !NetworkUtils.IsConnected, what: $"{what}: the cut line");
            // Six seconds without a line must not be told to the player as a failed purchase.
            game.Wait(6);
            Assert.False(game.Sees("Purchase failed"), what);
            game.RestoreConnection();
        }
        if (fate == "refused")
        {
            game.UntilSeen("Purchase failed");
            game.Tap("CloseBtn");
            // A refusal must not take the balance below 0. Afterwards the old amount is put back,
            // the game asks for its profile again, and the price becomes 0 so that the sums below
            // expect no change.
            Assert.Equal(0, Stored(data).Balance(balance));
            Give(data, balance, before);
            game.AskLive<UserDetails>(new UserProfileRequest());
            TopHUD.OnUpdateTopHUD!();
            price = 0;
        }
        else
        {
            game.Tap("Sold/Continue");
        }

        if (fate != "refused") AssertGranted(product, what);
        // From 3000 gems, a ball for 200 gems leaves 3000 + 0 - 200 = 2800, while 50 gems bought
        // with coins leave 3050.
        long won = fate == "refused" || product.productType != ProductType.GEMS ? 0 : product.quantity;
        long left = gems + won - (balance == Goods.Gems ? price : 0);
        game.Until(() => UserStates.Read<UserProfileState>().Diamonds == left, 20, $"{what}: {left} gems in the game");
        game.Until(() => game.TextOf("DiamondButton") == NumberDescriptor.ShortenValue((int)left), 20, $"{what}: {left} gems shown");
        Assert.Equal((what, left), (what, Stored(data).Balance(Goods.Gems)));
        if (balance == Goods.Coins) Assert.Equal((what, before - price), (what, Stored(data).Balance(Goods.Coins)));
        game.OnTheLine = null;
        game.Wait(0.5);
        // A sale may end away from the store, and the next Reveal needs the product page.
        if (!game.Shows("Products")) game.Tap("Store_grp");
        game.Wait(0.5);
    }

    /// <summary>Songs are the player's at once, and passes too.</summary>
    static void AssertGranted(ProductInfo product, string what)
    {
        var songs = UserStates.Read<SongsCollectionState>();
        foreach (var part in product.combos ?? [product])
            if (part.attributesMap?.GetValueOrDefault("songId") is { } song) Assert.True(songs.IsOwned(song), $"{what}: song {song}");
        if (product.productType != ProductType.PASS) return;
        Assert.All(UserStates.Read<LiveEventsState>().passDataList!.Where(pass => pass.eventId == product.attributesMap!["eventId"]),
            pass => Assert.True(pass.isPassOwned));
    }

    static void Watch(Journey game)
    {
        // The clock has to be seen first, or the wait for its end would be over before the advert
        // began.
        game.Until(() => game.Shows("Clock"));
        game.Until(() => !game.Shows("Clock"), 120);
    }

    /// <summary>Drags the page, and the strip of offers, until a card is in sight.</summary>
    static void Reveal(Journey game, string card)
    {
        var page = Page.Area;
        for (int i = 0; i < 8; i++)
        {
            var place = game.Find(card).ScreenBox().Center;
            if (place.Y is > 360 and < 1480 && place.X > page.Left + 60 && place.X < page.Right - 60) return;
            // Height is put right before the sideways place. A card at 2000 asks for 900 - 2000 =
            // -1100, which is held to -600 and brings it to about 1400, inside the band.
            if (place.Y is <= 360 or >= 1480) game.Drag("Products", new Vector2(0, Math.Clamp(900 - place.Y, -600, 600)), frames: 40);
            else game.Drag(place with { X = page.Center.X }, place with { X = page.Center.X + (place.X > page.Center.X ? -300 : 300) });
            game.Wait(1.2);
        }
    }

    /// <summary>
    /// Gives the player as stored at this moment, so it has to be called again after a sale.
    /// </summary>
    static Player Stored(string data)
    {
        using var database = new Database(Path.Combine(data, "server/players.db"), TimeProvider.System);
        return database.LoadPlayer(AppNetController.Getuserid)!;
    }

    /// <summary>
    /// Sets the balance to the amount, rather than adding to it, and saves the whole player.
    /// </summary>
    static void Give(string data, string balance, long amount)
    {
        using var database = new Database(Path.Combine(data, "server/players.db"), TimeProvider.System);
        var player = database.LoadPlayer(AppNetController.Getuserid)!;
        player.Balances[balance] = amount;
        database.Save(player);
    }
}
