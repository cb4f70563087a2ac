using System.Collections;
using Newtonsoft.Json.Linq;
using static Lyr.Data.DataConsts.ConfigFileKeys;

namespace Lyr.Data;

/// <param name="url">Below the root address that a download is given.</param>
/// <param name="version">Another number makes a device fetch the bundle anew.</param>
public readonly record struct AssetBundleConfigData(string bundleKey, string url, int version);

/// <summary>
/// The file that lists bundles to download, alone and in groups. The last one that came is kept, for a start without a line.
/// </summary>
public sealed class AssetBundleConfigFileManager
{
    static AssetBundleConfigFileManager? instance;

    readonly Dictionary<string, AssetBundleConfigData> bundlesDictionary = [];
    readonly Dictionary<string, List<string>> bundlesGroupwiseDict = [];

    /// <summary>Hears how the present download went, once.</summary>
    Action<bool, string[]>? downloadStatusCallBack;

    public static AssetBundleConfigFileManager Instance => instance ??= new();

    public static void Reset() => instance = null;

    public bool IsConfigFileLoaded() => GetSavedConfigData() != "";

    public string GetSavedConfigData() => Prefs.GetText(offlineConfigFileKey);

    public void SaveRawConfigData(string text) => Prefs.SetText(offlineConfigFileKey, text);

    /// <param name="timeOut">Seconds of game time. An answer that comes later is still taken, without a word.</param>
    /// <param name="callback">Gets whether it worked, and comments.</param>
    public void DownloadConfigFile(string rootPath, string fileName, float timeOut, Action<bool, string[]>? callback)
    {
        downloadStatusCallBack = callback;
        MonobehaviourHelper.Instance.Run(FetchFile(rootPath, fileName, timeOut));
    }

    public void LoadOfflineConfigData(Action<bool, string[]>? callback)
    {
        bool isThere = IsConfigFileLoaded();
        if (isThere) ConvertRawDataToObject(GetSavedConfigData());
        callback?.Invoke(isThere, [isThere ? "" : "Offline Config file is not Available or Empty"]);
    }

    /// <summary>Adds what the text lists. What is known already is replaced.</summary>
    public void ConvertRawDataToObject(string text) => ReadSingleObject(Quillon.Json.Tree(text), group: null);

    public AssetBundleConfigData? GetBundleData(string bundleKey) =>
        bundlesDictionary.TryGetValue(bundleKey, out var bundle) ? bundle : null;

    public List<string>? GetBundleNamesInGroup(string group)
    {
        if (!IsConfigFileLoaded())
        {
            Log.Error("ConfigFileManager - Config file is not loaded yet !");
            return null;
        }
        if (bundlesGroupwiseDict.TryGetValue(group, out var names)) return names;
        Log.Error($"ConfigFileManager - Either Grouped Bundles Dict is Null (or) Key not found !!. Key : {group}");
        return null;
    }

    /// <summary>Those in groups too.</summary>
    public List<string> GetAllBundlesNames() => [.. bundlesDictionary.Keys];

    void RiseDownloadCallback(bool success, string comment)
    {
        var callback = downloadStatusCallBack;
        downloadStatusCallBack = null;
        callback?.Invoke(success, [comment]);
    }

    IEnumerator FetchFile(string rootPath, string fileName, float timeOut)
    {
        if (rootPath == "" || fileName == "")
        {
            RiseDownloadCallback(false, "ConfigFileManager : File URL is empty !!");
            yield break;
        }

        var request = WebRequest.Get($"{rootPath}/{fileName}").Send();
        for (float elapsed = 0; !request.IsDone && elapsed <= timeOut; elapsed += Time.Delta) yield return null;
        if (!request.IsDone) RiseDownloadCallback(false, "ConfigFileManager : FectingFile Timeout!");
        yield return request;

        if (!request.Succeeded)
        {
            RiseDownloadCallback(false, $"ConfigFileManager : Failed to get file. Error, {request.Error}");
        }
        else if (request.Text == "")
        {
            RiseDownloadCallback(true, "ConfigFileManager : File is Empty !! ");
        }
        else if (Quillon.Json.Tree(request.Text) is null)
        {
            // Such as the sign-in page of a hotel. It must not drive out the last good list.
            RiseDownloadCallback(false, "ConfigFileManager : File is no list of bundles");
        }
        else
        {
            SaveRawConfigData(request.Text);
            ConvertRawDataToObject(request.Text);
            RiseDownloadCallback(true, "ConfigFileManager : File Download successfull");
        }
    }

    void ReadSingleObject(JObject? members, List<string>? group)
    {
        if (members is null)
        {
            Log.Print("ConfigFileManager - Reading Null Dict, so returning", LogFilter.GameEvent);
            return;
        }
        foreach (var (name, value) in members)
        {
            if (name.Contains(GroupNodeSuffix))
            {
                ReadSingleObject(value as JObject, bundlesGroupwiseDict[name.Replace(GroupNodeSuffix, "")] = []);
            }
            else if (value is JObject bundle && int.TryParse($"{bundle[BundleVersion]}", out int version))
            {
                bundlesDictionary[name] = new(name, $"{bundle[BundleLink]}", version);
                group?.Add(name);
            }
        }
    }
}
