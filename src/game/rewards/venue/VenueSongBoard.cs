/*
 * Shows the best scores on one song in a sheet, with the player's own row held below the list and
 * a play button at the foot. Open clears the rows, shows the spinner and asks the server; the
 * answer is filtered, sorted and given to Initialization, which stores it in players and hands it
 * to the base class. Ranks are worked out from the order of players, so that list has to be sorted
 * from the highest score down.
 */
using Quillon.UI;

namespace Quillon;

/// <summary>A sheet with the best on one song of the tournament, from which the song can be played.</summary>
public sealed class VenueSongBoard : LeaderBoardScrollView<SongLeaderboardData>
{
    const float Height = 1500, Foot = 226, OwnHeight = 152;

    SelfClosingDialog sheet = null!;
    LeaderBoardItem own = null!;
    EnergyButton play = null!;
    Image waiting = null!;
    Empty none = null!;
    SongDetails? song;

    public static VenueSongBoard AddTo(Node screen)
    {
        var sheet = SelfClosingDialog.OnSheet(screen, "VenueSongBoard", "", Height);
        return sheet.Node.Add(new VenueSongBoard
        {
            sheet = sheet,
            scroll = sheet.Card.LongList("Places", node => LeaderBoardItem.AddTo(node, "Place")).Stretch(top: 176),
            own = LeaderBoardItem.AddTo(sheet.Card, "Own").Band(Anchor.Bottom, Foot, OwnHeight, Places.Margin - 6),
            play = EnergyButton.AddTo(sheet.Card, "PlaySong").Place(Anchor.Bottom, 0, 40, 640, 150),
            waiting = sheet.Card.Spinner("Waiting"),
            none = sheet.Card.Empty("None", "ranking", "ID_VENUE_NOBODY"),
        });
    }

    /// <param name="shown">The song.</param>
    /// <param name="tournament">Whose runs count.</param>
    /// <param name="energy">What the player has for a run.</param>
    public void Open(SongDetails shown, int tournament, int energy)
    {
        song = shown;
        sheet.Head!.Title.Show(SongTitles.TitleOf(shown));
        play.Show(shown, energy);
        // Takes away the rows and the own place of the song shown before, which would otherwise
        // stand under the new title during the wait.
        Initialization([]);
        none.Node.Active = false;
        waiting.Node.Active = true;
        sheet.Open();
        var request = new SongLeaderboardRequest
        {
            songId = shown.songId,
            tournamentId = tournament,
            roomId = Prefs.GetInt(VenueUnlocked.Roomidkey),
        };
        this.CallApi<SongLeaderboardResponse>(request, answer =>
        {
            // Another song has been opened since, and it has a request of its own, so this answer
            // is dropped.
            if (song != shown) return;
            // Null stands for a failed request and an empty list for a song without scores. Both
            // leave the list empty, but the words differ.
            var rows = answer.Succeeded ? answer.songLeaderboardInfo ?? [] : null;
            waiting.Node.Active = false;
            none.Text.Show(rows is null ? "ID_POP_LEADERBOARDNOTAVAILABLE" : "ID_VENUE_NOBODY");
            Initialization([.. (rows ?? []).Where(row => row.score > 0).OrderByDescending(row => row.score)]);
            // Has to follow Initialization, which has just put the filtered rows into players.
            none.Node.Active = players.Count == 0;
        });
    }

    /// <summary>The player's own place is always in view, if there is one.</summary>
    public override void Initialization(List<SongLeaderboardData> rows)
    {
        // Set before Assign is called, because Assign searches players for the rank.
        players = rows;
        var place = rows.Find(LeaderBoardItem.IsOwn);
        own.Node.Active = place is not null;
        if (place is not null) Assign(own, place);
        // The list ends 226 above the sheet's bottom, or 226 + 152 + 20 = 398 when the own row is
        // there, so that its last places do not lie behind that row.
        scroll.Stretch(top: 176, bottom: Foot + (place is null ? 0 : OwnHeight + 20));
        base.Initialization(rows);
    }

    /// <summary>
    /// A rank is one more than the index of the first row with the same score: 900, 700, 700 and
    /// 500 give 1, 2, 2 and 4.
    /// </summary>
    public override void SetCell(Node cell, int index) => Assign(cell.Get<LeaderBoardItem>()!, players[index]);

    /// <summary>Equal scores share the best of their places.</summary>
    void Assign(LeaderBoardItem item, SongLeaderboardData row) =>
        item.AssignData(row, 1 + players.FindIndex(other => other.score == row.score));
}
