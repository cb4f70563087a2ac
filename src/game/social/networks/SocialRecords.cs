using Lyr.LiveEvents;

namespace PluginManager.Social;

public enum SocialNetworks { None, Facebook, GPGS }

/// <summary>Who the player is at a network. All who ask get the same object.</summary>
public sealed class UserSocialDetails
{
    public SocialNetworks socialDetailsNetwork;
    public string? SocialID, UserName, UserEmail, UserImageUrl;

    /// <summary>Puts the account's picture on an element as soon as it is there.</summary>
    public void UserImage(RawImage image) => ImageHelper.SetImage(UserImageUrl, image);
}

/// <summary>A friend at a network.</summary>
public class FriendDetails(string fbID, string name)
{
    public string fbID = fbID, name = name;
    public string? ImageUrl;
}

public sealed class FBFriendDetails(string fbID, string name) : FriendDetails(fbID, name);
