using Quillon;

/// <summary>A card in a recycled list: it is filled again and again, and plays or previews the song that it shows.</summary>
public class SongCard : Songs, ISong
{
    /// <summary>A play from a card is under way.</summary>
    public static bool playbuttonclickForMainCard;

    public SongCardModel songModel = new();

    /// <summary>The card's place in its list.</summary>
    public int SongCardIndex { get; set; }

    protected SongDetails Song => songModel.songDetails!;

    public virtual void SetSongCard(SongCardModel songCardData, Action<Texture?>? callback, int index)
    {
        playbuttonclickForMainCard = false;
        songModel = songCardData;
        if (Constants.IsTutorialCompleted) songCardData.Songitem = songCardData.songDetails as SongItem;
        if (Constants.discoveryPannel) SongCardIndex = index;
        if (songCardData.songDetails is not { } song) return;

        SetsongData(song);
        SetSongPoster(song, cover =>
        {
            if (cover != null) MainMenuUIScreen.instance.OrNull()?.UpdateSongPoster(song.songId!, cover);
            callback?.Invoke(cover);
        });
    }

    /// <summary>Starts a run of the song, unless one is starting already.</summary>
    public virtual void PlaySong()
    {
        if (!playbuttonclickForMainCard && Song.owned) playbuttonclickForMainCard = SongPlay.Start(Song);
    }

    /// <param name="callback">Gets the clip when it begins to play.</param>
    public virtual void PreviewSong(Action<AudioClip>? callback)
    {
        if (Constants.IsTutorialCompleted) Constants.currentTappedSong = Song;
        Row.Preview.Play(callback);
    }

    public virtual AudioClip? GetAudioClip() => null;

    public virtual SongDetails? GetSongDetails() => null;

    public ISong GetInstanceRef() => this;
}
