namespace Quillon.UI.Kit;

/// <summary>A square cover with a name below it.</summary>
public sealed class Cover : Component
{
    /// <summary>What the name takes below the picture.</summary>
    internal const float NameHeight = 64;

    static readonly Color Dimmed = new(0.36f, 0.33f, 0.42f);

    public RawImage Art = null!;
    public UITextLocalize Title = null!;
    public Image Lock = null!;

    /// <summary>A bright edge, for the one that comes next or is chosen.</summary>
    public Shape Ring = null!;

    /// <summary>
    /// Offers a place of that width. In a wide one it becomes a card: the picture is as high as the place, and the name stands beside
    /// it.
    /// </summary>
    public void Fill(float width)
    {
        const float Side = 18, LeastName = 170;
        float height = Node.Rect.Height, beside = width - height - 2 * Side;
        bool isCard = beside >= LeastName;
        float size = isCard ? height : height - NameHeight;
        this.Sized(isCard ? width : size, height);
        Art.Node.Parent!.Place(Anchor.TopLeft, 0, 0, size, size);
        var card = Node.Find("Card");
        if (isCard && card is null) (card = Node.Plate("Card", Art.Radius).Node).MoveToBack();
        card?.Active = isCard;
        Title.Node.Get<Label>()!.Wrap = isCard;
        if (isCard) Title.Place(Anchor.Left, size + Side, 0, beside, size - 2 * Side);
        else Title.Band(Anchor.Bottom, -NameHeight, 52, 5);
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
