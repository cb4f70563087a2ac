using Ostravi.ScriptableObjects;

/// <summary>The way to the songs asset, for as long as the scene that has this component lasts.</summary>
public sealed class SongDataController : Component
{
    public SongsResponseHolder songsResponseHolder = new();

    public static SongDataController? Instance { get => field.OrNull(); private set; }

    public SongsResponseHolder GetSongResponseHolder() => songsResponseHolder;

    public List<SongCardModel> GetSongModels() => songsResponseHolder.songModels;

    public void SetSongModels(List<SongCardModel> models) => songsResponseHolder.songModels = models;

    public SongDetails? GetMainLobbySong() => songsResponseHolder.MainLobbySong;

    public void SetMainLobbySong(SongDetails? song) => songsResponseHolder.MainLobbySong = song;

    protected override void OnWake() => Instance = this;
}
