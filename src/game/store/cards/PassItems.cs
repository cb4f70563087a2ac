/// <summary>The pass of a live event, for as long as the event runs.</summary>
public class SeasonPassItem : StoreItem
{
    static readonly ShapeFill Violet = ShapeFill.Horizontal(Color.Hex(0x5A2BD0), Color.Hex(0xA23BD0), Palette.Pink);

    public SeasonPassItem() => timerStatus = true;

    protected override StoreFace Build(Node node) => StoreFaces.Banner(node, Violet);

    protected override void Grant(StorePurchaseProductResponse answer)
    {
        StoreGoods.AddPass(productInfo);
        base.Grant(answer);
        Leave();
    }
}

/// <summary>Any other pass.</summary>
public sealed class PassItem : SeasonPassItem
{
    protected override string TransactionId => "12345";
}
