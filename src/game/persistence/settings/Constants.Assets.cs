using Lyr.Data;
using static Lyr.Data.DataConsts.AssetDataBundleKeys;

namespace Quillon;

// Short ways to content. The callback runs before the call returns, with null for what is missing.
public static partial class Constants
{
    public static void GetPrefab(string name, Action<Template?> callback) =>
        Utils.EventAsync(new LoadPrefabEvent(UIPrefabs, name, callback));

    public static void Getgameobject(string name, Action<Template?> callback) => GetPrefab(name, callback);

    public static void GetTextAsset(string file, Action<string?> callback) =>
        Utils.EventAsync(new LoadTextAssetEvent(UIPrefabs, file, callback));

    public static void GetTexture(string name, Action<Texture?> callback) =>
        Utils.EventAsync(new LoadTextureEvent("gamecontent@hd", name, callback));

    public static void Getsongcard(Action<Template?> callback) => GetPrefab("MyStoreCard", callback);

    public static void GetLobbySongcard(Action<Template?> callback) => GetPrefab("LobbyCard", callback);

    public static void GetTutorialsongcard(Action<Template?> callback) => GetPrefab("SongCardPrefab", callback);

    public static void Getsongcollectioncard(Action<Template?> callback) => GetPrefab("SongStoreItemCard", callback);

    public static void GetJournetsongcard(Action<Template?> callback) => GetPrefab("JourneySongCard", callback);

    /// <summary>A sprite of the whole texture; a black one when there is none.</summary>
    public static Sprite TextureToSprite(Texture? texture) => new(texture.OrNull() ?? Texture.Black);

    public static Sprite? ConvertToSprite(Texture? texture) => texture == null ? null : new Sprite(texture);

    public static void DestroyAllChildren(Node parent, bool immediately = false)
    {
        foreach (var child in parent.Children.Reverse())
        {
            if (immediately) child.DestroyNow();
            else child.Destroy();
        }
    }

    public static void DeActivateAllChildren(Node parent)
    {
        foreach (var child in parent.Children.Reverse()) child.Active = false;
    }
}
