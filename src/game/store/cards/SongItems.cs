using Quillon;

/// <summary>The song of the day. From its purchase on it waits in front in the lobby.</summary>
public class FeaturedSongItem : StoreItem
{
    public FeaturedSongItem() => timerStatus = true;

    protected override string TransactionId => "12345";

    protected override AdType VideosAreFor => AdType.SONG;

    protected override StoreFace Build(Node node) => StoreFaces.Banner(node, StoreFaces.Sunset);

    protected override void Grant(StorePurchaseProductResponse answer)
    {
        if (answer.songDetail is { } song)
        {
            StoreGoods.AddSong(song);
            StoreGoods.PutInFront(song);
            StoreRedesignUI.OnPurchaseSuccessContinue = Node.InParents<StoreRedesignUI>()!.GoToLobby;
        }
        base.Grant(answer);
        Leave();
    }
}

/// <summary>A song on offer for a while.</summary>
public sealed class FeatureItem : FeaturedSongItem
{
    protected override string TransactionId => "3728424627";

    protected override AdType VideosAreFor => AdType.GEM;

    /// <summary>Without the song there is nothing to celebrate.</summary>
    protected override void Grant(StorePurchaseProductResponse answer)
    {
        if (answer.songDetail is not null) base.Grant(answer);
        else Sale.TellFailure(StoreRedesignUI.OnPurchaseFailed);
    }
}

/// <summary>A song that is promoted.</summary>
public sealed class PromotionItem : FeaturedSongItem;

/// <summary>One song among others.</summary>
public sealed class SongStoreItem : FeaturedSongItem
{
    protected override StoreFace Build(Node node) => StoreFaces.Tile(node, Tiles.Purple, hasAmount: false);
}
