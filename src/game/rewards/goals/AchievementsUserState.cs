using Quillon;

/// <summary>Counters of what the player has done, by achievement.</summary>
public sealed class AchievementsUserState : UserBaseState
{
    public Dictionary<string, int>? achievementsProgress = [];

    public void Count(string achievement)
    {
        achievementsProgress ??= [];
        achievementsProgress[achievement] = achievementsProgress.GetValueOrDefault(achievement) + 1;
    }
}

public sealed class AchievementsUserStateHandler : BaseStateHandler<AchievementsUserState>;
