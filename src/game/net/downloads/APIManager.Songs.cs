using System.Collections;
using Lyr;
using Lyr.Events;
using Lyr.GameEvents;
using Lyr.Net.Interceptor;

namespace Quillon;

// The way to a song's audio: memory, the stored file, the game's own files, and at last the server.
public sealed partial class APIManager
{
    /// <summary>Set while the popup about a failed request for a song's address is open.</summary>
    public static bool isSongDownloadError;

    /// <summary>The id of the song whose audio is being fetched, or empty.</summary>
    public string isSongUrlProcessing = "";

    /// <summary>
    /// Hands the song's clip to the callback, or none after telling the player why. A stamp above 0 that differs from the stored
    /// file's has the song downloaded again. A clip that may not be kept is good only within the callback.
    /// </summary>
    public IEnumerator GetSongURLS(
        string? songId, Action<AudioClip?>? clipCb, Action<float>? progress = null, string? songurl = null,
        bool canAddToClips = true, long songClipTimeStamp = 0, long jsonTimeStamp = 0, Action<string, ulong>? mbytes = null,
        Action? loadfromserver = null, string? callpage = null, bool quiet = false)
    {
        if (songId is null || !Disk.IsPlainName(songId))
        {
            Deliver(null);
            if (!quiet) ShowDownloadFailed();
            yield break;
        }

        isSongUrlProcessing = songId;
        if (!string.IsNullOrEmpty(songurl)) Run(DownloadJSON(songId, songurl, null, canAddToClips, jsonTimeStamp));
        if (!GetGameplayResponseStatus(songId)) SendGameplaysongrequest(songId);

        var clip = InMemory(songId, songClipTimeStamp);
        if (clip == null)
        {
            var local = LoadLocalSong(songId, songClipTimeStamp);
            yield return local;
            clip = local.Result;
        }
        if (clip != null)
        {
            Deliver(clip);
            yield break;
        }

        // No server has the player's own music.
        if (OwnSongs.IsOwn(songId))
        {
            Deliver(null);
            if (!quiet) TellOfLostMusic(() => LeaveRunWithoutSong());
            yield break;
        }

        loadfromserver?.Invoke();
        var request = new VelmoraSongUrlRequest(songId);
        yield return AskImpatiently<VelmoraSongUrlResponse>(answered => Constants.CallApi(request, answered), answer =>
        {
            if (AddressIn(answer, songId, Constants.IsLowEndDevice ? SongQuality.mid : SongQuality.high) is { } url)
            {
                Run(DownloadServerSong(url, Downloaded, songId, progress, canAddToClips, songClipTimeStamp, mbytes, quiet));
                return;
            }
            Deliver(null);
            ReportMissingAddress(answer, songId, callpage, quiet);
        });

        void Downloaded(AudioClip? clip)
        {
            progress?.Invoke(1);
            Deliver(clip);
        }

        void Deliver(AudioClip? clip)
        {
            isSongUrlProcessing = "";
            clipCb?.Invoke(clip);
        }
    }

    /// <summary>Says that the audio of a song of the player's own is gone, which only another import brings back.</summary>
    public static void TellOfLostMusic(Action closed) => Constants.ShowError(
        new UIPopUPEvent("ID_OWN_FAILED", "ID_OWN_UNREADABLE", closed), InfoIconType.fileNotSupported);

    /// <summary>Whether the server's play settings for the song are known without asking.</summary>
    public bool GetGameplayResponseStatus(string? songId) => ResponseInterceptor.instance
        ?.Stored<GamePlaySongResponse>(new GamePlaySongRequest(songId) { userId = AppNetController.Getuserid }) is not null;

    /// <summary>Asks for the song's play settings only so that the history of answers has them.</summary>
    public void SendGameplaysongrequest(string? songId)
    {
        if (!string.IsNullOrEmpty(AppNetController.Getuserid)) Constants.CallApi(new GamePlaySongRequest(songId));
    }

    /// <summary>
    /// Asks the server, and answers none in its place if that keeps a player waiting in the game scene for too long: the line
    /// itself gives up only after minutes. The callback runs at most once.
    /// </summary>
    internal static IEnumerator AskImpatiently<T>(
        Action<Action<T?>> ask, Action<T?> callback, double patience = LongestSilence) where T : class
    {
        bool isAnswered = false;
        ask(Answer);
        for (double end = Time.Real + patience; !isAnswered && Time.Real < end;) yield return null;
        if (Scenes.ActiveName == nameof(SceneType.Game)) Answer(null);

        void Answer(T? answer)
        {
            if (isAnswered) return;
            isAnswered = true;
            callback(answer);
        }
    }

    static string? AddressIn(VelmoraSongUrlResponse? answer, string songId, SongQuality quality) =>
        answer.Succeeded && (answer.songId ?? songId) == songId
        && answer.urls?.GetValueOrDefault($"{quality}") is { Length: > 0 } url ? url : null;

    void ReportMissingAddress(VelmoraSongUrlResponse? answer, string songId, string? callpage, bool quiet)
    {
        bool succeeded = answer.Succeeded;
        if (succeeded && !quiet) ShowDownloadFailed();
        else if (!quiet) ShowNetworkError();
        if (answer is null or { IsOffline: true }) return;

        string where = $"{songId},PF-{Device.Platform},Loc - {callpage}";
        string request = AppNetController.GetRequestCache(answer.PacketType);
        CallPotentialIssue($"VelmoraSongURL{(succeeded ? "Request" : "Response")}-{songId}", succeeded
            ? $"In VelmoraSongURLResponse required url empty-{where}, Request - {request}"
            : $"VelmoraSongURLResponse failed-{where}, Reason - {answer.Message}, Request - {request}");
    }

    static void ShowNetworkError()
    {
        isSongDownloadError = true;
        Constants.ShowNetworkError(() =>
        {
            isSongDownloadError = false;
            if (LeaveRunWithoutSong() || Constants.IsTutorialCompleted) return;
            Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), false));
        });
    }

    static void ShowDownloadFailed() => Constants.ShowError(
        new UIPopUPEvent("Id_Pop_downloadfail", "Id_Pop_unabletodownloadaudioclip", () => LeaveRunWithoutSong()),
        InfoIconType.ConnectionError);

    /// <summary>A run waits for its song for ever, so whatever kept the song away must lead out of the game scene.</summary>
    static bool LeaveRunWithoutSong()
    {
        if (Scenes.ActiveName != nameof(SceneType.Game)) return false;
        LoadMenu();
        return true;
    }
}
