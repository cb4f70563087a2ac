using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.Net.Transactions;
using PluginManager.Ads;
using Quillon;
using Quillon.AppEvents;

namespace Dozir;

/// <summary>
/// The menu scene: behind the loading bar it asks the server for what the lobby needs, chooses the song with which the lobby
/// opens, and opens it.
/// </summary>
public sealed partial class MenuSceneHandler : SceneHandler
{
    const string VisitKey = "visitlobby", WaitKey = "WaitForApiResponse";

    /// <summary>Seconds until the player is told that the server does not answer.</summary>
    const double Patience = 35;

    /// <summary>Seconds that a known player waits for the sign-in.</summary>
    const float SignInPatience = 5;

    /// <summary>A failure of the start-up is being told, or is about to be.</summary>
    public static bool isUnExpectedErrorRaised;

    public Camera? uiCamera;

    /// <summary>
    /// Whether the lobby opens only when all answers are there. Otherwise it opens with what is stored, as it does once a
    /// first load has succeeded.
    /// </summary>
    public static bool IsWaitForApiResponse
    {
        get => Prefs.GetInt(WaitKey, 1) != 0;
        set => Prefs.SetInt(WaitKey, value ? 1 : 0);
    }

    /// <summary>Whether a lobby has been opened before, so that there is something to show without a connection.</summary>
    public static bool HasVisitedLobby => Prefs.GetInt(VisitKey) != 0;

    protected override bool Initialize()
    {
        ScreenNotifier.SetCurrentScreen(ScreenNotifier.screens.loading);
        AddSceneController(new MenuScreenUIController());
        Constants.EventEndDialogVisited = "";
        Constants.IsMainMenuLoaded = NetworkUtils.StopCheck = isUnExpectedErrorRaised = false;

        // However the last run was left, it is over.
        if (LoadingTransition.IsInstatiated) LoadingTransition.Instance.DisableAnimatorObj();

        Constants.isTutorialToMain = !Constants.IsTutorialCompleted;

        Utils.EM.AddListener<SetDeepLinkEvent>(OnLink);
        Run(CommonLoadingProgress());
        if (Prefs.GetInt(Constants.LogReqIDKey, -1) >= 0) APIManager.instance.OrNull()?.CallUploadLogFileToServer();
        return true;
    }

    protected override void CreateGUI(Node gui) => gui.Get<Canvas>()?.Camera = uiCamera;

    IEnumerator CommonLoadingProgress()
    {
        // Without the interface, a failure would have no popup to show in.
        yield return Wait.Until(() => MenuScreenUIController.instance!.GetActiveScreenId() >= 0);
        if (AppNetController.Getuserid != "") After(SignInPatience, WaitForLoginResponse_ForceSuccess);
        yield return Wait.Until(() => NameEntryUI.IsLoginSuccess != -1);
        if (NameEntryUI.IsLoginSuccess != 1)
        {
            // A version that is too old and a deleted account have been told already.
            yield return Wait.Until(() => !MenuScreenUIController.instance!.IsPopupActive());
            if (NameEntryUI.IsLoginSuccess == 0) QLLoginHandler.TellOfFailure();
            yield break;
        }

        NameEntryUI.Isloadedmenu = NameEntryUI.isMenusceneLoaded = true;

        // Without a connection and with nothing stored, they wait behind the panel that says so.
        ProcessRequests();
        yield return WaitForAnswers();
        bool opensLobby = Constants.IsTutorialCompleted;
        if (opensLobby) yield return OpenLobby();

        Constants.IsMainMenuLoaded = true;
        Utils.EventAsync(new LoadingCompleteEvent(true));
        ScreenNotifier.SetCurrentScreen(ScreenNotifier.screens.lobby);
        yield return OfferOpenAd();
        yield return APIManager.instance.AwaitPictures();
        Report(100);
        isUnExpectedErrorRaised = false;
        if (opensLobby) Prefs.SetInt(VisitKey, 1);
    }

    /// <summary>A known player need not wait for the sign-in, unless it was refused.</summary>
    static void WaitForLoginResponse_ForceSuccess()
    {
        if (NameEntryUI.IsLoginSuccess is -1 or 0) NameEntryUI.IsLoginSuccess = 1;
    }

    IEnumerator WaitForAnswers()
    {
        // What was stored may be lost, whatever the preferences say.
        var songs = UserStates.Read<SongsCollectionState>();
        if (songs is { songMetaDetails.Count: 0 } or { songsSections.Count: 0 }) IsWaitForApiResponse = true;
        for (double end = Time.Real + Patience; successCount < maxRequests && IsWaitForApiResponse;)
        {
            Report(60f * successCount / maxRequests);
            if (Constants.isOfflinePopupOpen) end = Time.Real + Patience;
            if (Time.Real >= end)
            {
                end = double.PositiveInfinity;
                TellOfFailure();
            }
            yield return null;
        }
    }

    IEnumerator OpenLobby()
    {
        IsWaitForApiResponse = false;
        NetworkUtils.AllowForceCheck = true;
        AppNetController.UpdateOfflineReadyCheck();
        LoadSongs();
        Report(70);
        Utils.EventAsync(new SceneHandlerCompleteEvent(SceneType.MainMenu));

        Utils.EventSync(new UIScreenEvent((int)MainMenuScreenType.MainMenuPanel));
        Lobbysongshandler.Sendrequestforlobbysongs?.Invoke();
        yield return Wait.Until(() => MainMenuUIScreen.instance != null);
        Report(90);
    }

    void Report(float percent) => initProgressCallback?.Invoke(percent);

    /// <summary>Says that the server cannot be reached; closing that loads the menu anew.</summary>
    void TellOfFailure(IBaseResponseDefination? refusal = null)
    {
        if (isUnExpectedErrorRaised || Node == null) return;
        isUnExpectedErrorRaised = true;
        Run(Tell());

        IEnumerator Tell()
        {
            // A popup that is asked for while another is open would be dropped, and nobody could ever close it.
            yield return Wait.Until(() => !MenuScreenUIController.instance!.IsPopupActive());
            Constants.ShowNetworkError(TryAgain, refusal);
        }
    }

    void TryAgain()
    {
        isUnExpectedErrorRaised = false;

        // They may have come after all while the player was reading.
        if (successCount < maxRequests)
            Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: false));
    }
}
