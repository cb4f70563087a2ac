namespace Quillon;

public sealed partial class JourneyReward
{
    const float Size = 146, RingSize = 206, GlowAlpha = 0.34f;

    /// <summary>From the line to a box beside it.</summary>
    const float Reach = 247;

    static readonly Color Locked = Color.Hex(0x8B6CDB);

    Button claimRewardBtn = null!;
    Node holder = null!, collectedState = null!;
    RawImage glow = null!;
    Shape ring = null!, arm = null!;
    Image chest = null!;
    Pill starPerk = null!;
    Count rewardCountTXT = null!;

    /// <summary>−1 for left of the line, 1 for right.</summary>
    int side;

    /// <summary>The height of its middle on the path.</summary>
    public float Place { get; private set; }

    public static JourneyReward AddTo(Node path, List<BoxRewardDetails> boxes, float height, int side)
    {
        var box = boxes[0];
        var node = path.AddChild($"Box{box.journeyId}").Place(Anchor.Bottom, 0, height, 0, 0);
        float reach = Reach - Size / 2;
        var arm = node.Box("Arm", Color.Hex(0x4A2F86), Picture.Round).Place(Anchor.Centre, side * reach / 2, 0, reach, 18);
        var holder = node.AddChild("Holder").Place(Anchor.Centre, 0, 0, Size, Size);
        var glow = holder.AddChild("Glow").Place(Anchor.Centre, 0, 0, 560, 560)
            .Add(new RawImage { Texture = Texture.Glow, Color = Palette.Gold.WithAlpha(GlowAlpha) });
        var ring = holder.Box("Ring", Palette.Dusk, Picture.Round).Edged(8, Palette.Gold)
            .Place(Anchor.Centre, 0, 0, RingSize, RingSize);
        var stars = holder.Pill("Stars", "star", Palette.FaintText, "", 60).Place(Anchor.Centre, 0, -108);
        stars.Label.SetNumber(box.countForLevelUp);
        var chest = holder.Icon("Chest", "treasure-chest", Size);
        chest.CatchesPointer = true;
        var reward = node.Add(new JourneyReward
        {
            boxes = boxes,
            rewardCountTXT = holder.Count("Number", 64).Place(Anchor.TopRight, 14, 14),
            side = side,
            Place = height,
            arm = arm,
            holder = holder,
            glow = glow,
            ring = ring,
            starPerk = stars,
            chest = chest,
            collectedState = holder.Mark("Collected", "check", Palette.Night, Palette.Mint).Place(Anchor.TopRight, 8, -6, 56, 56),
            claimRewardBtn = holder.PrimaryButton("Collect", "ID_DAILYREWARD_COLLECT", textSize: 52)
                .Place(Anchor.Centre, 284, -4, 308, 136),
        });
        chest.Node.PivotAt(Anchor.Centre).Add<Button>().Reacts(0, reward.Onclickmethod);
        reward.claimRewardBtn.Reacts(0, reward.Onclickmethod);
        return reward;
    }
}
