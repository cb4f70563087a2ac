using Lyr.GameEvents;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

// The no-internet panel is a thing of its own, outside the scene's one popup: it also shows where there are no screens.
public static partial class Constants
{
    /// <summary>Seconds between a failure behind the open panel and its retry, which would otherwise spin.</summary>
    const float RetryPause = 1;

    static UIPopupPanel? noInternetPanel;

    /// <summary>A panel that went with its scene no longer counts.</summary>
    public static bool isOfflinePopupOpen => noInternetPanel != null;

    /// <summary>
    /// Shows the panel and runs the callback when it is closed. With <paramref name="autoCallBack"/>, a report that finds
    /// a panel open shows no second one and runs its callback by itself.
    /// </summary>
    /// <returns>The new panel, if there is one.</returns>
    public static UIPopupPanel? ShowNoInternet(string? title, string? description, Action? callback, bool autoCallBack)
    {
        if (isOfflinePopupOpen && autoCallBack)
        {
            if (callback is not null) Calls.After(RetryPause, callback, realTime: true);
            return null;
        }
        if (Content.Load<Template>(UIPopupPanel.NoInternetPath)?.Make().Get<UIPopupPanel>() is not { } panel) return null;

        bool translated = LocalizationManager.Instance.LocalizeDataLoaded && panel.CheckForLocalization();
        if (string.IsNullOrEmpty(title)) title = translated ? "Id_Pop_NoInternet_Networkdisconnected" : "NETWORK DISCONNECTED!";
        if (string.IsNullOrEmpty(description))
        {
            description = translated ? "Id_Pop_NoInternet_NetworkUnstable"
                : "Network Unstable, Connection Lost or No Internet connection detected. "
                + "Please make sure your device is connected to stable Wi-Fi or Data Connection.!";
        }
        noInternetPanel = panel;
        panel.Setup_Extended(null, title, description, onYes: null, OnClose);
        return panel;

        void OnClose()
        {
            Utils.EventAsync(new UIEvent(-1, "CloseBtn"));
            Utils.EventAsync(new OnClosePopUpEvent());
            if (noInternetPanel == panel) noInternetPanel = null;
            callback?.Invoke();
        }
    }
}
