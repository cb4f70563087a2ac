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
        ForgetPlayerInMemory();

        // After the memory, since forgetting writes the emptied records.
        SavingSystemConfigSO.Instance.DeleteAllFile();
        UserStates.Change<UserProfileState>(profile => profile.OnUpdateUserDetailsRequest(new UpdateUserDetailsRequest()));

        Scenes.Find<LoadingSceneProgress>()?.DestroyLoadingProgress();
        IntroSceneHandler.ReloadScene();
    }

    static void ForgetPlayerInMemory()
    {
        Utils.EventAsync(new ForgetPlayerHandle());
        Utils.EventAsync(new ResetSessionData());
        AppNetController.userIDVal = AppNetController.userNameVal = "";
        NameEntryUI.isMenusceneLoaded = NameEntryUI.Isloadedmenu = isMainCardLoaded = false;
        currentCachedSong = currentPreviewSong = currentTappedSong = null;
        allsongsItems.Clear();
        reloadApplication = true;
    }
}
