using Dozir;
using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>The menu scene and its interface.</summary>
public static class MenuScene
{
    const string InterfaceName = "MenuUI";

    public static void Register()
    {
        Scenes.Register(nameof(SceneType.MainMenu), (int)SceneType.MainMenu, Build);
        Content.RegisterTemplate($"uiprefabs/{InterfaceName}", BuildInterface);
    }

    static void Build() => new Node("MenuSceneHandler").Add(new MenuSceneHandler
    {
        gameState = GameConsts.GameState.Menu,
        uiPrefabPath = InterfaceName,
        startScreen = (int)MainMenuScreenType.MainMenuPanel,
        uiCamera = new Node("UICamera").Add<Camera>(),
    });

    static Node BuildInterface()
    {
        var root = new Node(InterfaceName);
        root.Add<Canvas>();
        root.Add(DynamicScreenContainer.Of<MainMenuScreenType>());

        // The start screen must not be the first: that one is entered and hidden again while the screens are prepared.
        root.AddChild("LoadingPanel")
            .Add(new BaseScreenUI<MainMenuScreenType> { screenID = MainMenuScreenType.LoadingPanel });
        FirstMenu.Build(root);
        return root;
    }
}
