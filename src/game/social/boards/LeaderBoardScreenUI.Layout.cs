namespace Quillon;

public sealed partial class LeaderBoardScreenUI
{
    /// <summary>Below the top bar, the screen's title and the chips.</summary>
    const float ListTop = 396;

    const float RowHeight = 140, RowGap = 18, OwnHeight = 152, OwnGap = 26, VeilHeight = 340;

    public GlobalLeaderBoardparent globaldataContainer = null!;

    /// <summary>The player's own row, always in view.</summary>
    public LeaderBoardItem playerDetails = null!;

    TabStrip boards = null!;
    Button globalBtn = null!, friendBtn = null!;
    readonly List<Button> eventButtons = [];
    Empty empty = null!;

    /// <summary>Stands for the rows until there are any.</summary>
    Node waiting = null!;

    public override void Build()
    {
        Node.Backdrop();
        globaldataContainer = GlobalLeaderBoardparent.AddTo(Node, "Places")
            .Stretch(top: ListTop);
        globaldataContainer.scroll.Padding = new Insets(Places.Margin, 14, Places.Margin, OwnHeight + 2 * OwnGap + 40);
        waiting = Node.BlankRows("Waiting", RowHeight, RowGap).Stretch(Places.Margin, ListTop + 14, Places.Margin).Node;
        Node.FootVeil("Veil").Band(Anchor.Bottom, -60, VeilHeight).FillsWindow = true;
        empty = Node.Empty("Nothing", "wifi-slash", "ID_POP_NETWORKERRORDES1", "ID_RETRY").Hidden();
        playerDetails = LeaderBoardItem.AddTo(Node, "Own")
            .AtFoot(OwnGap, OwnHeight).Hidden();

        Node.ScreenHead("Head", "ID_TAB_LEADERBOARD", belowTopBar: true);
        boards = Node.Chips("Boards").Band(Anchor.Top, -302, 76);
        globalBtn = boards.Chip("GlobalBtn", "ID_BOARD_GLOBAL");
        friendBtn = boards.Chip("FriendsBtn", "ID_OPTIONS_FRIENDS");
    }

    Button AddEventChip(string? id, string name)
    {
        var chip = boards.Node.Get<ScrollView>()!.Content!.Pill($"Event{id}", "trophy", Palette.Gold, name);
        (chip.Ground.Color, chip.Label.Color) = (Color.White.WithAlpha(0.1f), Palette.SoftText);

        // It is no tab, but leads away. A portrait line has no room to say so.
        chip.Node.Icon("Arrow", "caret-right", 32, Palette.SoftText).OnlyWide();
        return chip.Node.PivotAt(Anchor.Centre).Pressable();
    }
}
