/// <summary>Asks the system for one permission. A desktop grants it, in the next frame as a dialog would.</summary>
public sealed class PermissionManager
{
    public interface IPermissionListener
    {
        void onPermissionGranted();

        void onPermissionDenied();
    }

    public void requestPermissionGranted(string permission, IPermissionListener listener) =>
        Background.Post(listener.onPermissionGranted);
}
