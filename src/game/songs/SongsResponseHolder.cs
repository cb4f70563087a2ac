namespace Ostravi.ScriptableObjects;

/// <summary>The content asset in which the lists of songs and the lobby share their cards.</summary>
public sealed class SongsResponseHolder
{
    public List<SongCardModel> songModels = [];
    public SongsResponse? songsResponse;
    public SongDetails? MainLobbySong;
}
