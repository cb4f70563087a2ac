namespace PluginManager.Social;

/// <summary>The only one who talks to the platform's game service.</summary>
public sealed class VelmoraGPGSManager : Component
{
    readonly AccountService service = new(SocialNetworks.GPGS, "google");

    public bool isTryingToLoggingIn { get; private set; }

    public bool isLoggedIn => service.IsSignedIn;

    public void SignIn(bool isSilentAuth, Action<bool>? callback)
    {
        isTryingToLoggingIn = true;
        service.SignIn(isSilentAuth, signedIn =>
        {
            isTryingToLoggingIn = false;
            callback?.Invoke(signedIn);
        });
    }

    public void SignOut() => service.SignOut();

    public void getUserSocialDetails(Action<UserSocialDetails?>? callback) => callback?.Invoke(service.Details);
}
