/*
 * Answers a few requests from one loaded config and uses no connection. Post picks a record by its
 * key, writes it as JSON and calls the completion before it returns. A key without a record, or
 * any other verb, gets no callback at all, so a caller must not count on one to go on.
 */
using Lyr.Net;

namespace Quillon;

/// <summary>The canned answers of the Local data mode.</summary>
public sealed class OfflineDataConfig
{
    public const string AssetName = "OfflineConfig";

    public LoginResponse loginresponse = new() { packetType = (int)GamePacketType.Login, userId = "local" };
    public JourneyResponse journeyresponse = new() { packetType = (int)GamePacketType.Journey, journeyList = [] };

    public CurrentRewardResponse currentRewardResponse =
        new() { packetType = (int)GamePacketType.CurrentReward, lobbyRewardsConfigs = [] };

    public GlobalLeadboardResponse? leaderboardresponse;
    public SongsResponse? songsresponse;
    public UserDetails? playerdataresponse;
    public TournmentStartResponse? tournmentStartResponse;
}

/// <summary>
/// The transport of the Local data mode: it answers three operations at once and never completes anything else.
/// </summary>
public sealed class OfflineWebRequest : IWebRequest
{
    /// <summary>
    /// Loaded once for each transport, so all its answers come from the same records.
    /// </summary>
    readonly OfflineDataConfig config = Content.Load<OfflineDataConfig>(OfflineDataConfig.AssetName)!;

    public void Post(string url, string key, string data, Completion completion, Action<float>? progress)
    {
        // Keys must equal the member names exactly, case included: "Login" finds loginresponse,
        // while "login" falls through to null and stays unanswered.
        object? answer = key switch
        {
            nameof(GamePacketType.Login) => config.loginresponse,
            nameof(GamePacketType.CurrentReward) => config.currentRewardResponse,
            nameof(GamePacketType.Journey) => config.journeyresponse,
            _ => null,
        };
        // The completion runs inside Post, so whatever it relies on must be set up before posting.
        if (answer is not null) completion(key, Json.Write(answer), "");
    }

    public void Get(string url, string key, Completion completion, Action<float>? progress) { }

    public void Update(string url, string key, string data, Completion completion, Action<float>? progress) { }

    public void Delete(string url, string key, Completion completion, Action<float>? progress) { }

    public void Download(string url, string key, string? data, DownloadCompletion completion, Action<float, string>? progress) { }
}
