/*
 * Builds one recycled list of free balls and songs, with the timed gem collector and the daily gem
 * row as its lead. Each time the page is enabled, Balls and Songs filter the stored shop and song
 * catalogue afresh into GiftData objects. The list then asks GetItemCount and SetCell for its
 * rows, and GiftItem does the showing and the buying. The gift objects live until the next
 * enabling, so one claimed meanwhile stays in the list, marked as taken.
 */
using Lyr;
using Lyr.UI;
using Quillon;

/// <summary>All that the player can have without paying: gems by the hour, then balls and songs for videos.</summary>
[Screen(MainMenuScreenType.FreeGifts)]
public sealed class FreeGiftScreenUI : LobbyPage, IListSource
{
    List<GiftData> gifts = [];
    RecycledList list = null!;

    public override void Build()
    {
        Node.Backdrop();
        list = Node.LongList("Gifts", GiftItem.AddTo).Stretch(top: Heads.BelowTitle)
            .AsCards(GiftItem.CardHeight, GiftItem.CardWidth);
        var gems = list.Content!.AddChild("ByTheHour");
        // The bottom inset holds the daily row with a margin above and below it, so the height
        // given to LeadBy leaves the collector exactly its own.
        DiamondsCollector.AddTo(gems).Stretch(Places.Margin, 0, Places.Margin, MLDailyReward.Height + 2 * Places.Margin);
        MLDailyReward.AddTo(gems).Band(Anchor.Bottom, Places.Margin, MLDailyReward.Height, Places.Margin);
        list.LeadBy(gems, DiamondsCollector.Height + MLDailyReward.Height + 2 * Places.Margin);
        var head = Node.ScreenHead("Head", "ID_GIFTS");
        head.Balance("Gems", EconomyType.DIAMONDS);
        head.HeadButton("Back", "x");
    }

    public int GetItemCount() => gifts.Count;

    public void SetCell(Node cell, int index) => cell.Get<GiftItem>()!.Initialized(gifts[index]);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Constants.CallUserSession(nameof(EventScreen.FreeGifts), canCallFireBaseEvent: true);
        // Balls come before songs. Without a connection the list is empty, though the catalogue is
        // stored here.
        gifts = NetworkUtils.IsConnected ? [.. Balls(), .. Songs()] : [];
        list.Initialize(this);
        if (!NetworkUtils.IsConnected) Constants.ShowNotAvailable(OnBackKeyPressed);
    }

    static IEnumerable<GiftData> Balls()
    {
        HashSet<string> owned = UserStates.Read<UserProfileState>().GetListedBalls();
        // Both sources are needed to tell what the player has. The ids are compared as text.
        owned.UnionWith(UserStates.Read<SelectedBallState>().unlockedProducts.Select(ball => $"{ball.productId}"));
        return UserStates.Read<StoreState>().products
            .Where(product => product.productType == ProductType.BALL && product.priceMap?.ContainsKey(nameof(CurrencyType.GEMS)) == false
                && Sale.PriceOf(product, CurrencyType.AD) >= 0 && !owned.Contains($"{product.productId}"))
            .Select(ball => new BallGiftData(ball));
    }

    static IEnumerable<GiftData> Songs()
    {
        // A catalogue, section or product that is missing simply yields no gifts. A song may stand
        // in several sections, hence the check for distinct ids.
        var catalogue = UserStates.Read<SongsCollectionState>().GetSongsCollectionResponse();
        return (catalogue.songs?.GetValueOrDefault(Constants.AllSongs) ?? [])
            .SelectMany(section => section.songItem ?? [])
            .Where(song => song is { owned: false, productInfo: { } product }
                && Sale.PriceOf(product, CurrencyType.AD) > 0 && SongSelectionUIScreen.CheckSongUnlock(song))
            .DistinctBy(song => song.songId)
            .Select(song => new SongGiftData(song));
    }
}
