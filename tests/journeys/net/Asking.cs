using Lyr.Net;
using Lyr.Net.Transactions;

namespace Quillon.Journeys.Net;

/// <summary>Talks to the server as the game's features do.</summary>
static class Asking
{
    public const string Song = "101";

    public static int Queued => File.Exists(QueueFile) ? Json.Read<object[]>(File.ReadAllText(QueueFile)).Length : 0;

    static string QueueFile => SavingSystemConfigSO.Instance.GetFulRequestFileName;

    public static T Ask<T>(this Journey game, IBaseRequestDefination request) where T : class, IBaseResponseDefination
    {
        T? answer = null;
        Constants.CallApi<T>(request, given => answer = given);
        game.Until(() => answer is not null, seconds: 200, $"an answer to {request}");
        return answer!;
    }

    /// <summary>Asks, and makes sure that it was the server who answered.</summary>
    public static T AskLive<T>(this Journey game, IBaseRequestDefination request) where T : class, IBaseResponseDefination
    {
        var answer = game.Ask<T>(request);

        // The game may have asked at the same time: of two profiles, the one that was overtaken counts as old.
        if (answer is UserDetails { isOffline: true }) answer = game.Ask<T>(request);
        Assert.True(answer is { HasResponseSucceeded: true, IsOffline: false }, Json.Write(answer));
        return answer;
    }

    public static UserSongProgressInfo ProgressOnTheServer(this Journey game) =>
        game.AskLive<UserSongsProgressResponse>(new UserSongsProgressRequest()).userSongsDataMap![Song];

    public static UpdateScoreRequest Result(int score) => new() { songId = Song, isCompleted = true, scoreEarned = score };

    /// <summary>Reaches the menu and lets its own requests end.</summary>
    public static void SettleInMenu(this Journey game)
    {
        game.ReachMenu();
        game.Wait(1);
        game.UntilIdle();
    }

    /// <summary>Cuts the line, and has the game find that out.</summary>
    public static void GoOffline(this Journey game)
    {
        game.CutConnection();
        Assert.True(game.Ask<UserDetails>(new UserProfileRequest()).isOffline);
    }

    public static void UntilReplayed(this Journey game) =>
        game.Until(() => Queued == 0 && NetworkUtils.IsConnected && !SyncingPanel.isSyncing);

    /// <summary>The members of a request on the line; null for one that is no operation.</summary>
    /// <param name="now">The server's time, if it has one of its own.</param>
    public static Newtonsoft.Json.Linq.JObject? Opened(WebRequest request, DateTime? now = null) =>
        ServerCipher.TryOpenRequest(request.Body?.ReadAsStringAsync().Result, now ?? JourneyClock.Now, out string? json)
            ? Json.Tree(json)
            : null;

    public static bool Is(this WebRequest request, GamePacketType type, DateTime? now = null) =>
        (int?)Opened(request, now)?["packetType"] == (int)type;
}
