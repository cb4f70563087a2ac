/*
 * Sells from one list of offers that is built anew for each call. Show sorts the list by type into
 * its reply, leaving out what the player owns; Purchase looks for the requested id in it and sells
 * what it finds. Both read OnOffer, which puts together the featured song, the album, the chests
 * and the gem packs from the economy, the day and the player's songs. An offer seen earlier may
 * therefore be gone when the player buys, and that ends in a Refusal.
 */
namespace Quillon.Server;

/// <summary>
/// The music library's own shop: the song of the day, the album of the week, chests with a song of one category, and gems for
/// coins.
/// </summary>
static class MusicLibrary
{
    /// <summary>
    /// Replaces the id that Offers.Featured gives. Purchase takes the first match and the featured
    /// song comes first in OnOffer, so no album, chest or pack may use this number in the economy.
    /// </summary>
    const int FeaturedId = 1;

    [Answers(Packet.MusicLibrary, Packet.FeaturedSongsRefresh)]
    public static MusicLibraryResponse Show(Call call)
    {
        // The lookup runs OnOffer once for all the lists below, and a type without offers yields
        // an empty list instead of an error.
        var offers = OnOffer(call).Where(offer => !offer.IsOwnedBy(call.Player)).ToLookup(offer => offer.Type);
        int minutes = Gifts.MinutesToDailyDiamonds(call);
        // Hours are rounded up: with 80 minutes left of the day the game is told 2, and not 0
        // before the day is over.
        return new MusicLibraryResponse
        {
            isdailyRewardActive = minutes < 0,
            timeLeftForReward = minutes,
            attributes = [new(Attributes.DailyGems, $"{call.Economy.Rewards.DailyDiamonds.Gives.GetValueOrDefault(Goods.Gems)}")],
            songRefreshTimeInHours = (int)Math.Ceiling((Call.StartOf(call.Today + 1) - call.Now).TotalHours),
            productDetails = [.. offers[ProductType.GEMS].Select(Describe)],
            songProduct = [.. offers[ProductType.FEATURED].Select(Describe)],
            chestDetails = [.. offers[ProductType.CHEST].Select(Describe)],
            specialGroupDetail = new() { specialSongDetails = [.. offers[ProductType.COMBO].Select(offer => DescribeAlbum(call, offer))] },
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
        // Holds only as long as each offer from OnOffer has a price in exactly one currency; a
        // second one would make Single throw.
        string currency = offer.Price.Keys.Single();
        Store.CheckPrice(call, offer, currency);
        Store.Sell(call, offer, currency);
        return new() { songDetail = call.DetailsOrNone(offer.Song), currentDiamonds = call.Player.Balance(Goods.Gems).Capped() };
    }

    static IEnumerable<Offer> OnOffer(Call call)
    {
        var featured = Offers.Featured(call);
        if (featured != null) yield return featured with { Id = FeaturedId };
        if (AlbumOfTheWeek(call) is { } album) yield return album;

        foreach (var chest in call.Economy.Store.LibraryChests)
        {
            // The cheapest song of the category, other than the featured one, fills the chest.
            // Among equals MinBy keeps the first, which is one in the player's languages if there
            // is any. A category with nothing left has no chest.
            var songs = SongsWorthTheirPrice(call).Where(song => song.Categories.Contains(chest.Category) && song != featured?.Song);
            if (songs.MinBy(song => CostOf(call, song)) is not { } song) continue;
            yield return Offers.Usual(call, song) with
            {
                Id = chest.Id,
                Type = ProductType.CHEST,
                Title = chest.Category,
                Price = Price.Of(Price.Gems, CostOf(call, song) * chest.Percent / 100),
            };
        }
        foreach (var pack in call.Economy.Store.LibraryPacks)
            yield return new(pack.Id, ProductType.GEMS, "", Goods.Of(Goods.Gems, pack.Gems), Price.Of(Price.Coins, pack.Coins));
    }

    /// <summary>What the player lacks of it, as far as his level allows.</summary>
    static Offer? AlbumOfTheWeek(Call call)
    {
        var rule = call.Economy.Store.LibrarySpecial;
        int week = Weeks.Of(call.Today);
        if (call.Economy.Discovery.Albums.ToList().Rotation(week, 1) is not [var (title, album)]) return null;
        var songs = SongsWorthTheirPrice(call).Where(song => album.Contains(song.Id)).ToList();
        if (songs.Count == 0) return null;

        var gives = Goods.Of(Goods.Gems, rule.Gems);
        foreach (var song in songs) gives[song.Key] = 1;
        // Only the songs still lacking are charged, not the gems that come along. At 10 coins per
        // gem, songs of 30 and 45 gems make 750 coins.
        int coins = rule.CoinsPerGem * songs.Sum(song => CostOf(call, song));
        return new(rule.Id, ProductType.COMBO, title, gives, Price.Of(Price.Coins, coins))
        {
            Ends = Call.StartOf(Weeks.FirstDayOf(week + 1)),
        };
    }

    /// <summary>Nobody pays for what an event gives away.</summary>
    static IEnumerable<Song> SongsWorthTheirPrice(Call call) =>
        Offers.SongsForSale(call).Where(song => call.GiverOf(song) == null);

    static int CostOf(Call call, Song song) => Offers.Usual(call, song).Price[Price.Gems];

    static SpecialSongDetail DescribeAlbum(Call call, Offer offer)
    {
        // The title doubles as the key of the album, so AlbumOfTheWeek must pass it on unchanged.
        // Of 10 songs with 6 owned and 1 still locked, 3 are offered and 6 of 10 boxes are open.
        var album = call.Economy.Discovery.Albums[offer.Title].Select(call.Song).ToList();
        var songs = album.FindAll(song => offer.Gives.ContainsKey(song.Key));
        return new()
        {
            offerTitle = offer.Title,
            availableSongs = new() { SongDetailContainer = songs.ConvertAll(call.Details) },
            songOffered = songs.Count,
            gemsOffered = offer.Gives[Goods.Gems],
            currentlyOpenedBoxes = album.Count(song => call.Player.Owns(song.Id)),
            availableBoxesToOpen = album.Count,
            priceInRupee = offer.Price[Price.Coins],
            refreshTime = offer.Ends!.Value.UtcDateTime.ToString("O"),
            productDetails = Describe(offer),
        };
    }

    /// <summary>
    /// Cost takes a sale into account, which matters for the featured song; chests have their
    /// percentage in the price already.
    /// </summary>
    static ChestDetails Describe(Offer offer)
    {
        string currency = offer.Price.Keys.Single();
        return new ChestDetails
        {
            productId = offer.Id,
            title = offer.Title,
            description = "",
            quantity = offer.Gives.Values.First(),
            currencyType = currency,
            price = offer.Cost(currency)!.Value,
            chestGenre = offer.Type == ProductType.CHEST ? offer.Title : null,
        };
    }
}
