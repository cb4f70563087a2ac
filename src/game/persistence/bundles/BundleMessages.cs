using Lyr;

namespace Game.Event
{
    // The controller answers these. A progress receiver hears from 0 to 1; a callback gets none when there is no such thing.

    /// <summary>Fetches the list of bundles; without it there are none.</summary>
    /// <param name="useLocalIfAvailable">The last list may stand in for one that takes its time.</param>
    public sealed record InitializeAssetBundleSignal(
        string baseURL, Action<bool>? onCompleteLoading, bool useLocalIfAvailable = false) : GameEvent;

    /// <summary>Loads a bundle, after those that were asked for before.</summary>
    public sealed record LoadAssetBundleSignal(string name, Action<Bundle?>? handler, IProgress<float>? progress = null)
        : GameEvent;

    /// <summary>Loads several bundles; what cannot be had is passed over.</summary>
    public sealed record LoadAssetBundlesSignal(List<string> data, Action? handler, IProgress<float>? progress = null)
        : GameEvent;

    /// <summary>Finds an asset in a loaded bundle, or without a path in any.</summary>
    public sealed record GetAssetSignal(string name, string path, Type assetType, Action<object?>? handler) : GameEvent
    {
        public GetAssetSignal(string name, Type assetType, Action<object?>? handler) : this(name, "", assetType, handler) { }
    }

    public sealed record GetAssetBundleSignal(string path, Action<Bundle?>? handler) : GameEvent;

    public sealed record UnloadAssetBundleSignal(string name, bool unloadAllLoadedObjects, bool unloadDependencies) : GameEvent;

    /// <summary>Asks whether the list has a bundle.</summary>
    public sealed record IsBundlePresent(string bundleName, Action<bool>? isBundlePresent) : GameEvent;

    /// <summary>Hears of every load that brings no receiver of its own.</summary>
    public sealed record SetDefaultProgressSignal(IProgress<float>? Progress) : GameEvent;
}

namespace Lyr.Data
{
    /// <summary>Loads the bundle of a kind of content, on an HD device the finer one if there is one.</summary>
    public sealed record LoadBundle(string assetBundleKey, Action<Bundle?>? action, IProgress<float>? progress = null)
        : GameEvent;
}
