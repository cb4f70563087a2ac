using Lyr.Data;

namespace Quillon;

/// <summary>The run's configuration assets, which the content controller hands over before the request returns.</summary>
static class RunAssets
{
    public static T? Load<T>(string path) where T : class
    {
        T? asset = null;
        Utils.EventAsync(new LoadScriptableObjectEvent("uiprefabs", path, answer => asset = answer as T));
        return asset;
    }
}
