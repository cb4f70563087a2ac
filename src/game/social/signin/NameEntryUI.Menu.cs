using System.Collections;
using Lyr;
using Lyr.Data;
using Quillon.AppEvents;

namespace Quillon;

// What follows a sign-in, and how the player gets to the menu.
public sealed partial class NameEntryUI
{
    const string SavedLoginKey = "LoginStatus", SocialIdKey = "QLLLoginStatus";

    /// <summary>Seconds that a first start waits for the list of languages.</summary>
    const float LanguagePatience = 2;

    /// <summary>−1 pending, 0 failed, 1 signed in, 2 unsupported version, −2 account deleted.</summary>
    public static sbyte IsLoginSuccess = -1;

    /// <summary>The menu has been asked for.</summary>
    public static bool Isloadedmenu;

    public static bool isMenusceneLoaded;

    /// <summary>The player is being asked whether to change to another account than last time.</summary>
    public static bool changeinsocialaccount;

    /// <summary>The kind of the last successful sign-in. Setting it reports the visit.</summary>
    public static LoginType SavedLogin
    {
        get => (LoginType)Prefs.GetInt(SavedLoginKey);
        set
        {
            if (SavedLogin == LoginType.None) Constants.CallApi(new UserSessionRequest(EventScreen.FirstTimeLogin));
            Constants.CallApi(new UserSessionRequest(EventScreen.Login));
            Prefs.SetInt(SavedLoginKey, (int)value);
        }
    }

    public static string LastLoginSocialId { get => Prefs.GetText(SocialIdKey); set => Prefs.SetText(SocialIdKey, value); }

    /// <summary>The next start signs the same account in as a guest.</summary>
    public static void ForgetLogin()
    {
        Prefs.Delete(SavedLoginKey);
        Prefs.Delete(SocialIdKey);
    }

    /// <summary>
    /// Takes over what an answer says of the player and of the menus. Every sign-in needs it, wherever it was made.
    /// </summary>
    public static void Adopt(LoginResponse answer)
    {
        Constants.IsLowEndDevice = ContentManager.Instance.GetGameGraphicType() == GameConsts.GameGraphicsType.SD;
        if (answer.isTutorialCompleted) Constants.IsTutorialCompleted = true;
        if (answer.isLanguageSelected) Prefs.SetText(LocalizationManager.LanguageChosenKey, "true");
        foreach (var attribute in answer.attributes ?? [])
        {
            bool isNumber = int.TryParse(attribute.value, out int number);
            switch (attribute.key)
            {
                case Attributes.CardType: Constants.LobbySongCardType = number; break;
                case Constants.TutorialProgressKey when attribute.value is { } digits: Constants.ToolTipData = digits; break;
                case Attributes.RestoredFrom when !answer.isOffline: SavingNotices.TellRestored(attribute.value); break;
                case Attributes.SlotsFromLevel when isNumber: Constants.slotCount_DisplayUnlockLevel = number; break;
                case Attributes.GiftsFromLevel when isNumber: Constants.dailyRewards_DisplayUnlockLevel = number; break;
            }
        }
        APIManager.instance.DownloadBgm();
        Utils.EventAsync(new SetLoginDetailsEvent(answer));
        LocalizationManager.Instance.CheckForLanguageOverride(answer.gameLanguage);
    }

    IEnumerator GoToMainMenu()
    {
        bool mayChoose = Constants.ReachedTutorial == 0 && !LocalizationManager.Instance.FTcheckLanguageselected()
            && NetworkUtils.IsConnected;

        // The languages come with another answer, which the sign-in's may have overtaken.
        double end = Time.Real + LanguagePatience;
        while (mayChoose && UserStates.Read<LanguageState>().gameLanguageList is [] && Time.Real < end) yield return null;

        if (!mayChoose || !UserStates.Read<LanguageState>().LanguagesScreenActive)
        {
            LoadMenu();
            yield break;
        }

        // The splash's logo lingers for a known player, and would stand over the screen.
        Scenes.Find<SplashLogoHandler>()?.Node.Destroy();
        SwitchScreen((int)IntroScreenType.Primarylanguageselection);
    }

    static void LoadMenu()
    {
        if (Isloadedmenu) return;
        Isloadedmenu = true;
        WelcomeScreenUI.GoToMenu();
    }
}
