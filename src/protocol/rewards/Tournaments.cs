/// <summary>Asks for the venue's tournament.</summary>
public sealed class TournamentStartRequest : BaseRequest<TournamentStartRequest>
{
    public TournamentStartRequest() => packetType = (int)GamePacketType.TournamentDetails;
}

/// <summary>The answer to <see cref="TournamentStartRequest"/>.</summary>
public sealed class TournmentStartResponse : BaseResponse<TournmentStartResponse>
{
    public List<SongDetails>? songList;
    public int requiredStars;
    public int venueLevel;
    public string? tournamentStartIn;
    public string? timeToAllow;
    public int tournamentId;
    public TournamentEnergyConfig? energyConfig;
    public bool isTournamentGamePlayStars;
    public bool isClaimRewardPending;
}

/// <summary>What playing in a tournament costs.</summary>
public sealed class TournamentEnergyConfig
{
    public int energyCollectTime;
    public int energy;
    public int ownedSongEnergy;
    public int unownedSongEnergy;
    public int maxEnergy;
}

/// <summary>Takes the stars of an ended tournament.</summary>
public sealed class ClaimTournamentRewardRequest : BaseRequest<ClaimTournamentRewardRequest>
{
    public int roomId;
    public int tournamentId;

    public ClaimTournamentRewardRequest() => packetType = (int)GamePacketType.ClaimTournamentReward;
}

/// <summary>The answer to <see cref="ClaimTournamentRewardRequest"/>.</summary>
public sealed class ClaimTournamentRewardResponse : BaseResponse<ClaimTournamentRewardResponse>
{
    /// <summary>None when the prize had been taken before.</summary>
    public int stars;
}

/// <summary>Takes the energy that has gathered.</summary>
public sealed class CollectEnergyRequest : BaseRequest<CollectEnergyRequest>
{
    public CollectEnergyRequest() => packetType = (int)GamePacketType.CollectEnergy;
}

/// <summary>The answer to <see cref="CollectEnergyRequest"/>.</summary>
public sealed class CollectEnergyResponse : BaseResponse<CollectEnergyResponse>;

/// <summary>Asks for a venue; no operation carries it.</summary>
public sealed class VenueRequest : BaseRequest<VenueRequest>
{
    public VenueRequest() => packetType = (int)GamePacketType.None;
}

/// <summary>The answer to <see cref="VenueRequest"/>.</summary>
public sealed class VenueResponse : BaseResponse<VenueResponse>;
