using Newtonsoft.Json;
using Quillon;

/// <summary>
/// The songs that other accounts have imported here. Their audio lies on this device and nowhere else, so they have to be there
/// when the account comes back.
/// </summary>
public sealed class ImportedSongsState : UserBaseState
{
    /// <summary>By a hash of the account's id, which is all that it takes to be that player.</summary>
    public Dictionary<string, List<CustomSongSection>> songsOfOthers = [];

    [JsonIgnore]
    public IEnumerable<string> Ids => songsOfOthers.Values.SelectMany(songs => songs).Select(song => song.songId!);

    public bool Knows(string songId) => Ids.Contains(songId);

    public void Keep(string userId, List<CustomSongSection> songs)
    {
        if (songs.Count > 0) songsOfOthers[TokenGenerator.ConvertStringTOHash(userId)] = songs;
    }

    public List<CustomSongSection> SongsOf(string userId) =>
        songsOfOthers.GetValueOrDefault(TokenGenerator.ConvertStringTOHash(userId)) ?? [];

    public void Forget(string userId) => songsOfOthers.Remove(TokenGenerator.ConvertStringTOHash(userId));
}

[SameForAllPlayers, KnownOnlyHere]
public sealed class ImportedSongsStateHandler : BaseStateHandler<ImportedSongsState>;
