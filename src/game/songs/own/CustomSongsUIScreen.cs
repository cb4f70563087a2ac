using System.Collections;
using Lyr;
using Lyr.Events;
using Lyr.UI;
using Quillon;

/// <summary>
/// The player's music files, each of which can become a song of the game. The list is read anew whenever the player comes back to
/// the window, since he may have put something into the folder.
/// </summary>
[Screen(MainMenuScreenType.OwnMusic)]
public sealed partial class CustomSongsUIScreen : LobbyPage, IListSource
{
    const int LongestName = 70;

    /// <summary>All files that are no songs yet, and those that the search leaves.</summary>
    List<AudioPickData> files = [], shown = [];

    AudioPickData? chosen;
    SongImport? import;

    static HUDScreenUI? Shell => HUDScreenUI.instance.OrNull();

    public int GetItemCount() => shown.Count;

    public void SetCell(Node cell, int index)
    {
        cell.Name = $"File{index}";
        var card = cell.Get<CustomSongCollectionSongCard>()!;
        card.Chosen = SetImportPanel;
        card.SetCardPreview(shown[index]);
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        switch (button.Node.Name)
        {
            case "CloseBtn": OnBackKeyPressed(); break;
            case "ClearBtn": search.Text = ""; break;
            case "Action": AudioPicker.Instance.openSettings(); break;
            case "ContinueImport": StartImport(); break;
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        list.Initialize(this);
        Node.Arranged(ShowSearch);
        search.OnValueChanged.Add(DiscoverySearch);
        importPanel.Closed += GiveUp;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        search.Text = "";
        (files, shown) = ([], []);
        list.Reload();
        GetSongs();
    }

    /// <summary>A link can lead away in the middle of an import.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        importPanel.Close();
    }

    protected override void OnFocusChanged(bool hasFocus)
    {
        base.OnFocusChanged(hasFocus);
        if (hasFocus && search.Text == "" && import is null) GetSongs();
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (import is not null) ShowImportSlider(import);
    }

    void GetSongs()
    {
        var songs = UserStates.Read<CustomSongCollectionState>().customSongCollection;
        AudioPicker.Instance.GetDeviceAudioFiles(found =>
        {
            if (Node == null) return;
            files = found.FindAll(file => !songs.Exists(song => IsMadeOf(song, file)));
            DiscoverySearch(search.Text);
        });
        DiscoverySearch(search.Text);
    }

    /// <summary>Names say little: each album has its "01", and not every file has a title. A song keeps a copy of its file.</summary>
    static bool IsMadeOf(CustomSongSection song, AudioPickData file) =>
        (song.songName == file.filename || song.title == file.Title) && Vault.Holds(OwnSongs.AudioPath(song.songId!), file.Size);

    void DiscoverySearch(string text)
    {
        clear.Node.Active = text != "";
        shown = text == "" ? files : files.FindAll(file => file.Contains(text));
        scanning.Node.Active = shown.Count == 0 && AudioPicker.Instance.IsSearching;
        nothing.Node.Active = shown.Count == 0 && !AudioPicker.Instance.IsSearching;
        nothing.Text.Show(text == "" ? "ID_OWN_NOSONGS" : "ID_SONG_NOTFOUND");
        ShowSearch();
        list.Reload();
    }

    /// <summary>A portrait page would have a hole in its place.</summary>
    void ShowSearch() => search.Node.Active = files.Count > 0 || !Page.IsWide;

    void SetImportPanel(AudioPickData file)
    {
        chosen = file;
        songName.UpdateKeyword(file.Title.Length > LongestName ? $"{file.Title[..LongestName]}..." : file.Title, localize: false);
        artist.UpdateKeyword(file.artist, localize: false);
        artist.Node.Active = file.artist != "";
        ShowProgress(false);
        OwnCoverCache.Show(file, cover);
        importPanel.Open();
    }

    void ShowProgress(bool runs)
    {
        importSlider.Node.Active = importStep.Node.Active = runs;
        continueImport.Node.Active = !runs;
        importSlider.Clear();
    }

    void ShowImportSlider(SongImport running)
    {
        (importSlider.Loudness, importSlider.Heard) = (running.Loudness, running.Progress);
        string step = running.Progress switch
        {
            < SongImport.IsRead => "ID_OWN_READING",
            < SongImport.IsHeard => "ID_OWN_LISTENING",
            _ => "ID_OWN_TILES",
        };
        importStep.Show(step, MathF.Round(importSlider.Lit * 100));
    }

    void StartImport()
    {
        if (!NetworkUtils.IsConnected)
        {
            importPanel.Close();
            TellOffline();
            return;
        }
        import = new SongImport(chosen!);
        ShowProgress(true);

        // Not on the screen: what was given up is still to be cleared away when the screen has gone.
        APIManager.instance.Run(Import(import));
    }

    IEnumerator Import(SongImport running)
    {
        yield return running.Run(
            Scenes.Find<CustomTrackGenerator>()!, ImportStrip.Parts, clip => Shell?.SetAudio(clip, isPreview: true));
        if (running.Outcome != SongImport.End.Done) Shell?.ResetAudio();
        if (import != running) yield break;

        import = null;
        if (running.Outcome == SongImport.End.Done)
        {
            MainMenuUIScreen.NoteImport();
            SongPlay.Start(running.Song!);
            yield break;
        }
        importPanel.Close();
        TellWhy(running);
    }

    /// <summary>
    /// The panel has closed. In the middle of an import that was the player, whom it leads back to the lobby, or the end of the screen.
    /// </summary>
    void GiveUp()
    {
        if (import is null) return;
        import.GiveUp();
        import = null;
        if (ActiveAndEnabled) OnBackKeyPressed();
    }

    void TellWhy(SongImport ended)
    {
        switch (ended.Outcome)
        {
            case SongImport.End.Unreadable: Tell("ID_OWN_FAILED", "ID_OWN_UNREADABLE"); break;
            case SongImport.End.NoBeat: Tell("ID_OWN_FAILED", "ID_OWN_NOBEAT"); break;
            case SongImport.End.NoRoom: Tell("ID_OWN_FAILED", "ID_OWN_NOROOM"); break;
            case SongImport.End.WrongLength:
                Tell("ID_OWN_FAILED", "ID_OWN_LENGTH", arguments: [Clock(Constants.minCustomLength), Clock(Constants.maxCustomLength)]);
                break;
            case SongImport.End.Offline: TellOffline(); break;
            case SongImport.End.Refused: Constants.ShowNetworkError(null, ended.Answer); break;
        }
    }

    /// <summary>No file can be imported now, so this leads back to the lobby.</summary>
    void TellOffline() => Constants.ShowError(
        new UIPopUPEvent("ID_POP_UPLOADFAIL", "ID_POP_FEATURENOTAVAILABLEOFFLINE", OnBackKeyPressed), InfoIconType.NoInternet);

    static void Tell(string title, string message, object?[]? arguments = null) => Constants.ShowError(
        new UIPopUPEvent(title, message, cancelEvent: null, messageParam: arguments), InfoIconType.fileNotSupported);
}
