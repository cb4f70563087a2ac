using ProductReward;

namespace Quillon;

public sealed partial class JourneyReward
{
    /// <summary>From the line to a box beside it.</summary>
    const float Reach = 247;

    JourneyPerk perk = null!;
    Button claimRewardBtn = null!;
    Shape arm = null!;

    /// <summary>−1 for left of the line, 1 for right.</summary>
    int side;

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
        // On a path that lies on its side, the stars of a box above it stand between the two.
        float reach = Reach - (Page.IsWide && side < 0 ? JourneyPerk.Foot + 8 : JourneyPerk.Size / 2);
        arm.Place(Anchor.Centre, side * reach / 2, 0, reach, 18);
        if (Page.IsWide) claimRewardBtn.Place(Anchor.Centre, 0, -182, 246, 112);
        else claimRewardBtn.Place(Anchor.Centre, 284, -4, 308, 136);
    }
}
