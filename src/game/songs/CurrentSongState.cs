using Quillon;

/// <summary>The songs that were ever played, of the catalogue and imported, in the order of their first runs.</summary>
public sealed class CurrentSongState : UserBaseState
{
    public List<SongDetails> customSongDetails = [];
    public List<SongItem> CurrentsongDetails = [];

    /// <summary>The song of the current run.</summary>
    public SongItem? item;

    /// <summary>The imported song that was played last.</summary>
    public SongDetails? customsong;

    public List<int> songIds = [];

    /// <summary>Notes a catalogue song; one that is listed already is replaced only by a better result.</summary>
    public void OncurrentSongUpdate(SongItem played)
    {
        int listed = CurrentsongDetails.FindIndex(song => song.songId == played.songId);
        if (listed >= 0)
        {
            if (CurrentsongDetails[listed].bestScore < played.bestScore) CurrentsongDetails[listed] = played;
        }
        else if (int.TryParse(played.songId, out int number))
        {
            CurrentsongDetails.Add(played);
            songIds.Add(number);
        }
    }

    public void setCustomSongDetails(SongDetails played)
    {
        int listed = customSongDetails.FindIndex(song => song.songId == played.songId);
        if (listed < 0) customSongDetails.Add(played);
        else customSongDetails[listed] = played;
        customsong = played;
    }
}

[KnownOnlyHere]
public sealed class CurrentSongStateHandler : BaseStateHandler<CurrentSongState>;
