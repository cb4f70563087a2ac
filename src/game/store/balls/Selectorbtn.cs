using Lyr;

namespace Quillon;

/// <summary>Sells balls to whoever asks on the bus. A scene has one of them, or every ball would be paid for twice.</summary>
public sealed class Selectorbtn : Component
{
    protected override void OnEnabled() => Utils.EM.AddListener<PurchaseClickEvent>(BallPurchase);

    protected override void OnDisabled() => Utils.EM.RemoveListener<PurchaseClickEvent>(BallPurchase);

    void BallPurchase(PurchaseClickEvent message)
    {
        var ball = message.info;
        if (BallPrice.CurrencyOf(ball) is not { } currency)
        {
            Log.Error($"The ball {ball.productId} has no price.");
            return;
        }
        new Sale(this, ball, currency)
        {
            VideosAreFor = AdType.BALLPURCHASE,
            Sold = _ => OnSold(ball),
            Watched = _ =>
            {
                Utils.EventAsync(new PurchaseSucessfullEvent(false));
                Tell(isSuccess: true);
            },
            Failed = _ => Tell(isSuccess: false),
            TooLittle = _ => LeadToGems(),
        }.Start();
    }

    static void Tell(bool isSuccess) => Utils.EventAsync(new GetAdOrGemUseStatusEvent(isSuccess));

    static void OnSold(ProductInfo ball)
    {
        FullScreeenAdTracker.ConsiderAdShown();
        StoreGoods.AddBall(ball);
        Tell(isSuccess: true);
        var visit = new UserSessionRequest(EventScreen.BallSelection) { attributes = [new(Attributes.Song, $"{ball.productId}")] };
        Constants.CallApi(visit);
        Sale.UpdateLiveEventStates();
    }

    /// <summary>Opens the store. The menu's list of balls comes back from there with the ball that the gems were for.</summary>
    static void LeadToGems()
    {
        Constants.shouldBallUIReload = HUDScreenUI.instance.OrNull()?.CurrentScreen() != (int)MainMenuScreenType.BallSelection;
        StoreRedesignUI.Visit(ProductType.GEMS);
    }
}
