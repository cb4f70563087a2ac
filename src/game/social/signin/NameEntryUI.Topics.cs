namespace Quillon;

// The push topics by which players are reached who joined, or were last here, on a certain day.
public sealed partial class NameEntryUI
{
    const string JOINED_DATE_PREFKEY = "JoinDate", VisitKey = "VisitDate", LastDayKey = "LastLaunchDay";

    /// <summary>Once a day, and at every sign-in that was made by hand.</summary>
    static void SetSubscribers(bool isFirstTime)
    {
        string day = NetworkUtils.Getglobaltime.ToString("MM/dd/yyyy"), lastDay = Prefs.GetText(LastDayKey);
        if (day == lastDay && !isFirstTime) return;

        List<string> joined = [], left = [];
        if (isFirstTime) Join("JOINED_", JOINED_DATE_PREFKEY);
        if (lastDay != "")
        {
            FirebaseMessageService.UnsubscribeToTopic(Prefs.GetText(VisitKey));
            left.Add(Prefs.GetText(VisitKey));
        }
        Join("VISITEDDAY_", VisitKey);
        Prefs.SetText(LastDayKey, day);
        Constants.CallApi(new UpdateTopicsRequest
        {
            fcmDeviceId = Prefs.GetText(FirebaseMessageService.TokenKey),
            subscribedTopics = joined,
            unsubscribedTopics = left,
        });

        void Join(string prefix, string key)
        {
            FirebaseMessageService.SubscribeToTopic(prefix + day);
            Prefs.SetText(key, prefix + day);
            joined.Add(prefix + day);
        }
    }
}
