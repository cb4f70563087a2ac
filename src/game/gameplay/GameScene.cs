/*
 * Registers the game scene and the recipes for its parts, and builds those parts from nodes and
 * components on demand. Register files factories and templates under paths, and the Build methods
 * are what they call, so little is made at registration itself. The scene proper holds just the
 * handler and the interface's camera, while BuildSet makes the run: camera, song, track, input and
 * lanes. Tiles, gems, rings and the ball come from templates of their own, and the tiles, their
 * ripples and the track manager take their material from one shared path.
 */
using Lyr;

namespace Quillon;

/// <summary>The game scene and all that a run is put together from: rules, colliders and looks.</summary>
public static class GameScene
{
    const float StripWidth = RunLook.LaneWidth;

    /// <summary>A tile can be landed on within half its width plus the ball's radius: 0.235 from its middle.</summary>
    static readonly Vector3 TileBox = new(StripWidth, 0.1f, 0.3f);

    /// <summary>The song's colour, which all tiles share.</summary>
    static Material TileTint => Content.Load<Material>("uiprefabs/Tiles/Tint")!;

    /// <summary>
    /// Has to run before anything asks for these paths or enters the scene.
    /// </summary>
    public static void Register()
    {
        Scenes.Register(nameof(SceneType.Game), (int)SceneType.Game, BuildScene);
        Content.RegisterTemplate(GameSceneHandler.SetPath, BuildSet);
        TileHint.Register();
        Themes.Register();
        Instruments.Register();
        Content.RegisterTemplate(BallController.PlayerPath, BuildBall);
        // TileTint loads by this same text and takes a result for granted, so the two strings have
        // to change together.
        Content.Register("uiprefabs/Tiles/Tint", () => new Material());
        Content.Register(SOCollectablesList.Path, () => new SOCollectablesList([new(SongCollectablesPojo.Gems, TileLook.GemSprite)]));
        Content.Register(TileDatabase.Path, () => new TileDatabase(
        [
            Kind<SingleBeatView>(TileType.NormalTile, TileShape.Normal, 60),
            Kind<WideBeatView>(TileType.WideTile, TileShape.Wide, 6),
            Kind<DecoyBeatView>(TileType.DecoyTile, TileShape.Decoy, 20),
            Kind<LongBeatView>(TileType.LongTile, TileShape.Long, 16),
            Kind<SingleMovingBeatView>(TileType.NormalMovingTile, TileShape.Moving, 16),
        ]));

        // The long descent also makes a fall last a quarter of a second, in which one sees what went wrong.
        Content.Register(PlayerConfiguration.Path, () => new PlayerConfiguration
        {
            heightOffset = 0.08f,
            collisionRadius = 0.08f,
            landTolerance = 0,
            timeToPeak = 0.5f,
            timeToLand = 2.5f,
            failDepth = -0.9f,
        });
    }

    /// <summary>
    /// The interface camera's mask has a single bit set, which limits it to that one layer, and it
    /// does not clear, so the world's picture stays beneath.
    /// </summary>
    static void BuildScene() => new Node("GameSceneHandler").Add(new GameSceneHandler
    {
        gameState = GameConsts.GameState.InGame,
        uiPrefabPath = GameInterface.Name,
        startScreen = (int)GameScreenType.GameHUD,
        uiCamera = new Node("UICamera").Add(new Camera { Depth = 10, Clear = false, LayerMask = 1 << Layers.Interface }),
    });

    /// <summary>
    /// Order matters here: the world camera is handed to the touch canvas, and the song and input
    /// to the scenery, whose lanes then get their selectors.
    /// </summary>
    static Node BuildSet()
    {
        var set = new Node("IngameCompleteSet");
        set.Add<GameManager>();

        var camera = RunLook.AddCamera(set.AddChild("Main Camera"));
        camera.Node.Add<CameraTransition>();
        camera.Node.Add<SmoothCameraFollow>();
        camera.Node.Add<RideCamera>();

        var song = set.AddChild("AudioController").Add<AudioSource>();
        song.Node.Add<AudioController>();

        var track = set.AddChild("Track");
        track.Add<TrackPlayer>();
        track.Add<VSyncHandler>();
        track.Add(new TrackManager
        {
            beatContainer = set.AddChild("Pool"),
            beatviewColors = [TileTint],
            tileSize = new Vector3(StripWidth, TileBox.Y, 0.55f),
            tileFactory =
                new TileFactory { collectableTemplate = new Template(BuildGem), prefectTapTemplate = new Template(BuildRing) },
        });

        var input = set.AddChild("InputHandler").Add<InputHandler>();
        // The three side offsets lie one lane apart around the middle. The start tile has its own
        // template here and takes no place in the tile database.
        set.AddChild("TileGenerator").Add(new TileGenerator
        {
            tileObj = new Template(() => BuildTile<SingleBeatView>(TileShape.Start)),
            starter = set.AddChild("Starter").Add<Starter>(),
            perfectStrip = set.AddChild("PerfectStrip"),
            tileSideOff = [-StripWidth, 0, StripWidth],
        });

        // On the world's camera, so that the whole interface lies over it.
        var receiver = set.AddChild("TouchCanvas").Add(new Canvas { Camera = camera }).Node.AddChild("InputDetector").Stretch();
        receiver.Add<PointerArea>();
        receiver.Add<InputDetector>();

        var lanes = RunScenery.Build(set, song, input);
        // A lane's place in the list becomes its trackId, starting at 0, so reordering the lanes
        // renumbers them.
        for (int strip = 0; strip < lanes.Count; strip++) AddSelector(lanes[strip], strip);
        return set;
    }

    /// <summary>
    /// Lays a thin collider over the lane. Its length is twice RoadEnd around the lane's origin, so
    /// it reaches RoadEnd both ways.
    /// </summary>
    static void AddSelector(Node lane, int strip)
    {
        lane.Layer = Layers.Of(Constants.selectorLayer);
        lane.Add(new DummyTile { trackId = strip });
        var size = new Vector3(StripWidth, 0.01f, 2 * RunLook.RoadEnd);
        lane.Add(new BoxCollider { Size = size, Center = RunLook.RoadLevel * Vector3.UnitY });
    }

    /// <summary>
    /// Both templates wrap lambdas, so TileTint is looked up when a tile or ripple is built and not
    /// when the database entry is made.
    /// </summary>
    static TileData Kind<T>(TileType type, TileShape shape, int poolSize) where T : BeatView, new() =>
        new(type, new Template(() => BuildTile<T>(shape)), new Template(() => TileLook.Ripple(shape, TileTint)), poolSize);

    static Node BuildTile<T>(TileShape shape) where T : BeatView, new()
    {
        var root = new Node($"{shape}Tile");
        var look = TileLook.Build(root, shape, TileTint);
        root.Layer = Layers.Of(Constants.tileLayer);

        // A wide tile covers three lanes. The box is centred half its height down: 0.1 high and
        // centred at -0.05, it spans -0.1 to 0, which puts its top level with the root.
        float width = shape == TileShape.Wide ? 3 * TileBox.X : TileBox.X;
        var tile = root.Add(new T
        {
            tileCollider =
                root.Add(new BoxCollider { Size = TileBox with { X = width }, Center = new Vector3(0, -TileBox.Y / 2, 0) }),
            tileMesh = look.Face,
            centerHightlight = look.Highlight,
            longLine = look.LongLine,
            percentageTxt = look.Label,
            starObjs = look.Stars,
            OnBeatAudio = Content.Load<AudioClip>("sounds/sfx/TileTap_2"),
            OnPerfectAudio = Content.Load<AudioClip>("sounds/sfx/PerfectTap"),
        });
        // The end edge may be null for other shapes, so LongBeatView must be paired with a shape
        // whose look has one.
        if (tile is LongBeatView longTile) (longTile.centerTile, longTile.endEdge) = (look.Middle, look.EndEdge!);
        return root;
    }

    static Node BuildGem()
    {
        var root = new Node("Collectable");
        return root.Add(new CollectableView { childRenderer = TileLook.Gem(root) }).Node;
    }

    static Node BuildRing()
    {
        var root = new Node("TapRing");
        return root.Add(new TapRingFX { miniRing = TileLook.TapRing(root) }).Node;
    }

    /// <summary>
    /// The look is built first, because the body, its material and the root's Animator are read
    /// from the result.
    /// </summary>
    static Node BuildBall()
    {
        var root = new Node(BallController.PlayerPath);
        var look = BallLook.Build(root);
        return root.Add(new BasePlayerController
        {
            player = look.Body,
            PlayerMat = look.Body.Get<Drawable>()!.Material,
            shadowObject = look.Shadow,
            ballTrailParticle = look.GroundTrail,
            flyingTrailereffect = look.FlyingTrail,
            playerParticleEffect = look.Sparkles,
            idleAnimation = root.Get<Animator>(),
        }).Node;
    }
}
