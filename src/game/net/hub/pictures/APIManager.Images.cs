using System.Collections;
using Lyr;

namespace Quillon;

// Pictures by address: from memory, else from the device, else from the network. A failure calls back with null.
public sealed partial class APIManager
{
    /// <summary>Seconds that a screen may wait for its pictures. Those that the device has take a tenth of one.</summary>
    const double PicturePatience = 0.5;

    /// <summary>Frames without any picture on its way, after which none is taken to follow.</summary>
    const int QuietFrames = 3;

    /// <summary>Seconds for a small file.</summary>
    const float FileTimeout = 30;

    /// <summary>Bytes. Other players choose the addresses of their pictures, and what is sent from there.</summary>
    const long LargestPicture = 32 << 20;

    /// <summary>Pixels of a picture that fills the width of the screen.</summary>
    const int ScreenWidth = 1080;

    /// <summary>The cover that the loading panel shows.</summary>
    public Texture? SongCover;

    /// <summary>By address. Some pictures have files in several folders, and would be here once for each.</summary>
    readonly Dictionary<string, Texture> cachedTextures = [];

    /// <summary>The pictures on their way, by the same keys and by whether they are fetched anew.</summary>
    readonly Dictionary<(string, bool), Task<Texture?>> comingTextures = [];

    readonly DownloadThrottle imageDownloadQueue = new();
    readonly DownloadThrottle localImageDownloadQueue = new();

    /// <summary>The picture that had the last turn to be shown, and when.</summary>
    (Texture? Picture, long Frame) last;

    double coveredUntil;

    /// <summary>The texture is the caller's own: it is kept neither in memory nor on the device.</summary>
    public IEnumerator DownloadImageWithoutCache(string? url, Action<Texture?> callback)
    {
        var request = ImageRequest(url ?? "");
        yield return imageDownloadQueue.Send(request);
        callback(request.Asset);
    }

    /// <summary>Calls back at once when the picture is in memory, and never when there is no address.</summary>
    public void DownloadImage(string? url, Action<Texture?> callback, bool isLocalFile = false, bool ignoreLocal = false)
    {
        if (string.IsNullOrEmpty(url)) Log.Warning("Got an empty URL here for downloading the image");
        else Run(DownloadImage(url, isLocalFile, callback, ignoreLocal));
    }

    /// <param name="isLocal">The address is that of a file on the device, which needs no copy.</param>
    /// <param name="ignoreLocal">Fetches the picture anew and replaces what was kept.</param>
    public IEnumerator DownloadImage(string url, bool isLocal, Action<Texture?> callback, bool ignoreLocal = false) =>
        LoadImage(url, isLocal ? null : ImageFiles.PathOf(url), ignoreLocal, throttle: null, callback);

    /// <summary>Keeps the picture in a sub-folder, such as "/EventImages/".</summary>
    public void DownloadAndSaveInLocalImage(string? url, string folder, Action<Texture?> callback)
    {
        if (string.IsNullOrEmpty(url)) Log.Warning("Image url is empty or null");
        else Run(LoadImage(url, ImageFiles.PathOf(url, folder), anew: false, localImageDownloadQueue, callback));
    }

    /// <summary>
    /// Brings a picture onto the device, for a screen that may want it. In memory it would take up to 1.5 MB until then.
    /// </summary>
    public void FetchForLater(string? url, string? folder = null)
    {
        string? file = folder is null ? ImageFiles.PathOf(url ?? "") : ImageFiles.PathOf(url ?? "", folder);
        if (file is not null && !File.Exists(file)) Run(KeepImage(url!, file));
    }

    /// <summary>A song's art: fetched anew when the song's stamp is newer than that of the kept picture.</summary>
    public void CheckTimeStamp_DownloadImage(string? url, SongDetails song, Action<Texture?> callback)
    {
        string stampKey = $"{song.songId}_img_TS{SizePartOf(url ?? "")}";
        bool isStale = !Prefs.Has(stampKey)
            || (long.TryParse(Prefs.GetText(stampKey), out long kept) && kept < song.lastImageUrlTS);
        DownloadImage(url, texture =>
        {
            if (texture == null)
            {
                LoadFallbackArt(url, song, callback);
                return;
            }
            if (isStale && url?.StartsWith("file:") == false) Prefs.SetText(stampKey, $"{song.lastImageUrlTS}");
            callback(texture);
        }, ignoreLocal: isStale);
    }

    /// <summary>
    /// Shows a picture in a frame that has no other one to show. Drawing it for the first time, or the first time small, copies it
    /// to the graphics card: five at once would hold the frame up.
    /// </summary>
    public void ShowInTurn(Texture picture, Action show)
    {
        Run(Show());

        IEnumerator Show()
        {
            while (!TakeTurn(picture)) yield return null;
            show();
        }
    }

    /// <summary>
    /// Waits for the pictures of a screen that is still covered, so that it need not come up with blanks. They take no turns
    /// meanwhile: nobody sees that a frame is long.
    /// </summary>
    public IEnumerator AwaitPictures()
    {
        coveredUntil = Time.Real + PicturePatience;
        for (int quiet = 0; quiet < QuietFrames && IsCovered; quiet = comingTextures.Count > 0 ? 0 : quiet + 1) yield return null;
        coveredUntil = 0;
    }

    /// <summary>Frees the held song cover, and forgets the texture without freeing it.</summary>
    public void UnloadTexture(Texture? texture)
    {
        SongCover.OrNull()?.Destroy();
        SongCover = null;
        if (cachedTextures.FirstOrDefault(entry => ReferenceEquals(entry.Value, texture)).Key is { } key)
            cachedTextures.Remove(key);
    }

    /// <summary>
    /// Frees the memory, but not the cover that the loading screen and the run go on showing, nor the player's own picture and
    /// decorations.
    /// </summary>
    public void UnloadAllCachedTextures()
    {
        HashSet<Texture?> kept = [CurrentSongCover];
        Utils.EventAsync(new AppEvents.GetProfilePicEvent(picture => kept.Add(picture)));
        foreach (var type in Enum.GetValues<DecoImagesType>())
            Utils.EventAsync(new AppEvents.GetDecoData(type, picture => kept.Add(picture)));
        foreach (var (file, texture) in cachedTextures.ToArray())
        {
            if (kept.Contains(texture)) continue;
            texture.OrNull()?.Destroy();
            cachedTextures.Remove(file);
        }
    }

    bool IsCovered => Time.Real < coveredUntil;

    static AssetRequest<Texture> ImageRequest(string url) =>
        new(url, bytes => Texture.FromOutside(bytes, url, ScreenWidth)) { Timeout = FileTimeout, MostBytes = LargestPicture };

    /// <summary>"_256X256" of "…/7_256X256.jpg".</summary>
    static string SizePartOf(string url) =>
        (url.LastIndexOf('_'), url.LastIndexOf('.')) is ( >= 0 and var from, var to) && to > from ? url[from..to] : "";

    /// <summary>Older art is better than none: the kept file of this address, else whatever the device has of the song.</summary>
    void LoadFallbackArt(string? url, SongDetails song, Action<Texture?> callback)
    {
        string? fallback = File.Exists(ImageFiles.PathOf(url ?? "")) ? url
            : string.IsNullOrEmpty(song.imageArtId) ? song.songImageUrl
            : song.GetUrl(ImageResolutionType.None, false);
        if (string.IsNullOrEmpty(fallback)) callback(null);
        else DownloadImage(fallback, callback);
    }

    IEnumerator KeepImage(string url, string file)
    {
        var request = new WebRequest("GET", url) { Timeout = FileTimeout, MostBytes = LargestPicture };
        yield return localImageDownloadQueue.Send(request);
        if (request.Succeeded) Vault.TryReplace(file, request.Bytes);
    }

    IEnumerator LoadImage(string url, string? file, bool anew, DownloadThrottle? throttle, Action<Texture?> callback)
    {
        if (!anew && cachedTextures.GetValueOrDefault(url).OrNull() is { } known)
        {
            // Without a connection, each folder has to have its own.
            if (file is not null && !url.StartsWith("file:") && !File.Exists(file)) Run(KeepImage(url, file));
            callback(known);
            yield break;
        }

        // A screen shows some pictures in several places, which all ask at once.
        if (!comingTextures.TryGetValue((url, anew), out var coming))
        {
            var arrival = new TaskCompletionSource<Texture?>();
            comingTextures[(url, anew)] = coming = arrival.Task;
            Run(FetchImage(url, file, anew, throttle, texture =>
            {
                comingTextures.Remove((url, anew));
                if (texture != null) cachedTextures[url] = texture;
                arrival.SetResult(texture);
            }));
        }
        yield return coming;
        callback(coming.Result.OrNull());
    }

    IEnumerator FetchImage(string url, string? file, bool anew, DownloadThrottle? throttle, Action<Texture?> fetched)
    {
        Texture? texture = null;
        if (!anew && File.Exists(file))
        {
            var kept = ImageRequest(ImageFiles.AddressOf(file));
            yield return kept.Send();
            texture = kept.Asset;
        }

        // A kept file that is damaged is fetched again like one that is missing.
        if (texture == null)
        {
            var request = ImageRequest(url);
            yield return throttle?.Send(request) ?? (object)request.Send();
            texture = request.Asset;
            if (texture == null) Log.Print(request.Error, LogFilter.Network);
            else if (file is not null && !url.StartsWith("file:")) Vault.TryReplace(file, request.Bytes);
        }

        while (texture != null && !TakeTurn(texture)) yield return null;
        fetched(texture);
    }

    bool TakeTurn(Texture picture)
    {
        // One that was just fetched has had its turn, and reaches its screens a frame later.
        if (IsCovered || last.Picture == picture) return true;
        if (last.Frame == Time.Frame) return false;
        last = (picture, Time.Frame);
        return true;
    }
}
