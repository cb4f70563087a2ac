using System.Text;
using Lyr.Net.Transactions;

namespace Quillon;

// Who is playing, and on what.
public sealed partial class AppNetController
{
    // Preference keys: the user id as older versions kept it, the user id, and the name.
    public const string userID = "userID";
    public const string secretUserID = "QLMagic";
    public const string userName = "userName";

    /// <summary>The number of a first sign-in that has no answer yet.</summary>
    const string NewcomerKey = "FirstSignIn";

    // Read from the preferences when empty; a sign-out empties it.
    public static string? userIDVal;

    // Made with the first sign-in, when the window has its size.
    public static AndroidNativeWrapper nativeWrapper => field ??= new();

    /// <summary>Empty until a sign-in has been answered.</summary>
    public static string Getuserid
    {
        get
        {
            if (!string.IsNullOrEmpty(userIDVal)) return userIDVal;
            if (Prefs.GetText(secretUserID) == "") AdoptLegacyUserId();

            string stored = Prefs.GetText(secretUserID);
            byte[] bytes = new byte[stored.Length];
            return userIDVal = Convert.TryFromBase64String(stored, bytes, out int length)
                ? Encoding.UTF8.GetString(bytes, 0, length)
                : "";
        }
    }

    /// <summary>As the player last signed in or was renamed.</summary>
    public static string GetuserName => Prefs.GetText(userName);

    public static void SaveUserId(string userId)
    {
        Prefs.SetText(secretUserID, Convert.ToBase64String(Encoding.UTF8.GetBytes(userId)));
        userIDVal = userId;
    }

    static bool IsNewcomer(IBaseRequestDefination request) =>
        request is LoginRequest { userId: null or "", userSocialinfo: null or { googleId: "", facebookId: "" } };

    /// <summary>
    /// The server may have made the account although its answer never came. Asked under the same number, even after a restart,
    /// it does not make another.
    /// </summary>
    int NumberOfNewcomer()
    {
        if (!Prefs.Has(NewcomerKey)) Prefs.SetInt(NewcomerKey, ++lastRequestNumber);
        return Prefs.GetInt(NewcomerKey);
    }

    static void AdoptLegacyUserId()
    {
        if (!Prefs.Has(userID)) return;
        if (Prefs.GetText(userID) is { Length: > 0 } legacy) SaveUserId(legacy);
        Prefs.Delete(userID);
    }

    static string InitializeDeviceData(LoginRequest login)
    {
        var known = nativeWrapper.deviceInfo;
        var device = login.userDeviceInfo = Json.Read<UserDeviceInfo>(Json.Write(known.userDeviceInfo));
        device.userName = login.userName;
        device.deviceTotalMemory = Device.MemoryInMegabytes;
        Prefs.SetText("dvId", device.dvId ?? "");

        login.gameInformation = new GameInformation { buildVersion = known.gameInformation.buildVersion };
        (login.attributes ??= []).Add(new Attributes("deviceOS", Device.Platform));
        return Json.Write(login);
    }
}
