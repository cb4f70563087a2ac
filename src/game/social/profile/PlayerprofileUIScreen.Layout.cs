/*
 * Builds the player's profile page with its leaderboard, and arranges it for upright and landscape
 * windows. Build creates the nodes once; the callbacks given to Arranged then move, scale, show or
 * hide these same nodes. Upright, the player's part leads the scrolling list, with the board
 * below. In a landscape window ArrangeBesideBoard stacks the player's part in a column of its own,
 * and ArrangeSongs divides the remaining width between songs and board.
 */
namespace Quillon;

public sealed partial class PlayerprofileUIScreen
{
    /// <summary>
    /// The upright page counts from its top: the stats end at 868 + 156 = 1024, 36 above the board.
    /// </summary>
    const float BannerHeight = 356, StatsTop = 868, StatsHeight = 156, BoardTop = 1060, TitleHeight = 112,
        StatsWidth = 314, OwnRowHeight = 152;

    /// <summary>In a landscape window the board's share of the page, and what its rows need.</summary>
    const float BoardShare = 0.27f, LeastBoard = 860;

    /// <summary>What the board's plate shows beside its rows.</summary>
    const float BoardEdge = 20;

    public RawImage profileBanner = null!;
    public GlobalLeaderBoardparent globaldataContainer = null!;

    /// <summary>The player's own row, below the others in a landscape window.</summary>
    LeaderBoardItem ownRow = null!;

    /// <summary>Between the player and the board, where a landscape window has the room.</summary>
    BestSongs bestSongs = null!;

    /// <summary>Above the songs and the board, where these stand side by side. The board's comes with its rows.</summary>
    UITextLocalize songsTitle = null!, boardTitle = null!;

    /// <summary>
    /// Set by AddHead, AddStats and Build, and needed by both arrangements, so they must exist
    /// before the page is arranged.
    /// </summary>
    Node head = null!, level = null!, songs = null!, stars = null!, ballInUse = null!, edit = null!, own = null!;
    Label playerNameTxt = null!, playerDetailTxt = null!, playerLevelTxt = null!, totalSongs = null!, totalStars = null!;
    UITextLocalize ballName = null!;
    BallView ball = null!;
    UITextLocalize localPlayerRankTxt = null!, localPlayerScoreTxt = null!;
    Button swapPicButton = null!, shareBtn = null!;
    UITextLocalize swapPicText = null!;
    ProfileTag profileTag = null!;
    EditprimaylanguageUI languageEditor = null!;

    public override void Build()
    {
        Node.Backdrop();

        // The head scrolls away with the list, whose first rows leave room for it.
        globaldataContainer = GlobalLeaderBoardparent.AddTo(Node, "Page").Stretch();
        var page = globaldataContainer.scroll.Content!;
        var board = page.Plate("Board", 80);
        var person = page.AddChild("Person");
        AddHead(person);
        AddStats(person);
        own = person.AddChild("Own");
        float ownHeight = AddOwnPlace(own);
        AddOwnRow(globaldataContainer.Node);
        // The larger foot of 152 + 90 = 242 lets the last rows scroll clear of the player's own
        // row, which lies over the list. ArrangeSongs reads this padding too, so it is set in a
        // callback registered before that one.
        Node.Arranged(() => globaldataContainer.scroll.Padding =
            new Insets(Places.Margin + BoardEdge, 0, Places.Margin + BoardEdge, Page.IsWide ? OwnRowHeight + 90 : 60));
        // Upright, the rows start below the player's part: at 1060 + 112 = 1172 with the rank
        // line, or lower by the height of the link offer.
        globaldataContainer.scroll.LeadBy(person, BoardTop + ownHeight, Heads.BelowTitle);
        bestSongs = BestSongs.AddTo(Node).Hidden();
        Node.Arranged(() =>
        {
            bool isWide = Page.IsWide;
            board.Stretch(Places.Margin, isWide ? Heads.BelowTitle - BoardEdge : BoardTop, Places.Margin, 24);
            profileBanner.FillsWindow = !isWide;
            if (isWide) ArrangeBesideBoard(person.Rect.Height);
            else ArrangeAboveBoard();
            ArrangeSongs();
            ownRow.Node.Parent!.Active = isWide;
        });
        var veil = Node.HeadVeil("Veil", 190).Hidden();
        // An upright page shows the veil once it has scrolled further than the banner's height:
        // not yet at 356, but at 357.
        globaldataContainer.scroll.OnValueChanged.Add(_ => veil.Node.Active = !Page.IsWide && page.Rect.AnchoredPosition.Y > BannerHeight);
        var title = Node.ScreenHead("Head", "");
        title.HeadButton("CloseButton", "x");
        // An upright page has its banner there.
        Node.Arranged(() => title.Title.Show(Page.IsWide ? "ID_EDITPROFILE_INFO" : ""));
        songsTitle = Node.Words("SongsTitle", "ID_PRODUCTTYPE_SONG", TextStyle.Heading.Sized(52).Left);
        boardTitle = Node.Words("BoardTitle", "", TextStyle.Heading.Sized(52).Left);
        languageEditor = EditprimaylanguageUI.AddTo(Node);
    }

    void ArrangeAboveBoard()
    {
        // The banner starts 90 above the page and is 446 high, so its foot is at 356.
        profileBanner.Band(Anchor.Top, 90, BannerHeight + 90);
        // The nodes are shared with the landscape arrangement, so the scales set there have to be
        // taken back.
        head.Band(Anchor.Top, 0, 0).LocalScale = Vector3.One;
        swapPicText.Node.LocalScale = profileTag.Node.LocalScale = Vector3.One;
        level.Place(Anchor.TopLeft, Places.Margin, -StatsTop, StatsWidth, StatsHeight);
        songs.Place(Anchor.TopLeft, Places.Margin + 344, -StatsTop, StatsWidth, StatsHeight).PivotAt(Anchor.Centre);
        edit.Place(Anchor.TopRight, -Places.Margin, -StatsTop, StatsWidth, StatsHeight).PivotAt(Anchor.Centre);
        own.Band(Anchor.Top, -BoardTop, 0).Active = true;
        stars.Active = ballInUse.Active = false;
    }

    /// <summary>The player has all the page's height there, and the banner takes what the rest leaves.</summary>
    void ArrangeBesideBoard(float height)
    {
        // Works upwards from the foot: edit button, link offer if there is one, two rows of stats,
        // and the head in what is left. A free height of 868 gives scale 1 and nothing more. With
        // 1302 the scale stops at 1.3, the head takes 1128.4, and the other 173.6 go to the
        // banner, which becomes 462.8 + 173.6 = 636.4 high.
        const float Gap = 26, EditHeight = 152, Width = Screen.Width - 2 * Places.Margin, HeadHeight = 868;
        float offer = own.Find("Link")!.Active ? LinkOffer.Height + Gap : 0, statsFoot = Heads.WideFoot + EditHeight + Gap + offer;
        float free = height - statsFoot - 2 * (StatsHeight + Gap), headScale = Math.Min(free / HeadHeight, 1.3f);
        float more = free - headScale * HeadHeight;
        profileBanner.Band(Anchor.Top, 0, headScale * BannerHeight + more, Places.Margin);
        // The width is divided by the scale, so that the scaled head spans Screen.Width again. It
        // moves down by what the banner has gained.
        head.Place(Anchor.Top, 0, -more, Screen.Width / headScale, 0).LocalScale = new Vector3(headScale);
        // Enlarged, it would reach into the songs.
        swapPicText.Node.LocalScale = new Vector3(1 / headScale);
        // The tag is a child of the head, so both scales multiply: 1.3 * 1.25 = 1.625 at most.
        profileTag.Node.LocalScale = new Vector3(1.25f);
        // The order decides the place, counted from below: stars and ball form the lower row,
        // level and songs the upper one, 182 higher. Even indices go left, odd ones right, and i /
        // 2 is a whole number.
        foreach (var (i, stat) in ((Node[])[stars, ballInUse, level, songs]).Index())
        {
            stat.Place(i % 2 == 0 ? Anchor.BottomLeft : Anchor.BottomRight, i % 2 == 0 ? Places.Margin : -Places.Margin,
                statsFoot + i / 2 * (StatsHeight + Gap), (Width - Gap) / 2, StatsHeight).PivotAt(Anchor.Centre);
        }
        stars.Active = ballInUse.Active = true;
        // The strip has no height; the link offer hangs down from it and ends one gap above the
        // edit button. Without an offer it is hidden, as the rank has its own row at the foot of
        // the board.
        own.Band(Anchor.Bottom, statsFoot - Gap, 0).Active = offer > 0;
        edit.Place(Anchor.Bottom, 0, Heads.WideFoot, Width, EditHeight).PivotAt(Anchor.Centre);
    }

    /// <summary>
    /// The board stands at the right edge then. It gets a second column of rows as soon as that leaves room for two songs side by side:
    /// in more room, the covers of a few songs would be cut. A window that is nearly square has no room for songs.
    /// </summary>
    void ArrangeSongs()
    {
        var rows = globaldataContainer.scroll;
        // What remains to the right of the player's column, which is Screen.Width wide.
        float width = Node.Rect.Width, free = width - Screen.Width, gap = rows.Spacing.X;
        // The share counts from a width of about 3186: at 3000 it would be 810, so 860 holds,
        // while 4000 gives 1080.
        float board = Math.Max(LeastBoard, BoardShare * width) + 2 * Places.Margin;
        float wideBoard = 2 * rows.LeastColumn + gap + rows.Padding.Total.X, twoSongs = 2 * SongRow.CardWidth + gap;
        if (free >= wideBoard + twoSongs) board = Math.Max(board, wideBoard);
        // One card's width is enough for the songs to appear; with less, the songs and both titles
        // are hidden.
        bool hasRoom = Page.IsWide && free - board >= SongRow.CardWidth;
        bestSongs.Node.Active = songsTitle.Node.Active = boardTitle.Node.Active = hasRoom;
        if (!hasRoom) return;
        var window = rows.Node.Rect;
        // Moves the left edge of the list alone, to the start of the board's share.
        window.OffsetMin = window.OffsetMin with { X = width - board };
        // The list of songs reaches one margin beyond its space on both sides, while its title
        // keeps to the space itself.
        bestSongs.Stretch(Screen.Width - Places.Margin, Heads.BelowTitle, board - Places.Margin);
        PlaceTitle(songsTitle, Screen.Width, width - board);
        // Starts where the rows do, whose padding is the same margin and edge.
        PlaceTitle(boardTitle, width - board + Places.Margin + BoardEdge, width - Places.Margin - 100);

        // Takes both edges from the left of the window and turns them into a place and a width.
        void PlaceTitle(UITextLocalize title, float left, float right) =>
            title.Place(Anchor.TopLeft, left, -TopLine.Top, right - left, Heads.LineHeight);
    }

    void AddHead(Node page)
    {
        const float PictureSize = 270;
        profileBanner = page.Art("Banner", 90);
        (profileBanner.Fit, profileBanner.FillsWindow) = (PictureFit.Cover, true);
        // From here on page means the head, so all that follows is scaled with it. The banner was
        // added before and stays outside, because ArrangeBesideBoard sizes it separately.
        page = head = page.AddChild("Head");
        var portrait = page.Portrait("Picture", PictureSize).Place(Anchor.Top, 0, -200);
        OwnPortrait.AddTo(portrait);
        swapPicButton = page.RoundButton("SwapPicture", "camera", 84).Place(Anchor.Top, 126, -392);
        swapPicText = swapPicButton.Node.Words("Caption", UseAccountPicture, TextStyle.Small.Left.Wrapped with { LineSpacing = 1.15f })
            .Place(Anchor.Left, 102, 0, 250, 84);
        playerNameTxt = page.Text("Name", "", TextStyle.Title).Band(Anchor.Top, -486, 100, 80);
        playerDetailTxt = page.Text("About", "", TextStyle.Name.Sized(38).In(Palette.SoftText)).Band(Anchor.Top, -578, 56, 80);
        profileTag = ProfileTag.AddTo(page, "Tag").Place(Anchor.Top, 0, -656);
        // Belongs to the tag, and so moves and scales with it.
        var languages = profileTag.Node.Glass("SongLanguages").Place(Anchor.Bottom, 0, -92, 620, 76).Node;
        languages.Words("Caption", "ID_LANGEDITOR_TITLE", TextStyle.Name.Sized(32).In(Palette.SoftText)).Stretch(34, 0, 84);
        languages.Icon("Icon", "translate", 36).Place(Anchor.Right, -20);
        languages.Pressable();
        shareBtn = profileTag.Node.RoundButton("ShareBtn", "share-network", 76).Place(Anchor.Right, 94);
    }

    void AddStats(Node page)
    {
        playerLevelTxt = AddStat("Level", "map-pin", Palette.Coral, "ID_PROFILE_LEVEL");
        totalSongs = AddStat("Songs", "music-notes", Palette.Sky, "ID_PRODUCTTYPE_SONG");
        totalStars = AddStat("Stars", "star", Palette.Gold, "ID_ECONOMY_STARS");
        (level, songs, stars) = (playerLevelTxt.Node.Parent!, totalSongs.Node.Parent!, totalStars.Node.Parent!);
        ballInUse = page.Plate("BallInUse").Node;
        ball = BallView.Build(ballInUse, "Ball", 92).Place(Anchor.Left, 24);
        // The same insets as in AddStat, so that the ball's plate lines up with the others.
        ballName = ballInUse.Words("Name", "", TextStyle.Name.Sized(40).Left).Stretch(130, 22, 16, 68);
        ballInUse.Words("Caption", "ID_INUSE", TextStyle.Small.Sized(32).Left).Stretch(130, 86, 16, 24);
        songs.Pressable();
        edit = page.CandyButton("Edit_Button", Candy.Gold, "ID_PROFILE_EDIT", "pencil-simple", TextStyle.Button).Node;

        // Returns the label of the amount, which is a direct child of the plate; AddStats relies
        // on that when it takes the plates as the labels' parents.
        Label AddStat(string name, string icon, Color color, string caption)
        {
            var plate = page.Plate(name).Node;
            plate.Icon("Icon", icon, 72, color).Place(Anchor.Left, 34);
            plate.Words("Caption", caption, TextStyle.Small.Sized(32).Left).Stretch(130, 86, 16, 24);
            return plate.Text("Amount", "", TextStyle.Number.Sized(50).Left).Stretch(130, 22, 16, 68);
        }
    }

    void AddOwnRow(Node board)
    {
        // Hangs on the board's node and not on the scrolled content, so it stays put while the
        // rows move.
        var foot = board.AddChild("Foot").Band(Anchor.Bottom, 0, 2 * OwnRowHeight, BoardEdge);
        foot.FootVeil("Veil").Stretch();
        ownRow = LeaderBoardItem.AddTo(foot, "Own").AtFoot(Heads.WideFoot, OwnRowHeight).Hidden();
    }

    /// <summary>Returns the height that it takes.</summary>
    float AddOwnPlace(Node page)
    {
        var line = page.AddChild("OwnPlace").Band(Anchor.Top, 0, TitleHeight, Places.Margin + 44);
        localPlayerRankTxt = line.Words("Rank", "", TextStyle.Name.Left).Stretch(right: 460);
        localPlayerScoreTxt = line.Words("Score", "", TextStyle.Name.Sized(38).Right.In(Palette.SoftText)).Stretch(left: 460);
        var offer = LinkOffer.AddTo(page, "Link").Band(Anchor.Top, 0, LinkOffer.Height, Places.Margin);
        // The rank line and the link offer start at the same height, so one gives way to the
        // other. This is settled while the page is built, together with the height returned to
        // Build.
        line.Active = !offer.Node.Active;
        return offer.Node.Active ? LinkOffer.Height + 24 : TitleHeight;
    }
}
