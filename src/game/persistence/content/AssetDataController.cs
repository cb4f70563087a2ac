/*
 * Connects the typed asset requests on the bus to ContentReader, which loads what they name.
 * Registering and deregistering share one list of events, so a type added there is covered both
 * ways.
 */
namespace Lyr.Data;

/// <summary>Answers the asset requests from the content that comes with the game.</summary>
public sealed class AssetDataController : IDataContainer
{
    public override void RegisterListners() => Listen(on: true);

    public override void DeRegisterListners() => Listen(on: false);

    static void Listen(bool on)
    {
        Utils.EM.Listen<LoadPrefabEvent>(Answer, on);
        Utils.EM.Listen<LoadSpriteEvent>(Answer, on);
        Utils.EM.Listen<LoadTextureEvent>(Answer, on);
        Utils.EM.Listen<LoadTextAssetEvent>(Answer, on);
        Utils.EM.Listen<LoadAnimatorControllerEvent>(Answer, on);
        Utils.EM.Listen<LoadScriptableObjectEvent>(Answer, on);
        Utils.EM.Listen<LoadBundle>(OnLoadBundle, on);
    }

    static void OnLoadBundle(LoadBundle request) =>
        ContentReader.LoadBundle(request.assetBundleKey, request.action, request.progress);

    /// <summary>
    /// T follows from the base record of each event, so LoadSpriteEvent arrives here with Sprite.
    /// Only assetRelativePath is used; assetBundleKey has no influence.
    /// </summary>
    static void Answer<T>(AssetBaseClass<T> request) where T : class
    {
        // Without a callback nothing is loaded, and a missing template is not logged either.
        if (request.callback is not { } callback) return;
        ContentReader.LoadAssetType<T>(request.assetRelativePath, asset =>
        {
            if (asset is null && request is LoadPrefabEvent { assetRelativePath: var path })
                Log.Error($"There is no template \"{path}\". A Register that QuillonGame calls has to make it known.");
            callback(asset);
        });
    }
}
