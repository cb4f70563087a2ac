using Lyr;
using Quillon;

/// <summary>Fetches the journey into its stored state, for a scene that needs it from the start.</summary>
public sealed class Initialserverrequests : Component
{
    public void CallOnStart() => Constants.CallApi<JourneyResponse>(new JourneyRequest(), journey =>
    {
        if (journey is null) return;
        if (!journey.Succeeded)
        {
            Constants.ShowError(journey, CallOnStart);
            return;
        }
        UserStates.Change<JourneyState>(state => state.OnUpdateJourneyRequest(journey));
        Log.Print($"Response {journey}");
    });
}
