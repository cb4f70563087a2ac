/*
 * Shows two ranked boards on one screen, that of all players and that of friends, with the
 * player's own row kept apart from the list. Each board is asked for by its own setup method, and
 * both hand their rows to InitalizeList, which fills the list and then the own row. Waiting, empty
 * and failed states take the list's place through ShowWaiting and ShowNothing. Answers arrive
 * later, so each callback first checks ShowsFriends and drops what belongs to the board no longer
 * chosen. Chips for running events are rebuilt whenever the screen is enabled.
 */
using Lyr;
using Lyr.GameEvents;
using Lyr.UI;

namespace Quillon;

/// <summary>The best of all players or of the player's friends, with the player's own place always in view.</summary>
[Screen(MainMenuScreenType.Leaderboard)]
public sealed partial class LeaderBoardScreenUI : BaseScreenUI<MainMenuScreenType>
{
    /// <summary>Seconds after which the visit counts, and may bring a tip.</summary>
    const float VisitDelay = 1;

    /// <summary>Pictures that are fetched before their rows come into view.</summary>
    const int PicturesAhead = 50;

    /// <summary>The player's own row comes after the others.</summary>
    const float SlideDelay = 0.25f, SlideSeconds = 0.25f;

    const string Screen = nameof(EventScreen.GlobalLeaderboard);

    /// <summary>
    /// Besides holding the rows, the global list tells whether a board was shown before: while it
    /// is empty, a failed fetch shows the retry page.
    /// </summary>
    List<UserLeaderboard> gloabalplayer = [], friends = [];

    /// <summary>The player's own row as last found; a board without it keeps showing this one.</summary>
    UserLeaderboard? userLBData;

    /// <summary>
    /// Comes only with an answer for the global board, but InitalizeList measures the player's rank
    /// on the friends' board against it as well.
    /// </summary>
    int globalLeaderBoardLimit;

    /// <summary>What the button on an empty board does.</summary>
    Action? remedy;

    /// <summary>
    /// Tab 0 is the global board, which OnEnabled selects, and tab 1 the friends' board.
    /// </summary>
    bool ShowsFriends => boards.Current == 1;

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (button == globalBtn) InitialGlobalLeaderboardSetup();
        else if (button == friendBtn) IntializeFriendsLeaderBoardData();
        else if (button == empty.Action) remedy?.Invoke();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        friendBtn.Node.Active = Constants.EnableFriendsActivity;
        boards.Show(0);
        SetUpEventLeaderBoardButtons();
        // With neither a connection nor a remembered board there is nothing to show. The early
        // return also means that such a visit is not reported; with a remembered board, the screen
        // goes on even offline.
        if (!NetworkUtils.IsConnected && GlobalBoard.Known is null)
        {
            Constants.ShowNotAvailable(null, "Id_Pop_LeaderboardNotAvailable");
            ShowFailure("ID_POP_LEADERBOARDNOTAVAILABLE", InitialGlobalLeaderboardSetup);
            return;
        }
        InitialGlobalLeaderboardSetup();
        After(VisitDelay, SendUserSessionRequest);
    }

    protected override void OnDisabled()
    {
        // Leaving within VisitDelay drops the pending report, so a short glance does not count as
        // a visit.
        CancelCalls(SendUserSessionRequest);
        EventLeaderBoardServerDataManager.Instance.HideEventLeaderBoard();
        Constants.RemoveProgressingTutorial(Screen, endTutorial: false);
    }

    /// <summary>The answer may be missing, when this is the last screen that was reported.</summary>
    static void SendUserSessionRequest() =>
        Constants.CallApi(new UserSessionRequest(Screen), _ => Constants.FetchTutorialsAndEvents(Screen));

    /// <summary>Behind the boards of the game stand those of the running events, each a screen of its own.</summary>
    void SetUpEventLeaderBoardButtons()
    {
        // The old chips go before the check below can return, so that none stay behind when the
        // connection or the events are gone.
        foreach (var old in eventButtons) old.Node.Destroy();
        eventButtons.Clear();
        var events = EventLeaderBoardServerDataManager.Instance;
        if (!NetworkUtils.IsConnected || !events.HasEventLeaderboardData()) return;
        for (int i = 0; i < events.GetTotalEventLeaderBoardCount(); i++)
        {
            // Declared inside the loop, so each chip's click handler keeps its own event.
            var live = events.GetEventLeaderBoardByIndex(i).eventData;
            var chip = AddEventChip(live.eventId, events.GetLeaderBoardEventNameKey(null, i));
            chip.OnClick.Add(() => events.ShowEventLeaderBoard(live));
            eventButtons.Add(chip);
        }
    }

    void InitialGlobalLeaderboardSetup()
    {
        // A remembered board fills the screen at once, and the fetch below then replaces its rows
        // with newer ones.
        if (GlobalBoard.Known is { } known) GlobalLBCallback(known);
        else ShowWaiting();
        GlobalBoard.Fetch(this, answer =>
        {
            if (ShowsFriends) return;
            if (answer.Succeeded) GlobalLBCallback(answer);
            else if (gloabalplayer.Count == 0) ShowFailure("ID_POP_NETWORKERRORDES1", InitialGlobalLeaderboardSetup);
        });
    }

    void GlobalLBCallback(GlobalLeadboardResponse answer)
    {
        globalLeaderBoardLimit = GlobalBoard.LimitOf(answer.attributes, Constants.globalLeaderBoardLimitKey);
        // Read before InitalizeList puts the spinner away. A first board starts at the top; one
        // that replaces visible rows is only refreshed, so the player's scroll position stays.
        bool isFirst = gloabalplayer.Count == 0 || waiting.Active;
        gloabalplayer = answer.global ?? [];
        InitalizeList(gloabalplayer, fromTop: isFirst);
    }

    void IntializeFriendsLeaderBoardData()
    {
        ShowWaiting();
        this.CallApi<FriendsLeaderBoardResponse>(new FriendsLeaderBoardRequest(), answer =>
        {
            if (!ShowsFriends) return;
            if (!answer.Succeeded)
            {
                ShowFailure("ID_POP_NETWORKERRORDES1", IntializeFriendsLeaderBoardData);
                return;
            }
            friends = answer.friendLeaderboard ?? [];
            InitalizeList(friends, fromTop: true);

            // The player alone is no company.
            if (friends.TrueForAll(LeaderBoardItem.IsOwn))
                ShowNothing("users", "ID_BOARD_NOFRIENDS", "ID_BOARD_ADDFRIEND", WayOut.ToFriends);
        });
    }

    void InitalizeList(List<UserLeaderboard> rows, bool fromTop)
    {
        userLBData = rows.Find(LeaderBoardItem.IsOwn) ?? userLBData;
        // An unknown player counts as ranked, as there is no row to leave out. With a limit of
        // 100, rank 40 stays in the list, while rank 250 or -1 is taken out and appears only in
        // the separate own row.
        bool isRanked = userLBData is null || userLBData.rank >= 0 && userLBData.rank <= globalLeaderBoardLimit;
        var shown = isRanked ? rows : rows.FindAll(row => row != userLBData);

        waiting.StandIn(false, GlobalLeaderBoardparent.RowDelay);
        empty.Node.Active = false;
        globaldataContainer.Node.Active = true;
        if (fromTop) globaldataContainer.Initialization(shown);
        else globaldataContainer.Refresh(shown);
        // Has to follow the lines that show the list, since ShowNothing hides it again. The own
        // row is still shown below an empty board.
        if (shown.Count == 0) ShowNothing("ranking", "ID_BOARD_NOBODY");
        ShowOwnRow();
        APIManager.instance.RefreshLeaderboardUserImages(shown.Take(PicturesAhead));
    }

    void ShowOwnRow()
    {
        if (userLBData is null) return;
        playerDetails.AssignOwn(userLBData, globalLeaderBoardLimit);
        // Once visible, the row only gets new data. This also keeps the resting place below from
        // being read in the middle of a slide.
        if (playerDetails.Node.Active) return;

        playerDetails.Node.Active = true;
        float place = playerDetails.Node.Rect.AnchoredPosition.Y;
        // The row starts lower by its height and gap, then slides back up to the place just read.
        playerDetails.Node.Rect.AnchoredPosition -= new Vector2(0, OwnHeight + OwnGap);
        playerDetails.Node.Rect.MoveTo(Axis.Y, place, SlideSeconds).Eased(Ease.OutBack).Delayed(SlideDelay);
    }

    void ShowWaiting()
    {
        waiting.StandIn(true);
        empty.Node.Active = globaldataContainer.Node.Active = false;
    }

    void ShowFailure(string text, Action retry) => ShowNothing("wifi-slash", text, "ID_RETRY", retry);

    void ShowNothing(string icon, string text, string action = "", Action? does = null)
    {
        waiting.StandIn(false);
        globaldataContainer.Node.Active = false;
        empty.Icon.Sprite = Icon.Named(icon);
        empty.Text.Show(text);
        // Replaced on each call, so the button runs what belongs to the message now shown. Without
        // an action, the button is hidden.
        remedy = does;
        empty.Action!.Node.Active = does is not null;
        empty.Action.Show(action);
        empty.Node.Active = true;
    }
}
