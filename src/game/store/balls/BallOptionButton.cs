namespace Quillon;

/// <summary>A ball in the list of all balls.</summary>
public sealed class BallOptionButton : Component
{
    public const float Height = 253;

    public ProductInfo productInfo = null!;

    /// <summary>Shown on the ball in use.</summary>
    public Node checkmark = null!;

    Shape edge = null!;
    BallView picture = null!;
    Node lockMark = null!, ownMark = null!;
    UITextLocalize state = null!;
    Price price = null!;

    /// <summary>The player looks at this one.</summary>
    public bool IsViewed { set => edge.Node.Active = value; }

    public bool IsUsed
    {
        set
        {
            checkmark.Active = value;
            state.Show(value ? "ID_INUSE" : "ID_USE");
        }
    }

    public bool IsOwned
    {
        set
        {
            lockMark.Active = !value;
            ownMark.Active = value;
            if (!value) price.ShowPriceOf(productInfo);
        }
    }

    /// <summary>Until then the ball itself is missing.</summary>
    public void ShowBall() => picture.Node.Active = true;

    public static BallOptionButton AddTo(Node list, ProductInfo ball)
    {
        var node = list.Plate($"Ball{ball.productId}").Node;
        var edge = node.Box("Edge", Palette.Gold.WithAlpha(0.08f), 56).Edged(6, Palette.Gold).Hidden();
        var view = BallView.Build(node, "Ball", 150).Hidden();
        view.Show(ball.assetPath);
        // Sixteen that turn would keep two processor cores busy. The one that is viewed turns.
        view.Enabled = false;
        var tick = node.Box("Tick", Palette.Mint, Picture.Round).Place(Anchor.TopRight, -24, -22, 48, 48).Hidden().Node;
        tick.Icon("Icon", "check", 28, Palette.DarkText);
        node.PivotAt(Anchor.Centre).Pressable();
        var locked = node.AddChild("Locked").Stretch();
        locked.Icon("Lock", "lock", 40, Palette.SoftText).Place(Anchor.TopRight, -26, -24);
        var price = locked.Price("Price", "diamond", "", height: 44).Place(Anchor.Bottom, 0, 14);
        var owned = node.AddChild("Owned").Stretch();
        var state = owned.Words("State", "", TextStyle.Number.Sized(32).In(Palette.SoftText)).Band(Anchor.Bottom, 14, 44, 16);
        node.Arranged(() =>
        {
            node.RowOrCard(Height, Height);
            price.Node.Active = state.Node.Active = Page.IsWide;
            view.Place(Anchor.Centre, 0, Page.IsWide ? 22 : 0);
        });
        return node.Add(new BallOptionButton
        {
            productInfo = ball,
            edge = edge,
            picture = view,
            checkmark = tick,
            lockMark = locked,
            ownMark = owned,
            state = state,
            price = price,
        });
    }
}
