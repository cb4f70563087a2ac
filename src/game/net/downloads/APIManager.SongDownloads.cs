using System.Collections;

namespace Quillon;

// Fetching audio from the content host.
public sealed partial class APIManager
{
    /// <summary>Seconds without an answer, or without a byte of a download, after which the player is told.</summary>
    const double LongestSilence = 15;

    /// <summary>The last preview.</summary>
    AudioClip? temp;

    /// <summary>What the preview waits for that was asked for last.</summary>
    Task? awaitedPreview;

    /// <summary>
    /// Fetches a song for a preview, without storing it. The callback is never called if that fails or the next preview is
    /// asked for.
    /// </summary>
    public IEnumerator GetSongStreamSong(string songId, Action<AudioClip>? clipaction, Action<float>? progress)
    {
        var address = new TaskCompletionSource<string?>();
        awaitedPreview = address.Task;
        Constants.CallApi<VelmoraSongUrlResponse>(
            new VelmoraSongUrlRequest(songId), answer => address.TrySetResult(AddressIn(answer, songId, SongQuality.high)));
        yield return address.Task;
        if (awaitedPreview != address.Task || address.Task.Result is not { } url) yield break;

        var request = AudioRequest(url, songId);
        yield return DownloadProgress(request.Send(), progress, null);
        if (request.Asset is not { } clip) yield break;
        if (awaitedPreview != address.Task)
        {
            clip.Destroy();
            yield break;
        }

        // The last one is heard until this one is.
        (var before, temp) = (temp, clip);
        clipaction?.Invoke(clip);
        before?.Destroy();
    }

    /// <summary>Stores a song whose audio address is already known, and keeps it in memory.</summary>
    public IEnumerator DownloadAndSaveToLocalFromSongURL(
        string songid, string songurl, Action<AudioClip?>? clip, Action<float>? progress, Action<string, ulong>? bytes)
    {
        yield return null;
        if (Disk.IsPlainName(songid)) Run(DownloadServerSong(songurl, clip, songid, progress, addtoclips: true, 0, bytes));
        else clip?.Invoke(null);
    }

    /// <summary>Reports on a request once a frame until it is done.</summary>
    public static IEnumerator DownloadProgress(WebRequest req, Action<float>? progress, Action<ulong>? progressbytes)
    {
        (long Bytes, double Time) last = (0, Time.Real);
        while (!req.IsDone)
        {
            try
            {
                progress?.Invoke(req.Progress);
                progressbytes?.Invoke((ulong)req.BytesLoaded);
            }
            catch (Exception error)
            {
                // Whoever listens may be a screen that has closed; the song is to be stored all the same.
                Lyr.Log.Print($"getting error for req {req.Url}-{req.Url} with exception {error.Message}");
            }
            if (req.BytesLoaded != last.Bytes) last = (req.BytesLoaded, Time.Real);
            else if (req.Progress < 1 && Time.Real - last.Time > LongestSilence) req.Abort();
            yield return null;
        }
    }

    static AssetRequest<AudioClip> AudioRequest(string url, string name) => new(url, bytes => AudioClip.FromBytes(bytes, name));

    IEnumerator DownloadServerSong(string fileURL, Action<AudioClip?>? done, string songname, Action<float>? progress,
        bool addtoclips, long songtimestamp, Action<string, ulong>? bytesdownload, bool quiet = false)
    {
        var request = AudioRequest(fileURL, songname);
        yield return DownloadProgress(request.Send(), progress, bytes => bytesdownload?.Invoke(songname, bytes));
        if (request.Asset is null && quiet)
        {
            done?.Invoke(null);
            yield break;
        }
        if (request.Asset is not { } clip)
        {
            ToggleBlocker(false, 100);
            Constants.ServerConnectionFailed(() =>
            {
                if (NetworkUtils.IsConnected || !LeaveRunWithoutSong()) ReloadScene();
            });
            done?.Invoke(null);
            yield break;
        }

        yield return SaveToLocal(request.Bytes, songname, songtimestamp);
        if (addtoclips) AddClipToMemory(clip);
        done?.Invoke(clip);
        if (!addtoclips) clip.Destroy();
    }
}
