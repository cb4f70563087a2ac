using System.Collections;
using Lyr;
using PluginEvents.AdNetwork;
using PluginManager.Ads;

namespace Quillon;

/// <summary>Fetches the version file once a run, and hands its part about ads to the ad layer.</summary>
public sealed class BundleVersionChecker : Component
{
    /// <summary>The preference with the last known order of the ad networks.</summary>
    public const string AdNetworksKey = "AdsPriority";

    const float Patience = 10;

    /// <summary>The ad layer has been told.</summary>
    public bool IsPluginInitDone;

    Routine? check;

    protected override void OnWake()
    {
        NetworkUtils.OnGlobalTimeFetched += Check;
        Check();
    }

    protected override void OnDestroyed() => NetworkUtils.OnGlobalTimeFetched -= Check;

    // Again whenever the line is back, until it has worked.
    void Check()
    {
        if (!IsPluginInitDone && check is not { IsDone: false }) check = Run(GetVersionNo());
    }

    IEnumerator GetVersionNo()
    {
        yield return Wait.Until(() => AppNetController.IsRemoteUrlFetched);
        if (string.IsNullOrEmpty(Constants.adsConfigUrl))
        {
            Log.Print("Unable to find the ads network config file =========", LogFilter.GameEvent);
            yield break;
        }

        using var request = WebRequest.Get(Constants.adsConfigUrl, Patience).Send();
        yield return request;
        if (!request.Succeeded || Json.Tree(request.Text) is not { } file || file["build"] is null
            || file["adNetworksSelectionAndPriority"] is not { } networks) yield break;

        // The units first: the ad layer reads them while it starts.
        Prefs.SetText(AdNetworksFactory.AdUnitsKey, $"{file["adproviders"]}");
        Prefs.SetText(AdNetworksKey, $"{networks}");
        IsPluginInitDone = true;
        Utils.EventSync(new InitAdManager($"{networks}"));
    }
}
