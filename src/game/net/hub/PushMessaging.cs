namespace Quillon;

/// <summary>Where a platform's push service hands in what it receives. A desktop has no such service.</summary>
public static class PushMessaging
{
    public static event Action<string?>? TokenReceived;
    public static event Action<IReadOnlyDictionary<string, string>?>? MessageReceived;

    public static void DeliverToken(string? token) => TokenReceived?.Invoke(token);

    public static void DeliverMessage(IReadOnlyDictionary<string, string>? data) => MessageReceived?.Invoke(data);
}
