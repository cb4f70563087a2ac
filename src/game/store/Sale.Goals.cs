using Lyr.LiveEvents;

namespace Quillon;

public sealed partial class Sale
{
    /// <summary>Counts a purchase, and fetches how the live events stand after it.</summary>
    public static void UpdateLiveEventStates()
    {
        UserStates.Change<AchievementsUserState>(goals => goals.Count(Constants.AchievementsConstants.PlaySong));
        Constants.CallApi<EventProgressResponse>(new EventProgressRequest(), answer =>
        {
            // Without a connection, answers come from memory, and what is stored is newer.
            if (answer is not { HasResponseSucceeded: true, IsOffline: false, eventProgressList.Count: > 0 }) return;
            UserStates.Change<EventProgressState>(state => state.OnUpdateEventProgress(answer));
            UserStates.Change<LiveEventsState>(events => events.OnUpdateAchievements(answer));
        });
    }
}
