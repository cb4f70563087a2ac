/*
 * Answers the ball messages from the stored SelectedBallState and writes changes back to it, so
 * that other code reaches the player's balls through the event bus. For a run it joins that state
 * with the store's catalogue, which BallDatabase turns into skins by product id. RegisterSkins has
 * to run before a skin is asked for, since both look templates up by path.
 */
using Lyr;
using Quillon;

/// <summary>Keeps which balls the player owns and which is in use, and hands a run the ball to play with.</summary>
public sealed class BallController : Controller
{
    public const string PlayerPath = "PlayerBounceAnimation";

    internal const string SkinFolder = "Prefabs/";

    public static void RegisterSkins()
    {
        BallDatabase.Register();
        // The path is SkinFolder plus the design's name, so a product's assetPath must equal such
        // a name to find its skin.
        foreach (string name in BallDesign.Names) Content.RegisterTemplate(SkinFolder + name, () => BallLook.Skin(name));
    }

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<SetCurrentBallProductEvent>(SetCurrentBallIDEvents, on);
        bus.Listen<GetCurrentBallProductEvents>(GetCurrentBallIDEvents, on);
        bus.Listen<SetUnlockedBallProductsEvents>(SetBallsIDAsUnlockedEvents, on);
        bus.Listen<GetUnlockedBallProductsEvents>(GetAllUnlockedBallsIDEvents, on);
        bus.Listen<GetCurrentBallPrefab>(GetCurrentBallPrefab, on);
    }

    static SelectedBallState Balls => UserStates.Read<SelectedBallState>();

    void SetCurrentBallIDEvents(SetCurrentBallProductEvent message) =>
        UserStates.Change<SelectedBallState>(balls => balls.selectedProduct = message.currentBallProduct);

    /// <summary>
    /// Passes null while no ball is chosen; only GetCurrentBallPrefab falls back to the default.
    /// </summary>
    void GetCurrentBallIDEvents(GetCurrentBallProductEvents message) => message.callback?.Invoke(Balls.selectedProduct);

    void GetAllUnlockedBallsIDEvents(GetUnlockedBallProductsEvents message) => message.callback?.Invoke(Balls.unlockedProducts);

    void SetBallsIDAsUnlockedEvents(SetUnlockedBallProductsEvents message) => UserStates.Change<SelectedBallState>(balls =>
    {
        // Owned balls are unique by productId; a repeated message leaves the stored entry as it
        // is.
        if (!balls.unlockedProducts.Exists(owned => owned.productId == message.ballProducts.productId))
            balls.unlockedProducts.Add(message.ballProducts);
    });

    // Without a catalogue, or with a skin that this version does not know, the ball is played plain.
    void GetCurrentBallPrefab(GetCurrentBallPrefab message)
    {
        var ball = Balls.selectedProduct ?? SelectDefault();
        var store = BallDatabase.Instance;
        // Refilled before each lookup, so SkinOf answers from the present catalogue.
        store.Refill(UserStates.Read<StoreState>().products);
        // The catalogue's skin wins over the stored one: if ball 7 was saved with path A and is
        // now listed with B, B is worn. The saved path counts only when the id gives no skin. The
        // picture below still comes from the saved ball.
        var skin = store.SkinOf(ball?.productId ?? 0) ?? Content.Load<Template>(SkinFolder + ball?.assetPath);
        message.callback?.Invoke(Content.Load<Template>(PlayerPath), skin, ball?.image);
    }

    internal static bool IsPlain(ProductInfo ball) => ball.title?.Contains("DEFAULT") == true;

    /// <summary>Who has no ball yet gets the plain one, and uses it.</summary>
    internal static ProductInfo? SelectDefault()
    {
        var ball = UserStates.Read<StoreState>().products
            .FirstOrDefault(product => product.productType == ProductType.BALL && IsPlain(product));
        // Nothing is stored here, so the next request tries again.
        if (ball is null) return null;
        // Both messages come back to the handlers above, which store the ball; the caller uses the
        // returned one.
        Utils.EventAsync(new SetCurrentBallProductEvent(ball));
        Utils.EventAsync(new SetUnlockedBallProductsEvents(ball));
        return ball;
    }
}
