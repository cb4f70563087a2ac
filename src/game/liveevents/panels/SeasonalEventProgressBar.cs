using Lyr.LiveEvents;
using Quillon;

/// <summary>
/// A tier of a season: its number on the bar, the free reward on one side of it, that of the pass on the other. The bar runs down
/// the page, or across a landscape one.
/// </summary>
public sealed class SeasonalEventProgressBar : EventProgressBar
{
    /// <summary>From one tier to the next down the page, and at least across it.</summary>
    public const float Height = 321, LeastWidth = 330;

    /// <summary>What the tiers take of the page's height where the bar runs across, and where it runs.</summary>
    public const float SidewaysHeight = 740, SidewaysMiddle = 348;

    public const float Side = 32;

    const float Middle = 110, Disc = 96, Thickness = 22, TileWidth = 320, TileHeight = 256, Gap = 30;

    static readonly Color Ahead = Color.Hex(0x2B1A5E);

    /// <summary>Of the rewards for all. Side by side they are large, and would make the page dull.</summary>
    static readonly ShapeFill Bright = ShapeFill.Vertical(Color.Hex(0x45AEE8), Color.Hex(0x2358B8));

    int place;
    Shape disc = null!;
    Pill count = null!;
    Label number = null!;
    RewardTile freeReward = null!, vipReward = null!;

    /// <summary>The share of the tier that is done.</summary>
    public float Reached => Share;

    /// <param name="list">Takes the tier.</param>
    /// <param name="track">
    /// Takes the tier's piece of the bar. It lies behind all tiers, or each would cover the count of the one before.
    /// </param>
    /// <param name="place">Where it stands, from 0.</param>
    /// <param name="barColor">The colour of what is done.</param>
    /// <param name="widget">The event's colours.</param>
    public static SeasonalEventProgressBar AddTo(Node list, Node track, int place, Color barColor, EventWidget widget)
    {
        var node = list.AddChild($"Tier{place + 1}");
        var bar = track.Bar($"Bar{place + 1}");
        (bar.Fill.Fill, bar.Fill.Color) = (null, barColor);

        var disc = node.Box("Number", Ahead, Picture.Round);
        var count = node.Badge("Count", "", Palette.SoftText, Palette.Night.WithAlpha(0.85f), 48);
        var passFill = ShapeFill.Vertical(
            Color.Lerp(widget.ColorAt(0), Palette.Plum, 0.5f), Color.Lerp(widget.ColorAt(2), Palette.Dusk, 0.6f));
        return node.Add(new SeasonalEventProgressBar
        {
            place = place,
            progressBar = bar,
            taskProgress = count.Label,
            count = count,
            disc = disc,
            number = disc.Node.Text("Text", $"{place + 1}", TextStyle.Number.Sized(48)),
            freeReward = node.RewardTile("Free", "gift", "", Tiles.Teal),
            vipReward = node.RewardTile("Pass", "gift", "", passFill),
        });
    }

    /// <summary>Puts the tier where it stands in a ladder that goes down, or to the right.</summary>
    /// <param name="width">From one tier to the next in a ladder that goes to the right.</param>
    public void Arrange(bool isSideways, float width)
    {
        if (isSideways)
        {
            float left = place == 0 ? 0 : (place - 0.5f) * width;
            Node.Place(Anchor.TopLeft, place * width, 0, width, SidewaysHeight);
            progressBar.Place(Anchor.TopLeft, left, Thickness / 2 - SidewaysMiddle, (place + 0.5f) * width - left, Thickness);
            ShowTrack(Color.Hex(0x2A1C55), edge: 0, place == 0 ? Picture.Round : 0);
            disc.Place(Anchor.Top, 0, Disc / 2 - SidewaysMiddle, Disc, Disc);
            count.Place(Anchor.Top, 0, -SidewaysMiddle - Disc / 2 - 14);
            freeReward.Place(Anchor.Top, 0, 0, width - Gap, TileHeight);
            vipReward.Place(Anchor.Bottom, 0, 0, width - Gap, TileHeight);
        }
        else
        {
            float top = place == 0 ? 0 : (place - 1) * Height + Middle;
            Node.Band(Anchor.Top, -place * Height, Height);
            progressBar.Place(Anchor.Top, 0, -top, Thickness, place * Height + Middle - top);
            ShowTrack(Palette.DarkGlass, edge: 2, radius: 0);
            disc.Place(Anchor.Top, 0, Disc / 2 - Middle, Disc, Disc);
            count.Place(Anchor.Top, 0, -Middle - Disc / 2 - 14);
            freeReward.Place(Anchor.TopLeft, Side, 0, TileWidth, TileHeight);
            vipReward.Place(Anchor.TopRight, -Side, 0, TileWidth, TileHeight);
        }
        freeReward.Ground.Fill = isSideways ? Bright : Tiles.Teal;
        freeReward.IsLarge = vipReward.IsLarge = isSideways;
        progressBar.Fill.FillFrom = isSideways ? FillFrom.Left : FillFrom.Top;
        ShowState(isNext: isSideways && Task == Task.taskGroup.taskGroupSubTasks.Find(task => !task.IsTaskCompleted()));

        void ShowTrack(Color color, float edge, float radius)
        {
            var track = progressBar.Node.Get<Shape>()!.Edged(edge);
            (track.Color, track.Radius, progressBar.Fill.Radius) = (color, radius, radius);
        }
    }

    public override void Initialize(BaseTask baseTask, Dictionary<string, List<EventRewardsPojo>> rewards, PassData? passData)
    {
        base.Initialize(baseTask, rewards, passData);
        progressBar.Value = 0;
        Show(rewards);
    }

    /// <param name="isNext">Of many tiers side by side it stands out as the player's next goal.</param>
    void ShowState(bool isNext)
    {
        bool isDone = Share >= 1, isNow = Share is > 0 and < 1;
        disc.Color = isDone || isNext ? Palette.Gold : Ahead;
        disc.Edged(6, isDone ? Palette.Night : isNow || isNext ? Palette.Gold : Color.Hex(0x4A3585));
        number.Color = isDone || isNext ? Palette.DarkText : isNow ? Palette.Text : Palette.FaintText;
        taskProgress.Color = isNext ? Palette.Text : isNow ? Palette.Gold : Palette.FaintText;
        freeReward.Ground.EdgeColor = isNext ? Palette.Gold : Color.White.WithAlpha(0.25f);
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
