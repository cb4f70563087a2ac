using Dozir;
using Game.Data;
using Lyr;
using Lyr.Data;
using Lyr.Net;
using Offline.Server.MessagePack;
using Quillon.AppEvents;

namespace Quillon;

// The start: fetching the server's configuration and finding out whether the game may run at all.
public sealed partial class AppNetController
{
    /// <summary>
    /// Seconds from a press on "OK" to the next try. A server that is off refuses at once, and the panel would seem never to
    /// have gone.
    /// </summary>
    const float RetryPause = 0.8f;

    public static bool IsRemoteUrlFetched;

    bool isUnderMaintenance;
    ProjectSpecificData? projectSpecificData;

    public static NetConfig config => Content.Load<NetConfig>(nameof(NetConfig))!;

    public override void Initialize()
    {
        Constants.weUpdatedClientVersion = Prefs.GetInt(Constants.clientVersionKey) < config.clientVersion;
        if (Constants.weUpdatedClientVersion) ForgetTheOlderVersionsData();
        AdoptLegacyUserId();

        // The tracker keeps the clock and makes the syncing panel, so it must be there before the first answer.
        _ = NetworkUtils.Instance;
        config.baseUrl = "";
        DownloadConfig(config.configURL);

        foreach (string key in new[] { secretUserID, userName })
            if (!Prefs.Has(key)) Prefs.SetText(key, "");
    }

    public void DownloadConfig(string address)
    {
        Log.Print($"downloading frm url {address}", LogFilter.GameEvent);
        HttpGet(address, nameof(GamePacketType.ServerConfig), OnConfig);
    }

    /// <summary>A panel that the player cannot leave: closing it opens the store, and then the panel again.</summary>
    public static void ShowVersionErrorpopUp() =>
        ShowLastingPanel("Un-Supported Version", "Update to latest Version of App from Store", () =>
        {
            WebPages.Open(Constants.UnsupportedApplyURL);
            ShowVersionErrorpopUp();
        });

    /// <summary>The server tells it anew. What it has not heard of yet, or never does, stays.</summary>
    static void ForgetTheOlderVersionsData()
    {
        var files = SavingSystemConfigSO.Instance;
        files.DeleteAllFile([files.requestFileName, .. UserStateConfig.Marked<KnownOnlyHereAttribute>()]);
        Prefs.SetInt("WaitForApiResponse", 1);
        Prefs.SetInt("visitlobby", 0);
        Prefs.Delete(Constants.prevMedalKey);
        MenuSceneHandler.ResetDataOnGoogleLogin();
    }

    void OnStoreClientVersionReceived(StoreClientVersion message) =>
        Prefs.SetInt(Constants.clientVersionKey, config.clientVersion);

    void OnGetProjectSpecificData(GetProjectSpecificData message) => message.projectSpecificData?.Invoke(projectSpecificData);

    void OnConfig(string key, string? body, string? error)
    {
        var remote = string.IsNullOrEmpty(error) ? JsonPacker.Deserialize<ServerConfig>(body) : null;
        if (!remote.Succeeded)
        {
            ShowNetworkError(error);
            return;
        }
        if (remote.isUnderMaintenance)
        {
            Constants.ShowUnderMaintenancePopup(null);
            isUnderMaintenance = true;
            return;
        }

        Constants.UnsupportedApplyURL = remote.UnsupportedApplyURL;
        if (config.clientVersion < remote.minimumSupportAppVersion) ShowVersionErrorpopUp();
        else if (remote.serverNodes is [_, ..] nodes && !nodes.Exists(string.IsNullOrEmpty)) Apply(remote, nodes);
        else ShowNetworkError("It names no nodes.");
    }

    /// <summary>Names the server: whoever has chosen one with an option may have mistyped it, or not have started it.</summary>
    void ShowNetworkError(string? reason)
    {
        string server = new Uri(config.configURL).GetLeftPart(UriPartial.Authority);
        Journal.Warning($"There is no game server at {server}. {reason}");

        Utils.EventAsync(new NoInterntInSplash("Network Error!", "ID_POP_NOSERVER", TryAgain) { MessageParam = [server] });

        void TryAgain()
        {
            NetworkUtils.Instance.CheckInternetConnection(true);
            Calls.After(RetryPause, () => DownloadConfig(config.configURL), realTime: true);
        }
    }

    void Apply(ServerConfig remote, List<string> nodes)
    {
        config.baseUrl = nodes[0];
        config.analyticsURL = remote.analyticsURL ?? "";
        config.potentialURL = remote.potentialURL ?? "";
        ConfigureNodeExecution(nodes);

        connectionRetryMaxCount = remote.connectionRetryCount;
        retryTimeGap = remote.retryTimeGap;
        RemoteSettings.Adopt(remote);
        NetworkUtils.Instance.runtimeConnectionTesterLink =
            string.IsNullOrEmpty(remote.fetchTimePath) ? TimeAddressOf(remote.contextPath ?? "") : remote.fetchTimePath;

        projectSpecificData = new ProjectSpecificData
        {
            assetsBasedOnGraphicType = remote.assetsBasedOnGraphicType,
            graphicTypeSuffix = remote.graphicTypeSuffix ?? "",
            lowEndphoneMemorySize = remote.lowEndphoneMemorySize,
        };
        ResetProjectSpeci(projectSpecificData);

        IsRemoteUrlFetched = true;
        APIManager.Onreconnect?.Invoke();
        Utils.EventAsync(new OnDownloadServerConfig());
        RemoteSettings.AdoptAfterTheNotice(remote);

        // From here on every request is dropped, and the player must be told why.
        if (!Constants.ForceUpdate) return;
        Constants.ShowUnsupportedPopup(Constants.UnsupportedTitle, Constants.UnsupportedMessage,
            Constants.UnsupportedPlaystoreURL, Constants.UnsupportedApplyURL, Constants.UnsupportedDelay);
    }

    static void ResetProjectSpeci(ProjectSpecificData data)
    {
        ContentManager.Instance.projectSpecificData = data;
        Utils.EventAsync(new SetProjectSpecificData(data));
    }
}
