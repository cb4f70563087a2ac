namespace AssetBundles;

/// <summary>Where bundles lie: below each root, in a folder for each platform.</summary>
public static class Utility
{
    public const string AssetBundlesOutputPath = "AssetBundles";

    /// <summary>The bundles that come with the game. Its own server offers them below "/bundles" too.</summary>
    public static string StreamingAssets => Path.Combine(Content.Folder, "bundles");

    public static string GetPlatformName() => GetPlatformForAssetBundles(Device.Platform);

    public static string GetPlatformForAssetBundles(string platform)
    {
        switch (platform)
        {
            case "macOS": return "StandaloneOSX";
            case "Windows": return "StandaloneWindows";
            case "Linux": return "StandaloneLinux";
            case "iPhone": return "iOS";
            case "Android" or "WebGL" or "tvOS": return platform;
            default:
                Journal.Info($"Unknown BuildTarget: Using Default Enum Name: {platform}");
                return platform;
        }
    }
}
