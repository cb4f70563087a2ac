/// <summary>Something that the store sells.</summary>
public sealed class ProductInfo
{
    /// <summary>The panels of the store.</summary>
    public const string Banners = "ProductPanel_COMBOITEMPANEL", Grid = "ProductPanel_Grid";

    public int productId;
    public string? title;
    public string? titleKey;
    public string? description;
    public string? descriptionKey;
    public long quantity;
    public long saleQuantity;
    public ProductStatus status;
    public Dictionary<string, int>? priceMap;
    public Dictionary<string, int>? salePriceMap;
    public long salePrice;
    public string? incrValTxt;

    /// <summary>Unix milliseconds; 0 for no start.</summary>
    public long startTimeStamp;

    /// <summary>Unix milliseconds; 0 or less for no end.</summary>
    public long endTimeStamp;

    public int limit;
    public int comboParentId;

    /// <summary>The contents of a bundle.</summary>
    public List<ProductInfo>? combos;

    /// <summary>The card's template; a product without one is not shown.</summary>
    public string? assetPath;

    public string? image;
    public ProductType productType;

    /// <summary>The panel's template: <see cref="Banners"/> or <see cref="Grid"/>. A product without one is not shown.</summary>
    public string? parentContainerAsset;

    public string? tags;
    public bool isFavourite;
    public int priority;
    public bool isNewItem;
    public Dictionary<string, string>? attributesMap;
}

/// <summary>The kind of a product, which chooses its panel and its card.</summary>
public enum ProductType
{
    SONG,
    CHEST,
    GEMS,
    PROMOTIONAL,
    FEATURED,
    COMBO,
    PASS,
    POWERUP,
    SONGSLOT,
    COINS,
    BANNER_COIN,
    BANNER_GEM,
    SCOREPOWERUP,
    SHIELDPOWERUP,
    BALL,
}

/// <summary>Whether a product is on sale.</summary>
public enum ProductStatus
{
    ACTIVE,
    INACTIVE,
    TemporarilyNotAvailable,
    UnAvailable,
}
