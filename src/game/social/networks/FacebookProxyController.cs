/*
 * Passes Facebook messages from the event bus to the manager component, which the base class adds
 * in Init and removes in DeInit. Listen ties a message type to a call on that manager, and the
 * message's own callback travels along to carry the answer back.
 */
using Lyr;
using PluginEvents.Social.Facebook;

namespace PluginManager.Social.Facebook;

public sealed class FacebookProxyController : SocialProxyController<VelmoraFacebookManager>
{
    public bool IsLoggedIn => manager is { IsLoggedIn: true };

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<Login>(login => manager?.CallFBLogin(login.callback), on);
        bus.Listen<LogOut>(_ => manager?.LogOut(), on);
        bus.Listen<IsLoggedIn>(question => question.callback?.Invoke(IsLoggedIn), on);
        // Without a manager this callback is not invoked at all, whereas IsLoggedIn then hears
        // false and GetImageURLById an empty text.
        bus.Listen<GetUserDetails>(question => manager?.getUserSocialDetails(question.callback), on);
        bus.Listen<GetFriendsList>(question => manager?.GetFBFriendsList(question.callback), on);
        bus.Listen<GetImageURLById>(question => question.callback?.Invoke(manager?.GetImageUrlByID(question.id) ?? ""), on);
        bus.Listen<Share>(share => manager?.Share(share), on);
        bus.Listen<Invite>(invite => manager?.Invite(invite.message, invite.callback), on);
        bus.Listen<PostImageData>(post => manager?.PostImageData(post.imageData, post.message, post.callback), on);
    }
}
