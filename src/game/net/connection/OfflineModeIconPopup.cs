/// <summary>The sign that stands over every scene while there is no connection.</summary>
public sealed partial class OfflineModeIconPopup : Component
{
    public Node offlineIcon = null!;

    public static OfflineModeIconPopup? Instance { get; private set; }

    protected override void OnStart()
    {
        if (Instance != null)
        {
            Node.Destroy();
            return;
        }
        Instance = this;
        Node.KeepAcrossScenes();
        NetworkUtils.NetworkConnectionStatus += Refresh;
        // The event tells of changes only, so the present state has to be read once here.
        Refresh();
    }

    /// <summary>
    /// A duplicate never subscribed; removing its handler does nothing and leaves the first sign's
    /// in place.
    /// </summary>
    protected override void OnDestroyed() => NetworkUtils.NetworkConnectionStatus -= Refresh;

    /// <summary>
    /// Reading false can also start the connection monitor.
    /// </summary>
    void Refresh() => offlineIcon.Active = !NetworkUtils.IsConnected;
}
