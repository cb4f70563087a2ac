using Lyr.GameEvents;
using Quillon;
using Quillon.AppEvents;
using Quillon.UI;

/// <summary>
/// The question behind the price of a song: for gems, coins or watched videos, while the song can be heard. It opens over
/// whatever bears the price. A song that was bought is played at once, or else stands in front in the lobby. Only what costs less
/// for a while is offered by <see cref="SongUnlockUI_BaseScreenUI"/>.
/// </summary>
public sealed partial class SongStorePopup : Component
{
    /// <summary>The first one that the song has a price in gets the golden button.</summary>
    static readonly CurrencyType[] Order = [CurrencyType.GEMS, CurrencyType.COINS, CurrencyType.AD];

    SongItem currentSongItem = new();
    bool isForEvent, playsAtOnce, isBuying;

    /// <summary>How many more can be watched today, once that is known.</summary>
    int? videosLeft;

    public bool IsOpen => dialog.IsOpen;

    /// <summary>Asks whether the player wants the song, or tells him why he can't have it now.</summary>
    /// <param name="cover">The one that the player sees already, if it has come.</param>
    /// <param name="isForEvent">It is bought for a live event, which needs no free song slot.</param>
    /// <param name="playsAtOnce">A run begins with the purchase. Else it is celebrated, and leads to the lobby.</param>
    public static void Ask(SongItem song, Texture? cover = null, bool isForEvent = false, bool playsAtOnce = true)
    {
        // What the card shows may be yesterday's price.
        SongSale.TakePriceOfToday(song);
        if (!SongSale.MayOffer(song)) return;
        var question = Scenes.Find<SongStorePopup>() ?? Template.Build(Build);
        (question.isForEvent, question.playsAtOnce) = (isForEvent, playsAtOnce);
        question.Offer(song, cover);
    }

    /// <summary>A card of the showing screen asks for it.</summary>
    public static void Ask(OpenSongStorePopupEvent message)
    {
        if (message is { enablePopup: true, universalSongcard: { } card })
            Ask(card.Cachesongitem!, card.cachesongcover, card.IsOfAnEvent, playsAtOnce: false);
        else Scenes.Find<SongStorePopup>()?.CloseSongStorePopup();
    }

    void Offer(SongItem song, Texture? cover)
    {
        currentSongItem = song;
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
    }

    public void CloseSongStorePopup() => dialog.Close();

    protected override void OnWake()
    {
        foreach (var price in prices) price.Button!.Reacts(0, () => SetCurrencyBuyTransaction(price.Button!));
        Lyr.UI.UIUtil.AddButtonListener(getSlot, _ =>
        {
            CloseSongStorePopup();
            NoSongsSlotPopup.GetSlots();
        });
        dialog.Closed += preview.Stop;
        soldPanel.Dialog.Closed += () => WayOut.ToSong(currentSongItem.songId);
    }

    protected override void OnEnabled() => Listen(on: true);

    protected override void OnDisabled() => Listen(on: false);

    void Listen(bool on)
    {
        Utils.EM.Listen<ClaimSongEvent>(OnClaimed, on);
        Utils.EM.Listen<UIScreenEvent>(GiveWay, on);
        Utils.EM.Listen<SetUserDetailsEvent>(OnProfile, on);
    }

    /// <summary>A link, or the way to more gems, leads to another screen.</summary>
    void GiveWay(UIScreenEvent message) => CloseSongStorePopup();

    /// <summary>After a run the player's new level, from which on songs take slots, may come when the question is open.</summary>
    void OnProfile(SetUserDetailsEvent message)
    {
        if (IsOpen && !isBuying) PopulateCurrencyButtons();
    }

    void PopulateCurrencyButtons()
    {
        songSlots.Active = !isForEvent && SongSale.TakesSlot(currentSongItem);
        noSongSlotsSection.Active = songSlots.Active && NoSongsSlotPopup.IsDue;
        currencyUnlockSection.Active = !noSongSlotsSection.Active;

        var product = currentSongItem.productInfo!;
        var sold = Array.FindAll(Order, currency => PriceIn(currency) is not null);
        // Once all videos are watched nobody is to pay gems.
        if (Sale.IsFree(product)) sold = Array.FindAll(sold, currency => PriceIn(currency) == 0);
        foreach (var (i, price) in prices.Index())
        {
            price.Button!.Wait(Sale.IsUnderWay(product));
            price.Node.Active = i < sold.Length;
            if (i < sold.Length) ShowPrice(price, product, sold[i]);
        }
        ShowVideosToday();
        // What costs nothing needs no hurry.
        ShowEnd(Sale.IsFree(product) ? 0 : product.endTimeStamp);

        int? PriceIn(CurrencyType currency) => Sale.PriceOf(product.priceMap, product.salePriceMap, currency);
    }

    /// <summary>What is on offer for a while has its usual price again after that.</summary>
    void ShowEnd(long endTimeStamp)
    {
        var left = offerEnds.Label.Node.GetOrAdd<Countdown>();
        left.Stop();
        offerEnds.Node.Active = endTimeStamp > 0;
        if (endTimeStamp <= 0) return;
        left.Words = "ID_SONG_TIMELEFT";
        left.CountTo(DateTimeOffset.FromUnixTimeMilliseconds(endTimeStamp).UtcDateTime, () =>
        {
            SongSale.TakePriceOfToday(currentSongItem);
            if (!isBuying) PopulateCurrencyButtons();
        });
    }

    void AskForVideos(SongItem song)
    {
        videosLeft = null;
        if (Sale.PriceOf(song.productInfo!, CurrencyType.AD) is not > 0) return;
        Sale.AskForVideos(song.productInfo!, left =>
        {
            if (song != currentSongItem || isBuying) return;
            videosLeft = left;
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
        price.Show(currency, now, usual);
        if (currency == CurrencyType.AD && now == 1) price.Amount.Show("ID_WATCH_AD");
        else if (currency == CurrencyType.AD && now > 1) price.Amount.Show("ID_SONG_WATCHVIDEOS", now);
    }

    void SetCurrencyBuyTransaction(Button button)
    {
        var (song, currency) = (currentSongItem, Enum.Parse<CurrencyType>(button.Node.Name));
        isBuying = true;
        foreach (var price in prices) price.Button!.Interactable = false;
        button.Wait();
        SongSale.Start(this, song, currency, OnBought, OnWatched, OnFailed, isForEvent,
            tooLittle: price => Shortage.Tell(currency, price, closed: leaves =>
            {
                if (leaves) CloseSongStorePopup();
            }));

        // The player may have left meanwhile, or looks at another song.
        void OnBought(bool isAtOnce)
        {
            isBuying = false;
            if (IsOpen && song.songId == currentSongItem.songId) GoOn(isAtOnce && playsAtOnce);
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
        if (IsOpen && !isBuying && message.currentsong.songId == currentSongItem.songId) GoOn(plays: false);
    }

    void GoOn(bool plays)
    {
        var cover = songIcon.Texture;
        APIManager.instance.CurrentSongCover = cover;
        HUDScreenUI.instance.OrNull()?.SetLoadigScreenLogo(cover);
        CloseSongStorePopup();
        if (plays) SongCard.playbuttonclickForMainCard = SongPlay.Start(currentSongItem);
        else soldPanel.Show(cover, SongTitles.TitleOf(currentSongItem));
    }
}
