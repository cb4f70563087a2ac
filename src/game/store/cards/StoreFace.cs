using Lyr;
using Quillon;
using Quillon.UI;

/// <summary>What a store card looks like: a tile among others, or a banner across the page.</summary>
public sealed class StoreFace : Component
{
    /// <summary>
    /// Of a tile among shelves that stand side by side: with two prices, one above the other. Two lines of them reach a landscape
    /// page's foot.
    /// </summary>
    internal const float TallTile = TallPicture + AroundPicture + 2 * PriceHeight + PriceGap + PricesFoot;

    /// <summary>How high a price is on a tile: one beside the others, and one above another where there is little room.</summary>
    const float PriceHeight = 106, StackedPriceHeight = 80;

    const float PriceGap = 6, PricesFoot = 20;

    /// <summary>How high the picture of a tile is, and what header and air take above the prices.</summary>
    const float LowPicture = 126, TallPicture = 170, AroundPicture = 118;

    /// <summary>A tile must be so wide for its prices to stand side by side.</summary>
    const float WideFrom = 400;

    /// <summary>Of a bundle on a long banner.</summary>
    internal const float LargePicture = 356;

    public Shape Ground = null!;
    public RawImage Picture = null!;

    /// <summary>Large: how much of it, or its name.</summary>
    public UITextLocalize Header = null!;

    /// <summary>Not on a banner, nor where the name says it all.</summary>
    public bool HasAmount;

    /// <summary>Takes the prices, which share its width.</summary>
    public Node Foot = null!;

    public Pill SaleTag = null!;

    /// <summary>Only on a banner.</summary>
    public UITextLocalize? Detail;

    /// <summary>Only on a banner: what is in a bundle, in place of the detail.</summary>
    public Node? Contents;

    /// <summary>Only on a banner: pictures of the same, if it is so long that its middle would be empty.</summary>
    public Node? Parts;

    /// <summary>Only on a banner: the time that is left. In a landscape window it follows the prices.</summary>
    public Pill? Time;

    ProductInfo? shown;

    /// <summary>The card itself, for whoever has more to show of it.</summary>
    public Button Open => field ??= Ground.Node.Pressable();

    public bool IsBanner => Detail != null;

    public void Show(ProductInfo product)
    {
        shown = product;
        if (!HasAmount) Header.Show(product.TitleId());
        else if (!string.IsNullOrEmpty(product.incrValTxt)) Header.Show(product.incrValTxt);
        else Header.Show("ID_REWARD_ARG", product.quantity);

        Detail?.Show(product.combos is [_, ..] ? "" : product.DescriptionText());
        ShowContents([
            .. (product.combos ?? []).GroupBy(part => part.Drawing()?.drawing)
                .Select(alike => (alike.Key, alike.Sum(part => part.quantity))),
        ]);

        Picture.Texture = product.Drawing()?.icon;
        if (!string.IsNullOrEmpty(product.image))
            APIManager.instance?.DownloadImage(product.image, texture => ShowOn(Picture, texture));
        ArrangeProduct();
    }

    /// <summary>Shows what depends on the window as well as on the product.</summary>
    public void ArrangeProduct()
    {
        if (shown?.attributesMap?.GetValueOrDefault(Attributes.Color) is { Length: > 0 } color)
            Ground.Fill = StoreFaces.Glow(Constants.HexToColor(color), IsBanner);
        ShowParts();
    }

    /// <summary>Fills a long banner with what is in its bundle.</summary>
    void ShowParts()
    {
        const float LongFrom = 1600, PartSize = 270, PictureSize = 240, NameHeight = 62;
        if (Parts is null) return;
        Parts.DestroyChildren();
        bool isLong = Node.Rect.Width > LongFrom && shown?.combos is [_, ..];
        float size = isLong ? LargePicture : PictureSize;
        Picture.Place(Anchor.Right, -52, -14, size, size);
        if (!isLong) return;

        // An offer above the shelves is lower than a chest.
        float height = Node.Rect.Height, part = Math.Min(PartSize, height - NameHeight - 70);
        Parts.Rect.OffsetMax = Parts.Rect.OffsetMax with { Y = (part + NameHeight - height) / 2 };
        foreach (var thing in shown!.combos!) StoreFaces.AddPart(Parts, thing, part);
    }

    /// <summary>Names the product where the prices would be.</summary>
    public void ShowName(ProductInfo product)
    {
        Template.Build(() => Foot.Words("Name", product.TitleId(), TextStyle.Name.Sized(34).Wrapped with { LineSpacing = 1.1f }).Flex());
        Header.Node.Active = HasAmount;
    }

    /// <param name="percent">None hides the tag.</param>
    public void ShowSale(int? percent)
    {
        SaleTag.Node.Active = percent is not null;
        SaleTag.Label.Text = $"−{percent}%";
    }

    /// <summary>Shows how long the price still holds, if it has an end. What is free needs no hurry.</summary>
    public void CountTo(ProductInfo product, Action over)
    {
        if (Time == null) return;
        Time.Node.Active = product.endTimeStamp > 0 && !Sale.IsFree(product);
        if (Time.Node.Active) CountTo(DateTimeOffset.FromUnixTimeMilliseconds(product.endTimeStamp).UtcDateTime, over);
    }

    public void CountTo(DateTime end, Action over)
    {
        Time!.Node.Active = true;
        Time.Label.Node.Get<Countdown>()!.CountTo(end, over);
    }

    /// <summary>Has the prices of a tile share its width, or stand one below the other where it is narrow.</summary>
    /// <param name="width">The tile's.</param>
    /// <param name="isTall">It is as high as <see cref="TallTile"/>, and has room for larger things.</param>
    /// <returns>How high the tile must be.</returns>
    public float Fit(float width, bool isTall = false)
    {
        const float Air = 24, HeaderHeight = 60;
        float picture = isTall ? TallPicture : LowPicture;
        // Without a header the picture has its room too.
        Picture.Band(Anchor.Top, -Air, Header.Node.Active ? picture : picture + HeaderHeight + 20, 30);
        // Where many tiles stand side by side, words that reach from edge to edge run into one line.
        Header.Band(Anchor.Top, -Air - picture - 12, HeaderHeight, isTall ? 30 : 16);

        var foot = Foot.Get<GridLayout>()!;
        foot.Padding = new Insets(18, picture + AroundPicture, 18, PricesFoot);
        foot.Spacing = new Vector2(12, PriceGap);
        int prices = Math.Max(1, Foot.GetActiveChildCount());
        float room = width - foot.Padding.Total.X + foot.Spacing.X;
        foot.Columns = width > WideFrom ? prices : 1;
        foot.CellSize = new(room / foot.Columns - foot.Spacing.X,
            isTall || prices <= foot.Columns ? PriceHeight : StackedPriceHeight);
        foreach (var price in Foot.Children) price.Find("Content")?.Magnified(isTall ? 1.2f : 1);
        return foot.PreferredHeight(width);
    }

    /// <summary>Adds a button for one more price.</summary>
    public Price AddPrice(string name, Candy candy)
    {
        var price = Foot.PriceButton(name, candy, textSize: IsBanner ? 48 : 35);
        if (IsBanner)
        {
            if (Time!.Node.IsWithin(Foot)) Time.Node.MoveToFront();
            return price.Sized(320, 118);
        }
        // An old price leaves no room at the sides of a narrow tile.
        var content = price.Node.Find("Content")!.Get<RowLayout>()!;
        (content.Padding, content.Spacing) = (new Insets(8, 0), 8);
        return price;
    }

    /// <summary>Tells what is in a bundle, by drawings and amounts.</summary>
    public void ShowContents(ReadOnlySpan<(string? Icon, long Amount)> parts)
    {
        if (Contents is null) return;
        Contents.DestroyChildren();
        foreach (var (icon, amount) in parts)
        {
            if (icon is not null) Contents.Icon("Icon", icon, 46);
            Contents.Words("Amount", "ID_REWARD_ARG", TextStyle.Number.Sized(40), amount);
        }
    }

    internal static void ShowOn(RawImage picture, Texture? texture)
    {
        if (texture != null && picture != null) picture.Texture = texture;
    }
}
