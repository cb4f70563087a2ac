/*
 * Passes the game service's messages from the event bus to the manager component, which the base
 * class adds in Init and removes in DeInit. Questions about the sign-in state are answered here on
 * the spot, while the rest goes to the manager, which is skipped when there is none.
 */
using Lyr;
using PluginEvents.Social.GPGS;

namespace PluginManager.Social.GPGS;

public sealed class GPGSProxyController : SocialProxyController<VelmoraGPGSManager>
{
    public bool IsLoggedIn => manager is { isLoggedIn: true };

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<Login>(OnLogin, on);
        bus.Listen<LogOut>(_ => manager?.SignOut(), on);
        bus.Listen<IsLoggedIn>(question => question.callback?.Invoke(IsLoggedIn), on);
        bus.Listen<IsTryingToLoggedIn>(
            question => question.callback?.Invoke(manager is { isTryingToLoggingIn: true }, IsLoggedIn), on);
        bus.Listen<GetUserDetails>(question => manager?.getUserSocialDetails(question.callback), on);
        // Answers with an empty list without asking the manager, so a caller sees no friends
        // rather than the null of a failure.
        bus.Listen<GetFriendsList>(question => question.callback?.Invoke([]), on);
        bus.Listen<ShowAchievements>(_ => manager?.Show(NetworkRecordKind.Achievement), on);
        bus.Listen<UnlockAchievement>(done => manager?.UnlockAchievement(done.achievementId), on);
        bus.Listen<IncrementAchievement>(step => manager?.CallIncrementAchievement(step.achievementId, step.count), on);
        bus.Listen<ShowLeaderBoards>(_ => manager?.Show(NetworkRecordKind.Score), on);
        bus.Listen<PostToLeaderBoards>(post => manager?.PostToLeaderBoards(post.leaderboardId, post.score), on);
    }

    void OnLogin(Login login)
    {
        // The callback is dropped for a player who is already signed in, so a caller that needs an
        // answer then must ask IsLoggedIn first.
        if (!IsLoggedIn) manager?.SignIn(login.isSilentAuth, login.callback);
    }
}
