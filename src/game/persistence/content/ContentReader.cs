namespace Lyr.Data;

/// <summary>Loads built-in content: on an HD device the variant with the graphics suffix first, then the plain one.</summary>
public static partial class ContentReader
{
    public static void LoadAssetType<T>(string? path, Action<T?> callback) where T : class =>
        callback(string.IsNullOrEmpty(path) ? null : Content.Load<T>(GetNameBasedOnGraphicType(path)) ?? Content.Load<T>(path));

    public static string GetNameBasedOnGraphicType(string name) =>
        ContentManager.Instance.GetGameGraphicType() == GameConsts.GameGraphicsType.HD
            ? name + ContentManager.Instance.GetProjectSpecificData().graphicTypeSuffix
            : name;
}
