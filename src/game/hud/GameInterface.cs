using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>The interface of the game scene: its screens, back to front.</summary>
public static class GameInterface
{
    public const string Name = "GameUI";

    public static void Register() => Content.RegisterTemplate($"uiprefabs/{Name}", Build);

    /// <summary>Adds a screen that fills the root and stays hidden until it is switched to.</summary>
    internal static T AddScreen<T>(this Node root, string name, GameScreenType id)
        where T : BaseScreenUI<GameScreenType>, new() =>
        root.AddChild(name).Stretch().Add(new T { screenID = id }).Hidden();

    static Node Build()
    {
        var root = new Node(Name).Add<Canvas>().Node;
        root.Add(DynamicScreenContainer.Of<GameScreenType>());
        root.Add<Selectorbtn>();

        // The first screen is entered and hidden while the screens are collected, so it is one that does nothing.
        root.AddScreen<NoTileMissUI>("NoTilePressUI", GameScreenType.NoTilePressUI);
        var hud = GameHUDScreen.AddTo(root);
        hud.tutorialToolTipScreen = MessagePanelUIScreen.Build(root);
        PowerUpUIScreen.AddTo(root);
        PausePanelUIScreen.Build(root);
        TileMissOutUIScreen.Build(root);
        ResultScreenViewer.Build(root);
        hud.inGameStorePanel = StoreRedesignUI.AddToRun(root);
        Fader.AddTo(root);
        return root;
    }
}
