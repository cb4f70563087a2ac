using Dozir;
using Lyr.Net;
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
        Prefs.DeleteAll();
        Prefs.SetInt("visitlobby", 0);

        // Or the next start would count as an update, and delete what the new player has played offline.
        Utils.EventAsync(new StoreClientVersion());
        ForgetPlayerInMemory();

        // After the memory, since forgetting writes the emptied records.
        SavingSystemConfigSO.Instance.DeleteAllFile();
        UserStates.Change<UserProfileState>(profile => profile.OnUpdateUserDetailsRequest(new UpdateUserDetailsRequest()));

        Scenes.Find<LoadingSceneProgress>()?.DestroyLoadingProgress();
        if (LoadingTransition.IsInstatiated) LoadingTransition.Instance.DisableAnimatorObj();
        TutorialSongsLoader.ReloadTutorials();
        IntroSceneHandler.ReloadScene();
    }

    /// <summary>
    /// For a player whom the server has lost: signs in as a new one. Settings and downloaded songs stay.
    /// </summary>
    public static void StartOver()
    {
        ForgetPlayerInMemory();
        AppNetController.SaveUserId("");
        IntroSceneHandler.ReloadScene();
    }

    /// <summary>Another player is coming, or none.</summary>
    public static void ForgetPlayerInMemory()
    {
        Utils.EventAsync(new ForgetPlayerHandle());
        Utils.EventAsync(new ResetSessionData());
        AppNetController.userIDVal = AppNetController.userNameVal = "";
        NameEntryUI.isMenusceneLoaded = NameEntryUI.Isloadedmenu = isMainCardLoaded = false;
        currentCachedSong = currentPreviewSong = currentTappedSong = null;
        (SocialLoginProductRewardList, OpenStoreSongWhenCollectionLoaded) = (null, null);
        lastplayedsongid = FirstLoginValue = SelectedShield = SelectedBooster = "";
        previousCoin = Gemcount = logindiamondscount = 0;
        allsongsItems.Clear();
        reloadApplication = true;
        MenuSceneHandler.ForgetAnswers();
    }
}
