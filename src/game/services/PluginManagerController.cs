using Lyr;
using Lyr.GameEvents;
using PluginEvents.Base;
using PluginManager.Ads;

namespace ControlLayer;

/// <summary>Starts the plug-ins one after the other, and keeps their proxies on the bus from scene to scene.</summary>
public sealed class PluginManagerController : Controller
{
    const float AdNetworkDelay = 0.3f;

    AdNetworkProxyController? adNetworkProxyController;

    public override void Initialize() =>
        Utils.EventAsync(new InvokeActionEvent(() => Utils.EventAsync(new InitAdNetworkPlugin()), AdNetworkDelay));

    public override void Release() => UnRegisterListener();

    protected override void Listen(EventManager bus, bool on)
    {
        bus.Listen<InitAdNetworkPlugin>(onInitAdNetworkPlugin, on);
        bus.Listen<DeInitAdNetworkPlugin>(onDeInitAdNetworkPlugin, on);
        if (on) adNetworkProxyController?.RegisterAdNetworkEvents();
        else adNetworkProxyController?.DeInit();
    }

    void onInitAdNetworkPlugin(InitAdNetworkPlugin _)
    {
        if (adNetworkProxyController is not null) return;
        adNetworkProxyController = new AdNetworkProxyController();
        adNetworkProxyController.Init();
    }

    void onDeInitAdNetworkPlugin(DeInitAdNetworkPlugin _)
    {
        adNetworkProxyController?.DeInit();
        adNetworkProxyController = null;
    }
}
