namespace Quillon;

/// <summary>Knows the device. A desktop can be asked directly, so all is known from the start.</summary>
public sealed class AndroidNativeWrapper
{
    public DeviceInfo deviceInfo { get; } = new();
}
