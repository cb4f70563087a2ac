using Quillon;
using Quillon.UI.Kit;

/// <summary>The player whom one has to beat for a prize.</summary>
public sealed class ContestantDetail : Component
{
    RawImage playerIcon = null!;
    Label playerScore = null!;

    public static ContestantDetail AddTo(Node parent)
    {
        var row = parent.Row("Contestant", 10).Node;
        var icon = row.Portrait("Portrait", 44).Art;
        return row.Add(new ContestantDetail { playerIcon = icon, playerScore = row.Text("Score", "", TextStyle.Small.Sized(28)) });
    }

    /// <param name="player">Null when nobody holds the place.</param>
    public void SetData(UserLeaderboard? player)
    {
        Node.Active = player is { score: > 0 };
        if (!Node.Active) return;
        playerScore.Text = Constants.FormatNumbers(player!.score);
        APIManager.instance.GetTextureForLeaderBoardUsers(player.userImgUrl, picture =>
        {
            if (playerIcon != null) playerIcon.Texture = picture;
        });
    }
}
