using Dozir;
using Lyr;
using Lyr.Net;
using Lyr.Net.Interceptor;
using Quillon.AppEvents;

namespace Quillon;

public static partial class Constants
{
    /// <summary>
    /// Leaves the game as after a first install, with the intro loading. The device's id and the protected store are
    /// spared, so downloaded songs stay readable.
    /// </summary>
    public static void ClearAllAccountData()
    {
        ForgetAccount(sparedSettings: []);
        Scenes.Find<LoadingSceneProgress>()?.DestroyLoadingProgress();
        if (LoadingTransition.IsInstatiated) LoadingTransition.Instance.DisableAnimatorObj();
        TutorialSongsLoader.ReloadTutorials();
        IntroSceneHandler.ReloadScene();
    }

    /// <summary>
    /// Another account takes the place of the present one, which leaves nothing behind. Volumes, language and whatever else is
    /// set for the device stay, and each account finds the songs again that it has imported here.
    /// </summary>
    public static void ChangeAccount(string userId)
    {
        // First of all: the game can be ended at any moment, and nothing else knows of these songs.
        var imported = UserStates.Read<CustomSongCollectionState>().customSongCollection;
        UserStates.Change<ImportedSongsState>(others => others.Keep(AppNetController.Getuserid, imported));

        ForgetAccount(SettingsOfTheDevice);
        AppNetController.SaveUserId(userId);

        // The level that the other player has is no news.
        LevelUpPanelManager.Instance.NotifyPrefDataDeleted();
        var own = UserStates.Read<ImportedSongsState>().SongsOf(userId);
        UserStates.Change<CustomSongCollectionState>(songs => songs.customSongCollection = own);
        UserStates.Change<ImportedSongsState>(others => others.Forget(userId));
    }

    /// <summary>
    /// For a player whom the server has lost: signs in as a new one. Whatever the server never had is still the same person's.
    /// </summary>
    public static void StartOver()
    {
        ForgetPlayer(SettingsOfTheDevice,
            [.. UserStateConfig.Marked<SameForAllPlayersAttribute>(), .. UserStateConfig.Marked<KnownOnlyHereAttribute>()]);
        AppNetController.SaveUserId("");
        IntroSceneHandler.ReloadScene();
    }

    static IEnumerable<string> SettingsOfTheDevice => Kinds.TextsMarked<SameForAllPlayersAttribute>();

    /// <summary>Another player is coming, or none.</summary>
    static void ForgetPlayer(IEnumerable<string> sparedSettings, IEnumerable<string> sparedStates)
    {
        Prefs.DeleteAll(sparedSettings);

        // Or the next start would count as an update, and delete what the new player has played offline.
        Utils.EventAsync(new StoreClientVersion());
        Prefs.SetInt("visitlobby", 0);
        Utils.EventAsync(new ForgetPlayerHandle(sparedStates));
        Utils.EventAsync(new ResetSessionData());
        ResponseInterceptor.instance?.ClearAndSave();
        AppNetController.userIDVal = "";
        NameEntryUI.isMenusceneLoaded = NameEntryUI.Isloadedmenu = TutorialSongsLoader.IsTutorialLoaded = false;
        currentCachedSong = currentPreviewSong = currentTappedSong = null;
        (SocialLoginProductRewardList, OpenStoreSongWhenCollectionLoaded) = (null, null);
        SelectedShield = SelectedBooster = "";
        allsongsItems.Clear();
        reloadApplication = true;
        MenuSceneHandler.ForgetAnswers();
    }

    static void ForgetAccount(IEnumerable<string> sparedSettings)
    {
        string[] spared = [.. UserStateConfig.Marked<SameForAllPlayersAttribute>()];
        ForgetPlayer(sparedSettings, spared);

        // After the memory, since forgetting writes the emptied records. What waits in the queue names its player, and is still
        // owed to the server.
        var files = SavingSystemConfigSO.Instance;
        files.DeleteAllFile([files.requestFileName, files.responseFileName, .. spared]);
        UserStates.Change<UserProfileState>(profile => profile.OnUpdateUserDetailsRequest(new UpdateUserDetailsRequest()));
    }
}
