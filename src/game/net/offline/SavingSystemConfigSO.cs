using Lyr.Net.Interceptor;
using Quillon;

namespace Lyr.Net;

/// <summary>The settings of playing without a connection.</summary>
public sealed class SavingSystemConfigSO
{
    public const string SAVING_SYSTEM_CONFIG_TAG = "SavingSystemConfigSO";

    /// <summary>Stored answers may be used and requests queued.</summary>
    public bool enabled = true;

    /// <summary>What the connectivity check asks until the server's configuration names an address.</summary>
    public string connectionTesterLink = "";

    public string offlineModeEncryptionKey = SharedSettings.Current.offlineModeEncryptionKey;
    public string requestFileName = "OfflineRequests.json";
    public string responseFileName = "OfflineResponses.json";

    /// <summary>From this many queued requests on, only important ones are added.</summary>
    public int requestQueueLength = 10;

    /// <summary>Seconds of play without a connection, when the server's configuration gives none.</summary>
    public long offlineTimeLimit = 7200000;

    /// <summary>Seconds after which a stored answer stands in for a slow server.</summary>
    public float requestTimeoutTimer = 90;

    /// <summary>The part of a bundle that has to come in half a minute, or the player hears that the line is lost.</summary>
    public float minimumLoadPercentage = 0.1f;

    public static SavingSystemConfigSO Instance => Content.Load<SavingSystemConfigSO>(SAVING_SYSTEM_CONFIG_TAG)!;

    public string GetFulRequestFileName => Path.Combine(Device.DataFolder, requestFileName);
    public string GetFulResponseFileName => Path.Combine(Device.DataFolder, responseFileName);

    public static void Initialize() => _ = Instance;

    /// <summary>The queue in memory stays: its entries carry their own user id and are still owed to the server.</summary>
    public void DeleteRequestFile() => KeptFile.Delete(GetFulRequestFileName);

    /// <summary>The history in memory goes too, or the next answer would write the old player's back.</summary>
    public void DeleteResponseFile()
    {
        ResponseInterceptor.instance?.Clear();
        KeptFile.Delete(GetFulResponseFileName);
    }

    /// <summary>Deletes both offline files and the user states, but none whose name contains one of the spared texts.</summary>
    public void DeleteAllFile(params IEnumerable<string> ignoreList)
    {
        if (!IsSpared(requestFileName)) DeleteRequestFile();
        if (!IsSpared(responseFileName)) DeleteResponseFile();

        var states = new DirectoryInfo(Path.Combine(Device.DataFolder, "UserStates"));
        if (!states.Exists) return;
        foreach (var file in states.GetFiles())
            if (!IsSpared(file.Name)) KeptFile.Delete(file.FullName);

        bool IsSpared(string name) => ignoreList.Any(name.Contains);
    }
}
