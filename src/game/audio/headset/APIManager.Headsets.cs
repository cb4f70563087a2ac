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

    /// <summary>Whether any device is a headset, and not only the last.</summary>
    public static bool CheckHeadsetDeviceConnected2()
    {
        bool isConnected = btobject?.ConnectedDevices.Any(device => device.OffersAudio) == true;
        Log.Print($"Headset Connected state:{isConnected}");
        return isConnected;
    }

    /// <summary>Asks once a second until there is a device: one that was just paired takes a while to connect.</summary>
    public static IEnumerator CheckForBTDevices()
    {
        OnBtServiceConnected = false;
        for (int attempt = 0; attempt < HeadsetAttempts; attempt++)
        {
            yield return Wait.Seconds(1);
            yield return btobject!.Ask();
            Log.Print($"connected list-->:{btobject.ConnectedDevices.Count}");
            if (BlueToothConnectCallback.Examine(btobject)) yield break;
        }
    }

    static void WatchHeadsets()
    {
        if (HeadsetProfile.OfSystem is not { } profile) return;
        var listener = new BlueToothConnectCallback();
        CallProfile();

        // A headset takes the sound along when it comes, and gives it back when it goes.
        Audio.DeviceChanged += () =>
        {
            listener.onServiceDisconnected();
            CallProfile();
        };

        void CallProfile()
        {
            Log.Print("-----Calling getprofileproxy----");
            profile.Ask(() => listener.onServiceConnected(profile));
        }
    }

    void RescanHeadsets()
    {
        if (OnBtServiceConnected) Run(CheckForBTDevices());
    }
}
