using System.Collections;
using Lyr;
using PluginManager.Ads;

namespace Quillon;

/// <summary>Learns once a run which own ads there are, and fetches those that are not on the device yet.</summary>
public sealed class LocalAdDownloader : Component
{
    const string AnswerKey = "localAdRes", Folder = "LocalAds";

    public List<LocalAd> localAdsList = [];

    /// <summary>The list is the server's, of this run or an earlier one.</summary>
    public bool statusSuccess;

    /// <summary>The name under which an ad's file is kept; null for an address that ends in no plain name.</summary>
    public static string? NameOf(LocalAd ad)
    {
        string name = ad.adVideoUrl?[(ad.adVideoUrl.LastIndexOf('/') + 1)..] ?? "";
        return Disk.IsPlainName(name) ? name : null;
    }

    /// <summary>The picture of a downloaded ad.</summary>
    public static string? Read(LocalAd ad) =>
        NameOf(ad) is { } name && File.Exists(PathOf(name)) ? File.ReadAllText(PathOf(name)) : null;

    protected override void OnStart() => After(1, Ask);

    protected override void OnFocusChanged(bool hasFocus)
    {
        if (!hasFocus) StampTheTime();
    }

    protected override void OnQuitting() => StampTheTime();

    protected override void OnDestroyed() => StampTheTime();

    static string PathOf(string name) => Path.Combine(Device.DataFolder, Folder, name);

    static void StampTheTime()
    {
        VelmoraAdMob.SetAppMinimiseTime();
        VelmoraAdMob.SetAppRestartTime();
    }

    void Ask() => Constants.CallApi<LocalAdInfoResponse>(new LocalAdInfoRequest(), answer =>
    {
        if (answer.SucceededOnline) LocalDataHandler.SaveDataLocally(answer, AnswerKey);
        else answer = LocalDataHandler.GetLocalData<LocalAdInfoResponse>(AnswerKey);
        if (answer?.localAdsList is not { } ads) return;
        (statusSuccess, localAdsList) = (true, ads);
        Run(Download(ads));
    });

    IEnumerator Download(List<LocalAd> ads)
    {
        yield return null;
        foreach (var ad in ads)
        {
            if (NameOf(ad) is not { } name || File.Exists(PathOf(name))) continue;
            using var request = WebRequest.Get(ad.adVideoUrl!).Send();
            yield return request;
            if (!request.Succeeded)
            {
                Log.Print($"Error downloading video: {request.Error}", LogFilter.Network);
                yield break;
            }
            if (Vault.TryReplace(PathOf(name), request.Bytes))
                Log.Print($"Video downloaded to: {PathOf(name)}", LogFilter.Network);
        }
    }
}
