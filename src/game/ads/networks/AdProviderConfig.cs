namespace PluginManager.Ads;

/// <summary>The ad units of one network, each kind in the order in which they are tried.</summary>
public struct AdNetworkProvider
{
    /// <summary>The network's token.</summary>
    public string? providername;

    public string[]? interstialids, rewardids, openadsIds, banneradIds;
}

/// <summary>The ad units of all networks.</summary>
public struct AdProviderConfig()
{
    public AdNetworkProvider[]? adproviders = [default];

    /// <summary>The units of a network; none when the configuration does not know it.</summary>
    public readonly AdNetworkProvider GetProviderData(string name) =>
        Array.Find(adproviders ?? [], provider => provider.providername == name);
}
