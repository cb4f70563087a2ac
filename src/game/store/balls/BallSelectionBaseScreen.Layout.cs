namespace Quillon;

public abstract partial class BallSelectionBaseScreen<T>
{
    const float ButtonWidth = 480, ButtonHeight = 138;

    Button useButton = null!;
    Price selectButton = null!;
    UITextLocalize ballName = null!;
    ScrollView list = null!;

    /// <summary>Adds what the player has, which leads to more, and the way out.</summary>
    protected void AddEnds(ScreenHead head)
    {
        CurrencyController.AddTo(head);
        head.HeadButton("Close", "x");
    }

    /// <summary>What the viewed ball's name and button take.</summary>
    protected const float ChoiceHeight = 268;

    /// <summary>Adds the viewed ball's name and its button.</summary>
    protected void AddChoice(Node page, float top)
    {
        ballName = page.Words("BallName", "", TextStyle.Heading.Sized(64)).Band(Anchor.Top, -top, 84, 80);
        useButton = page.PrimaryButton("useButton", "ID_USE").Place(Anchor.Top, 0, -top - 102, ButtonWidth, ButtonHeight);
        selectButton = page.PriceButton("SelectButton", Candy.Gold, textSize: 60)
            .Place(Anchor.Top, 0, -top - 102, ButtonWidth, ButtonHeight);
    }

    /// <summary>Adds the list of all balls.</summary>
    protected Node AddBalls(Node page)
    {
        list = page.ScrollList("Balls", Tiles.Gap);
        list.Content!.Get<ColumnLayout>()!.Padding = new Insets(Places.Margin, 10, Places.Margin, Places.Margin);
        Enlarged.Fold(list, Tiles.WidthOf(3));
        return list.Node;
    }

    void ShowName(ProductInfo ball) => ballName.Show(ball.TitleId());

    /// <summary>Scrolls so far that a ball can be seen, with the row above it cut in half.</summary>
    void BringIntoView(ProductInfo ball)
    {
        var content = list.Content!;
        Layout.Now(content);
        float scale = content.LocalScale.Y, most = MathF.Max(0, content.Rect.Height * scale - list.Viewport.Rect.Height);
        float middle = -ballButtonRegistry[ball.productId].Node.Rect.AnchoredPosition.Y;
        list.StopMoving();
        content.Rect.AnchoredPosition = content.Rect.AnchoredPosition with
        {
            Y = Math.Clamp((middle - BallOptionButton.Height - Tiles.Gap / 2) * scale, 0, most),
        };
    }

    void ShowPrice(ProductInfo ball)
    {
        bool isTooDear = BallPrice.CurrencyOf(ball) == CurrencyType.GEMS
            && Sale.PriceOf(ball, CurrencyType.GEMS) is { } price && Shortage.IsOf(CurrencyType.GEMS, price);
        selectButton.Node.Get<ButtonBody>()!.Candy = isTooDear ? Candy.Coral : Candy.Gold;
        selectButton.ShowPriceOf(ball);
    }
}
