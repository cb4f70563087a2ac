namespace Quillon;

/// <summary>For each shield, by name, the misses that it forgives.</summary>
public sealed class ShieldConfig
{
    public Dictionary<string, int> shielfConfig = [];
}

/// <summary>For each booster, by name, its multiplier and its seconds.</summary>
public sealed class BoosterConfig
{
    public Dictionary<string, int> scoreMultiplierconfig = [];
    public Dictionary<string, int> boosterDurationConfig = [];
}

/// <summary>Looks up what the chosen shield and booster do in a run. An unknown one does nothing.</summary>
public sealed class PowerUpsHandler
{
    static readonly string[] Tiers = ["bronze", "silver", "gold", "platinum"];

    static readonly Color[] TierColors = [Color.Hex(0xE0A070), Color.Hex(0xDDE3F4), Palette.Gold, Color.Hex(0x8FE9FF)];

    public string CurrentShieldType = "";
    public string currentBooster = "";

    ShieldConfig config = new();
    BoosterConfig boosterConfig = new();

    /// <summary>The tier that a power-up's name tells, from 0 for bronze to 3 for platinum; −1 if it tells none.</summary>
    public static int TierOf(string name) => Array.FindIndex(Tiers, name.ToLowerInvariant().Contains);

    /// <summary>The colour of a power-up's highest tier; one without a tier looks like bronze.</summary>
    public static Color ColorOf(string name) => TierColors[Math.Max(0, Array.FindLastIndex(Tiers, name.ToLowerInvariant().Contains))];

    public void InitializeShieldData(ShieldConfig table) => config = table;

    public void InitializeBoosterConfigData(BoosterConfig tables) => boosterConfig = tables;

    public void InitializeShield() => CurrentShieldType = Constants.SelectedShield;

    public void InitializeBooster() => currentBooster = Constants.SelectedBooster;

    public int GetIgnoreTilesCount() => config.shielfConfig.GetValueOrDefault(CurrentShieldType);

    public int GetMultiplierDuration() => boosterConfig.boosterDurationConfig.GetValueOrDefault(currentBooster);

    public int GetScoreMultiplier() => boosterConfig.scoreMultiplierconfig.GetValueOrDefault(currentBooster, 1);
}
