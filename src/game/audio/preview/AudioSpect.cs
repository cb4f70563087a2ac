using System.Collections;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>Plays the menu's previews. It knows which song is heard, and sends its cover to the lobby's main card.</summary>
public sealed class AudioSpect : Component
{
    const string CoverFolder = "/SongCollectionSongImages/";

    /// <summary>Seconds until a card has made room for its cover.</summary>
    const float CoverDelay = 0.2f;

    public static AudioSpect? Instance;

    /// <summary>The cover of imported songs; without one they show their colours.</summary>
    public Texture? defaultBanner;

    /// <summary>The cover that was sent last, for a card that has shown up since.</summary>
    public Texture? Cover { get; private set; }

    /// <summary>Plays a card's song in place of what plays.</summary>
    public void PlayEquilizer(ISong card)
    {
        var song = card.GetSongDetails()!;
        HUDScreenUI.instance!.Preview(song, card.GetAudioClip());
        Note(song);
    }

    /// <summary>Ends a preview: the lobby's song comes back.</summary>
    public void pauseEquilizer() => HUDScreenUI.instance!.ResetAudio();

    /// <summary>Takes note of the song that is heard from now on.</summary>
    public void Note(SongDetails song)
    {
        Constants.currentPreviewSong = song;
        if (OwnSongs.IsOwn(song.songId))
        {
            Run(ShowCover(defaultBanner ?? song.PlainArt()));
            return;
        }

        // The size of the lists, which have mostly fetched it already.
        string? address = song.GetUrl(ImageResolutionType.LobbyMainCardArt, getOnline: true);
        APIManager.instance.DownloadAndSaveInLocalImage(address, CoverFolder, cover =>
        {
            if (cover != null && Node != null && Constants.currentPreviewSong == song) Run(ShowCover(cover));
        });
    }

    protected override void OnWake()
    {
        Instance = this;
        Utils.EM.AddListener<SetCurrentSongEvent>(SetCurrentSong);
    }

    protected override void OnDisabled() => Utils.EM.RemoveListener<SetCurrentSongEvent>(SetCurrentSong);

    void SetCurrentSong(SetCurrentSongEvent message)
    {
        if (Constants.IsTutorialCompleted && message.currentsong is { songId: not null } song) Note(song);
    }

    IEnumerator ShowCover(Texture cover)
    {
        yield return Wait.Seconds(CoverDelay);
        Cover = cover;
        Utils.EventAsync(new SetSongCardTextureEvent(cover));
    }
}
