/*
 * Serves bundle downloads from the files that come with the game where their manifest allows it,
 * and passes the other commands to the wrapped handler. The constructor reads the manifest once,
 * Handle picks the route for each command by it, and LoadOwn reads the file in the background,
 * turning to the wrapped handler if that yields nothing.
 */
using System.Collections;

namespace AssetBundles;

/// <summary>Takes bundles from those that come with the game, and leaves the rest to another handler.</summary>
public sealed class StreamingAssetsBundleDownloadDecorator : ICommandHandler<AssetBundleDownloadCommand>
{
    readonly string currentPlatform = Utility.GetPlatformName();
    readonly string fullBundlePath;
    readonly ICommandHandler<AssetBundleDownloadCommand> decorated;
    readonly PrioritizationStrategy currentStrategy;
    readonly BundleManifest? manifest;

    public StreamingAssetsBundleDownloadDecorator(
        ICommandHandler<AssetBundleDownloadCommand> decorated, PrioritizationStrategy strategy)
    {
        (this.decorated, currentStrategy) = (decorated, strategy);
        fullBundlePath = Path.Combine(Utility.StreamingAssets, currentPlatform);
        var own = Bundle.FromFile(Path.Combine(fullBundlePath, currentPlatform));
        manifest = own?.Load<BundleManifest>(BundleManifest.AssetName);
        // Comes after the load, and keeps the assets, because Handle goes on asking the manifest
        // for hashes.
        own?.Unload(withAssets: false);
        if (manifest is null)
        {
            Journal.Warning("Unable to retrieve manifest file from StreamingAssets, disabling "
                + "StreamingAssetsBundleDownloadDecorator.");
        }
    }

    public BundleManifest? GetManifest() => manifest;

    public void Handle(AssetBundleDownloadCommand command)
    {
        string name = command.BundleName;
        // The platform's own name is that of the manifest's bundle and goes to the wrapped
        // handler. PrioritizeStreamingAssets skips the hash comparison, so even a name the
        // manifest lacks is tried; otherwise a shipped hash that differs from the command's sends
        // it on.
        bool isOwn = manifest is not null && name != currentPlatform && Disk.IsPlainName(name)
            && (currentStrategy == PrioritizationStrategy.PrioritizeStreamingAssets || manifest.HashOf(name) == command.Hash);
        if (isOwn) AssetBundleDownloaderMonobehaviour.Instance.Run(LoadOwn(command));
        else decorated.Handle(command);
    }

    IEnumerator LoadOwn(AssetBundleDownloadCommand command)
    {
        string name = command.BundleName;
        Journal.Info($"Using StreamingAssets for bundle [{name}]");
        var load = Background.Run(() => Bundle.FromFile(Path.Combine(fullBundlePath, name)));
        yield return load;
        if (load.Result is { } bundle)
        {
            command.OnComplete(bundle);
            yield break;
        }
        // The command has not been completed at this point, so the wrapped handler can still
        // answer it.
        Journal.Warning($"StreamingAssets download failed for bundle [{name}], switching to standard download.");
        decorated.Handle(command);
    }
}
