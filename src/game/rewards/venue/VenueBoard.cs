/*
 * Shows a tournament's places in a sheet, and gives other code a way to ask the server for them.
 * Open empties the list, shows the spinner and calls Fetch; the answer fills places, which the
 * list reads back through GetItemCount and SetCell. So places has to be set before list.Initialize
 * is called.
 */
using Quillon.UI;

namespace Quillon;

/// <summary>A sheet with the places in a tournament.</summary>
public sealed class VenueBoard : Component, IListSource
{
    const float Height = 1400;

    List<PlayerLeaderboardData> places = [];
    SelfClosingDialog sheet = null!;
    RecycledList list = null!;
    Image waiting = null!;
    Empty none = null!;

    public static VenueBoard AddTo(Node screen)
    {
        var sheet = SelfClosingDialog.OnSheet(screen, "VenueBoard", "ID_VENUE_BOARD", Height);
        return sheet.Node.Add(new VenueBoard
        {
            sheet = sheet,
            list = sheet.Card.LongList("Places", VenueLBItem.AddTo).Stretch(top: 176),
            waiting = sheet.Card.Spinner("Waiting"),
            none = sheet.Card.Empty("None", "ranking", "ID_VENUE_NOBODY"),
        });
    }

    /// <param name="isOver">The tournament has ended, and the places are final.</param>
    /// <param name="then">Hears the places from the first down, or nothing when there was no answer.</param>
    public static void Fetch(int tournament, bool isOver, Action<List<PlayerLeaderboardData>?> then)
    {
        var request = new TournamentPlayerLeaderboardRequest
        {
            tournamentId = tournament,
            roomId = Prefs.GetInt(VenueUnlocked.Roomidkey),
            isTournamentEnded = isOver,
        };
        // A failed answer and one without its list both become null, so that a caller can tell "no
        // answer" from an empty board.
        Constants.CallApi<TournamentPlayerLeaderboardResponse>(request, answer =>
            then(answer is { HasResponseSucceeded: true, leaderboardInfo: { } places } ? places : null));
    }

    public static PlayerLeaderboardData? OwnPlace(List<PlayerLeaderboardData> places) =>
        places.Find(place => place.userId == AppNetController.Getuserid);

    public void Open(int tournament)
    {
        places = [];
        list.Initialize(this);
        none.Node.Active = false;
        waiting.Node.Active = true;
        sheet.Open();
        Fetch(tournament, isOver: false, found =>
        {
            // The answer can come after the component has gone or the sheet was closed. It is
            // dropped then, as the next Open asks again.
            if (this == null || !sheet.IsOpen) return;
            waiting.Node.Active = false;
            // Points of 300, 0 and 500 become the rows 500 and 300. Equal points keep the order in
            // which the server sent them.
            places = [.. (found ?? []).Where(place => place.points > 0).OrderByDescending(place => place.points)];
            list.Initialize(this);
            none.Node.Active = places.Count == 0;
            if (found is null) none.Text.Show("ID_POP_LEADERBOARDNOTAVAILABLE");
            else none.Text.Show("ID_VENUE_NOBODY");
        });
    }

    public int GetItemCount() => places.Count;

    public void SetCell(Node cell, int index) => cell.Get<VenueLBItem>()!.AssignData(places[index]);
}
