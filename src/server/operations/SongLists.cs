/*
 * Answers the requests for song lists from the catalogue and the asking player's state, worked out
 * anew for each call. Tabs, Collection and ByOwnership go through ByTab, which splits the songs by
 * ownership and sorts each part; the first two hand each part on to SectionsOf, which sets the
 * promotions apart. Prices and Details take their songs from Asked, and Discovery groups the whole
 * catalogue into rows of its own. The static tables are shared between requests, so they may only
 * be read.
 */
namespace Quillon.Server;

/// <summary>The catalogue, its prices and the player's progress, in all the arrangements that screens ask for.</summary>
static class SongLists
{
    const int MostPromoted = 3;

    /// <summary>A category with fewer songs has no row of its own in discovery.</summary>
    const int FewestInARow = 3;

    static readonly Dictionary<int, string> TabOrder = new() { [1] = SongTab.Mine, [2] = SongTab.Others };
    /// <summary>
    /// The value is the ownership that ByTab filters by. Since a song is either owned or not, it
    /// lands in exactly one of these tabs.
    /// </summary>
    static readonly Dictionary<string, bool> OwnedTabs = new() { [SongTab.Mine] = true, [SongTab.Others] = false };

    [Answers(Packet.SongMetaInformation)]
    public static SongCollectionMetaResponse Catalogue(Call call) =>
        new() { SongDetails = [.. call.Economy.Songs.Select(call.Meta)] };

    /// <summary>Owned songs have a price too: a game does not show a song without one.</summary>
    [Answers(Packet.SongPriceDetails)]
    public static SongsPriceDetailsResponse Prices(Call call, SongsPriceDetailsRequest request) => new()
    {
        songsProductInfoList =
        [
            .. from song in Asked(call, request.songIds)
               let product = Offers.Of(call, song).Describe(call)
               select new SongsProductInfo
               {
                   songId = song.Id, productId = product.productId, priceMap = product.priceMap,
                   salePriceMap = product.salePriceMap, endTimeStamp = product.endTimeStamp, image = product.image,
                   nextSection = SongTab.Mine,
               },
        ],
    };

    /// <summary>
    /// ToDictionary throws on a repeated id, so a record from OwnSongs must never carry the id of a
    /// catalogue song.
    /// </summary>
    [Answers(Packet.UserSongsProgress)]
    public static UserSongsProgressResponse Progress(Call call) => new()
    {
        // A game replaces its whole map with the answer, so it gets every song whichever it has asked for.
        userSongsDataMap = call.Economy.Songs.Select(song => ProgressRecord(call, song)).Concat(OwnSongs.Records(call))
            .ToDictionary(record => record.songId!),
    };

    [Answers(Packet.SongsTabsInfo)]
    public static SongsTabResponse Tabs(Call call)
    {
        var tabs = ByTab(call, (tab, songs) => SectionsOf(call, tab, songs).ConvertAll(section => new SongsSectionTab
        {
            sectionName = section.Name,
            sectionNameKey = section.Key,
            songIds = Ids(section.Songs),
            sectionType = "",
            isFilterEnabled = !section.IsPromotion,
            isScrollSnap = section.IsPromotion,
            showTitle = !section.IsPromotion,
        }));
        // ByTab knows only the tabs of OwnedTabs, so this one is added by hand, without sections.
        // The shared TabOrder is copied below before the tab gets the next free place, 3.
        tabs[SongTab.Wishes] = [];
        return new()
        {
            tabOrder = new(TabOrder) { [TabOrder.Count + 1] = SongTab.Wishes },
            isOwnedSongTabMap = OwnedTabs,
            orderedSongIds = Ids(call.Economy.Songs),
            songs = tabs,
        };
    }

    /// <summary>
    /// The same sections as in Tabs, but with whole song items instead of ids; a change to the
    /// section flags belongs in both.
    /// </summary>
    [Answers(Packet.SongsCollection)]
    public static SongsCollectionResponse Collection(Call call) => new()
    {
        tabOrder = TabOrder,
        tabOrderKey = TabOrder.ToDictionary(tab => tab.Key, tab => KeyOf(tab.Value)),
        isOwnedSongTabMap = OwnedTabs,
        orderedSongIds = Ids(call.Economy.Songs),
        filterTagsMap = ByTab(call, (_, songs) => CategoriesOf(songs)),
        songs = ByTab(call, (tab, songs) => SectionsOf(call, tab, songs).ConvertAll(section => new SongSection
        {
            sectionName = section.Name,
            sectionNameKey = section.Key,
            songItem = [.. section.Songs.Select(song => Item(call, song))],
            sectionType = "",
            isFilterEnabled = !section.IsPromotion,
            isScrollSnap = section.IsPromotion,
            showTitle = !section.IsPromotion,
        })),
    };

    /// <summary>
    /// The two plain lists are split by what is unlocked, the tabs by what is owned.
    /// </summary>
    [Answers(Packet.Songs, Packet.SongTabs)]
    public static SongTabsResponse ByOwnership(Call call) => new()
    {
        unlockedSongs = [.. call.Economy.Songs.Where(call.IsUnlocked).Select(call.Details)],
        lockedSongs = [.. call.Economy.Songs.Where(song => !call.IsUnlocked(song)).Select(call.Details)],
        newSongsList = [.. Offers.SongsForSale(call).Select(call.Priced)],
        tabOrder = TabOrder,
        tabMenuMap = ByTab(call, (_, songs) => CategoriesOf(songs)),
        songs = ByTab(call, (_, songs) => songs.Select(call.Priced).ToList()),
    };

    [Answers(Packet.SongDetails)]
    public static SongsDetailResponse Details(Call call, SongsDetailRequest request) =>
        new() { songDetailsList = [.. Asked(call, request.songIds).Select(call.Priced)] };

    [Answers(Packet.LobbySongs)]
    public static LobbySongsResponse Lobby(Call call)
    {
        var owned = Ids(call.Economy.Songs.Where(song => call.Player.Owns(song.Id)));
        return new() { userSongIds = owned, lobbySongCardIds = [.. owned, .. Ids(Offers.SongsForSale(call))] };
    }

    /// <summary>A row with one group shows the songs tagged with its name; a row with several shows a tile for each.</summary>
    [Answers(Packet.SongMenuCriteria)]
    public static SongMenuCriteriaResponse Discovery(Call call)
    {
        var songs = call.Economy.Songs;
        // A song counts in each of its categories: A with pop and rock and B with rock give pop: A
        // and rock: A, B. A song without categories is in none.
        var categories = songs.SelectMany(song => song.Categories, (song, category) => (song, category))
            .GroupBy(each => each.category, each => each.song).ToList();
        var rows = categories.Where(category => category.Count() >= FewestInARow)
            .Select(category => (Name: category.Key, Groups: (IEnumerable<IGrouping<string, Song>>)[category])).ToList();
        // Recent is a single group of the whole catalogue, as its key is the same for each song.
        // Genres shows even the categories too small for a row of their own.
        rows.InsertRange(0, [(MenuGroup.Recent, songs.GroupBy(_ => MenuGroup.Recent)), (MenuGroup.Genres, categories)]);
        // Artists and albums are spread among the category rows, and the order of the inserts
        // matters. With five such rows, artists come after the second (place 4) and albums after
        // the third (place 6); with none, they simply follow at 2 and 3.
        rows.Insert(Math.Min(4, rows.Count), (MenuGroup.Artists, songs.GroupBy(song => song.Composer)));
        rows.Insert(Math.Min(6, rows.Count), (MenuGroup.Albums, Named(call.Economy.Discovery.Albums, [])));
        rows.Add((MenuGroup.Languages, Named(call.Economy.Discovery.Languages, Profiles.ChosenLanguages(call))));
        // Colours and covers come from the last song of a group, so a row needs at least one group
        // here: First throws on an empty one.
        return new()
        {
            songIdsMap = categories.ToDictionary(category => category.Key, Ids),
            menuGroups =
            [
                .. rows.Select((row, order) => new MenuGroup
                {
                    menuName = row.Name,
                    order = order,
                    color = string.Join(',', row.Groups.First().Last().Colors.Select(color => "#" + color)),
                    groupList =
                    [
                        .. row.Groups.Select((group, place) =>
                            new Group { groupName = group.Key, priorityOrder = place, url = call.Url(group.Last().CoverPath) }),
                    ],
                }),
            ],
        };

        // Names in first lead and are not repeated: b before a, b, c gives b, a, c. Each of them
        // must be a key of groups, or the lookup throws, and each id must be in the catalogue. A
        // name without ids yields no group.
        IEnumerable<IGrouping<string, Song>> Named(Dictionary<string, string[]> groups, IEnumerable<string> first) =>
            from name in first.Union(groups.Keys)
            from id in groups[name]
            group call.Economy.FindSong(id)! by name;
    }

    /// <summary>
    /// Above the songs to get, that of the day and a few that the player's level allows, other ones each day.
    /// </summary>
    static List<(string Name, string Key, List<Song> Songs, bool IsPromotion)> SectionsOf(Call call, string tab, IEnumerable<Song> songs)
    {
        if (tab == SongTab.Mine) return [(tab, KeyOf(tab), [.. songs], false)];
        var sold = Offers.SongsForSale(call).ToList();
        // At most half of the songs for sale, rounded up, so that a short list is not used up: 5
        // songs promote 3, 3 promote 2, 1 promotes 1.
        var promoted = sold.Rotation(call.Today, Math.Min(MostPromoted, (sold.Count + 1) / 2));
        // The featured song takes the first place unless the player owns it. It is filtered out of
        // the others, of which two at most stay, so the limit holds and it does not appear twice.
        if (Offers.Featured(call)?.Song is { } best && !call.Player.Owns(best.Id))
            promoted = [best, .. promoted.Where(song => song != best).Take(MostPromoted - 1)];
        // Except keeps promoted songs out of the list below, and leaves the order from ByTab as it
        // was.
        return [("Promotions", "", promoted, true), ("Songs", "ID_TAB_SONGS", [.. songs.Except(promoted)], false)];
    }

    /// <summary>
    /// No ids, or an empty list, means the whole catalogue. Otherwise the order asked for is kept,
    /// while repeated ids and those that FindSong does not know drop out.
    /// </summary>
    static IEnumerable<Song> Asked(Call call, List<string>? ids) =>
        ids is { Count: > 0 } ? ids.Distinct().Select(call.Economy.FindSong).OfType<Song>() : call.Economy.Songs;

    // Of the songs to get, those that the player has begun to watch videos for come first.
    static Dictionary<string, T> ByTab<T>(Call call, Func<string, IEnumerable<Song>, T> arrange) =>
        OwnedTabs.ToDictionary(tab => tab.Key, tab => arrange(tab.Key, call.Economy.Songs
            .Where(song => call.Player.Owns(song.Id) == tab.Value)
            .OrderBy(song => tab.Value ? 0 : Store.IsHalfPaid(call, song) ? -1 : call.Economy.LevelOf(song))));

    static List<string> Ids(IEnumerable<Song> songs) => [.. songs.Select(song => song.Id)];

    static List<string> CategoriesOf(IEnumerable<Song> songs) => [.. songs.SelectMany(song => song.Categories).Distinct()];

    /// <summary>
    /// A tab called "My Songs" would get ID_SONGTABNAME_MYSONGS. The invariant upper case keeps the
    /// key the same whatever the server's culture.
    /// </summary>
    static string KeyOf(string tab) => "ID_SONGTABNAME_" + tab.Replace(" ", "").ToUpperInvariant();

    static SongItem Item(Call call, Song song)
    {
        var item = call.Details<SongItem>(song);
        item.productInfo = Offers.Of(call, song).Describe(call);
        item.nextSection = SongTab.Mine;
        item.isSongUnlocked = call.IsUnlocked(song);
        return item;
    }

    static UserSongProgressInfo ProgressRecord(Call call, Song song)
    {
        var progress = call.ProgressOn(song);
        // The medal is worked out from the total at each request, so it cannot fall out of step
        // with the score.
        return new UserSongProgressInfo
        {
            songId = song.Id,
            isOwned = progress.Owned,
            isSongUnlocked = call.IsUnlocked(song),
            playedCount = progress.Plays,
            completelyPlayedCount = progress.CompletePlays,
            starsEarned = progress.Stars,
            bestScore = progress.Best,
            accumulatedScore = progress.Total,
            achievedMedal = call.Economy.Medal(song, progress.Total),
        };
    }
}
