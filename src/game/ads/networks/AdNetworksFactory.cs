using Lyr;
using Newtonsoft.Json.Linq;
using Quillon;
using static PluginManager.Ads.AdPlacementTypes;

namespace PluginManager.Ads;

/// <summary>
/// Makes the networks that the server's document names, one adapter for each, and keeps the order in which they are tried.
/// </summary>
public sealed class AdNetworksFactory(AdManager manager, ADIDS ids)
{
    /// <summary>The preference with the ad units, which came with the document.</summary>
    public const string AdUnitsKey = "AdProviders";

    const int UsualLimit = 5, MostRounds = 10;

    readonly Dictionary<string, IAdBase> allAdNetworks = [];
    readonly List<IAdBase> bannerAdNetworks = [], interstitialAdNetworks = [], videoAdNetworks = [];

    /// <summary>The daily number of videos by the network's place in a list.</summary>
    int[] maxLimits = [];

    AdProviderConfig placemenetdata = new();

    /// <summary>How often a wish for a video goes through all networks.</summary>
    public int MaxRetryCount { get; private set; } = 1;

    public IReadOnlyList<IAdBase> GetAdNetworksForBanner => bannerAdNetworks;
    public IReadOnlyList<IAdBase> GetAdNetworksForInterstitial => interstitialAdNetworks;
    public IReadOnlyList<IAdBase> GetAdNetworksForVideo => videoAdNetworks;

    public void InitAdNetworks(string document)
    {
        var tree = Json.Tree(document) ?? [];
        maxLimits = [.. Values<int>(tree, "AdsMaxLimit").Select(limit => limit < 1 ? UsualLimit : limit)];
        MaxRetryCount = Math.Clamp((int?)(tree["MaxRetryCap"] as JValue) ?? 0, 1, MostRounds);

        try
        {
            placemenetdata = Json.Read<AdProviderConfig>($$"""{"adproviders":{{Prefs.GetText(AdUnitsKey)}}}""");
        }
        catch (Newtonsoft.Json.JsonException)
        {
            Log.Warning("******Problem with PlacementIDS json data*******");
        }

        // The last list that names a network decides its daily number.
        InstantiateAdNetworks(tree, "Interstitial", Interstitial);
        InstantiateAdNetworks(tree, "VideoAds", RewardVideo);
        InstantiateAdNetworks(tree, "OpenAds", OpenAd);
        InstantiateAdNetworks(tree, "Banner", Banner);
    }

    static IEnumerable<T> Values<T>(JObject tree, string key) => (tree[key] as JArray)?.Values<T>().OfType<T>() ?? [];

    void InstantiateAdNetworks(JObject tree, string key, AdPlacementTypes kind)
    {
        try
        {
            foreach (var (place, name) in Values<string>(tree, key).Index())
            {
                string token = name.ToLowerInvariant();
                if (NetworkOf(token) is not { } network)
                {
                    Log.Print($"Given Network is not available  :{token}", LogFilter.GameEvent);
                    continue;
                }
                if (place < maxLimits.Length) network.MaxAdsPerDay = maxLimits[place];
                Enlist(network, token, kind);
            }
        }
        catch (Exception error)
        {
            // One bad list must not cost the player the other kinds.
            Log.Error($"{key} ad issue found: {error.Message}");
        }
    }

    IAdBase? NetworkOf(string token)
    {
        if (allAdNetworks.TryGetValue(token, out var known)) return known;
        var units = placemenetdata.GetProviderData(token);
        IAdBase? network = token switch
        {
            VelmoraAdMob.Token => new VelmoraAdMob(ids) { PlacementData = units },
            VelmoraEngineAds.Token => new VelmoraEngineAds(ids) { PlacementData = units },
            _ => null,
        };
        if (network is null) return null;
        manager.Hear(network);
        return allAdNetworks[token] = network;
    }

    void Enlist(IAdBase network, string token, AdPlacementTypes kind)
    {
        switch (kind)
        {
            case Interstitial:
                interstitialAdNetworks.Add(network);
                network.RequestInterstitial();
                break;
            case RewardVideo:
                videoAdNetworks.Add(network);
                network.RequestVideoAd();
                break;
            case OpenAd:
                network.RequestOpenAd();
                break;
            case Banner:
                // There is one strip, and only this network has any for it.
                if (token == VelmoraAdMob.Token && bannerAdNetworks.Count == 0) bannerAdNetworks.Add(network);
                network.RequestBanner();
                break;
        }
    }
}
