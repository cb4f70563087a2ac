namespace Quillon;

/// <summary>A ball in the list of all balls.</summary>
public sealed class BallOptionButton : Component
{
    public const float Height = 253;

    public ProductInfo productInfo = null!;

    /// <summary>Shown on the ball in use.</summary>
    public Node checkmark = null!;

    const float BallSize = 150;

    Shape edge = null!;
    BallView view = null!;
    Node lockMark = null!;

    /// <summary>The player looks at this one.</summary>
    public bool IsViewed { set => edge.Node.Active = value; }

    public bool IsUsed { set => checkmark.Active = value; }

    public bool IsOwned { set => lockMark.Active = !value; }

    /// <summary>Sizes the ball for a button of this height.</summary>
    public void Fit(float height) => view.Node.Rect.Size = new Vector2(BallSize * height / Height);

    public static BallOptionButton AddTo(Node list, ProductInfo ball)
    {
        var node = list.Plate($"Ball{ball.productId}").Node;
        var edge = node.Box("Edge", Palette.Gold.WithAlpha(0.08f), 56).Edged(6, Palette.Gold).Hidden();
        var view = BallView.Build(node, "Ball", BallSize);
        view.Show(ball.assetPath);
        var tick = node.Box("Tick", Palette.Mint, Picture.Round).Place(Anchor.TopRight, -24, -22, 48, 48).Hidden().Node;
        tick.Icon("Icon", "check", 28, Palette.DarkText);
        node.PivotAt(Anchor.Centre).Pressable();
        return node.Add(new BallOptionButton
        {
            productInfo = ball,
            edge = edge,
            view = view,
            checkmark = tick,
            lockMark = node.Icon("Lock", "lock", 40, Palette.SoftText).Place(Anchor.TopRight, -26, -24).Node,
        });
    }
}
