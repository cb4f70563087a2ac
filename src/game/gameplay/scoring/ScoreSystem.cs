/*
 * Keeps the score, the level and the power-ups of one run. Initialize comes first, since it fills
 * the tables of points, factors and multipliers that Update reads. Update then turns each hit into
 * points, derives the level from them and only after that adds to the score, so a hit already
 * profits from the level it reaches. Shield charges decide which points a hit gives and are spent
 * by misses, while a booster multiplies the score until RunBooster has used up its seconds.
 */
using Quillon.AppEvents;

namespace Quillon;

/// <inheritdoc/>
public sealed class ScoreSystem : IScoreSystem
{
    const int PointsPerLevel = 100;

    /// <summary>Raised after every miss with how full the shield still is, and whether it was on.</summary>
    public static Action<float, bool>? OnTileMissed;

    readonly PowerUpsHandler powerUpsHandler = new();
    /// <summary>
    /// Indexed by the value of TimingType, with no slot for a miss, which Update leaves out.
    /// </summary>
    readonly int[] timingCounter = new int[4];

    /// <summary>The points of each class: plain, and while the shield is on.</summary>
    (int Plain, int Shielded)[] pointsPer = new (int, int)[5];

    List<float> scoreFactor = [], stageMultipliers = [];
    List<int> scoreMultiplierList = [];
    float perTileCost, score, multiplier;
    int points, maxMultiplier;
    /// <summary>
    /// The charges left and those given by the last ApplyShield; their quotient is the shield's
    /// fill value.
    /// </summary>
    int ignoreTileCount, maxIgnoreTileCount;
    int currentMultiplierBooster = 1;
    float boosterSecondsLeft;
    bool isShiledEnabled;

    /// <summary>
    /// With 4 multipliers this is 4 * 100 + 100 - 1 = 499.
    /// </summary>
    int maxPoints => maxMultiplier * PointsPerLevel + PointsPerLevel - 1;

    /// <summary>
    /// The answer is read right after the event, so it counts only if the callback has run by then.
    /// Without one the lists stay empty, and the points come from what the config already holds.
    /// </summary>
    public void Initialize(float perTileCost)
    {
        UpdateScoreResponse? answer = null;
        Utils.EventAsync(new GetUpdateScoreEvent(last => answer = last));
        this.perTileCost = perTileCost;
        scoreMultiplierList = NumberList.Parse<int>(answer?.streakMultiplier);
        maxMultiplier = scoreMultiplierList.Count;
        scoreFactor = NumberList.Parse<float>(answer?.scoreFactor);
        stageMultipliers = NumberList.Parse<float>(answer?.stageMultipliers);

        List<int> sent = NumberList.Parse<int>(answer?.points), withShield = NumberList.Parse<int>(answer?.pointsShield);
        // A list with fewer than five numbers matches neither pattern and leaves its half of the
        // config as it was. Saving is asked for only if the server sent numbers.
        Utils.EventAsync(new AccessUserStateHandle<GlobalConfigState>((ref config) =>
        {
            if (sent is [var perfect, var great, var good, var far, var miss, ..])
            {
                (config.pointsPerPerfect, config.pointsPerGreat, config.pointsPerGood) = (perfect, great, good);
                (config.pointsPerFar, config.pointsForMiss) = (far, miss);
            }
            if (withShield is [var perfectShielded, var greatShielded, var goodShielded, var farShielded, var missShielded, ..])
            {
                (config.pointsPerPerfectforShield, config.pointsPerGreatforShield) = (perfectShielded, greatShielded);
                (config.pointsPerGoodforShield, config.pointsPerFarforShield) = (goodShielded, farShielded);
                config.pointsForMissforShield = missShielded;
            }
            // Built from the config and not from the lists, so that values kept there fill in for
            // a missing list. The order must follow the values of TimingType, because Update uses
            // them as the index.
            pointsPer =
            [
                (config.pointsPerPerfect, config.pointsPerPerfectforShield),
                (config.pointsPerGreat, config.pointsPerGreatforShield),
                (config.pointsPerGood, config.pointsPerGoodforShield),
                (config.pointsPerFar, config.pointsPerFarforShield),
                (config.pointsForMiss, config.pointsForMissforShield),
            ];
        }, canSave: sent.Count + withShield.Count > 0));
    }

    public void Update(int stage, float length, TimingType timing)
    {
        int kind = (int)timing;
        // Read before a miss spends its charge, so the miss that takes the last charge still gets
        // the shielded points.
        isShiledEnabled = ignoreTileCount > 0;
        points = Math.Clamp(points + (isShiledEnabled ? pointsPer[kind].Shielded : pointsPer[kind].Plain), 0, maxPoints);
        // The whole part is the level and the rest the way to the next: 250 points give 3.5, which
        // is level 3, if the list has that many.
        multiplier = Math.Min((float)points / PointsPerLevel + 1, maxMultiplier);
        if (timing == TimingType.Miss) UpdateIgnoreTiles();
        else timingCounter[kind]++;

        float ofStage = stage < stageMultipliers.Count ? stageMultipliers[stage] : 1;
        // A class without a factor of its own counts fully, except a miss, which then adds
        // nothing.
        float ofClass = kind < scoreFactor.Count ? scoreFactor[kind] : timing == TimingType.Miss ? 0 : 1;
        // With a cost of 2, a stage factor of 1.5, a class factor of 1, a length of 1, a level
        // factor of 2 and a booster of 2, the hit adds 12.
        score += perTileCost * (ofStage * (ofClass * length * GetCurrentMultiplier()) * currentMultiplierBooster);
    }

    /// <summary>
    /// The shield goes off only when no charge is found, so the miss that spends the last one
    /// reports a fill of 0 with the shield still on.
    /// </summary>
    public void UpdateIgnoreTiles()
    {
        if (ignoreTileCount > 0) ignoreTileCount--;
        else isShiledEnabled = false;
        OnTileMissed?.Invoke(GetShieldFillValue(), isShiledEnabled);
    }

    /// <summary>
    /// Sets the charges back to the full count instead of adding to those left.
    /// </summary>
    public void ApplyShield()
    {
        powerUpsHandler.InitializeShield();
        ignoreTileCount = maxIgnoreTileCount = powerUpsHandler.GetIgnoreTilesCount();
        isShiledEnabled = ignoreTileCount > 0;
    }

    public void ApplyBooster()
    {
        powerUpsHandler.InitializeBooster();
        boosterSecondsLeft = powerUpsHandler.GetMultiplierDuration();
        currentMultiplierBooster = boosterSecondsLeft > 0 ? powerUpsHandler.GetScoreMultiplier() : 1;
    }

    /// <summary>
    /// At 0 seconds it returns early, which is why a factor set by ApplyFakeBooster alone is not
    /// taken back here.
    /// </summary>
    public void RunBooster(float seconds)
    {
        if (boosterSecondsLeft <= 0) return;
        boosterSecondsLeft -= seconds;
        if (boosterSecondsLeft <= 0) currentMultiplierBooster = 1;
    }

    public float GetBoosterFillValue() =>
        boosterSecondsLeft > 0 ? boosterSecondsLeft / powerUpsHandler.GetMultiplierDuration() : 0;

    public void ApplyFakeBooster(int value) => currentMultiplierBooster = value;

    public void InitializeShieldConfigData(ShieldConfig table) => powerUpsHandler.InitializeShieldData(table);

    public void InitializeBoosterConfigData(BoosterConfig tables) => powerUpsHandler.InitializeBoosterConfigData(tables);

    /// <summary>
    /// Replaces the factors but not maxMultiplier; the clamp in GetCurrentMultiplier keeps a
    /// shorter list from being overrun.
    /// </summary>
    public void UpdatescoreMultiplierList(List<int> list) => scoreMultiplierList = list;

    public float GetScore() => score;

    public int GetPoints() => points;

    public int[] GetTimingCounterArray() => timingCounter;

    public int GetMultiplier() => (int)multiplier;

    public int GetMaxMultiplier() => maxMultiplier;

    public List<int> GetMultiplierList() => scoreMultiplierList;

    /// <summary>
    /// Takes off the points of the levels already passed: 250 points at level 3 give (250 - 200) /
    /// 100 = 0.5. The Max covers level 0, before the first hit.
    /// </summary>
    public float GetPointsPercentage() =>
        points < maxPoints ? (float)(points - Math.Max(0, GetMultiplier() - 1) * PointsPerLevel) / PointsPerLevel : 1;

    /// <summary>
    /// Level 1 is entry 0 of the list. The clamp lets level 0 use that entry too, and an empty list
    /// gives 1.
    /// </summary>
    public int GetCurrentMultiplier() =>
        scoreMultiplierList.Count > 0 ? scoreMultiplierList[Math.Clamp(GetMultiplier(), 1, scoreMultiplierList.Count) - 1] : 1;

    public bool IsShiledEnabled() => isShiledEnabled;

    public float GetShieldFillValue() => maxIgnoreTileCount > 0 ? (float)ignoreTileCount / maxIgnoreTileCount : 0;

    public string GetCurrentShieldName() => isShiledEnabled ? powerUpsHandler.CurrentShieldType : "";

    public string GetCurrentBoosterName() => currentMultiplierBooster > 1 ? powerUpsHandler.currentBooster : "";

    public int GetCurrentBoosterValue() => currentMultiplierBooster;
}
