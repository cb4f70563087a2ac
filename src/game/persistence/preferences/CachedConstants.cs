namespace Quillon;

/// <summary>The last known level and balances, and which rewards were taken, as preferences.</summary>
public static class CachedConstants
{
    const string LevelKey = "LevelKey", CoinsKey = "CoinsKey", RewardKey = "RewardKey";

    // The blank belongs to the key.
    const string DiamondsKey = "DiamondsKey ";

    /// <summary>Never goes down.</summary>
    public static int AvailableLevel
    {
        get => Prefs.GetInt(LevelKey, 0);
        set => Prefs.SetInt(LevelKey, Math.Max(value, AvailableLevel));
    }

    public static int AvailableDiamonds { get => Prefs.GetInt(DiamondsKey, 0); set => Prefs.SetInt(DiamondsKey, value); }

    public static int AvailableCoins { get => Prefs.GetInt(CoinsKey, 0); set => Prefs.SetInt(CoinsKey, value); }

    public static bool GetRewardStatus(int rewardId) => Prefs.GetInt(RewardKey + rewardId, 0) == 1;

    public static void SetRewardStatus(int rewardId, int status) => Prefs.SetInt(RewardKey + rewardId, status);
}
