using Lyr;
using Quillon;

/// <summary>Fetches the levels when the menu loads. The lobby reckons with them, and a run without a connection.</summary>
public sealed class Initialserverrequests : Component
{
    /// <summary>Told once: a player whom the server refuses for good has to get at his songs.</summary>
    bool hasTold;

    public void CallOnStart() => Constants.CallApi<JourneyResponse>(new JourneyRequest(), journey =>
    {
        if (journey.Succeeded)
        {
            bool isFirst = UserStates.Read<JourneyState>().journeyList.Count == 0;
            UserStates.Change<JourneyState>(state => state.OnUpdateJourneyRequest(journey));
            if (isFirst) MainMenuUIScreen.onUserDetailsUpdate?.Invoke();
        }
        else if (journey is { isOffline: false } && this != null && !hasTold)
        {
            hasTold = true;
            Constants.ShowError(journey, CallOnStart);
        }
    });
}
