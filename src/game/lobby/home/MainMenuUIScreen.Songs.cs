using Lyr;
using Quillon.AppEvents;

namespace Quillon;

// The list of songs below the carousel, and its filters.
public sealed partial class MainMenuUIScreen
{
    const string All = GlobalKeys.AllSongs;

    /// <summary>Reads the songs again, after a purchase has brought one.</summary>
    public Action? refreshSong;

    /// <summary>A card has started its preview, and the others stop theirs.</summary>
    public Action? onSongCollectionSongCardPreviewTap, onSongCustomCollectionSongCardPreviewTap;

    readonly Dictionary<string, Texture> songsTextureDictionary = [];
    readonly Dictionary<string, List<SongCardModel>> filterChacheSongsPair = [];
    List<SongCardModel> songsList = [];
    string lastKey = All;
    int songSlot;
    SongMasteryLeaderboard? leaderboard;

    TabStrip Filters => customRecyclableScroll.languageScroller.InChildren<TabStrip>()!;

    public static void OnSongsUpdated(SongsCollectionResponse? songs, bool hasNewSongs)
    {
        APIManager.TotalSongs = SongSelectionUIScreen.Getavailablesongs(songs)?.Count ?? 0;
        HUDScreenUI.instance.OrNull()?.SetTotalSongsCount($"{APIManager.TotalSongs}");
    }

    /// <summary>Shows the stored catalogue, in the filter that was chosen last.</summary>
    public void PopulateSongs()
    {
        OnRefreshLobbySong();
        cardgenerator.Refresh();
        SetSongCardsCount();
        ShowList();
    }

    /// <summary>Fetches what the player has reached in each song.</summary>
    public void RefreshUserSongProgress() =>
        Constants.CallApi<UserSongsProgressResponse>(new UserSongsProgressRequest { songIds = [] }, answer =>
        {
            if (!answer.Succeeded) return;
            UserStates.Change<SongsCollectionState>(state => state.OnUpdateSongProgressData(answer));
            if (ActiveAndEnabled) PopulateSongs();
        });

    public Texture? GetPoster(string songId) => songsTextureDictionary.GetValueOrDefault(songId).OrNull();

    /// <summary>Keeps the cover, unless the song has one.</summary>
    public void UpdateSongPoster(string songId, Texture cover) => songsTextureDictionary.TryAdd(songId, cover);

    /// <summary>Reports the visit of a song's board.</summary>
    public void Showmasteryleaderboard(SongDetails song) =>
        Constants.CallApi(new UserSessionRequest(EventScreen.SongMasteryLeaderboard));

    /// <summary>Reads the songs anew from the stored catalogue, in the server's order.</summary>
    void OnRefreshLobbySong()
    {
        var catalogue = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
        OnSongsUpdated(catalogue, hasNewSongs: false);
        var songs = (SongSelectionUIScreen.Getavailablesongs(catalogue) ?? []).DistinctBy(song => song.songId)
            .ToDictionary(song => song.songId!);
        var ordered = catalogue.orderedSongIds is { Count: > 0 } ids
            ? ids.Select(id => songs.GetValueOrDefault(id)).OfType<SongDetails>()
            : songs.Values;
        songsList = [.. ordered.Select(song => new SongCardModel { songDetails = song, Songitem = song as SongItem })];

        List<string> keys = Constants.IsTutorialCompleted ? UserStates.Read<GlobalConfigState>().lobbyCategoryLangugeList : [];
        filterChacheSongsPair.Clear();
        foreach (string key in keys.Where(key => key != "").Prepend(All).Distinct())
            filterChacheSongsPair[key] = Matching(key);
        MakeFilters();
    }

    List<SongCardModel> Matching(string key) =>
        key.Contains(All) ? songsList : songsList.FindAll(song => song.songDetails!.IsOf(key));

    void MakeFilters()
    {
        if (Filters.Tabs.Count > 0) return;
        foreach (string key in filterChacheSongsPair.Keys)
            Filters.Chip(key, $"ID_CATEGORY_{key.ToUpperInvariant()}");
    }

    void OnFilter(int index)
    {
        lastKey = Filters.Tabs[index].Button.Node.Name;
        Utils.EventAsync(new LanguageButtonEvent(lastKey));
        ShowList();
    }

    /// <summary>The player's own music stands only among all songs: it has no tags.</summary>
    void ShowList()
    {
        if (filterChacheSongsPair.GetValueOrDefault(lastKey) is not { } list) return;
        bool isAll = lastKey == All;
        customRecyclableScroll.SetCustomSongData(isAll ? OwnSongs.All : [], withImport: isAll && Has(MainMenuScreenType.OwnMusic));
        customRecyclableScroll.SetData(list, lastKey);
    }

    /// <summary>Shows how many songs the player can still get, once his level knows of that. Then a tour explains it.</summary>
    void SetSongCardsCount()
    {
        songSlot = UserStates.Read<UserProfileState>().SongSlot;
        bool isShown = Constants.isSongSlotDisplay && NoSongsSlotPopup.CountsSlots;
        slots.Node.Active = isShown;
        slots.Label.Text = songSlot < 1 ? "" : $"{songSlot}";
        slots.Ground.Color = songSlot < 1 ? Palette.Pink : Palette.DarkGlass;
        Filters.Stretch(right: isShown ? 190 : 0);
        const int tip = (int)Constants.ToolTip.songslothelper;
        if (isShown && !Constants.IsToolTipFinish(tip)) Constants.SetToolTipEnable(tip);
    }

    void OnPrices(SongPricesEvent message) => PopulateSongs();

    void SongLeaderboardOpen(SongLeaderboardOpenEvent message)
    {
        leaderboard = leaderboard.OrNull() ?? SongMasteryLeaderboard.AddTo(Node);
        leaderboard.Initialize(message.songDetails);
    }
}
