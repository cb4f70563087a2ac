namespace Quillon;

/// <summary>A ball in the list of all balls.</summary>
public sealed class BallOptionButton : Component
{
    public const float Height = 253;

    /// <summary>The ball's.</summary>
    const float Size = 150;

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

    /// <param name="list">Of all balls.</param>
    /// <param name="ball">The one that it shows.</param>
    /// <param name="card">How high it is at least in a landscape window.</param>
    public static BallOptionButton AddTo(Node list, ProductInfo ball, float card)
    {
        var node = list.Plate($"Ball{ball.productId}").Node;
        var edge = node.Box("Edge", Palette.Gold.WithAlpha(0.08f), 56).Edged(6, Palette.Gold).Hidden();
        var view = BallView.Build(node, "Ball", Size).Hidden();
        view.Show(ball.assetPath);
        // Sixteen that turn would keep two processor cores busy. The one that is viewed turns.
        view.Enabled = false;
        var tick = node.Box("Tick", Palette.Mint, Picture.Round).Place(Anchor.TopRight, -24, -22, 48, 48).Hidden().Node;
        tick.Icon("Icon", "check", 28, Palette.DarkText);
        node.PivotAt(Anchor.Centre).Pressable();
        var locked = node.AddChild("Locked").Stretch();
        locked.Icon("Lock", "lock", 40, Palette.SoftText).Place(Anchor.TopRight, -26, -24);
        var price = locked.Price("Price", 54).Place(Anchor.Bottom, 0, 14).OnlyWide();
        var owned = node.AddChild("Owned").Stretch();
        var state = owned.Words("State", "", TextStyle.Number.Sized(36).In(Palette.SoftText)).Band(Anchor.Bottom, 14, 54, 24).OnlyWide();
        node.Arranged(() => node.RowOrCard(Height, card));
        view.Node.Arranged(() =>
        {
            // The cards share out their page, and each ball takes what is free above the price.
            float size = Page.IsWide ? Math.Min(0.74f * node.Rect.Width, 0.6f * node.Rect.Height) : Size;
            view.Place(Anchor.Centre, 0, Page.IsWide ? 24 : 0).Node.LocalScale = new Vector3(size / Size);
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
