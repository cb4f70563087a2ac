using Lyr.Net;
using Quillon;
using Quillon.AppEvents;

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
        if (playbuttonclickForMainCard || !Song.owned && Constants.currentPreviewSong is not { owned: true }) return;
        if (!NetworkUtils.IsConnected && SavingSystemConfigSO.Instance.enabled
            && !APIManager.instance.GetClipAvailablityStatus(Song))
        {
            Constants.ShowNotAvailable(null, "ID_POP_SONGNOTSTORED");
            return;
        }

        playbuttonclickForMainCard = true;
        Utils.EventAsync(new GetCurrentSongEvent(song => Constants.currentCachedSong = song));
        Utils.EventAsync(new SetSongTrackDataEvent(null));
        Utils.EventAsync(new SetCurrentSongEvent(Song));
        if (Constants.IsTutorialCompleted && songModel.Songitem is { } item)
            UserStates.Change<CurrentSongState>(recent => recent.OncurrentSongUpdate(item));
        HUDScreenUI.instance.OrNull()?.StopAudio();
        if (Constants.isTutorialToMain) Constants.isTutorialToMain = false;
        APIManager.instance.HoldCurrentSongPoster(Song);
        APIManager.instance.PlayGame(isTutorial: true);
        LoadingTransition.Instance.PlayOpenAnimaion(null);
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
