using Lyr.Net.Interceptor;
using Quillon.AppEvents;

namespace Quillon;

// The catalogue's services for the whole game. They need no screen.
public sealed partial class SongSelectionUIScreen
{
    /// <summary>The tab of the player's own songs, once it was looked for.</summary>
    public static string ownedsongstabname = "";

    /// <summary>All songs in the order of the tabs, repeats included; none without a catalogue.</summary>
    public static List<SongDetails>? Getavailablesongs(SongsCollectionResponse? songs)
    {
        if (songs?.songs is null) return null;
        if (ownedsongstabname == "") Getownedsongstabname(songs);
        return [.. GetCompleteSongList(songs)];
    }

    public static List<SongItem> GetCompleteSongList(SongsCollectionResponse songs) => [.. SongsIn(songs.songs!.Values)];

    /// <summary>The songs in the first section of the player's own tab.</summary>
    public static List<SongItem>? GetOwnedSongsOptimized(SongsCollectionResponse? songs)
    {
        if (songs?.songs is not { } tabs) return null;
        if (ownedsongstabname == "") GetOwnSongTabNameOptimized(songs);
        return tabs.GetValueOrDefault(ownedsongstabname) is [{ songItem: { } own }, ..] ? [.. own] : [];
    }

    public static SongItem? GetSongByID(SongsCollectionResponse songs, string songId) =>
        SongsIn(songs.songs!.Values).FirstOrDefault(song => song.songId == songId);

    /// <summary>The own tab as the server marks it; without a mark, the one found earlier.</summary>
    public static string? Getownedsongstabname(SongsCollectionResponse? songs)
    {
        if (songs?.songs is not { Count: > 0 }) return null;
        return ownedsongstabname = songs.isOwnedSongTabMap?.FirstOrDefault(tab => tab.Value).Key ?? ownedsongstabname;
    }

    /// <summary>The first tab with a song that the player owns, or else the last with any section.</summary>
    public static string GetOwnSongTabNameOptimized(SongsCollectionResponse songs)
    {
        foreach (var (tab, sections) in songs.songs!)
        {
            if (sections.Count == 0) continue;
            ownedsongstabname = tab;
            if (SongsIn([sections]).Any(song => song.owned)) break;
        }
        return ownedsongstabname;
    }

    public static string Getsongtype(string songId) =>
        FindInLastTab(songId, tab => tab != ownedsongstabname)?.songType ?? "EASY";

    /// <summary>The song in the last tab that has it.</summary>
    public static SongItem? GetSongBySongID(string songId) => FindInLastTab(songId, _ => true);

    /// <summary>Where the song is for sale: tab and section in turns.</summary>
    public static List<string>? GetPurchasedSongTabandSectionname(SongsCollectionResponse? songs, string? songId)
    {
        if (songs?.songs is not { } tabs) return null;
        if (ownedsongstabname == "") Getownedsongstabname(songs);
        return [.. from tab in tabs
            where tab.Key != ownedsongstabname
            let section = tab.Value.Find(section => section.songItem!.Exists(song => song.songId == songId))
            where section is not null
            from name in (string[])[tab.Key, section.sectionName ?? ""]
            select name];
    }

    /// <summary>
    /// Whether the player may buy the song by now. His level opens it, which may have risen since the server was asked; what an
    /// event is about or gives away can be had at any level.
    /// </summary>
    public static bool CheckSongUnlock(SongItem song) =>
        song.owned || song.songUnlockCriteriaValue <= UserStates.Read<UserProfileState>().userVenue
        || song.productInfo is { endTimeStamp: > 0 } || EventSongs.Read().Values.Any(songs => songs.Contains(song.songId!));

    /// <summary>Makes the song the current one and the player's, in the stored catalogue and so in every list.</summary>
    public static void Savesong(SongDetails song)
    {
        song.owned = true;
        Utils.EventAsync(new SetCurrentSongEvent(song));
        UserStates.Change<SongsCollectionState>(state => state.AddOwnSong(song.songId));
        RemovePurchasedSong(song);
        MainMenuUIScreen.instance.OrNull()?.UpdateSongDetails();
    }

    /// <summary>Takes the song out of the section that sold it.</summary>
    public static void RemovePurchasedSong(SongDetails song) => UserStates.Change<SongsCollectionState>(state =>
    {
        if (GetPurchasedSongTabandSectionname(state.GetSongsCollectionResponse(), song.songId) is [var tab, var section, ..])
            state.RemoveFromSections(song.songId, tab, section);
    });

    /// <summary>Fills the first section of the own tab anew. It lasts until the stored catalogue is read again.</summary>
    public static SongsCollectionResponse Updatesongscollection(SongsCollectionResponse songs, List<SongDetails> own)
    {
        if (ownedsongstabname == "") Getownedsongstabname(songs);
        if (songs.songs?.GetValueOrDefault(ownedsongstabname) is [var section, ..])
            section.songItem = [.. own.OfType<SongItem>()];
        return songs;
    }

    /// <summary>Stores a price that has changed, so that every list shows it.</summary>
    public static void Updatepricemap(SongItem song)
    {
        // A song shares its price map with the stored price, unless the catalogue was fetched anew since it was made.
        UserStates.Change<SongsCollectionState>(state =>
        {
            if (state.GetSongPriceInfoWithSongID(song.songId) is { } price && song.productInfo is { } product)
                price.priceMap = product.priceMap;
        });
        UpdateSongCollection_CommonLogin_Res(UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse());
        MainMenuUIScreen.instance.OrNull()?.UpdateSongDetails();
    }

    /// <summary>Keeps the catalogue among the answers that stand in for the server's.</summary>
    public static void SaveSongCollectionResponse(SongsCollectionResponse songs) =>
        ResponseInterceptor.instance?.Store(new SongsCollectionRequest(), songs);

    /// <summary>The same, and tells the session cache.</summary>
    public static void UpdateSongCollection_CommonLogin_Res(SongsCollectionResponse songs)
    {
        SaveSongCollectionResponse(songs);
        Utils.EventAsync(new SetSongcollectionEvent(songs));
    }

    public static SongsCollectionResponse? GetSongCollectionResponse() =>
        ResponseInterceptor.instance?.Stored<SongsCollectionResponse>(new SongsCollectionRequest());

    static IEnumerable<SongItem> SongsIn(IEnumerable<List<SongSection>> tabs) =>
        tabs.SelectMany(sections => sections).SelectMany(section => section.songItem ?? []);

    static SongItem? FindInLastTab(string songId, Func<string, bool> isSearched) =>
        (UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse().songs ?? [])
            .Where(tab => isSearched(tab.Key))
            .Select(tab => SongsIn([tab.Value]).FirstOrDefault(song => song.songId == songId))
            .LastOrDefault(song => song is not null);
}
