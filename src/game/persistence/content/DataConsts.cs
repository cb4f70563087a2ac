namespace Lyr.Data;

public static class DataConsts
{
    /// <summary>The groups of content that a request names. They do not decide what is loaded: only the path does.</summary>
    public static class AssetDataBundleKeys
    {
        public const string GameContentKey = "GameContent";
        public const string UIPrefabs = "uiprefabs";
        public const string CommonResources = "CommonResources";
        public const string StoreData = "StoreData";
        public const string StadiumsData = "StadiumData";
        public const string Actors = "Player";
        public const string States = "States";
        public const string AudioFiles = "Audio";
    }

    /// <summary>The names in the file that lists the bundles to download.</summary>
    public static class ConfigFileKeys
    {
        /// <summary>The preference that holds the last such file.</summary>
        public const string offlineConfigFileKey = "AssetBundleConfigFileRawData";

        public const string BundleLink = "link";
        public const string BundleVersion = "version";

        /// <summary>A member of this name is no bundle, but a group of them.</summary>
        public const string GroupNodeSuffix = "GroupNode";

        /// <summary>The groups that are needed before the menu and before a run.</summary>
        public const string BeforeMainMenu = "BeforeMainMenu", BeforeInGame = "BeforeInGame";
    }

    public static class ErrorMessages
    {
        /// <summary>The comment on a download that failed begins so.</summary>
        public const string ErrorDownloadingBundle = "ErrorDownloading";
    }
}
