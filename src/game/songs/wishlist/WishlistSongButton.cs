/*
 * Builds one plate with a plus disc and a caption, which is a row on an upright page and a card on
 * a wide one, and passes its press to the song selection screen above it.
 */
namespace Quillon;

/// <summary>A free place on the wishlist. It leads to the songs to choose from.</summary>
public sealed class WishlistSongButton : BaseUI
{
    /// <summary>In a landscape window all places are cards.</summary>
    public const float CardHeight = 480;

    const float Height = 148;

    public static WishlistSongButton AddTo(Node list)
    {
        var plate = list.Plate("AddSong");
        var node = plate.Node;
        var disc = node.Glass("Disc");
        disc.Node.Icon("Icon", "plus", 48, Palette.SoftText);
        var text = node.Words("Text", "ID_WISHLIST_ADD", TextStyle.Name.Left.In(Palette.SoftText));
        node.Arranged(() => node.RowOrCard(Height, CardHeight));
        // Both arrangements set the alignment, since the same label passes from one to the other.
        node.Arranged(
            upright: () =>
            {
                disc.Place(Anchor.Left, 48, 0, 96, 96);
                text.Stretch(192, 0, 48, 0).Node.Get<Label>()!.Align = Anchor.Left;
            },
            wide: () =>
            {
                disc.Place(Anchor.Centre, 0, 48, 96, 96);
                text.Band(Anchor.Centre, -56, 64, 36).Node.Get<Label>()!.Align = Anchor.Centre;
            });
        node.PivotAt(Anchor.Centre).Pressable();
        // Comes last, because OnWake expects a Button on this node.
        return node.Add<WishlistSongButton>();
    }

    public override void Open() { }

    public override void Close() { }

    /// <summary>
    /// The screen is looked up at the press, so it need not be among the parents on waking.
    /// </summary>
    protected override void OnWake() => Constants.AddButtonListnerWithPunchAnimation(Node.Get<Button>()!,
        _ => Node.InParents<SongSelectionUIScreen>()!.AddWishlistSongOnClick());
}
