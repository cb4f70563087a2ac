/// <summary>Asks which boosters and shields there are.</summary>
public sealed class PowerupsInfoRequest : BaseRequest<PowerupsInfoRequest>
{
    public PowerupsInfoRequest() => packetType = (int)GamePacketType.PowerupsInfo;
}

/// <summary>The answer to <see cref="PowerupsInfoRequest"/>.</summary>
public sealed class PowerupsInfoResponse : BaseResponse<PowerupsInfoResponse>
{
    public List<Powerup>? powerupList;
}

/// <summary>A booster or a shield of one tier.</summary>
public sealed class Powerup
{
    public int id;
    public string? name;
    public string? tier;

    /// <summary>How strong it is. Its kind says at what.</summary>
    public int count;

    public int availableSecs;
    public int cooldownTimer;

    /// <summary>The name of its <see cref="Quillon.PowerupKind"/>.</summary>
    public string? type;
}

/// <summary>How many of a power-up the player owns.</summary>
public sealed class PowerUpInfo
{
    /// <summary>What <see cref="availableAt"/> says of one that may be used now.</summary>
    public const long Now = -1;

    public int count;
    public long availableAt;
}
