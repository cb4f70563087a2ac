using Lyr.LiveEvents;
using Quillon;

/// <summary>
/// What a race gives for some of its places, and the player whom one has to beat for it. In a landscape window it has the metal of
/// the place.
/// </summary>
public sealed class EventPrize : Component
{
    static readonly Color Navy = Color.Hex(0x1D3A66, 0.6f);

    LeaderBoardReward band = null!;
    ContestantDetail last = null!;

    /// <param name="row">Shares itself among the prizes.</param>
    /// <param name="band">The places.</param>
    /// <param name="number">1 for the best ones.</param>
    public static EventPrize AddTo(Node row, LeaderBoardReward band, int number)
    {
        const float Larger = 1.5f;
        var ground = row.Box("Prize", Navy, 44).Flex();
        var words = ground.Node.Column("Words", 0, Anchor.Centre).Node;
        words.Words("Places", "ID_EVENTSHELP_REAWARDTXT1", TextStyle.Small.Sized(28), band.PlacesText()).Sized(-1, 36);
        words.ShowReward(band.rewardData, 52).Sized(-1, 62).Node.Find("Icon")!.Raise();
        var last = ContestantDetail.AddTo(words).Sized(-1, 48);
        ground.Node.Arranged(() =>
        {
            (ground.Fill, ground.Color) = Page.IsWide ? (RankRow.MetalOf(number), Color.White) : (null, Navy);
            ground.Edged(Page.IsWide ? 3 : 0, Color.White.WithAlpha(0.4f));
            words.Magnified(Page.IsWide ? Larger : 1);
        });
        foreach (var text in words.AllInChildren<Label>())
        {
            var ink = text.Color;
            text.Node.Arranged(() => text.Color = Page.IsWide ? Palette.DarkText : ink);
        }
        return ground.Node.Add(new EventPrize { band = band, last = last });
    }

    /// <summary>Shows who holds the last of the places, unless anybody can still come to one.</summary>
    public void ShowLast(EventLeaderBoardServerData? board) => last.SetData(
        band.IsOpen() ? null : board?.GetEventLeaderboardDataOfRank(band.minPosition, band.maxPosition));
}
