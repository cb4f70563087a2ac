using Lyr;
using Quillon;

/// <summary>Lets the logo stand a little into the intro for a known player, and takes it away for a new one.</summary>
public sealed class SplashLogoHandler : Component
{
    const float Lingering = 2;

    protected override void OnWake()
    {
        Node.KeepAcrossScenes();
        Scenes.Loaded += CheckTheSceneLoaded;
    }

    protected override void OnDestroyed() => Scenes.Loaded -= CheckTheSceneLoaded;

    void CheckTheSceneLoaded(string scene, LoadMode mode)
    {
        if (scene == nameof(SceneType.Splash)) return;
        if (scene == nameof(SceneType.Intro) && AppNetController.Getuserid != "") Node.Destroy(Lingering);
        else Node.Destroy();
    }
}
