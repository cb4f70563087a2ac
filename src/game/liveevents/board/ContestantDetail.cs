using Quillon;

/// <summary>The player whom one has to beat for a prize.</summary>
public sealed class ContestantDetail : Component
{
    RawImage playerIcon = null!;
    Label playerScore = null!;
    UserLeaderboard? shown;

    public static ContestantDetail AddTo(Node parent)
    {
        var row = parent.Row("Contestant", 10).Node;
        var icon = row.Portrait("Portrait", 44).Art;
        return row.Add(new ContestantDetail { playerIcon = icon, playerScore = row.Text("Score", "", TextStyle.Small.Sized(28)) });
    }

    /// <param name="player">Null when nobody holds the place.</param>
    public void SetData(UserLeaderboard? player)
    {
        shown = player;
        Node.Active = player is { score: > 0 };
        if (!Node.Active) return;
        playerScore.Text = Constants.FormatNumbers(player!.score);

        // The place may have gone to somebody else since the last look.
        playerIcon.Texture = Portraits.Face;
        APIManager.instance.GetTextureForLeaderBoardUsers(player.userImgUrl, picture =>
        {
            if (playerIcon != null && shown == player) playerIcon.Texture = picture;
        });
    }
}
