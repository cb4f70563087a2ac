using System.Collections;
using Lyr;
using Lyr.Data;
using Lyr.Events;
using Lyr.GameEvents;
using Lyr.Net.Transactions;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The intro's sign-in: a known player is signed in again, a new one as a guest, and then the menu loads.</summary>
public sealed class NameEntryUI : BaseScreenUI<IntroScreenType>
{
    const string SavedLoginKey = "LoginStatus", SocialIdKey = "QLLLoginStatus";

    /// <summary>Seconds that a first start waits for the list of languages.</summary>
    const float LanguagePatience = 2;

    /// <summary>−1 pending, 0 failed, 1 signed in, 2 unsupported version, −2 account deleted.</summary>
    public static sbyte IsLoginSuccess = -1;

    /// <summary>The menu has been asked for.</summary>
    public static bool Isloadedmenu;

    public static bool isMenusceneLoaded;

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

    // What an earlier visit left would make this one skip its work.
    protected override void OnWake()
    {
        base.OnWake();
        (IsLoginSuccess, Isloadedmenu, isMenusceneLoaded) = (-1, false, false);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Run(SignInWhenReady());
    }

    IEnumerator SignInWhenReady()
    {
        yield return Wait.Until(() => NetworkUtils.IsGlobalTimeFetched && APIManager.instance != null);
        SignIn();
    }

    void SignIn()
    {
        // Only the server can make an account.
        if (!NetworkUtils.IsConnected && !QLLoginHandler.IsLoggedIn(LoginType.Guest))
        {
            Constants.ShowNoInternet("", "", () => Run(NetworkUtils.Instance.ForceCheckInternet(SignIn)), autoCallBack: true);
            return;
        }
        string name = AppNetController.GetuserName is { Length: > 0 } known ? known : $"DeridOzuder{Random.Shared.Next(11, 999)}";
        APIManager.instance.loginHandler.Login(LoginType.Guest, OnAnswer, name);
    }

    void OnAnswer(LoginResponse? answer)
    {
        switch (answer?.status)
        {
            case null:
                Constants.ShowError(
                    new UIPopUPEvent("Id_Pop_Apiloginfailed", "Id_Pop_Failedtologin", SignIn), InfoIconType.APIFailed);
                APIManager.instance?.CallPotentialIssue("API FAILED", "Failed to login, Reason - Complete Response is null");
                break;
            case ResponseStatus.Success:
                Adopt(answer);
                Run(GoOn());
                break;
            case ResponseStatus.NotSupportedVersion:
                AppNetController.ShowVersionErrorpopUp();
                break;
            default:
                Constants.ShowError(answer, SignIn);
                break;
        }
    }

    IEnumerator GoOn()
    {
        bool mayChoose = !LocalizationManager.Instance.FTcheckLanguageselected() && NetworkUtils.IsConnected;

        // The languages come with another answer, which the sign-in's may have overtaken.
        double end = Time.Real + LanguagePatience;
        while (mayChoose && UserStates.Read<LanguageState>().gameLanguageList is [] && Time.Real < end) yield return null;

        if (!mayChoose || !Constants.LanguagesScreenActive)
        {
            GoToMainMenu();
            yield break;
        }

        // The splash's logo lingers for a known player, and would stand over the screen.
        Scenes.Find<SplashLogoHandler>()?.Node.Destroy();
        SwitchScreen((int)IntroScreenType.Primarylanguageselection);
    }

    static void Adopt(LoginResponse answer)
    {
        Constants.IsLowEndDevice = ContentManager.Instance.GetGameGraphicType() == GameConsts.GameGraphicsType.SD;
        if (answer.isTutorialCompleted) Constants.IsTutorialCompleted = true;
        foreach (var attribute in answer.attributes ?? [])
        {
            bool isNumber = int.TryParse(attribute.value, out int number);
            switch (attribute.key)
            {
                case "CARD_TYPE": Constants.LobbySongCardType = number; break;
                case Constants.FirstLoginKey: Constants.FirstLoginValue = attribute.value; break;
                case Constants.TutorialProgressKey when attribute.value is { } digits: Constants.ToolTipData = digits; break;
                case SavingNotices.RestoredKey: SavingNotices.TellRestored(attribute.value); break;
                case "SongSlotUnlockLevel" when isNumber: Constants.slotCount_DisplayUnlockLevel = number; break;
                case "LobbyRewardUnlockLevel" when isNumber: Constants.dailyRewards_DisplayUnlockLevel = number; break;
            }
        }
        APIManager.instance.DownloadBgm();
        Utils.EventAsync(new SetLoginDetailsEvent(answer));
        LocalizationManager.Instance.CheckForLanguageOverride(answer.gameLanguage);
    }

    static void GoToMainMenu()
    {
        if (Isloadedmenu) return;
        Isloadedmenu = true;
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: true));
    }
}
