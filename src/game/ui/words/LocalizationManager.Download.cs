/*
 * Brings the text table up to the announced version while the game runs on the table it already
 * has. LoadMultiLanguageCSV compares versions and sends the request, and OnDownloaded installs and
 * stores a good answer. After a time-out the whole check runs again a few seconds later; after
 * other failures, or when offline, it waits for the connection to return.
 */
using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.Net;
using Lyr.Net.Interceptor;
using Quillon;
using Quillon.AppEvents;

// Fetches a newer table when the configuration announces one. The game never waits for it.
public sealed partial class LocalizationManager
{
    public const string localversionkey = "LocFileversionupdate";
    public const int timeoutvalue = 30;
    public const int recursivelimit = 2;
    public const float delayofRedownload = 5;

    /// <summary>How often a download was tried again after a time-out, since the game started.</summary>
    public int recursiveindex;

    /// <summary>The version of the stored table.</summary>
    public int LocFileVersion { get => Prefs.GetInt(localversionkey); set => Prefs.SetInt(localversionkey, value); }

    /// <summary>Whether a download is due. A negative version forces one, whatever is stored.</summary>
    public bool CheckForTimestamp =>
        Constants.locFileVersion < 0 ? LocFileVersion != Constants.locFileVersion : LocFileVersion < Constants.locFileVersion;

    /// <summary>
    /// Waits for the local table too, because loading that one later would replace the downloaded
    /// one.
    /// </summary>
    public IEnumerator LoadMultiLanguageCSV()
    {
        while (!AppNetController.IsRemoteUrlFetched || multilanguagedata is null) yield return null;
        // With version 4 stored, an announced 4 or 3 fetches nothing and 5 does. An announced -1
        // fetches once, since Store then saves -1 as the version.
        if (!CheckForTimestamp)
        {
            Log.Print("Localization File is Already Updated");
        }
        else if (!NetworkUtils.IsConnected)
        {
            Log.Print("Localization File Can't download in offline and Recheck Once Connected Online", LogFilter.Error);
            SubscribeRecheck();
        }
        else
        {
            Log.Print($"Localization File Url   {Constants.localizationURL}");
            var request = WebRequest.Get(Constants.localizationURL ?? "", timeoutvalue);
            request.Finished += OnDownloaded;
            request.Send();
        }
    }

    public void CallDownloadCSV() => Utils.EventAsync(new StartCoroutineEvent(LoadMultiLanguageCSV()));

    public void RedownloadCsvFile() => Utils.EventAsync(new StartCoroutineEvent(ReDownloadCSVFile()));

    /// <summary>Tries again when the connection comes back.</summary>
    public void SubscribeRecheck()
    {
        // Removing first keeps a single subscription however often this is called; removing an
        // absent handler does nothing.
        NetworkUtils.NetworkConnectionStatus -= RecheckToDownlodCsv;
        NetworkUtils.NetworkConnectionStatus += RecheckToDownlodCsv;
    }

    public void RecheckToDownlodCsv()
    {
        if (!NetworkUtils.IsConnected) return;
        NetworkUtils.NetworkConnectionStatus -= RecheckToDownlodCsv;
        Log.Print("Localization File Down Recall After reach Online");
        CallDownloadCSV();
    }

    /// <summary>
    /// Writes the language into the stored sign-in answer, or the next start without a connection would undo the choice.
    /// </summary>
    public void UpdateofflineData()
    {
        // Call this after the new language has been selected, since it copies the current one.
        if (!SavingSystemConfigSO.Instance.enabled || ResponseInterceptor.instance is not { } history) return;
        if (history.Stored<LoginResponse>(new LoginRequest()) is not { } answer) return;
        answer.gameLanguage = GetCurrentLnaguage();
        history.Store(new LoginRequest(), answer);
        Utils.EventAsync(new SetLoginDetailsEvent(answer));
    }

    IEnumerator ReDownloadCSVFile()
    {
        if (recursiveindex >= recursivelimit) yield break;
        yield return Wait.Seconds(delayofRedownload);
        // The count goes up inside this log call, so removing the line would also remove the limit
        // on retries.
        Log.Print($"Localization File Redownload Call  of index  {++recursiveindex}");
        CallDownloadCSV();
    }

    void OnDownloaded(WebRequest request)
    {
        // An answer that arrives but is no whole table counts as a failure, and as its message
        // lacks TIMEOUT it waits for the connection.
        if (request.Succeeded && ReadWholeTable(request.Text) is { } table)
        {
            // Installing comes first, so the new texts show in this run even if storing them
            // fails.
            Install(table);
            Store(request.Bytes);
            return;
        }
        string error = (request.Error ?? "The answer is no whole text table").ToUpperInvariant();
        Log.Warning($"{error} :: NO MULTI LANGUAGE FILE!");
        if (error.Contains("TIMEOUT")) RedownloadCsvFile();
        else SubscribeRecheck();
    }

    void Store(byte[] table)
    {
        try
        {
            if (AESCrypto.AESEncryptBytes(table, Key, InitVector) is not { } encrypted) return;
            Disk.Replace(locallanguageFile, encrypted);
            // Written only after the file is in place, so a failed write keeps the old version and
            // the download stays due.
            LocFileVersion = Constants.locFileVersion;
            Log.Print("Localization  File Downloaded and updated in Local");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The text table cannot be stored, so the next start fetches it again: {error.Message}");
        }
    }
}
