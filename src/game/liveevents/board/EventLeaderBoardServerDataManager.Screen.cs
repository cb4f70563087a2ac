using Lyr.LiveEvents;

namespace Quillon;

public sealed partial class EventLeaderBoardServerDataManager
{
    EventLeaderBoardScreenUI? eventLeaderBoard;

    /// <summary>The board that is open, if one is.</summary>
    public EventLeaderBoardScreenUI? GetLeaderBoardScreen() =>
        eventLeaderBoard.OrNull() is { ActiveAndEnabled: true } open ? open : null;

    /// <summary>Opens the board of an event, whether or not it has been loaded before.</summary>
    /// <param name="live">The event; null for the first that has a board.</param>
    /// <param name="parent">What the board lies over; null for the lobby.</param>
    public void ShowEventLeaderBoard(LiveEventData? live, Node? parent = null)
    {
        if (!NetworkUtils.IsConnected)
        {
            Constants.ShowNotAvailable(null);
            return;
        }
        live ??= allEventLeaderBoardServerData.FirstOrDefault()?.eventData;
        parent ??= MainMenuUIScreen.instance.OrNull()?.Node.Parent;
        if (live is null || parent is null) return;

        eventLeaderBoard.OrNull()?.Node.Destroy();
        var board = GetEventLeaderBoardServerData(live.eventId) ?? new EventLeaderBoardServerData(live);
        eventLeaderBoard = Template.Build(() => EventLeaderBoardScreenUI.AddTo(parent, board));
    }

    public void HideEventLeaderBoard() => GetLeaderBoardScreen()?.ClosePanel();
}
