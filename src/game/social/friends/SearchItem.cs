using Quillon.UI;

namespace Quillon;

/// <summary>A player who was found, with a button to ask him.</summary>
public sealed class SearchItem : Component
{
    public Button addBtn = null!;
    public RankRow Row = null!;

    SearchUser player = null!;

    public static SearchItem AddTo(Node parent)
    {
        const float ButtonRoom = 300;
        var row = parent.RankRow("Found").Sized(-1, 140);
        row.Rank.Node.Active = row.Score.Node.Active = false;
        row.Portrait.Place(Anchor.Left, 28);
        row.Name.Stretch(150, 14, ButtonRoom, 68);
        row.Detail.Stretch(150, 78, ButtonRoom, 20);
        var add = row.Node.CandyButton("AddFound", Candy.Mint, "ID_FRIENDS_ADD", null, TextStyle.Number.Sized(40))
            .Place(Anchor.Right, -32, -4, 220, 100);
        return row.Node.Add(new SearchItem { Row = row, addBtn = add });
    }

    /// <param name="found">The player.</param>
    /// <param name="add">What the button does.</param>
    public void SetData(SearchUser found, Action add)
    {
        player = found;
        Row.Name.Text = ProfanityFilter.NameForOthers(found.userName);
        Row.Detail.Show("ID_JOURNEY_LEVEL", found.venue);
        Row.Portrait.Art.Texture = Portraits.Face;
        APIManager.instance.GetTextureForLeaderBoardUsers(found.image, picture =>
        {
            if (this != null && picture != null && player == found) Row.Portrait.Art.Texture = picture;
        });
        addBtn.Reacts(0, add);
    }
}
