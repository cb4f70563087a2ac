using System.Collections;
using Lyr;

namespace Quillon;

// Looking for a bluetooth headset, whose delay differs from that of every other output.
public sealed partial class APIManager
{
    const int HeadsetAttempts = 10;

    /// <summary>The headset service is there, and no device has been examined since it came.</summary>
    public static bool OnBtServiceConnected;

    public static HeadsetProfile? btobject;

    /// <summary>The classes of device that count as a headset: the wearable one.</summary>
    static readonly int[] listOfBlutoothDevicesCode = [1028];

    public static void OnBluetoothConnectionResult(string? deviceName, int deviceCode) =>
        Constants.IsBluetoothHeadsetConnected = listOfBlutoothDevicesCode.Contains(deviceCode);

    public static bool CheckHeadsetDeviceConnected2()
    {
        int state = HeadsetProfile.OfSystem?.ConnectionState() ?? 0;
        Log.Print($"Headset Connected state:{state}");
        return state == HeadsetProfile.Connected;
    }

    /// <summary>Asks once a second until there is a device: one that was just paired takes a while to connect.</summary>
    public static IEnumerator CheckForBTDevices()
    {
        OnBtServiceConnected = false;
        for (int attempt = 0; attempt < HeadsetAttempts; attempt++)
        {
            yield return Wait.Seconds(1);
            if (FindsDevice()) yield break;
        }
    }

    static void WatchHeadsets()
    {
        if (HeadsetProfile.OfSystem is not { } profile) return;
        Log.Print("-----Calling getprofileproxy----");
        new BlueToothConnectCallback().onServiceConnected(profile);
    }

    void RescanHeadsets()
    {
        if (OnBtServiceConnected) Run(CheckForBTDevices());
    }

    static bool FindsDevice()
    {
        try
        {
            var devices = btobject?.ConnectedDevices() ?? throw new InvalidOperationException("There is no headset service.");
            Log.Print($"connected list-->:{devices.Count}");
            BlueToothConnectCallback.Examine(devices);
            return devices.Count > 0;
        }
        catch (Exception error)
        {
            Log.Print($"ex:{error.Message}");
            if (!CheckHeadsetDeviceConnected2()) return false;
            Log.Print("Connected Success");
            return Constants.IsBluetoothHeadsetConnected = true;
        }
    }
}
