namespace Quillon;

/// <summary>A free place on the wishlist. It leads to the songs to choose from.</summary>
public sealed class WishlistSongButton : BaseUI
{
    /// <summary>That of a wish, beside which it stands in a landscape window.</summary>
    public const float WideHeight = 184;

    const float Height = 148;

    public static WishlistSongButton AddTo(Node list)
    {
        var plate = list.Plate("AddSong");
        var node = plate.Node.Arranged(() => plate.Node.Prefer(height: Page.IsWide ? WideHeight : Height));
        var disc = node.Glass("Disc").Place(Anchor.Left, 48, 0, 96, 96);
        disc.Node.Icon("Icon", "plus", 48, Palette.SoftText);
        node.Words("Text", "ID_WISHLIST_ADD", TextStyle.Name.Left.In(Palette.SoftText)).Stretch(192, 0, 48, 0);
        node.PivotAt(Anchor.Centre).Pressable();
        return node.Add<WishlistSongButton>();
    }

    public override void Open() { }

    public override void Close() { }

    protected override void OnWake() => Constants.AddButtonListnerWithPunchAnimation(Node.Get<Button>()!,
        _ => Node.InParents<SongSelectionUIScreen>()!.AddWishlistSongOnClick());
}
