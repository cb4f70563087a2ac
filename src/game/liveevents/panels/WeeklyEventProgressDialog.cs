/*
 * Builds a race event's page and keeps it up to date while it is enabled. Initialize makes the
 * parts in order, and ShowStanding then fills the player's rank, score and prizes from
 * leaderboardData. AddSongs sorts and labels the songs by that same data, so ShowStanding has to
 * run before ShowSongs. Enabling the page subscribes to three messages and starts two coroutines:
 * one greets the player, the other waits for a late leaderboard. A claimed song rebuilds the
 * cards, and closing the board refreshes the standing.
 */
using System.Collections;
using Lyr.LiveEvents;
using Quillon;
using Quillon.AppEvents;
using static Quillon.UniversalSongcard;

/// <summary>
/// A race on a few songs: where the player stands, what the first places win, and the songs with the points made on each. A song
/// that the event has given away stands on top and can be heard.
/// </summary>
public sealed class WeeklyEventProgressDialog : Component, IEventProgressDialog
{
    const float Gap = 20, PrizeHeight = 168;

    BaseEvent currentEventData = null!;
    EventWidget widget = null!;
    /// <summary>
    /// Replaced on each ShowStanding. While it is null, the score and all points read as 0 and the
    /// rank is hidden.
    /// </summary>
    EventLeaderBoardServerData? leaderboardData;
    UITextLocalize leaderboardRankTxt = null!, leaderboardScoreTxt = null!;
    EventStage stage = null!;
    Node race = null!, songColumn = null!, standing = null!;
    /// <summary>
    /// Stays null when a banner takes its place, or when there is no leaderboard or no prize;
    /// Arrange then gives it no share.
    /// </summary>
    Node? prizeRow;
    List<EventPrize> prizes = [];
    List<UniversalSongcard> songCards = [];
    /// <summary>
    /// The wide card of the gift song, also found in songCards. Null when no listed song is a gift.
    /// </summary>
    UniversalSongcard? mainCardIns;
    List<string> freeSongIds = [];

    public void Initialize(
        BaseEvent baseEventData, EventProgressDialogData eventDialogData, EventRewardsResponse eventRewards,
        List<PassData> passDataList)
    {
        currentEventData = baseEventData;
        widget = EventDialogsData.Instance.WidgetOf(baseEventData.eventData.eventWidgetID);
        stage = new(Node, Gap);
        race = stage.List.Content!.Column("Race", Gap).Node;
        songColumn = stage.List.Content!.Column("Songs", Gap).Node;
        // The labels and the prizes must exist before ShowStanding writes to them, and the stage,
        // race and songColumn before anything is added to them.
        AddStanding();
        AddPrizes();
        ShowStanding();
        ShowSongs();
        Node.Arranged(Arrange);
    }

    public bool CanGoBack() => true;

    public void OnBackPressed() { }

    protected override void OnEnabled()
    {
        Utils.EM.AddListener<EventLeaderboardCloseEvent>(OnBoardClosed);
        Utils.EM.AddListener<ClaimSongEvent>(OnSongClaimed);
        Utils.EM.AddListener<OpenSongStorePopupEvent>(SongStorePopup.Ask);
        Run(Welcome());
        Run(FetchProgress());
    }

    protected override void OnDisabled()
    {
        // Named methods are used rather than lambdas, because a delegate made again from the same
        // method equals the one that was added.
        Utils.EM.RemoveListener<EventLeaderboardCloseEvent>(OnBoardClosed);
        Utils.EM.RemoveListener<ClaimSongEvent>(OnSongClaimed);
        Utils.EM.RemoveListener<OpenSongStorePopupEvent>(SongStorePopup.Ask);

        // What was heard here gives way to the lobby's music.
        songCards.Find(card => card.Preview.State != PlayState.idle)?.StopPreviewSong();
    }

    /// <summary>
    /// A missing statistic, song or table counts as 0. A song with 300 under one statistic and 200
    /// under another gives 500.
    /// </summary>
    static long Sum(IEnumerable<string> statistics, Dictionary<string, Dictionary<string, long>>? totals, string song) =>
        statistics.Sum(statistic => totals?.GetValueOrDefault(statistic)?.GetValueOrDefault(song) ?? 0);

    void AddStanding()
    {
        standing = race.Plate("Standing").Sized(-1, 164).Node;
        var portrait = standing.Portrait("Portrait", 108);
        OwnPortrait.AddTo(portrait);
        var board = standing.SecondaryButton("LeaderBoard", "ID_TAB_LEADERBOARD", "ranking", 40);
        board.Reacts(-1, OpenBoard);
        board.Node.Active = currentEventData.eventData.hasLeaderBoard;
        var words = standing.Column("Words", 4, Anchor.Left).Node;
        leaderboardRankTxt = words.Words("Rank", "", TextStyle.Name.Left).Sized(-1, 54);
        leaderboardScoreTxt = words.Words("Score", "", TextStyle.Small.Sized(34).Left).Sized(-1, 46);
        // Each layout sets the scales as well as the places, or a window turned upright again
        // would keep the enlarged portrait and words.
        standing.Arranged(
            upright: () =>
            {
                portrait.Place(Anchor.Left, 32).Node.LocalScale = Vector3.One;
                words.Stretch(168, 30, 430, 30).LocalScale = Vector3.One;
                board.Place(Anchor.Right, -32, -4, 380, 112);
            },
            wide: () =>
            {
                portrait.Place(Anchor.Centre, -240).Node.LocalScale = new Vector3(2.2f);
                words.Place(Anchor.Centre, 200, 76, 330, 104).LocalScale = new Vector3(1.5f);
                board.Place(Anchor.Centre, 142, -90, 380, 112);
            });
    }

    void AddPrizes()
    {
        // A banner replaces the row of prizes, so prizes stays empty and ShowStanding has none to
        // update.
        if (!string.IsNullOrEmpty(currentEventData.eventData.rewardsBanner))
        {
            race.Banner(currentEventData.eventData.rewardsBanner);
            return;
        }
        var bands = (currentEventData.eventData.leaderBoardRewards ?? []).Take(EventPage.MostPrizes).ToList();
        if (!currentEventData.eventData.hasLeaderBoard || bands.Count == 0) return;
        var row = race.Row("Prizes", Gap).Sized(-1, PrizeHeight);
        row.StretchAcross = true;
        prizeRow = row.Node;
        prizes = bands.ConvertAll(band => EventPrize.AddTo(prizeRow, band, bands.IndexOf(band) + 1));
    }

    /// <summary>
    /// In a landscape window the race stands left of the songs: the player level with the large one, the prizes with the rest.
    /// </summary>
    void Arrange()
    {
        const float Large = 2.8f, LineHeight = 184;
        // With no songs this is -1, which still leaves 1.8 to divide by below. Large must
        // therefore stay above 1.
        int others = songCards.Count - 1;
        float room = stage.Arrange([race, songColumn], new(2 * Tiles.WidthOf(1), (others + Large) * LineHeight)).Y;
        // The height of one share once the gaps between songs are taken off. With four songs and a
        // room of 1067.2 it is (1067.2 - 60) / 5.8, about 173.7.
        float line = (room - others * Gap) / (others + Large);
        Share(standing, Large);
        foreach (var card in songCards) Share(card.Node, card == mainCardIns ? Large : 1);
        // The prizes get what the standing and one gap leave of the room: in that example 1047.2 /
        // 173.7 - 2.8, about 3.2 shares, so both columns end level. With a single song the result
        // would be negative, hence the floor of 1.
        if (prizeRow is not null) Share(prizeRow, Math.Max(1, (room - Gap) / line - Large));

        static void Share(Node part, float share) => part.Flex(Page.IsWide ? share : 0);
    }

    void ShowStanding()
    {
        string id = currentEventData.eventData.eventID;
        leaderboardData = EventLeaderBoardServerDataManager.Instance.GetEventLeaderBoardServerData(id);
        leaderboardRankTxt.ShowRank(id);
        // Null compares as false, so the rank shows only when there is data and a rank from 1 up.
        leaderboardRankTxt.Node.Active = leaderboardData?.GetPlayerEventLeaderBoardRank() > 0;
        leaderboardScoreTxt.Show("ID_EVENTS_SCORE", Constants.FormatNumbers(leaderboardData?.playerLeaderBoard?.score ?? 0));
        foreach (var prize in prizes) prize.ShowLast(leaderboardData);
    }

    void ShowSongs()
    {
        foreach (var card in songCards) card.Node.Destroy();
        songCards = [];
        var tasks = currentEventData.eventData.taskGroups.SelectMany(group => group.tasks).ToList();
        // AddSongs reads the last task, which would throw on an empty list.
        if (tasks.Count > 0) Template.Build(() => AddSongs(tasks));
        // New cards have no share of the height yet.
        Arrange();
    }

    /// <summary>
    /// The last task says which songs count. Those with the most points stand on top, below a song that is a gift.
    /// </summary>
    Node AddSongs(List<EventTaskData> tasks)
    {
        freeSongIds = [.. tasks[^1].freeSongIds.Split(',', StringSplitOptions.RemoveEmptyEntries)];
        string[] statistics = [.. tasks.Select(task => task.element == "" ? nameof(Accumulators.MAX_SCORE) : task.element)];
        var catalogue = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
        // Repeated ids count once and ids that the catalogue lacks drop out. On equal points a
        // gift goes first: 500, 0 and a gift with 0 become 500, gift, 0. Remaining ties keep the
        // order of the task's list.
        var songs = catalogue.songs is null ? [] :
            from id in tasks[^1].optionalIDs.Split(',').Distinct()
            let song = SongSelectionUIScreen.GetSongByID(catalogue, id)
            where song is not null
            orderby PointsOn(id) descending, freeSongIds.Contains(id) descending
            select song;

        // The old card is destroyed by now, and the loop picks a main card only while this is
        // null.
        mainCardIns = null;
        foreach (var song in songs.ToList())
        {
            // Only the first gift in the sorted order becomes the main card and is playable
            // without being owned. With gifts at 900 and 400 points, the second must be owned, or
            // it gets a store card.
            bool isMain = mainCardIns is null && freeSongIds.Contains(song.songId!), isPlayable = song.owned || isMain;
            var card = UniversalSongcard.Tiled(songColumn, "Song", isMain ? TileSize.Wide : TileSize.Line);
            card.Sized(-1, card.Node.Rect.Height);
            songCards.Add(card);
            card.Initializesongcard(song, isPlayable ? Cardtype.eventSongCard : Cardtype.eventStoreSongCard,
                ImageResolutionType.SongCollectionAlbumArt, currentEventData.eventData.eventID, songItem: song);
            card.songScoreVal = Constants.FormatNumbers(PointsOn(song.songId!));
            if (!isMain) continue;
            mainCardIns = card;
            // Changes the order in the column only; songCards stays sorted by points.
            card.Node.MoveToBack();
        }

        // One of them is the button to press first.
        if (mainCardIns is null)
            songCards.FirstOrDefault()?.playbutton!.Node.Get<ButtonBody>()!.Candy = Candy.Gold;
        return songColumn;

        long PointsOn(string id) => Sum(statistics, leaderboardData?.songAccumulatedValues, id);
    }

    void OnSongClaimed(ClaimSongEvent message) => ShowSongs();

    void OpenBoard() =>
        EventLeaderBoardServerDataManager.Instance.ShowEventLeaderBoard(leaderboardData?.eventData, Node.Parent!.Parent);

    void OnBoardClosed(EventLeaderboardCloseEvent message) => ShowStanding();

    /// <summary>On a slow line the board comes after the events.</summary>
    IEnumerator FetchProgress()
    {
        // Goes on only if there is data that is not yet updated. Without data, or with fresh data,
        // there is nothing to wait for.
        if (leaderboardData is not { IsEventLeaderBoardDataUpdated: false } late) yield break;
        yield return Wait.Until(() => late.IsEventLeaderBoardDataUpdated);
        ShowStanding();
    }

    /// <summary>The player sees once which songs are his and how the race goes, and hears the first of its songs.</summary>
    IEnumerator Welcome()
    {
        string id = currentEventData.eventData.eventID;
        yield return Wait.Seconds(0.4f);
        var frame = Node.Parent!.Parent!;

        // Off line the server cannot give it yet.
        var given = NetworkUtils.IsConnected ? freeSongIds.FindAll(song => EventSongUnlockPanel.IsNews(id, song)) : [];
        foreach (string song in given)
        {
            var catalogue = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
            // A song missing from the catalogue is skipped before Remember, so nothing is noted
            // for it.
            if (SongSelectionUIScreen.GetSongByID(catalogue, song) is not { } details) continue;
            EventSongUnlockPanel.Remember(id, song);
            var popup = Template.Build(() => EventSongUnlockPanel.AddTo(frame, details, widget));
            popup.Open();
            // Holds back the next popup, the help and the music until this one is closed.
            yield return Wait.Until(() => !popup.IsOpen);
        }
        // The key holds the event's id, so the help opens by itself once for each event.
        if (!Prefs.Has($"Info_{id}"))
        {
            Prefs.SetInt($"Info_{id}", 1);
            frame.InChildren<EventHelpPanelUIScreen>()?.Open();
        }
        // Read after the waits, so it is the current card even if a claim has rebuilt the songs
        // meanwhile. A preview that is already under way is left alone.
        if (mainCardIns is { Preview.State: PlayState.idle } && NetworkUtils.IsConnected)
            mainCardIns.SetingPreviewSong(toggleTutorialHighlighter: false);
    }
}
