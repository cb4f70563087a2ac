/// <summary>Asks for the profile's decorations.</summary>
public sealed class DecoImagesRequest : BaseRequest<DecoImagesRequest>
{
    public DecoImagesRequest() => packetType = (int)GamePacketType.DecoImages;
}

/// <summary>The chosen decorations and all that there are, by address.</summary>
public sealed class DecoResponse : BaseResponse<DecoResponse>
{
    public string? profileBorder;
    public string? profileBanner;
    public string? leaderboardBackground;
    public List<DecoImagesInfo>? allProfileBorders;
    public List<DecoImagesInfo>? allProfileBanners;
    public List<DecoImagesInfo>? allLeaderboardBackgrounds;
}

/// <summary>A decoration, which is known by its address.</summary>
public sealed class DecoImagesInfo
{
    public string? imageUrl;
    public int unlocksLevel;
    public bool isLocked;
}

/// <summary>The kinds of decoration.</summary>
public enum DecoImagesType
{
    PROFILEBANNER,
    PROFILEBORDER,
    LEADERBOARDBANNER,
}

/// <summary>Chooses decorations.</summary>
public sealed class DecoUpdateRequest : BaseRequest<DecoUpdateRequest>
{
    public string? profileBorder;
    public string? profileBanner;
    public string? leaderboardBackground;

    public DecoUpdateRequest() => packetType = (int)GamePacketType.UpdateDecoImages;
}
