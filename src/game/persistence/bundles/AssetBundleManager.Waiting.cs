/*
 * Wraps the callback methods of the manager in tasks and in objects that a routine can yield. Each
 * wrapper passes its own completion method as the callback, so an answer that is there at once
 * completes it before the call returns. Failure arrives as null or false, not as an exception.
 * Each bundle obtained here counts as a reference, to be given back with UnloadBundle.
 */
namespace AssetBundles;

// The same for routines, which yield the answer, and for methods that await it.
public sealed partial class AssetBundleManager
{
    public Task<bool> Initialize()
    {
        TaskCompletionSource<bool> answer = new();
        Initialize(answer.SetResult);
        // With no address the callback overload logs an error and never calls back, so the task
        // would stay open without this.
        if (baseUri is []) answer.SetResult(false);
        return answer.Task;
    }

    /// <summary>Null when there is no address to ask.</summary>
    public AssetBundleManifestAsync? InitializeAsync()
    {
        AssetBundleManifestAsync answer = new();
        Initialize(answer.Complete);
        return baseUri is [] ? null : answer;
    }

    public Task<Bundle?> GetBundle(string name, IProgress<float>? progress = null) =>
        GetBundle(name, DownloadSettings.UseCacheIfAvailable, progress);

    public Task<Bundle?> GetBundle(string name, DownloadSettings settings, IProgress<float>? progress = null)
    {
        TaskCompletionSource<Bundle?> answer = new();
        GetBundle(name, answer.SetResult, settings, progress);
        return answer.Task;
    }

    public AssetBundleAsync GetBundleAsync(string name)
    {
        AssetBundleAsync answer = new();
        GetBundle(name, answer.Complete, DownloadSettings.UseCacheIfAvailable);
        return answer;
    }

    /// <summary>Loads a bundle and then the scene that shows what is in it.</summary>
    public async Task<SceneLoad> LoadLevelAsync(string bundleName, string scene, LoadMode mode)
    {
        try
        {
            // A bundle that cannot be had gives null and does not throw, so the scene check below
            // decides whether loading goes on.
            await GetBundle(bundleName);
            if (!Scenes.Exists(scene)) throw new ArgumentException("There is no such scene.", nameof(scene));
            return Scenes.Load(scene, mode);
        }
        catch
        {
            Journal.Error($"Error while loading the scene {scene} from {bundleName}");
            throw;
        }
    }
}

public sealed class AssetBundleAsync : IWaitable
{
    public Bundle? AssetBundle { get; private set; }

    /// <summary>
    /// Means something only once IsDone is true; until then it is false.
    /// </summary>
    public bool Failed { get; private set; }

    public bool IsDone { get; private set; }

    internal void Complete(Bundle? bundle) => (AssetBundle, Failed, IsDone) = (bundle, bundle == null, true);
}

public sealed class AssetBundleManifestAsync : IWaitable
{
    /// <summary>
    /// Also false when the game's own manifest was taken, although the manager is then initialized.
    /// </summary>
    public bool Success { get; private set; }

    public bool IsDone { get; private set; }

    internal void Complete(bool success) => (Success, IsDone) = (success, true);
}
