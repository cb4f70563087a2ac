namespace Quillon;

/// <summary>What the sign-in tells of the device and of the game on it.</summary>
public sealed class DeviceInfo
{
    public NativeDeviceData userDeviceInfo = new();
    public GameVersionInfo gameInformation = new();
}

public sealed class GameVersionInfo
{
    public string buildVersion = Device.AppVersion;
}

/// <summary>Goes into the request under the same names. Beyond the game's own id, a desktop tells nothing personal.</summary>
public sealed class NativeDeviceData
{
    public string dvId = Device.Id;
    public string osVersion = System.Runtime.InteropServices.RuntimeInformation.OSDescription;
    public string deviceHardware = $"{System.Runtime.InteropServices.RuntimeInformation.OSArchitecture}";
    public string deviceResolution = $"{Screen.Width}x{Screen.Height}";
    public string deviceType = "desktop";
    public string gpId = "", sdkVersion = "", deviceBrand = "", manufacture = "", deviceModel = "", deviceImei = "";
    public string androidId = "", longitude = "", latitude = "", simNetworkType = "", networkCountry = "";
    public string simSerialNumber = "", deviceDisplay = "", deviceProduct = "", deviceSerialNumber = "", deviceUser = "";
}
