using Lyr.LiveEvents;
using Quillon;

/// <summary>
/// A tier of a season: its number on the bar down the middle, the free reward at the left, that of the pass at the right.
/// </summary>
public sealed class SeasonalEventProgressBar : EventProgressBar
{
    public const float Height = 321, Side = 32;

    const float Middle = 110, Disc = 96;

    static readonly Color Ahead = Color.Hex(0x2B1A5E);

    Shape disc = null!;
    Label number = null!;
    RewardTile freeReward = null!, vipReward = null!;

    /// <summary>The share of the tier that is done.</summary>
    public float Reached => Share;

    /// <param name="list">The column that takes the tier.</param>
    /// <param name="track">Takes the tier's piece of the bar.</param>
    /// <param name="place">Where it stands, from 0.</param>
    /// <param name="barColor">The colour of what is done.</param>
    /// <param name="widget">The event's colours.</param>
    public static SeasonalEventProgressBar AddTo(Node list, Node track, int place, Color barColor, EventWidget widget)
    {
        var node = list.AddChild($"Tier{place + 1}").Prefer(height: Height);
        float top = place == 0 ? 0 : (place - 1) * Height + Middle;
        var bar = track.Bar($"Bar{place + 1}").Place(Anchor.Top, 0, -top, 22, place * Height + Middle - top);
        (bar.Fill.Fill, bar.Fill.Color, bar.Fill.FillFrom) = (null, barColor, FillFrom.Top);
        bar.Fill.Radius = bar.Node.Get<Shape>()!.Radius = 0;

        var disc = node.Box("Number", Ahead, Picture.Round).Place(Anchor.Top, 0, Disc / 2 - Middle, Disc, Disc);
        var count = node.Badge("Count", "", Palette.SoftText, Palette.Night.WithAlpha(0.85f), 48)
            .Place(Anchor.Top, 0, -Middle - Disc / 2 - 14);
        var passFill = ShapeFill.Vertical(
            Color.Lerp(widget.ColorAt(0), Palette.Plum, 0.5f), Color.Lerp(widget.ColorAt(2), Palette.Dusk, 0.6f));
        return node.Add(new SeasonalEventProgressBar
        {
            progressBar = bar,
            taskProgress = count.Label,
            disc = disc,
            number = disc.Node.Text("Text", $"{place + 1}", TextStyle.Number.Sized(48)),
            freeReward = node.RewardTile("Free", "gift", "", Tiles.Teal).Place(Anchor.TopLeft, Side, 0),
            vipReward = node.RewardTile("Pass", "gift", "", passFill).Place(Anchor.TopRight, -Side, 0),
        });
    }

    public override void Initialize(BaseTask baseTask, Dictionary<string, List<EventRewardsPojo>> rewards, PassData? passData)
    {
        base.Initialize(baseTask, rewards, passData);
        progressBar.Value = 0;
        bool isDone = Share >= 1, isNow = Share is > 0 and < 1;
        disc.Color = isDone ? Palette.Gold : Ahead;
        disc.Edged(6, isDone ? Palette.Night : isNow ? Palette.Gold : Color.Hex(0x4A3585));
        number.Color = isDone ? Palette.DarkText : isNow ? Palette.Text : Palette.FaintText;
        taskProgress.Color = isNow ? Palette.Gold : Palette.FaintText;
        Show(rewards);
    }

    /// <summary>Shows the rewards of the tier as the server last told of them.</summary>
    public void Show(Dictionary<string, List<EventRewardsPojo>> rewards)
    {
        Offer(freeReward, isFree: true);
        Offer(vipReward, isFree: false);

        void Offer(RewardTile tile, bool isFree)
        {
            List<EventRewardsPojo> own = [.. rewards.OnTrack(isFree).Where(reward => reward.taskId == Task.taskData.taskId)];
            tile.Node.Active = own.Count > 0;
            if (own.Count > 0) tile.Offer(own);
        }
    }

    /// <summary>Fills the bar as far as the tier is done, and no further than so many tiers.</summary>
    public void Fill(float tiers) => progressBar.Value = Math.Clamp(tiers, 0, Share);
}
