using Lyr;

namespace Quillon;

/// <summary>Hears the system's headset service come and go, and notes whether a headset is in use.</summary>
public sealed class BlueToothConnectCallback
{
    public void onServiceConnected(HeadsetProfile proxy)
    {
        APIManager.btobject = proxy;

        // Without a device the next return of the focus looks again.
        APIManager.OnBtServiceConnected = !Examine(proxy);
        if (APIManager.CheckHeadsetDeviceConnected2()) Constants.IsBluetoothHeadsetConnected = true;
    }

    public void onServiceDisconnected()
    {
        APIManager.OnBtServiceConnected = Constants.IsBluetoothHeadsetConnected = false;
        Log.Print("BT SERVICE DISCONNECTED");
    }

    /// <summary>Says whether there are any devices. The last one decides.</summary>
    internal static bool Examine(HeadsetProfile profile)
    {
        foreach (var device in profile.ConnectedDevices)
        {
            Log.Print($"Connected To:{device.Name}");
            Constants.IsBluetoothHeadsetConnected = device.OffersAudio;
            Log.Print($"Supported audio--{device.OffersAudio}");
            MainMenuUIScreen.instance.OrNull()?.CheckBluetoothStatusAndPlayerPrefs();
        }
        return profile.ConnectedDevices.Count > 0;
    }
}
