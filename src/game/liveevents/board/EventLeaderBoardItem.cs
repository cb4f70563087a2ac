using Lyr.LiveEvents;
using Quillon;

/// <summary>A player on the board of an event, with the prize that the place would win.</summary>
public sealed class EventLeaderBoardItem : Component
{
    public RankRow row = null!;
    public Pill rewardPic = null!;
    UserLeaderboard? itemData;
    Texture? face;

    public static EventLeaderBoardItem AddTo(Node parent, string name)
    {
        var row = parent.RankRow(name);
        return row.Node.Add(new EventLeaderBoardItem
        {
            row = row,
            rewardPic = row.Node.Pill("Prize", "gift", Color.White, "", 52).Place(Anchor.BottomRight, -36, 16),
        });
    }

    /// <param name="data">The player.</param>
    /// <param name="prize">What the place wins; null when it wins nothing.</param>
    /// <param name="isOwn">The row is the player's own.</param>
    public void SetUpUI(UserLeaderboard data, LeaderBoardReward? prize, bool isOwn)
    {
        itemData = data;
        row.Show(data.rank, isOwn);
        if (data.rank <= 0) row.Rank.Show("-");
        row.Name.Text = isOwn ? data.userName ?? "" : ProfanityFilter.NameForOthers(data.userName);
        row.ShowLevel(data.venue);
        row.Score.Text = Constants.FormatNumbers(data.score);

        rewardPic.Node.Active = prize is not null;
        rewardPic.Icon!.ShowPicture(prize?.rewardData, isWanted: () => itemData == data);
        rewardPic.Label.Text = $"{EventPage.Look(prize?.rewardData).Amount}";
        row.Score.Place(Anchor.Right, -42, prize is null ? 0 : 28, 270, 60);

        // Until the picture comes, the row must not show the player whom it showed before.
        row.Portrait.Art.Texture = face ??= row.Portrait.Art.Texture;
        APIManager.instance.GetTextureForLeaderBoardUsers(data.userImgUrl, picture =>
        {
            if (this != null && itemData == data) row.Portrait.Art.Texture = picture;
        });
    }
}
