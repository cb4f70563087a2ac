using Lyr;

namespace Quillon;

/// <summary>The game as a whole: what it is made of, and its first scene.</summary>
public static class QuillonGame
{
    /// <summary>Makes every scene, template and configuration asset known. Each is built only when it is asked for.</summary>
    public static void Register()
    {
        UserStateConfig.Register();
        LoadingScene.Register();
        SFXController.RegisterContent();
        UI.InterfaceTemplates.Register();
    }

    /// <summary>Opens the splash scene, from which all else follows.</summary>
    public static void Start()
    {
        Register();
        Scenes.LoadNow(nameof(SceneType.Splash));
    }
}
