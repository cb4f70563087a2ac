using System.Collections;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Lets songs be heard on a screen that has no lobby round it, such as that of the first songs. In the lobby the shell does so,
/// and both together would play every song twice.
/// </summary>
public sealed class AudioSpect : Component
{
    const string ImportedMark = "UUS", CoverFolder = "/SongCollectionSongImages/";

    /// <summary>Seconds until a card has made room for its cover.</summary>
    const float CoverDelay = 0.2f;

    public static AudioSpect? Instance;

    /// <summary>The cover of imported songs.</summary>
    public Texture? defaultBanner;

    readonly float[] m_audioSpectrum = new float[64];

    public AudioSource AudioSource => field ??= Node.GetOrAdd<AudioSource>();

    /// <summary>The card whose song was played last.</summary>
    public ISong? LastCell { get; private set; }

    /// <summary>What is heard in this frame, from the lowest band on.</summary>
    public ReadOnlySpan<float> spectrumValues => m_audioSpectrum;

    public float spectrumValue => m_audioSpectrum[0] * 1000;

    public void PlayEquilizer(ISong card)
    {
        AudioSource.Stop();
        LastCell = card;
        AudioSource.Clip = card.GetAudioClip();
        AudioSource.Play();
    }

    public void pauseEquilizer(ISong card) => AudioSource.Stop();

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
        if (Constants.IsTutorialCompleted) Constants.currentPreviewSong = song;
        Run(APIManager.instance.GetSongURLS(id, clip =>
        {
            if (clip == null || AudioSource == null) return;
            AudioSource.Clip = clip;
            AudioSource.Play();
        }));
        if (id.Contains(ImportedMark))
        {
            Run(ShowCover(defaultBanner));
            return;
        }
        string? address = song.GetUrl(ImageResolutionType.SongCollectionAlbumArt, getOnline: true);
        APIManager.instance.DownloadAndSaveInLocalImage(address, CoverFolder, cover =>
        {
            if (cover != null && Node != null) Run(ShowCover(cover));
        });
    }

    static IEnumerator ShowCover(Texture? cover)
    {
        yield return Wait.Seconds(CoverDelay);
        Utils.EventAsync(new SetSongCardTextureEvent(cover));
    }
}
