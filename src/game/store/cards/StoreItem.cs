using Lyr.GameEvents;
using Quillon;

/// <summary>
/// A card of the store. It shows a product with its prices and sells it; what a sale brings on this device differs from kind
/// to kind. The server names the kind of card for each product.
/// </summary>
public abstract class StoreItem : Component
{
    public ProductInfo productInfo = new();

    /// <summary>The panel that holds the card.</summary>
    public Node? parrent;

    /// <summary>The card counts down to the end of its product.</summary>
    public bool timerStatus;

    public StoreFace Face = null!;

    readonly List<CurrencyButtons> buttonDetails = [];
    bool isForSale = true;

    /// <summary>Where a template lies by the name that the server gives.</summary>
    public static string PathOf(string? template) => $"uiprefabs/StorePrefabs/{template}";

    public static void Register()
    {
        foreach (var kind in Lyr.Kinds.Of<StoreItem>())
        {
            Content.RegisterTemplate(PathOf(kind.Name), () =>
            {
                var card = (StoreItem)Activator.CreateInstance(kind)!;
                card.Face = card.Build(new Node(kind.Name));
                return card.Face.Node.Add(card).Node;
            });
        }
    }

    /// <summary>The mark of this kind of card in its reports.</summary>
    protected virtual string TransactionId => "3728424627";

    /// <summary>What a video is for, when the server is asked whether any are left.</summary>
    protected virtual AdType VideosAreFor => AdType.GEM;

    /// <summary>How many the player is told that he gets; −1 when the name says it all.</summary>
    protected virtual int Amount => !Face.HasAmount ? -1 : (int)Math.Min(productInfo.quantity, int.MaxValue);

    /// <summary>What the player is asked about, as an id or a plain text.</summary>
    protected virtual string Title => productInfo.TitleId();

    protected string? SongId => productInfo.attributesMap?.GetValueOrDefault(Attributes.Song);

    public bool CheckTimerStatus() => timerStatus;

    /// <summary>Shows a product, also anew after its price has changed.</summary>
    public virtual void SetInfo(ProductInfo product)
    {
        productInfo = product;
        Face.Show(product);
        ShowPrices();
        if (timerStatus) Face.CountTo(product, () => StoreRedesignUI.RefreshAction?.Invoke(productInfo, true, true));
    }

    /// <summary>Has another button show and do what the first price of the card does.</summary>
    public void LendPrice(Price button)
    {
        if (buttonDetails.Find(each => each.price.Node.Active) is not { } first) return;
        Show(button, first.currency);
        button.Button!.OnClick.RemoveAll();
        button.Button.OnClick.Add(() => Buy(first.price.Button!));
    }

    /// <summary>Has the store ask the player whether he wants it.</summary>
    public virtual void Buy(Button button)
    {
        if (!NetworkUtils.IsConnected)
        {
            Node.InParents<StoreRedesignUI>()!.TellOffline();
            return;
        }
        var asked = buttonDetails.Find(each => each.price.Button == button)!.currency;
        if (Sale.PriceOf(productInfo, asked) is not { } price) return;
        StoreRedesignUI.OnPurchaseStart?.Invoke(Face.Picture.Texture, price, Amount, asked,
            productInfo.productType, Title, productInfo.ContentsText() ?? productInfo.DescriptionText(), () => Sell(asked));
    }

    /// <summary>A card that only tells what is in a bundle has no prices to press.</summary>
    public virtual void SetButtonActive(bool isActive)
    {
        isForSale = isActive;
        if (!isActive) Face.ShowName(productInfo);
        ShowPrices();
    }

    /// <summary>Shows what is in a bundle.</summary>
    public Button? getPromotionButton() => productInfo.combos is [_, ..] ? Face.Open : null;

    protected abstract StoreFace Build(Node node);

    /// <summary>What the purchase brings on this device. Balances need nothing: the profile is fetched again.</summary>
    protected virtual void Grant(StorePurchaseProductResponse answer) => StoreRedesignUI.OnPurchaseComplete?.Invoke(productInfo);

    /// <summary>Sold for good. A store that is not shown now finds that out by itself.</summary>
    protected void Leave() => StoreRedesignUI.RefreshAction?.Invoke(productInfo, false, true);

    void Sell(CurrencyType currency)
    {
        // The offer has ended while the player was asked.
        if (this == null)
        {
            StoreRedesignUI.CloseLoadingScreen?.Invoke();
            Constants.ShowError(new("ID_STORE_OFFEROVER", "ID_STORE_OFFEROVERTEXT"), InfoIconType.TryAgainLater);
            return;
        }
        Wait(currency, true);
        new Sale(this, productInfo, currency)
        {
            SongId = SongId,
            VideosAreFor = VideosAreFor,
            VideosReportedAs = AdType.STOREPURCHASE,
            TransactionId = TransactionId,
            Sold = answer =>
            {
                Wait(currency, false);
                // The answer has taken so long that the player has left the store.
                if (!Node.ActiveInHierarchy) productInfo.Hand();
                Grant(answer);
            },
            Watched = _ =>
            {
                Wait(currency, false);
                ShowPrices();
                StoreRedesignUI.CloseLoadingScreen?.Invoke();
            },
            Failed = end =>
            {
                if (end == SaleEnd.UnderWay) return;
                Wait(currency, false);
                StoreRedesignUI.CloseLoadingScreen?.Invoke();
            },
            FailureRead = OnRead,
            TooLittle = currency != CurrencyType.GEMS ? null : _ => Constants.ShowError(
                new("Id_Pop_Purchasefail", "Id_Pop_notenoughdiamonds", OnRead), InfoIconType.NoDiamonds),
        }.Start();

        static void OnRead() => StoreRedesignUI.OnPurchaseFailed?.Invoke();
    }

    /// <summary>The answer may be long in coming, and the player may have gone on meanwhile.</summary>
    void Wait(CurrencyType currency, bool waits) =>
        buttonDetails.Find(each => each.currency == currency)?.price.Button!.Wait(waits);

    void ShowPrices()
    {
        foreach (var each in buttonDetails) each.price.Node.Active = false;
        int? percent = null;
        var prices = isForSale ? productInfo.priceMap ?? [] : [];
        foreach (string name in prices.Keys)
        {
            if (!Enum.TryParse<CurrencyType>(name, out var currency)) continue;
            if (Sale.PriceOf(productInfo, currency) is not { } price) continue;
            Show(ButtonFor(currency), currency);
            if (Price.IsReduced(price, prices[name])) percent ??= (int)Constants.GetPercentageforStore(prices[name], price);
        }
        parrent.OrNull()?.Get<StoreTypePanel>()!.Arrange();
        Face.ShowSale(percent);
    }

    void Show(Price button, CurrencyType currency)
    {
        int price = Sale.PriceOf(productInfo, currency)!.Value;
        if (currency == CurrencyType.AD && price == 1 && productInfo.priceMap!.Count == 1) button.Show(currency, "ID_FREE");
        else button.Show(currency, price, productInfo.priceMap![$"{currency}"]);
    }

    /// <summary>Gold is for what costs no money, and for the one price of a banner.</summary>
    Candy CandyOf(CurrencyType currency) =>
        currency == CurrencyType.AD || Face.IsBanner && buttonDetails.Count == 0 ? Candy.Gold : Candy.Violet;

    Price ButtonFor(CurrencyType currency)
    {
        if (buttonDetails.Find(each => each.currency == currency) is { } known)
        {
            known.price.Node.Active = true;
            return known.price;
        }
        var price = Template.Build(() => Face.AddPrice($"{currency}", CandyOf(currency)));
        Constants.AddButtonListnerWithPunchAnimation(price.Button, Buy, () => Utils.EventAsync(
            new UIEvent(0, price.Node.Name, price.Node.Position)));
        buttonDetails.Add(new(currency, price));
        return price;
    }
}
