using Quillon;

/// <summary>Asks for the music library's offers.</summary>
public sealed class MusicLibraryRequest : BaseRequest<MusicLibraryRequest>
{
    public bool isAdRequest;

    public MusicLibraryRequest() => packetType = (int)GamePacketType.MusicLibrary;
}

/// <summary>The answer to <see cref="MusicLibraryRequest"/>.</summary>
public sealed class MusicLibraryResponse : BaseResponse<MusicLibraryResponse>
{
    public bool isdailyRewardActive;
    public int timeLeftForReward;
    public List<FeaturedSongsDetails>? featuredSongsDetails;
    public SpecialGroupDetail? specialGroupDetail;
    public List<ChestDetails>? chestDetails;
    public List<ProductDetails>? productDetails;
    public List<ProductDetails>? songProduct;
    public int songRefreshTimeInHours;
}

/// <summary>Something that the music library sells.</summary>
public class ProductDetails
{
    public int productId;
    public int quantity;
    public int price;
    public string? currencyType;
    public string? title;
    public string? description;
}

/// <summary>A chest of songs of one genre.</summary>
public sealed class ChestDetails : ProductDetails
{
    public string? chestGenre;
}

/// <summary>A featured song and the product that sells it.</summary>
public sealed class FeaturedSongsDetails
{
    public ProductDetails? productDetails;
    public SongDetails? songDetails;
}

/// <summary>Buys a product of the music library.</summary>
public sealed class PurchaseProductRequest : BaseRequest<PurchaseProductRequest>
{
    public int productId;
    public string? transactionId;
    public string? txnStatus;
    public string? songId;

    public PurchaseProductRequest() => packetType = (int)GamePacketType.PurchaseProduct;
}

/// <summary>The answer to <see cref="PurchaseProductRequest"/>.</summary>
public sealed class PurchaseProductResponse : BaseResponse<PurchaseProductResponse>
{
    public SongDetails? songDetail;
    public int currentDiamonds;
}
