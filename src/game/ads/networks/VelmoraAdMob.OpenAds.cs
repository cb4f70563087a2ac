using System.Globalization;

namespace PluginManager.Ads;

// When an ad may greet the player: not right after another ad, and only one who has not been away for long.
public sealed partial class VelmoraAdMob
{
    const string MinimisedKey = "OpenAd_Opentime", ClosedKey = "OpenAd_AdRestarttime";

    /// <summary>The menu's loading is to show an app-open ad.</summary>
    public static bool showforcedopenad;

    /// <summary>Another ad was shown so lately that none may greet the player.</summary>
    static bool oninit;

    // Seconds of real time: when that ad began, when the player last left, and how long he was away since.
    static double adstarttime, lastouttime, outstayedtime;

    public static TimeSpan AdRestartTimeSpan => Since(ClosedKey);

    public static TimeSpan LastMinimiseTimeSpan => Since(MinimisedKey);

    public static void SetAppMinimiseTime() => Stamp(MinimisedKey);

    public static void SetAppRestartTime() => Stamp(ClosedKey);

    public static void InitOpenAdBlockTime()
    {
        (outstayedtime, adstarttime, lastouttime) = (0, Time.Real, Time.Real);
        oninit = true;
    }

    /// <summary>The game leaves the foreground.</summary>
    public static void OutFocusRecordforOpenAd()
    {
        if (oninit) lastouttime = Time.Real;
    }

    /// <summary>
    /// To be asked once at each return: whether the player has spent so many seconds in the game since the last other ad.
    /// </summary>
    public static bool ShowOpenAdTimeLapse(float holdSeconds)
    {
        if (!oninit) return true;
        outstayedtime += Time.Real - lastouttime;
        oninit = Time.Real - adstarttime - outstayedtime <= holdSeconds;
        return !oninit;
    }

    static void Stamp(string key) => Prefs.SetText(key, $"{Time.LocalNow.ToBinary()}");

    static TimeSpan Since(string key) => long.TryParse(Prefs.GetText(key), CultureInfo.InvariantCulture, out long stamp)
        ? Time.LocalNow - DateTime.FromBinary(stamp)
        : TimeSpan.Zero;
}
