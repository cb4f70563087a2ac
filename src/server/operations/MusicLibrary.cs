namespace Quillon.Server;

/// <summary>The music library's own shop: the song of the day, chests with a song of one category, and gems for coins.</summary>
static class MusicLibrary
{
    const int FeaturedId = 1;

    [Answers(Packet.MusicLibrary, Packet.FeaturedSongsRefresh)]
    public static MusicLibraryResponse Show(Call call)
    {
        var offers = OnOffer(call).Where(offer => !offer.IsOwnedBy(call.Player)).ToLookup(offer => offer.Type);
        int minutes = Gifts.MinutesToDailyDiamonds(call);
        return new MusicLibraryResponse
        {
            isdailyRewardActive = minutes < 0,
            timeLeftForReward = minutes,
            songRefreshTimeInHours = (int)Math.Ceiling((Call.StartOf(call.Today + 1) - call.Now).TotalHours),
            productDetails = [.. offers[ProductType.GEMS].Select(Describe)],
            songProduct = [.. offers[ProductType.FEATURED].Select(Describe)],
            chestDetails = [.. offers[ProductType.CHEST].Select(Describe)],
            featuredSongsDetails =
            [
                .. offers[ProductType.FEATURED].Select(offer =>
                    new FeaturedSongsDetails { productDetails = Describe(offer), songDetails = call.Details(offer.Song!) }),
            ],
        };
    }

    [Applies(Packet.PurchaseProduct)]
    public static PurchaseProductResponse Purchase(Call call, PurchaseProductRequest request)
    {
        var offer = OnOffer(call).FirstOrDefault(each => each.Id == request.productId)
            ?? throw new Refusal("This is not on offer.");
        Store.CheckOrder(offer, request.txnStatus, request.songId);
        string currency = offer.Price.Keys.Single();
        Store.CheckPrice(call, offer, currency);
        Store.Sell(call, offer, currency);
        return new() { songDetail = call.DetailsOrNone(offer.Song), currentDiamonds = call.Player.Balance(Goods.Gems).Capped() };
    }

    static IEnumerable<Offer> OnOffer(Call call)
    {
        var featured = Offers.Featured(call);
        if (featured != null) yield return featured with { Id = FeaturedId };

        foreach (var chest in call.Economy.Store.LibraryChests)
        {
            var songs = Offers.SongsForSale(call).Where(song =>
                song.Categories.Contains(chest.Category) && song != featured?.Song && call.GiverOf(song) == null).ToList();
            if (songs.MinBy(CostOf) is not { } song) continue;
            yield return Offers.Usual(call, song) with
            {
                Id = chest.Id,
                Type = ProductType.CHEST,
                Title = chest.Category,
                Price = Price.Of(Price.Gems, CostOf(song) * chest.Percent / 100),
            };
        }
        foreach (var pack in call.Economy.Store.LibraryPacks)
            yield return new(pack.Id, ProductType.GEMS, "", Goods.Of(Goods.Gems, pack.Gems), Price.Of(Price.Coins, pack.Coins));

        int CostOf(Song song) => Offers.Of(call, song).Cost(Price.Gems)!.Value;
    }

    static ChestDetails Describe(Offer offer)
    {
        string currency = offer.Price.Keys.Single();
        return new ChestDetails
        {
            productId = offer.Id,
            title = offer.Title,
            description = "",
            quantity = offer.Gives.Values.Single(),
            currencyType = currency,
            price = offer.Cost(currency)!.Value,
            chestGenre = offer.Type == ProductType.CHEST ? offer.Title : null,
        };
    }
}
