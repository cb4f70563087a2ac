/*
 * Store items that differ in their face and in what Grant hands out once a purchase is answered.
 * The offer takes its song from the answer, the chest goes through its product's own parts, and
 * the banner sells nothing.
 */
using Quillon;

/// <summary>An offer of a song, a ball or several things at once.</summary>
public sealed class ExclusiveOffersItem : StoreItem
{
    public ExclusiveOffersItem() => timerStatus = true;

    protected override StoreFace Build(Node node) => StoreFaces.Banner(node, StoreFaces.Sunset);

    protected override void Grant(StorePurchaseProductResponse answer)
    {
        if (answer.songDetail is { } song) StoreGoods.AddSong(song);
        base.Grant(answer);
        // An answer without a song still gets the base class's grant, but does not leave.
        if (answer.songDetail is not null) Leave();
    }
}

/// <summary>Several songs and balls in one chest.</summary>
public sealed class ChestItem : StoreItem
{
    protected override string TransactionId => "1234567";

    protected override AdType VideosAreFor => AdType.SONG;

    protected override StoreFace Build(Node node) => StoreFaces.Banner(node, StoreFaces.Velvet);

    protected override void Grant(StorePurchaseProductResponse answer)
    {
        foreach (var part in productInfo.combos ?? [])
        {
            // Both types are matched before the && applies, so a featured part also needs a song
            // that SongOf finds; otherwise it is skipped.
            if (part.productType is ProductType.SONG or ProductType.FEATURED && StoreGoods.SongOf(part) is { } song)
                StoreGoods.AddSong(song);
            if (part.productType == ProductType.BALL) StoreGoods.AddBall(part);
        }
        // Asked once after the loop, however many songs were added.
        APIManager.instance?.SendSongCollectionRequest();
        base.Grant(answer);
        Leave();
    }
}

/// <summary>Only a picture.</summary>
public sealed class BannerItem : StoreItem
{
    protected override StoreFace Build(Node node) => StoreFaces.Banner(node, StoreFaces.Sunset);

    /// <summary>
    /// Left empty so that a press starts no purchase.
    /// </summary>
    public override void Buy(Button button) { }
}
