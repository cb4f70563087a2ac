using PluginEvents.Social.Facebook;
using Quillon;

namespace PluginManager.Social.Facebook;

/// <summary>The only one who talks to this account service.</summary>
public sealed class VelmoraFacebookManager : Component
{
    readonly AccountService service = new(SocialNetworks.Facebook, "facebook");
    List<FBFriendDetails>? FriendsData;

    public bool IsLoggedIn => service.IsSignedIn;

    public void CallFBLogin(Action<bool>? callback) => service.SignIn(isSilent: false, callback);

    public void LogOut() => service.SignOut();

    public void getUserSocialDetails(Action<UserSocialDetails?>? callback) => callback?.Invoke(service.Details);

    public string GetImageUrlByID(string? id) => IsLoggedIn && id is not null ? AccountService.PictureOf(id) : "";

    /// <summary>There is no wall to post on, so the words go to the clipboard, and from there wherever the player likes.</summary>
    public void Share(Share post) => Copy([post.feedLink, post.feedLinkName, post.feedLinkDescription, post.uri], post.shareCallback);

    public void Invite(string message, Action<bool>? callback) => Copy([message], callback);

    /// <summary>Opens the picture in the system's viewer, which can pass it on, and has its message ready to be pasted.</summary>
    public void PostImageData(Texture picture, string message, Action<bool>? callback)
    {
        Background.Run(() => Device.WriteTemp("screenshot.png", picture.ToPng()), writing =>
        {
            if (writing.IsCompletedSuccessfully)
            {
                if (message != "") Clipboard.Text = message;
                Device.ShareFile(writing.Result);
            }
            callback?.Invoke(writing.IsCompletedSuccessfully);
        });
    }

    /// <summary>Everybody else with an account here. The list is fetched once a run; null when it cannot be had.</summary>
    public void GetFBFriendsList(Action<List<FBFriendDetails>?>? callback)
    {
        if (FriendsData is not null) callback?.Invoke(FriendsData);
        else service.FetchAccounts(accounts =>
        {
            accounts?.RemoveAll(account => account.id == service.Details?.SocialID);
            FriendsData = accounts?.ConvertAll(
                account => new FBFriendDetails(account.id, account.name) { ImageUrl = GetImageUrlByID(account.id) });
            callback?.Invoke(FriendsData);
        });
    }

    void Copy(string[] lines, Action<bool>? callback) => service.WhenSignedIn(() =>
    {
        Clipboard.Text = string.Join('\n', lines.Where(line => line != ""));
        Constants.ShowError(new("ID_SHARE_READY", "ID_SHARE_COPIED", null), InfoIconType.QuillonLogo);
        callback?.Invoke(true);
    }, refused: () => callback?.Invoke(false));
}
