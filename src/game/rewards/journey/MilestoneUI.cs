namespace Quillon;

/// <summary>A level on the path: its number on a disc, which is gold once the level is reached.</summary>
public sealed class MilestoneUI : Component
{
    public const float Size = 157;

    public JourneyDetails MileStoneDetails = null!;

    /// <summary>The line that leads up to it.</summary>
    public JourneyProgress journeyProgress = null!;

    /// <summary>The card that tells of the level, while it is near enough to be read.</summary>
    public MileStoneChild? childUI;

    ButtonBody disc = null!;

    /// <summary>The height of its middle on the path.</summary>
    public float Place { get; private set; }

    public static MilestoneUI AddTo(Node path, JourneyDetails level, float height)
    {
        var node = path.AddChild($"MileStone{level.venueId}").Place(Anchor.Bottom, 0, height - Size / 2, Size, Size);
        ProgressUI.Upright(node);
        var disc = node.Medallion("Disc", "star", Candy.Violet, Size).Place(Anchor.Centre);
        disc.Icon!.Node.Active = false;
        disc.Caption = disc.Rim.Node.Text("Number", $"{level.venueId}", TextStyle.Title.Sized(72));
        return node.Add(new MilestoneUI { MileStoneDetails = level, disc = disc, Place = height });
    }

    public void UpdateProgressBar(float progress)
    {
        journeyProgress.UpdateFillValue(progress);
        bool isReached = progress >= MileStoneDetails.countForLevelUp;
        var candy = isReached ? Candy.Gold : Candy.Violet;
        if (disc.Candy != candy) disc.Candy = candy;
        childUI?.UpdateProgressBar(isReached);
    }

    public void SetChildMileStone(MileStoneChild? card)
    {
        childUI = card;
        card?.SetData(this);
    }
}
