/*
 * Shows one friend request of the feed with an icon, a sentence that names the other player, and
 * its age. AddTo builds the row with empty texts, and AssignData fills it.
 */
namespace Quillon;

/// <summary>A request between the player and another one, and what became of it.</summary>
public sealed class FeedItem : Component
{
    public UITextLocalize msgText = null!;
    public Image Icon = null!;

    UITextLocalize age = null!;

    public static FeedItem AddTo(Node parent)
    {
        var row = parent.Plate("Feed").Sized(-1, 132).Node;
        return row.Add(new FeedItem
        {
            Icon = row.Icon("Icon", "users", 64).Place(Anchor.Left, 44),
            msgText = row.Words("Message", "", TextStyle.Name.Sized(36).Left.Wrapped).Stretch(148, 14, 300, 14),
            age = row.Words("Age", "", TextStyle.Small.Right).Place(Anchor.Right, -40, 0, 240, 60),
        });
    }

    public void AssignData(FriendsActivity change)
    {
        // The type decides text, icon and colour together. A number that is neither RECEIVED nor
        // ACCEPTED takes the last arm and reads as a sent request.
        var (text, icon, color) = (Requesttype)change.requestType switch
        {
            Requesttype.RECEIVED => ("ID_FEED_RECEIVED", "user-plus", Palette.Pink),
            Requesttype.ACCEPTED => ("ID_FEED_FRIENDS", "users", Palette.Mint),
            _ => ("ID_FEED_SENT", "user-plus", Palette.SoftText),
        };
        (Icon.Sprite, Icon.Color) = (Kite.Icon.Named(icon), color);
        // The name passes the profanity filter before it goes into the sentence.
        msgText.Show(text, ProfanityFilter.NameForOthers(change.receiverName));
        age.ShowAge(change.createdTime);
    }
}
