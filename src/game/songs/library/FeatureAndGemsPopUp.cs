using Lyr.Events;
using Quillon;
using Quillon.AppEvents;

/// <summary>The purchases of the music library: the question, the server's word, and what was got for it.</summary>
public sealed class FeatureAndGemsPopUp : Component
{
    /// <summary>The mark of this shop, where nobody pays with real money.</summary>
    const string TransactionId = "NO_TRANSACTION_ID", Paid = "success";

    StorePurchasePanel gemPopup = null!;
    SoldPanel itemReceivedPanel = null!;
    bool isUnderWay;

    /// <summary>A purchase has ended, well or not. What else is on offer may cost something else now.</summary>
    public Action? Settled;

    public static FeatureAndGemsPopUp AddTo(Node screen) => screen.AddChild("Purchases").Add(new FeatureAndGemsPopUp
    {
        gemPopup = StorePurchasePanel.AddTo(screen),
        itemReceivedPanel = SoldPanel.AddTo(screen),
    });

    /// <param name="song">None when gems are sold, or a chest whose song is a surprise.</param>
    /// <param name="onPurchaseCompleted">Hears of the end, with the answer if the purchase has succeeded.</param>
    /// <param name="contents">What is in a set that has a name of its own.</param>
    public void Show(ProductDetails product, SongDetails? song, Texture? picture,
        Action<PurchaseProductResponse?>? onPurchaseCompleted = null, string? contents = null)
    {
        // An answer that is long in coming may still be waited for.
        if (isUnderWay)
        {
            gemPopup.ShowWaiting();
            return;
        }

        bool isInGems = IsInGems(product);
        if (TellShortage(product.price, isInGems)) return;

        var (name, text, amount) = contents is not null
            ? (product.title ?? "", contents, 0)
            : product is ChestDetails chest ? (BoxGenrebutton.NameOf(chest.chestGenre), "ID_LIBRARY_CHEST", 0)
            : song is null ? ("ID_PRODUCTTYPE_GEMS", "ID_PRODUCTTYPE_GEMS_DES", product.quantity)
            : (SongTitles.TitleOf(song), song.singerName, 0);
        gemPopup.SetInfo(picture, product.price, amount, isInGems ? CurrencyType.GEMS : CurrencyType.COINS, name, text,
            () => PurchaseProduct(product, song, answer =>
            {
                if (product is ChestDetails && answer?.songDetail is { } inside) RewardBoxOpeningAnimation.Reveal(inside);
                else if (answer is not null) Celebrate();
                onPurchaseCompleted?.Invoke(answer);
            }), sign: product is ChestDetails ? "treasure-chest" : null);

        void Celebrate()
        {
            // The answer has taken so long that the player has left the library.
            if (!Node.ActiveInHierarchy)
            {
                new ProductInfo
                {
                    productType = contents is not null ? ProductType.COMBO : song is null ? ProductType.GEMS : ProductType.SONG,
                    title = name,
                    image = song?.GetUrl(ImageResolutionType.unlockedSongArt, getOnline: true),
                    quantity = Math.Max(1, amount),
                }.Hand();
                return;
            }
            Utils.EventAsync(new UnlockItemEvent());
            itemReceivedPanel.Show(picture, name, amount > 0 ? EconomyType.DIAMONDS : null, amount);
        }
    }

    static bool IsInGems(ProductDetails product) => product.currencyType == nameof(CurrencyType.GEMS);

    bool TellShortage(int price, bool isInGems)
    {
        if (!Shortage.IsOf(isInGems ? CurrencyType.GEMS : CurrencyType.COINS, price)) return false;
        if (!isInGems) Shortage.Tell(CurrencyType.COINS, price);
        else Shortage.Ask(new("Id_Pop_notenoughdiamonds", "Id_Pop_notenoughdiamondsfeaturedsong"), InfoIconType.NoDiamonds,
            "ID_STORE_GETGEMS", () => StoreRedesignUI.Visit(ProductType.GEMS));
        return true;
    }

    void PurchaseProduct(ProductDetails product, SongDetails? song, Action<PurchaseProductResponse?> done)
    {
        if (!NetworkUtils.IsConnected)
        {
            gemPopup.OnClose();
            Constants.ShowError(new("Id_Pop_nointernet", "Id_Pop_pleasecheckinternetconn"), InfoIconType.NoInternet);
            return;
        }

        isUnderWay = true;
        var request = new PurchaseProductRequest
        {
            productId = product.productId,
            transactionId = TransactionId,
            txnStatus = Paid,
            songId = song?.songId ?? "",
            attributes = [new(Attributes.AgreedPrice, $"{product.price}")],
        };
        Constants.CallApi<PurchaseProductResponse>(request, answer =>
        {
            if (answer.SucceededOnline)
            {
                UserProfileState.Spend(IsInGems(product) ? EconomyType.DIAMONDS : EconomyType.COINS, product.price);
                if (answer.songDetail is { } bought) StoreGoods.AddSong(bought);
            }
            Sale.RefreshBalances();
            if (this == null) return;
            isUnderWay = false;
            gemPopup.OnClose();
            if (!answer.SucceededOnline)
            {
                Constants.ShowError(new("Id_Pop_somethingwentwrong", "Id_Pop_purchasenotsuccessfull"), InfoIconType.TryAgainLater);
            }
            done(answer.SucceededOnline ? answer : null);
            Settled?.Invoke();
        });
    }
}
