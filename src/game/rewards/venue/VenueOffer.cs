namespace Quillon;

/// <summary>
/// What there is to a tournament that the player cannot enter yet: its songs at the left edge of a landscape page, and at the right
/// one what can be won.
/// </summary>
public sealed class VenueOffer : Component
{
    /// <summary>What the page's middle needs, and what the columns beside it get. Below the full width they are shown smaller.</summary>
    const float Middle = 1260, LeastWidth = 600, FullWidth = 880, MostWidth = 1100;

    Node songs = null!, prizes = null!;
    int shown;

    public static VenueOffer AddTo(Node page)
    {
        Node songs = AddColumn("Songs", "ID_EVENT_TODAY"), prizes = AddColumn("Prizes", "ID_EVENTS_PRIZES");
        prizes.At("Title")!.Words("Whose", "ID_VENUE_LAST", TextStyle.Body.Right).Stretch();
        page.Arranged(() =>
        {
            float width = Math.Min(MostWidth, (Page.Room - Middle) / 2), scale = Math.Min(1, width / FullWidth);
            float height = Screen.Height - Heads.BelowTitle - Heads.WideFoot;
            foreach (var (column, corner, x) in ((Node, Anchor, float)[])
                [(songs, Anchor.TopLeft, Places.Margin), (prizes, Anchor.TopRight, -Places.Margin)])
            {
                column.Place(corner, x, -Heads.BelowTitle, width / scale, height / scale).LocalScale = new Vector3(scale);
                column.Active = width >= LeastWidth;
            }
        });
        return page.Add(new VenueOffer { songs = songs, prizes = prizes });

        Node AddColumn(string name, string title)
        {
            var column = page.Column(name, 28).Node;
            column.Words("Title", title, TextStyle.Heading.Sized(52).Left).Sized(-1, 64).Hidden();
            return column;
        }
    }

    public void Show(TournmentStartResponse tournament)
    {
        if (shown == tournament.tournamentId) return;
        shown = tournament.tournamentId;
        Fill(songs, tournament.songList ?? [], AddSong);

        // There is one a day, and the last one has a winner for every prize.
        OverallLeaderBoard.Fetch(shown - 1, isOver: true, places =>
        {
            if (this == null) return;
            // Without an answer the next visit asks again.
            if (places is null) shown = 0;
            Fill(prizes, (places ?? []).Where(place => place.stars > 0), AddPrize);
        });
    }

    static void Fill<T>(Node column, IEnumerable<T> things, Action<T> add)
    {
        var title = column.Child(0);
        while (column.ChildCount > 1) column.Child(1).DestroyNow();
        foreach (var thing in things) add(thing);
        title.Active = column.ChildCount > 1;
        column.Appear();
    }

    void AddSong(SongDetails song)
    {
        const float Side = 48;
        var tile = songs.SongTile($"Song{song.songId}", TileSize.Wide).Flex();
        tile.Clear();
        tile.Action!.Node.Active = false;
        tile.Title.Place(Anchor.BottomLeft, Side, 96).Node.Get<Label>()!.Align = Anchor.BottomLeft;
        tile.Detail.Place(Anchor.BottomLeft, Side, 44);
        tile.Title.ShowTitleOf(song);
        tile.Detail.UpdateKeyword(song.singerName, localize: false);
        tile.ShowBadge(SongFace.DifficultyWord(song), SongFace.DifficultyColor(song));
        tile.ShowTint(song.GetSongPrimaryColor());
        tile.Art.FetchCover(song, ImageResolutionType.SongCoverSongArt, isWanted: () => true);
    }

    /// <summary>The winner's row of the board, as a card on which the prize is large.</summary>
    void AddPrize(PlayerLeaderboardData place)
    {
        const float Words = 376;
        var item = VenueLBItem.AddTo(prizes).Flex();
        item.AssignData(place);
        var row = item.player.Row;
        row.Ground.Shadowed().Radius = 80;
        row.Portrait.Place(Anchor.Left, 76).Node.LocalScale = new Vector3(2.6f);
        row.Medal.Place(Anchor.TopRight, -48, -44).Node.LocalScale = new Vector3(1.8f);
        row.Rank.Place(Anchor.TopRight, -53, -34).Node.LocalScale = new Vector3(1.8f);
        row.Name.Stretch(Words, 110, 200, 310).FontSize = 60;
        row.Detail.Node.Active = row.Score.Node.Active = false;

        var prize = item.star.Node.Parent!.Place(Anchor.BottomLeft, Words, 90, 120, 44);
        prize.LocalScale = new Vector3(4);
        prize.Get<RowLayout>()!.Alignment = Anchor.Left;
        // On a board stands what a place brings, and here what it has brought.
        item.rewardObtained.Text = $"+{place.stars}";
        item.star.Node.MoveToFront();
        item.star.Color = Color.White;
        item.star.Node.Add(new Shadow { Color = Palette.DarkText.WithAlpha(0.3f), Offset = new Vector2(0, -3) });
    }
}
