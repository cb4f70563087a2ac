using Lyr;
using Lyr.Net.Interceptor;
using Quillon;

/// <summary>
/// Keeps the last configuration with which the game can start. It names addresses of its server, so it is of no use once that
/// is somewhere else.
/// </summary>
[SameForAllPlayers]
public sealed class ServerConfigFetcher : RecentFetcher
{
    public string? Address;

    public override string? GetResponse(string transactionId, string? request, string? url) =>
        url == (Address ?? url) ? Data : null;

    public override void SaveResponse(string response, string transactionId, string? request, string? url)
    {
        if (Json.TryRead(response, out ServerConfig? config) && config is { isUnderMaintenance: false, forceUpdate: false }
            && config.minimumSupportAppVersion <= AppNetController.config.clientVersion) (Data, Address) = (response, url);
    }
}

/// <summary>
/// Keeps the sign-in by which the player can start off line. One that makes another player of him counts only once the change has
/// come about: the game may end before.
/// </summary>
public sealed class SignInFetcher : RecentFetcher
{
    public override void SaveResponse(string response, string transactionId, string? request, string? url)
    {
        string own = AppNetController.Getuserid;
        if (own == "" || Json.TryRead(response, out LoginResponse? signIn) && signIn.userId == own) Data = response;
    }
}

/// <summary>Keeps the last decorations.</summary>
public sealed class DecoRecentFetcher : BaseResponseFetcher
{
    public DecoResponse? decoRes;

    public override string? GetResponse(string transactionId, string? request, string? url) => Json.Write(decoRes);

    public override void SaveResponse(string response, string transactionId, string? request, string? url)
    {
        if (Json.TryRead(response, out DecoResponse? decorations)) decoRes = decorations;
    }
}

/// <summary>Keeps the last answer of each address.</summary>
public sealed class TilePatternResponseFetcher : BaseResponseFetcher
{
    public Dictionary<string, string> tilePatternData = [];

    public override string? GetResponse(string transactionId, string? request, string? url) =>
        tilePatternData.GetValueOrDefault(url ?? "");

    public override void SaveResponse(string response, string transactionId, string? request, string? url) =>
        tilePatternData[url ?? ""] = response;
}

/// <summary>
/// Keeps each song's scoring set-up. A song that has none gets the one that ships with the game, and one of the player's own that
/// of any other song, without the scores to reach: of his own the server knows none.
/// </summary>
public sealed class GamePlaySongResponseFetcher : BaseResponseFetcher
{
    public Dictionary<string, string> songResponseData = [];

    public override string? GetResponse(string transactionId, string? request, string? url) =>
        songResponseData.GetValueOrDefault(SongOf(request))
        ?? Content.Load<string>($"LocalData/GamePlayJson/{SongOf(request)}")
        ?? (OwnSongs.IsOwn(SongOf(request)) ? SetUpOfOwn(SongOf(request)) : null);

    public override void SaveResponse(string response, string transactionId, string? request, string? url) =>
        songResponseData[SongOf(request)] = response;

    string? SetUpOfOwn(string songId)
    {
        var setUp = songResponseData.Values.Select(text => Json.TryRead(text, out GamePlaySongResponse? other) ? other : null)
            .FirstOrDefault(other => other.Succeeded);
        if (setUp is null) return null;
        (setUp.songId, setUp.accumulatedScore, setUp.maxScore, setUp.scoreForStars) = (songId, 0, 0, "");
        return Json.Write(setUp);
    }

    static string SongOf(string? request) => Json.TryRead(request, out GamePlaySongRequest? asked) ? asked.songId ?? "" : "";
}

/// <summary>Keeps each song's last board.</summary>
public sealed class SongLeaderboardResponseFetcher : BaseResponseFetcher
{
    public Dictionary<string, string> leaderboardResponseData = [];

    public override string? GetResponse(string transactionId, string? request, string? url) =>
        leaderboardResponseData.GetValueOrDefault(SongOf(request));

    public override void SaveResponse(string response, string transactionId, string? request, string? url) =>
        leaderboardResponseData[SongOf(request)] = response;

    static string SongOf(string? request) => Json.TryRead(request, out SongLeaderboardRequest? asked) ? asked.songId ?? "" : "";
}

/// <summary>Keeps the newest version of every level that the server has ever named.</summary>
public sealed class JourneyResponseFetcher : BaseResponseFetcher
{
    public Dictionary<int, JourneyDetails> journeyDetailsDict = [];

    public override string? GetResponse(string transactionId, string? request, string? url) =>
        Json.Write(new JourneyResponse { journeyList = [.. journeyDetailsDict.Values] });

    public override void SaveResponse(string response, string transactionId, string? request, string? url)
    {
        if (!Json.TryRead(response, out JourneyResponse? journey) || journey.journeyList is null)
        {
            Log.Warning("A journey without levels is not kept.");
            return;
        }
        foreach (var level in journey.journeyList.OfType<JourneyDetails>()) journeyDetailsDict[level.journeyId] = level;
    }
}
