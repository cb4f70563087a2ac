namespace Lyr.Data;

/// <summary>Asks for an asset by its path. The callback runs before the send returns, with null for a missing one.</summary>
public abstract record AssetBaseClass<T>(string? assetBundleKey, string? assetRelativePath, Action<T?>? callback) : GameEvent
    where T : class
{
    public sealed override string ToString() => $"LoadAnimator :{assetBundleKey}, Prefab = {assetRelativePath}";
}

public sealed record LoadPrefabEvent(string? assetBundleKey, string? assetRelativePath, Action<Template?>? callback)
    : AssetBaseClass<Template>(assetBundleKey, assetRelativePath, callback);

public sealed record LoadSpriteEvent(string? assetBundleKey, string? assetRelativePath, Action<Sprite?>? callback)
    : AssetBaseClass<Sprite>(assetBundleKey, assetRelativePath, callback);

public sealed record LoadTextureEvent(string? assetBundleKey, string? assetRelativePath, Action<Texture?>? callback)
    : AssetBaseClass<Texture>(assetBundleKey, assetRelativePath, callback);

public sealed record LoadTextAssetEvent(string? assetBundleKey, string? assetRelativePath, Action<string?>? callback)
    : AssetBaseClass<string>(assetBundleKey, assetRelativePath, callback);

public sealed record LoadAnimatorControllerEvent(string? assetBundleKey, string? assetRelativePath, Action<StateChart?>? callback)
    : AssetBaseClass<StateChart>(assetBundleKey, assetRelativePath, callback);

/// <summary>Asks for a configuration asset of any class.</summary>
public sealed record LoadScriptableObjectEvent(string? assetBundleKey, string? assetRelativePath, Action<object?>? callback)
    : AssetBaseClass<object>(assetBundleKey, assetRelativePath, callback);

public sealed record AddDataConainerEvent(IDataContainer? container) : GameEvent;

public sealed record RemoveDataConainerEvent(IDataContainer? container) : GameEvent;

/// <summary>Asks the network layer for the graphics settings; null until the configuration has arrived.</summary>
public sealed record GetProjectSpecificData(Action<Game.Data.ProjectSpecificData?>? projectSpecificData) : GameEvent;

public sealed record SetProjectSpecificData(Game.Data.ProjectSpecificData? projectSpecificData) : GameEvent;
