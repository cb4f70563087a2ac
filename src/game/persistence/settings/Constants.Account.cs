using Dozir;
using Lyr.Net;
using Quillon.AppEvents;

namespace Quillon;

public static partial class Constants
{
    /// <summary>The settings that are the same whoever plays.</summary>
    static readonly string[] OfTheDevice =
    [
        MusicVolumeKey, SFXVolumeKey, vibrateKey, SensitivityKey, headsetDelayKey, bluetoothHeadsetDelayKey, vsyncTestkey,
        lateralKey, ballHopHeightKey, currentLanguageKey, LocalizationManager.LanguageChosenKey,
        LocalizationManager.languagelistkey, TermsConditions.acceptedtermkey, FirebaseMessageService.TokenKey,
    ];

    /// <summary>
    /// Leaves the game as after a first install, with the intro loading. The device's id and the protected store are
    /// spared, so downloaded songs stay readable.
    /// </summary>
    public static void ClearAllAccountData()
    {
        ForgetAccount(spared: []);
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

        ForgetAccount(OfTheDevice);
        AppNetController.SaveUserId(userId);

        // The level that the other player has is no news.
        LevelUpPanelManager.Instance.NotifyPrefDataDeleted();
        var own = UserStates.Read<ImportedSongsState>().SongsOf(userId);
        UserStates.Change<CustomSongCollectionState>(songs => songs.customSongCollection = own);
        UserStates.Change<ImportedSongsState>(others => others.Forget(userId));
    }

    /// <summary>
    /// For a player whom the server has lost: signs in as a new one. Settings and downloaded songs stay.
    /// </summary>
    public static void StartOver()
    {
        ForgetPlayer(OfTheDevice);
        AppNetController.SaveUserId("");
        IntroSceneHandler.ReloadScene();
    }

    /// <summary>Another player is coming, or none.</summary>
    static void ForgetPlayer(IEnumerable<string> spared)
    {
        Prefs.DeleteAll(spared);

        // Or the next start would count as an update, and delete what the new player has played offline.
        Utils.EventAsync(new StoreClientVersion());
        Prefs.SetInt("visitlobby", 0);
        Utils.EventAsync(new ForgetPlayerHandle());
        Utils.EventAsync(new ResetSessionData());
        AppNetController.userIDVal = AppNetController.userNameVal = "";
        NameEntryUI.isMenusceneLoaded = NameEntryUI.Isloadedmenu = TutorialSongsLoader.IsTutorialLoaded = false;
        currentCachedSong = currentPreviewSong = currentTappedSong = null;
        (SocialLoginProductRewardList, OpenStoreSongWhenCollectionLoaded) = (null, null);
        SelectedShield = SelectedBooster = "";
        allsongsItems.Clear();
        reloadApplication = true;
        MenuSceneHandler.ForgetAnswers();
    }

    static void ForgetAccount(IEnumerable<string> spared)
    {
        ForgetPlayer(spared);

        // After the memory, since forgetting writes the emptied records. What others have imported here is not the player's.
        SavingSystemConfigSO.Instance.DeleteAllFile(nameof(ImportedSongsStateHandler));
        UserStates.Change<UserProfileState>(profile => profile.OnUpdateUserDetailsRequest(new UpdateUserDetailsRequest()));
    }
}
