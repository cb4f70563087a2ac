using Lyr.LiveEvents;

/// <summary>The running events at the edges of the lobby. No lobby has it yet.</summary>
public sealed partial class EventActiveLobbyPanel : Component
{
    /// <summary>Shows anew what is stored, after a reward was collected.</summary>
    public static Action? OnRefresh;

    public void Initialized(
        GetAllLiveEventsDataResponse events, UserEventRewardsResponse? rewards, EventProgressResponse? progress)
    { }
}
