/*
 * Builds a strip with a portrait, a sentence and a button, then fills it from a list of friends.
 * AddTo comes first, and Show makes the strip active and pops it up.
 */
namespace Quillon;

/// <summary>A line below the score: whom of the player's friends the run has overtaken, with the way to tell them.</summary>
public sealed class OvertakenStrip : Component
{
    public const float Height = 84;

    Portrait portrait = null!;
    UITextLocalize words = null!;

    public static OvertakenStrip AddTo(Node parent)
    {
        var node = parent.Plate("Overtaken", Height / 2).Node;
        var style = TextStyle.Name.Sized(38).Left.Wrapped with { LineSpacing = 1.1f };
        var strip = new OvertakenStrip
        {
            portrait = node.Portrait("Portrait", 68).Place(Anchor.Left, 10),
            words = node.Words("Words", "", style).Stretch(98, 4, 228, 4),
        };
        node.CandyButton("TellOvertaken", Candy.Violet, "ID_BRAGGABLEITEM_BRAG", null, TextStyle.Number.Sized(34))
            .Place(Anchor.Right, -6, -2, 210, 74);
        return node.Add(strip);
    }

    /// <param name="friends">At least one; the first is named.</param>
    public void Show(List<FriendsSongLeaderboard> friends)
    {
        const float PopSeconds = 0.35f;
        // The last argument counts the friends beyond the named one: three friends give the first
        // name and 2.
        words.Show(friends.Count == 1 ? "ID_RESULT_PASSED" : "ID_RESULT_PASSEDMORE",
            ProfanityFilter.NameForOthers(friends[0].userName), friends.Count - 1);
        APIManager.instance.GetTextureForLeaderBoardUsers(friends[0].userImgUrl, picture =>
        {
            // The picture may arrive after the strip is destroyed, or not at all; then the
            // portrait stays as it was.
            if (this != null && picture != null) portrait.Art.Texture = picture;
        });
        Node.Active = true;
        // With the pivot in the centre the strip grows evenly from 0.6, and OutBack carries it a
        // little past full size before it settles.
        Node.PivotAt(Anchor.Centre).LocalScale = new Vector3(0.6f);
        Node.ScaleTo(1, PopSeconds).Eased(Ease.OutBack);
    }
}
