using Lyr.LiveEvents;

namespace Quillon;

/// <summary>The leaderboard of one event, as the server last told it.</summary>
public sealed class EventLeaderBoardServerData(LiveEventData eventData)
{
    /// <summary>The lowest place at which the player's own row stands among the others.</summary>
    public const int globalLeaderBoardLimit = 20;

    /// <summary>Boards may mark the asker's row by this in place of an id.</summary>
    const string Oneself = "12345";

    public readonly LiveEventData eventData = eventData;

    /// <summary>The best first.</summary>
    public List<UserLeaderboard> allUsers = [];

    /// <summary>The rows of the list. The player's own is one of them only when it is near the top.</summary>
    public List<UserLeaderboard> otherUsers = [];

    public UserLeaderboard? playerLeaderBoard;

    /// <summary>What the player has reached, by statistic and then by song.</summary>
    public Dictionary<string, Dictionary<string, long>>? songAccumulatedValues;

    /// <summary>The last request has been answered, well or not.</summary>
    public bool IsEventLeaderBoardDataUpdated { get; private set; }

    /// <param name="answered">Told whether the board has come. Without it a failure is nobody's concern.</param>
    public void SendRequestToServer(Action<bool>? answered = null)
    {
        IsEventLeaderBoardDataUpdated = false;
        var request = new EventLeaderboardRequest { userId = AppNetController.Getuserid, eventId = eventData.eventId };
        Constants.CallApi<EventLeaderboardResponse>(request, answer =>
        {
            IsEventLeaderBoardDataUpdated = true;
            if (answer.SucceededOnline) UpdateServerResponseData(answer);
            answered?.Invoke(answer.SucceededOnline);
        });
    }

    /// <summary>The player's place; 0 without a score, -1 without a row.</summary>
    public int GetPlayerEventLeaderBoardRank() => playerLeaderBoard?.rank ?? -1;

    /// <summary>The last player in a band of places, if anybody is in it. Players with the same score share a place.</summary>
    public UserLeaderboard? GetEventLeaderboardDataOfRank(int first, int last) =>
        allUsers.FindLast(row => row.rank >= first && row.rank <= last);

    /// <summary>What a place wins. A band whose end is -1 takes all that reach it, also those without a place.</summary>
    public LeaderBoardReward? GetRewardForLeaderBoardRank(int rank) => eventData.isLeaderBoardRewards
        ? eventData.leaderboardRewards?.Find(
            band => band.maxPosition == -1 || band.minPosition <= rank && rank <= band.maxPosition)
        : null;

    void UpdateServerResponseData(EventLeaderboardResponse answer)
    {
        allUsers = answer.users ?? [];
        var own = allUsers.Find(row => row.userId == AppNetController.Getuserid || row.userId == Oneself);
        playerLeaderBoard = own ?? playerLeaderBoard;
        otherUsers = allUsers.FindAll(row => row != own || row.rank is > 0 and <= globalLeaderBoardLimit);
        songAccumulatedValues = answer.songAccumulatedValues;
    }
}
