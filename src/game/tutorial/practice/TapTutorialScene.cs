/*
 * Builds the tapping practice in code when the scene registered here is loaded. Build sets up the
 * world first, with road, cameras and a pool of tiles, then BuildInterface lays the band, the test
 * panel and the close button over it. The tiles and the road camera are passed on because the test
 * moves the tiles and the band is measured through that camera. InstructTutorial then leads
 * through the steps, and TapTestPlayer plays the rounds.
 */
using Lyr;
using Quillon.Tutorial;

namespace Quillon;

/// <summary>The scene of the tapping practice: the run's road in the evening, without a run.</summary>
public static class TapTutorialScene
{
    const int TilesAtOnce = 4, InterfaceDepth = 10;

    public static void Register() =>
        Scenes.Register(nameof(SceneType.TapTutorial), (int)SceneType.TapTutorial, Build);

    static void Build()
    {
        new Node("TapTutorialSceneHandler").Add(new TapTutorialSceneHandler { gameState = GameConsts.GameState.InGame });

        var world = new Node("World");
        var eye = RunLook.AddCamera(world.AddChild("Main Camera"));
        // The tiles lie on the band, which is a part of the interface, so that the practice can point at it.
        int tilesAlone = Layers.Mask(Constants.tileLayer);
        // Without this the road camera would draw the tiles a second time, beneath the interface.
        eye.LayerMask &= ~tilesAlone;
        // As a child with the same field of view it keeps the tiles in line with the road. Depth
        // 11 puts them over the interface at 10, and not clearing keeps what is already drawn.
        eye.Node.AddChild("Tile Camera").Add(new Camera
        {
            FieldOfView = eye.FieldOfView,
            LayerMask = tilesAlone,
            Depth = InterfaceDepth + 1,
            Clear = false,
        });
        Content.Load<Template>(TrackThemeManager.Bundle + Themes.Evening)!.Make(world);
        var tint = new Material { Color = Palette.Sky };
        world.AddChild("Road").Add(new Road { SharedMaterial = tint, SortingOrder = DrawOrder.Road });
        // Four are enough: at tempo 2 a tile needs 5.7 / 2 = 2.85 seconds from 5 to -0.7, and one
        // comes every 1.25, so at most three are under way.
        List<PracticeTile> tiles = [.. Enumerable.Range(0, TilesAtOnce).Select(_ => PracticeTile.AddTo(world, tint))];
        BuildInterface(tiles, eye);
        // TapTestPlayer times countdown and tiles by the music, and its Beat must fit this theme.
        Quillon.AudioController.PlayAsMusic(Content.Load<AudioClip>(SFXController.Theme));
    }

    static void BuildInterface(List<PracticeTile> tiles, Camera road)
    {
        var eye = new Node("UICamera").Add(new Camera { Depth = InterfaceDepth, Clear = false, LayerMask = 1 << Layers.Interface });
        var root = new Node("TapTutorialUI").Add(new Canvas { Camera = eye }).Node;
        root.Add<PointerArea>();

        TapBand.AddTo(root, road).Node.Add(new TutorialTarget("tap-zone"));

        var test = root.AddChild("Test").Stretch();
        // Showing this node is what starts a round, so it begins hidden.
        test.Active = false;
        test.Add(new TutorialTarget("tap-test"));
        var title = test.Words("Title", "", TextStyle.Title).Band(Anchor.Top, -190, 100, 60);
        var goal = test.Bar("Goal").Place(Anchor.Top, 0, -310, 620, 32);
        var info = test.Words("Info", "", TextStyle.Heading with { Outline = Palette.Dusk }).Band(Anchor.Top, -380, 80, 60);
        var pop = test.Words("Pop", "", TextStyle.Score.Sized(130) with { Outline = Palette.Dusk })
            .Place(Anchor.Centre, 0, 200, 960, 200);
        test.Add(new TapTestPlayer { title = title, goalFill = goal, info = info, feverText = pop, allTiles = tiles });

        var praise = root.Words("Praise", "ID_TAP_DONE", TextStyle.Title.Sized(100) with { Outline = Palette.Dusk })
            .Band(Anchor.Centre, 200, 160, 60).Hidden();

        // It can be pressed also while the practice explains something.
        var close = root.Corners().RoundButton("Close", "x").Place(Anchor.TopLeft, Places.Margin, -Places.Margin);
        close.Node.Add(new Canvas { OverridesOrder = true, Order = RaisedTarget.Order });
        var steps = root.Add(new InstructTutorial { Praise = praise.Node });
        close.OnClick.Add(steps.LoadGameScene);
    }
}
