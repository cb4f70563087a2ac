using System.Collections;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// Lets a song be heard from its card. Whatever the kinds of card, one preview plays at a time; it goes on when its card is
/// scrolled away, and until another song is there.
/// </summary>
public sealed class SongPreview : Component, ISong
{
    static SongPreview? last;

    AudioClip? clip;

    /// <summary>Raised with every change of state and every step of the download.</summary>
    public event Action? Changed;

    public PlayState State { get; private set; }

    /// <summary>The share of the song that has been fetched.</summary>
    public float Progress { get; private set; }

    /// <summary>The card's song. A card that gets another one shows nothing of the first one's preview any more.</summary>
    public SongDetails? Song
    {
        get;
        set
        {
            if (field?.songId != value?.songId) Forget();
            field = value;
        }
    }

    public void Toggle()
    {
        if (State == PlayState.idle) Play();
        else Stop();
    }

    /// <summary>The player wants to hear the song.</summary>
    /// <param name="heard">Run when it begins to play.</param>
    public void Play(Action<AudioClip>? heard = null)
    {
        Utils.EventAsync(new FileSelectEvent());
        PlayUnasked(heard);
    }

    /// <summary>The same without a signal, for a song that comes with its screen.</summary>
    public void PlayUnasked(Action<AudioClip>? heard = null)
    {
        if (Song?.songId is null) return;
        if (!NetworkUtils.IsConnected && !OwnSongs.IsOwn(Song.songId))
        {
            Constants.ShowNotAvailable(null);
            return;
        }

        if (last != null) last.Forget();
        last = this;
        HUDScreenUI.instance.OrNull()?._previewCurrentSongId = Song.songId;
        Show(PlayState.loading);
        Run(Fetch(Song, heard));
    }

    /// <summary>The music of before comes back: the lobby's song, or after a run that of the run.</summary>
    public void Stop()
    {
        Forget();
        if (last != this) return;
        last = null;
        if (AudioSpect.Instance.OrNull() is { } player) player.pauseEquilizer();
        else if (GameManager.Instance.OrNull() is { } run) AudioController.PlayAsMusic(run.audioController.GetAudioClip());
    }

    public AudioClip? GetAudioClip() => clip;

    public SongDetails? GetSongDetails() => Song;

    public ISong GetInstanceRef() => this;

    protected override void OnDisabled() => Forget();

    IEnumerator Fetch(SongDetails song, Action<AudioClip>? heard)
    {
        AudioClip? music = null;
        Utils.EventAsync(new GetMusicSourceEvent(source => music = source.IsPlaying ? source.Clip : null));
        if (music?.Name == song.songId)
        {
            Start(music);
            yield break;
        }
        yield return OwnSongs.IsOwn(song.songId)
            ? APIManager.instance.GetSongURLS(song.songId, Start, quiet: true)
            : APIManager.instance.GetSongStreamSong(song.songId!, Start, share => Show(State, share));
        if (State == PlayState.loading) Stop();

        void Start(AudioClip? fetched)
        {
            if (fetched == null) return;
            clip = fetched;
            Hear(song, fetched);
            heard?.Invoke(fetched);
        }
    }

    void Hear(SongDetails song, AudioClip clip)
    {
        Show(PlayState.playing, 1);
        if (AudioSpect.Instance.OrNull() is { } player) player.PlayEquilizer(this);
        else AudioController.PlayAsMusic(clip);
        Utils.EventAsync(new SetLoadedClipEvent(song.songId, clip));
        UniversalSongcard.Onsongselect?.Invoke(true, song);
    }

    void Forget()
    {
        StopRoutines();
        clip = null;
        if (State != PlayState.idle) Show(PlayState.idle);
    }

    void Show(PlayState state, float progress = 0)
    {
        (State, Progress) = (state, progress);
        Changed?.Invoke();
    }
}
