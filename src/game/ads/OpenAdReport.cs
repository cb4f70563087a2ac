namespace Quillon;

/// <summary>Tells the server of an ad that greets the player, who has opened the game or come back to it.</summary>
static class OpenAdReport
{
    const string Mode = "OpenAd";

    public static void Begin(string purpose) => Tell(purpose, AdStatus.AdInitiated, "OAD-I");

    public static void End(string purpose, bool shown, string? network)
    {
        Tell(purpose, shown ? AdStatus.AdSuccess : AdStatus.AdFailed, shown ? "OAD-S" : "OAD-F");
        if (shown) return;
        long now = new DateTimeOffset(Time.UtcNow).ToUnixTimeMilliseconds();
        Constants.CallWatchAdFailed(purpose, Mode, "", network, "No AD Network Availabe", now, now);
    }

    static void Tell(string purpose, AdStatus status, string attempt) =>
        Constants.CallWatchAd(purpose, Mode, "", null, $"{status}", attempt, 0, Device.Platform);
}
