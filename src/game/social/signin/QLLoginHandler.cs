using Dozir;
using Lyr;
using Lyr.Net.Transactions;
using PluginManager.Social;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Turns the player into an account on the server: as a guest, or with an account at one of the two services. All screens that
/// sign in do it here.
/// </summary>
public sealed class QLLoginHandler : Component
{
    /// <summary>What <see cref="isloginstate"/> says from the start of a sign-in, and once somebody has given it up.</summary>
    public const string Begun = "begin", Cancelled = "cancelled";

    /// <summary>Seconds for which the busy sign holds a player who is in.</summary>
    const float LongestWait = 60;

    public static string isloginstate = "";

    /// <summary>The answer to the last sign-in that failed, if there was one.</summary>
    static LoginResponse? refusal;

    Action<LoginResponse?>? loginCallback;

    public static string UserID => AppNetController.Getuserid;

    public static bool IsLoggedIn(LoginType kind)
    {
        // Nobody answers while the plug-in has not started.
        bool isIn = kind == LoginType.Guest && UserID != "";
        if (kind == LoginType.Facebook) Utils.EventAsync(new PluginEvents.Social.Facebook.IsLoggedIn(answer => isIn = answer));
        if (kind == LoginType.Google) Utils.EventAsync(new PluginEvents.Social.GPGS.IsLoggedIn(answer => isIn = answer));
        return isIn;
    }

    public static void Logout(LoginType kind)
    {
        if (kind == LoginType.Facebook) Utils.EventAsync(new PluginEvents.Social.Facebook.LogOut());
        if (kind == LoginType.Google) Utils.EventAsync(new PluginEvents.Social.GPGS.LogOut());
    }

    /// <summary>
    /// Signs in. The callback gets the answer, or null when the player or the service gave it up. It does not run when the
    /// player is asked something that leads elsewhere.
    /// </summary>
    /// <param name="kind">The way to sign in.</param>
    /// <param name="callback">Replaces that of an earlier sign-in.</param>
    /// <param name="guestName">For a new guest; a known one keeps the name.</param>
    public void Login(LoginType kind, Action<LoginResponse?> callback, string guestName)
    {
        loginCallback = callback;
        isloginstate = Begun;
        bool isNewGuest = kind == LoginType.Guest && UserID == "" && guestName != "";
        if (isNewGuest) Prefs.SetText(AppNetController.userName, guestName);
        if (isNewGuest || IsLoggedIn(kind)) QuickLogin(kind);
        else if (kind == LoginType.Facebook) Utils.EventAsync(new PluginEvents.Social.Facebook.Login(OnNetwork));
        else if (kind == LoginType.Google) Utils.EventAsync(new PluginEvents.Social.GPGS.Login(isSilentAuth: false, OnNetwork));
        else callback(null);

        void OnNetwork(bool isIn)
        {
            if (isIn)
            {
                QuickLogin(kind);
                return;
            }
            GiveUp();
        }
    }

    /// <summary>Sends the request of a player who is signed in at the service, if there is one.</summary>
    public void QuickLogin(LoginType kind)
    {
        UserSocialDetails? details = null;
        if (kind == LoginType.Facebook)
            Utils.EventAsync(new PluginEvents.Social.Facebook.GetUserDetails(answer => details = answer));
        if (kind == LoginType.Google) Utils.EventAsync(new PluginEvents.Social.GPGS.GetUserDetails(answer => details = answer));

        var request = new LoginRequest
        {
            userId = UserID,
            userName = details?.UserName ?? Prefs.GetText(AppNetController.userName),
            age = GenerationSelection.Selected,
            gender = GenderSelection.Selected,
            fcmKey = Prefs.GetText(FirebaseMessageService.TokenKey),
            userSocialinfo = Describe(kind, details),
        };
        if (APIManager.instance.notificationId is { Length: > 0 } notification)
        {
            request.attributes = [new Attributes("notificationId", notification)];
            APIManager.instance.notificationId = "";
        }

        string last = NameEntryUI.LastLoginSocialId;
        NameEntryUI.changeinsocialaccount = kind == LoginType.Google && last != "" && last != details?.SocialID;
        if (!NameEntryUI.changeinsocialaccount)
        {
            Send(request, kind, details);
            return;
        }

        // The account of before stays until the server has answered for the new one, which comes without an id.
        Constants.AskUntilAnswered("ID_POP_SOCIALACCCHANGETITLE", "ID_POP_SOCIALACCCHANGEDESC", InfoIconType.LeaveGame, () =>
        {
            request.userId = "";
            Send(request, kind, details);
        }, KeepAccount);
    }

    /// <summary>Says why the sign-in has failed. Closing that tries again from the intro.</summary>
    public static void TellOfFailure() => Constants.ShowNetworkError(IntroSceneHandler.ReloadScene, refusal);

    static UserSocialInfo Describe(LoginType kind, UserSocialDetails? details) => kind switch
    {
        LoginType.Facebook => new()
        {
            facebookId = details?.SocialID ?? "",
            fFirstName = details?.UserName ?? "",
            fProfilePic = details?.UserImageUrl,
        },
        LoginType.Google => new()
        {
            googleId = details?.SocialID ?? "",
            gDisplayName = details?.UserName,
            gProfilePic = details?.UserImageUrl,
        },
        _ => new(),
    };

    /// <summary>The player goes on as the same account, from now on as a guest.</summary>
    static void KeepAccount()
    {
        Logout(LoginType.Google);
        NameEntryUI.ForgetLogin();
        IntroSceneHandler.ReloadScene();
    }

    void GiveUp()
    {
        isloginstate = Cancelled;
        loginCallback?.Invoke(null);
    }

    void Send(LoginRequest request, LoginType kind, UserSocialDetails? details)
    {
        // The answer may bring another player and loads the menu anew, which would end a run that was started meanwhile.
        bool isIn = NameEntryUI.IsLoginSuccess == 1;

        // A known player may come in without the server, but only as who he was. A guest is that in any case.
        request.waitForResponse = UserID != ""
            && (request.userId == "" || kind != LoginType.Guest && kind != NameEntryUI.SavedLogin);
        if (isIn) Utils.EventAsync(new LoadingScreen(true, LongestWait));
        Constants.CallApi<LoginResponse>(request, answer =>
        {
            if (isIn) Utils.EventAsync(new LoadingScreen(false));
            if (answer is { status: ResponseStatus.Failed, message: KnownRefusals.HasOtherPlayer }) AskToSwitch(request, kind, details);
            else Judge(answer, kind, details);
        });
    }

    void AskToSwitch(LoginRequest request, LoginType kind, UserSocialDetails? details) =>
        Constants.AskUntilAnswered("ID_POP_SOCIALACCCHANGETITLE", KnownRefusals.HasOtherPlayer, InfoIconType.LeaveGame, () =>
        {
            // Sending adds its attributes anew.
            (request.userId, request.attributes) = ("", null);
            Send(request, kind, details);
        }, () =>
        {
            Logout(kind);
            GiveUp();
        });

    void Judge(LoginResponse? answer, LoginType kind, UserSocialDetails? details)
    {
        // Or the next try would take the refused account again, without a question. Off line nobody has refused it, and an earlier
        // try may still be settled.
        bool isSettled = answer is { isOffline: true } or { status: ResponseStatus.NotSupportedVersion }
            or { status: ResponseStatus.Success, userId.Length: > 0 };
        if (!isSettled && kind != NameEntryUI.SavedLogin) Logout(kind);

        switch (answer?.status)
        {
            case ResponseStatus.Success when string.IsNullOrEmpty(answer.userId):
                Log.Error("UserId is Null");
                if (!answer.isOffline) ReportMissingId(answer, kind);
                Fail(null);
                return;
            case ResponseStatus.Failed or ResponseStatus.TimeOut:
                Fail(answer);
                return;
            case ResponseStatus.Success:
                NameEntryUI.IsLoginSuccess = 1;
                NameEntryUI.SavedLogin = kind;
                if (details is not null) Adopt(kind, details);
                CheckSocialLoginReward(answer);
                break;
            // Who is in plays on; only a further account needs a newer game.
            case ResponseStatus.NotSupportedVersion when NameEntryUI.IsLoginSuccess != 1:
                NameEntryUI.IsLoginSuccess = 2;
                break;
        }
        loginCallback?.Invoke(answer);
    }

    void Fail(LoginResponse? answer)
    {
        // Who is in stays in, whatever becomes of a further account.
        if (NameEntryUI.IsLoginSuccess == 1)
        {
            loginCallback?.Invoke(answer);
            return;
        }
        (NameEntryUI.IsLoginSuccess, refusal) = (0, answer);

        // For a known player the menu loads meanwhile, and tells as soon as it can show a popup.
        if (!NameEntryUI.Isloadedmenu) TellOfFailure();
    }

    static void Adopt(LoginType kind, UserSocialDetails details)
    {
        Constants.socialId = details.SocialID ?? "";
        Prefs.SetText(AppNetController.userName, details.UserName);
        if (kind == LoginType.Google) NameEntryUI.LastLoginSocialId = details.SocialID ?? "";

        // It shows as long as the profile names it, and the profile offers it to who has chosen another.
        if (!Prefs.Has(Constants.socialLoginPicKey)) Prefs.SetText(Constants.socialLoginPicKey, details.UserImageUrl);
    }

    /// <summary>The server has paid it out; the lobby shows it. An answer from memory brings no new one.</summary>
    static void CheckSocialLoginReward(LoginResponse answer)
    {
        if (answer is not { isOffline: false, socialLoginRewards.Count: > 0 }) return;
        Constants.SocialLoginProductRewardList = answer.rewardData is { } reward ? [reward] : null;
        Constants.ShowLoginPopup = true;
    }

    static void ReportMissingId(LoginResponse answer, LoginType kind) => APIManager.instance?.CallPotentialIssue("Login",
        $"Reason -  UserId is null in the login response,Message-{answer.message},LoginType-{kind}, "
        + $"Request - {AppNetController.GetRequestCache(answer.packetType)}");
}
