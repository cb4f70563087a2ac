using Lyr.GameEvents;
using Lyr.UI;
using Quillon.AppEvents;

namespace Quillon;

// The no-internet panel is a thing of its own, outside the scene's one popup: it also shows where there are no screens.
public static partial class Constants
{
    /// <summary>Seconds between a failure behind the open panel and its retry, which would otherwise spin.</summary>
    const float RetryPause = 1;

    static NoInternetReport? lastReport;

    /// <summary>A panel that went with its scene no longer counts.</summary>
    public static bool isOfflinePopupOpen => lastReport?.Panel != null;

    /// <summary>
    /// Shows the panel and runs the callback when it is closed. With <paramref name="autoCallBack"/>, a report that finds
    /// a panel open shows no second one and runs its callback by itself. One that would say the same again joins the open panel.
    /// </summary>
    /// <returns>The panel that says it, if there is one.</returns>
    public static UIPopupPanel? ShowNoInternet(
        string? title, string? description, Action? callback, bool autoCallBack, object?[]? arguments = null)
    {
        (title, description) = (title ?? "", description ?? "");
        if (isOfflinePopupOpen && autoCallBack)
        {
            if (callback is not null) Calls.After(RetryPause, callback, realTime: true);
            return null;
        }
        if (isOfflinePopupOpen && (lastReport!.Title, lastReport.Description) == (title, description))
        {
            lastReport.Closed = lastReport.Closed - callback + callback;
            return lastReport.Panel;
        }
        if (Content.Load<Template>(UIPopupPanel.NoInternetPath)?.Make().Get<UIPopupPanel>() is not { } panel) return null;

        var report = lastReport = new(panel, title, description) { Closed = callback };
        bool translated = LocalizationManager.Instance.LocalizeDataLoaded && panel.CheckForLocalization();
        if (title == "") title = translated ? "Id_Pop_NoInternet_Networkdisconnected" : "NETWORK DISCONNECTED!";
        if (description == "")
        {
            description = translated ? "Id_Pop_NoInternet_NetworkUnstable"
                : "Network Unstable, Connection Lost or No Internet connection detected. "
                + "Please make sure your device is connected to stable Wi-Fi or Data Connection.!";
        }
        panel.Setup_Extended(null, title, description, onYes: null, OnClose, messageArguments: arguments);
        return panel;

        void OnClose()
        {
            Utils.EventAsync(new UIEvent(-1, "CloseBtn"));
            Utils.EventAsync(new OnClosePopUpEvent());
            if (lastReport == report) lastReport = null;
            report.Closed?.Invoke();
        }
    }

    sealed record NoInternetReport(UIPopupPanel Panel, string Title, string Description)
    {
        /// <summary>All who want to know that the player has closed the panel.</summary>
        public Action? Closed { get; set; }
    }
}
