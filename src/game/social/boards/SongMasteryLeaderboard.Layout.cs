/*
 * Builds the sheet for one song's board: the song's head, the optional tabs, the list of all
 * players with its states, and a help card. AddTo creates the component, settles what play does
 * and then calls Build, which fills the fields that the rest of the class uses. The sheet is built
 * without a song; Initialize puts one in and opens it. Parts are stacked downwards by a running
 * offset, so an optional part takes room only when it is present.
 */
using Quillon.UI;

namespace Quillon;

public sealed partial class SongMasteryLeaderboard
{
    const float Height = 1740, HeadHeight = 172, SongHeight = 176, Foot = 128;

    SelfClosingDialog sheet = null!, help = null!;
    RawImage cover = null!;
    Label singer = null!;
    UITextLocalize place = null!, score = null!;
    Image spinner = null!;
    Empty empty = null!, failure = null!;

    /// <summary>The boards of all players and of friends, while there are friends.</summary>
    TabStrip? boards;

    /// <summary>All that belongs to the board of all players.</summary>
    Node everybody = null!;

    /// <summary>
    /// Null, like the tab strip, when friends are switched off; ShowBoard then has only the board
    /// of all players to show.
    /// </summary>
    SongLeaderBoardUI? friends;
    Action<SongDetails> play = null!;

    /// <param name="parent">What the sheet lies over.</param>
    /// <param name="play">Begins a run of the song, where that differs from the menu's way.</param>
    public static SongMasteryLeaderboard AddTo(Node parent, Action<SongDetails>? play = null) => Template.Build(() =>
    {
        var sheet = SelfClosingDialog.OnSheet(parent, "SongMasteryLeaderboard", "", Height);
        var board = new SongMasteryLeaderboard { sheet = sheet };
        // Settled before Build, which hands it on to the friends' board.
        board.play = play ?? board.Play;
        board.Build(sheet.Card);
        return sheet.Node.Add(board);
    });

    void Build(Node card)
    {
        var info = sheet.Head!.HeadButton("Info", "info");
        // Takes the close button's position among the head's children.
        info.Node.SiblingIndex = sheet.CloseButton.Node.SiblingIndex;
        info.OnClick.Add(() => help.Open());

        var song = card.AddChild("Song").Band(Anchor.Top, -HeadHeight, SongHeight, Places.Margin);
        cover = song.Art("Cover", 36).Place(Anchor.Left, 0, 0, SongHeight, SongHeight);
        singer = song.Text("Singer", "", TextStyle.Name.Sized(36).ForNames.Left.In(Palette.SoftText)).Stretch(SongHeight + 32, 12, 0, 116);
        place = song.Words("Place", "", TextStyle.Heading.Left).Stretch(SongHeight + 32, 62, 400, 36);
        score = song.Words("Score", "ID_PROFILE_SCORE", TextStyle.Name.Right.In(Palette.SoftText), "--").Stretch(560, 62, 8, 36);

        // Starts at 172 + 176 + 30 = 378. Without a link offer, the tabs sit at 378 and add 96,
        // their height of 76 and a gap of 20, so the rows begin at 474; without tabs too, they
        // begin at 378.
        float top = HeadHeight + SongHeight + 30;
        var offer = LinkOffer.AddTo(card, "Link").Band(Anchor.Top, -top, LinkOffer.Height, Places.Margin);
        if (offer.Node.Active) top += LinkOffer.Height + 20;

        if (Constants.EnableFriendsActivity)
        {
            boards = card.Chips("Boards").Band(Anchor.Top, -top, 76);
            boards.Chip("GlobalBtn", "ID_BOARD_GLOBAL");
            boards.Chip("FriendsBtn", "ID_OPTIONS_FRIENDS");
            // Initialize also calls ShowBoard itself, so the first board appears even when there
            // is no strip.
            boards.Chosen += ShowBoard;
            top += 96;
            friends = SongLeaderBoardUI.AddTo(card, "Friends", play, FindFriends).Stretch(top: top).Hidden();
        }
        // One parent for the list, its veil, its messages and the player's tag, so that ShowBoard
        // can switch them all at once.
        everybody = card.AddChild("Everybody").Stretch();
        // Fills the inherited field through which Initialization shows rows, so Build has to run
        // before Initialize.
        scroll = everybody.LongList("Places", node => LeaderBoardItem.AddTo(node, "Place")).Stretch(top: top, bottom: Foot);
        scroll.Padding = new Insets(Places.Margin, 8, Places.Margin, 40);
        everybody.FootVeil("Veil", Foot);
        spinner = everybody.Spinner("Waiting").Place(Anchor.Centre, 0, -200);
        empty = everybody.Empty("Nobody", "ranking", "ID_BOARD_NOBODY").Place(Anchor.Centre, 0, -220);
        failure = everybody.Empty("Failure", "wifi-slash", "ID_POP_NETWORKERRORDES1", "ID_RETRY").Place(Anchor.Centre, 0, -220);
        failure.Action!.OnClick.Add(() =>
        {
            // Replaces the failure message with the spinner before asking again for the same song.
            ShowState(waits: true);
            SendRequestToServer();
        });
        ProfileTag.AddTo(everybody, "Tag").Place(Anchor.Bottom, 0, 28);

        help = SelfClosingDialog.OnCard(sheet.Node, "Help");
        help.Card.Medallion("Medallion", "medal", Candy.Gold).OnTheRim();
        help.Card.Words("Title", "ID_EVENTS_HOWTOPLAY", TextStyle.Heading.Wrapped);
        help.Card.Words("Text", "ID_MASTERY_INFO", TextStyle.Body);
        help.Card.AddChild("Gap").Prefer(height: 0);
        help.Card.PrimaryButton("Ok", "ID_BUTTON_OK").OnClick.Add(help.Close);
    }

    /// <summary>
    /// Each call sets all three, so a state that is not named is switched off. Called without
    /// arguments it hides them all, as when the player is offline and no rows are known.
    /// </summary>
    void ShowState(bool waits = false, bool isEmpty = false, bool failed = false) =>
        (spinner.Node.Active, empty.Node.Active, failure.Node.Active) = (waits, isEmpty, failed);
}
