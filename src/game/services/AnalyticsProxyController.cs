namespace PluginManager.Social.Analytics;

/// <summary>The place of a second analytics service. There is none, so it has nothing to start and hears nothing.</summary>
public sealed class AnalyticsProxyController
{
    public void Init() { }

    public void RegisterEvents() { }

    public void DeInit() { }
}
