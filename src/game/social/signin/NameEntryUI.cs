using System.Collections;
using ControlLayer;
using Lyr;
using Lyr.Events;
using Lyr.Net.Transactions;
using Lyr.UI;

namespace Quillon;

/// <summary>
/// The intro's sign-in. A known player goes straight on to the menu and is signed in meanwhile; a new one becomes a guest without
/// being asked. Only after a failure does the panel rise, with a name to change and the other ways to sign in.
/// </summary>
[Screen(IntroScreenType.NameEntry)]
public sealed partial class NameEntryUI : BaseScreenUI<IntroScreenType>
{
    const string GuestPrefix = "DeridOzuder";

    /// <summary>After so many refusals in a row the panel rises, instead of another try.</summary>
    const int loginFailLimit = 3;

    /// <summary>Seconds in which a popup goes, so that there is room for the next.</summary>
    const float RetryPause = 0.3f;

    /// <summary>Seconds for the last report before the program ends.</summary>
    const float Farewell = 0.5f;

    LoginType loginType = LoginType.Guest;
    int loginFailCount;

    /// <summary>A sign-in is under way that the player cannot call off.</summary>
    bool buttonProcessing;

    /// <summary>Not the same player as last time signing in again.</summary>
    bool isFirstTime = true;

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        switch (button.Node.Name)
        {
            case ConfirmButton: SignInWith(LoginType.Guest); break;
            case GoogleButton: SignInWith(LoginType.Google); break;
            case FacebookButton: SignInWith(LoginType.Facebook); break;
        }
    }

    public override void OnBackKeyPressed()
    {
        if (buttonProcessing || Isloadedmenu) return;
        if (QLLoginHandler.isloginstate == QLLoginHandler.Begun) QLLoginHandler.isloginstate = QLLoginHandler.Cancelled;
        Constants.ShowPopUPError(
            new UIPopUPEvent("Id_Pop_LeaveGame", "Id_Pop_Wanttoleave", QuitGame, noEvent: null), InfoIconType.LeaveGame);
    }

    // What an earlier visit left would make this one skip its work.
    protected override void OnWake()
    {
        base.OnWake();
        (IsLoginSuccess, Isloadedmenu, isMenusceneLoaded) = (-1, false, false);
        userName.OnValueChanged.Add(OnTextChange);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Run(SendRequestoServer());
    }

    IEnumerator SendRequestoServer()
    {
        yield return Wait.Until(() => NetworkUtils.IsGlobalTimeFetched && APIManager.instance != null);
        if (SavedLogin == LoginType.None || QLLoginHandler.UserID == "")
        {
            PlaceHolderNameRequest();
            yield break;
        }

        (loginType, isFirstTime) = (SavedLogin, false);
        if (loginType != LoginType.Guest) yield return Wait.Until(() => PluginManagerController.IsInitComplete);
        bool isRemembered = QLLoginHandler.IsLoggedIn(loginType);
        APIManager.instance.loginHandler.Login(loginType, callback, "");

        // Who has been in the menu before need not wait for the answer, unless there is something to ask first.
        if (isRemembered && !changeinsocialaccount && Prefs.GetInt("visitlobby") != 0) LoadMenu();
    }

    void PlaceHolderNameRequest()
    {
        // Only the server can make an account.
        if (!NetworkUtils.IsConnected && QLLoginHandler.UserID == "")
        {
            Constants.ShowNoInternet("", "",
                () => Run(NetworkUtils.Instance.ForceCheckInternet(PlaceHolderNameRequest)), autoCallBack: true);
            return;
        }
        string known = AppNetController.GetuserName;
        userName.Text = known != "" ? known : $"{GuestPrefix}{Random.Shared.Next(11, 999)}";
        SignInWith(LoginType.Guest);
    }

    void SignInWith(LoginType kind)
    {
        if (buttonProcessing) return;
        (loginType, isFirstTime) = (kind, true);
        ConfirmPressedFunction();
    }

    void ConfirmPressedFunction()
    {
        buttonProcessing = true;
        panel.Active = false;
        APIManager.instance.loginHandler.Login(loginType, callback, loginType == LoginType.Guest ? userName.Text : "");
    }

    /// <summary>Also called when this screen has gone with its scene: a known player may be in the menu by now.</summary>
    void callback(LoginResponse? answer)
    {
        buttonProcessing = false;
        if (answer is { status: ResponseStatus.NotSupportedVersion }) AppNetController.ShowVersionErrorpopUp();
        else if (answer.Succeeded) OnSignedIn(answer);
        else if (this != null) OnRefused(answer);
    }

    void OnSignedIn(LoginResponse answer)
    {
        Adopt(answer);
        SocialUtils.SendAnalytics(isFirstTime ? AnalyticEventType.af_complete_registration : AnalyticEventType.af_login);
        SetSubscribers(isFirstTime);
        if (Isloadedmenu) return;
        if (QLLoginHandler.isloginstate == QLLoginHandler.Cancelled) panel.Active = true;
        else Run(GoToMainMenu());
    }

    void OnRefused(LoginResponse? answer)
    {
        // Also behind a popup: that may be dropped for another one, and then the player must have a way on.
        panel.Active = true;
        if (QLLoginHandler.isloginstate == QLLoginHandler.Cancelled) return;
        if (answer is null)
        {
            APIManager.instance.CallPotentialIssue("API FAILED", "Failed to login, Reason - Complete Response is null");
            Constants.ShowError(new UIPopUPEvent("Id_Pop_Apiloginfailed", "Id_Pop_Failedtologin"), InfoIconType.APIFailed);
            return;
        }
        bool isHopeless = ++loginFailCount % loginFailLimit == 0;
        Constants.ShowError(answer, isHopeless ? null : () => After(RetryPause, ConfirmPressedFunction));
    }

    void OnTextChange(string text)
    {
        confirm.Interactable = UserNameValidator.Validate(ref text, out string hint, shouldLocalize: true);
        textHint.Show(hint);
        textHint.Node.Get<Label>()!.Color = confirm.Interactable ? Palette.SoftText : Palette.Coral;
    }

    void QuitGame()
    {
        Constants.CallApi(new QuitGameRequest());
        Engine.QuitAfter(Farewell);
    }
}
