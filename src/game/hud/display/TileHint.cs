namespace Quillon;

/// <summary>The card that explains a kind of tile, once, before the first song that has one.</summary>
public sealed record TileHint(string TemplatePath, string ButtonName, string TitleId, string TextId, string Icon, Action Confirm)
{
    public static readonly TileHint Double = new("uiprefabs/InGame/Tutorial_TwoTile", "GotItDouble",
        "ID_HINT_TWOTILES", "ID_HINT_TWOTILES_TEXT", "arrows-left-right", () => Constants.IsDoubleTileThumbCompleted = true);

    public static readonly TileHint Long = new("uiprefabs/InGame/Tutorial_HoldLongTile_v02", "GotItLong",
        "ID_HINT_LONGTILE", "ID_HINT_LONGTILE_TEXT", "caret-up", () => Constants.IsLongTileThumbCompleted = true);

    public static readonly TileHint Swipe = new("uiprefabs/InGame/Tutorial_SwipeTile", "GotItSwipe",
        "ID_HINT_SWIPETILE", "ID_HINT_SWIPETILE_TEXT", "hand-swipe-left", () => Constants.IsSwipeTileTipCompleted = true);

    public static void Register()
    {
        foreach (var hint in (TileHint[])[Double, Long, Swipe]) Content.RegisterTemplate(hint.TemplatePath, hint.BuildCard);
    }

    Node BuildCard()
    {
        var root = new Node(ButtonName.Replace("GotIt", "Hint")).Stretch();
        root.Add(new CanvasGroup { Alpha = 0 });
        root.Add(new Animator { Chart = Dialogs.Motion });
        root.Scrim();
        var panel = root.Panel("Card").Place(Anchor.Centre, 0, 30, 880, 960).Node;
        DrawRoad(panel.Box("Road", Palette.DarkGlass, 56).Band(Anchor.Top, -56, 400, 56).Node);
        panel.Words("Title", TitleId, TextStyle.Heading).Band(Anchor.Top, -490, 90, 60);
        panel.Words("Text", TextId, TextStyle.Body).Band(Anchor.Top, -584, 130, 70);
        var button = panel.PrimaryButton(ButtonName, "ID_HINT_GOTIT").Band(Anchor.Bottom, 56, 160, 72);
        return root.Add(new GameTutorialMessage { button = button }).Node;
    }

    /// <summary>The tiles in question, seen from above, with the ball showing what to do.</summary>
    void DrawRoad(Node road)
    {
        float[] places = this == Double ? [-170, 170] : [0];
        foreach (float x in places)
        {
            var tile = road.Box("Tile", Color.White, 40).Edged(6, Palette.Text.WithAlpha(0.6f))
                .Place(Anchor.Centre, x, 0, 170, this == Long ? 330 : 170);
            tile.Fill = Candy.Sky.Face;
        }
        road.Icon("Sign", Icon, 72, Palette.Text.WithAlpha(0.8f)).Place(Anchor.Centre, 0, this == Long ? 100 : 0);
        road.Box("Ball", Color.White, Picture.Round).Place(Anchor.Centre, 0, 0, 96, 96).Fill =
            ShapeFill.Diagonal(Palette.Gold, Palette.Danger);

        var (axis, reach) = this == Long ? (Channel.AnchoredY, 105f) : (Channel.AnchoredX, 170f);
        var way = new MotionClip(loops: true)
            .Track("Ball", axis, (0, -reach), (0.3f, -reach), (1.3f, reach), (1.6f, reach), (2, -reach));
        road.Add(new Animator { Chart = new StateChart().State("Show", way) });
    }
}
