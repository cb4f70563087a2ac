using System.Collections;
using Lyr;
using Lyr.GameEvents;
using Quillon;
using Quillon.AppEvents;

namespace Dozir;

// With which song or screen the lobby opens.
public sealed partial class MenuSceneHandler
{
    /// <summary>The id of the song that a newcomer has begun with, until the lobby has opened with it.</summary>
    const string FirstSongKey = "TS_sid";

    /// <summary>The place of the song with which the lobby opens when the last one is gone.</summary>
    const int Midst = 6;

    void LoadSongs()
    {
        var catalogue = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
        if (SongSelectionUIScreen.Getavailablesongs(catalogue) is not [_, ..] songs)
        {
            successCount = 0;
            TellOfFailure();
            return;
        }

        // The answers that are made up offline start from this catalogue.
        SongSelectionUIScreen.UpdateSongCollection_CommonLogin_Res(catalogue);
        SongSelectionUIScreen.Getownedsongstabname(catalogue);
        ChooseSong(songs);
        RememberMedals(catalogue);
        ProcessDeepLinking(catalogue);
    }

    /// <summary>
    /// The song that was in front last, else the one that a newcomer has begun with, else one that the server has picked. When it is
    /// gone, the lobby opens in the midst of the others.
    /// </summary>
    static void ChooseSong(List<SongDetails> songs)
    {
        var cached = Constants.currentCachedSong;
        Constants.currentCachedSong = null;
        string last = Quillon.SaveManager.LastPlayedSong, lastId = Quillon.SaveManager.LastPlayedSongID;
        if (OwnSongs.IsOwn(lastId)
            && UserStates.Read<CurrentSongState>().customSongDetails.Find(song => song.songId == lastId) is { } imported)
        {
            Utils.EventAsync(new SetCurrentSongEvent(imported));
            return;
        }

        var picked = UserStates.Read<LobbySongsState>().lobbySongCardIds;
        var chosen = last != "" ? songs.Find(song => song.songName == last) : FirstOf(songs, picked);
        chosen ??= songs.Find(song => song.songId == cached?.songId)
            ?? (picked.Count > 0 ? songs.ElementAtOrDefault(Midst) : null) ?? songs[0];
        Utils.EventAsync(new SetCurrentSongEvent(chosen));
        APIManager.instance.HoldCurrentSongPoster(chosen);
    }

    static SongDetails? FirstOf(List<SongDetails> songs, List<string> picked)
    {
        if (picked is not [var first, ..]) return null;
        string begun = Prefs.GetText(FirstSongKey);
        Prefs.SetText(FirstSongKey, "");
        return songs.Find(song => song.songId == (begun == "" ? first : begun));
    }

    /// <summary>Notes the medals that a player brings along, or each of them would be announced as new.</summary>
    static void RememberMedals(SongsCollectionResponse catalogue)
    {
        if (Prefs.GetInt(Constants.LoginTypeChanged) != 0 && Prefs.Has(Constants.prevMedalKey)) return;
        var own = SongSelectionUIScreen.GetOwnedSongsOptimized(catalogue) ?? [];
        var medals = new MedalModel();
        foreach (var song in own) medals.medaldictionary[song.songId!] = (MedalType)Constants.GetMasteryMedal(song.achievedMedal);
        Prefs.SetText(Constants.prevMedalKey, Json.Write(medals));
        Prefs.SetInt(Constants.LoginTypeChanged, 1);
    }

    /// <summary>Does what the link asks for that has opened the game. A link that says nothing understandable stays.</summary>
    static void ProcessDeepLinking(SongsCollectionResponse catalogue)
    {
        Dictionary<string, string>? link = null;
        if (TutorialManager.IsRunning) Utils.EventAsync(new SetDeepLinkEvent(null));
        else Utils.EventAsync(new GetDeepLinkEvent(stored => link = stored));
        if (link is null || !Enum.TryParse(link.GetValueOrDefault("type"), out DeepLinkType type)) return;

        switch (type)
        {
            case DeepLinkType.openEvent:
                Utils.EventAsync(new SetForceOpenEvent(link.GetValueOrDefault("eventID")));
                DynamicOpenScreen(MainMenuScreenType.HubPanel);
                break;
            case DeepLinkType.playSong:
                DynamicReload(catalogue, link.GetValueOrDefault("songID"));
                break;
            case DeepLinkType.openScreen when link.GetValueOrDefault("screen") == "friends":
                Utils.EventAsync(new StartCoroutineEvent(OpenFriends()));
                break;
            case DeepLinkType.openScreen when int.TryParse(link.GetValueOrDefault("screen"), out int screen):
                DynamicOpenScreen((MainMenuScreenType)screen);
                break;
            default:
                return;
        }
        Utils.EventAsync(new SetDeepLinkEvent(null));
    }

    /// <summary>A link that comes while the menu is open is followed at once, but not in the midst of the first minutes.</summary>
    void OnLink(SetDeepLinkEvent link)
    {
        if (link.parameters is null || !Constants.IsMainMenuLoaded || !Constants.IsTutorialCompleted) return;

        // The session cache may hear of it after this.
        After(0, () => ProcessDeepLinking(UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse()));
    }

    /// <summary>A lobby that is still loading goes on to the screen as soon as it has opened.</summary>
    static void DynamicOpenScreen(MainMenuScreenType screen)
    {
        // Two are only parts of the others, and one is for newcomers.
        if (!HUDScreenUI.Has(screen) || screen is MainMenuScreenType.LoadingPanel or MainMenuScreenType.ScreenControlPanel
            or MainMenuScreenType.Tutorial) return;
        if (!Constants.IsMainMenuLoaded) Constants.switchToScreenWhenMainMenuLoaded = screen;
        // What the link names is looked for when the screen opens. The lobby has heard of its song already.
        else if (MenuScreenUIController.instance!.GetActiveScreenId() == (int)screen && screen != MainMenuScreenType.MainMenuPanel)
            MenuScreenUIController.instance.OpenAnew();
        else Utils.EventAsync(new UIScreenEvent((int)screen));
    }

    /// <summary>They are a page of another screen, for which a lobby that is still loading has to be ready first.</summary>
    static IEnumerator OpenFriends()
    {
        yield return Wait.Until(() => Constants.IsMainMenuLoaded);
        FriendsUIScreen.Open();
    }

    /// <summary>Opens the lobby with the song, or offers it to a player who does not have it.</summary>
    static void DynamicReload(SongsCollectionResponse catalogue, string? songId)
    {
        if (FindSong(catalogue, Constants.MySongs, songId) is { } own)
        {
            Journal.Info($"DEEPLINK MenuSceneHandler DynamicReload Song: {own.songName}");
            Utils.EventAsync(new SetCurrentSongEvent(own));
            if (!Constants.IsMainMenuLoaded) return;
            DynamicOpenScreen(MainMenuScreenType.MainMenuPanel);
            SongSelectionManager.OnMainScreenSongChanged?.Invoke(own);
            return;
        }
        Constants.OpenStoreSongWhenCollectionLoaded = FindSong(catalogue, Constants.AllSongs, songId);
        DynamicOpenScreen(MainMenuScreenType.SongSelectionPanel);
    }

    static SongItem? FindSong(SongsCollectionResponse catalogue, string tab, string? songId) =>
        catalogue.songs?.GetValueOrDefault(tab)?.SelectMany(section => section.songItem ?? [])
            .FirstOrDefault(song => song.songId == songId);
}
