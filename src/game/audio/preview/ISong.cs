/// <summary>A card that has a song to be heard.</summary>
public interface ISong
{
    AudioClip? GetAudioClip();

    SongDetails? GetSongDetails();

    ISong GetInstanceRef();
}
