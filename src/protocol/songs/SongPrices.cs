/// <summary>Asks for the prices of some songs, or of all when none is named.</summary>
public sealed class SongsPriceDetailsRequest : BaseRequest<SongsPriceDetailsRequest>
{
    public List<string>? songIds;

    public SongsPriceDetailsRequest() => packetType = (int)GamePacketType.SongPriceDetails;
}

/// <summary>The answer to <see cref="SongsPriceDetailsRequest"/>.</summary>
public sealed class SongsPriceDetailsResponse : BaseResponse<SongsPriceDetailsResponse>
{
    public List<SongsProductInfo>? songsProductInfoList;
}

/// <summary>The price of a song.</summary>
public sealed class SongsProductInfo
{
    public string? songId;
    public int productId;
    public Dictionary<string, int>? priceMap;
    public Dictionary<string, int>? salePriceMap;
    public long startTimeStamp;
    public long endTimeStamp;
    public string? image;
    public string? tabTags;
    public string? menuTags;
    public string? nextSection;
}
