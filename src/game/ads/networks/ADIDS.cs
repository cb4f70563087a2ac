namespace PluginManager.Ads;

/// <summary>The ad units that serve while the server names none.</summary>
public sealed class ADIDS
{
    public const string AssetName = "PluginManagerSettings";

    // Of the first network
    public string AdmobInterstitialIdANDROID = "interstitial";
    public string AdmobRewardedVideoIdANDROID = "rewarded";

    // Of the second network
    public string interstitialZoneEngineAdsAndroid = "interstitial";
    public string rewardedVideoZoneEngineAdsAndroid = "rewarded";
    public string gameIdAndroid = "quillon";
}
