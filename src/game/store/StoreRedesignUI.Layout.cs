using Lyr;
using Quillon;
using Quillon.UI;

public sealed partial class StoreRedesignUI
{
    const float ContentsHeight = 820;

    Node content = null!, waiting = null!;
    Empty empty = null!;
    StorePurchasePanel purchasePanel = null!;
    SoldPanel soldPanel = null!;
    SelfClosingDialog comboPanel = null!;
    Node comboContentPanel = null!;

    /// <summary>The store over a run. It is built when it is first shown.</summary>
    public static Node AddToRun(Node root) =>
        root.AddChild("Store").Stretch().Add(new StoreRedesignUI { screenID = MainMenuScreenType.Store }).Hidden().Node;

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
        if (!string.IsNullOrEmpty(Constants.storeBGColorCodes))
            backdrop.Fill = Surfaces.Evening(Constants.HexToColor(Constants.storeBGColorCodes.Split(',')[0]));

        var view = Node.ScrollList("Products", 44).Stretch(top: inMenu ? 296 : 164, bottom: inMenu ? HUDScreenUI.BarHeight : 0);
        content = view.Content!;
        content.Get<ColumnLayout>()!.Padding = new Insets(Places.Margin, 24, Places.Margin, 60);
        var head = Node.ScreenHead("Head", "ID_TAB_STORE", belowTopBar: inMenu);
        if (!inMenu) head.Balance("Gems", "diamond").Counting("diamond");
        head.HeadButton("Close", "x");

        waiting = Node.AddChild("Waiting").Stretch(Places.Margin, 320, Places.Margin, 0);
        waiting.Plate("Banner", 84).Band(Anchor.Top, 0, 352);
        for (int i = 0; i < 3; i++) waiting.Plate($"Card{i}").Place(Anchor.TopLeft, i * 341, -470, 317, 372);
        waiting.Active = false;
        empty = Node.Empty("Nothing", "storefront", "ID_STORE_EMPTY").Hidden();

        comboPanel = SelfClosingDialog.OnSheet(Node, "Combo", "ID_COMBO", ContentsHeight);
        comboContentPanel = comboPanel.Card.AddChild("Contents").Stretch(Places.Margin, 170, Places.Margin, 40);
        purchasePanel = StorePurchasePanel.AddTo(Node);
        soldPanel = SoldPanel.AddTo(Node);
    }

    /// <summary>Shows what is in a bundle. There it cannot be bought by itself.</summary>
    void ManageCombos(ProductInfo bundle)
    {
        comboContentPanel.DestroyChildren();
        var panel = Content.Load<Template>(StoreItem.PathOf("ProductPanel_Grid"))!.Make(comboContentPanel);
        panel.Band(Anchor.Top, 0, 0);
        panel.Add<FitToContent>();
        var grid = panel.Get<StoreTypePanel>()!;
        grid.setHeader(bundle.attributesMap?.GetValueOrDefault("longDescription") ?? bundle.DescriptionId());
        foreach (var part in bundle.combos!) MakeCard(part, grid)?.SetButtonActive(false);
        comboPanel.Head!.Title.Show(bundle.TitleId());
        comboPanel.Open();
    }

    public void ScrollTo(ProductType type)
    {
        if (panelDictionary.GetValueOrDefault(type).OrNull() is not { } panel) return;
        var view = content.Parent!.Get<ScrollView>()!;
        float room = content.Rect.Height - view.Node.Rect.Height;
        if (room <= 0) return;
        float down = -panel.Node.Rect.AnchoredPosition.Y - (1 - panel.Node.Rect.Pivot.Y) * panel.Node.Rect.Height;
        view.ScrollTo(new Vector2(0, 1 - Maths.Clamp01(down / room)), 0.35f);
    }
}
