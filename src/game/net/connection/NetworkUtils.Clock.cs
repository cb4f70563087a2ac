using System.Collections;
using System.Globalization;
using Lyr;
using Lyr.Net;

// The server's clock: its time when it was last asked, plus the real time that has passed here since.
public sealed partial class NetworkUtils
{
    const int TimeTimeout = 4;

    /// <summary>Seconds that the clock may be off before a check sets it: more than an answer takes on its way.</summary>
    const double Tolerance = 10;

    /// <summary>The clock has been set, by the server or for want of it.</summary>
    public static bool IsGlobalTimeFetched;

    /// <summary>No node answered, and the clock is the machine's own.</summary>
    public static bool isTimeFromOffline;

    /// <summary>The test of the nodes has ended.</summary>
    public static bool IsGameInitalializedAtStartUp;

    /// <summary>After every setting of the clock.</summary>
    public static Action? OnGlobalTimeFetched;

    static readonly APIEncryption apiEncryption = new(() => [SavingSystemConfigSO.Instance.offlineModeEncryptionKey]);

    /// <summary>In UTC, so that a change to or from summer time does not move it.</summary>
    static DateTime? globaltimer;

    static double timerOffsetInSec;

    /// <summary>The server's time in the machine's time zone; before the clock is set, the machine's time in UTC.</summary>
    public static DateTime Getglobaltime => globaltimer?.AddSeconds(Time.Real - timerOffsetInSec).ToLocalTime() ?? Time.UtcNow;

    /// <summary>
    /// The server's day, by which it sets prices and counts what can be had: whole days since 1970, in UTC. It changes some seconds
    /// late, since the server's clock may be behind this one.
    /// </summary>
    public static int Today => (Getglobaltime.ToUniversalTime().AddSeconds(-Tolerance) - DateTime.UnixEpoch).Days;

    /// <summary>Whether a moment that an answer has named in Unix milliseconds has passed.</summary>
    public static bool HasPassed(long moment) =>
        moment <= new DateTimeOffset(Getglobaltime.ToUniversalTime()).ToUnixTimeMilliseconds();

    /// <summary>Sets the clock from the tester's address, unless it is set.</summary>
    public static IEnumerator GetGlobalTime()
    {
        while (!IsGameInitalializedAtStartUp) yield return null;
        if (!IsGlobalTimeFetched) yield return FetchGlobalTime();
    }

    public static void GetGlobalTime_SuccessResponse(WebRequest request)
    {
        var serverTime = TimeIn(request) ?? DateIn(request) ?? Getglobaltime.ToUniversalTime();
        var difference = serverTime - Time.UtcNow;
        if (difference.Duration() >= TimeSpan.FromSeconds(1))
            Log.Print($"Server Time is not matching {difference.TotalMilliseconds:0}", LogFilter.Network);
        SetClock(serverTime, isFromMachine: false);
    }

    public static void GetGlobalTime_ErrorResponse()
    {
        OfflineReady = true;
        SetClock(Time.UtcNow, isFromMachine: true);
    }

    internal static WebRequest AskTheTime(string address) => WebRequest.Get(address, TimeTimeout).Send();

    /// <summary>A clock that the server has set once is better than the machine's, so a failure leaves it running.</summary>
    internal static IEnumerator FetchGlobalTime()
    {
        var request = AskTheTime(Instance.ConnectionTesterLink);
        yield return request;
        if (request.Succeeded) GetGlobalTime_SuccessResponse(request);
        else if (!IsGlobalTimeFetched) GetGlobalTime_ErrorResponse();
    }

    /// <summary>While the machine slept, the real time that the clock counts stood still.</summary>
    static void CompareClocks(DateTime serverTime)
    {
        bool isOff = Math.Abs((serverTime - Getglobaltime.ToUniversalTime()).TotalSeconds) > Tolerance;
        if (IsGlobalTimeFetched && isOff) SetClock(serverTime, isFromMachine: false);
    }

    static void SetClock(DateTime utc, bool isFromMachine)
    {
        (globaltimer, timerOffsetInSec) = (utc, Time.Real);
        Log.Print($"{(isFromMachine ? "local" : "Global")} Time: {utc}", LogFilter.Network);
        isTimeFromOffline = isFromMachine;
        IsGlobalTimeFetched = IsGameInitalializedAtStartUp = true;
        OnGlobalTimeFetched?.Invoke();
    }

    static DateTime? TimeIn(WebRequest request)
    {
        // Later than the year 9000 is no time: the clock must be able to run on from it.
        const long Latest = 221_845_392_000_000;
        string body = request.Succeeded ? request.Text : "";
        return apiEncryption.Decrypt(ref body) && long.TryParse(body, out long milliseconds) && milliseconds is > 0 and < Latest
            ? DateTime.UnixEpoch.AddMilliseconds(milliseconds)
            : null;
    }

    static DateTime? DateIn(WebRequest request) =>
        DateTime.TryParse(
            request.AnswerHeader("Date"), CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var date)
            ? date
            : null;
}
