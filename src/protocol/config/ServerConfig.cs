/*
 * Carries the settings that the server hands to the game in one flat record, from the version
 * check through the tuning of a run to ads and menu. It has no logic of its own: whoever builds it
 * sets the public fields, and Json writes each of them under its exact name, zeros and nulls
 * included. A field without an initializer therefore goes out as 0, false or null rather than
 * being absent, so a new one needs an initializer wherever that would be a wrong setting. The
 * inherited status starts as Success, so a fresh record already counts as a successful answer.
 */
namespace Quillon;

/// <summary>
/// What the game fetches before all else. A member that is left out overwrites the game's own value with the default here.
/// </summary>
public sealed class ServerConfig : BaseResponse<ServerConfig>
{
    // Who may play
    public bool isUnderMaintenance;
    public int minimumSupportAppVersion;
    public bool forceUpdate;
    public string? UnsupportedApplyURL;
    public string? unsupportedTitle;
    public string? unsupportedMessage;
    public string? unsupportedPlaystoreURL;
    public float unsupportedDelay;

    // The line to the server; times are in seconds
    public List<string>? serverNodes;
    public string? contextPath;
    public string? fetchTimePath;
    public string? analyticsURL;
    public string? potentialURL;
    public int connectionRetryCount = 1;
    public float retryTimeGap = 1;
    /// <summary>
    /// The spelling is the JSON key, as for the other fields here. Respelled, it would be written
    /// under another key, and a reader that looks for this one would not find it.
    /// </summary>
    public bool isApiEntryptionEnabled;
    /// <summary>
    /// In seconds, so the default is 600 / 60 = 10 minutes. A value given in milliseconds would
    /// make the limit a thousand times longer.
    /// </summary>
    public long offlineTimeLimit = 600;
    public float PotentialApiTimeRate;

    // Addresses
    public string? localizationURL;
    public int locFileVersion;
    public string? adsConfigUrl;
    public string? UploadLogUrl;
    public string? uploadPicUrl;
    public string? supportUrl;
    public string? supportEmail;
    public string? rateUsUrl;

    // Downloads and logs
    public long currentBuildUploadedTS;
    public ImageDownloadableResolutions? imageDownloadableResolutions;
    public int assetDownloadProgressType;
    public float assetbundlesSize = 8;
    public int downloadLimitHours = 7;
    public float minimumDownloadPercentage;
    public int logMaxMessageLenth;
    public float logMaxFileSizeInMB;
    public int logMaxDirectorySizeInMB;

    // The device
    public bool assetsBasedOnGraphicType;
    public float lowEndphoneMemorySize;
    public float midEndphoneMemorySize;
    public string? graphicTypeSuffix;
    public bool shouldEditorReturnHDAssets;
    public float vsyncThreshold;
    public float vsyncObservationTime;
    public int vsyncTestEnable;
    public float bluetoothHeadSetDefaultDelayInms;

    // The run
    public float ballHopHeightVal;
    public float lateralMoveSpeed;
    public float maxHeightClampVal;
    public float minHeightClampVal;
    public float beatOffsetVal = 0.5f;
    public float tileOffsetMultiplier = 0.3f;
    public int TILE_SPEED_IDX = 10;
    public int MinIndexForMovingTile = 10;
    /// <summary>
    /// A struct, so when unset it is the range 0 to 0 and not null. It is written as an object with
    /// min and max; ToVector2 is a method and adds nothing to the text.
    /// </summary>
    public MinMaxIntValue numberOfMovingTiles;
    public MinMaxIntValue numberOfDecoyTiles;
    public List<int>? tilePoolSizes;
    public List<float>? qualityRanges;
    public float swipeArrowMinSpeed;
    public float swipeArrowMaxSpeed;
    public float defaultBallSensitivty = 0.05f;
    public float SenstivityLerpValue = 10;
    public bool InGameConsiderTapPosition;
    public float InGameSwipeThreshold = 4;
    public float InGameMinRangeBwTileToSelector;
    public int InGameCountDownRepeatValue;
    public float tapZoneGridSize = 0.1f;
    public float maxBoosterMultiplier = 30;
    public int MultiplierBoosterLimit = 1;
    public float roundMultiplier = 1.25f;
    public List<float>? tileGapMultiplier;
    public List<float>? easy_Endless_trackSpeed;
    public List<float>? medium_Endless_trackSpeed;
    public List<float>? hard_Endless_trackSpeed;
    public SkillData? skillData;
    public WaveFXData? waveFXData;

    // Imported songs and their generated tracks
    public int customScoreFactorPerSec;
    public int customCollectableFactorPerMin;
    public float customSongMinDuration;
    public float customSongMaxDuration;
    public int NUMBER_CUTS_PER_BEAT;
    public float minimumGap;
    public int SAMPLE_SIZE_IN_DOZIR;
    public float MINIMUM_BEAT_LENGTH_FOR_CLOSE_TILES;
    public float FRAME_WINDOW_PERCENTAGE;
    public float NEAR_TILE_OFFSET;
    public float TILE_OFFSET_MIN;
    public float TILE_OFFSET_MAX;
    public float beat_sync;
    public float averagemultiplier;
    public int movingTilesPercentage;
    public int decoyTilesPercentage;

    // The tutorial
    public string? tutorialJsonUrl;
    public string? tutorialSongUrl;
    public string? tutorialVideoUrl;
    public int tutorialConsecutiveCount;
    public bool isSkipEnabledInTutorialUI;
    public int redirectToSongsIfTutorialSkipped;
    public int redirectToSongsIfTutorialCompleted;

    // Ads
    public AdsInfo? adsInfo;
    public string? adOrientation;
    public List<string>? InMobiPlacementIds;
    public int minimumLevelToShowAds = 1;
    public bool ShowLocalAds;
    public bool adBeforeResultScreen;
    public float AdsReCheckDelay;
    public int lastMinimisedTimeSpan = 5;
    public int lastClosedTimeSpanOpenAd = 5;
    public bool showBannerAdOnGamePlay;
    /// <summary>
    /// A text of fourteen digits. As a number it would be too large for an int, and a value that
    /// begins with zeros would lose them.
    /// </summary>
    public string bannerAdScreenVisibility = "11010010111111";
    /// <summary>
    /// If the key is missing from a text that Json reads, this stays "auto". An explicit null there
    /// replaces it, although the type is not nullable.
    /// </summary>
    public string BannerSize = "auto";
    public float DisableDurationOfOpenAdOnOtherAds = 30;

    // The menu
    public float scrollAdjustVal;
    public bool isSongTagActiveInDiscover;
    /// <summary>
    /// An int although its name sounds like a switch, so it is written as a number. Turning it into
    /// a bool would write false or true instead.
    /// </summary>
    public int enableSearchInCollection;
    public float noCoinsPopupCoolDownTime;
    public bool showPopUpBeforeGalleryPermission;
    public string? storeBGColorCodes;
    public bool enableCardPreview;
    public string? difficultyText;
    public bool isSongCardDisplay;
    public bool isSongSlotDisplay;
    public List<string>? eventTypesAllowedInOffline;
    public int eventUnlocksAt = -1;
    public int maxSongCount = 100;
}
