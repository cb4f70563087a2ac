/// <summary>What a program may do on a phone only after it has asked. A desktop has granted everything.</summary>
public sealed class PermissionGranter : Component
{
    public const string WRITE_EXTERNAL_STORAGE = "WRITE_EXTERNAL_STORAGE";
    public const string PERMISSION_GRANTED = "PERMISSION_GRANTED", PERMISSION_DENIED = "PERMISSION_DENIED";

    /// <summary>Hears the answer to a request that was needed.</summary>
    public static Action<bool>? PermissionRequestCallback;

    public static bool IsPermissionGranted(string permission) => true;

    public static void GrantPermission(string permission, string permissionNameInAppSettings, string title, string message,
        string isDialog, string isFirstTimeLaunch) => Journal.Info($"Permission Granted to : {permission}");

    /// <summary>Any other answer than the one that grants counts as a refusal.</summary>
    public void permissionRequestCallbackInternal(string message)
    {
        Journal.Info($"permissionRequestCallbackInternal {message}");
        PermissionRequestCallback?.Invoke(message == PERMISSION_GRANTED);
    }
}
