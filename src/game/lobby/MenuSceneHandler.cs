using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Quillon;
using Quillon.AppEvents;

namespace Dozir;

/// <summary>The menu scene: brings the player's stored data up to date behind the loading bar, then shows the songs.</summary>
public sealed class MenuSceneHandler : SceneHandler
{
    public static bool isUnExpectedErrorRaised;

    public Camera? uiCamera;

    /// <summary>What was played offline has reached the server since the answers were asked for.</summary>
    bool isOutdated;

    /// <summary>Makes the next menu fetch everything again, as after a fresh start.</summary>
    public static void ResetDataOnGoogleLogin() => Constants.reloadApplication = true;

    protected override bool Initialize()
    {
        AddSceneController(new MenuScreenUIController());
        Utils.EM.AddListener<SyncCompletedEvent>(_ => isOutdated = true);

        // However the last run was left, it is over.
        Constants.IsMainMenuLoaded = Constants.isGamePlayBtnClicked = NetworkUtils.StopCheck = false;
        Run(Load());
        return true;
    }

    protected override void CreateGUI(Node gui) => gui.Get<Canvas>()?.Camera = uiCamera;

    IEnumerator Load()
    {
        // The interface has to be there, or a failure would have no popup to show in.
        yield return Wait.Until(() => MenuScreenUIController.instance!.GetActiveScreenId() >= 0);
        yield return new MenuAnswers().Fetch(share => initProgressCallback?.Invoke(95 * share));

        // There is no tutorial to lead through: the first song is played like any other.
        Constants.IsTutorialCompleted = true;
        Constants.isTutorialToMain = false;
        NetworkUtils.AllowForceCheck = true;
        AppNetController.UpdateOfflineReadyCheck();
        NameEntryUI.isMenusceneLoaded = Constants.IsMainMenuLoaded = true;
        Prefs.SetInt("visitlobby", 1);

        ChooseSong();
        Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.MainMenuPanel));
        TopHUD.OnUpdateTopHUD?.Invoke();
        Utils.EventAsync(new SceneHandlerCompleteEvent(SceneType.MainMenu));
        Utils.EventAsync(new LoadingCompleteEvent(true));
        initProgressCallback?.Invoke(100);

        // In this one routine, since a second round of questions would take the answers of the first away.
        while (true)
        {
            yield return Wait.Until(() => isOutdated);
            isOutdated = false;
            yield return new MenuAnswers().Fetch(_ => { });
            TopHUD.OnUpdateTopHUD?.Invoke();
            MainMenuUIScreen.instance!.PopulateSongs();
        }
    }

    /// <summary>The song of the last run or visit, with the results that it has now; else the first of the catalogue.</summary>
    static void ChooseSong()
    {
        string? wanted = Quillon.SaveManager.LastPlayedSongID;
        Utils.EventAsync(new GetCurrentSongEvent(song => wanted = song?.songId ?? wanted));
        var songs = SongSelectionUIScreen.Getavailablesongs(UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse());
        if ((songs?.Find(song => song.songId == wanted) ?? songs?.FirstOrDefault()) is { } chosen)
            Utils.EventAsync(new SetCurrentSongEvent(chosen));
    }
}
