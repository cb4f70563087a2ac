namespace Quillon;

/// <summary>The arithmetic of one run's score.</summary>
public interface IScoreSystem
{
    float GetScore();

    /// <summary>The bounded counter from which the multiplier follows: a level for every hundred.</summary>
    int GetPoints();

    /// <summary>The hits so far, for each class but misses.</summary>
    int[] GetTimingCounterArray();

    /// <summary>How full the present level is.</summary>
    float GetPointsPercentage();

    /// <summary>The present level, from 1; 0 before the first hit.</summary>
    int GetMultiplier();

    /// <summary>Reads the song's scoring set-up; the cost scales every increment.</summary>
    void Initialize(float perTileCost);

    /// <summary>Applies one hit.</summary>
    void Update(int stage, float length, TimingType timing);

    /// <summary>The factor that the present level puts on every increment.</summary>
    int GetCurrentMultiplier();

    void ApplyShield();

    void ApplyBooster();

    int GetMaxMultiplier();

    void InitializeShieldConfigData(ShieldConfig table);

    void InitializeBoosterConfigData(BoosterConfig tables);

    void UpdatescoreMultiplierList(List<int> list);

    bool IsShiledEnabled();

    float GetShieldFillValue();

    string GetCurrentBoosterName();

    string GetCurrentShieldName();

    List<int> GetMultiplierList();

    /// <summary>A booster that never runs out.</summary>
    void ApplyFakeBooster(int value);

    int GetCurrentBoosterValue();

    /// <summary>Uses one charge of the shield.</summary>
    void UpdateIgnoreTiles();

    /// <summary>The share of the booster's time that is left; 0 without one.</summary>
    float GetBoosterFillValue();

    /// <summary>Lets the booster's time run, which stands still whenever the track does.</summary>
    void RunBooster(float seconds);
}
