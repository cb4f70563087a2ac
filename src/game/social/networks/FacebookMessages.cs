using Lyr;
using PluginManager.Social;

namespace PluginEvents.Social.Facebook;

/// <summary>The callback hears whether the player is signed in now.</summary>
public sealed record Login(Action<bool>? callback) : GameEvent;
public sealed record LogOut : GameEvent;

/// <summary>Answered at once.</summary>
public sealed record IsLoggedIn(Action<bool>? callback) : GameEvent;

public sealed record GetUserDetails(Action<UserSocialDetails?>? callback) : GameEvent;
public sealed record GetFriendsList(Action<List<FBFriendDetails>?>? callback) : GameEvent;

public sealed record Share(
    string uri, string feedLink, string feedLinkName, string feedLinkDescription, string imageURL, Action<bool>? shareCallback)
    : GameEvent;
public sealed record Invite(string message, Action<bool>? callback) : GameEvent;
public sealed record PostImageData(Texture imageData, string message, Action<bool>? callback) : GameEvent;

/// <summary>Answered at once with the address of an account's picture.</summary>
public sealed record GetImageURLById : GameEvent
{
    public string? id;
    public Action<string>? callback;
}
