using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

// Getting the game going again after trouble with the connection.
public sealed partial class APIManager
{
    const float ReconnectPause = 0.25f;

    /// <summary>Raised by whoever thinks that the connection is worth another try, such as a network popup that closes.</summary>
    public static Action? Onreconnect;

    Action? returnWhenInternetIsConnected;

    /// <summary>The probe always says yes: whether the server answers shows with the next request.</summary>
    public IEnumerator CheckForInternet(Action<bool> action)
    {
        action(true);
        yield break;
    }

    public void CheckInternetCoRoutine() => Run(CheckForInternet(connected =>
    {
        if (connected) Resume();
    }));

    /// <summary>A notice during the pause starts the pause again.</summary>
    public void CheckBlockerNow()
    {
        CancelCalls(Checkblockeronreconnect);
        After(ReconnectPause, Checkblockeronreconnect);
    }

    /// <summary>The way out after a song could not be fetched.</summary>
    public void ReloadScene()
    {
        if (NetworkUtils.IsConnected)
        {
            if (Scenes.ActiveName != nameof(SceneType.Intro)) LoadMenu();
            Onreconnect?.Invoke();
            return;
        }
        if (Scenes.ActiveName != nameof(SceneType.MainMenu)) return;

        if (!Constants.IsTutorialCompleted) LoadMenu();
        else if (!Constants.mainLobbySongCardDownloaded)
            Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.SongSelectionPanel));
    }

    static void LoadMenu() => Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: true));

    void OnCheckForInternetConnection(CheckForInternetConnectionAndReturnOnceInternetIsReacned message) =>
        returnWhenInternetIsConnected = message.callbackOnceInternetIsConnected;

    void Checkblockeronreconnect()
    {
        blocker.Active = false;
        Run(CheckForInternet(connected =>
        {
            if (Constants.IsInPlayArea) return;
            Constants.IsInternetReachable = connected;
            if (connected) Resume();
        }));
    }

    void Resume()
    {
        var waiting = returnWhenInternetIsConnected;
        returnWhenInternetIsConnected = null;
        waiting?.Invoke();
        blocker.Active = false;
        Utils.EventAsync(new GamePausedEvent(isPaused: false, internetAvailable: true));
    }
}
