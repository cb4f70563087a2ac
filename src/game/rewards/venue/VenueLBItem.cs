/*
 * Adds a prize line below the score of the common leaderboard row, and fills both from one place
 * in a tournament.
 */
namespace Quillon;

/// <summary>A player's place in a tournament: points, the places on its songs, and the prize.</summary>
public sealed class VenueLBItem : Component
{
    public LeaderBoardItem player = null!;
    public Label rewardObtained = null!;
    public Image star = null!;

    public static VenueLBItem AddTo(Node parent)
    {
        var player = LeaderBoardItem.AddTo(parent, "Place");
        var row = player.Row;
        row.Score.Place(Anchor.Right, -42, 26, 250, 60);
        var prize = row.Node.Row("Prize", 8, Anchor.Right).Place(Anchor.Right, -42, -34, 250, 44).Node;
        return row.Node.Add(new VenueLBItem
        {
            player = player,
            star = prize.Icon("Star", "star", 34),
            rewardObtained = prize.Text("Stars", "", TextStyle.Number.Sized(34)),
        });
    }

    public void AssignData(PlayerLeaderboardData place)
    {
        player.AssignData(place);
        // Stays after player.AssignData, so that the dash is what remains in the score.
        if (place.points < 1) player.Row.Score.Text = "-";
        // Ranks 3, 1 and 7 read "3 · 1 · 7"; a missing or empty list gives a dash.
        player.Row.Detail.Show("ID_VENUE_SONGPLACES", place.allRanks is { Count: > 0 } ranks ? string.Join(" · ", ranks) : "-");
        star.Node.Active = place.stars > 0;
        rewardObtained.Text = place.stars > 0 ? $"{place.stars}" : "";
        // Copies the score's colour once the row has been filled, so that the prize matches it.
        rewardObtained.Color = star.Color = player.Row.Score.Color;
    }
}
