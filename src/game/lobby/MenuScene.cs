/*
 * Registers how the main menu scene and its interface are put together. Register hands over two
 * builders: Build makes the camera and the scene handler, BuildInterface the tree of screens and
 * song components. They meet through InterfaceName, which the handler carries as uiPrefabPath and
 * under which the template is registered, so a change to one path must reach the other.
 */
using Dozir;
using Lyr;
using Lyr.LiveEvents;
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

    static void Build()
    {
        var camera = new Node("UICamera").Add<Camera>();
        // The handler's loading coroutine waits for an active screen before it asks the server for
        // anything, so startScreen has to be one that BuildInterface adds.
        new Node("MenuSceneHandler").Add(new MenuSceneHandler
        {
            gameState = GameConsts.GameState.Menu,
            uiPrefabPath = InterfaceName,
            startScreen = (int)MainMenuScreenType.LoadingPanel,
            uiCamera = camera,
        });
        EventUIManager.Build(camera);
        ServiceBinder.Build();
    }

    static Node BuildInterface()
    {
        var root = new Node(InterfaceName);
        root.Add<Canvas>();
        root.Add(DynamicScreenContainer.Of<MainMenuScreenType>());
        root.Add<Selectorbtn>();

        // The first screen is entered and hidden again while the others are prepared, which does nothing to the frame.
        HUDScreenUI.Build(root);
        root.AddChild("LoadingPanel").Stretch()
            .Add(new BaseScreenUI<MainMenuScreenType> { screenID = MainMenuScreenType.LoadingPanel }).Hidden();

        var songs = root.AddChild("SongKeepers");
        songs.Add<Lobbysongshandler>();
        songs.Add<SongSelectionManager>();
        songs.Add<ScreenController>();
        songs.Add<MainMenuSync>();
        songs.Add<SequenceOrganizer>();
        songs.Add<TutorialChecker>();
        songs.Add<ScreenTips>();
        root.AddChild("MenuAudioPlayer").Add<AudioSpect>();
        songs.Add<BPMCalc>();
        songs.Add<CustomTrackGenerator>();
        MainMenuUIScreen.Build(root);
        Fader.AddTo(root);
        return root;
    }
}
