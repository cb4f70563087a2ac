using Lyr;
using Quillon.Art;
using Quillon.UI;

namespace Quillon;

/// <summary>The first scene: the logo plays while the controllers start and the configuration comes.</summary>
public static class SplashScene
{
    /// <summary>The logo's last chord rings out over the menu, which a known player may reach before.</summary>
    const float LastChordSeconds = 1;

    public static void Register() => Scenes.Register(nameof(SceneType.Splash), (int)SceneType.Splash, Build);

    static void Build()
    {
        var picture = new Node("Splash");
        picture.Add<Canvas>();
        picture.AddChild("Sunset").Stretch().Add(new Sunset { FillsWindow = true });
        var details = picture.AddChild("LoadingBarDetails").Stretch();

        // A root of its own, since it may outlive the scene.
        var logo = new Node("Logo");
        logo.Add(new Canvas { Order = CanvasOrders.Logo, TakesPointer = false });
        logo.AddChild("Picture").Stretch().Add<Logo>();
        logo.Add(new AudioSource { FadeOut = LastChordSeconds });
        logo.Add<SplashLogoHandler>();

        picture.Add(
            new SplashSceneHandlerMono { logoAnimHabdler = logo.Add<LogoAnimationHandler>(), LoadingBarDetails = details });
        picture.Add(new SplashFx { logoAnimation = logo, assetBundleLoadingBar = LoadingScene.AddBar(details) });
    }
}
