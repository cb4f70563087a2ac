using Lyr;
using PluginEvents.Social.GPGS;

namespace PluginManager.Social.GPGS;

public sealed class GPGSProxyController : SocialProxyController<VelmoraGPGSManager>
{
    public bool IsLoggedIn => manager is { isLoggedIn: true };

    // The service here has no achievements, boards and friends of its own.
    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<Login>(OnLogin, on);
        bus.Listen<LogOut>(_ => manager?.SignOut(), on);
        bus.Listen<IsLoggedIn>(question => question.callback?.Invoke(IsLoggedIn), on);
        bus.Listen<IsTryingToLoggedIn>(
            question => question.callback?.Invoke(manager is { isTryingToLoggingIn: true }, IsLoggedIn), on);
        bus.Listen<GetUserDetails>(question => manager?.getUserSocialDetails(question.callback), on);
        bus.Listen<GetFriendsList>(question => question.callback?.Invoke([]), on);
    }

    void OnLogin(Login login)
    {
        if (!IsLoggedIn) manager?.SignIn(login.isSilentAuth, login.callback);
    }
}
