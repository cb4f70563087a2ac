using Dozir;
using Lyr;
using Quillon.Art;

namespace Quillon;

/// <summary>The intro scene: the splash's picture goes on while the player is signed in.</summary>
public static class IntroScene
{
    const string InterfaceName = "IntroUI";

    public static void Register()
    {
        Scenes.Register(nameof(SceneType.Intro), (int)SceneType.Intro, Build);
        Content.RegisterTemplate($"uiprefabs/{InterfaceName}", BuildInterface);
    }

    static void Build() => new Node("IntroSceneHandler").Add(new IntroSceneHandler
    {
        gameState = GameConsts.GameState.Intro,
        uiPrefabPath = InterfaceName,
        startScreen = (int)IntroScreenType.IntroFx,
        uiCamera = new Node("UICamera").Add<Camera>(),
    });

    static Node BuildInterface()
    {
        var root = new Node(InterfaceName);
        root.Add<Canvas>();
        root.Add(Lyr.UI.DynamicScreenContainer.Of<IntroScreenType>());
        root.AddChild("Sunset").Stretch().Add(new Sunset { FillsWindow = true });
        root.AddChild("Logo").Stretch().Add(new Logo { IsAtRest = true });

        // The first screen is entered and hidden again while all are prepared, so it must be one that does nothing by itself.
        var first = new GenerationSelection { screenID = IntroScreenType.GenerationSelection };
        root.AddChild("GenerationSelection").Stretch().Add(first).Hidden().Build();
        PrimarylanguageUI.Build(root).Hidden();
        return root;
    }
}
