using Quillon;

/// <summary>The levels of the player's journey.</summary>
public sealed class JourneyState : UserBaseState
{
    public List<JourneyDetails> journeyList = [];

    public void OnUpdateJourneyRequest(JourneyResponse? answer)
    {
        if (answer is { isOffline: false }) journeyList = answer.journeyList ?? [];
    }
}

public sealed class JourneyStateHandler : BaseStateHandler<JourneyState>;
