using System.Runtime.InteropServices;

namespace Quillon;

/// <summary>What the sign-in tells of the device. Beyond the game's own id for it, a desktop gives nothing personal.</summary>
public sealed class AndroidNativeWrapper
{
    public UserDeviceInfo userDeviceInfo => field ??= new()
    {
        dvId = Device.Id,
        osVersion = RuntimeInformation.OSDescription,
        deviceHardware = RuntimeInformation.OSArchitecture.ToString(),
        deviceResolution = $"{Screen.Width}x{Screen.Height}",
        deviceType = "desktop",
        gpId = "",
        sdkVersion = "",
        deviceBrand = "",
        manufacture = "",
        deviceModel = "",
        deviceImei = "",
        androidId = "",
        longitude = "",
        latitude = "",
        simNetworkType = "",
        networkCountry = "",
        simSerialNumber = "",
        deviceDisplay = "",
        deviceProduct = "",
        deviceSerialNumber = "",
        deviceUser = "",
    };
}
