using System.Collections;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Fetches what the server has worked out anew: once it has heard of all that was played offline, and for a game that stays open
/// over night.
/// </summary>
public sealed class MainMenuSync : Component
{
    /// <summary>Seconds that the server is given after the last report.</summary>
    const float Pause = 2;

    /// <summary>Seconds after which the menu looks at the clock again.</summary>
    const float Watch = 5;

    protected override void OnWake()
    {
        Utils.EM.AddListener<SyncCompletedEvent>(OnSyncCompleted);
        Run(FollowTheDay());
    }

    protected override void OnDestroyed() => Utils.EM.RemoveListener<SyncCompletedEvent>(OnSyncCompleted);

    void OnSyncCompleted(SyncCompletedEvent message) => Run(IRequestDatawithDelay());

    IEnumerator IRequestDatawithDelay()
    {
        yield return Wait.Seconds(Pause);
        CallUserProfileRequest();
        MainMenuUIScreen.instance.OrNull()?.RefreshUserSongProgress();
        RewardManager.instance.OrNull()?.Sendrequesttoserver();
        CallLeaderBoardRequest();
    }

    static IEnumerator FollowTheDay()
    {
        while (true)
        {
            yield return Wait.Seconds(Watch);
            if (NetworkUtils.IsConnected) APIManager.instance.RefreshSongPrices();
        }
    }

    void CallUserProfileRequest() => UserProfileState.Fetch(_ =>
    {
        APIManager.instance.RefreshSongPrices();
        if (this != null) Run(TellProgress());
    });

    /// <summary>Levels are reached on the server, so nobody has told yet of those that were won without a connection.</summary>
    static IEnumerator TellProgress()
    {
        while (MainMenuUIScreen.instance.OrNull() is not { ActiveAndEnabled: true }) yield return null;
        ProgressNews.Queue(MainMenuUIScreen.instance!.Node.Parent!);
    }

    static void CallLeaderBoardRequest() => Constants.CallApi<GlobalLeadboardResponse>(
        new GloballeaderboardRequest(), answer => Utils.EventAsync(new SetLeaderboardDetailsEvent(answer)));
}
