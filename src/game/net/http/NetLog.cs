using System.Text.RegularExpressions;

namespace Lyr.Net;

/// <summary>Logs what goes over the line. Logs can be uploaded, and a user id is all that it takes to be that player.</summary>
static partial class NetLog
{
    public static void Print(string heading, string? json) => Log.Print(new Line(heading, json ?? ""), LogFilter.Network);

    public static string Masked(string json) => PrivateMember().Replace(json, "\"${name}\":\"***\"");

    [GeneratedRegex("""
        "(?<name>userId|friendId|senderId|receiverId|socialId|fcmKey|fcmDeviceId|deviceId|userDeviceInfo|userSocialinfo
                |DeviceId","value)"\s*:\s*
        (?: "(?:[^"\\]|\\.)*" | \{ (?:[^"}]|"(?:[^"\\]|\\.)*")* \} )
        """, RegexOptions.IgnorePatternWhitespace | RegexOptions.ExplicitCapture)]
    private static partial Regex PrivateMember();

    /// <summary>An answer can have a megabyte, so it is masked only when a sink asks for the text.</summary>
    sealed record Line(string Heading, string Json)
    {
        public override string ToString() => Heading + Masked(Json);
    }
}
