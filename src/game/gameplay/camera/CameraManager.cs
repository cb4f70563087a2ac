namespace Lyr.Engine;

/// <summary>Switches between the cameras of a scene by their numbers.</summary>
public sealed class CameraManager
{
    public List<GameCamera> sceneCameras = [];
    public GameCamera? currentCamera, prevCamera;

    public void Initialize(List<GameCamera>? cameras)
    {
        sceneCameras = cameras ?? sceneCameras;
        currentCamera ??= sceneCameras.FirstOrDefault();
    }

    public GameCamera? GetCamera(int camID) => sceneCameras.Find(camera => camera.CamType == camID);

    /// <summary>Changes to a camera; an unknown number changes nothing.</summary>
    public GameCamera? EnableCamera(int camID)
    {
        if (GetCamera(camID) is not { } camera)
        {
            Log.Print($"Could not found the camera : {camID}, please re-check the Cam IDs set to each GameCamera",
                LogFilter.Game);
            return null;
        }
        prevCamera = currentCamera;
        ChangeTo(camera);
        return camera;
    }

    /// <summary>Changes to a camera; an unknown number leaves the scene without one.</summary>
    public void SwitchCamera(int type)
    {
        if (currentCamera?.CamType != type) ChangeTo(GetCamera(type));
    }

    /// <summary>Shows or hides a camera beside the current one.</summary>
    public void EnableAdditionalCamera(int type, bool isEnable) => GetCamera(type)?.Node.Active = isEnable;

    void ChangeTo(GameCamera? camera)
    {
        currentCamera?.Node.Active = false;
        currentCamera = camera;
        currentCamera?.Node.Active = true;
    }
}
