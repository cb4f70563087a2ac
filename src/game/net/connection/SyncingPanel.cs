using Lyr.GameEvents;
using Quillon.UI.Kit;

namespace Lyr.Net;

/// <summary>Covers the screen while the offline queue is replayed.</summary>
public sealed partial class SyncingPanel : Component
{
    public const string TemplatePath = "SyncingCanvas";

    public static SyncingPanel? instance;
    public static bool isSyncing;

    public Node image = null!;

    /// <summary>In degrees a second.</summary>
    public float rotationSpeed = -300;

    Bar progress = null!;

    /// <summary>The requests that were settled while it was shown.</summary>
    int settled;

    public void Init()
    {
        if (instance != null)
        {
            Node.Destroy();
            return;
        }
        instance = this;
        Node.KeepAcrossScenes();
        Node.Active = false;
    }

    protected override void OnStep() => image.Turn(Vector3.UnitZ, rotationSpeed * Time.UnscaledDelta);

    public void ShowPopUp()
    {
        if (!NetworkUtils.OfflineReady) HidePopUp();
        else if (!isSyncing) Show(true);
    }

    /// <summary>Called before each request: after many runs there are hundreds, and this takes a minute.</summary>
    /// <param name="waiting">How many are left, with this one.</param>
    public void ShowProgress(int waiting) => progress.Value = (float)settled / (settled++ + waiting);

    public void HidePopUp()
    {
        if (!isSyncing) return;

        // Hidden first: listeners ask the server for fresh data, which they would not get during a replay.
        Show(false);
        Utils.EventAsync(new SyncCompletedEvent());
    }

    void Show(bool shown)
    {
        Node.Active = isSyncing = NetworkUtils.IsBackBlocked = shown;
        settled = 0;
    }
}
