using Lyr;
using PluginEvents.Social.Facebook;

namespace PluginManager.Social.Facebook;

public sealed class FacebookProxyController : SocialProxyController<VelmoraFacebookManager>
{
    public bool IsLoggedIn => manager is { IsLoggedIn: true };

    // There is no wall to share on and nobody to invite: those messages hear so at once.
    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<Login>(login => manager?.CallFBLogin(login.callback), on);
        bus.Listen<LogOut>(_ => manager?.LogOut(), on);
        bus.Listen<IsLoggedIn>(question => question.callback?.Invoke(IsLoggedIn), on);
        bus.Listen<GetUserDetails>(question => manager?.getUserSocialDetails(question.callback), on);
        bus.Listen<GetFriendsList>(question => manager?.GetFBFriendsList(question.callback), on);
        bus.Listen<GetImageURLById>(question => question.callback?.Invoke(manager?.GetImageUrlByID(question.id) ?? ""), on);
        bus.Listen<Share>(share => share.shareCallback?.Invoke(false), on);
        bus.Listen<Invite>(invite => invite.callback?.Invoke(false), on);
        bus.Listen<PostImageData>(post => post.callback?.Invoke(false), on);
    }
}
