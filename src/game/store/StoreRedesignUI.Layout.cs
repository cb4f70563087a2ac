using Lyr;
using Quillon;
using Quillon.UI;

public sealed partial class StoreRedesignUI
{
    /// <summary>
    /// ArrangeShelves counts this same gap when it works out the columns, so the list has to be
    /// built with it.
    /// </summary>
    internal const float ShelfGap = 44;

    const float ContentsHeight = 960;

    Node contentPanel = null!, waiting = null!;
    Empty empty = null!;
    StorePurchasePanel storePurchasePanel = null!;
    SoldPanel successPanel = null!;
    SelfClosingDialog comboPanel = null!;
    Node comboContentPanel = null!;
    Price comboPrice = null!;

    /// <summary>The store over a run. It is built when it is first shown.</summary>
    public static Node AddToRun(Node root) =>
        root.AddChild("Store").Stretch().Over(PageArea.Window)
            .Add(new StoreRedesignUI { screenID = MainMenuScreenType.Store }).Hidden().Node;

    public static void Register()
    {
        StoreItem.Register();
        StoreProductPanel.Register();
        StoreBannerPanel.Register();
    }

    public override void Build()
    {
        bool inMenu = IsInMenu;
        var backdrop = Node.Backdrop();
        float top = inMenu ? 296 : 164;
        var view = Node.ScrollList("Products", ShelfGap).Stretch(top: top);
        // The shelves come over some frames. Those that stand already would shrink with each one, away from under the pointer.
        view.Node.Get<Enlarged>()!.Enabled = false;
        contentPanel = view.Content!;
        contentPanel.Get<ColumnLayout>()!.Padding = new Insets(Places.Margin, 24, Places.Margin, 60);
        // The order matters: ArrangeShelves sets LeastColumn from the new width, and the panels
        // read it as their ShelfWidth when they are arranged next.
        contentPanel.Arranged(() =>
        {
            ArrangeShelves();
            CheckAndReorderProducts();
        });
        // Only the first of the comma-separated codes is used; without any, the backdrop keeps its
        // own fill.
        if (!string.IsNullOrEmpty(Constants.storeBGColorCodes))
            backdrop.Fill = Surfaces.Evening(Constants.HexToColor(Constants.storeBGColorCodes.Split(',')[0]));
        empty = Node.Empty("Nothing", "storefront", "ID_STORE_EMPTY").Hidden();
        var head = Node.ScreenHead("Head", "ID_TAB_STORE", belowTopBar: inMenu);
        if (!inMenu) head.Balance("Gems", EconomyType.DIAMONDS);
        var close = head.HeadButton("Close", "x");
        if (inMenu) close.UnlessBesideTabs();

        waiting = Node.AddChild("Waiting").Stretch(Places.Margin, 320, Places.Margin, 0);
        waiting.Plate("Banner", 84).Band(Anchor.Top, 0, 352);
        float width = Tiles.WidthOf(3);
        for (int i = 0; i < 3; i++)
            waiting.Plate($"Card{i}").Place(Anchor.TopLeft, i * (width + Tiles.Gap), -470, width, 372);
        waiting.Active = false;

        comboPanel = SelfClosingDialog.OnSheet(Node, "Combo", "ID_COMBO", ContentsHeight);
        comboContentPanel = comboPanel.Card.AddChild("Contents").Stretch(Places.Margin, 170, Places.Margin, 40);
        comboPrice = comboPanel.Card.PriceButton("BuyCombo", Candy.Gold, textSize: 62);
        comboPrice.Button!.Band(Anchor.Bottom, 56, 156, Places.Margin);
        // Listen subscribes this panel's OnClose directly, so the field must be set before the
        // screen is enabled.
        storePurchasePanel = StorePurchasePanel.AddTo(Node);
        successPanel = SoldPanel.AddTo(Node);
    }

    /// <summary>Shows what is in a bundle. There it can be bought only as a whole.</summary>
    void ManageCombos(StoreItem card)
    {
        var bundle = card.productInfo;
        // The dialog is reused, so the last bundle's shelf has to go first.
        comboContentPanel.DestroyChildren();
        var panel = Content.Load<Template>(StoreItem.PathOf(ProductInfo.Grid))!.Make(comboContentPanel);
        panel.Band(Anchor.Top, 0, 0);
        panel.Add<FitToContent>();
        var grid = panel.Get<StoreTypePanel>()!;
        grid.setHeader("ID_COMBO");
        grid.SetLongDescription(bundle.attributesMap?.GetValueOrDefault("longDescription") ?? bundle.DescriptionText());
        if (bundle.attributesMap?.GetValueOrDefault(Attributes.Color) is { Length: > 0 } color)
            grid.SetBgColor(Constants.HexToColor(color));
        // The parts go through MakeCard, not SpawnProduct, and so stay out of spawnedProducts,
        // where a catalogue update would look for them. A part without a known card is skipped.
        foreach (var part in bundle.combos!) MakeCard(part, grid)?.SetButtonActive(false);
        comboPanel.Head!.Title.Show(bundle.TitleId());
        card.LendPrice(comboPrice);
        comboPrice.Button!.OnClick.Add(comboPanel.Close);
        comboPanel.Open();
    }

    public void ScrollTo(ProductType type)
    {
        // The list fades out at its upper edge, and a shelf's name is to be read.
        const float Air = 60;
        if (panelDictionary.GetValueOrDefault(type).OrNull() is not { } panel) return;
        var view = contentPanel.Parent!.Get<ScrollView>()!;
        float room = contentPanel.Rect.Height - view.Node.Rect.Height;
        // The whole list fits into the view, so there is nothing to scroll and no room to divide
        // by.
        if (room <= 0) return;
        // Distance from the list's top to the shelf's upper edge, less Air. With the anchored Y at
        // -1100, pivot 0.5 and height 400 it is 1100 - 200 - 60 = 840; in a room of 1200 the view
        // goes to 1 - 0.7 = 0.3, where 1 is the top.
        float down = -panel.Node.Rect.AnchoredPosition.Y - (1 - panel.Node.Rect.Pivot.Y) * panel.Node.Rect.Height - Air;
        view.ScrollTo(new Vector2(0, 1 - Maths.Clamp01(down / room)), 0.35f);
    }
}
