namespace Quillon;

public abstract partial class BallSelectionBaseScreen<T>
{
    const float ButtonWidth = 480, ButtonHeight = 138;

    Button useButton = null!;
    Price selectButton = null!;
    UITextLocalize ballName = null!;
    ScrollView list = null!;
    Node ballContent = null!;
    GridLayout grid = null!;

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
        selectButton = page.PriceButton("SelectButton", Candy.Gold, "diamond", "", textSize: 60)
            .Place(Anchor.Top, 0, -top - 102, ButtonWidth, ButtonHeight);
    }

    /// <summary>Adds the list of all balls.</summary>
    protected Node AddBalls(Node page)
    {
        list = page.ScrollList("Balls");
        ballContent = list.Content!.AddChild("Grid").Across();
        grid = ballContent.Add(new GridLayout { Spacing = new(Tiles.Gap), Padding = new Insets(0, 10, 0, 0) });
        ballContent.Arranged(FitBalls);
        return list.Node;
    }

    /// <summary>In a landscape window the balls are as large as they can be while all are seen.</summary>
    void FitBalls()
    {
        float line = list.Content!.Rect.Width - 2 * Places.Margin;
        int most = Page.Columns(3, line);
        for (grid.Columns = 3; ; grid.Columns++)
        {
            float width = Tiles.WidthOf(grid.Columns, line);
            grid.CellSize = new(width, width * BallOptionButton.Height / Tiles.WidthOf(3));
            if (grid.Columns >= most || HeightOfAll <= list.Viewport.Rect.Height) break;
        }
        foreach (var button in ballButtonRegistry.Values) button.Fit(grid.CellSize.Y);
    }

    float Pitch => grid.CellSize.Y + Tiles.Gap;

    float HeightOfAll => (ballproductInfo.Count + grid.Columns - 1) / grid.Columns * Pitch + Places.Margin;

    void ShowName(ProductInfo ball) => ballName.Show(ball.TitleId());

    /// <summary>Scrolls so far that a ball can be seen, with the row above it cut in half.</summary>
    void BringIntoView(int index)
    {
        float most = MathF.Max(0, HeightOfAll - list.Viewport.Rect.Height);
        list.StopMoving();
        list.Content!.Rect.AnchoredPosition = new(0, Math.Clamp((index / grid.Columns - 0.5f) * Pitch, 0, most));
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
