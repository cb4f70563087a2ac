namespace Quillon.UI.Kit;

/// <summary>A square cover with a name below it.</summary>
public sealed class Cover : Component
{
    /// <summary>What the name takes below the picture.</summary>
    internal const float NameHeight = 64;

    /// <summary>The same in a landscape window, where a long name has two lines.</summary>
    const float WideNameHeight = 86;

    static readonly Color Dimmed = new(0.36f, 0.33f, 0.42f);

    public RawImage Art = null!;
    public UITextLocalize Title = null!;
    public Image Lock = null!;

    /// <summary>A bright edge, for the one that comes next or is chosen.</summary>
    public Shape Ring = null!;

    /// <summary>What a line of covers is higher in a landscape window.</summary>
    public static float Growth => Page.IsWide ? WideNameHeight - NameHeight : 0;

    /// <summary>
    /// Offers a place of that size, which the picture takes. In a very wide one it becomes a card, on which the name stands beside the
    /// picture. In one that is too narrow it keeps its size.
    /// </summary>
    public void Fill(float width, float height)
    {
        const float Side = 16, LeastName = 190, LeastShare = 0.7f, Widest = 2.2f;
        float name = NameHeight + Growth, square = height - name;
        width = width < LeastShare * square ? square : Math.Min(width, Widest * height);
        float picture = Math.Min(height, width - LeastName - 2 * Side);
        bool isCard = picture > LeastShare * height;
        if (!isCard) picture = width;
        this.Sized(width, height);
        Art.Node.Parent!.Place(Anchor.TopLeft, 0, 0, picture, isCard ? height : square);
        var card = Node.Find("Card");
        if (isCard && card is null) (card = Node.Plate("Card", Art.Radius).Node).MoveToBack();
        card?.Active = isCard;

        // Names of one line begin as near to the picture as those of two.
        bool isAtTop = Page.IsWide && !isCard;
        var label = Title.Node.Get<Label>()!;
        (label.Wrap, label.Align) = (Page.IsWide, isAtTop ? Anchor.TopLeft : Anchor.Left);
        if (isCard) Title.Place(Anchor.Left, picture + Side, 0, width - picture - 2 * Side, height - 2 * Side);
        else Title.Band(Anchor.Bottom, -name, name - 12, 5);
    }

    public bool IsLocked
    {
        set
        {
            Lock.Node.Active = value;
            Art.Color = value ? Dimmed : Color.White;
            Title.Node.Get<Label>()!.Color = value ? Palette.FaintText : Palette.Text;
        }
    }
}
