using System.Collections;
using Lyr;

namespace Quillon;

// Push tokens and messages.
public sealed partial class APIManager
{
    /// <summary>From the latest message that carried one; the next sign-in takes it along.</summary>
    public string notificationId = "";

    /// <summary>The notification with which the game was opened.</summary>
    public BaseNotification? notificationData;

    public void SetNotificationMessage(BaseNotification? notification) => notificationData = notification;

    public BaseNotification? GetNotificationDataIfAvailable() => notificationData;

    /// <summary>Reports the first token of an installation; later ones travel with the sign-in.</summary>
    public void UpdateToken(string? token)
    {
        if (Prefs.GetText(Constants.FCMDeviceTokengenerated) != "") return;

        if (!string.IsNullOrEmpty(token) && AppNetController.Getuserid != "")
            Constants.CallApi(new UpdateInfoRequest { fcmKey = token });
        Prefs.SetText(Constants.FCMDeviceTokengenerated, token);
    }

    void OnMessageReceived(IReadOnlyDictionary<string, string>? data)
    {
        if (data is null) return;
        if (data.TryGetValue("deeplinkURL", out string? link)) Links.Open(link);
        if (!data.TryGetValue("notificationId", out string? id)) return;

        notificationId = id;
        if (!data.TryGetValue("ack_url", out string? address)) return;
        Run(PostWebRequest(address,
        [
            new("deviceId", Device.Id),
            new("fcmId", Prefs.GetText("FCMSToken")),
            new("notificationId", id),
            new("userId", AppNetController.Getuserid),
        ]));
    }

    static IEnumerator PostWebRequest(string address, KeyValuePair<string, string>[] form)
    {
        var request = WebRequest.Post(address, WebRequest.FormBody(form), FileTimeout);
        yield return request.Send();
        if (!request.Succeeded) Log.Warning(request.Error);
        Log.Print($"{address} {request.Status}", LogFilter.Network);
    }
}
