using Quillon;

/// <summary>
/// Counts purchases for older versions of the game. What the player has achieved is told by the event "achievements".
/// </summary>
public sealed class AchievementsUserState : UserBaseState
{
    public Dictionary<string, int>? achievementsProgress = [];

    public void Count(string achievement)
    {
        achievementsProgress ??= [];
        achievementsProgress[achievement] = achievementsProgress.GetValueOrDefault(achievement) + 1;
    }
}

[KnownOnlyHere]
public sealed class AchievementsUserStateHandler : BaseStateHandler<AchievementsUserState>;
