namespace Quillon.Server;

/// <summary>Tells a player in the lobby who has asked to be a friend, or has agreed to, since he was last told.</summary>
static class FriendNews
{
    /// <summary>The type of the button that leads to the game's own page of friends.</summary>
    const string Look = "Friends";

    const string FriendsPage = "quillon://open?type=openScreen&screen=friends";

    /// <summary>Adds the latest of the news. What else there is, the player sees behind its button.</summary>
    public static void Add(Call call, GameNotificationResponse answer)
    {
        Neighbours.Approach(call);
        Neighbours.Dare(call);

        // What the others did: asked the player, or agreed after the player had asked.
        var news = Friends.Ties(call).Find(tie => tie.IsFriend != tie.AskedUs && tie.Time > call.Player.ToldOfFriends);
        if (news is null) return;

        answer.attributes!.Add(new(Look, FriendsPage));
        answer.gameNotificationDatas!.Add(new()
        {
            notificationId = GameNotificationData.OfFriends,
            titleKey = news.IsFriend ? "ID_FRIENDS_AGREED" : "ID_FRIENDS_ASKED",
            messageKey = news.IsFriend ? "ID_FRIENDS_AGREED_DES" : "ID_FRIENDS_ASKED_DES",
            message = news.Other.Name,
            fgImgUrl = call.Url(news.Other.Picture),
            buttons =
            [
                new() { buttonId = 1, type = Look, name = "ID_FRIENDS_LOOK" },
                new() { buttonId = 2, type = ButtonData.Cancel, name = "ID_NOT_NOW" },
            ],
        });
    }
}
