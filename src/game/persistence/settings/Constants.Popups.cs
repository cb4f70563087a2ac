using System.Collections;
using Lyr;
using Lyr.Events;
using Lyr.GameEvents;
using Lyr.Net.Transactions;
using Lyr.UI;
using static Lyr.GameConsts;

namespace Quillon;

// The standard ways of telling the player that something went wrong. Texts are ids of the text table unless said otherwise.
public static partial class Constants
{
    /// <summary>
    /// Says that the server has refused something, or did not answer. How it refused is for the log and the server's makers.
    /// </summary>
    public static void ShowError(IBaseResponseDefination? response, Action? onClose)
    {
        if (response is null)
        {
            ShowNetworkError(onClose);
            return;
        }
        var operation = (GamePacketType)response.PacketType;
        Log.Warning($"{operation} API: {response.Status}, {response.Message}");
        ShowNotice("ID_POP_SOMETHINGWENTWRONG", ReasonOf(response), InfoIconType.APIFailed, onClose);
        if (response.IsOffline || operation == GamePacketType.None) return;

        APIManager.instance?.CallPotentialIssue($"{operation}-FAILED", $"API FAILED:{operation} API:  {response.Status},"
            + $"Reason-{response.Message}, Request - {AppNetController.GetRequestCache(response.PacketType)}");
    }

    /// <summary>The text that tells a player why something was refused. Most refusals only name a reason in English.</summary>
    public static string ReasonOf(IBaseResponseDefination response) =>
        response.IsOffline ? "ID_POP_FEATURENOTAVAILABLEOFFLINE"
        : IsTextId(response.Message) ? response.Message!
        : "ID_POP_TRYAGAIN";

    public static void ShowError(UIPopUPEvent popup, InfoIconType icon)
    {
        popup.IsAwaited = popup.cancelEvent is not null;
        Show(popup, icon, UIPopUpPrefabType.Extended);
    }

    public static void ShowPopUPError(UIPopUPEvent popup, InfoIconType icon) => Show(popup, icon, UIPopUpPrefabType.Basic);

    /// <summary>
    /// Says that the server could not be asked or did not answer as it should; or why, when its answer names a text for that.
    /// </summary>
    public static void ShowNetworkError(Action? callback, IBaseResponseDefination? answer = null)
    {
        if (answer?.Message is { } reason && IsTextId(reason))
            ShowNotice("ID_POP_SOMETHINGWENTWRONG", reason, InfoIconType.APIFailed, callback);
        else
            ShowNotice("ID_POP_NETWORKERROR", "ID_POP_NETWORKERRORDES1", InfoIconType.ConnectionError, callback);
    }

    public static void ShowNotAvailable(Action? callback, string message = "") => ShowNotice(
        "Id_Pop_Alertofflinemode", message == "" ? "Id_Pop_Featurenotavailableoffline" : message, InfoIconType.NoInternet,
        callback);

    public static void ShowNotAccountDelete(Action? callback, string message) =>
        ShowNotice(message, "ID_POP_GAMECLOSES", InfoIconType.LeaveGame, callback);

    public static void OfflineTimeout(Action? callback) =>
        ShowNotice("Id_Pop_OfflineTimeout", "Id_Pop_offlinetimeperiodended", InfoIconType.NoInternet, callback);

    public static void ServerConnectionFailed(Action? callback) =>
        ShowNotice("Id_Pop_connectionLost", "Id_Pop_connectionRequired", InfoIconType.ConnectionError, callback);

    /// <summary>
    /// Asks a question that must not get lost: again and again until there is an answer, since a request is dropped while a scene
    /// loads or another popup is open.
    /// </summary>
    public static void AskUntilAnswered(string title, string message, InfoIconType icon, Action onYes, Action onNo)
    {
        bool isAnswered = false;
        Utils.EventAsync(new StartCoroutineEvent(Ask()));

        IEnumerator Ask()
        {
            while (!isAnswered)
            {
                ShowPopUPError(new UIPopUPEvent(title, message, () => Answer(onYes), () => Answer(onNo)), icon);
                yield return Wait.Seconds(0.5f);
            }
        }

        void Answer(Action action)
        {
            isAnswered = true;
            action();
        }
    }

    /// <summary>Asks whether the player wants to leave the game, and does so on yes.</summary>
    public static void AskToLeave() => ShowPopUPError(
        new UIPopUPEvent("Id_Pop_LeaveGame", "Id_Pop_Wanttoleave", Engine.Quit, noEvent: null), InfoIconType.LeaveGame);

    /// <summary>For the splash scene: its button ends the program.</summary>
    public static void ShowUnderMaintenancePopup(Action? callback = null) =>
        Utils.EventAsync(new ShowAssetDownloadOrConfigurationFailedSignal(
            Engine.Quit, "UnderMaintenance", "We are under maintenance.Please try again Later", autoCallBackExecution: false));

    /// <summary>Leads to the store, and comes back a second after every closing: this version cannot be played.</summary>
    public static void ShowUnsupportedPopup(
        string? title, string? message, string? playStoreUrl, string? appStoreUrl, float delay)
    {
        bool isClosed = false;
        Utils.EventAsync(new StartCoroutineEvent(Insist()));

        IEnumerator Insist()
        {
            yield return Wait.Until(() => APIManager.instance != null);
            yield return Wait.Seconds(delay);

            // Asked for again and again: a request is dropped while a scene loads or another popup is open.
            while (!isClosed)
            {
                ShowPopUPError(new UIPopUPEvent(title ?? "", message, OpenStore), InfoIconType.QuillonLogo);
                yield return Wait.Seconds(1);
            }
        }

        void OpenStore()
        {
            isClosed = true;
            WebPages.Open(playStoreUrl);
            ShowUnsupportedPopup(title, message, playStoreUrl, appStoreUrl, delay: 1);
        }
    }

    /// <summary>Nothing is shown: whoever asks only goes on.</summary>
    public static void ShowOfflineSuccessPopup(Action? callback) => callback?.Invoke();

    /// <summary>Whether the server speaks in the player's language, and not in its own.</summary>
    static bool IsTextId(string? message) => message?.StartsWith("ID_", StringComparison.Ordinal) == true;

    static void ShowNotice(string title, string message, InfoIconType icon, Action? onClose) =>
        ShowError(new UIPopUPEvent(title, message, onClose), icon);

    static void Show(UIPopUPEvent popup, InfoIconType icon, UIPopUpPrefabType layout)
    {
        popup.uIPopUpPrefabType = layout;
        if (APIManager.instance?.infoIcons.ElementAtOrDefault((int)icon) is { } drawing) popup.icon ??= new EngineSprite(drawing);
        Utils.EventAsync(popup);
    }
}
