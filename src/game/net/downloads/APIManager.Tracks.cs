using System.Collections;
using Lyr;
using Quillon.AppEvents;

namespace Quillon;

// Track documents: downloaded once, and kept encrypted under the song's id and the document's address.
public sealed partial class APIManager
{
    const string songJsongDataFolderName = "Encryptedsongsjsondata";
    const string songjsonTimeStampKey = "songjsonTimeStampKey";
    const string BuiltInTracks = "LocalData/SongJson/";
    const float TrackTimeout = 3;

    public static string SongJsonStoragePath => Path.Combine(Device.DataFolder, songJsongDataFolderName);

    /// <summary>Calls back once with the song's document: the stored one, a download, the built-in one, or else empty.</summary>
    public IEnumerator DownloadJSON(
        string? songid, string? URL, Action<string>? action, bool loadcurrentJson, long jsonTimeStamp = 0, long lastSongUrlTS = 0)
    {
        string? path = TrackPath(songid, URL);
        string stampKey = songjsonTimeStampKey + songid;
        bool isOutdated = lastSongUrlTS > Constants.currentBuildUploadedTS
            || jsonTimeStamp > 0 && Prefs.GetText(stampKey) != $"{jsonTimeStamp}";
        var vault = new Vault();

        if (KeptTrack(songid, URL) is { } kept && !(isOutdated && NetworkUtils.IsConnected))
        {
            var stored = Background.Run(() => BytesToString(vault.Read(kept) ?? []));
            yield return stored;
            if (stored.Result != "")
            {
                action?.Invoke(stored.Result);
                yield break;
            }
        }

        var request = WebRequest.Get(URL ?? "", TrackTimeout);
        yield return request.Send();
        if (!request.Succeeded)
        {
            string builtIn = LoadJsonFromStreamingAssets(songid) ? Content.Load<string>(BuiltInTracks + songid)! : "";
            action?.Invoke(builtIn);
            yield break;
        }

        // A document that was cut off is not kept: it would stand in for the whole one until the song's stamp changes.
        string text = BytesToString(request.Bytes);
        if (path is not null && Json.Tree(text) is not null)
            vault.Write(path, request.Bytes, () => Prefs.SetText(stampKey, $"{jsonTimeStamp}"));
        action?.Invoke(text);
    }

    /// <summary>Fetches any small text without keeping it; a failure gives the empty text.</summary>
    public IEnumerator DownloadJSON(string URL, Action<string>? action)
    {
        var request = WebRequest.Get(URL);
        yield return DownloadProgress(request.Send(), null, null);
        action?.Invoke(request.Succeeded ? request.Text : "");
    }

    /// <summary>Puts the song's built-in document into the session cache, if it has one.</summary>
    public bool LoadJsonFromStreamingAssets(string? songId)
    {
        if (!CheckLocalSongAvailability(songId))
        {
            Log.Warning($"++ Unable to Fetch Song json from resources{songId}");
            return false;
        }
        Log.Warning("++ Fetched Song json from resources");
        Utils.EventAsync(new SetSongTrackDataEvent(Content.Load<string>(BuiltInTracks + songId)));
        return true;
    }

    public bool CheckLocalSongAvailability(string? songid) =>
        Disk.IsPlainName(songid) && Content.Load<string>(BuiltInTracks + songid) is not null;

    /// <summary>UTF-8, unless a byte-order mark says otherwise.</summary>
    public static string BytesToString(byte[] bytes) => new StreamReader(new MemoryStream(bytes)).ReadToEnd();

    internal static string? TrackPath(string? songId, string? address) => Disk.IsPlainName(songId) && address is not null
        ? Path.Combine(SongJsonStoragePath, $"{songId}~{TokenGenerator.ConvertStringTOHash(address)}")
        : null;

    /// <summary>The song's stored document. Off line, one from another address will do: the server may have moved.</summary>
    static string? KeptTrack(string? songId, string? address)
    {
        string? path = TrackPath(songId, address);
        if (path is null || File.Exists(path)) return path;
        var folder = new DirectoryInfo(SongJsonStoragePath);
        return NetworkUtils.IsConnected || !folder.Exists ? null
            : folder.EnumerateFiles($"{songId}~*").MaxBy(file => file.LastWriteTimeUtc)?.FullName;
    }
}
