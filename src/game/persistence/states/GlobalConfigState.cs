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
        diamondsCostPerTurn =
        [
            answer.GetInteger("FIRST_MISS_DIAMONDS", 1),
            answer.GetInteger("SECOND_MISS_DIAMONDS", 1),
            answer.GetInteger("SEQUENCT_MISS_DIAMONDS", 1),
        ];

        // The server's classes are one step grander than the game's: its "perfect" is our "great".
        pointsPerPerfect = answer.GetInteger("POINTS_FOR_PERFECT+", 9);
        pointsPerGreat = answer.GetInteger("POINTS_FOR_PERFECT", 4);
        pointsPerGood = answer.GetInteger("POINTS_FOR_GOOD", 2);
        pointsPerFar = answer.GetInteger("POINTS_FOR_NEAR_AND_FAR", -24);
        pointsForMiss = answer.GetInteger("POINTS_FOR_MISSED_TILE", -99);
        forgiveModeMaxCount = answer.GetInteger("MAX_TILES_SKIP_IN_FORGIVE", 9);
        minCoinsToPurchaseSong = answer.GetInteger("MIN_COINS_TO_PURCHASE", 1000);
        albumCoverRootURL = answer.GetValue("ALBUM_ART_BASE_URI", "");
        lobbyCategoryLangugeList = [.. answer.GetValue("LOBBY_CATEGORY", "").Split(',')];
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
