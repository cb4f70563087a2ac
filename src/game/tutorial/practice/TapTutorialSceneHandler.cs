using Lyr;

namespace Quillon;

/// <summary>Keeps the scene of the tapping practice going. Its tutorials may wait for gestures.</summary>
public sealed class TapTutorialSceneHandler : SceneHandler
{
    protected override bool Initialize()
    {
        inputManager.canTakeInput = true;
        After(0, () => initProgressCallback?.Invoke(100));
        return true;
    }
}
