using Lyr;
using Lyr.Events;
using Quillon.AppEvents;

namespace Quillon;

// The back key on the bare lobby, and leaving the game. What lies over the lobby closes itself.
public sealed partial class MainMenuUIScreen
{
    /// <summary>Seconds that the report of leaving has to get on its way.</summary>
    const float delayTime = 0.5f;

    bool isvfxplaying;

    public override void OnBackKeyPressed()
    {
        if (!CanShowQuitGamePopup()) return;
        CancelCalls(OnBackPress);
        After(0.01f, OnBackPress);
    }

    /// <summary>Whether nothing else goes on that the player would have to see first.</summary>
    public bool CanShowQuitGamePopup() => IsSeen && isScreenLoaded && !Constants.isSongLoaderEnabled && !isvfxplaying;

    void OnBackPress()
    {
        if (!CanShowQuitGamePopup()) return;
        Constants.ShowPopUPError(
            new UIPopUPEvent(
                "Id_Pop_LeaveGame", "Id_Pop_Wanttoleave", QuitGame, () => APIManager.Onreconnect?.Invoke()),
            InfoIconType.LeaveGame);
    }

    static void QuitGame()
    {
        Constants.CallApi(new QuitGameRequest());
        Engine.QuitAfter(delayTime);
    }

    // A burst lasts for one frame as far as the key is concerned.
    void Checkvfx(Vfxstatuevent burst)
    {
        isvfxplaying = burst.status;
        CancelCalls(OnVfxturnedoff);
        After(0, OnVfxturnedoff);
    }

    void OnVfxturnedoff() => isvfxplaying = false;
}
