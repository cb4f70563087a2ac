using Quillon;
using Quillon.AppEvents;

/// <summary>Something that costs only videos.</summary>
public abstract class GiftData(ProductInfo product)
{
    protected ProductInfo Product => product;

    public int ProductID => product.productId;

    /// <summary>The videos that are still to be watched.</summary>
    public int AdsCount => Sale.PriceOf(product, CurrencyType.AD) ?? 0;

    public bool IsClaimed { get; protected set; }

    public abstract void ShowOn(GiftItem row);

    /// <param name="screen">Once it is gone, the purchase goes on all the same.</param>
    /// <param name="changed">Run after each video, also after one that failed.</param>
    public abstract void OnButtonClicked(Component screen, Action changed);
}

public sealed class SongGiftData(SongItem song) : GiftData(song.productInfo!)
{
    public override void ShowOn(GiftItem row)
    {
        row.giftNameTxt.ShowTitleOf(song);
        row.giftIcon.FetchCover(song, ImageResolutionType.SongCollectionAlbumArt, () => row.giftData == this);
    }

    public override void OnButtonClicked(Component screen, Action changed) => SongSale.Start(
        screen, song, CurrencyType.AD,
        bought: canPlay =>
        {
            IsClaimed = true;
            changed();
            if (!canPlay) return;
            Utils.EventAsync(new SetCurrentSongEvent(song));
            SongSelectionManager.OnMainScreenSongChanged?.Invoke(song);
            APIManager.instance.PlayGame();
        },
        watched: _ => changed(),
        failed: _ => changed(),
        isGift: true);
}

public sealed class BallGiftData(ProductInfo ball) : GiftData(ball)
{
    public override void ShowOn(GiftItem row)
    {
        row.giftNameTxt.Show(Product.TitleId());
        row.ball.Show(Product.assetPath);
    }

    /// <summary>The ball's own seller sells it; here it is only watched whether it has become the player's.</summary>
    public override void OnButtonClicked(Component screen, Action changed)
    {
        Utils.EM.AddListener<GetAdOrGemUseStatusEvent>(OnSettled);
        Utils.EventAsync(new PurchaseClickEvent(Product));

        void OnSettled(GetAdOrGemUseStatusEvent message)
        {
            Utils.EM.RemoveListener<GetAdOrGemUseStatusEvent>(OnSettled);
            IsClaimed = UserStates.Read<SelectedBallState>().unlockedProducts.Exists(ball => ball.productId == ProductID);
            changed();
            if (IsClaimed && screen != null && screen.ActiveAndEnabled) APIManager.instance.PlayGame();
        }
    }
}
