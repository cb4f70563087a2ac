/*
 * Opens a sheet with a tournament's places, sorted by points, and repeats the player's own place
 * in a fixed row at the bottom. Showtournament clears the sheet, opens it with a spinner and calls
 * Fetch; the answer goes through Show, which sets the rows, the own row and the empty message
 * together. Fetch and OwnPlace are static, so they work without a sheet.
 */
using Quillon.UI;

namespace Quillon;

/// <summary>A sheet with the places in a tournament, the player's own always in view.</summary>
public sealed class OverallLeaderBoard : Component, IListSource
{
    /// <summary>
    /// The own row ends 34 + 152 = 186 above the bottom edge, so a Foot of 210 leaves a gap of 24
    /// below the list.
    /// </summary>
    const float Height = 1400, OwnHeight = 152, Foot = 210;

    List<PlayerLeaderboardData> places = [];
    SelfClosingDialog sheet = null!;
    RecycledList list = null!;
    VenueLBItem own = null!;
    Image waiting = null!;
    Empty none = null!;

    public static OverallLeaderBoard AddTo(Node screen)
    {
        var sheet = SelfClosingDialog.OnSheet(screen, "OverallLeaderBoard", "ID_VENUE_BOARD", Height);
        return sheet.Node.Add(new OverallLeaderBoard
        {
            sheet = sheet,
            list = sheet.Card.LongList("Places", VenueLBItem.AddTo).Stretch(top: 176),
            own = VenueLBItem.AddTo(sheet.Card).Band(Anchor.Bottom, 34, OwnHeight, Places.Margin - 6),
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
        // A failed answer and one without a list both become null, which callers can tell from an
        // empty list of places.
        Constants.CallApi<TournamentPlayerLeaderboardResponse>(request, answer =>
            then(answer is { HasResponseSucceeded: true, leaderboardInfo: { } places } ? places : null));
    }

    public static PlayerLeaderboardData? OwnPlace(List<PlayerLeaderboardData> places) =>
        places.Find(place => place.userId == AppNetController.Getuserid);

    public void Showtournament(int tournament)
    {
        // Clears the rows and own place of the last tournament. Show turns the empty message on
        // for zero rows, so the next line has to turn it off while waiting.
        Show([]);
        none.Node.Active = false;
        waiting.Node.Active = true;
        sheet.Open();
        Fetch(tournament, isOver: false, found =>
        {
            // The answer may come after the sheet was closed or destroyed.
            if (this == null || !sheet.IsOpen) return;
            waiting.Node.Active = false;
            // Equal points keep the order of the answer. A missing answer becomes an empty list,
            // for which Show brings up the message whose text is chosen next.
            Show([.. (found ?? []).OrderByDescending(place => place.points)]);
            if (found is null) none.Text.Show("ID_POP_LEADERBOARDNOTAVAILABLE");
            else none.Text.Show("ID_VENUE_NOBODY");
        });
    }

    public int GetItemCount() => places.Count;

    public void SetCell(Node cell, int index) => cell.Get<VenueLBItem>()!.AssignData(places[index]);

    void Show(List<PlayerLeaderboardData> shown)
    {
        // Set first, because the list reads its rows back through GetItemCount and SetCell.
        places = shown;
        none.Node.Active = places.Count == 0;
        var place = OwnPlace(places);
        own.Node.Active = place is not null;
        if (place is not null) own.AssignData(place);
        // Room at the bottom is kept only while the own row is there to fill it.
        list.Stretch(top: 176, bottom: place is null ? 0 : Foot);
        list.Initialize(this);
    }
}
