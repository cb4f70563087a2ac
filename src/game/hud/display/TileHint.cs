/*
 * Describes the three hint cards and builds each one on demand. Register ties every hint's
 * template path to its BuildCard, which sets a TileDemo above the title, the text and the button.
 * Register has to run before one of these templates is asked for.
 */
namespace Quillon;

/// <summary>The card that explains a kind of tile, once, before the first song that has one.</summary>
public sealed record TileHint(string TemplatePath, string ButtonName, string TitleId, string TextId, Action Confirm)
{
    /// <summary>
    /// Confirm records in Constants that this hint is done; each hint has a flag of its own.
    /// </summary>
    public static readonly TileHint Double = new("uiprefabs/InGame/Tutorial_TwoTile", "GotItDouble",
        "ID_HINT_TWOTILES", "ID_HINT_TWOTILES_TEXT", () => Constants.IsDoubleTileThumbCompleted = true);

    public static readonly TileHint Long = new("uiprefabs/InGame/Tutorial_HoldLongTile_v02", "GotItLong",
        "ID_HINT_LONGTILE", "ID_HINT_LONGTILE_TEXT", () => Constants.IsLongTileThumbCompleted = true);

    public static readonly TileHint Swipe = new("uiprefabs/InGame/Tutorial_SwipeTile", "GotItSwipe",
        "ID_HINT_SWIPETILE", "ID_HINT_SWIPETILE_TEXT", () => Constants.IsSwipeTileTipCompleted = true);

    public static void Register()
    {
        // The method itself is handed over, so no card is built here.
        foreach (var hint in (TileHint[])[Double, Long, Swipe]) Content.RegisterTemplate(hint.TemplatePath, hint.BuildCard);
    }

    Node BuildCard()
    {
        // The node's name comes from the button's: GotItDouble gives HintDouble.
        var root = new Node(ButtonName.Replace("GotIt", "Hint")).Stretch();
        root.Add(new CanvasGroup { Alpha = 0 });
        root.Add(new Animator { Chart = Dialogs.Motion });
        root.Scrim();
        var panel = root.Panel("Card").Place(Anchor.Centre, 0, 30, 880, 960).Node;
        panel.Art("Road", 56).Band(Anchor.Top, -56, 400, 56).Node.Add(MakeDemo());
        panel.Words("Title", TitleId, TextStyle.Heading).Band(Anchor.Top, -490, 90, 60);
        panel.Words("Text", TextId, TextStyle.Body).Band(Anchor.Top, -584, 130, 70);
        var button = panel.PrimaryButton(ButtonName, "ID_HINT_GOTIT").Band(Anchor.Bottom, 56, 160, 72);
        return root.Add(new GameTutorialMessage { button = button }).Node;
    }

    /// <summary>
    /// Swipe is the case left over, so a further hint would show moving tiles until it gets its own
    /// branch.
    /// </summary>
    TileDemo MakeDemo() =>
        this == Long ? new() { Shape = TileShape.Long, Length = 3 }
        : this == Double ? new() { Shape = TileShape.Normal, InPairs = true }
        : new() { Shape = TileShape.Moving };
}
