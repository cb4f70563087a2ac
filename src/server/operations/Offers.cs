namespace Quillon.Server;

/// <summary>Puts together what is on offer from the economy, the day and the player.</summary>
static class Offers
{
    const int FeaturedId = 5000;

    /// <summary>The store's own products; songs apart from the featured one are sold from the catalogue.</summary>
    public static IEnumerable<Offer> InStore(Call call) =>
    [
        .. from running in call.Events
           where running.Rule.Pass != null
           let pass = running.Rule.Pass!
           select new Offer(pass.Id, ProductType.PASS, running.Name, [], Price.Of(Price.Gems, pass.Gems), "SeasonPassItem")
           {
               Pass = running, Picture = Drawings.PathOf("ticket-FFC83D"), Name = "ID_PRODUCTTYPE_PASS", Ends = running.End,
           },
        .. Featured(call) is { } featured ? [featured] : Array.Empty<Offer>(),
        // Not everybody looks among the events for what they give away.
        .. from running in call.Events
           let gift = running.GiftFor(call)
           where gift != null
           select Of(call, gift) with { Type = ProductType.PROMOTIONAL, Card = "PromotionItem" },
        .. from shelf in call.Economy.Store.Shelves
           from product in shelf.Products
           where IsOfUse(call, product.Gives)
           let isBundle = product.Gives.Count > 1
           select new Offer(product.Id, shelf.Type, product.Title, product.Gives, isBundle ? Apart(call, product) : product.Price,
               product.Card ?? shelf.Card)
           {
               Sale = isBundle ? product.Price : product.Sale,
               Picture = product.Colors == null ? Drawings.PathOf(product.Icon!) : Pictures.PathOf("ball", product.Colors),
               Powerup = call.Economy.Store.Powerups.FirstOrDefault(each => product.Gives.Keys.SequenceEqual([each.Key])),
           },
    ];

    /// <summary>Nobody pays for a song that he can have for nothing, nor for more slots than there are songs to fill them.</summary>
    public static bool IsOfUse(Call call, Goods goods) => goods.All(item => Goods.Split(item.Key) switch
    {
        (Goods.Song, var id) => call.GiverOf(call.Song(id)) == null,
        (Goods.Slots, _) => call.Player.Level >= call.Economy.Store.SlotsFromLevel
            && call.Player.Balance(Goods.Slots) + item.Value <= call.SongsToGet,
        _ => true,
    });

    public static Offer? Find(Call call, int id) => call.Economy.Songs.FirstOrDefault(song => song.ProductId == id) is { } song
        ? Of(call, song)
        : InStore(call).FirstOrDefault(offer => offer.Id == id);

    /// <summary>As the catalogue sells the song now, wherever the player finds it: what an event gives away costs nothing.</summary>
    public static Offer Of(Call call, Song song)
    {
        var usual = Usual(call, song);
        if (call.GiverOf(song) is { } giver) return OnSale(usual, 0, giver.End) with { Price = InGems(usual) };
        return song == SongOfTheDay(call)
            ? OnSale(usual, call.Economy.Store.FeaturedPercent, Call.StartOf(call.Today + 1))
            : usual;
    }

    /// <summary>
    /// Videos pay only for what the player's level has opened: a song takes several days of them, and what is open for an event
    /// would be locked again by then.
    /// </summary>
    public static Offer Usual(Call call, Song song)
    {
        var offer = new Offer(
            song.ProductId, ProductType.SONG, song.Title, Goods.Of(song.Key), call.Economy.Store.SongPrices[song.Difficulty])
        {
            Card = "SongStoreItem",
            Song = song,
            Name = $"ID_{song.Id}_SN",
            Picture = song.CoverPath,
        };
        return call.IsUnlocked(song) ? offer : offer with { Price = InGems(offer) };
    }

    /// <summary>Those in the player's languages first.</summary>
    public static IEnumerable<Song> SongsForSale(Call call)
    {
        var liked = Profiles.ChosenLanguages(call).SelectMany(language => call.Economy.Discovery.Languages[language]).ToHashSet();
        return call.Economy.Songs.Where(song => !call.Player.Owns(song.Id) && call.IsUnlocked(song))
            .OrderByDescending(song => liked.Contains(song.Id));
    }

    /// <summary>The song of the day, for less than on other days.</summary>
    public static Offer? Featured(Call call)
    {
        if (SongOfTheDay(call) is not { } song) return null;

        var offer = Of(call, song);
        return offer with
        {
            Id = FeaturedId,
            Type = ProductType.FEATURED,
            Card = "FeaturedSongItem",
            Price = InGems(offer),
            Ends = Call.StartOf(call.Today + 1),
        };
    }

    /// <summary>One item of a bundle, shown on the card of a product that sells it alone.</summary>
    public static ProductInfo Part(Call call, string key, int amount)
    {
        var alone = Goods.Split(key) is (Goods.Song, var song) ? Usual(call, call.Song(song))
            : InStore(call).FirstOrDefault(offer => offer.Gives.Count == 1 && offer.Gives.ContainsKey(key));
        var part = alone?.Describe(call) ?? new ProductInfo { title = key };
        (part.quantity, part.incrValTxt, part.priceMap, part.salePriceMap) = (amount, null, [], []);
        return part;
    }

    /// <summary>What the contents of a bundle cost the player today, one by one. The bundle itself never costs less for it.</summary>
    static Price Apart(Call call, ProductRule bundle)
    {
        return Price.Of(Price.Gems, Math.Max(bundle.Price[Price.Gems], bundle.Gives.Sum(item => item.Value * CostOf(item.Key))));

        int CostOf(string key) => Goods.Split(key) is (Goods.Song, var song)
            ? Of(call, call.Song(song)).Cost(Price.Gems) ?? 0
            : call.Economy.Products.FirstOrDefault(product => product.Gives.Count == 1 && product.Gives.GetValueOrDefault(key) == 1)
                is { } single ? Prices.Now(single.Price, single.Sale, Price.Gems) ?? 0 : 0;
    }

    /// <summary>
    /// One that the player's level has opened and no event gives away, chosen when he first comes on that day: whoever buys it, or
    /// reaches a level, waits for tomorrow's.
    /// </summary>
    static Song? SongOfTheDay(Call call)
    {
        var player = call.Player;
        if (player.OfferDay != call.Today)
        {
            // The newest first, and then back through the catalogue, so that each has its turn. Yesterday's does not come again at once,
            // even if no other is left.
            var songs = call.Economy.Songs;
            int last = Array.FindIndex(songs, song => song.Id == player.OfferedSong);
            var next = songs.Take(last).Reverse().Concat(songs.Skip(last + 1).Reverse())
                .FirstOrDefault(song => !player.Owns(song.Id) && call.IsUnlocked(song) && call.GiverOf(song) == null);
            (player.OfferDay, player.OfferedSong) = (call.Today, next?.Id ?? "");
            // Whoever only looks is to find the same song when he buys.
            call.Database.Save(player);
        }
        return call.Economy.FindSong(player.OfferedSong);
    }

    static Offer OnSale(Offer usual, int percent, DateTimeOffset ends) =>
        usual with { Sale = Price.Of(Price.Gems, usual.Price[Price.Gems] * percent / 100), Ends = ends };

    static Price InGems(Offer offer) => Price.Of(Price.Gems, offer.Price[Price.Gems]);
}
