using Lyr.Net.Interceptor;

namespace Lyr.Net.Transactions;

/// <summary>A fetcher class under the id by which operators name it.</summary>
public readonly record struct FetcherData(string FetcherID, Type FetcherType);

/// <summary>The fetcher classes. An id is only ever looked up here, never resolved as the name of a type.</summary>
public sealed class FetcherHolder
{
    static Dictionary<string, Type>? registory;

    public List<FetcherData> data =
    [
        Entry<ReleventResponseFetcher>(),
        Entry<RecentFetcher>(),
        Entry<ServerConfigFetcher>(),
        Entry<SignInFetcher>(),
        Entry<DecoRecentFetcher>(),
        Entry<TilePatternResponseFetcher>(),
        Entry<GamePlaySongResponseFetcher>(),
        Entry<SongLeaderboardResponseFetcher>(),
        Entry<JourneyResponseFetcher>(),
    ];

    public static IReadOnlyDictionary<string, Type> Registory
    {
        get
        {
            if (registory is null) Initialize();
            return registory!;
        }
    }

    public static void Initialize() => Content.Load<FetcherHolder>(nameof(FetcherHolder))!.Refresh();

    public static Type? GetType(string id) => Registory.GetValueOrDefault(id);

    public void Refresh() => registory = data.ToDictionary(entry => entry.FetcherID, entry => entry.FetcherType);

    static FetcherData Entry<T>() where T : IResponseFetcher => new(typeof(T).FullName!, typeof(T));
}
