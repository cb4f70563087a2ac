using Dozir;
using Lyr;
using Lyr.Net.Transactions;

namespace Quillon;

/// <summary>Turns the player into an account on the server. It knows guests; the social networks do not answer.</summary>
public sealed class QLLoginHandler : Component
{
    Action<LoginResponse?>? loginCallback;

    public static string UserID => AppNetController.Getuserid;

    public static bool IsLoggedIn(LoginType kind) => kind == LoginType.Guest && UserID != "";

    /// <summary>
    /// Signs in. The callback gets the answer, or null; it does not run for a failure that the player is shown.
    /// </summary>
    public void Login(LoginType kind, Action<LoginResponse?> callback, string guestName)
    {
        loginCallback = callback;
        if (!IsLoggedIn(kind))
        {
            if (kind != LoginType.Guest || guestName == "")
            {
                callback(null);
                return;
            }
            Prefs.SetText(AppNetController.userName, guestName);
        }
        QuickLogin();
    }

    void QuickLogin() => Constants.CallApi<LoginResponse>(
        new LoginRequest
        {
            userId = UserID,
            userName = Prefs.GetText(AppNetController.userName),
            age = Prefs.GetText("GenValue", "none"),
            gender = Prefs.GetText("GendrValue", "none"),
            fcmKey = Prefs.GetText("FCMSToken"),
            userSocialinfo = new UserSocialInfo(),
        },
        Judge);

    void Judge(LoginResponse? answer)
    {
        switch (answer?.status)
        {
            case ResponseStatus.Success when string.IsNullOrEmpty(answer.userId):
                Log.Error($"UserId is Null  {answer.userId}");
                if (!answer.isOffline) ReportMissingId(answer);
                Fail();
                return;
            case ResponseStatus.Failed or ResponseStatus.TimeOut:
                MenuSceneHandler.isUnExpectedErrorRaised = true;
                if (answer.message == SavingNotices.LostPlayer) SavingNotices.AskToStartOver();
                else Fail(answer);
                return;
            case ResponseStatus.Success:
                NameEntryUI.IsLoginSuccess = 1;
                NameEntryUI.SavedLogin = LoginType.Guest;
                break;
            case ResponseStatus.NotSupportedVersion:
                NameEntryUI.IsLoginSuccess = 2;
                break;
        }
        loginCallback?.Invoke(answer);
    }

    static void Fail(LoginResponse? answer = null)
    {
        NameEntryUI.IsLoginSuccess = 0;
        Constants.ShowNetworkError(IntroSceneHandler.ReloadScene, answer);
    }

    static void ReportMissingId(LoginResponse answer) => APIManager.instance?.CallPotentialIssue("Login",
        $"Reason -  UserId is null in the login response,Message-{answer.message},LoginType-{LoginType.Guest}, "
        + $"Request - {AppNetController.GetRequestCache(answer.packetType)}");
}
