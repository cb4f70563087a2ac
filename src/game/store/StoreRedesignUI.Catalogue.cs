using System.Collections;
using Quillon;

// Which products are on offer, and the panels and cards that show them.
public sealed partial class StoreRedesignUI
{
    const int CardsInAFrame = 3;

    readonly Dictionary<int, StoreItem> spawnedProducts = [];
    readonly Dictionary<ProductType, StoreTypePanel> panelDictionary = [];
    ProductInfo[] products = [];
    Routine? spawning;

    /// <summary>Shows a catalogue in the server's order, and keeps the cards that it already has.</summary>
    void OnStoreResponse(ProductInfo[] catalogue)
    {
        products = CheckForProductAvailable(catalogue);
        foreach (int shown in spawnedProducts.Keys.ToArray())
            if (!Array.Exists(products, product => product.productId == shown)) Remove(shown);
        ArrangeShelves();
        // An older catalogue may still be on its way to the screen.
        spawning?.Stop();
        spawning = Run(SpawnProducts());
    }

    /// <summary>
    /// Lines of shelves are as alike as their number allows: none stands alone below a full line. It is known before they come.
    /// </summary>
    void ArrangeShelves()
    {
        var list = contentPanel.Get<ColumnLayout>()!;
        float room = contentPanel.Rect.Width - list.Padding.Total.X + ShelfGap;
        int most = (int)MathF.Round(room / (Page.Row(room - ShelfGap, ShelfGap) + ShelfGap));
        int shelves = Math.Max(1, products.Where(product => product.parentContainerAsset == ProductInfo.Grid)
            .Select(product => product.productType).Except([ProductType.BALL]).Count());
        int lines = (shelves + most - 1) / most, columns = (shelves + lines - 1) / lines;
        list.LeastColumn = room / columns - ShelfGap;
    }

    /// <summary>
    /// A few cards in each frame: all at once would be seen as a halt. Those of a kind come together, since their number decides
    /// how they stand.
    /// </summary>
    IEnumerator SpawnProducts()
    {
        // The first frame has the screen itself to make.
        yield return null;
        waiting.StandIn(false);
        int made = 0;
        foreach (var (place, product) in products.Index())
        {
            if (product.productType == ProductType.BALL || spawnedProducts.GetValueOrDefault(product.productId)?.productInfo == product)
                continue;
            SpawnProduct(product);
            if (++made < CardsInAFrame || products.ElementAtOrDefault(place + 1)?.productType == product.productType) continue;
            made = 0;
            CheckAndReorderProducts();
            yield return null;
        }
        CheckAndReorderProducts();
        empty.Node.Active = spawnedProducts.Count == 0;
        if (FirstShelf is not { } shelf) yield break;
        yield return null;
        // Not before: a newer catalogue may take over in between.
        FirstShelf = null;
        ScrollTo(shelf);
    }

    /// <summary>Leaves out songs and passes that the player has, alone or in a bundle, and whatever is not on offer now.</summary>
    static ProductInfo[] CheckForProductAvailable(ProductInfo[] catalogue)
    {
        var songs = UserStates.Read<SongsCollectionState>();
        var passes = UserStates.Read<LiveEventsState>().passDataList ?? [];
        return [.. catalogue.Where(product => product.productType switch
        {
            ProductType.FEATURED => SongOf(product) is not null && !IsOwned(product) && TimerEligibility(product),
            ProductType.PROMOTIONAL => !IsOwned(product) && !HasEnded(product),
            ProductType.PASS => product.attributesMap?.GetValueOrDefault(Attributes.Event) is { } liveEvent
                && !passes.Exists(pass => pass.eventId == liveEvent && pass.isPassOwned) && TimerEligibility(product),
            _ => product.combos?.Exists(IsOwned) != true,
        })];

        static string? SongOf(ProductInfo product) => product.attributesMap?.GetValueOrDefault(Attributes.Song);

        bool IsOwned(ProductInfo product) => SongOf(product) is { } song && songs.IsOwned(song);
    }

    static bool HasEnded(ProductInfo product) => product.endTimeStamp > 0 && NetworkUtils.HasPassed(product.endTimeStamp);

    static bool TimerEligibility(ProductInfo product) =>
        product.endTimeStamp <= 0 || NetworkUtils.HasPassed(product.startTimeStamp) && !HasEnded(product);

    void SpawnProduct(ProductInfo product)
    {
        if (product is not { image.Length: > 0, priceMap.Count: > 0, salePriceMap.Count: > 0 })
        {
            APIManager.instance?.CallPotentialIssue($"Store -{product.productId}",
                "Data in these (ProductInfo/Image/priceMap/SalePriceMap) are null or Count is Zero");
        }
        if (spawnedProducts.TryGetValue(product.productId, out var known))
        {
            known.SetInfo(product);
            return;
        }
        if (PanelFor(product) is not { } panel || MakeCard(product, panel) is not { } card) return;
        spawnedProducts[product.productId] = card;
        if (card.getPromotionButton() is { } open)
            Lyr.UI.UIUtil.AddButtonListener(open, _ => ManageCombos(card));
    }

    StoreTypePanel? PanelFor(ProductInfo product)
    {
        if (panelDictionary.GetValueOrDefault(product.productType).OrNull() is { } known) return known;
        // Offers of every kind stand in one strip.
        if (product.parentContainerAsset == ProductInfo.Banners
            && panelDictionary.Values.FirstOrDefault(panel => panel != null && panel is StoreBannerPanel) is { } strip)
            return panelDictionary[product.productType] = strip;
        if (Content.Load<Template>(StoreItem.PathOf(product.parentContainerAsset)) is not { } template) return null;

        var panel = template.Make(contentPanel).Get<StoreTypePanel>()!;
        panel.Node.Name = $"{product.productType}";
        panel.productType = product.productType;
        panel.setHeader(product.productType == ProductType.GEMS ? "ID_DIAMOND" : $"ID_PRODUCTTYPE_{product.productType}");
        return panelDictionary[product.productType] = panel;
    }

    /// <summary>A card that this version does not know is left out.</summary>
    static StoreItem? MakeCard(ProductInfo product, StoreTypePanel panel)
    {
        if (Content.Load<Template>(StoreItem.PathOf(product.assetPath))?.Make(panel.getContentPanel()) is not { } node) return null;
        var card = node.Get<StoreItem>()!;
        (node.Name, card.parrent) = ($"{product.productId}", panel.Node);
        card.SetInfo(product);
        return card;
    }

    void CheckAndReorderProducts()
    {
        var panels = products.Select(product => panelDictionary.GetValueOrDefault(product.productType).OrNull()).OfType<StoreTypePanel>()
            .Distinct().ToList();
        foreach (var (place, panel) in panels.OrderByDescending(panel => panel is StoreBannerPanel).Index())
            panel.Node.SiblingIndex = place;
        // The last one takes what is free beside it.
        foreach (var panel in panels) panel.Arrange();
    }

    void Remove(int product)
    {
        if (!spawnedProducts.Remove(product, out var card) || card == null) return;
        card.Node.Destroy();
        card.parrent!.Get<StoreTypePanel>()!.OnItemDestroyed();
    }

    void OnRefreshCall(ProductInfo product, bool timedOut, bool destroy)
    {
        // What was ordered in time is still sold, and its card waits for the answer.
        if (timedOut && Sale.IsUnderWay(product)) return;
        products = [.. products.Where(each => each.productId != product.productId)];
        if (timedOut)
        {
            Remove(product.productId);
            FetchCatalogue(OnStoreResponse);
            return;
        }
        UserStates.Change<StoreState>(store =>
            store.products = [.. store.products.Where(each => each.productId != product.productId)]);
        Remove(product.productId);
        FetchCatalogue(null);
    }

    /// <summary>Only a whole answer replaces the stored catalogue: the balls are made from it too.</summary>
    void FetchCatalogue(Action<ProductInfo[]>? then)
    {
        Constants.CallApi<StoreResponse>(new StoreRequest(), answer =>
        {
            if (answer is { HasResponseSucceeded: true, products: [_, ..] })
                UserStates.Change<StoreState>(store => store.OnUpdateStoreRequest(answer));
            if (Node != null && Node.Active) then?.Invoke(UserStates.Read<StoreState>().products);
        });
    }
}
