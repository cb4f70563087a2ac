namespace Quillon.Server;

/// <summary>Something that a player can buy today.</summary>
sealed record Offer(int Id, ProductType Type, string Title, Goods Gives, Price Price, string Card = "")
{
    /// <summary>A currency without a sale has to say so, or cards would take the missing entry for "free".</summary>
    const int NoSale = -1;

    public Price? Sale { get; init; }
    public Song? Song { get; init; }

    /// <summary>The event whose pass this is.</summary>
    public LiveEvent? Pass { get; init; }

    public string? Picture { get; init; }

    /// <summary>The row of the text table that names it; a product's own row when nothing else does.</summary>
    public string? Name { get; init; }

    /// <summary>The power-up that is sold, if it is one. Its card has the name from there, and tells how strong it is.</summary>
    public PowerupRule? Powerup { get; init; }

    public DateTimeOffset? Ends { get; init; }

    public int? Cost(string currency) => Prices.Now(Price, Sale, currency);

    /// <summary>Songs, balls and passes are bought once.</summary>
    public bool IsOwnedBy(Player player) => Pass?.StateOf(player).HasPass ?? Gives.Keys.All(player.Has);

    /// <summary>Whoever has a song or a ball of a bundle would pay for it again.</summary>
    public bool IsPartlyOwnedBy(Player player) => Gives.Keys.Any(player.Has);

    public ProductInfo Describe(Call call)
    {
        var prices = new Dictionary<string, int>(Price);
        if (prices.TryGetValue(Price.Ads, out int ads))
            prices[Price.Ads] = Math.Max(0, ads - call.Player.Payments.AdsByProduct.GetValueOrDefault(Id));

        int quantity = Gives.Count == 1 ? Gives.Values.First() : 1;
        var product = new ProductInfo
        {
            productId = Id,
            productType = Type,
            title = Title,
            titleKey = Name ?? Powerup?.TextId ?? $"ID_PRODUCT_{Id}",
            description = Song?.Composer ?? Pass?.About ?? Powerup?.Name ?? "",
            descriptionKey = Song == null ? Powerup?.Type.Traits().About ?? $"ID_PRODUCTTYPE_{Type}_DES" : null,
            // Of several, the card says how many there are.
            incrValTxt = Powerup == null || quantity > 1 ? null : string.Format(Powerup.Type.Traits().Card, Powerup.Strength),
            quantity = quantity,
            priceMap = prices,
            salePriceMap = Price.Keys.ToDictionary(currency => currency, SaleIn),
            image = call.Url(Picture ?? ""),
            endTimeStamp = Ends?.ToUnixTimeMilliseconds() ?? 0,
            assetPath = Card,
            parentContainerAsset = Type is ProductType.COMBO or ProductType.PASS or ProductType.FEATURED or ProductType.PROMOTIONAL
                ? ProductInfo.Banners : ProductInfo.Grid,
            attributesMap = Pass != null ? new() { [Attributes.Event] = Pass.Id }
                : Powerup is { Seconds: > 0 } ? new() { [Attributes.Seconds] = $"{Powerup.Seconds}" }
                : Song != null ? SongAttributes(call, Song) : [],
        };
        if (Gives.Count > 1) product.combos = [.. Gives.Select(item => Offers.Part(call, item.Key, item.Value))];
        return product;
    }

    int SaleIn(string currency) => Sale?.GetValueOrDefault(currency, NoSale) ?? NoSale;

    static Dictionary<string, string> SongAttributes(Call call, Song song) => new()
    {
        [Attributes.Song] = song.Id,
        ["songName"] = song.Title,
        ["singerName"] = song.Composer,
        ["songType"] = song.Difficulty,
        [Attributes.Color] = song.Colors[0],
        ["songImage"] = call.Url(song.CoverPath),
        ["songImageUrl"] = call.Url(song.CoverPath),
        ["songUrl"] = call.Url(song.AudioPath()),
    };
}
