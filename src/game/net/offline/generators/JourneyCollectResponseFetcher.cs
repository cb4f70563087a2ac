using Lyr.Net.Interceptor;
using Lyr.Net.Transactions;
using Quillon;
using Quillon.AppEvents;

/// <summary>Takes a box of the journey without the server.</summary>
public sealed class JourneyRewardCollectResponseOperator
    : BaseResponseOperatorDefination<JourneyRewardCollectResponseOperator, JourneyRewardCollectResponse>
{
    public override IGenerator DataGenerator => new JourneyCollectResponseFetcher();
}

/// <summary>Marks a box of the stored journey as collected and adds its diamonds to the stored profile.</summary>
public sealed class JourneyCollectResponseFetcher : BaseDataGenerator<JourneyRewardCollectResponse>
{
    public override Dictionary<string, GeneratorMethod> methodRegistry => new() { ["GetResponse"] = Collect };

    static JourneyRewardCollectResponse? Collect(string? text)
    {
        var history = ResponseInterceptor.instance!;
        if (!Json.TryRead(text, out JourneyRewardCollectRequest? request)) return null;
        if (history.Stored<JourneyResponse>(new JourneyRequest()) is not { journeyList: { } levels } journey) return null;
        if (levels.SelectMany(level => level.rewardBoxesList ?? []).LastOrDefault(box => box.journeyId == request.journeyId)
            is not { } box) return null;

        // The server pays a box once, and so does this.
        int diamonds = box.collected ? 0 : box.diamonds;
        box.reached = box.collected = true;
        history.Store(new JourneyRequest(), journey);
        Utils.EventAsync(new SetJourneyDetailsEvent(journey));

        if (history.Stored<UserDetails>(new UserProfileRequest()) is { } profile)
        {
            profile.diamonds += diamonds;
            history.Store(new UserProfileRequest(), profile);
            Utils.EventAsync(new SetUserDetailsEvent(profile, null));
        }
        return new JourneyRewardCollectResponse();
    }
}
