using Lyr;
using Lyr.Events;
using Lyr.GameEvents;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>
/// The road of most purchases: the price at the press, the balance or the videos, and the server's word. An answer that
/// is lost on its way is waited for: the seller hears it when the line is back, and after a restart the goods are simply there. Going
/// on after a fall, opening a case early, the music library, and the offers of messages and new songs have requests of their own.
/// </summary>
/// <param name="seller">The card or screen that sells. Once it is gone, only the stored states learn of the purchase.</param>
public sealed partial class Sale(Component seller, ProductInfo product, CurrencyType currency)
{
    /// <summary>Seconds after which the player is surely doing something else.</summary>
    const double LongestPatience = 10;

    static readonly Dictionary<(string Player, int Product), Sale> UnderWay = [];

    readonly Component seller = seller;
    readonly string player = AppNetController.Getuserid;
    int price;
    double reportedAt;

    /// <summary>Something is under way, or is no more: until then nobody who offers it can be pressed.</summary>
    public static event Action? Changed;

    /// <summary>The song that is sold, if it is one.</summary>
    public string? SongId { get; init; }

    /// <summary>What the videos are for, when the server is asked whether any are left.</summary>
    public AdType VideosAreFor { get; init; } = AdType.SONGPURCHASE;

    /// <summary>The same in the reports of those that are watched, if it has another name there.</summary>
    public AdType? VideosReportedAs { get; init; }

    /// <summary>The mark of this kind of seller.</summary>
    public string TransactionId { get; init; } = "12345";

    /// <summary>Brought by a live event, which needs no song slot.</summary>
    public bool IsFromEvent { get; init; }

    /// <summary>The player needs a free song slot too, and is only asked for it when he can pay.</summary>
    public bool TakesSlot { get; init; }

    public Action<StorePurchaseProductResponse>? Sold { get; init; }

    /// <summary>
    /// A video was watched; the number is that of those to come. It is 0 when the line went during the last one: then the next
    /// press buys without another.
    /// </summary>
    public Action<int>? Watched { get; init; }

    /// <summary>Nothing was bought. A popup tells the player why, unless <see cref="TooLittle"/> does something else.</summary>
    public Action<SaleEnd>? Failed { get; init; }

    /// <summary>The player has closed that popup.</summary>
    public Action? FailureRead { get; init; }

    /// <summary>In place of the popup that says what is missing. It gets the price.</summary>
    public Action<int>? TooLittle { get; init; }

    /// <summary>Something is being bought from a seller of this kind, or its answer is still waited for there.</summary>
    public static bool IsAnyFrom<T>() where T : Component => UnderWay.Values.Any(sale => sale.seller.OrNull() is T);

    /// <summary>A song that costs something is heard with the press, all else when it is the player's.</summary>
    bool RingsAtOnce => SongId is not null && currency != CurrencyType.AD;

    /// <summary>The answer took so long that nothing may start by itself any more.</summary>
    public bool IsLate => Time.Real - reportedAt > LongestPatience;

    /// <summary>What the player pays now: the sale price, if it is the lower one. None when it is not sold for that.</summary>
    public static int? PriceOf(ProductInfo product, CurrencyType currency) =>
        currency == CurrencyType.GEMS && product.salePrice > 0 && product.priceMap?.ContainsKey($"{currency}") == true
            ? (int)product.salePrice
            : PriceOf(product.priceMap, product.salePriceMap, currency);

    /// <summary>The same for what has no price but by currency, as songs do.</summary>
    public static int? PriceOf(Dictionary<string, int>? prices, Dictionary<string, int>? salePrices, CurrencyType currency) =>
        Prices.Now(prices, salePrices, $"{currency}");

    public static bool IsFree(ProductInfo product) =>
        product.priceMap?.Keys.Any(currency => Prices.Now(product.priceMap, product.salePriceMap, currency) == 0) == true;

    /// <summary>Whether the player has ordered this, and it is not settled yet.</summary>
    public static bool IsUnderWay(ProductInfo product) => UnderWay.ContainsKey((AppNetController.Getuserid, product.productId));

    /// <summary>Asks how many more videos can pay for it today: the day's are the same for all that is sold for some.</summary>
    public static void AskForVideos(ProductInfo product, Action<int> told) =>
        Constants.CallApi<UserWatchAdResponse>(QuestionFor(AdType.SONGPURCHASE, product, ""), answer =>
        {
            if (answer.SucceededOnline) told(answer.remaingAdCount);
        });

    public void Start()
    {
        if (IsUnderWay(product))
        {
            Failed?.Invoke(SaleEnd.UnderWay);
        }
        else if (!NetworkUtils.IsConnected)
        {
            Failed?.Invoke(SaleEnd.Offline);
            Constants.ShowNotAvailable(FailureRead);
        }
        else if (PriceOf(product, currency) is not { } asked)
        {
            PurchaseFail(SaleEnd.Refused);
        }
        else
        {
            UnderWay.Add((player, product.productId), this);
            price = asked;
            Changed?.Invoke();

            if (Shortage.IsOf(currency, price)) PurchaseFail(SaleEnd.TooLittle);
            else if (TakesSlot && NoSongsSlotPopup.IsDue) PurchaseFail(SaleEnd.NoSlot);
            // All videos may have been watched already, with the line gone at the end of the last one.
            else if (currency == CurrencyType.AD && price > 0) WatchAD();
            else SendPurchaseRequest();
        }
    }

    static UserWatchAdRequest QuestionFor(AdType use, ProductInfo product, string? songId) =>
        new((int)GamePacketType.ValidateWatchAd, $"{use}", product.productId, songId, "", "", "");

    void WatchAD()
    {
        Constants.CallApi<UserWatchAdResponse>(QuestionFor(VideosAreFor, product, SongId), answer =>
        {
            if (answer is not { remaingAdCount: > 0 } || !LocalAdInfoManager.HasAds) PurchaseFail(SaleEnd.NoVideo, answer);
            else LocalAdInfoManager.ShowRewardVideo($"{VideosReportedAs ?? VideosAreFor}", OnVideo, product.productId, SongId, null);
        });
    }

    /// <summary>The other codes only say that the ad layer moves on along its chain.</summary>
    void OnVideo(statusType status)
    {
        if (status == statusType.localAdfail) PurchaseFail(SaleEnd.VideoFailed);
        if (status is not (statusType.rewardAdsuccess or statusType.fullscreenAdsuccess or statusType.localAdsuccess)) return;

        // The ad layer reports each video to the server, which counts them too.
        SetVideosLeft(price - 1);
        if (price == 1 && NetworkUtils.IsConnected)
        {
            SendPurchaseRequest();
            return;
        }
        Release();
        if (seller != null) Watched?.Invoke(price - 1);
    }

    void SetVideosLeft(int videos)
    {
        foreach (var prices in new[] { product.priceMap, product.salePriceMap })
            if (prices?.GetValueOrDefault($"{currency}", -1) >= 0) prices[$"{currency}"] = videos;
    }

    void SendPurchaseRequest()
    {
        if (RingsAtOnce) Utils.EventAsync(new SongPurchasedEvent());
        reportedAt = Time.Real;
        var report = new StorePurchaseProductRequest
        {
            productId = product.productId,
            transactionId = TransactionId,
            txnStatus = "SUCCESS",
            songId = SongId,
            currencyType = $"{currency}",
            isRequestFromEvent = IsFromEvent,
            attributes = [new(Attributes.AgreedPrice, $"{price}")],
        };
        if (product.attributesMap?.GetValueOrDefault(Attributes.Event) is { } liveEvent)
            report.attributes.Add(new(Attributes.Event, liveEvent));
        Constants.CallApi<StorePurchaseProductResponse>(report, OnAnswer);
    }

    void OnAnswer(StorePurchaseProductResponse? answer)
    {
        // What can be bought again costs one video. After a refusal the server knows of none that was watched.
        if (currency == CurrencyType.AD) SetVideosLeft(1);
        if (!answer.SucceededOnline)
        {
            // A refusal can mean that the balance shown here was wrong.
            RefreshBalances();
            PurchaseFail(SaleEnd.Refused);
            return;
        }

        Release();
        if (player != AppNetController.Getuserid) return;
        if (Prices.BalanceOf(currency) is { } balance) UserProfileState.Spend(balance, price);
        RefreshBalances();
        if (product.productType == ProductType.BALL) Utils.EventAsync(new SetUnlockedBallProductsEvents(product));
        if (seller == null)
        {
            APIManager.instance?.SendSongCollectionRequest();
            return;
        }

        // Who has gone elsewhere is shown what he has got, and hears it then.
        if (!RingsAtOnce && seller.ActiveAndEnabled) Utils.EventAsync(new UnlockItemEvent());
        Sold?.Invoke(answer);
    }

    /// <param name="videos">What the server said of the videos that are left, if that was the reason.</param>
    void PurchaseFail(SaleEnd end, UserWatchAdResponse? videos = null)
    {
        Release();
        if (seller == null) return;
        Failed?.Invoke(end);
        if (end == SaleEnd.TooLittle)
        {
            if (TooLittle is not null) TooLittle(price);
            else Shortage.Tell(currency, price, _ => FailureRead?.Invoke());
            return;
        }
        if (end == SaleEnd.NoSlot)
        {
            NoSongsSlotPopup.Show();
            return;
        }
        if (end == SaleEnd.NoVideo)
        {
            SocialUtils.ShowNoVideo(videos, FailureRead);
            return;
        }

        if (end != SaleEnd.VideoFailed) TellFailure(FailureRead);
        else Constants.ShowError(new("Id_Pop_Purchasefail", "Id_Pop_Watch Ad Failed", FailureRead), InfoIconType.TryAgainLater);
    }

    /// <param name="read">Run when the player has closed the popup.</param>
    public static void TellFailure(Action? read) => Constants.ShowError(
        new("Id_Pop_Purchasefail", "Id_Pop_purchasenotsuccessfull", read), InfoIconType.PurchaseNotSuccessful);

    void Release()
    {
        if (UnderWay.Remove((player, product.productId))) Changed?.Invoke();
    }

    public static void RefreshBalances() => UserProfileState.Fetch();
}
