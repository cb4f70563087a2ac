using Lyr.GameEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>Sells one song for gems, coins or watched videos, while the song can be heard.</summary>
public sealed partial class SongStorePopup : Component
{
    /// <summary>The first one that the song has a price in gets the golden button.</summary>
    static readonly CurrencyType[] Order = [CurrencyType.GEMS, CurrencyType.COINS, CurrencyType.AD];

    SongItem currentSongItem = new();
    UniversalSongcard? card;
    bool songSelectedfromevents, isBuying;

    /// <summary>How many more can be watched today, once that is known.</summary>
    int? videosLeft;

    /// <summary>The song is the player's, and he has seen enough of it.</summary>
    public event Action? Bought;

    public bool IsOpen => dialog.IsOpen;

    /// <summary>Opens on the card's song.</summary>
    /// <param name="card">Its catalogue record has the prices.</param>
    /// <param name="showTutHighlighter">Gives the card a bright edge meanwhile.</param>
    /// <param name="isComingfromeventstab">Bought for a live event, which needs no free song slot.</param>
    public void SetSongStorePopupDetails(UniversalSongcard card, bool showTutHighlighter, bool isComingfromeventstab)
    {
        if (card.Cachesongitem is not { } song || !Offer(song, card.cachesongcover, isComingfromeventstab)) return;
        this.card = card;
        card.TutorialSeletedImageStatus(showTutHighlighter);
    }

    /// <summary>Opens on a song that has no card, unless the player can't buy it now.</summary>
    public bool Offer(SongItem song, Texture? cover = null, bool isFromEvent = false)
    {
        if (!SongSale.MayOffer(song)) return false;
        (currentSongItem, songSelectedfromevents) = (song, isFromEvent);
        songName.ShowTitleOf(song);
        songBorder.Color = song.GetSongPrimaryColor();
        if (cover != null) songIcon.ShowCover(cover);
        else songIcon.FetchCover(song, ImageResolutionType.unlockedSongArt, isWanted: () => currentSongItem == song);
        ShowDifficulty(song);
        AskForVideos(song);
        PopulateCurrencyButtons();
        dialog.Open();
        preview.Song = song;
        preview.PlayUnasked();
        return true;
    }

    public void CloseSongStorePopup() => dialog.Close();

    protected override void OnWake()
    {
        foreach (var price in prices) price.Button!.Reacts(0, () => SetCurrencyBuyTransaction(price.Button!));
        Lyr.UI.UIUtil.AddButtonListener(getSlot, _ => LeaveForStore());
        dialog.Closed += OnClosed;
        soldPanel.Dialog.Closed += () => Bought?.Invoke();
    }

    protected override void OnEnabled() => Utils.EM.AddListener<ClaimSongEvent>(OnClaimed);

    protected override void OnDisabled() => Utils.EM.RemoveListener<ClaimSongEvent>(OnClaimed);

    void PopulateCurrencyButtons()
    {
        songSlots.Active = !songSelectedfromevents && NoSongsSlotPopup.Concerns(currentSongItem);
        bool mayBuy = !songSlots.Active || !NoSongsSlotPopup.IsDue;
        currencyUnlockSection.Active = mayBuy;
        noSongSlotsSection.Active = !mayBuy;

        var product = currentSongItem.productInfo!;
        var sold = Order.Where(currency => Sale.PriceOf(product.priceMap, product.salePriceMap, currency) is not null).ToArray();
        foreach (var (i, price) in prices.Index())
        {
            price.Button!.Wait(Sale.IsUnderWay(product));
            price.Node.Active = i < sold.Length;
            if (i < sold.Length) ShowPrice(price, product, sold[i]);
        }
        ShowVideosToday();
    }

    void AskForVideos(SongItem song)
    {
        videosLeft = null;
        if (Sale.PriceOf(song.productInfo!, CurrencyType.AD) is not > 0) return;
        var request = new UserWatchAdRequest((int)GamePacketType.ValidateWatchAd, nameof(AdType.SONGPURCHASE),
            song.productInfo!.productId, song.songId, "", "", "");
        Constants.CallApi<UserWatchAdResponse>(request, answer =>
        {
            if (song != currentSongItem || isBuying || answer is not { HasResponseSucceeded: true, isOffline: false }) return;
            videosLeft = answer.remaingAdCount;
            ShowVideosToday();
        });
    }

    /// <summary>A song may cost more videos than can be watched in a day, which the player is to know before the first.</summary>
    void ShowVideosToday()
    {
        int price = Sale.PriceOf(currentSongItem.productInfo!, CurrencyType.AD) ?? 0;
        videosToday.Node.Active = videosLeft < price;
        videosToday.Show("ID_SONG_VIDEOSTODAY", videosLeft);
        if (price == 0 || videosLeft is not <= 0) return;
        foreach (var each in prices) each.Button!.Interactable &= each.Node.Name != nameof(CurrencyType.AD);
    }

    static void ShowPrice(Price price, ProductInfo product, CurrencyType currency)
    {
        price.Node.Name = $"{currency}";
        int usual = product.priceMap![$"{currency}"], now = Sale.PriceOf(product.priceMap, product.salePriceMap, currency) ?? 0;
        price.Show(Sale.IconOf(currency), now, usual);
        if (currency != CurrencyType.AD || now == 0) return;
        if (now == 1) price.Amount.Show("ID_WATCH_AD");
        else price.Amount.Show("ID_SONG_WATCHVIDEOS", now);
    }

    void SetCurrencyBuyTransaction(Button button)
    {
        if (card.OrNull() is { SongExpired: true })
        {
            CloseSongStorePopup();
            return;
        }
        var song = currentSongItem;
        isBuying = true;
        foreach (var price in prices) price.Button!.Interactable = false;
        button.Wait();
        SongSale.Start(
            this, song, Enum.Parse<CurrencyType>(button.Node.Name), OnBought, OnWatched, OnFailed, songSelectedfromevents);

        // The player may have left meanwhile, and looks at another song.
        void OnBought(bool mayCelebrate)
        {
            isBuying = false;
            if (song == currentSongItem && (IsOpen || mayCelebrate)) Celebrate();
            else if (IsOpen) PopulateCurrencyButtons();
        }

        void OnWatched(int left)
        {
            videosLeft--;
            OnEnd();
        }

        void OnEnd()
        {
            isBuying = false;
            card.OrNull()?.UpdatePrice();
            PopulateCurrencyButtons();
        }

        void OnFailed(SaleEnd end)
        {
            OnEnd();

            // A song that the player got elsewhere is not sold to him again.
            if (end == SaleEnd.Refused) MainMenuUIScreen.instance.OrNull()?.UpdateSongDetails(_ => CloseIfOwned(song));
        }
    }

    void CloseIfOwned(SongItem song)
    {
        if (song == currentSongItem && UserStates.Read<SongsCollectionState>().IsOwned(song.songId!)) CloseSongStorePopup();
    }

    /// <summary>A box, a friend or a late answer may bring the song while it is on offer here.</summary>
    void OnClaimed(ClaimSongEvent message)
    {
        if (IsOpen && !isBuying && message.currentsong.songId == currentSongItem.songId) Celebrate();
    }

    void Celebrate()
    {
        var cover = songIcon.Texture;
        APIManager.instance.CurrentSongCover = cover;
        HUDScreenUI.instance.OrNull()?.SetLoadigScreenLogo(cover);
        LobbyMainCardsGenereator.isInitialized = false;
        CloseSongStorePopup();
        soldPanel.Show(cover, SongTitles.TitleOf(currentSongItem), icon: "", amount: 0);
    }

    void LeaveForStore()
    {
        CloseSongStorePopup();
        NoSongsSlotPopup.GetSlots();
    }

    void OnClosed()
    {
        card.OrNull()?.TutorialSeletedImageStatus(false);
        card = null;
        preview.Stop();
    }
}
