using Lyr;

namespace Quillon;

/// <summary>Hears the system's headset service come and go, on any thread, and notes whether a headset is in use.</summary>
public sealed class BlueToothConnectCallback
{
    public void onServiceConnected(HeadsetProfile proxy) => Background.Post(() =>
    {
        (APIManager.OnBtServiceConnected, APIManager.btobject) = (true, proxy);
        try
        {
            // Without a device the flag stays set, so that the next return of the focus looks again.
            var devices = proxy.ConnectedDevices();
            if (devices.Count == 0) return;
            Examine(devices);
            APIManager.OnBtServiceConnected = false;
        }
        catch (Exception error)
        {
            Log.Print($"ex:{error.Message}");
        }
        if (APIManager.CheckHeadsetDeviceConnected2()) Constants.IsBluetoothHeadsetConnected = true;
    });

    public void onServiceDisconnected() => Background.Post(() =>
    {
        APIManager.OnBtServiceConnected = Constants.IsBluetoothHeadsetConnected = false;
        Log.Print("BT SERVICE DISCONNECTED");
    });

    /// <summary>The last device decides.</summary>
    internal static void Examine(IReadOnlyList<BluetoothDevice> devices)
    {
        foreach (var device in devices)
        {
            Log.Print($"Connected To:{device.Name}");
            Constants.IsBluetoothHeadsetConnected = device.OffersAudio;
            Log.Print($"Supported audio--{device.OffersAudio}");
            MainMenuUIScreen.instance.OrNull()?.CheckBluetoothStatusAndPlayerPrefs();
        }
    }
}
