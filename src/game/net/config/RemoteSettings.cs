/*
 * Spreads one ServerConfig over the static fields of Constants. Adopt works in two stages: first
 * values that are copied whatever they hold, a few with a substitute for zero, then values that
 * are taken only if they pass a check. AdoptAfterTheNotice copies the remainder without checks.
 * The two sets of fields do not overlap, so a configuration is wholly adopted only once both
 * methods have run. Neither sends the notice itself; that is left to the caller.
 */
namespace Quillon;

/// <summary>Copies the server's configuration into the game's settings.</summary>
static class RemoteSettings
{
    public static void Adopt(ServerConfig remote)
    {
        // From here down to the guarded block, what arrives replaces the old value even when it is
        // zero, false, null or empty. A new setting belongs here only if the game can live with
        // that.
        Constants.scrollAdjustVal = remote.scrollAdjustVal;
        Constants.customScoreFactorPerSec = remote.customScoreFactorPerSec;
        Constants.customCollectableFactorPerMin = remote.customCollectableFactorPerMin;
        Constants.isSongTagActiveInDiscover = remote.isSongTagActiveInDiscover;
        Constants.maxHeightClampVal = remote.maxHeightClampVal;
        Constants.minHeightClampVal = remote.minHeightClampVal;
        Constants.adorientation = remote.adOrientation;
        Constants.isApiEntryptionEnabled = remote.isApiEntryptionEnabled;
        Constants.supportUrl = remote.supportUrl;
        Constants.UploadPicUrl = remote.uploadPicUrl;
        Constants.rateUsUrl = remote.rateUsUrl;
        Constants.ForceUpdate = remote.forceUpdate;
        // Zero counts as not given and becomes 0.5, so the server cannot ask for an offset of
        // exactly 0. Other values pass unchanged, negative ones too.
        Constants.tileOffset = remote.beatOffsetVal == 0 ? 0.5f : remote.beatOffsetVal;
        Constants.TapTutorialJsonUrl = remote.tutorialJsonUrl;
        Constants.TapTutorialSongUrl = remote.tutorialSongUrl;
        Constants.TapTutorialVideoUrl = remote.tutorialVideoUrl;
        Constants.TapTutorialMaxConsecutiveTileCount = remote.tutorialConsecutiveCount;
        Constants.adsConfigUrl = remote.adsConfigUrl;
        Constants.UnsupportedTitle = remote.unsupportedTitle;
        Constants.UnsupportedMessage = remote.unsupportedMessage;
        Constants.UnsupportedPlaystoreURL = remote.unsupportedPlaystoreURL;
        Constants.UnsupportedDelay = remote.unsupportedDelay;
        Constants.OfflineTimeLimitVal = remote.offlineTimeLimit;
        // Milliseconds become seconds: 2000 is stored as 2.
        Constants.defaultBluetoothHeadsetDelay = remote.bluetoothHeadSetDefaultDelayInms / 1000;
        // A number serves as a switch: 1 or 5 turns the search on, 0 or -1 turns it off.
        Constants.EnableSearchInCollection = remote.enableSearchInCollection > 0;
        Constants.NoCoinsCoolDownTimeInHours = remote.noCoinsPopupCoolDownTime;
        Constants.IsSkipEnabledInTutorialUI = remote.isSkipEnabledInTutorialUI;
        Constants.RedirectToSongsIfTutorialSkipped = remote.redirectToSongsIfTutorialSkipped;
        Constants.RedirectToSongsIfTutorialCompleted = remote.redirectToSongsIfTutorialCompleted;
        Constants.VsyncThreshold = remote.vsyncThreshold;
        Constants.VsyncObservatioDuration = remote.vsyncObservationTime;
        Constants.TapZoneGridSize = remote.tapZoneGridSize;
        Constants.IsVysncTestEnabled = remote.vsyncTestEnable > 0;
        Constants.ShowPopUpBeforeGalleryPermission = remote.showPopUpBeforeGalleryPermission;
        Constants.localizationURL = remote.localizationURL;
        Constants.locFileVersion = remote.locFileVersion;
        Constants.storeBGColorCodes = remote.storeBGColorCodes;
        Constants.SkillModifierData = remote.skillData;
        Constants.AssetDownloadProgressType = remote.assetDownloadProgressType;
        Constants.supportEmail = remote.supportEmail;
        Constants.EnableCardPreview = remote.enableCardPreview;
        Constants.DifficultyText = remote.difficultyText;
        Constants.waveFXData = remote.waveFXData;
        Constants.imageDownloadableResolutionsConst = remote.imageDownloadableResolutions;
        // The null check guards this call only. Without resolutions in the configuration, the line
        // before has already set the constant to null.
        remote.imageDownloadableResolutions?.CopyDictionaryToListElements();
        Constants.AssetBundlesSize = remote.assetbundlesSize;
        Constants.defaultSensitivityVal = remote.defaultBallSensitivty;
        Constants.SenstivityLerpValue = remote.SenstivityLerpValue;
        Constants.numberOfDecoyTiles = remote.numberOfDecoyTiles.ToVector2();
        Constants.numberOfMovingTiles = remote.numberOfMovingTiles.ToVector2();
        Constants.MaxBoosterMultiplier = remote.maxBoosterMultiplier;
        Constants.tappedPosition = remote.InGameConsiderTapPosition;
        Constants.minRangeBwTileToSelector = remote.InGameMinRangeBwTileToSelector;
        Constants.swipeThreashold = remote.InGameSwipeThreshold;
        Constants.downloadLimitHours = remote.downloadLimitHours;
        Constants.adsInfo = remote.adsInfo;
        // Zero becomes 0.8, while 0.5 stays 0.5. Nothing is rescaled, so the server has to send a
        // fraction and not a figure such as 80.
        Constants.minimumDownloadPercentage = remote.minimumDownloadPercentage == 0 ? 0.8f : remote.minimumDownloadPercentage;
        Constants.minimumLevelToShowAds = remote.minimumLevelToShowAds;
        Constants.InGameCountDownRepeatValue = remote.InGameCountDownRepeatValue;
        Constants.MultiplierBoosterLimit = remote.MultiplierBoosterLimit;
        Constants.ShowLocalAds = remote.ShowLocalAds;
        Constants.adBeforeResultScreen = remote.adBeforeResultScreen;
        Constants.AdsReCheckDelay = remote.AdsReCheckDelay;
        Constants.isSongCardDisplay = remote.isSongCardDisplay;
        Constants.isSongSlotDisplay = remote.isSongSlotDisplay;
        Constants.eventUnlocksAt = remote.eventUnlocksAt;
        // Zero becomes 100, so the server can lower the limit to 1 but not to 0.
        Constants.MaxSongCount = remote.maxSongCount == 0 ? 100 : remote.maxSongCount;
        Constants.swipeArrowMinSpeed = remote.swipeArrowMinSpeed;
        Constants.swipeArrowMaxSpeed = remote.swipeArrowMaxSpeed;
        Constants.MinIndexForMovingTile = remote.MinIndexForMovingTile;
        Constants.tileOffsetMultiplier = remote.tileOffsetMultiplier;
        Constants.TILE_SPEED_IDX = remote.TILE_SPEED_IDX;
        Constants.PotentialApiTimeRate = remote.PotentialApiTimeRate;
        Constants.roundMultiplier = remote.roundMultiplier;

        // The game cannot do without these, so a configuration that lacks one leaves it as it is.
        if (remote.ballHopHeightVal > 0) Constants.ballHopHeightVal = remote.ballHopHeightVal;
        // Zero and below count as lacking. What then stays is the value last held by Constants,
        // which may come from an earlier configuration and need not be the built-in one.
        if (remote.lateralMoveSpeed > 0) Constants.lateralMoveSpeedVal = remote.lateralMoveSpeed;
        // The three log limits are checked separately: with a length of 0 and a file size of 5,
        // the length stays and the file size changes.
        if (remote.logMaxMessageLenth > 0) Constants.logMaxMessageLenth = remote.logMaxMessageLenth;
        if (remote.logMaxFileSizeInMB > 0) Constants.logMaxFileSizeInMB = remote.logMaxFileSizeInMB;
        if (remote.logMaxDirectorySizeInMB > 0) Constants.logMaxDirectorySizeInMB = remote.logMaxDirectorySizeInMB;
        // Null and empty are treated alike, so the server can replace this address but not clear
        // it.
        if (!string.IsNullOrEmpty(remote.UploadLogUrl)) Constants.UploadLogUrl = remote.UploadLogUrl;
        // Only null counts as lacking; an empty list is taken and clears the ids. The spread makes
        // a new collection, so later changes to the configuration's list do not reach Constants.
        if (remote.InMobiPlacementIds is not null) Constants.InMobiPlacementIds = [.. remote.InMobiPlacementIds];
        // Takes four entries or more: a list of three, an empty one or null leaves the old ranges
        // in place as a whole. Nothing is merged.
        if (remote.qualityRanges is { Count: > 3 }) Constants.qualityRanges = [.. remote.qualityRanges];
        if (remote.eventTypesAllowedInOffline is not null)
            Constants.eventTypesAllowedInOffline = [.. remote.eventTypesAllowedInOffline];
        // The pattern needs at least one entry and fails for null as well as for an empty list. A
        // single entry is enough to replace the whole old list, however long that was.
        if (remote.tileGapMultiplier is [_, ..]) Constants.tileGapMultiplier = [.. remote.tileGapMultiplier];
        if (remote.easy_Endless_trackSpeed is [_, ..]) Constants.easy_Endless_trackSpeed = [.. remote.easy_Endless_trackSpeed];
        if (remote.medium_Endless_trackSpeed is [_, ..])
            Constants.medium_Endless_trackSpeed = [.. remote.medium_Endless_trackSpeed];
        if (remote.hard_Endless_trackSpeed is [_, ..]) Constants.hard_Endless_trackSpeed = [.. remote.hard_Endless_trackSpeed];
        // The two limits are not compared with each other. With a minimum of 30 and a maximum of
        // 0, the minimum becomes 30 and the old maximum stays, so a pair that must fit has to be
        // sent together.
        if (remote.customSongMinDuration > 0) Constants.minCustomLength = remote.customSongMinDuration;
        if (remote.customSongMaxDuration > 0) Constants.maxCustomLength = remote.customSongMaxDuration;
    }

    /// <summary>The values that those who hear of the configuration do not see yet.</summary>
    public static void AdoptAfterTheNotice(ServerConfig remote)
    {
        // Nothing here has a check or a substitute, so a zero or null goes straight into
        // Constants. A listener that needs one of these values at once would still read the old
        // one; such a setting belongs in Adopt.
        Constants.currentBuildUploadedTS = remote.currentBuildUploadedTS;
        Constants.NUMBER_CUTS_PER_BEAT = remote.NUMBER_CUTS_PER_BEAT;
        Constants.minimumGap = remote.minimumGap;
        Constants.SAMPLE_SIZE_IN_DOZIR = remote.SAMPLE_SIZE_IN_DOZIR;
        Constants.MINIMUM_BEAT_LENGTH_FOR_CLOSE_TILES = remote.MINIMUM_BEAT_LENGTH_FOR_CLOSE_TILES;
        Constants.FRAME_WINDOW_PERCENTAGE = remote.FRAME_WINDOW_PERCENTAGE;
        Constants.NEAR_TILE_OFFSET = remote.NEAR_TILE_OFFSET;
        Constants.averagemultiplier = remote.averagemultiplier;
        Constants.TILE_OFFSET_MAX = remote.TILE_OFFSET_MAX;
        Constants.TILE_OFFSET_MIN = remote.TILE_OFFSET_MIN;
        Constants.beat_sync = remote.beat_sync;
        Constants.movingTilesPercentage = remote.movingTilesPercentage;
        Constants.decoyTilesPercentage = remote.decoyTilesPercentage;
        Constants.LastMinimisedDurationforOpenAd = remote.lastMinimisedTimeSpan;
        Constants.LastClosedDurationforOpenAd = remote.lastClosedTimeSpanOpenAd;
        Constants.BannerAdOnGamePlay = remote.showBannerAdOnGamePlay;
        Constants.BannerAdsVisibility = remote.bannerAdScreenVisibility;
        Constants.BannerSize = remote.BannerSize;
        Constants.DisableDurationOfOpenAdOnOtherAds = remote.DisableDurationOfOpenAdOnOtherAds;
    }
}
