using Lyr;
using Lyr.GameEvents;
using PluginManager.Ads;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Decides whether an ad comes by itself, in the lobby or round the results, and opens the results when it is over. The server
/// sets the limits: how many a day, how long after the last one, and after how many visits to the place.
/// </summary>
public static class FullScreeenAdTracker
{
    const string adPlayerPrefKey = "AdDataLocal", prevLaunchDay = "PreviousLaunchDay";

    /// <summary>An ad that came by itself was watched to its end. The results clear it, and offer a surprise for it.</summary>
    public static bool isWatchedAd;

    static AdLocationInfo adLocations = new();
    static SceneType currentSceneType;
    static SongDetails? currentSongDetails;

    /// <summary>Takes up where the last run has stopped, with fresh counts on a new day.</summary>
    public static void Initialize()
    {
        if (Json.TryRead<AdLocationInfo>(Prefs.GetText(adPlayerPrefKey), out var stored)) adLocations = stored;
        int today = NetworkUtils.Getglobaltime.DayOfYear;
        if (Prefs.GetInt(prevLaunchDay, -1) == today) return;
        Prefs.SetInt(prevLaunchDay, today);
        adLocations.numberOfAdsServedToday = 0;
        foreach (var place in adLocations.visitData) place.visitCount = 0;
    }

    public static void Listen(bool on)
    {
        Utils.EM.Listen<UIScreenEvent>(OnScreenEvent, on);
        Utils.EM.Listen<SceneHandlerCompleteEvent>(OnSceneComplete, on);
    }

    /// <summary>Somebody who has just bought something is to be spared the next ad.</summary>
    public static void ConsiderAdShown() => adLocations.lastVisitedTime = NetworkUtils.Getglobaltime;

    /// <summary>Counts a visit to the place and shows an ad if one is due. After a run, the results follow in any case.</summary>
    public static void ShowAd(AdLocation location)
    {
        var kind = KindDue(location);
        Prefs.SetText(adPlayerPrefKey, Json.Write(adLocations));
        if (kind is null)
        {
            HandOver(location);
            return;
        }

        Utils.EventAsync(new GetCurrentSongEvent(song => currentSongDetails = song));
        string purpose = $"{location}";
        if (kind == ServeAdType.VideoAd) LocalAdInfoManager.ShowRewardVideo(purpose, OnAd, 0, currentSongDetails?.songId, null);
        else LocalAdInfoManager.ShowFullScreenVideoAd(purpose, OnAd, 0, currentSongDetails?.songId, null);

        void OnAd(statusType status)
        {
            if (status is statusType.rewardAdsuccess or statusType.fullscreenAdsuccess or statusType.localAdsuccess)
            {
                ConsiderAdShown();
                adLocations.numberOfAdsServedToday++;
                adLocations.VisitsTo(location).visitCount = 0;
                Prefs.SetText(adPlayerPrefKey, Json.Write(adLocations));
                Constants.CallApi(new UserSessionRequest($"{location}_AdWatched"));
                isWatchedAd = true;
                HandOver(location);
            }
            else if (status == statusType.localAdfail)
            {
                HandOver(location);
            }
        }
    }

    public static void ShowResults()
    {
        // The ad may also come while they are showing.
        if (Constants.isResultScreen) return;
        ScreenNotifier.SetCurrentScreen(ScreenNotifier.screens.results);
        Utils.EventAsync(new UIScreenEvent((int)GameScreenType.ResultsUIPanel));
    }

    // An ad in the lobby leaves the player where he is.
    static void HandOver(AdLocation location)
    {
        if (location == AdLocation.ResultsScreen && Scenes.ActiveName == nameof(SceneType.Game)) ShowResults();
    }

    /// <summary>The kind of ad that is due at a place after this visit, if any. Without rules no visit counts.</summary>
    static ServeAdType? KindDue(AdLocation location)
    {
        int level = UserStates.Read<UserProfileState>().userVenue;
        if (level < Constants.minimumLevelToShowAds || Constants.adsInfo is not { } rules) return null;
        if (rules.visitCond?.Find(rule => rule.adLocEnum == (int)location) is not { } rule) return null;

        var place = adLocations.VisitsTo(location);
        place.visitCount++;
        double minutes = (NetworkUtils.Getglobaltime - adLocations.lastVisitedTime).TotalMinutes;
        bool isDue = minutes > rules.minDurationNextAd && place.visitCount >= rule.visitCount
            && adLocations.numberOfAdsServedToday < rules.maxNoofAdsperDay;
        Log.Print($"{location}: visit {place.visitCount} of {rule.visitCount}, {minutes:0} minutes after the last ad, "
            + $"{adLocations.numberOfAdsServedToday} of {rules.maxNoofAdsperDay} today", LogFilter.GameEvent);
        return isDue && Enum.IsDefined(rule.adType) ? rule.adType : null;
    }

    static void OnScreenEvent(UIScreenEvent change)
    {
        if (currentSceneType == SceneType.MainMenu && change.screenID == (int)MainMenuScreenType.MainMenuPanel
            && NetworkUtils.IsConnected && Constants.IsToolTipFinish((int)Constants.ToolTip.firsttimesongcollection))
            ShowAd(AdLocation.Lobby);
    }

    static void OnSceneComplete(SceneHandlerCompleteEvent done) => currentSceneType = done.sceneName;
}
