using Dozir;
using Lyr;
using Lyr.GameEvents;
using Lyr.Net;
using Lyr.Net.Interceptor;
using Lyr.Net.Transactions;
using Lyr.UI;

namespace Quillon;

public sealed partial class AppNetController
{
    /// <summary>The operations whose last answer in this scene was a stand-in for a slow server.</summary>
    public static readonly List<GamePacketType> UpdatedDataReturnEventsList = [];

    /// <summary>A fresh answer has come for an operation that was last answered by a stand-in.</summary>
    public static Action<GamePacketType, IBaseResponseDefination>? UpdatedDataReturnEvent;

    UIPopupPanel? accountDeletedPanel;

    /// <summary>The number of the request that has brought the balances.</summary>
    int newestProfile;

    void OnSceneReady(SceneHandlerCompleteEvent message)
    {
        UpdatedDataReturnEventsList.Clear();

        // The popup has gone with its scene.
        if (isLossTold) TryAllAgain();
        if (message.sceneName == SceneType.MainMenu) SavingNotices.TellInMenu();
    }

    /// <summary>The disk may have filled up since the menu opened.</summary>
    void OnScreenChanged(UIManagerScreenChanged message)
    {
        if (Constants.IsMainMenuLoaded) SavingNotices.TellInMenu();
    }

    void OnResponse(RequestDetails details, string? responseJson, string? error)
    {
        var type = details.Type;
        NetLog.Print($"Response {type} === ", responseJson);

        // What cannot be read is no better than no answer, and asking again is safe.
        var kind = TransactionHolder.Known(type.ToString()).ResponseType;
        if (Json.TryRead(responseJson, kind) is not IBaseResponseDefination answer)
        {
            // After a long sleep of the machine the clock can be days behind, and with it the key.
            if (error == DECRYPTIONFAILED) Run(NetworkUtils.FetchGlobalTime());
            FailedPopup(details, isPatient: error != WebRequest.TimedOut);
            return;
        }

        if (type == GamePacketType.TutorialSongs)
        {
            activeRequests.Find(newest => newest.Type == type)?.callback?.Invoke(answer);
            return;
        }

        // Its balances are older than those that are shown while the server does not know yet what waits in the queue, or when it has
        // answered a later question first.
        if (answer is UserDetails profile)
        {
            profile.isOffline |= GetSavedRequestCount() > 0 || details.number < newestProfile;
            if (!profile.isOffline) newestProfile = details.number;
        }

        if (answer is CommonLoginResponse bundle) SaveCommonLoginData(bundle);
        if (answer is LoginResponse { IsOffline: false }) Prefs.Delete(NewcomerKey);
        if (answer is LoginResponse { userId.Length: > 0 } login)
        {
            if (Getuserid != "" && Getuserid != login.userId)
            {
                Constants.ChangeAccount(login.userId);

                // Only now is it the player's own.
                SaveResponse(type.ToString(), responseJson!, "", Json.Write(details.request));
            }
            else SaveUserId(login.userId);
            ABTestingService.Instance.SetABConfig(login.GetConfigDictionary());
        }

        Log.Print($"Response {(GamePacketType)answer.PacketType} === {answer.Status}", LogFilter.Network);
        if (answer.Status == ResponseStatus.Failed && answer.Message?.Contains(Constants.invalidMsg) == true)
        {
            ShowAccountDeleted();
            return;
        }
        if (answer is { Status: ResponseStatus.Failed, Message: KnownRefusals.LostPlayer })
        {
            SavingNotices.AskToStartOver();
            return;
        }
        if (answer is { Status: ResponseStatus.Failed, PacketType: (int)GamePacketType.TutorialSongs })
            ShowNoTutorialSongs(answer);
        if (answer.Status is not (ResponseStatus.Failed or ResponseStatus.TimeOut)) NoteFreshness(type, answer);
        RemoveActiveRequest(details);
        details.callback?.Invoke(answer);
        if (!answer.IsOffline) RemoveRequestCache(answer.PacketType);
    }

    static void NoteFreshness(GamePacketType type, IBaseResponseDefination answer)
    {
        if (answer.IsCached)
        {
            Log.Print($"Sending Response from Cached: {type}", LogFilter.Data);
            if (!UpdatedDataReturnEventsList.Contains(type)) UpdatedDataReturnEventsList.Add(type);
        }
        else if (UpdatedDataReturnEventsList.Remove(type))
        {
            Log.Print($"Sending Updated Response: {type}", LogFilter.Data);
            UpdatedDataReturnEvent?.Invoke(type, answer);
        }
    }

    /// <summary>Keeps the parts of the bundle as answers of their own operations, for playing offline.</summary>
    static void SaveCommonLoginData(CommonLoginResponse bundle)
    {
        if (!NetworkUtils.IsConnected || !SavingSystemConfigSO.Instance.enabled) return;
        if (ResponseInterceptor.instance is not { } history) return;

        Keep(new UserProfileRequest(), bundle.userDetails);
        Keep(new JourneyRequest(), bundle.journeyResponse);
        Keep(new LobbySongsRequest(), bundle.lobbySongsResponse);
        Keep(new TutorialAndEventsRequest(), bundle.tutorialAndEventsMetaResponse);
        Keep(new CurrentRewardRequest(), bundle.currentRewardResponse);
        Keep(new SongsCollectionRequest(), bundle.songsCollectionResponse);

        void Keep(IBaseRequestDefination request, IBaseResponseDefination? part)
        {
            if (part is null) return;
            request.UserId = Getuserid;
            request.BuildVersion = config.clientVersion;
            history.Store(request, part);
        }
    }

    void ShowAccountDeleted()
    {
        // Every request on its way gets this answer, and closing a second panel would wipe the new player too.
        if (accountDeletedPanel != null) return;
        NameEntryUI.IsLoginSuccess = -2;
        MenuSceneHandler.isUnExpectedErrorRaised = true;
        accountDeletedPanel = ShowLastingPanel(
            "ACCOUNT DELETED!", "Your account is deleted. Please continue as a new user", Constants.ClearAllAccountData);
    }

    static void ShowNoTutorialSongs(IBaseResponseDefination answer)
    {
        Log.Error("PopUp displayed for Tutorialsongs failed");
        Constants.ShowNetworkError(() => Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.Intro), false)));
        if (answer.IsOffline) return;
        APIManager.instance?.CallPotentialIssue(
            "Tutorialsongs",
            $"Tutorialsongs response failed, Reason-{answer.Message}, Request - {GetRequestCache(answer.PacketType)}");
    }

    /// <summary>A no-internet panel under the game's icon, which outlasts whatever scene is loading.</summary>
    static UIPopupPanel? ShowLastingPanel(string title, string message, Action onClose)
    {
        var panel = Constants.ShowNoInternet(title, message, onClose, autoCallBack: false);
        panel?.Node.KeepAcrossScenes();
        panel?.icon.Sprite = Content.Load<Sprite>("App_icon_CIRCLE");
        Scenes.Find<LoadingSceneProgress>()?.DestroyLoadingProgress();
        return panel;
    }
}
