/*
 * Starts the plug-ins through messages that the controller sends to itself over the bus.
 * Initialize sets the timed messages going, and the handler of each creates one proxy and starts
 * it. Listen ties the handlers and the existing proxies to the bus or takes them off, so it must
 * have run with on set before the first message falls due. Questions about the player are passed
 * on to whichever network has a signed-in player.
 */
using Lyr;
using Lyr.GameEvents;
using PluginEvents.Base;
using PluginManager.Ads;
using PluginManager.Social.Analytics;
using PluginManager.Social.Facebook;
using PluginManager.Social.GPGS;

namespace ControlLayer;

/// <summary>Starts the plug-ins one after the other, and keeps their proxies on the bus from scene to scene.</summary>
public sealed class PluginManagerController : Controller
{
    /// <summary>
    /// Each proxy is null until its Init message arrives, and again after its DeInit message.
    /// </summary>
    AdNetworkProxyController? adNetworkProxyController;
    FacebookProxyController? facebookProxyController;
    GPGSProxyController? gpgsProxyController;
    AnalyticsProxyController? analyticsProxyController;

    /// <summary>Remembers <see cref="PluginInitComplete"/> for whoever comes later: it is sent once a run.</summary>
    public static bool IsInitComplete { get; private set; }

    /// <summary>
    /// All delays count from this call, so the messages go out at 0.1, 0.2, 0.3 and 0.5 seconds,
    /// not one delay after another. The last one waits for no result from the others. Analytics is
    /// not among them: its proxy is created only when someone sends InitAnalytics.
    /// </summary>
    public override void Initialize()
    {
        SendAfter(0.1f, new InitFacebookPlugin());
        SendAfter(0.2f, new InitGPGSPlugin());
        SendAfter(0.3f, new InitAdNetworkPlugin());
        SendAfter(0.5f, new PluginInitComplete());
    }

    public override void Release() => UnRegisterListener();

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<InitAdNetworkPlugin>(onInitAdNetworkPlugin, on);
        bus.Listen<DeInitAdNetworkPlugin>(onDeInitAdNetworkPlugin, on);
        bus.Listen<InitFacebookPlugin>(onInitFacebookPlugin, on);
        bus.Listen<DeInitFacebookPlugin>(onDeInitFacebookPlugin, on);
        bus.Listen<InitGPGSPlugin>(onInitGPGSPlugin, on);
        bus.Listen<DeInitGPGSPlugin>(onDeInitGPGSPlugin, on);
        bus.Listen<InitAnalytics>(onInitAnalytics, on);
        bus.Listen<DeInitAnalytics>(onDeInitAnalytics, on);
        bus.Listen<GetUserDetails>(onGetUserDetails, on);
        // The flag is static and nothing here sets it back, so it outlasts this controller.
        bus.Listen<PluginInitComplete>(_ => IsInitComplete = true, on);
        if (on)
        {
            // On the first registration the proxies are still null and these calls do nothing.
            // They matter when listening starts again with proxies that were kept.
            adNetworkProxyController?.RegisterAdNetworkEvents();
            facebookProxyController?.RegisterEvents();
            gpgsProxyController?.RegisterEvents();
            analyticsProxyController?.RegisterEvents();
            return;
        }
        // Stops the proxies but keeps the objects, unlike the DeInit handlers, so that a later
        // call with on set can register the same ones again.
        adNetworkProxyController?.DeInit();
        facebookProxyController?.DeInit();
        gpgsProxyController?.DeInit();
        analyticsProxyController?.DeInit();
    }

    // At once when it is due: a known player has left the intro by then, and what waits in the bus's queue goes with the scene.
    static void SendAfter(float seconds, GameEvent message) =>
        Utils.EventAsync(new InvokeActionEvent(() => Utils.EventAsync(message), seconds));

    void onInitAdNetworkPlugin(InitAdNetworkPlugin _)
    {
        // A repeated message leaves the existing proxy alone. The field is set before Init runs,
        // so a message handled during Init finds it filled too.
        if (adNetworkProxyController is null) (adNetworkProxyController = new AdNetworkProxyController()).Init();
    }

    void onDeInitAdNetworkPlugin(DeInitAdNetworkPlugin _)
    {
        adNetworkProxyController?.DeInit();
        // Clearing the field is what lets a later Init message create a new proxy; otherwise its
        // null check would skip it.
        adNetworkProxyController = null;
    }

    void onInitFacebookPlugin(InitFacebookPlugin _)
    {
        if (facebookProxyController is null) (facebookProxyController = new FacebookProxyController()).Init();
    }

    void onDeInitFacebookPlugin(DeInitFacebookPlugin _)
    {
        facebookProxyController?.DeInit();
        facebookProxyController = null;
    }

    void onInitGPGSPlugin(InitGPGSPlugin _)
    {
        if (gpgsProxyController is null) (gpgsProxyController = new GPGSProxyController()).Init();
    }

    void onDeInitGPGSPlugin(DeInitGPGSPlugin _)
    {
        gpgsProxyController?.DeInit();
        gpgsProxyController = null;
    }

    void onInitAnalytics(InitAnalytics _)
    {
        if (analyticsProxyController is null) (analyticsProxyController = new AnalyticsProxyController()).Init();
    }

    void onDeInitAnalytics(DeInitAnalytics _)
    {
        analyticsProxyController?.DeInit();
        analyticsProxyController = null;
    }

    /// <summary>Of two services the first that knows the player answers.</summary>
    void onGetUserDetails(GetUserDetails question)
    {
        // A proxy that is null counts as not signed in. With both signed in, only Facebook is
        // asked; with neither, the callback gets null at once, so the asker is not left waiting.
        if (facebookProxyController is { IsLoggedIn: true })
            Utils.EventAsync(new PluginEvents.Social.Facebook.GetUserDetails(question.callback));
        else if (gpgsProxyController is { IsLoggedIn: true })
            Utils.EventAsync(new PluginEvents.Social.GPGS.GetUserDetails(question.callback));
        else question.callback?.Invoke(null);
    }
}
