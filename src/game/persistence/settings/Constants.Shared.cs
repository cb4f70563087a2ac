namespace Quillon;

// What screens hand to each other while the program runs. Nothing here is stored.
public static partial class Constants
{
    // The run
    public static bool enableUserInput = true;
    public static bool isFirstTileOrRewind;
    public static bool isLastTileToPause;
    public static bool isGamePaused;
    public static bool isResultScreen;
    public static bool endlessTrackMode;
    public static bool IsInPlayArea;
    public static Vector3 tapPos;
    public static float songMaxScore;
    public static string SelectedShield = "";
    public static string SelectedBooster = "";

    // While one of these is set, the start tiles take no presses
    public static bool IsPowerUpScreenActive, RestrictTap;

    // Device and connection
    public static bool IsInternetReachable = true;
    public static bool IsLowEndDevice = true;
    public static bool IsBluetoothHeadsetConnected;
    public static int NumberOfNodes = 3;
    public static DateTime TimeLastChecked;

    /// <summary>The screen of the last visit report, which is not sent twice in a row.</summary>
    public static string prereqtype = "none";

    // Start-up and loading
    public static bool reloadApplication = true;
    public static bool introReloaded;
    public static bool weUpdatedClientVersion;
    public static bool isGamePlayBtnClicked;
    public static bool mainLobbySongCardDownloaded, IsMainMenuLoaded;

    // Which panels were opened. Back does not ask them: it follows the history of screens
    public static bool discoveryPannel, tutorialScreenOptionsPanel, mainmenuScreenAudioSyncPanel;

    // What the menus are showing
    public static bool isdiscoveryReady, isSongLoaderEnabled;
    public static bool EnteredOptionsLanguageScreen, LanguageSelectbtnPressed;

    // What has changed, so that a screen must refresh
    public static bool newsongpurchase;
    public static bool shouldBallUIReload = true;
    public static Action? OnNewEventNotifier;

    // The player
    public static bool ShowLoginPopup;

    /// <summary>Shows the friends' boards, brags and activity, and lets players be searched by name.</summary>
    public static bool EnableFriendsActivity;

    public static int dailyRewards_DisplayUnlockLevel = 2;
    public static int slotCount_DisplayUnlockLevel = 3;
}
