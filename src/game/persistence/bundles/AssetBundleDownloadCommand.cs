namespace AssetBundles;

public enum DownloadSettings { UseCacheIfAvailable, DoNotUseCache }

/// <summary>Whether the bundles that come with the game stand in for others of their name, or only for the very same.</summary>
public enum PrioritizationStrategy { PrioritizeRemote, PrioritizeStreamingAssets }

/// <summary>Where the manifest in use comes from.</summary>
public enum PrimaryManifestType { None, Remote, RemoteCached, StreamingAssets }

/// <summary>A bundle to fetch.</summary>
/// <param name="BundleName">The file's name below the handler's address.</param>
/// <param name="OnComplete">Gets the bundle, or none.</param>
public readonly record struct AssetBundleDownloadCommand(string BundleName, Action<Bundle?> OnComplete)
{
    /// <summary>What the content has to be; 0 if that is not known.</summary>
    public UInt128 Hash { get; init; }

    /// <summary>Tells editions apart where there is no hash; 0 for none.</summary>
    public uint Version { get; init; }

    /// <summary>Hears from 0 to 1 how much has come.</summary>
    public IProgress<float>? progress { get; init; }

    /// <summary>Called once if the bundle is not there in time. The download goes on.</summary>
    public Action? OnDownloadAvailable { get; init; }

    /// <summary>The moment in game time by which the bundle should be there; 0 for none.</summary>
    public double downloadTime { get; init; }

    /// <summary>Whether a late download starts over, or is given up when hardly anything has come.</summary>
    public bool retryBundleOnTimeUp { get; init; }
}

public interface ICommandHandler<T>
{
    void Handle(T command);
}
