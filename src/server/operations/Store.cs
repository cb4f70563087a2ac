namespace Quillon.Server;

/// <summary>Shows what is on offer and sells it. The game only names product and currency; the rest is decided here.</summary>
static class Store
{
    [Answers(Packet.Store)]
    public static StoreResponse Show(Call call, StoreRequest request)
    {
        bool ofSongs = request.storeType == (int)StoreType.SongStore;
        return new() { products = [.. ofSongs ? SongOfTheDay(call).Concat(Songs(call)) : Products(call)] };
    }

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
        CheckPrice(call, offer, request.currencyType ?? "");
        // Every season's pass is the same product.
        Refusal.Unless(offer.Pass == null || call.Attribute(Attributes.Event) is not { } season || season == offer.Pass.Id,
            "This offer has ended.");
        if (!request.isRequestFromEvent && request.transactionId != StorePurchaseProductRequest.Gift) FillSlot(call, offer);
        Sell(call, offer, request.currencyType ?? "");
        return new()
        {
            songDetail = call.DetailsOrNone(offer.Song),
            currencyType = request.currencyType,
            currentCurrencyValue = call.Player.Balance(request.currencyType == Price.Coins ? Goods.Coins : Goods.Gems).Capped(),
        };
    }

    /// <summary>The offer that a card opens: mostly the song of the day.</summary>
    [Applies(Packet.UnlockSong)]
    public static void Unlock(Call call, UnlockSongRequest request)
    {
        var offer = Offers.Of(call, call.Song(request.songId));
        CheckPrice(call, offer, Price.Gems);
        FillSlot(call, offer);
        Sell(call, offer, Price.Gems);
    }

    /// <summary>Gems for a continue are spent at once; any others pay for the claim that follows.</summary>
    [Applies(Packet.DeductDiamonds)]
    public static void Deduct(Call call, DeductDiamondsRequest request)
    {
        call.Take(Goods.Gems, request.diamonds);
        if (call.Attribute(Attributes.Scene) != Attributes.Continue) call.Player.Payments.Gems += request.diamonds;
    }

    public static void CheckOrder(Offer offer, string? status, string? songId)
    {
        Refusal.Unless("SUCCESS".Equals(status, StringComparison.OrdinalIgnoreCase), "The purchase was called off.");
        // The song of the day may have changed while the player was looking at it.
        Refusal.Unless(offer.Type != ProductType.FEATURED || songId == offer.Song!.Id, "This offer has ended.");
    }

    // A card can be older than today's prices, and the player has agreed to pay no more than it said.
    public static void CheckPrice(Call call, Offer offer, string currency) => Refusal.Unless(
        !int.TryParse(call.Attribute(Attributes.AgreedPrice), out int agreed) || offer.Cost(currency) <= agreed || currency == Price.Ads
            || offer.IsOwnedBy(call.Player), "The price has changed.");

    /// <summary>Buying again what can be had only once succeeds and costs nothing.</summary>
    public static void Sell(Call call, Offer offer, string currency)
    {
        if (offer.IsOwnedBy(call.Player)) return;
        Refusal.Unless(!offer.IsPartlyOwnedBy(call.Player), "You already have something of this.");
        int cost = offer.Cost(currency) ?? throw new Refusal("This is not sold for that.");
        if (currency == Price.Ads) call.TakeAds(cost, offer.Id);
        else call.Take($"{Prices.BalanceOf(Enum.Parse<CurrencyType>(currency))}", cost);

        call.Grant(offer.Gives);
        offer.Pass?.Join(call.Player).HasPass = true;
    }

    // The song of the day, bundles and what events and gifts bring need no slot, and neither does what is owned already.
    static void FillSlot(Call call, Offer offer)
    {
        if (offer is { Type: ProductType.SONG, Ends: null } && !offer.IsOwnedBy(call.Player)
            && call.Player.Level >= call.Economy.Store.SlotsFromLevel) call.Take(Goods.Slots, 1);
    }

    // Balls always stay listed, because the game makes its skins from this list. Gifts come first, and then bundles.
    static IEnumerable<ProductInfo> Products(Call call) => Offers.InStore(call)
        .Where(offer => offer.Type == ProductType.BALL || !offer.IsOwnedBy(call.Player) && !offer.IsPartlyOwnedBy(call.Player)
            && (offer.Price.Keys.Any(currency => currency != Price.Ads) || Ads.CanStillPayFor(call, offer)))
        .OrderBy(offer => offer.Type switch { ProductType.PROMOTIONAL => 0, ProductType.COMBO => 1, _ => 2 })
        .Select(offer => offer.Describe(call));

    static IEnumerable<ProductInfo> SongOfTheDay(Call call) =>
        Offers.Featured(call) is { } offer && !offer.IsOwnedBy(call.Player) && !IsHalfPaid(call, offer.Song!) ? [offer.Describe(call)] : [];

    static IEnumerable<ProductInfo> Songs(Call call) =>
        Offers.SongsForSale(call).Where(song => !IsHalfPaid(call, song)).Select(song => Offers.Of(call, song).Describe(call));

    // Here a song that is cheaper for a while costs gems alone. Who has watched videos for it goes on with them in the catalogue.
    public static bool IsHalfPaid(Call call, Song song) => call.Player.Payments.AdsByProduct.ContainsKey(song.ProductId);
}
