using Quillon;
using Quillon.AppEvents;

/// <summary>
/// A row for one of the player's own songs, which can be heard, played and removed; or for a music file, of which a song can be
/// made. Lists fill it again and again.
/// </summary>
public sealed class CustomSongCollectionSongCard : Component
{
    public SongRow Row = null!;
    public Button ImportButton = null!;

    public AudioPickData? songData;

    /// <summary>The song's record; none for a file.</summary>
    public SongDetails? songDetails;

    /// <summary>The button to make a song of the file was pressed.</summary>
    public Action<AudioPickData>? Chosen;

    public string songID => songData?.id ?? "";

    public static CustomSongCollectionSongCard AddTo(Node parent, string name)
    {
        var row = SongRow.AddTo(parent, name);
        row.Play.Node.Name = "Playbtn";
        row.Hear.Node.Name = "PreviewBtn";
        row.Medal.Node.Name = "RemoveSongBtn";
        row.Medal.Node.Get<Image>()!.Sprite = Icon.Named("trash");
        return row.Node.Add(new CustomSongCollectionSongCard
        {
            Row = row,
            ImportButton = row.Look.RowButton("ImportBtn", Candy.Violet, null, "plus"),
        });
    }

    /// <summary>Shows a music file, with the button to make a song of it.</summary>
    public void SetCardPreview(AudioPickData file)
    {
        (songData, songDetails) = (file, null);
        ShowButtons(isSong: false);
        Row.Preview.Song = null;
        Row.Look.Title.UpdateKeyword(file.Title, localize: false);
        string length = $"{TimeSpan.FromSeconds((int)file.Seconds):m\\:ss}";
        Row.Look.Detail.UpdateKeyword(file.artist == "" ? length : $"{length}  ·  {file.artist}", localize: false);
        OwnCoverCache.Show(file, Row.Look.Art);
    }

    /// <summary>Shows one of the player's songs with what he has reached.</summary>
    public void SetCardPreview(SongDetails song)
    {
        bool isOther = songID != song.songId;
        (songData, songDetails) = (new AudioPickData(song.songName!, "", song.singerName ?? "", song.songId!), song);
        ShowButtons(isSong: true);
        Row.Show(song);
        Row.Medal.Node.Get<Image>()!.Color = Palette.SoftText;
        if (isOther) Row.Look.Art.FetchCover(song, ImageResolutionType.LobbyMainCardArt, () => songID == song.songId);
    }

    public void PreviewPlaySong() => Row.Preview.Toggle();

    public void PlaySong()
    {
        if (!SongCard.playbuttonclickForMainCard && songDetails is not null)
            SongCard.playbuttonclickForMainCard = SongPlay.Start(songDetails);
    }

    public void RemoveSong() =>
        MainMenuUIScreen.instance!.OpenRemovePanel(_ => RemoveSongFromList(), songDetails!.songName!);

    protected override void OnWake()
    {
        Row.Whole.Reacts(-1, Choose);
        Row.Hear.Reacts(-1, PreviewPlaySong);
        Row.Play.Reacts(-1, PlaySong);
        Row.Medal.Reacts(-1, RemoveSong);
        ImportButton.Reacts(-1, Import);
    }

    /// <summary>The player's songs stand in the lobby only.</summary>
    void Choose()
    {
        if (songDetails is null) Import();
        else MainMenuUIScreen.instance!.BringToFront(songDetails);
    }

    void Import() => Chosen?.Invoke(songData!);

    void ShowButtons(bool isSong)
    {
        Row.Play.Node.Active = Row.Medal.Node.Active = Row.Stars.Node.Active = Row.Hear.Enabled = isSong;
        Row.Buy.Node.Active = false;
        ImportButton.Node.Active = !isSong;
    }

    void RemoveSongFromList()
    {
        if (!NetworkUtils.IsConnected)
        {
            Constants.ShowError(
                new("ID_POP_NOINTERNET", "ID_POP_FEATURENOTAVAILABLEOFFLINE"), InfoIconType.NoInternet);
            return;
        }
        if (Row.Preview.State != PlayState.idle) Row.Preview.Stop();
        OwnSongs.Remove(songID);
        if (Quillon.SaveManager.LastPlayedSongID == songID) ChooseAnotherSong();
        MainMenuUIScreen.instance!.PopulateSongs();
        LobbyMainCardsGenereator.OnSongChanged?.Invoke();
    }

    static void ChooseAnotherSong()
    {
        var catalogue = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
        if (SongSelectionUIScreen.GetOwnedSongsOptimized(catalogue) is [_, ..] songs)
            Utils.EventAsync(new SetCurrentSongEvent(Dice.Pick(songs)));
    }
}
