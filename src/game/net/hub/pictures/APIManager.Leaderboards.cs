using System.Collections;
using Lyr;

namespace Quillon;

// The pictures in the rows of leaderboards. They are other players', so they are kept in memory only.
public sealed partial class APIManager
{
    /// <summary>An entry without a texture is on its way or has failed.</summary>
    readonly Dictionary<string, Texture?> LeaderBoardImageDetails = [];

    /// <summary>The pictures on their way, and who waits for each: many rows have the same border.</summary>
    readonly Dictionary<string, Action<Texture>?> awaitedByRows = [];

    /// <summary>Starts fetching every picture of the rows that has not been asked for yet.</summary>
    public void RefreshLeaderboardUserImages(IEnumerable<LeaderboardData>? rows)
    {
        foreach (var row in rows ?? [])
        {
            foreach (string? url in new[] { row.userImgUrl, row.userProfileBorder, row.userLeaderBoardBackground })
            {
                if (!string.IsNullOrEmpty(url) && LeaderBoardImageDetails.TryAdd(url, null)) FetchForRows(url, null);
            }
        }
    }

    /// <summary>Calls back only with a picture: without one the row keeps its placeholder.</summary>
    public void GetTextureForLeaderBoardUsers(string? url, Action<Texture> callback)
    {
        if (string.IsNullOrEmpty(url)) return;
        if (LeaderBoardImageDetails.GetValueOrDefault(url).OrNull() is { } known) callback(known);
        else FetchForRows(url, callback);
    }

    public void AddTextureToDictionary(string url, Texture? texture) => LeaderBoardImageDetails[url] = texture;

    public void FlushLeaderBoardImageDetailsDictionary() => LeaderBoardImageDetails.Clear();

    /// <summary>Fetches the global board for its pictures; after a failure, again when the connection returns.</summary>
    public void DownloadLeaderboardImages() => SendLeaderboardRequestToServer();

    public void SendLeaderboardRequestToServer() =>
        Constants.CallApi<GlobalLeadboardResponse>(new GloballeaderboardRequest(), GlobalLBCallback);

    public static IEnumerator DownloadImageWithoutSaving(string url, Action<string, Texture> callback)
    {
        var request = ImageRequest(url);
        yield return request.Send();
        if (request.Asset is { } texture) callback(url, texture);
        else if (!Constants.DisableLogs) Log.Print($"Can't download {url} - {request.Error}", LogFilter.Network);
    }

    void FetchForRows(string url, Action<Texture>? callback)
    {
        bool isComing = awaitedByRows.ContainsKey(url);
        awaitedByRows[url] = awaitedByRows.GetValueOrDefault(url) + callback;
        if (!isComing) Run(Fetch());

        IEnumerator Fetch()
        {
            Texture? picture = null;
            yield return DownloadImageWithoutSaving(url, (_, texture) => picture = texture);
            awaitedByRows.Remove(url, out var waiting);
            if (picture is null) yield break;
            AddTextureToDictionary(url, picture);
            if (waiting is not null) ShowInTurn(picture, () => waiting(picture));
        }
    }

    void GlobalLBCallback(GlobalLeadboardResponse? board)
    {
        NetworkUtils.NetworkConnectionStatus -= GlobalLBRetry;
        if (board.Succeeded) RefreshLeaderboardUserImages(board.global);
        else NetworkUtils.NetworkConnectionStatus += GlobalLBRetry;
    }

    void GlobalLBRetry()
    {
        if (!NetworkUtils.IsConnected) return;
        NetworkUtils.NetworkConnectionStatus -= GlobalLBRetry;
        DownloadLeaderboardImages();
    }
}
