/*
 * Builds one row for a brag and fills it. AddTo lays out the parts and wires the button once,
 * while AssignData can run repeatedly as the row passes from one brag to another. The brag kept in
 * item ties these together: late pictures are checked against it before they are shown, and the
 * revenge button reads it when clicked.
 */
namespace Quillon;

/// <summary>A brag between the player and a friend. While it stands, whoever was bragged to can take revenge.</summary>
public sealed class BragItem : Component
{
    /// <summary>
    /// The cover ends at 28 + 148 = 176, so text from 208 leaves a gap of 32. The button takes 28 +
    /// 236 = 264 on the right, which 280 clears.
    /// </summary>
    const float Height = 200, TextLeft = 208, TextRight = 280;

    public RawImage songImage = null!, emojiImage = null!;
    public Label bestScoreText = null!;
    public UITextLocalize nameText = null!, songNameText = null!, DateText = null!, beatenText = null!;
    public Button revengeBtn = null!;

    /// <summary>The brag shown. A list gives the same row to one after the other.</summary>
    BragActivity item = null!;

    /// <summary>For a column, or as the cell of a list.</summary>
    public static BragItem AddTo(Node parent, string name)
    {
        var row = parent.Plate(name).Place(Anchor.Centre, 0, 0, 1000, Height).Sized(-1, Height).Node;
        row.Rect.Size = new Vector2(1000, Height);
        var soft = TextStyle.Small.Sized(34).Left;
        var line = row.Row("Line", 24, Anchor.Left).Stretch(TextLeft, 126, TextRight, 22).Node;
        var brag = new BragItem
        {
            songImage = row.Art("Cover", 36).Place(Anchor.Left, 28, 0, 148, 148),
            emojiImage = row.Art("Emoji", Picture.Round).Place(Anchor.Left, 118, -48, 76, 76),
            nameText = row.Words("Name", "", TextStyle.Name.Sized(40).Left).Stretch(TextLeft, 18, TextRight, 126),
            songNameText = row.Words("Song", "", soft).Stretch(TextLeft, 76, TextRight, 78),
            bestScoreText = line.Text("Scores", "", TextStyle.Number.Sized(34).Left),
            DateText = line.Words("Age", "", soft.In(Palette.FaintText)),
            beatenText = row.Words("State", "", TextStyle.Small.Sized(34).Right.Wrapped.In(Palette.FaintText))
                .Place(Anchor.Right, -36, 0, 230, 100),
            revengeBtn = row.CandyButton("Revenge", Candy.Violet, "ID_BRAG_REVENGE", null, TextStyle.Number.Sized(38))
                .Place(Anchor.Right, -28, -4, 236, 104),
        };
        brag.revengeBtn.OnClick.AddFixed(brag.RevengeBtnAction);
        return row.Add(brag);
    }

    public void AssignData(BragActivity brag)
    {
        // Set before any picture is asked for, because the callbacks compare their brag with this
        // one.
        item = brag;
        bool isOwn = brag.senderId == AppNetController.Getuserid;
        nameText.Show(isOwn ? "ID_BRAG_GIVEN" : "ID_BRAG_RECEIVED",
            ProfanityFilter.NameForOthers(isOwn ? brag.receiverName : brag.senderName));
        // The sender's score stands first, whichever of the two is the player.
        bestScoreText.Text = $"{Constants.FormatNumbers(brag.senderscore)} vs {Constants.FormatNumbers(brag.receiverScore)}";
        DateText.ShowAge(brag.createdTime);
        // Only a brag received and not yet beaten offers revenge. ShowSong runs later and may
        // still hide the button, so this line must stay ahead of it.
        revengeBtn.Node.Active = !isOwn && !brag.beaten;
        // A received brag that stands gets no words, since the button fills that place.
        beatenText.Show(brag.beaten ? "ID_BRAG_BEATEN" : isOwn ? "ID_BRAG_STANDS" : "");
        ShowSong(UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID(brag.songId));

        // Hidden first, or a reused row would show the previous brag's emoji until the download
        // ends, or for good if it brings nothing.
        emojiImage.Node.Active = false;
        APIManager.instance.DownloadImage(brag.url, emoji =>
        {
            if (this == null || item != brag || emoji == null) return;
            (emojiImage.Texture, emojiImage.Node.Active) = (emoji, true);
        });
    }

    /// <summary>A song that the catalogue no longer has leaves the names and scores, and nothing to play.</summary>
    void ShowSong(SongDetails? song)
    {
        if (song is null)
        {
            songNameText.Show("");
            songImage.AwaitCover();
            revengeBtn.Node.Active = false;
            return;
        }
        // Held in a local so that the check compares the brag of this call with whatever the row
        // shows when the cover arrives.
        var brag = item;
        songNameText.ShowTitleOf(song);
        songImage.FetchCover(song, ImageResolutionType.BragItems, () => item == brag);
    }

    /// <summary>
    /// Reads item at the click, so one handler serves each brag the row is given.
    /// </summary>
    void RevengeBtnAction() => WayOut.ToSong(item.songId);
}
