using Quillon;

/// <summary>The base of the cards in vertical lists: name, result and cover of one song.</summary>
public class Songs : Component
{
    public const string CoverFolder = "/SongCollectionSongImages/";

    public SongRow Row = null!;

    /// <summary>A word in pink, such as "new", for the songs that have one.</summary>
    public Pill? songLabel;

    public RawImage songPoster => Row.Look.Art;

    public void SetsongData(SongDetails song)
    {
        Row.Show(song);
        bool hasLabel = !string.IsNullOrEmpty(song.label);
        if (hasLabel) songLabel ??= Node.Badge("Label", "", Color.White, Palette.Pink, 40).Place(Anchor.TopLeft, 20, 8);
        songLabel?.Node.Active = hasLabel;
        songLabel?.Label.Text = song.label ?? "";
    }

    /// <param name="callback">Gets the small cover of a row, or what it shows when there is none.</param>
    public void SetSongPoster(SongDetails song, Action<Texture?>? callback)
    {
        if (Row.IsCard)
        {
            songPoster.FetchCover(song, ImageResolutionType.SongCollectionAlbumArt, isWanted: () => Row.Preview.Song == song);
            return;
        }
        songPoster.AwaitCover();
        if (!song.HasArt())
        {
            songPoster.ShowCover(song.PlainArt());
            callback?.Invoke(songPoster.Texture);
            return;
        }
        if (MainMenuUIScreen.instance.OrNull()?.GetPoster(song.songId!) is { } known)
        {
            // A list that is scrolled back and forth must not have its covers appear again and again.
            songPoster.ShowCover(known);
            callback?.Invoke(known);
            return;
        }
        string? address = song.GetUrl(ImageResolutionType.LobbyMainCardArt, getOnline: true);
        APIManager.instance.DownloadAndSaveInLocalImage(address, CoverFolder, cover =>
        {
            // The card may have got another song meanwhile.
            if (Node == null || Row.Preview.Song != song) return;
            if (cover != null) songPoster.RevealCover(cover);
            callback?.Invoke(songPoster.Texture);
        });
    }
}
