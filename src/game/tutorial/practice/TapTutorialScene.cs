using Lyr;
using Quillon.Tutorial;

namespace Quillon;

/// <summary>The scene of the tapping practice: the run's road in the evening, without a run.</summary>
public static class TapTutorialScene
{
    const int TilesAtOnce = 4;

    public static void Register() =>
        Scenes.Register(nameof(SceneType.TapTutorial), (int)SceneType.TapTutorial, Build);

    static void Build()
    {
        new Node("TapTutorialSceneHandler").Add(new TapTutorialSceneHandler { gameState = GameConsts.GameState.InGame });

        var world = new Node("World");
        RunLook.AddCamera(world.AddChild("Main Camera"));
        Content.Load<Template>(TrackThemeManager.Bundle + Themes.Evening)!.Make(world);
        var tint = new Material { Color = Palette.Sky };
        world.AddChild("Road").Add(new Road { SharedMaterial = tint, SortingOrder = DrawOrder.Road });
        List<PracticeTile> tiles = [.. Enumerable.Range(0, TilesAtOnce).Select(_ => PracticeTile.AddTo(world, tint))];
        BuildInterface(tiles);
    }

    static void BuildInterface(List<PracticeTile> tiles)
    {
        var eye = new Node("UICamera").Add(new Camera { Depth = 10, Clear = false, LayerMask = 1 << Layers.Interface });
        var root = new Node("TapTutorialUI").Add(new Canvas { Camera = eye }).Node;
        root.Add<PointerArea>();

        // It lies where the tiles pass the player.
        var zone = root.Box("Zone", Palette.Mint.WithAlpha(0.16f), 60).Edged(5, Palette.Mint)
            .Place(Anchor.Bottom, 0, 300, 960, 300);
        zone.Node.Add(new TutorialTarget("tap-zone"));

        var test = root.AddChild("Test").Stretch();
        test.Active = false;
        test.Add(new TutorialTarget("tap-test"));
        var title = test.Words("Title", "", TextStyle.Title).Band(Anchor.Top, -190, 100, 60);
        var goal = test.Bar("Goal").Place(Anchor.Top, 0, -310, 620, 32);
        var pop = test.Words("Pop", "", TextStyle.Score.Sized(130) with { Outline = Palette.Dusk })
            .Place(Anchor.Centre, 0, 200, 960, 200);
        var popping = new MotionClip()
            .Track("", Channel.Scale, (0, 0.6f), (0.16f, 1.1f, Ease.OutBack), (0.3f, 1), (0.65f, 1), (0.78f, 0));
        pop.Node.Add(new ClipPlayer { Clips = { ["Pop"] = popping }, PlayWhenShown = "Pop" });
        test.Add(new TapTestPlayer { title = title, goalFill = goal, feverText = pop, allTiles = tiles });

        var close = root.RoundButton("Close", "x").Place(Anchor.TopLeft, Places.Margin, -Places.Margin);
        var praise = root.Words("Praise", "ID_TAP_DONE", TextStyle.Title.Sized(100)).Band(Anchor.Centre, 200, 160, 60).Hidden();
        var steps = root.Add(new InstructTutorial { Praise = praise.Node });
        close.OnClick.Add(steps.LoadGameScene);
    }
}
