namespace Quillon;

public abstract partial class BallSelectionBaseScreen<T>
{
    const float ButtonWidth = 480, ButtonHeight = 138;

    Button useButton = null!;
    Price selectButton = null!;
    UITextLocalize ballName = null!;
    ScrollView list = null!;
    Node ballContent = null!;

    /// <summary>Adds what the player has, which leads to more, and the way out.</summary>
    protected void AddEnds(ScreenHead head)
    {
        CurrencyController.AddTo(head);
        head.HeadButton("Close", "x");
    }

    /// <summary>Adds the viewed ball's name, its button, and below them the list of all balls.</summary>
    protected void AddChoice(Node page, float top, float bottom)
    {
        ballName = page.Words("BallName", "", TextStyle.Heading.Sized(64)).Band(Anchor.Top, -top, 84, 80);
        useButton = page.PrimaryButton("useButton", "ID_USE").Place(Anchor.Top, 0, -top - 102, ButtonWidth, ButtonHeight);
        selectButton = page.PriceButton("SelectButton", Candy.Gold, "diamond", "", textSize: 60)
            .Place(Anchor.Top, 0, -top - 102, ButtonWidth, ButtonHeight);

        list = page.ScrollList("Balls").Stretch(top: top + 268, bottom: bottom);
        ballContent = list.Content!.AddChild("Grid");
        ballContent.Across();
        var grid = ballContent.Add(new GridLayout { Spacing = new(Tiles.Gap), Padding = new Insets(0, 10, 0, 0) });
        ballContent.Arranged(() =>
        {
            grid.Columns = Columns;
            grid.CellSize = new(Tiles.WidthOf(Columns, Page.RoomOf(ballContent)), BallOptionButton.Height);
        });
    }

    int Columns => Page.Columns(3, Page.RoomOf(ballContent));

    void ShowName(ProductInfo ball) => ballName.Show(ball.TitleId());

    /// <summary>Scrolls so far that a ball can be seen, with the row above it cut in half.</summary>
    void BringIntoView(int index)
    {
        const float Pitch = BallOptionButton.Height + Tiles.Gap;
        int rows = (ballproductInfo.Count + Columns - 1) / Columns;
        float most = MathF.Max(0, rows * Pitch + Places.Margin - list.Viewport.Rect.Height);
        list.StopMoving();
        list.Content!.Rect.AnchoredPosition = new(0, Math.Clamp((index / Columns - 0.5f) * Pitch, 0, most));
    }

    void ShowPrice(ProductInfo ball)
    {
        if (BallPrice.CurrencyOf(ball) is not { } currency) return;
        int price = Sale.PriceOf(ball, currency) ?? 0;
        bool isAffordable = currency != CurrencyType.GEMS || UserStates.Read<UserProfileState>().Diamonds >= price;
        selectButton.Node.Get<ButtonBody>()!.Candy = isAffordable ? Candy.Gold : Candy.Coral;
        var (watched, all) = BallPrice.VideosOf(ball);
        selectButton.Show(Sale.IconOf(currency), currency == CurrencyType.AD ? $"{watched}/{all}" : $"{price}");
    }
}
