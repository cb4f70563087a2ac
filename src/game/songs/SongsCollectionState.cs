using Newtonsoft.Json;
using Quillon;

/// <summary>
/// The song catalogue: four answers of the server as they came (songs, tabs, prices, progress),
/// from which the tabs that the screens show are put together anew at every read.
/// </summary>
public sealed partial class SongsCollectionState : UserBaseState
{
    public List<Attributes>? attributes;
    public Dictionary<string, bool>? isOwnedSongTabMap = [];

    /// <summary>Derived from the other members at every read, and so not stored: it would double the file.</summary>
    [JsonIgnore]
    public Dictionary<string, List<SongSection>>? songs = [];

    public Dictionary<int, string>? tabOrder = [];
    public Dictionary<int, string>? tabOrderKey;
    public Dictionary<string, List<string>>? filterTagsMap;
    public List<string>? orderedSongIds;
    public Dictionary<string, SongMetaDetails> songMetaDetails = [];
    public Dictionary<string, List<SongsSectionTab>> songsSections = [];
    public Dictionary<string, SongsProductInfo> songsProductInfoList = [];
    public Dictionary<string, UserSongProgressInfo> userSongsData = [];

    /// <summary>The player's level when the prices were last fetched; they depend on it.</summary>
    public int lastUpdatedLevelNo;

    /// <summary>The day on which the prices came, and the player's level then.</summary>
    public int pricesDay, pricesLevel;

    public long previousSongMetaTimeStamp;

    /// <summary>The list that shows the player's songs.</summary>
    List<string>? OwnSongs =>
        songsSections.GetValueOrDefault(isOwnedSongTabMap?.FirstOrDefault(tab => tab.Value).Key ?? Constants.MySongs)
            is [{ songIds: { } own }, ..] ? own : null;

    // An answer that was made offline, or lacks its data, or has no songs, leaves the last real data standing.
    public void StoreMetaSongDetails(SongCollectionMetaResponse answer)
    {
        if (answer.isOffline) return;
        foreach (var song in answer.SongDetails ?? [])
            if (song?.songId is { } id) songMetaDetails[id] = song;
    }

    public void OnUpdateSongsTab(SongsTabResponse answer)
    {
        bool hasSongs = answer.songs?.Values.Any(tab => tab?.Exists(section => section?.songIds is [_, ..]) == true) == true;
        if (answer.isOffline || !hasSongs && songsSections.Count > 0 || answer.songs is null) return;
        (isOwnedSongTabMap, tabOrder, orderedSongIds) = (answer.isOwnedSongTabMap, answer.tabOrder, answer.orderedSongIds);
        foreach (var section in answer.songs.Values.SelectMany(sections => sections ?? []))
            section?.songIds = [.. section.songIds?.Distinct() ?? []];
        songsSections = answer.songs;
    }

    public void OnUpdateSongPrices(SongsPriceDetailsResponse answer)
    {
        if (answer.isOffline) return;
        (pricesDay, pricesLevel) = (NetworkUtils.Today, UserStates.Read<UserProfileState>().userVenue);
        foreach (var price in answer.songsProductInfoList ?? [])
            if (price?.songId is { } id) songsProductInfoList[id] = price;
    }

    /// <summary>Every day another song costs less, and each level opens some that can be had for videos too.</summary>
    public bool HasCurrentPrices => songsProductInfoList.Count > 0
        && (pricesDay, pricesLevel) == (NetworkUtils.Today, UserStates.Read<UserProfileState>().userVenue);

    public void OnUpdateSongProgressData(UserSongsProgressResponse answer)
    {
        if (answer is not { isOffline: false, userSongsDataMap: { } progress }) return;
        userSongsData = progress;

        // An event or a gift may have brought a song since the tabs were fetched.
        if (OwnSongs is not { } own) return;
        var added = progress.Where(song => song.Value.isOwned).Select(song => song.Key).Except(own).ToList();
        foreach (var section in songsSections.Values.SelectMany(tab => tab ?? [])) section?.songIds?.RemoveAll(added.Contains);
        own.AddRange(added);
    }

    /// <summary>Takes over an edited catalogue. An edit of its songs lasts only until the next read.</summary>
    public void SetSongsCollectionData(SongsCollectionResponse catalogue)
    {
        (isOwnedSongTabMap, songs, orderedSongIds) = (catalogue.isOwnedSongTabMap, catalogue.songs, catalogue.orderedSongIds);
        (tabOrder, tabOrderKey, filterTagsMap) = (catalogue.tabOrder, catalogue.tabOrderKey, catalogue.filterTagsMap);
    }

    public SongMetaDetails? GetSongMetaWithSongID(string? id) => songMetaDetails.GetValueOrDefault(id ?? "");

    public SongsProductInfo? GetSongPriceInfoWithSongID(string? id) => songsProductInfoList.GetValueOrDefault(id ?? "");

    public bool IsOwned(string id) =>
        songsSections.GetValueOrDefault(Constants.MySongs) is [{ songIds: { } own }, ..] && own.Contains(id);

    /// <summary>Also true while nothing is known of the catalogue.</summary>
    public bool HasSongsToGet => songsSections.GetValueOrDefault(Constants.AllSongs) is not [_, ..] others
        || others.Exists(section => section.songIds is [_, ..]);

    public UserSongProgressInfo? GetSongProgessWithSongID(string? id) => userSongsData.GetValueOrDefault(id ?? "");

    /// <summary>
    /// Either makes a song the player's, if it has no progress yet, or writes a run's results into its progress.
    /// </summary>
    public void UpdateSongProgressInLocal(SongDetails song, bool createprogress)
    {
        if (song.songId is not { } id) return;
        if (createprogress)
        {
            userSongsData.TryAdd(id, new UserSongProgressInfo { songId = id, isOwned = true, isSongUnlocked = true });
        }
        else if (GetSongProgessWithSongID(id) is { } progress)
        {
            // A late answer must not take back what the next run has reached.
            (progress.bestScore, progress.starsEarned) =
                (Math.Max(progress.bestScore, song.bestScore), Math.Max(progress.starsEarned, song.starsEarned));
            (progress.accumulatedScore, progress.achievedMedal) = (song.accumulatedScore, song.achievedMedal);
        }
    }

    /// <summary>Makes a song the player's and lists it with the others, as the server's next answers will.</summary>
    public void AddOwnSong(string? id)
    {
        if (id is null) return;
        UpdateSongProgressInLocal(new SongDetails { songId = id }, createprogress: true);
        userSongsData[id].isOwned = userSongsData[id].isSongUnlocked = true;

        if (OwnSongs is { } own && !own.Contains(id)) own.Add(id);
    }

    /// <summary>Takes a song out of the sections of one name.</summary>
    public void RemoveFromSections(string? id, string tab, string section)
    {
        foreach (var like in songsSections.GetValueOrDefault(tab) ?? [])
            if (like.sectionName == section) like.songIds?.RemoveAll(each => each == id);
    }

    public bool CheckForLevelUpgrade(int currentLevel) => lastUpdatedLevelNo < currentLevel;
}

public sealed class SongsCollectionStateHandler : BaseStateHandler<SongsCollectionState>;
