/// <summary>Asks for the genre boxes.</summary>
public sealed class BoxesRequest : BaseRequest<BoxesRequest>
{
    public BoxesRequest() => packetType = (int)GamePacketType.Boxes;
}

/// <summary>The answer to <see cref="BoxesRequest"/>.</summary>
public sealed class BoxesResponse : BaseResponse<BoxesResponse>
{
    public List<BoxDetails>? userBoxes;
    public List<VenueBoxes>? availableInVenue;
}

/// <summary>A box that gives a song of its genre when it is full of cards.</summary>
public sealed class BoxDetails
{
    public string? name;
    public int id;
    public int genre;
    public int presentFillCount;
    public int requriredFillCount;
    public int unlockLevel;
    public List<SongDetails>? songsInBox;
}

/// <summary>The boxes on offer in one venue.</summary>
public sealed class VenueBoxes
{
    public int venueNum;
    public List<BoxDetails>? boxDetails;
}

/// <summary>Puts cards into a box.</summary>
public sealed class UpdateBoxRequest : BaseRequest<UpdateBoxRequest>
{
    public int cardsGot;
    public string? genre;

    public UpdateBoxRequest() => packetType = (int)GamePacketType.UpdateBoxCards;
}

/// <summary>The answer to <see cref="UpdateBoxRequest"/>.</summary>
public sealed class UpdateRewardCardsResponse : BaseResponse<UpdateRewardCardsResponse>
{
    public bool gotSong;
    public SongDetails? song;
}

/// <summary>Asks for a full box's song; no operation carries it.</summary>
public sealed class RewardSongRequest : BaseRequest<RewardSongRequest>
{
    public int genre;

    public RewardSongRequest() => packetType = (int)GamePacketType.None;
}

/// <summary>The answer to <see cref="RewardSongRequest"/>.</summary>
public sealed class RewardSongResponse : BaseResponse<RewardSongResponse>
{
    public SongDetails? songDetails;
}
