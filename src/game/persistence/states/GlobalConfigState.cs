using Quillon;

/// <summary>The game's rules as the server last gave them: what a continue costs, what a landing scores.</summary>
public sealed class GlobalConfigState : UserBaseState
{
    /// <summary>Gems for going on after the first miss, the second, and every later one.</summary>
    public int[] diamondsCostPerTurn = [];

    public int pointsPerPerfect, pointsPerGreat, pointsPerGood, pointsPerFar, pointsForMiss;
    public int forgiveModeMaxCount;
    public int minCoinsToPurchaseSong;
    public int pointsForMissforShield, pointsPerGreatforShield, pointsPerGoodforShield, pointsPerFarforShield;
    public int pointsPerPerfectforShield;
    public string albumCoverRootURL = "";
    public List<string> lobbyCategoryLangugeList = [];

    /// <summary>Each track theme's share, in per cent.</summary>
    public Dictionary<string, int>? themePercentageKeyPair;

    public void FetchGlobalConfig(GlobalConfigResponse answer)
    {
        var (first, second, later) = answer.ContinuePrices();
        diamondsCostPerTurn = [first, second, later];

        pointsPerPerfect = answer.GetInteger(GlobalKeys.PerfectPoints, 9);
        pointsPerGreat = answer.GetInteger(GlobalKeys.GreatPoints, 4);
        pointsPerGood = answer.GetInteger(GlobalKeys.GoodPoints, 2);
        pointsPerFar = answer.GetInteger(GlobalKeys.FarPoints, -24);
        pointsForMiss = answer.GetInteger(GlobalKeys.MissPoints, -99);
        forgiveModeMaxCount = answer.GetInteger("MAX_TILES_SKIP_IN_FORGIVE", 9);
        minCoinsToPurchaseSong = answer.GetInteger("MIN_COINS_TO_PURCHASE", 1000);
        albumCoverRootURL = answer.GetValue(GlobalKeys.CoverAddress, "");
        lobbyCategoryLangugeList = [.. answer.GetValue(GlobalKeys.LobbyCategories, "").Split(',')];
        ReadThemes(answer.GetValue("THEME_CONFIG", "").Split(','));
    }

    // Each piece is "name: share"; one that is not is skipped.
    void ReadThemes(string[] pieces)
    {
        if (pieces[0] == "") return;
        themePercentageKeyPair = [];
        foreach (string piece in pieces)
            if (piece.Split(':', 2) is [var name, var text] && int.TryParse(text, out int share))
                themePercentageKeyPair.TryAdd(name.Trim(), share);
    }
}

[SameForAllPlayers]
public sealed class GlobalConfigStateHandler : BaseStateHandler<GlobalConfigState>;
