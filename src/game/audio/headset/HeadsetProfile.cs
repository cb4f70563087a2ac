namespace Quillon;

/// <summary>A device that is connected by bluetooth; the bits of its services say what it can do.</summary>
public readonly record struct BluetoothDevice(string Name, int Services)
{
    public const int AudioService = 0x200000;

    public bool OffersAudio => (Services & AudioService) != 0;
}

/// <summary>
/// What the system tells about bluetooth headsets. A desktop tells nothing and has none: there the delay that the player has
/// calibrated holds for every output.
/// </summary>
public sealed record HeadsetProfile(Func<IReadOnlyList<BluetoothDevice>> ConnectedDevices, Func<int> ConnectionState)
{
    /// <summary>The connection state of a profile that has a headset.</summary>
    public const int Connected = 2;

    public static HeadsetProfile? OfSystem { get; set; }
}
