using Quillon;

/// <summary>
/// The songs that other accounts have imported here. Their audio lies on this device and nowhere else, so they have to be there
/// when the account comes back.
/// </summary>
public sealed class ImportedSongsState : UserBaseState
{
    /// <summary>By a hash of the account's id, which is all that it takes to be that player.</summary>
    public Dictionary<string, List<CustomSongSection>> songsOfOthers = [];

    public bool Knows(string songId) => songsOfOthers.Values.Any(songs => songs.Exists(song => song.songId == songId));

    /// <summary>Puts aside the songs of the account that goes, and takes out those of the one that comes.</summary>
    public List<CustomSongSection> Swap(string former, List<CustomSongSection> songs, string next)
    {
        if (songs.Count > 0) songsOfOthers[TokenGenerator.ConvertStringTOHash(former)] = songs;
        return songsOfOthers.Remove(TokenGenerator.ConvertStringTOHash(next), out var own) ? own : [];
    }
}

[SameForAllPlayers]
public sealed class ImportedSongsStateHandler : BaseStateHandler<ImportedSongsState>;
