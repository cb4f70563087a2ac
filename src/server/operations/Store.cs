namespace Quillon.Server;

/// <summary>Shows what is on offer and sells it. The game only names product and currency; the rest is decided here.</summary>
static class Store
{
    [Answers(Packet.Store)]
    public static StoreResponse Show(Call call, StoreRequest request) =>
        new() { products = [.. request.storeType == (int)StoreType.SongStore ? Songs(call) : Products(call)] };

    [Answers(Packet.RefreshedSongs)]
    public static RefreshSongResponse OfOneType(Call call, RefreshSongRequest request) => new()
    {
        productInfo = [.. Products(call).Concat(Songs(call)).Where(each => (int)each.productType == request.productType)],
    };

    [Applies(Packet.PurchaseStoreProduct)]
    public static StorePurchaseProductResponse Purchase(Call call, StorePurchaseProductRequest request)
    {
        var offer = Offers.Find(call, request.productId) ?? throw new Refusal("This is not on offer.");
        CheckOrder(offer, request.txnStatus, request.songId);
        Sell(call, offer, request.currencyType ?? "");
        return new()
        {
            songDetail = call.DetailsOrNone(offer.Song),
            currencyType = request.currencyType,
            currentCurrencyValue = call.Player.Balance(request.currencyType == Price.Coins ? Goods.Coins : Goods.Gems).Capped(),
        };
    }

    /// <summary>The lobby's offer of a new song, whose gems or ad the game has reported beforehand.</summary>
    [Applies(Packet.UnlockSong)]
    public static void Unlock(Call call, UnlockSongRequest request)
    {
        var offer = Offers.Of(call, call.Song(request.songId));
        if (offer.IsOwnedBy(call.Player)) return;

        int gems = offer.Price[Price.Gems];
        bool prepaid = call.Player.Payments.Gems >= gems;
        if (prepaid) call.TakePrepaid(gems);
        Sell(call, prepaid ? offer with { Price = Price.Of(Price.Gems, 0) } : offer, prepaid ? Price.Gems : Price.Ads);
    }

    /// <summary>Gems for a continue are spent at once; any others pay for the claim that follows.</summary>
    [Applies(Packet.DeductDiamonds)]
    public static void Deduct(Call call, DeductDiamondsRequest request)
    {
        call.Take(Goods.Gems, request.diamonds);
        if (call.Attribute("scene") != "GamePlayContinue") call.Player.Payments.Gems += request.diamonds;
    }

    public static void CheckOrder(Offer offer, string? status, string? songId)
    {
        Refusal.Unless("SUCCESS".Equals(status, StringComparison.OrdinalIgnoreCase), "The purchase was called off.");
        // The song of the day may have changed while the player was looking at it.
        Refusal.Unless(offer.Type != ProductType.FEATURED || songId == offer.Song!.Id, "This offer has ended.");
    }

    /// <summary>Buying again what can be had only once succeeds and costs nothing.</summary>
    public static void Sell(Call call, Offer offer, string currency)
    {
        var player = call.Player;
        if (offer.IsOwnedBy(player)) return;

        int cost = offer.Cost(currency) ?? throw new Refusal("This is not sold for that.");
        if (offer is { Type: ProductType.SONG, Song: { } song })
        {
            Refusal.Unless(call.IsUnlocked(song) || LiveEvent.Running(call).Any(running => running.Songs.Contains(song)),
                "This song is still locked.");
            if (currency != Price.Ads && player.Level >= call.Economy.Store.SlotsFromLevel) call.Take(Goods.Slots, 1);
        }

        if (currency == Price.Ads) call.TakeAds(cost, offer.Id);
        else call.Take(currency == Price.Coins ? Goods.Coins : Goods.Gems, cost);

        call.Grant(offer.Gives);
        offer.Pass?.Join(player).HasPass = true;
    }

    // Owned balls stay listed, because the game makes its skins from this list.
    static IEnumerable<ProductInfo> Products(Call call) => Offers.InStore(call)
        .Where(offer => offer.Type == ProductType.BALL || !offer.IsOwnedBy(call.Player)).Select(offer => offer.Describe(call));

    static IEnumerable<ProductInfo> Songs(Call call) =>
        Offers.SongsForSale(call).Select(song => Offers.Of(call, song).Describe(call));
}
