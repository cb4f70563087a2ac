/*
 * Fetches the server's arrangement of songs, turns it into rows and switches between those rows
 * and the search. Enabling the screen either asks the server or reuses the stored answer; both
 * ways end in ShowRows, which joins the answer with the song collection and queues the rows.
 * OnStep then builds one queued row per frame. Price events run through ShowRows again, which
 * rebuilds only if its text summary of the rows has changed. Typing goes to DiscoverySearch, which
 * uses the index that ShowRows last made.
 */
using Lyr;
using Lyr.Events;
using Lyr.UI;
using Quillon;
using Quillon.AppEvents;

/// <summary>
/// Songs to come across: played before, by genre, language, album and artist, as the server arranges them; and a search through
/// all of them.
/// </summary>
[Screen(MainMenuScreenType.DiscoveryPanel)]
public sealed partial class DiscoveryUIScreen : BaseScreenUI<MainMenuScreenType>
{
    /// <summary>Seconds after which an answer counts as lost: the line tells nobody.</summary>
    const float Patience = 8;

    /// <summary>Seconds from one row to the next: each takes a frame, or a few when they are new.</summary>
    const float RowDelay = 0.05f;

    /// <summary>
    /// Sections already built, in the order of the queue. A count of zero also means that the
    /// waiting covers may still be needed.
    /// </summary>
    readonly List<MenuGroupSetection> sections = [];

    /// <summary>Rows that are still to be built, one in each frame.</summary>
    readonly Queue<DiscoveryRow> coming = [];

    /// <summary>
    /// The last usable answer. A failed request leaves it in place, so older rows can still be
    /// shown.
    /// </summary>
    SongMenuCriteriaResponse? songMenuCriteriaResponse;
    DiscoveryIndex index = new([], []);

    /// <summary>Tells whether anything has changed since the rows were built.</summary>
    string shown = "";

    SongMasteryLeaderboard? leaderboardPanel;

    /// <summary>
    /// Buttons are told apart by node name alone. The arrows of the head, the search field and the
    /// see-all panel share "BackBtn", and BackPressHandling finds out from the state what to close.
    /// </summary>
    public override void OnClick(Button button)
    {
        base.OnClick(button);
        switch (button.Node.Name)
        {
            case "BackBtn": BackPressHandling(); break;
            case "ClearBtn": searchInput.Text = ""; break;
            case "Action": GetMenuSongMenuCriteriaData(); break;
        }
    }

    public override void OnBackKeyPressed() => BackPressHandling();

    protected override void OnWake()
    {
        base.OnWake();
        // Clearing the field elsewhere only sets its text; this listener is what then hides the
        // results and brings the rows back.
        searchInput.OnValueChanged.Add(DiscoverySearch);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Constants.discoveryPannel = true;
        SongCard.playbuttonclickForMainCard = false;
        Listen(on: true);
        if (!MenuScreenUIController.instance!.HasComeBack) CloseAll();
        foreach (var section in sections) section.ShowFirst();
        Constants.CallUserSession(nameof(EventScreen.DiscoveryPanel), canCallFireBaseEvent: true);

        if (!NetworkUtils.IsConnected)
        {
            Constants.ShowError(new UIPopUPEvent("Id_Pop_nointernet", "Id_Pop_pleasecheckinternetconn", BackPressHandling),
                InfoIconType.NoInternet);
        }
        // The ready flag is checked besides the answer, so an answer kept from before a failed
        // request doesn't stop a new one.
        if (songMenuCriteriaResponse is null || !Constants.isdiscoveryReady) GetMenuSongMenuCriteriaData();
        else ShowRows();
        APIManager.instance.RefreshSongPrices();
    }

    protected override void OnDisabled() => Listen(on: false);

    protected override void OnStep()
    {
        base.OnStep();
        if (coming.TryDequeue(out var row)) AddRow(row);
    }

    /// <summary>
    /// Both directions stand together so that what is registered on enabling is removed again on
    /// disabling.
    /// </summary>
    void Listen(bool on)
    {
        Utils.EM.Listen<SongLeaderboardOpenEvent>(SongLeaderboardOpen, on);
        Utils.EM.Listen<SongPricesEvent>(OnPrices, on);
    }

    void OnPrices(SongPricesEvent message)
    {
        // Before the first answer there is no arrangement to redraw; the request's own callback
        // will show the rows.
        if (songMenuCriteriaResponse is not null) ShowRows();
    }

    void GetMenuSongMenuCriteriaData()
    {
        failure.Node.Active = false;
        // The covers stand in only while no row exists. A repeated request leaves the present rows
        // visible.
        waiting.StandIn(sections.Count == 0);
        // The former countdown is dropped first. Otherwise a retry 6 seconds after the first
        // request would count as lost after 2 seconds instead of 8.
        CancelCalls(StopWaiting);
        After(Patience, StopWaiting);
        this.CallApi<SongMenuCriteriaResponse>(new SongMenuCriteriaRequest(), answer =>
        {
            Constants.isdiscoveryReady = answer?.menuGroups is not null;
            if (Constants.isdiscoveryReady) songMenuCriteriaResponse = answer;
            // ShowRows comes before StopWaiting: once rows are queued, StopWaiting leaves the
            // covers for AddRow to remove. If the screen is disabled by now, the stored answer is
            // shown when it is next enabled.
            if (ActiveAndEnabled) ShowRows();
            StopWaiting();
        });
    }

    /// <summary>
    /// Runs after the patience is over and again when the answer comes. An answer after 10 seconds
    /// is thus still accepted, and the failure notice shown at 8 disappears.
    /// </summary>
    void StopWaiting()
    {
        if (coming.Count == 0) waiting.StandIn(false);
        failure.Node.Active = songMenuCriteriaResponse is null;
    }

    /// <summary>Fills the rows from the stored catalogue, unless they show it already.</summary>
    void ShowRows()
    {
        var songs = CreateSongs();
        // ToDictionary throws on a repeated key, so this depends on CreateSongs leaving out null
        // and duplicate ids.
        var byId = songs.ToDictionary(song => song.songId!);
        var played = UserStates.Read<CurrentSongState>().CurrentsongDetails;
        // The end of the played list comes first, and songs missing from the collection drop out:
        // played a, b, c without b in the collection gives c, a.
        List<SongItem> recent =
            [.. played.AsEnumerable().Reverse().Select(song => byId.GetValueOrDefault(song.songId ?? "")).OfType<SongItem>()];
        var rows = DiscoveryRow.Arrange(songMenuCriteriaResponse?.menuGroups, songs, recent);

        // This text stands for the rows: names, groups, and each song's id, ownership and offer. A
        // change to anything else doesn't rebuild them, so a new value that should do so must be
        // added here.
        string now = string.Join('\n', rows.Select(row => string.Join(' ',
        [
            row.Name, .. row.Groups.Select(group => group.Name),
            .. row.Songs.Select(song => $"{song.songId}{song.owned}{SongSale.OfferOf(song)}"),
        ])));
        // Renewed before the early return, so the search works with the current song objects even
        // when the rows stay as they are.
        index = new DiscoveryIndex([.. rows.Where(row => row.Kind == GroupKind.Artist).SelectMany(row => row.Groups)], songs);
        if (now == shown) return;
        shown = now;
        foreach (var section in sections) section.Node.Destroy();
        sections.Clear();
        // Rows still queued belong to the former arrangement and would otherwise be built among
        // the new ones.
        coming.Clear();
        foreach (var row in rows) coming.Enqueue(row);
    }

    /// <summary>The songs to get before the player's own.</summary>
    static List<SongItem> CreateSongs()
    {
        var tabs = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse().songs ?? [];
        // AllSongs is read first and the first entry with an id is kept, so a song in both tabs is
        // represented by its AllSongs entry.
        return
        [
            .. new[] { Constants.AllSongs, Constants.MySongs }.SelectMany(tab => tabs.GetValueOrDefault(tab) ?? [])
                .SelectMany(section => section.songItem ?? [])
                .Where(song => song.songId is not null).DistinctBy(song => song.songId),
        ];
    }

    void AddRow(DiscoveryRow row)
    {
        // The covers give way only when the first row is made, so the page isn't empty between the
        // answer and that row.
        if (sections.Count == 0) waiting.StandIn(false, RowDelay);
        var section = MenuGroupSetection.AddTo(menuGroupConatainer.Content!, row, artistPanel, () => SeeAllButtonCliked(row));
        sections.Add(section);
        section.Node.Appear();
    }

    void SeeAllButtonCliked(DiscoveryRow row)
    {
        // A row of songs has no groups to list, so its songs open directly in the artist panel.
        if (row.Kind == GroupKind.Songs) artistPanel.Open(DiscoveryRow.Caption(row.Name), row.Color, row.Songs);
        else seeAllPanel.Open(row);
    }

    void DiscoverySearch(string text)
    {
        bool searches = text != "";
        searchPannel.Node.Active = clear.Node.Active = endSearch.Node.Active = searches;
        menuGroupConatainer.Node.Active = !searches;
        searchIcon.Sprite = Icon.Named(searches ? "arrow-left" : "magnifying-glass");
        if (searches) searchPannel.Show(index, text);
    }

    /// <summary>Closes what lies on top; with nothing open it leads to the lobby.</summary>
    void BackPressHandling()
    {
        // Until the tutorial is completed, going back does nothing here, not even closing a panel.
        if (!Constants.IsTutorialCompleted) return;
        // One press undoes one layer, the topmost first. With an artist opened from a search, the
        // first press closes the artist, the second clears the search and the third leaves the
        // screen.
        if (artistPanel.IsOpen) artistPanel.Close();
        else if (seeAllPanel.IsOpen) seeAllPanel.Close();
        else if (searchInput.Text != "") searchInput.Text = "";
        else MenuScreenUIController.instance!.SwitchScreen((int)MainMenuScreenType.MainMenuPanel);
    }

    void CloseAll()
    {
        artistPanel.Close(instantly: true);
        seeAllPanel.Close(instantly: true);
        searchInput.Text = "";
    }

    void SongLeaderboardOpen(SongLeaderboardOpenEvent message)
    {
        // The panel is made at the first event and reused afterwards, with only its song changed.
        leaderboardPanel = leaderboardPanel.OrNull() ?? SongMasteryLeaderboard.AddTo(Node);
        leaderboardPanel.Initialize(message.songDetails);
    }
}
