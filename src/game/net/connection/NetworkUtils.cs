using System.Collections;
using Lyr.Net;

/// <summary>Whether the server can be reached, and what time it is there.</summary>
public sealed partial class NetworkUtils : SingleTon<NetworkUtils>
{
    public const string OfflineReadyTxt = "OfflineReady";
    public const string LASTONLINEKEY = "Last Seen Online";

    /// <summary>Seconds between the monitor's checks.</summary>
    const float connectTimeCountdownMax = 5;

    /// <summary>Every scene change waits for a check, so a silent server must not hold one for long.</summary>
    const int CheckTimeout = 5;

    /// <summary>The connection has gone or come back.</summary>
    public static Action? NetworkConnectionStatus;

    /// <summary>Checks also run while the device counts as connected, and the offline time counts. The menu sets it.</summary>
    public static bool AllowForceCheck;

    /// <summary>Holds the replay back while the logo shows.</summary>
    public static bool dontShowSyncAtSplashScreen;

    /// <summary>Screens ignore the back key.</summary>
    public static bool IsBackBlocked;

    /// <summary>When the server was last seen, by its own clock.</summary>
    public static DateTime lastCheckedOnline;

    static bool isConnected = true;
    static bool previousConnected = true;

    /// <summary>An outage too short for a check to see may still have put a request in the queue.</summary>
    static bool wasDownSinceNotice;

    static bool stopCheck;
    static bool isMonitoring;

    public string runtimeConnectionTesterLink = "";

    /// <summary>True until a request or a check says otherwise. Reading false makes sure that the monitor is looking.</summary>
    public static bool IsConnected
    {
        get
        {
            if (!isConnected && !isMonitoring && !stopCheck) Instance?.CheckInternetConnection(false);
            return isConnected;
        }
        set
        {
            if (isConnected && !value) (OfflineSince, wasDownSinceNotice) = (Time.UtcNow, true);
            isConnected = value;
        }
    }

    /// <summary>Not only has a request failed, but a check too.</summary>
    public static bool IsSurelyOffline => !isConnected && !previousConnected;

    /// <summary>When the connection last went, by the machine's clock.</summary>
    public static DateTime OfflineSince { get; private set; }

    /// <summary>Pauses the monitor and the replay, so that neither disturbs a run.</summary>
    public static bool StopCheck
    {
        get => stopCheck;
        set
        {
            bool resumes = stopCheck && !value;
            stopCheck = value;
            if (!resumes) return;

            // A replay that was held back meanwhile would otherwise wait for the next outage.
            if (IsConnected) Resumed?.Invoke();
        }
    }

    /// <summary>Requests may be queued: the player has reached the menu once, or the game started without a server.</summary>
    public static bool OfflineReady
    {
        get => Prefs.GetInt(OfflineReadyTxt) != 0;
        set => Prefs.SetInt(OfflineReadyTxt, value ? 1 : 0);
    }

    /// <summary>When the last live answer came, in UTC.</summary>
    public static DateTime LastOnline
    {
        get => DateTime.TryParse(Prefs.GetText(LASTONLINEKEY), out var stored)
            ? DateTime.SpecifyKind(stored, DateTimeKind.Utc)
            : Time.UtcNow;
        set => Prefs.SetText(LASTONLINEKEY, $"{value}");
    }

    internal static event Action? Resumed;

    public string ConnectionTesterLink =>
        runtimeConnectionTesterLink != "" ? runtimeConnectionTesterLink : SavingSystemConfigSO.Instance.connectionTesterLink;

    protected override void OnWake()
    {
        Node.KeepAcrossScenes();
    }

    protected override void OnStart()
    {
        Content.Load<Template>(SyncingPanel.TemplatePath)?.Make().Get<SyncingPanel>()?.Init();
        lastCheckedOnline = LastOnline;
    }

    protected override void OnFocusChanged(bool hasFocus) => OnApplicationFocus(hasFocus);

    /// <summary>Either way the connection is checked, so screens also call it when they doubt the connection.</summary>
    public void OnApplicationFocus(bool hasFocus) => Run(ForceCheckInternet());

    /// <summary>Runs the routine once no replay is going on.</summary>
    public static IEnumerator WaitUntilSyncComplete(IEnumerator routine)
    {
        while (SyncingPanel.isSyncing) yield return null;
        yield return routine;
    }

    /// <summary>Takes note of how a request went; after a failure it makes sure.</summary>
    public void CheckInternetConnection(bool connected)
    {
        IsConnected = connected;
        if (!connected) Run(isMonitoring ? ForceCheckInternet() : CheckNetworkAvailability());
    }

    /// <summary>The monitor: checks every few seconds until the connection is back.</summary>
    public IEnumerator CheckNetworkAvailability(Action? afterEachCheck = null)
    {
        isMonitoring = true;
        while (!stopCheck)
        {
            yield return ForceCheckInternet(afterEachCheck);
            yield return Wait.Seconds(connectTimeCountdownMax);
            if (!isConnected) continue;
            Announce();
            break;
        }
        isMonitoring = false;
    }

    /// <summary>Asks the tester's address. Any answer counts as a connection, an error page too.</summary>
    public IEnumerator ForceCheckInternet(Action? callback = null)
    {
        if (AllowForceCheck || !isConnected)
        {
            var check = WebRequest.Get(ConnectionTesterLink, CheckTimeout).Send();
            yield return check;
            IsConnected = check.Result != WebResult.ConnectionError;
            if (TimeIn(check) is { } serverTime) CompareClocks(lastCheckedOnline = serverTime);
            Announce();
        }
        callback?.Invoke();
    }

    static void Announce()
    {
        bool isNew = isConnected != previousConnected;
        if (!isNew && !(isConnected && wasDownSinceNotice)) return;
        previousConnected = isConnected;
        wasDownSinceNotice = false;
        if (isNew) Journal.Info($"{Instance.ConnectionTesterLink} {(isConnected ? "answers again" : "does not answer")}.");
        NetworkConnectionStatus?.Invoke();
    }
}
