using Lyr;
using Quillon.AppEvents;

namespace Quillon;

/// <summary>Buying a song from a card, and what follows.</summary>
public static class SongSale
{
    /// <param name="bought">
    /// Hears whether the song may play at once, which it may not when the answer has taken long or the card is out of view.
    /// </param>
    /// <param name="watched">Gets the number of videos that are still to be watched.</param>
    /// <param name="failed">After a refusal it runs when the song has today's price, for the card to show.</param>
    /// <param name="isFromEvent">Brought by a live event, which needs no song slot.</param>
    /// <param name="isGift">Got for videos among the gifts, which needs none either.</param>
    /// <param name="tooLittle">Gets the price in place of the popup that says what is missing.</param>
    public static void Start(
        Component card, SongItem song, CurrencyType currency, Action<bool> bought, Action<int> watched, Action<SaleEnd> failed,
        bool isFromEvent = false, bool isGift = false, Action<int>? tooLittle = null)
    {
        if (BarrierOf(song) == SongBarrier.Level)
        {
            failed(SaleEnd.Locked);
            TellLevel(song);
            return;
        }
        Sale sale = null!;
        sale = new Sale(card, song.productInfo!, currency)
        {
            SongId = song.songId,
            TransactionId = isGift ? StorePurchaseProductRequest.Gift : "12345",
            IsFromEvent = isFromEvent,
            TakesSlot = !isFromEvent && !isGift && TakesSlot(song),
            Sold = _ =>
            {
                ClaimSong(song);
                bought(!sale.IsLate && card.ActiveAndEnabled);
            },
            Watched = left =>
            {
                SongSelectionUIScreen.Updatepricemap(song);
                watched(left);
            },
            Failed = end =>
            {
                if (end == SaleEnd.Refused) FetchPrice(card, song, () => failed(end));
                else failed(end);
            },
            TooLittle = tooLittle,
        };
        sale.Start();
    }

    /// <summary>The server sells at today's price only, and the one on the card may be yesterday's.</summary>
    static void FetchPrice(Component card, SongItem song, Action then) => APIManager.instance.FetchSongPrices(() =>
    {
        TakePriceOfToday(song);
        if (card != null) then();
    });

    /// <summary>Gives the song the price that the stored catalogue has by now.</summary>
    public static void TakePriceOfToday(SongItem song) => song.productInfo =
        UserStates.Read<SongsCollectionState>().CreateSongItemWithSongID(song.songId)?.productInfo ?? song.productInfo;

    /// <summary>
    /// What a card with a single button asks for: the first of videos and gems that the server lists. None if it lists neither.
    /// </summary>
    public static (CurrencyType Currency, int Price)? OfferOf(SongItem song)
    {
        if (song.productInfo is not { priceMap: { } prices } product) return null;
        var offers = from name in prices.Keys
                     where name is nameof(CurrencyType.AD) or nameof(CurrencyType.GEMS)
                     let currency = Enum.Parse<CurrencyType>(name)
                     select (currency, Sale.PriceOf(product, currency) ?? 0);

        // A song whose videos have all been watched is paid for, whatever stands first.
        return offers.OrderBy(offer => offer.Item2 > 0).Select(offer => ((CurrencyType, int)?)offer).FirstOrDefault();
    }

    /// <summary>
    /// Shows what the song costs now, beside the usual price when that is higher. What is not for sale has no price to press, what
    /// the player's level does not open yet has a lock beside it, and what is being paid for can't be pressed.
    /// </summary>
    /// <returns>Whether it is for sale.</returns>
    public static bool ShowOffer(this Price price, SongItem song)
    {
        var offer = song.owned ? null : OfferOf(song);
        price.Node.Active = offer is not null;
        if (offer is not var (currency, now)) return false;
        price.Show(currency, now, song.productInfo!.priceMap![$"{currency}"]);
        price.ShowBarrier(BarrierOf(song));
        price.Button!.Wait(Sale.IsUnderWay(song.productInfo));
        return true;
    }

    /// <summary>What the player lacks for the song, besides its price.</summary>
    public static SongBarrier BarrierOf(SongItem song) =>
        !SongSelectionUIScreen.CheckSongUnlock(song) ? SongBarrier.Level
        : TakesSlot(song) && NoSongsSlotPopup.IsDue ? SongBarrier.Slot
        : SongBarrier.None;

    /// <summary>Whether the song takes a slot when it is bought. What is on offer for a while, as the song of the day, does not.</summary>
    public static bool TakesSlot(SongItem song) => NoSongsSlotPopup.CountsSlots && song.productInfo is not { endTimeStamp: > 0 };

    /// <summary>Adds to a price that is shown already what else is lacking.</summary>
    public static void ShowBarrier(this Price price, SongBarrier barrier)
    {
        if (barrier == SongBarrier.None) return;
        price.Amount.Show(
            barrier == SongBarrier.Level ? "ID_SONG_ANDLOCK" : "ID_SONG_ANDSLOT", price.Amount.Node.Get<Label>()!.Text);
    }

    /// <summary>The same on a button that leads to the song.</summary>
    public static bool Sell(this Price price, SongItem song) => price.Node.GetOrAdd<SongPrice>().Show(song);

    /// <summary>Whether the player can be asked for money now. If not, he reads why.</summary>
    public static bool MayOffer(SongItem song)
    {
        if (!NetworkUtils.IsConnected) Constants.ShowNotAvailable(null);
        else if (BarrierOf(song) == SongBarrier.Level) TellLevel(song);
        else return true;
        return false;
    }

    /// <summary>Tells the player from which level on he can have the song.</summary>
    static void TellLevel(SongDetails song) => Constants.ShowError(
        new("Id_Pop_Songisunavailable", song.songUnlockCriteriaKey, messageParam: [$"{song.songUnlockCriteriaValue}"]),
        InfoIconType.PurchaseNotSuccessful);

    /// <summary>Makes a bought song the player's and the current one, and tells everybody.</summary>
    public static void ClaimSong(SongItem song)
    {
        Constants.newsongpurchase = true;
        FullScreeenAdTracker.ConsiderAdShown();
        if (HUDScreenUI.instance == null) ResultUIScreen.Savesong(song);
        else SongSelectionUIScreen.Savesong(song);
        Utils.EventAsync(new ClaimSongEvent(song));
        Constants.currentPreviewSong = song;
        Sale.UpdateLiveEventStates();
        Constants.CallApi(new UserSessionRequest(EventScreen.BallSelection) { attributes = [new(Attributes.Song, song.songId)] });
    }
}
