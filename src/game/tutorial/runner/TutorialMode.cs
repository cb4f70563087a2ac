namespace Quillon;

/// <summary>
/// The tips, in the order in which they come. The preference named like a tip is 1 while it waits and 2 when it was shown.
/// </summary>
public enum TutorialMode
{
    HighlightPlay = 0,
    ToolTip = 1,
    ClaimReward = 2,
    RewardSongs = 4,
    JourneyRewards = 5,
    FirstSongs = 6,
    SecondSongs = 7,
    ThirdSongs = 8,
    Last = 9,
}
