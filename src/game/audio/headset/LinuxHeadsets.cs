using System.ComponentModel;
using System.Diagnostics;

namespace Quillon;

/// <summary>Finds bluetooth headsets on Linux, whose own program for the system's bus spares the game a library.</summary>
public static class LinuxHeadsets
{
    /// <summary>It must not start a bluetooth service that the player has switched off.</summary>
    static readonly string[] Question =
    [
        "--system", "--auto-start=no", "--timeout=2", "--json=short",
        "call", "org.bluez", "/", "org.freedesktop.DBus.ObjectManager", "GetManagedObjects",
    ];

    public static IReadOnlyList<BluetoothDevice> Find()
    {
        try
        {
            using var bus = Process.Start(
                new ProcessStartInfo("busctl", Question) { RedirectStandardOutput = true, RedirectStandardError = true })!;
            return Read(bus.StandardOutput.ReadToEnd());
        }
        catch (Win32Exception)
        {
            return [];
        }
    }

    /// <summary>The headsets among all that the service knows: adapters, and devices of every kind, connected or not.</summary>
    internal static IReadOnlyList<BluetoothDevice> Read(string answer) =>
    [
        .. (Json.Tree(answer)?.SelectTokens("data[0].*['org.bluez.Device1']") ?? [])
            .Where(device => (bool?)device.SelectToken("Connected.data") == true)
            .Select(device => new BluetoothDevice($"{device.SelectToken("Alias.data")}", (int?)device.SelectToken("Class.data") ?? 0))
            .Where(device => device.OffersAudio),
    ];
}
