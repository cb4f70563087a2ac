using System.Collections;
using Lyr.Events;
using Lyr.GameEvents;
using Lyr.Net;

namespace AssetBundles;

/// <summary>Fetches bundles from one address, a few at a time, and tells the player when the line lets them down.</summary>
public sealed class AssetBundleDownloader(string address) : ICommandHandler<AssetBundleDownloadCommand>
{
    const int MAX_RETRY_COUNT = 3, MAX_SIMULTANEOUS_DOWNLOADS = 4;
    const float RETRY_WAIT_PERIOD = 1;

    /// <summary>Seconds between two looks at the progress, and how much of a bundle should have come in that time.</summary>
    const float MAX_WAITINGTIME = 30, LeastProgress = 0.05f;

    static readonly int[] RETRY_ON_ERRORS = [503];

    readonly string baseURL = $"{address.TrimEnd('/')}/";
    readonly Queue<IEnumerator> downloadQueue = [];

    // Of whichever download has reported last: the player only has to know whether anything moves.
    float lastProgressRecorded = -1, currentProgress;
    bool isDownloadComplete;

    /// <summary>For good, once the cache has given something that is no bundle.</summary>
    bool cachingDisabled;

    int activeDownloads;
    IEnumerator? watchdog;

    public void Handle(AssetBundleDownloadCommand command)
    {
        downloadQueue.Enqueue(Download(command));
        StartNext();
    }

    public void ShowLowNetworkPopup() => Utils.EventAsync(BaseUILocalization.checkLocalizeDataLoaded
        ? new UIPopUPEvent("Id_Pop_NoInternet_Error", "Id_Pop_NoInternet_Lostconnection", Engine.Quit)
        : new UIPopUPEvent(
            "ERROR", "The game has lost connection. Please relaunch the game to restore connectivity", Engine.Quit));

    /// <summary>Looks every half minute whether something has come, until a download has ended.</summary>
    public IEnumerator AnyProgressHappening()
    {
        while (!isDownloadComplete)
        {
            yield return Wait.Seconds(MAX_WAITINGTIME);
            if (isDownloadComplete) yield break;
            if (currentProgress - lastProgressRecorded < LeastProgress)
            {
                ShowLowNetworkPopup();
                yield break;
            }
            lastProgressRecorded = currentProgress;
        }
    }

    void StartNext()
    {
        if (activeDownloads == MAX_SIMULTANEOUS_DOWNLOADS || !downloadQueue.TryDequeue(out var download)) return;
        activeDownloads++;
        AssetBundleDownloaderMonobehaviour.Instance.Run(InItsPlace(download));
    }

    // A routine of its own, so that the place is given back even if whoever gets the bundle fails.
    IEnumerator InItsPlace(IEnumerator download)
    {
        yield return AssetBundleDownloaderMonobehaviour.Instance.Run(download);
        activeDownloads--;
        StartNext();
    }

    IEnumerator Download(AssetBundleDownloadCommand command)
    {
        string url = baseURL + command.BundleName;
        double deadline = command.downloadTime;
        bool isCalledLate = false;
        for (int retries = 0; ; retries++)
        {
            using var request = Request(url, command);
            yield return null;
            while (!request.IsDone)
            {
                if (request.Progress >= currentProgress) command.progress?.Report(request.Progress);
                currentProgress = request.Progress;
                if (deadline > 0 && Time.Now >= deadline)
                {
                    if (command.retryBundleOnTimeUp) break;
                    if (!isCalledLate) command.OnDownloadAvailable?.Invoke();
                    isCalledLate = true;
                }
                yield return null;
            }

            if (!request.IsDone)
            {
                if (request.Progress <= SavingSystemConfigSO.Instance.minimumLoadPercentage)
                {
                    // Nobody gets an answer: the popup leaves no way but out of the game.
                    ShowLowNetworkPopup();
                    yield break;
                }
                deadline = Time.Now + AssetBundleManager.ASSET_DOWNLOAD_TIME;
                continue;
            }

            isDownloadComplete = true;
            if (request.Result == WebResult.DataError && !cachingDisabled)
            {
                Journal.Warning($"There was no error downloading [{url}] but the bundle is null.  Assuming there's something "
                    + "wrong with the cache folder, retrying with cache disabled now and for future requests...");
                cachingDisabled = true;
            }
            else if (retries < MAX_RETRY_COUNT && RETRY_ON_ERRORS.Contains(request.Status))
            {
                Journal.Warning($"Retrying [{url}] in [{RETRY_WAIT_PERIOD}] seconds...");
            }
            else
            {
                if (request.Result == WebResult.DataError)
                {
                    Journal.Warning($"There was no error downloading [{url}] but the bundle is null.  Caching has already been "
                        + "disabled, not sure there's anything else that can be done.  Returning...");
                }
                else if (!request.Succeeded)
                {
                    Journal.Error($"Error downloading [{url}]: [{request.Status}] [{request.Error}]");
                }
                command.OnComplete(request.Asset);
                yield break;
            }
            yield return Wait.Seconds(RETRY_WAIT_PERIOD);
        }
    }

    AssetRequest<Bundle> Request(string url, AssetBundleDownloadCommand command)
    {
        var version = command.Hash != 0 ? command.Hash : command.Version;
        string cached = BundleCache.Has(command.BundleName, version) ? "cached" : "uncached";
        Journal.Info(command.Hash != 0
            ? $"GetAssetBundle [{cached}] [{url}] [{command.Hash:x32}]."
            : $"GetAssetBundle [{cached}] v[{command.Version}] [{url}].");
        var request = BundleCache.Request(url, command.BundleName, version, useCache: !cachingDisabled);
        request.Send();

        (lastProgressRecorded, isDownloadComplete) = (-1, false);
        if (watchdog is not null) Utils.EventAsync(new StopCoroutineEvent(watchdog));
        Utils.EventAsync(new StartCoroutineEvent(watchdog = AnyProgressHappening()));
        return request;
    }
}

/// <summary>Runs downloads, whatever scene comes and goes.</summary>
public sealed class AssetBundleDownloaderMonobehaviour : SingleTon<AssetBundleDownloaderMonobehaviour>
{
    protected override void OnWake() => DoNotDestroyOnLoad = true;
}
