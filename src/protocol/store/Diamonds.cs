/// <summary>Spends diamonds.</summary>
public sealed class DeductDiamondsRequest : BaseRequest<DeductDiamondsRequest>
{
    public int diamonds;

    public DeductDiamondsRequest() => packetType = (int)GamePacketType.DeductDiamonds;

    public DeductDiamondsRequest(int diamonds) : this() => this.diamonds = diamonds;
}

/// <summary>The answer to <see cref="DeductDiamondsRequest"/>.</summary>
public sealed class DeductDiamondsResponse : BaseResponse<DeductDiamondsResponse>;

/// <summary>Takes the day's free diamonds.</summary>
public sealed class CollectDailyDiamonds : BaseRequest<CollectDailyDiamonds>
{
    public CollectDailyDiamonds() => packetType = (int)GamePacketType.CollectDailyDiamonds;
}

/// <summary>The answer to <see cref="CollectDailyDiamonds"/>.</summary>
public sealed class DailyDiamondsResponse : BaseResponse<DailyDiamondsResponse>
{
    public int diamodsGot;

    /// <summary>In minutes.</summary>
    public int nextRewardTime;
}
