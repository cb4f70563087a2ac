using System.Collections;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// The menu's ear: it knows which song is heard, and sends its cover to the lobby's main card. Before there is a lobby, as on the
/// screen of the first songs, it also plays the songs; later the shell does so, and both together would play each one twice.
/// </summary>
public sealed class AudioSpect : Component
{
    const string ImportedMark = "UUS", CoverFolder = "/SongCollectionSongImages/";

    /// <summary>Seconds until a card has made room for its cover.</summary>
    const float CoverDelay = 0.2f;

    public static AudioSpect? Instance;

    /// <summary>The cover of imported songs; without one they show their colours.</summary>
    public Texture? defaultBanner;

    readonly float[] m_audioSpectrum = new float[64];

    public AudioSource AudioSource => field ??= Node.GetOrAdd<AudioSource>();

    /// <summary>The card whose song was played last.</summary>
    public ISong? LastCell { get; private set; }

    /// <summary>What is heard in this frame, from the lowest band on.</summary>
    public ReadOnlySpan<float> spectrumValues => m_audioSpectrum;

    public float spectrumValue => m_audioSpectrum[0] * 1000;

    /// <summary>The cover that was sent last, for a card that has shown up since.</summary>
    public Texture? Cover { get; private set; }

    public void PlayEquilizer(ISong card)
    {
        AudioSource.Stop();
        LastCell = card;
        AudioSource.Clip = card.GetAudioClip();
        AudioSource.Play();
    }

    public void pauseEquilizer(ISong card) => AudioSource.Stop();

    /// <summary>Takes note of the song that is heard from now on.</summary>
    public void Note(SongDetails song)
    {
        Constants.currentPreviewSong = song;
        if (song.songId!.Contains(ImportedMark))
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

    protected override void OnStep()
    {
        if (AudioSource.IsPlaying) AudioSource.ReadSpectrum(m_audioSpectrum);
    }

    protected override void OnDisabled() => Utils.EM.RemoveListener<SetCurrentSongEvent>(SetCurrentSong);

    void SetCurrentSong(SetCurrentSongEvent message)
    {
        if (message.currentsong is not { songId: { } id } song) return;
        if (Constants.IsTutorialCompleted) Note(song);
        else Run(APIManager.instance.GetSongURLS(id, clip =>
        {
            if (clip == null || AudioSource == null) return;
            AudioSource.Clip = clip;
            AudioSource.Play();
        }));
    }

    IEnumerator ShowCover(Texture cover)
    {
        yield return Wait.Seconds(CoverDelay);
        Cover = cover;
        Utils.EventAsync(new SetSongCardTextureEvent(cover));
    }
}
