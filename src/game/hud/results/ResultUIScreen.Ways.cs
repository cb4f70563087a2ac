using System.Collections;
using Lyr;
using Lyr.GameEvents;
using PluginManager.Ads;
using Quillon;
using Quillon.AppEvents;

// The ways on from the results, and what can be done before leaving.
public sealed partial class ResultUIScreen
{
    /// <summary>Seconds for which the screen flashes when a picture of it is taken.</summary>
    const float ShutterSeconds = 0.1f;

    /// <summary>One way out was taken: whatever is pressed after that comes too late.</summary>
    bool isLeaving;

    SongMasteryLeaderboard? songMasteryLeaderboard;
    BragPanel? bragPannel;

    bool TakesInput => exitButtonParent.Node.Active && !isLeaving && !SongCard.playbuttonclickForMainCard;

    public void OnClick(Button button)
    {
        if (!TakesInput) return;
        switch (button.Node.Name)
        {
            case "Retrybutton" or "EndlessMode": OnClickRetryButton(); break;
            case "nextTutBtn" when ReadySongs().Count == 0: LoadMainMenuScene(InitializeABTesting(), EventScreen.TutorialContinue); break;
            case "NextSongBtn" or "nextTutBtn": AddSongsFromSection(); break;
            case "nextBtn" or "CloseBtn": LoadMainMenuScene(MainMenuScreenType.MainMenuPanel, EventScreen.ResultsContinue); break;
            case "MoreSongsBtn": LoadMainMenuScene(MainMenuScreenType.SongSelectionPanel, EventScreen.ResultsMoreSongs); break;
            case "ShareBtn": Run(ShareResultScreen()); break;
            case "masteryScoreTab": ShowMasteryBoard(); break;
            case "brag" or "TellOvertaken": displaybrag(); break;
            case "SurpriseBtn": resultRewardScreen.Open(); break;
            case "Event": OpenEvent(); break;
            case "Journey": LoadMainMenuScene(MainMenuScreenType.JourneyScreen, EventScreen.ResultsContinue); break;
        }
    }

    /// <summary>Leads to the lobby, but not before there are buttons that do.</summary>
    public void OnBackKeyPressed()
    {
        if (TakesInput) LoadMainMenuScene(MainMenuScreenType.MainMenuPanel, EventScreen.ResultsContinue);
    }

    /// <summary>Plays any other of the player's own songs.</summary>
    public void AddSongsFromSection()
    {
        var ready = ReadySongs();
        if (ready.Count == 0) return;
        PlaySong(ready.Shuffle().MinBy(song => song.songId == songDetail.songId)!);
    }

    public void PlaySong(SongItem song)
    {
        if (isLeaving) return;
        if (!CanStart(song))
        {
            Constants.ShowNotAvailable(null, "ID_POP_SONGNOTSTORED");
            return;
        }
        Constants.ChangeMainSong(song);
        Constants.currentPreviewSong = song;
        Quillon.GameManager.UpdateCurrentSongState(song);
        Play(song, EventScreen.ResultsContinue);
    }

    void LockNextSong() =>
        ways.At("NextSongBtn")?.Get<Button>()!.Interactable = NetworkUtils.IsConnected || ReadySongs().Count > 0;

    /// <summary>The player's own songs that can start now. Without a connection these are only some, and perhaps none.</summary>
    static List<SongItem> ReadySongs()
    {
        var catalogue = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
        return SongSelectionUIScreen.GetOwnedSongsOptimized(catalogue)?.FindAll(CanStart) ?? [];
    }

    static bool CanStart(SongDetails song) =>
        NetworkUtils.IsConnected || APIManager.instance.GetClipAvailablityStatus(song);

    void OnClickRetryButton()
    {
        // Another try costs energy, and there the player sees what the first was worth.
        if (IsTournament)
        {
            LoadMainMenuScene(MainMenuScreenType.VenueScreen, EventScreen.ResultsRetry);
            return;
        }

        // An event had lent it, and is over.
        if (songDetail is SongItem { owned: false } song && !IsForEvent(song))
        {
            SongStorePopup.Ask(song);
            return;
        }

        // The record from the catalogue knows that the song has been finished, and goes on in rounds.
        Utils.EventAsync(new SetCurrentSongEvent(songDetail));
        Play(songDetail, EventScreen.ResultsRetry);
    }

    /// <summary>Plays the current song, for the event of this run as long as it counts there.</summary>
    void Play(SongDetails song, EventScreen visit)
    {
        Constants.switchToScreenWhenMainMenuLoaded = MainMenuScreenType.MainMenuPanel;
        if (APIManager.instance.PlayGame(eventId: IsForEvent(song) ? eventId : "")) Leave(visit);
    }

    bool IsForEvent(SongDetails song) => RunEvent?.Wants(song.songId) == true;

    /// <summary>Links lead to parts of the menu, which follows them once it has been loaded.</summary>
    void FollowLink(SetDeepLinkEvent link)
    {
        if (link.parameters is not null && TakesInput)
            LoadMainMenuScene(MainMenuScreenType.MainMenuPanel, EventScreen.ResultsContinue);
    }

    void LoadMainMenuScene(MainMenuScreenType screen, EventScreen visit)
    {
        if (isTutorial && !NetworkUtils.IsConnected)
        {
            Constants.ShowError(new("ID_POP_NOINTERNET", "ID_POP_PLEASECHECKINTERNETCONN"), InfoIconType.NoInternet);
            return;
        }
        Constants.switchToScreenWhenMainMenuLoaded = screen;
        Constants.isdiscoveryReady = false;
        if (isTutorial) Quillon.SaveManager.LastPlayedSong = "";
        else Quillon.GameManager.UpdateCurrentSongState(songDetail);
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), true));
        Leave(isTutorial ? EventScreen.TutorialContinue : visit);
    }

    /// <summary>Some players see after their first run whether they like a list of songs better than the lobby.</summary>
    static MainMenuScreenType InitializeABTesting() => ABTestingService.Instance.GetConfig("AT")?.value == "1"
        ? MainMenuScreenType.MainMenuPanel
        : MainMenuScreenType.SongSelectionPanel;

    void Leave(EventScreen visit)
    {
        isLeaving = true;
        exitButtonParent.Interactable = false;
        Constants.isTutorialToMain = false;
        Constants.CallApi(new UserSessionRequest(visit));
        ScreenNotifier.SetCurrentScreen(ScreenNotifier.screens.loading);
    }

    IEnumerator ShareResultScreen()
    {
        var picture = Screen.Capture();
        shutter.Alpha = 1;
        shutter.Node.Active = true;
        shutter.FadeTo(0, ShutterSeconds).OnComplete(() => shutter.Node.Active = false);

        var writing = Background.Run(() => Device.WriteTemp("sharedImage.png", picture.ToPng()));
        yield return writing;
        picture.Destroy();
        if (writing.IsCompletedSuccessfully) Device.ShareFile(writing.Result);
        else Log.Error($"The picture to share could not be stored: {writing.Exception?.GetBaseException().Message}");
    }

    void ShowMasteryBoard()
    {
        songMasteryLeaderboard ??= SongMasteryLeaderboard.AddTo(Node, _ => OnClickRetryButton());
        songMasteryLeaderboard.Initialize(songDetail);
    }

    void displaybrag()
    {
        if (bragPannel == null)
        {
            bragPannel = BragPanel.AddTo(Node, OnClickRetryButton, WayOut.ToFriends);
            if (IsNewBest) bragPannel.ClimbsFrom = previousBest;
        }
        bragPannel.Open(currentGameScoreData.currentScore);
    }
}
