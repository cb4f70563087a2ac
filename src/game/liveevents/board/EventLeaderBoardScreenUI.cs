using Lyr;
using Lyr.LiveEvents;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>The leaderboard of an event, over whatever it was opened from. It is made anew for each opening.</summary>
public sealed partial class EventLeaderBoardScreenUI : Component, IListSource, IBackKeyTarget
{
    EventLeaderBoardServerData leaderBoardData = null!;
    List<UserLeaderboard> rows = [];
    bool isRunning;

    LiveEventData Live => leaderBoardData.eventData;

    public void OnBackKeyPressed() => ClosePanel();

    public void ClosePanel()
    {
        var group = Node.Get<CanvasGroup>()!;
        if (!group.Interactable) return;
        group.Interactable = false;
        Node.Close();
        Utils.EventAsync(new EventLeaderboardCloseEvent());
    }

    public int GetItemCount() => rows.Count;

    public void SetCell(Node cell, int index)
    {
        var row = rows[index];
        cell.Get<EventLeaderBoardItem>()!.SetUpUI(row, PrizeOf(row), isOwn: row == leaderBoardData.playerLeaderBoard);
    }

    protected override void OnStart()
    {
        if (leaderBoardData.allUsers.Count > 0) SetUpLeaderBoard();
        else waiting.StandIn(true);
        RefreshEventLeaderBoardData();
        Every(1, UpdateEventTimer);
    }

    /// <summary>Asks for the newest standing. Until it comes, or when it does not come, the last known one stays.</summary>
    void RefreshEventLeaderBoardData()
    {
        failure.Node.Active = nobody.Node.Active = false;
        leaderBoardData.SendRequestToServer(came =>
        {
            if (Node == null) return;
            waiting.StandIn(false);
            if (came) SetUpLeaderBoard();
            else failure.Node.Active = rows.Count == 0;
        });
    }

    void SetUpLeaderBoard()
    {
        bool isFirst = rows.Count == 0;
        rows = leaderBoardData.otherUsers.FindAll(row => row.rank > 0);
        nobody.Node.Active = rows.Count == 0;
        if (isFirst) list.Initialize(this);
        else list.Reload();

        var own = leaderBoardData.playerLeaderBoard ?? new UserLeaderboard
        {
            userName = UserStates.Read<UserProfileState>().userName,
            venue = UserStates.Read<UserProfileState>().userVenue,
        };
        ownRow.SetUpUI(own, PrizeOf(own), isOwn: true);
        ownRow.Node.Active = true;
        ShowOwnPlace();
    }

    /// <summary>A landscape window shows at once all the places at which the player's row stands among the others.</summary>
    void ShowOwnPlace() => ownPlace.Active = !Page.IsWide || rows.TrueForAll(row => row != leaderBoardData.playerLeaderBoard);

    /// <summary>Players with the same score share a place and win the same, so the place counts and not the line.</summary>
    LeaderBoardReward? PrizeOf(UserLeaderboard row) =>
        row.rank > 0 ? leaderBoardData.GetRewardForLeaderBoardRank(row.rank) : null;

    /// <summary>Shows the time left. A race that ends while its board is open is asked for its last standing.</summary>
    void UpdateEventTimer()
    {
        var times = EventTimeManager.Instance;
        bool ran = isRunning;
        isRunning = times.GetBaseEvent(Live.eventId ?? "")?.CalculateTimeLeftForEvent() >= 0;
        timerText.Show(times.GetEventTimeData(Live.eventId ?? ""));
        if (ran && !isRunning) RefreshEventLeaderBoardData();
    }
}
