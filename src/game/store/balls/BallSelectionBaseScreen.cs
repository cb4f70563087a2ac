using System.Collections;
using Lyr.UI;

namespace Quillon;

/// <summary>
/// All balls, of which one is looked at and one is in use. A single button uses the one looked at, or buys it. The lobby shows
/// it on a stage of its own, a run on its road.
/// </summary>
/// <typeparam name="T">The screen ids of the scene.</typeparam>
public abstract partial class BallSelectionBaseScreen<T> : BaseScreenUI<T> where T : struct, Enum
{
    /// <summary>The ball that the player looks at.</summary>
    protected ProductInfo? currentproductInfo;

    readonly Dictionary<int, BallOptionButton> ballButtonRegistry = [];
    List<ProductInfo> ballproductInfo = [], unlockedIDs = [];

    /// <summary>The ball that this screen was asked for last. Its videos are counted here.</summary>
    ProductInfo? orderedBall;

    protected static ProductInfo? BallInUse
    {
        get
        {
            ProductInfo? used = null;
            Utils.EventAsync(new GetCurrentBallProductEvents(ball => used = ball));
            return used;
        }
    }

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        if (button.Node.Get<BallOptionButton>() is { } option) OnBallSelected(option.productInfo);
        switch (button.Node.Name)
        {
            case "Close": OnBackKeyPressed(); break;
            case "useButton": SetCurrentBall(currentproductInfo); break;
            case "SelectButton": OnPurchaseButton(); break;
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!Constants.IsTutorialCompleted) return;
        Utils.EM.AddListener<PurchaseSucessfullEvent>(PurchaseSucessfullEvent);
        Utils.EM.AddListener<GetAdOrGemUseStatusEvent>(OnSettled);
        LoadState();
        SetupUI();
        Constants.CallUserSession(nameof(EventScreen.BallSelection), canCallFireBaseEvent: true);
    }

    protected override void OnDisabled()
    {
        Utils.EM.RemoveListener<PurchaseSucessfullEvent>(PurchaseSucessfullEvent);
        Utils.EM.RemoveListener<GetAdOrGemUseStatusEvent>(OnSettled);
    }

    /// <summary>What a ball in the list takes at least in a landscape window.</summary>
    protected virtual float CardHeight => BallOptionButton.Height;

    /// <summary>Shows a ball large.</summary>
    protected abstract void ShowBall(ProductInfo ball);

    /// <summary>The ball was bought, and is in use now.</summary>
    protected virtual void Celebrate() { }

    /// <summary>A video was watched for a ball that costs more of them.</summary>
    protected virtual void OnVideoWatched(ProductInfo ball) { }

    void LoadState()
    {
        ballproductInfo = [.. UserStates.Read<StoreState>().products.Where(product => product.productType == ProductType.BALL)];

        var listed = UserStates.Read<UserProfileState>().GetListedBalls();
        foreach (var ball in ballproductInfo)
            if (listed.Contains($"{ball.productId}")) Utils.EventAsync(new SetUnlockedBallProductsEvents(ball));
        Utils.EventAsync(new GetUnlockedBallProductsEvents(balls => unlockedIDs = balls));
    }

    void SetupUI()
    {
        foreach (var button in ballButtonRegistry.Values) button.Node.Destroy();
        ballButtonRegistry.Clear();
        foreach (var ball in ballproductInfo)
        {
            var button = ballButtonRegistry[ball.productId] = BallOptionButton.AddTo(list.Content!, ball, CardHeight);
            Wire(button.Node);
        }

        Run(ShowBalls([.. ballButtonRegistry.Values]));

        var used = BallInUse ?? BallController.SelectDefault();
        // Back from the store, the player is still after the ball that the gems were for.
        var viewed = Constants.shouldBallUIReload ? used : currentproductInfo ?? used;
        int index = ballproductInfo.FindIndex(ball => ball.productId == viewed?.productId);
        if (index >= 0) viewed = ballproductInfo[index];
        if (viewed is not null) OnBallSelected(viewed);
        if (index >= 0) After(0, () => BringIntoView(ballproductInfo[index]));
    }

    /// <summary>A few in each frame: the paintings of all at once would hold one up.</summary>
    static IEnumerator ShowBalls(BallOptionButton[] buttons)
    {
        const int InAFrame = 3;
        foreach (var some in buttons.Chunk(InAFrame))
        {
            yield return null;
            foreach (var button in some) button.OrNull()?.ShowBall();
        }
    }

    void OnBallSelected(ProductInfo ball)
    {
        currentproductInfo = ball;
        ShowName(ball);
        ShowBall(ball);
        ShowStates();
    }

    void OnSettled(GetAdOrGemUseStatusEvent message) => ShowStates();

    bool IsOwned(ProductInfo ball) => unlockedIDs.Exists(owned => owned.productId == ball.productId);

    /// <summary>Shows anew what is owned, in use and affordable.</summary>
    protected void ShowStates()
    {
        if (currentproductInfo is not { } viewed) return;
        int used = BallInUse?.productId ?? 0;
        foreach (var (id, button) in ballButtonRegistry)
            (button.IsViewed, button.IsUsed, button.IsOwned) = (id == viewed.productId, id == used, IsOwned(button.productInfo));

        bool owned = IsOwned(viewed), isUsed = viewed.productId == used;
        (useButton.Node.Active, selectButton.Node.Active) = (owned, !owned);
        useButton.Interactable = !isUsed;
        useButton.Show(isUsed ? "ID_INUSE" : "ID_USE");
        if (owned) return;
        ShowPrice(viewed);
        selectButton.Button!.Wait(Sale.IsUnderWay(viewed));
    }

    void SetCurrentBall(ProductInfo? ball)
    {
        Utils.EventAsync(new SetCurrentBallProductEvent(ball));
        ShowStates();
    }

    void OnPurchaseButton()
    {
        if (currentproductInfo is null) return;
        orderedBall = currentproductInfo;
        Utils.EventAsync(new PurchaseClickEvent(orderedBall));
        ShowStates();
    }

    void PurchaseSucessfullEvent(PurchaseSucessfullEvent message)
    {
        ShowStates();
        if (!message.isSuccess && orderedBall is { } ball) OnVideoWatched(ball);
        // A late answer can find the player looking at another one.
        if (message.isSuccess && currentproductInfo?.productId == BallInUse?.productId) Celebrate();
    }
}
