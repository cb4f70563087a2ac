/// <summary>The two catalogues.</summary>
public enum StoreType
{
    Store,
    SongStore,
}

/// <summary>Asks for a catalogue.</summary>
public sealed class StoreRequest : BaseRequest<StoreRequest>
{
    /// <summary>A <see cref="StoreType"/>.</summary>
    public int storeType;

    public StoreRequest() => packetType = (int)GamePacketType.Store;

    public StoreRequest(int storeType) : this() => this.storeType = storeType;
}

/// <summary>The answer to <see cref="StoreRequest"/>.</summary>
public sealed class StoreResponse : BaseResponse<StoreResponse>
{
    public ProductInfo[]? products;
}

/// <summary>Buys a product of the store.</summary>
public sealed class StorePurchaseProductRequest : BaseRequest<StorePurchaseProductRequest>
{
    /// <summary>The mark of a song that is had for videos among the gifts. It needs no slot.</summary>
    public const string Gift = "RewardVideoAD";

    public int productId;

    /// <summary>A fixed mark of the kind of seller, not an id of this sale.</summary>
    public string? transactionId;

    public string? txnStatus;
    public string? songId;
    public string? currencyType;
    public bool isRequestFromEvent;

    public StorePurchaseProductRequest() => packetType = (int)GamePacketType.PurchaseStoreProduct;
}

/// <summary>The answer to <see cref="StorePurchaseProductRequest"/>.</summary>
public sealed class StorePurchaseProductResponse : BaseResponse<StorePurchaseProductResponse>
{
    public string? currencyType;
    public SongDetails? songDetail;
    public int currentCurrencyValue;
}

/// <summary>Asks for the songs on offer, or for new ones in their place.</summary>
public sealed class RefreshSongRequest : BaseRequest<RefreshSongRequest>
{
    public int productType;
    public bool isRefresh;

    public RefreshSongRequest() => packetType = (int)GamePacketType.RefreshedSongs;
}

/// <summary>The answer to <see cref="RefreshSongRequest"/>.</summary>
public sealed class RefreshSongResponse : BaseResponse<RefreshSongResponse>
{
    public List<ProductInfo>? productInfo;
}
