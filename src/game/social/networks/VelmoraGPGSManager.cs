/*
 * Wraps the account service for the platform's game service: sign-in, the player's details, the
 * records page and the reporting of scores and achievements. GPGSProxyController calls it for
 * messages from the bus, and it keeps no state but whether a sign-in is under way.
 */
namespace PluginManager.Social;

/// <summary>The only one who talks to the platform's game service.</summary>
public sealed class VelmoraGPGSManager : Component
{
    readonly AccountService service = new(SocialNetworks.GPGS, "google");

    public bool isTryingToLoggingIn { get; private set; }

    public bool isLoggedIn => service.IsSignedIn;

    public void SignIn(bool isSilentAuth, Action<bool>? callback)
    {
        // Set before the service is called, so that even an immediate answer finds it set and
        // clears it for good. It is cleared before the callback runs, which therefore sees the
        // attempt as ended.
        isTryingToLoggingIn = true;
        service.SignIn(isSilentAuth, signedIn =>
        {
            isTryingToLoggingIn = false;
            callback?.Invoke(signedIn);
        });
    }

    public void SignOut() => service.SignOut();

    public void getUserSocialDetails(Action<UserSocialDetails?>? callback) => callback?.Invoke(service.Details);

    /// <summary>Opens the service's own page of boards or achievements.</summary>
    public void Show(NetworkRecordKind kind) => service.WhenSignedIn(() => ServiceRecords.Open(service, kind));

    /// <summary>
    /// 100 is a finished achievement, as ServiceRecords shows these values in percent.
    /// </summary>
    public void UnlockAchievement(string id) => service.Report(NetworkRecordKind.Achievement, id, 100);

    public void CallIncrementAchievement(string id, int count) => service.Report(NetworkRecordKind.Achievement, id, count);

    public void PostToLeaderBoards(string id, long score) => service.Report(NetworkRecordKind.Score, id, score);
}
