using Quillon;

/// <summary>The songs that cost less for a while. They are kept, so that the lists can show them at once with the next visit.</summary>
public static class SongStoreManager
{
    /// <summary>Fetches the song store's own catalogue, which stands beside that of the main store.</summary>
    public static void SendSongStoreDataRequest(Action finalCallback) => Constants.CallApi<StoreResponse>(
        new StoreRequest((int)StoreType.SongStore), answer =>
        {
            if (answer is not { HasResponseSucceeded: true, isOffline: false, products: { } products }) return;
            var catalogue = UserStates.Read<SongsCollectionState>();
            var offers = products.Where(product => product.endTimeStamp > 0).Select(product => Describe(catalogue, product));
            new SongTabResponseUpdater().UpdateSongTabResponse([.. offers.OfType<NewSongDetails>()], ownedSongs: null);
            finalCallback();
        });

    /// <summary>The offers that still run, by song.</summary>
    public static Dictionary<string, NewSongDetails> RunningOffers()
    {
        var songs = UserStates.Read<SongsTabState>().songs?.GetValueOrDefault(Constants.AllSongs) ?? [];
        return songs.Where(song => EndOf(song) > NetworkUtils.Getglobaltime.ToUniversalTime())
            .DistinctBy(song => song.songId).ToDictionary(song => song.songId!);
    }

    /// <summary>What a card shows of the offer: the price beside the usual one, and the time that is left.</summary>
    public static ProductInfo ProductOf(NewSongDetails offer) => new()
    {
        priceMap = new() { [offer.currencyType!] = offer.diamonds },
        salePriceMap = new() { [offer.currencyType!] = offer.price },
        endTimeStamp = new DateTimeOffset(EndOf(offer)).ToUnixTimeMilliseconds(),
    };

    static DateTime EndOf(NewSongDetails offer) =>
        DateTime.TryParse(offer.endTimestamp, out var end) ? end.ToUniversalTime() : DateTime.MinValue;

    /// <summary>None for a song that this game's catalogue does not know yet.</summary>
    static NewSongDetails? Describe(SongsCollectionState catalogue, ProductInfo product)
    {
        string? id = product.attributesMap?.GetValueOrDefault(Attributes.Song);
        if (catalogue.GetSongMetaWithSongID(id)?.ToDetails<NewSongDetails>() is not { } song
            || Sale.PriceOf(product, CurrencyType.GEMS) is not { } price) return null;
        (song.isPaidSong, song.price, song.currencyType) = (price > 0, price, nameof(CurrencyType.GEMS));
        song.diamonds = product.priceMap![song.currencyType];
        song.endTimestamp = DateTimeOffset.FromUnixTimeMilliseconds(product.endTimeStamp).UtcDateTime.ToString("O");
        return song;
    }
}
