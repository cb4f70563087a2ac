using Lyr;
using Lyr.GameEvents;
using Lyr.UI;
using PluginManager.Ads;
using Quillon;

/// <summary>The store, as a screen of the menu and as a panel over a run. Its cards reach it only through the hooks here.</summary>
[Screen(MainMenuScreenType.Store)]
public sealed partial class StoreRedesignUI : BaseScreenUI<MainMenuScreenType>
{
    /// <param name="amount">−1 when the product has none.</param>
    /// <param name="banner">What the product is called, as an id or a plain text.</param>
    public delegate void PurchaseStart(
        Texture? picture, long price, int amount, CurrencyType currency, ProductType type, string? banner, string? description,
        Action confirm);

    /// <summary>Asks the player to confirm a purchase.</summary>
    public static PurchaseStart? OnPurchaseStart;

    /// <summary>The server has granted a purchase.</summary>
    public static Action<ProductInfo>? OnPurchaseComplete;

    /// <summary>The player has read why a purchase failed.</summary>
    public static Action? OnPurchaseFailed;

    /// <summary>Run once when the player goes on by the button below a purchase.</summary>
    public static Action? OnPurchaseSuccessContinue;

    /// <summary>Nothing more is waited for.</summary>
    public static Action? CloseLoadingScreen;

    /// <summary>Takes out a product that was sold for good, or whose time is over (first flag). The second one changes nothing.</summary>
    public static Action<ProductInfo, bool, bool>? RefreshAction;

    /// <summary>What the player comes for with his next visit, if not to look round.</summary>
    public static ProductType? FirstShelf;

    bool isListening;

    /// <summary>The game scene's own store. It outlives the display of the run, and so opens over the results too.</summary>
    public static StoreRedesignUI? OverTheRun => IsInMenu ? null : Scenes.Find<StoreRedesignUI>(hiddenToo: true);

    static bool IsInMenu => Scenes.ActiveName == nameof(SceneType.MainMenu);

    /// <summary>Whether there is a store to go to.</summary>
    public static bool IsAtHand => OverTheRun is not null || MainMenuUIScreen.instance.OrNull() is { SceneType: SceneType.MainMenu }
        && MenuScreenUIController.instance?.HasScreen((int)MainMenuScreenType.Store) == true;

    /// <summary>Opens the store, in the menu or over a run.</summary>
    public static void Visit(ProductType? shelf = null)
    {
        FirstShelf = shelf;
        if (OverTheRun is not { } store)
        {
            Utils.EventAsync(new UIScreenEvent((int)MainMenuScreenType.Store));
            return;
        }
        if (store.Node.Active)
        {
            if (shelf is { } wanted) store.ScrollTo(wanted);
            return;
        }
        Afterimage.Show();
        GameHUDScreen.Instance?.inGameBallContainer?.Active = false;
        store.Node.Active = true;
    }

    /// <summary>Goes back to where the player came from.</summary>
    public void Leave()
    {
        if (IsInMenu)
        {
            base.OnBackKeyPressed();
            return;
        }
        Afterimage.Show();
        Node.Active = false;
        var balls = GameHUDScreen.Instance?.inGameBallContainer.OrNull();
        balls?.Active = true;
        ScreenNotifier.SetCurrentScreen(balls is { ActiveInHierarchy: true }
            ? ScreenNotifier.screens.ballselection
            : ScreenNotifier.screens.results);
    }

    /// <summary>Says that nothing is sold without a connection. The menu then goes on in the lobby.</summary>
    public void TellOffline() => Constants.ShowNotAvailable(IsInMenu ? GoToLobby : Leave);

    public override void OnClick(Button button)
    {
        base.OnClick(button);
        switch (button.Node.Name)
        {
            case "Close": Leave(); break;
            case "Continue": OnContinue(); break;
        }
    }

    public override void OnBackKeyPressed() => Leave();

    protected override void OnWake()
    {
        // Over a run nobody builds the panel before it is first shown.
        if (contentPanel == null) Template.Build(() =>
        {
            Build();
            return this;
        });
        base.OnWake();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!NetworkUtils.IsConnected)
        {
            TellOffline();
            return;
        }
        Listen(on: true);
        TopHUD.OnUpdateTopHUD?.Invoke();
        Constants.CallUserSession(nameof(EventScreen.Store), canCallFireBaseEvent: true);
        if (!IsInMenu) ScreenNotifier.SetCurrentScreen(ScreenNotifier.screens.store);
        if (UserStates.Read<StoreState>().products is [_, ..] stored) OnStoreResponse(stored);
        else waiting.StandIn(true);

        // What is on offer changes with the day, and with what the player has got elsewhere.
        FetchCatalogue(OnStoreResponse);
    }

    protected override void OnDisabled()
    {
        if (isListening) Listen(on: false);
        // Who leaves before all shelves stand wants something else next time.
        FirstShelf = null;
        storePurchasePanel.OnClose();
        successPanel.Dialog.Close();
    }

    /// <summary>Shows the lobby, unless the store lies over a run.</summary>
    public void GoToLobby()
    {
        // What leads there may be read when the player has long gone on.
        if (IsInMenu && ActiveAndEnabled) SwitchScreen((int)MainMenuScreenType.MainMenuPanel);
    }

    void Listen(bool on)
    {
        isListening = on;
        if (on)
        {
            OnPurchaseStart += OnPurchaseInit;
            OnPurchaseComplete += OnPurchaseSuccess;
            OnPurchaseFailed += OnPurchaseFailedCallback;
            CloseLoadingScreen += storePurchasePanel.OnClose;
            RefreshAction += OnRefreshCall;
        }
        else
        {
            OnPurchaseStart -= OnPurchaseInit;
            OnPurchaseComplete -= OnPurchaseSuccess;
            OnPurchaseFailed -= OnPurchaseFailedCallback;
            CloseLoadingScreen -= storePurchasePanel.OnClose;
            RefreshAction -= OnRefreshCall;
        }
    }
}
