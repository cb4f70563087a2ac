namespace Quillon.Server;

/// <summary>What is the same for every player, and may be asked for before signing in.</summary>
static class Settings
{
    static readonly string[] PointKeys =
    [
        GlobalKeys.PerfectPoints, GlobalKeys.GreatPoints, GlobalKeys.GoodPoints, GlobalKeys.FarPoints, GlobalKeys.MissPoints,
    ];

    [Answers(Packet.GlobalConfig)]
    public static GlobalConfigResponse Globals(Call call)
    {
        var values = new Dictionary<string, string>(call.Economy.Globals)
        {
            [GlobalKeys.CoverAddress] = call.Url(ContentFiles.ArtFolder),
            [GlobalKeys.LobbyCategories] = string.Join(',', call.Economy.Categories.Prepend(GlobalKeys.AllSongs)),
        };
        foreach (var (key, points) in PointKeys.Zip(call.Economy.Scoring.Points)) values[key] = $"{points}";
        return new() { configValues = [.. values.Select(each => new GlobalKeyValue { key = each.Key, value = each.Value })] };
    }

    [Answers(Packet.MasteryMedalConfig)]
    public static SongMasteryMedalConfigResponse Medals(Call call) => new() { medalConfig = call.Economy.Scoring.Medals };

    [Answers(Packet.PowerupsInfo)]
    public static PowerupsInfoResponse Powerups(Call call) => new() { powerupList = call.Economy.Powerups };

    /// <summary>The start-up music, and the wish for logs. The request number -1 says that none are wanted.</summary>
    [Answers(Packet.BgmUrl)]
    public static BGMResponce Music(Call call)
    {
        var (from, to, wish) = (call.Options.WantsLogs ? Reports.LastTrouble(call) : null) ?? (0, 0, -1);
        return new BGMResponce
        {
            bgmUrl = call.Url("/sounds/music/BG1.ogg"),
            isLanguageScreenEnabled = true,
            gameLanguageList = [.. call.Economy.Players.Languages],
            issueLogFrom = from,
            issueLogTo = to,
            logReqid = wish,
        };
    }

    /// <summary>The game carries its own tutorial tables, and this server has none to add.</summary>
    [Answers(Packet.TutorialAndEvents)]
    public static TutorialAndEventsMetaResponse TutorialAndEvents(Call call) => new() { tutorialAndEventsMetaData = "" };

    [Answers(Packet.TestAPI)]
    public static TestAPIResponse Echo(Call call, TestAPIRequest request) => new() { thing = $"{request.some}" };
}
