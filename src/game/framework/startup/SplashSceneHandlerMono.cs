using Lyr;
using Lyr.GameEvents;
using Quillon;
using Quillon.AppEvents;

/// <summary>Boots the game: makes the root object, adds the controllers of the whole run, and shows why a start fails.</summary>
public sealed class SplashSceneHandlerMono : Component
{
    public LogoAnimationHandler? logoAnimHabdler;

    /// <summary>Seconds after the logo in which most starts go on: a bar would only flash up.</summary>
    const float BarPatience = 0.3f;

    /// <summary>Shown if the start takes longer than the logo's animation.</summary>
    public Node? LoadingBarDetails;

    protected override void OnWake()
    {
        Listen(on: true);
        LoadingBarDetails?.Active = false;
        logoAnimHabdler?.animationCompleted += initialLogoAnimationCompleted;
    }

    protected override void OnStart()
    {
        _ = MainEntry.Instance;

        // After this frame is drawn: reading a large catalogue must not hold back the first picture.
        After(0, AddAssetBundleControllers);
    }

    protected override void OnDestroyed()
    {
        Listen(on: false);
        logoAnimHabdler?.animationCompleted -= initialLogoAnimationCompleted;
    }

    // The log comes before the network controller, whose first lines belong in it. That one comes before the user states:
    // after an update it deletes the files that they would read.
    static void AddAssetBundleControllers()
    {
        var logCollector = new LogCollector();
        Log.Initialize(logCollector, LogFilter.All);
        Utils.EventAsync(new AddAppController(new Game.Controller.AssetBundleController(new AssetBundles.AssetBundleManager())));
        Utils.EventAsync(new AddAppController(new AppNetController()));
        Utils.EventAsync(new AddAppController(new UserStateController()));
        Utils.EventAsync(new AddAppController(new SFXController()));
        Utils.EventAsync(new AddAppController(new BallController()));
        Utils.EventAsync(new AddAppController(logCollector));
        Time.ForgiveLongFrame();
    }

    static void Listen(bool on)
    {
        Utils.EM.Listen<NoInterntInSplash>(OnNoInternetInSplash, on);
        Utils.EM.Listen<ShowAssetDownloadOrConfigurationFailedSignal>(OnShowAssetDownloadOrConfigurationFailedSignal, on);
    }

    static void OnNoInternetInSplash(NoInterntInSplash failure) =>
        ShowPanel(failure.Title, failure.Message, failure.Retry, autoCallBack: true, failure.MessageParam);

    static void OnShowAssetDownloadOrConfigurationFailedSignal(ShowAssetDownloadOrConfigurationFailedSignal failure) =>
        ShowPanel(failure.popUpTitle, failure.popUpMessage, failure.onButtonClick, failure.autoCallBackExecution);

    // A failure can come before the logo is over, when the texts would be read, and the panel's button needs its word.
    static void ShowPanel(string title, string message, Action? callback, bool autoCallBack, object?[]? arguments = null)
    {
        if (!LocalizationManager.Instance.LocalizeDataLoaded) LocalizationManager.Instance.ReadLocalFile();
        Constants.ShowNoInternet(title, message, callback, autoCallBack, arguments);
    }

    void initialLogoAnimationCompleted(bool _) => After(BarPatience, () => LoadingBarDetails?.Active = true);
}
