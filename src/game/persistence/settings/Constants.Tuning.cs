namespace Quillon;

// Tuning that the server does not set, and the developer's switches.
public static partial class Constants
{
    public static int touchLimit = 3;
    public static int TILE_ROTATION_IDX = 1;
    public static float equiWidth = 1;

    /// <summary>Seconds that the first tile's tip waits.</summary>
    public static float TotalToolTipTimerDuration = 3.5f;

    /// <summary>Seconds between an answer and the end of the store's loading overlay.</summary>
    public static float StoreloadingClosedur = 0.3f;

    // Shown and changed by the developer options
    public static float SongVolume = 1;
    public static float closeDistanceThreshold = 1;
    public static float speed = 0.7f;
    public static float maxSongContentScroll;
    public static bool IsPowerUpOwned;

    // Developer switches
    public static bool showDeveloperSwitches;
    public static bool enableCheatMode, alwaysFullStars, alwaysMaxScore, alwaysMaxCoins, isSongplayedCompletly;
    public static bool enableClearLocalFile, enableGodraysFX, enableRingFX, enableEqualizer;
    public static bool enableParticleSystem = true;
    public static bool enableFog = true;

    // Reserved: nothing reads these
    public static string? tempurl;
    public static string? assetbundleURL = "";
    public static int maxMultiplierPoint = 100;
    public static int maxMultiplierLevel = 4;
    public static int defaultRewardAmount = 10;
    public static float equiSpacing = 2;
    public static float delayInitialDuration = 1;
    public static int SelectedCurrenBallID, minLevelToShowAds, LobbySongCardType;
    public static bool isAppleLoginEnabled, helpPanel, optionPanel, ballSelectionPanel;
    public static bool iscountinuepressed, isInputEnabled, DoScaleTime, playSheenEffect, ShowTutorialTap;
    public static List<string>? GameLanguagesList;
    public static Node? underMaintenancePopUp;

    public static float MaxSongContentScroll { get => maxSongContentScroll; set => maxSongContentScroll = value; }
}
