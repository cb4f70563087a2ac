using Lyr.Net.Interceptor;
using Lyr.Net.Transactions;
using Quillon;

/// <summary>Spends diamonds without the server.</summary>
public sealed class DeductDiamondsResponseOperator
    : BaseResponseOperatorDefination<DeductDiamondsResponseOperator, DeductDiamondsResponse>
{
    public override IGenerator DataGenerator => new DeductDiamondsResponseGenerator();
}

/// <summary>
/// Takes diamonds off the stored profile. It succeeds even when that holds too few: callers check the balance that
/// they show, and the stored one lags behind the gems won offline.
/// </summary>
public sealed class DeductDiamondsResponseGenerator : BaseDataGenerator<DeductDiamondsResponse>
{
    public override Dictionary<string, GeneratorMethod> methodRegistry => new()
    {
        ["none"] = _ => Success(),
        ["GetResponse"] = Deduct,
    };

    static DeductDiamondsResponse Success() => new() { packetType = (int)GamePacketType.DeductDiamonds };

    static DeductDiamondsResponse Deduct(string? text)
    {
        var history = ResponseInterceptor.instance!;
        if (Json.TryRead(text, out DeductDiamondsRequest? request)
            && history.Stored<UserDetails>(new UserProfileRequest()) is { } profile
            && profile.diamonds >= request.diamonds)
        {
            profile.diamonds -= request.diamonds;
            history.Store(new UserProfileRequest(), profile);
        }
        return Success();
    }
}
