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
}
