using Lyr.Net;

namespace Quillon;

// Values that the server's configuration replaces once at every start. Addresses have no built-in value.
public static partial class Constants
{
    // Versions
    public static bool ForceUpdate;
    public static string? UnsupportedApplyURL = "";
    public static string? UnsupportedTitle = "INCOMPATABLE VERSION!";
    public static string? UnsupportedMessage = "";
    public static string? UnsupportedPlaystoreURL = "";
    public static float UnsupportedDelay = 1;
    public static long currentBuildUploadedTS;

    // Network
    public static bool isApiEntryptionEnabled = true;
    public static string? rateUsUrl = "";
    public static string? supportUrl = "";
    public static string? supportEmail = "";
    public static string? UploadPicUrl = "";
    public static string? UploadLogUrl = "";
    public static string? localizationURL = "";
    public static int locFileVersion = 3;
    public static long OfflineTimeLimitVal;
    public static int AssetDownloadProgressType;
    public static float AssetBundlesSize;
    public static int downloadLimitHours;
    public static float minimumDownloadPercentage = 0.1f;

    /// <summary>Seconds between two uploads of issue reports.</summary>
    public static float PotentialApiTimeRate = 120;

    // Log files
    public static int logMaxMessageLenth = 256000;
    public static float logMaxFileSizeInMB = 3;
    public static int logMaxDirectorySizeInMB = 30;

    // The run
    public static float maxHeightClampVal = 0.35f;
    public static float minHeightClampVal;
    public static float tileOffset = 0.5f;
    public static float tileOffsetMultiplier = 2;
    public static float TapZoneGridSize;
    public static bool tappedPosition;
    public static float minRangeBwTileToSelector = 8;

    /// <summary>So much of the screen's width makes a drag a swipe, which sets a waiting run going.</summary>
    public static float swipeThreashold = 0.01f;

    public static int TILE_SPEED_IDX = 10;
    public static float swipeArrowMinSpeed = 1;
    public static float swipeArrowMaxSpeed = 1.5f;
    public static float defaultSensitivityVal = 1;
    public static float SenstivityLerpValue = 10;
    public static float MaxBoosterMultiplier;
    public static int MultiplierBoosterLimit = 1;

    /// <summary>Seconds by which a wireless headset is taken to be late until the player has measured it.</summary>
    public static float defaultBluetoothHeadsetDelay = 0.35f;

    /// <summary>The ranges by which a landing is judged.</summary>
    public static float[] qualityRanges = [1, 100, 0.2f, 2];

    /// <summary>How many of the coming runs begin with the countdown.</summary>
    public static int InGameCountDownRepeatValue;

    // Endless rounds: one entry a round, the last for all later ones
    public static float[] easy_Endless_trackSpeed = [0, 0.2f, 0.3f, 0.4f];
    public static float[] medium_Endless_trackSpeed = [0, 0.25f, 0.35f, 0.45f];
    public static float[] hard_Endless_trackSpeed = [0, 0.3f, 0.4f, 0.5f];
    public static float[] tileGapMultiplier = [1.7f, 1.75f, 1.9f, 1.95f, 1.9f, 1.9f];
    public static float roundMultiplier = 1.25f;

    // The frame-rate test
    public static bool IsVysncTestEnabled = true;
    public static float VsyncThreshold = 1.2f;
    public static float VsyncObservatioDuration = 6;

    // Imported songs; lengths in seconds
    public static int customScoreFactorPerSec = 200;
    public static int customCollectableFactorPerMin = 6;
    public static float minCustomLength = 30;
    public static float maxCustomLength = 300;

    // Beat analysis; the two vectors are (least, most)
    public static Vector2 numberOfMovingTiles;
    public static Vector2 numberOfDecoyTiles;
    public static int MinIndexForMovingTile = 10;
    public static int NUMBER_CUTS_PER_BEAT = 2;
    public static float minimumGap = 0.25f;
    public static int SAMPLE_SIZE_IN_DOZIR = 2;
    public static float MINIMUM_BEAT_LENGTH_FOR_CLOSE_TILES = 0.5f;
    public static float FRAME_WINDOW_PERCENTAGE = 1.2f;
    public static float NEAR_TILE_OFFSET = 0.15f;
    public static float TILE_OFFSET_MIN = 0.15f;
    public static float TILE_OFFSET_MAX = 0.6f;
    public static float beat_sync;
    public static float averagemultiplier = 2.4f;
    public static int decoyTilesPercentage = 20;
    public static int movingTilesPercentage = 20;

    // Menus
    public static bool isSongTagActiveInDiscover;
    public static bool EnableSearchInCollection;
    public static bool EnableCardPreview;
    public static bool isSongCardDisplay;
    public static bool isSongSlotDisplay;
    public static bool ShowPopUpBeforeGalleryPermission;
    public static int MaxSongCount = 100;

    /// <summary>What long lists once left free for the tabs below them. By now pages end there, and nothing reads it.</summary>
    public static float scrollAdjustVal = 200;

    public static float NoCoinsCoolDownTimeInHours;
    public static string? storeBGColorCodes = "";
    public static string? DifficultyText;

    // Tutorial
    public static string? TapTutorialJsonUrl;
    public static string? TapTutorialSongUrl;
    public static string? TapTutorialVideoUrl;
    public static int TapTutorialMaxConsecutiveTileCount;
    public static bool IsSkipEnabledInTutorialUI = true;
    public static int RedirectToSongsIfTutorialSkipped;
    public static int RedirectToSongsIfTutorialCompleted = 1;

    // Live events
    public static int eventUnlocksAt = -1;
    public static string[] eventTypesAllowedInOffline = ["DailyEvent", "LiveEvent", "SeasonalEvent", "WeeklyEvent"];

    // Ads
    public static string? adsConfigUrl;
    public static string? adorientation = "Portrait";
    public static float AdsReCheckDelay = 2;
    public static bool ShowLocalAds;
    public static bool adBeforeResultScreen = true;
    public static int minimumLevelToShowAds;
    public static string[]? InMobiPlacementIds = [""];
    public static int LastMinimisedDurationforOpenAd = 5;
    public static int LastClosedDurationforOpenAd = 5;
    public static float DisableDurationOfOpenAdOnOtherAds = 30;
    public static bool BannerAdOnGamePlay;
    public static string? BannerSize = "auto";

    /// <summary>One digit for each screen; above 0 it shows a banner.</summary>
    public static string? BannerAdsVisibility = "1101011011111";

    // From the global configuration, when the session cache is given it. A run reads GlobalConfigState instead.
    public static int[] DiamondsCostPerTurn = new int[3];
    public static int PointsPerPerfect, PointsPerGreat, PointsPerGood, PointsPerFar, PointsForMiss;
    public static int PointsPerPerfectforShield, PointsPerGreatforShield, PointsPerGoodforShield, PointsPerFarforShield;
    public static int PointsForMissforShield;
    public static int ForgiveModeMaxCount;
    public static string? AlbumCoverRootUrl;
    public static int mincoinstopurchasesong = 1000;

    public static float tileOffsetVal { get => tileOffset; set => tileOffset = value; }

    /// <summary>Seconds that the game may be played without a connection.</summary>
    public static long OfflineTimeLimit
    {
        get => OfflineTimeLimitVal != 0 ? OfflineTimeLimitVal : SavingSystemConfigSO.Instance.offlineTimeLimit;
        set => OfflineTimeLimitVal = value;
    }
}
