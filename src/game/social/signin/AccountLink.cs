using Dozir;
using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Lets a guest go on with an account at one of the services. If the account has played before, its player takes the guest's
/// place. Nothing is forgotten before the server has agreed, so a player who thinks better of it loses nothing.
/// </summary>
static class AccountLink
{
    public static bool IsOpen => NameEntryUI.SavedLogin == LoginType.Guest;

    /// <param name="kind">The service.</param>
    /// <param name="givenUp">Called when everything stays as it was. Otherwise the menu loads anew.</param>
    public static void SocialLogIn(LoginType kind, Action givenUp) => APIManager.instance.loginHandler.Login(kind, answer =>
    {
        if (answer.Succeeded)
        {
            LoginCallback(answer);
            return;
        }
        if (answer is not null) Constants.ShowError(answer, null);
        givenUp();
    }, "");

    static void LoginCallback(LoginResponse answer)
    {
        Utils.EventAsync(new SocialLoginEvent());
        Utils.EventAsync(new ResetSessionData());
        MenuSceneHandler.ForgetAnswers();
        APIManager.instance.Clearlocaldata();
        Constants.ProfilePic = "";
        NameEntryUI.Adopt(answer);
        SocialUtils.SendAnalytics(AnalyticEventType.af_login);

        // The other player's medals are no news.
        Prefs.SetInt(Constants.LoginTypeChanged, 0);
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: true));
    }
}
