using Game.Data;
using static Lyr.GameConsts;

namespace Lyr.Data;

/// <summary>
/// Knows whether this device counts as SD or HD. Until the server's configuration has arrived, every one is SD.
/// </summary>
public sealed class ContentManager
{
    public ProjectSpecificData? projectSpecificData;

    public static ContentManager Instance { get; } = new();

    /// <summary>Makes a container and has it read its data.</summary>
    public static T Load<T>() where T : IDataContainer, new()
    {
        T container = new();
        if (AssetBundleManager.GetAssetBundle(container.AssetBundleKey) is { } bundle) container.ReadAssetBundle(bundle);
        else container.ReadLocal();
        return container;
    }

    public GameGraphicsType GetGameGraphicType() =>
        GetProjectSpecificData() is { assetsBasedOnGraphicType: true } settings
        && settings.lowEndphoneMemorySize < Device.MemoryInMegabytes
            ? GameGraphicsType.HD
            : GameGraphicsType.SD;

    public ProjectSpecificData GetProjectSpecificData()
    {
        if (projectSpecificData is null)
            Utils.EventAsync(new GetProjectSpecificData(answer => projectSpecificData = answer ?? new ProjectSpecificData()));
        return projectSpecificData ?? new ProjectSpecificData();
    }
}
