using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// A newcomer's first screen of the menu: some songs to hear, one of which is the first to be played. Skipping leads to the
/// lobby.
/// </summary>
[Screen(MainMenuScreenType.Tutorial, Area = PageArea.Window)]
public sealed partial class TutorialUI : BaseScreenUI<MainMenuScreenType>
{
    /// <summary>Under this key the lobby finds the song of the first run, with which it opens.</summary>
    const string FirstSongKey = "TS_sid";

    /// <summary>The server is asked so often before the player is told.</summary>
    const int MostTries = 3;

    /// <summary>Hears the name of a tutorial card that was tapped: its song's id.</summary>
    public static Action<string>? CardSelected;

    List<SongDetails> songs = [];
    bool isPlayCLicked;

    public override void DoBeforeEntering()
    {
        base.DoBeforeEntering();
        ShowBars(false);
    }

    public override void DoBeforeLeaving()
    {
        base.DoBeforeLeaving();
        ShowBars(true);
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        switch (button.Node.Name)
        {
            case "Play" when carousel.State == LobbyMainCardsGenereator.Readiness.Failed: carousel.LoadAgain(); break;
            case "Play" when carousel.Song is { } song: playTheSong(song); break;
            case "Skip": Skip(); break;
        }
    }

    public override void OnBackKeyPressed() => Skip();

    /// <summary>Starts the first run with the song, once.</summary>
    public void playTheSong(SongDetails song)
    {
        if (isPlayCLicked) return;
        isPlayCLicked = true;
        LobbyMainCardsGenereator.OnPlayButtonClicked?.Invoke();
        Constants.switchToScreenWhenMainMenuLoaded = MainMenuScreenType.SongSelectionPanel;
        Prefs.SetText(FirstSongKey, song.songId!);
        Utils.EventAsync(new SetCurrentSongEvent(song, ignore: true));
        Utils.EventAsync(new Settutorialsongplayedevent(true));
        APIManager.instance.PlayGame(isTutorial: true);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        CardSelected += OnTutorialCardClicked;
        Constants.CallApi(new UserSessionRequest(EventScreen.TutorialSongs));
        Run(AwaitSongs());
    }

    protected override void OnDisabled() => CardSelected -= OnTutorialCardClicked;

    static void ShowBars(bool shown)
    {
        if (HUDScreenUI.instance.OrNull() is not { } shell) return;
        shell.EnableHudPanel(shown);
        shell.ToggleHud(shown);
    }

    IEnumerator AwaitSongs()
    {
        for (int tries = 0; !TutorialSongsLoader.IsTutorialLoaded; tries++)
        {
            if (tries == MostTries)
            {
                Constants.ShowNetworkError(() => Run(AwaitSongs()));
                yield break;
            }
            yield return TutorialSongsLoader.instance!.LoadTutorialClipPosters();
        }
        Utils.EventAsync(new GetTutorialClips((known, _, _) => songs = [.. (known ?? []).Where(song => song.tutorialSong)]));
        ShowSongs(songs);
        Constants.ReachedTutorial = 1;
    }

    void OnTutorialCardClicked(string songId)
    {
        int index = songs.FindIndex(song => song.songId == songId);
        if (isPlayCLicked || index < 0) return;
        carousel.customScrollSnap.SetPosition(index, atOnce: false);
        carousel.OnCardSnapFuntion(index);
    }

    /// <summary>Goes to the lobby without a first run. The server has to know too, or another device would begin again.</summary>
    void Skip()
    {
        if (isPlayCLicked) return;
        isPlayCLicked = true;
        Constants.IsTutorialCompleted = true;
        Constants.isTutorialToMain = false;
        Constants.UpdateToServer(Constants.ToolTipData);
        string[] tips = [Constants.TapTutorialKey, nameof(TutorialMode.HighlightPlay), nameof(TutorialMode.ToolTip)];
        foreach (string tip in tips) Prefs.SetInt(tip, 1);
        Constants.switchToScreenWhenMainMenuLoaded = MainMenuScreenType.MainMenuPanel;
        Constants.CallUserSession(nameof(EventScreen.SongTutorialSkipped), canCallFireBaseEvent: true);
        SocialUtils.SendAnalytics(AnalyticEventType.af_tutorial_skip);
        if (carousel.Song is { } song) Utils.EventAsync(new SetCurrentSongEvent(song, ignore: true));
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: true));
    }
}
