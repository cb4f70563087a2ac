using ProductReward;

namespace Quillon;

public sealed partial class JourneyReward
{
    /// <summary>From the line to a box beside it.</summary>
    static float Reach => Page.IsWide ? 202 : 247;

    JourneyPerk perk = null!;
    Button claimRewardBtn = null!;
    Shape arm = null!;

    /// <summary>−1 for left of the line, 1 for right.</summary>
    int side;

    /// <summary>All hang below a path that lies on its side, since the levels' cards stand above it.</summary>
    int Side => Page.IsWide ? 1 : side;

    /// <summary>Where the box is until it is reached, and once it is collected.</summary>
    Vector2 Aside => new(Side * Reach, 0);

    /// <summary>The height of its middle on the path.</summary>
    public float Place { get; private set; }

    public static JourneyReward AddTo(Node path, List<BoxRewardDetails> boxes, float height, int side)
    {
        var box = boxes[0];
        var node = path.AddChild($"Box{box.journeyId}").Place(Anchor.Bottom, 0, height, 0, 0);
        var arm = node.Box("Arm", Color.Hex(0x4A2F86), Picture.Round);
        var inside = boxes is [{ rewardDataList: [{ rewardProductInfo: { } only }] }] && !only.IsPackage() ? only.Item() : null;
        var perk = JourneyPerk.AddTo(node, box.countForLevelUp, inside);
        ProgressUI.Upright(perk.Node);
        var reward = node.Add(new JourneyReward
        {
            boxes = boxes,
            side = side,
            Place = height,
            arm = arm,
            perk = perk,
            claimRewardBtn = perk.Node.PrimaryButton("Collect", "ID_DAILYREWARD_COLLECT", textSize: 52),
        });
        perk.Node.Arranged(reward.PlaceParts);
        perk.Chest.Reacts(0, reward.Onclickmethod);
        reward.claimRewardBtn.Reacts(0, reward.Onclickmethod);
        return reward;
    }

    void PlaceParts()
    {
        float start = Page.IsWide ? JourneyProgress.Width * ProgressUI.RoadWidth / 2 : 0, end = Reach - JourneyPerk.Size / 2;
        arm.Place(Anchor.Centre, Side * (start + end) / 2, 0, end - start, 18);
        arm.Radius = Page.IsWide ? 0 : Picture.Round;
        if (Page.IsWide) claimRewardBtn.Place(Anchor.Centre, 0, -170, 226, 108);
        else claimRewardBtn.Place(Anchor.Centre, 284, -4, 308, 136);
        if (!IsReady) perk.Node.Rect.AnchoredPosition = Aside;
    }
}
