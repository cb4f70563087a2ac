namespace Quillon;

// What the lobby tells of the races.
public sealed partial class MainMenuUIScreen
{
    /// <summary>Marks the events when others have passed the player since the last look.</summary>
    public static void RankToggle()
    {
        var (before, now) = (Constants.CurrentRank, new Dictionary<string, int>());
        foreach (var board in EventLeaderBoardServerDataManager.Instance.AllActiveEventLeaderBoardServerData)
            if (board.GetPlayerEventLeaderBoardRank() is > 0 and var rank) now[board.eventData.eventId!] = rank;
        if (now.Count > 0) Constants.CurrentRank = now;

        if (now.Any(race => race.Value > before.GetValueOrDefault(race.Key, int.MaxValue))) Constants.NewEventNotifier = 1;
    }
}
