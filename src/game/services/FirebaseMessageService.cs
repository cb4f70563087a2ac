using Lyr;

/// <summary>
/// The way to the push and analytics services. A desktop has neither: the token is made here, topics are only remembered, and
/// events end in the log.
/// </summary>
public sealed class FirebaseMessageService : Component
{
    [SameForAllPlayers] public const string TokenKey = "FCMSToken";

    const string TopicsKey = "PushTopics", TopicOfAll = "QL_Users";

    public static void SubscribeToTopic(string topic) => Topics = Topics.Union([topic]);

    public static void UnsubscribeToTopic(string topic) => Topics = Topics.Except([topic]);

    public static void CallAnalytics(string eventName, string? songName = null) =>
        Log.Print($"Analytics: {eventName}{(songName is null ? "" : $" SongName={songName}")}", LogFilter.GameEvent);

    protected override void OnStart()
    {
        if (Prefs.GetText(TokenKey) == "") Prefs.SetText(TokenKey, Guid.NewGuid().ToString("N"));
        Quillon.PushMessaging.DeliverToken(Prefs.GetText(TokenKey));
        SubscribeToTopic(TopicOfAll);
    }

    static IEnumerable<string> Topics
    {
        get => Prefs.GetText(TopicsKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        set => Prefs.SetText(TopicsKey, string.Join(' ', value));
    }
}
