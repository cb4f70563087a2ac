/*
 * Names entries of the preference store and, by the SameForAllPlayers mark, settles which of them
 * outlive a player. SettingsOfTheDevice collects the marked keys, and ChangeAccount and StartOver
 * hand them to Prefs.DeleteAll as spared, while unmarked ones are deleted. ClearAllAccountData
 * spares none, so there the marked keys go too. Some keys are written elsewhere, such as the
 * literal "visitlobby" in ForgetPlayer.
 */
namespace Quillon;

// The keys of the preference store. Some look garbled and are meant to: stored data is found under them.
public static partial class Constants
{
    // Behind the stored settings
    public const string TutorialKey = "LaN9u0$x";
    /// <summary>
    /// A new setting of the device needs the mark as well as a key; without it, this volume would
    /// be lost at a change of account.
    /// </summary>
    [SameForAllPlayers] public const string MusicVolumeKey = "Mus1cVol";
    [SameForAllPlayers] public const string SFXVolumeKey = "SFXVol";
    [SameForAllPlayers] public const string vibrateKey = "Vibrate";
    /// <summary>
    /// Unmarked among marked neighbours: the value goes with the player.
    /// </summary>
    public const string endlessModeKey = "EndlessMode";
    [SameForAllPlayers] public const string bluetoothHeadsetDelayKey = "BluetoothHeadsetDelay";
    [SameForAllPlayers] public const string headsetDelayKey = "HeadsetDelay";
    [SameForAllPlayers] public const string SensitivityKey = "SenVal";
    [SameForAllPlayers] public const string lateralKey = "lateralval";
    [SameForAllPlayers] public const string ballHopHeightKey = "BallHopHeightVal";
    [SameForAllPlayers] public const string camLerpSpeedKey = "CamLerpVal";
    public const string isInstructionsOpenedKey = "isInstructionsOpenedVal";
    public const string isResultScreenFromTukey = "isResultScreenFromTukey";
    public const string isTutorialToMainkey = "isTutorialToMainkey";
    public const string SongPlayedIDKey = "SongPlayedIDKey";
    public const string SingleTileThumbKey = "SingleTileThumb";
    public const string DoubleTileThumbKey = "DoubleTileThumb";
    public const string LongTileThumbKey = "LongTileThumb";
    public const string SwipeTileTipKey = "SwipeTileTip";
    public const string SwipeLongTileTipKey = "SwipeLongTileTip";
    /// <summary>
    /// Constant and stored text differ, so search stored data for "ShowCoinTipKey". Renaming the
    /// constant keeps old values readable; changing the text does not.
    /// </summary>
    public const string canShowCoinTipKey = "ShowCoinTipKey";
    public const string OfflineTimeSpanUsedKey = "OfflineTimeSpanUsedKey";
    /// <summary>
    /// The blank is part of the key: "CurrentRank" would be a different entry.
    /// </summary>
    public const string CurrentRankKey = "Current Rank";
    [SameForAllPlayers] public const string vsyncTestkey = "V$ncTest";
    public const string eventEndDialogSeenkey = "EventEndDialogSeenKey";
    public const string ProfilePicKey = "Profile Pic";

    // Read and written by other subsystems themselves
    public const string clientVersionKey = "prevClientVersion";
    public const string FCMDeviceTokengenerated = "FCMDeviceTokengenerated";
    public const string prevMedalKey = "PreviousEarnedMedal";
    public const string decoImagesResKey = "DecoResponseKey";
    public const string socialLoginPicKey = "SocialLoginPic";
    public const string LogReqIDKey = "LogRequestId";
    [SameForAllPlayers] public const string currentLanguageKey = "CurrentLanguage";
    [SameForAllPlayers] public const string windowSizeKey = "WindowSize";
    public const string TapTutorialKey = "TapTutorialKey";

    // Reserved
    public const string Usercreated = "Usercreated";
    public const string localDiamondsKey = "localDiamonds";
    public const string eventEndSeenCountKey = "EventEndSeenCountKey";
    public const string checkOldAssets = "haveOldAssetBundles";
    public const string assetDownloadTime = "sysAssetDownloadTime";
    /// <summary>
    /// Unlike the headset delays, this key has no mark, so a value under it does not survive a
    /// change of account.
    /// </summary>
    public const string tileOffsetKey = "TileOffsetVal";
}
