namespace Quillon;

/// <summary>A device that is connected by bluetooth; the bits of its services say what it can do.</summary>
public readonly record struct BluetoothDevice(string Name, int Services)
{
    public const int AudioService = 0x200000;

    public bool OffersAudio => (Services & AudioService) != 0;
}

/// <summary>
/// What the system tells about bluetooth headsets. Where it tells nothing, the delay that the player has calibrated holds for every
/// output.
/// </summary>
/// <param name="find">Asks the system, on another thread: the answer takes longer than a frame.</param>
public sealed class HeadsetProfile(Func<IReadOnlyList<BluetoothDevice>> find)
{
    public static HeadsetProfile? OfSystem { get; set; }

    /// <summary>Those of the last answer.</summary>
    public IReadOnlyList<BluetoothDevice> ConnectedDevices { get; private set; } = [];

    public Task Ask(Action? answered = null) => Background.Run(find, answer =>
    {
        ConnectedDevices = answer.IsCompletedSuccessfully ? answer.Result : [];
        answered?.Invoke();
    });
}
