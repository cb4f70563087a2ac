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
}
