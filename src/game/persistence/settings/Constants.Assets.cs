using Lyr;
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

    /// <summary>The address of a built-in avatar, on the host that the configuration came from.</summary>
    public static string GetIconBaseUrl(string avatarId) =>
        $"{new Uri(AppNetController.config.configURL).GetLeftPart(UriPartial.Authority)}/Games/Quillon/profilePic/{avatarId}.png";

    /// <summary>Shows the theme's picture if the player has one, and else the screen's own.</summary>
    public static void UpdateBG(Node themeBg, Node defaultBg)
    {
        string? address = UserStates.Read<GameThemeState>().bgUrl;
        (themeBg.Active, defaultBg.Active) = (address.HasValue(), !address.HasValue());
        if (!address.HasValue()) return;
        APIManager.instance?.DownloadImage(address, texture =>
        {
            if (texture != null && themeBg != null) themeBg.Get<Image>()?.Sprite = TextureToSprite(texture);
        });
    }
}
